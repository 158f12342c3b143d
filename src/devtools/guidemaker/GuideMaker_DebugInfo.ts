/*
 * Turns the text of several edit boxes into calls on the running game, with one click handler per
 * button. Guides and soft hints share the helper `play`, which stores an id only after the player
 * has accepted it, and `initView` reads the stored ids back into the boxes. The camera and bubble
 * handlers do nothing when a coordinate cannot be parsed. The talk bubble is switched on and off
 * together with the view.
 */
import { Storage_key, StorageUtil } from '@/base/StorageUtil';
import { GameLogic } from '@/core/GameLogic';
import type { EditBox, Node } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { shownMap } from '../shownMap';
import { typedInteger, typedNumber } from '../typedNumber';
import { GuideMakeInfoViewBase } from './GuideMakeInfoViewBase';

export interface DebugInfoParts {
  readonly editId: EditBox;
  readonly btnPlay: SimpleButton;
  /** A camera target, as "x#y#zoom". */
  readonly camMoveEdit: EditBox;
  readonly btnMoveCam: SimpleButton;
  readonly talkBox: Node;
  readonly editPos: EditBox;
  readonly btntalk: SimpleButton;
  readonly editWeak: EditBox;
  readonly btnWeak: SimpleButton;
}

const FIRST_GUIDE = '100201';
const FIRST_SOFT_HINT = '1';

/** Plays a guide or a soft hint by its id, and tries out a camera target and a talk bubble's height. */
export class GuideMaker_DebugInfo extends GuideMakeInfoViewBase<DebugInfoParts> {
  override onEnable(): void {
    this.parts.talkBox.active = true;
  }

  override onDisable(): void {
    this.parts.talkBox.active = false;
  }

  protected initView(): void {
    const { parts } = this;
    parts.btnPlay.RegisterClickFunction(this.onPlay, this);
    parts.btnMoveCam.RegisterClickFunction(this.onMoveCam, this);
    parts.btntalk.RegisterClickFunction(this.onsetTalkPos, this);
    parts.btnWeak.RegisterClickFunction(this.onWeak, this);
    parts.editId.text = StorageUtil.GetValue(Storage_key.GuideMaker_guiedId, FIRST_GUIDE);
    parts.editWeak.text = StorageUtil.GetValue(Storage_key.GuideMaker_weakId, FIRST_SOFT_HINT);
  }

  private onPlay(): void {
    play(GameLogic.Modules.Guide, this.parts.editId, Storage_key.GuideMaker_guiedId);
  }

  private onWeak(): void {
    play(GameLogic.Modules.WeakGuide, this.parts.editWeak, Storage_key.GuideMaker_weakId);
  }

  private onMoveCam(): void {
    // The defaults stand in for absent parts. "300#-120#500" gives x 300, y -120 and zoom 500,
    // while "300" alone leaves `yText` empty, which is no number, so the click ends at the check
    // below.
    const [xText = '', yText = '', zoom = ''] = this.parts.camMoveEdit.text.split('#');
    const [x, y] = [typedInteger(xText), typedInteger(yText)];
    if (x === undefined || y === undefined) return;
    void shownMap()?.groundroot.DoCamMoveAction({ point: { x, y }, camOrtho: Number.parseInt(zoom, 10) });
  }

  private onsetTalkPos(): void {
    // An empty box counts as 0. A text such as "abc" is logged by `typedInteger` and leaves the
    // bubble where it is.
    const y = typedInteger(this.parts.editPos.text.trim() || '0');
    if (y !== undefined) this.parts.talkBox.setPosition(0, y);
  }
}

function play(player: { Play(id: number): boolean }, { text }: EditBox, lastPlayed: Storage_key): void {
  // No table has a row 0, so a text that is no number is refused like any unknown id.
  if (!player.Play(typedNumber(text) ?? 0)) return;
  // A refused id has returned above, so the id accepted last stays stored.
  GameLogic.Modules.Guide.switchShow_GuideMaker();
  // The text is kept as typed, not as parsed: "12abc" plays 12 and comes back as "12abc".
  StorageUtil.SetValue(lastPlayed, text);
}
