import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import type { RoleAnim } from '@/game/characters/avatar/RoleAnim';
import { ProfileType } from '@/game/player/ProfileType';
import type { TypeWriteLabel } from '@/widgets/TypeWriteLabel';
import type { IStoryDialogBox, StoryBoxInfo } from './IStoryDialogBox';

export interface LineBoxParts {
  readonly typeLabel: TypeWriteLabel;
  /** Shows once the line is complete. */
  readonly nextMark: Node;
}

interface NamedBoxParts extends LineBoxParts {
  readonly nameLabel: Label;
}

enum TypeState {
  Idle,
  Typing,
  Typed,
}

const AUTO_NEXT_SECONDS = 1;

/** Types out a line of narration. A tap completes it, and the next tap, or auto play, moves on. */
export class StoryDialogue_box<Parts extends LineBoxParts = LineBoxParts>
  extends Component<Parts>
  implements IStoryDialogBox
{
  private _info: StoryBoxInfo | undefined;
  private typeState = TypeState.Idle;
  private _isAuto = false;
  private _autoNextTime = 0;

  ShowAndSetInfo(info: StoryBoxInfo): void {
    this.node.active = true;
    this._info = info;
    this.enter(TypeState.Idle);
    this.parts.typeLabel.SetStringInfo({
      showString: info.step.dialogueKey,
      onDone: () => this.enter(TypeState.Typed),
    });
    this.refreshAuto(info.autoPlay);
  }

  startDesc(): void {
    this.enter(TypeState.Typing);
    this.parts.typeLabel.setTypeStart();
  }

  quickTalk(): void {
    if (this.typeState === TypeState.Typing) this.parts.typeLabel.setTypeDone();
    else if (this.typeState === TypeState.Typed) this.callNextDialog();
  }

  refreshAuto(isAuto: boolean): void {
    this._isAuto = isAuto;
    this._autoNextTime = 0;
  }

  Hide(): void {
    this.node.active = false;
  }

  override update(dt: number): void {
    if (!this._isAuto || this.typeState !== TypeState.Typed) return;
    this._autoNextTime += dt;
    if (this._autoNextTime > AUTO_NEXT_SECONDS) this.callNextDialog();
  }

  /** The state changes first, so that a tap and the auto timer cannot both move on. */
  private callNextDialog(): void {
    this.enter(TypeState.Idle);
    this._info?.onPlayDone();
  }

  private enter(state: TypeState): void {
    this.typeState = state;
    this._autoNextTime = 0;
    this.parts.nextMark.active = state === TypeState.Typed;
  }
}

/** A character's line, under their name. */
export class StoryDialogue_box2 extends StoryDialogue_box<NamedBoxParts> {
  override ShowAndSetInfo(info: StoryBoxInfo): void {
    const speaker = CJTable.Instance.Config_customer_profile_map.get(info.step.npcId ?? 0);
    this.parts.nameLabel.text = speaker ? tlan(speaker.name) : '？？？';
    super.ShowAndSetInfo(info);
  }
}

/** The player's line, with their name and their figure as it is dressed. */
export class StoryDialogue_box4 extends StoryDialogue_box<NamedBoxParts & { readonly figure: RoleAnim }> {
  /** Done as the story opens, or the player's first line would be read before their figure has loaded. */
  dressFigure(): void {
    void this.parts.figure.Dress(GameLogic.Modules.Cloth.PlayerCloth.values());
  }

  override ShowAndSetInfo(info: StoryBoxInfo): void {
    this.parts.nameLabel.text = GameLogic.Modules.User.profileInfo.GetProfile(ProfileType.UserName).info || '';
    super.ShowAndSetInfo(info);
  }
}
