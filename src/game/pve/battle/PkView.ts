/*
 * Leads one battle from opening to closing. On entering, both figures are loaded before the
 * preparation appears; PK_START then asks PkManager for the result, the layers are swapped, and
 * PK_END closes the view. The same two figures serve throughout, passing from this view to the
 * side boxes and on to the show. After each wait the view checks that it still exists before
 * touching its nodes.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { UrlType } from '@/game/characters/avatar/Clothes_group_SpineData';
import type { RoleAnim } from '@/game/characters/avatar/RoleAnim';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { SpineUtil } from '@/widgets/SpineUtil';
import { PkType } from '../pveApi';
import type { PkData } from './PkData';
import type { PkFight1 } from './PkFight1';
import type { PkFight2 } from './PkFight2';
import { PkManager } from './PkManager';
import type { PkUserInfo } from './PkUserInfo';

/**
 * Ties the view type to its parameter, so that GetParam is typed as PkData here.
 */
declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.PkView]: PkData;
  }
}

export interface PkViewParts {
  /** The preparation, and the show. */
  readonly fight1: PkFight1;
  readonly fight2: PkFight2;
  readonly closeBtn: SimpleButton;
}

const AVATAR_SCALE = 0.8;

/** One battle, from its preparation to the end of its show. */
export class PkView extends UIViewBase<PkViewParts, ViewType.PkView> {
  /**
   * Set once both figures are dressed; until then a press on start does nothing.
   */
  private avatars: readonly [player: RoleAnim, opponent: RoleAnim] | undefined;
  /** From the press on start, unless the server refuses. */
  private isFighting = false;

  override OnEnterStart(): void {
    this.parts.fight1.node.active = false;
    this.parts.fight2.node.active = false;
    listen(this, EventID.PK_START, this.fight);
    listen(this, EventID.PK_END, this.SelfClose);
    listen(this, EventID.CAUGHT_UP, this.onCaughtUp);
  }

  override OnEnterDone(): void {
    void this.enter();
  }

  private async enter(): Promise<void> {
    const { fight1 } = this.parts;
    const info = this.GetParam().GetPkUserInfo();
    const player = await this.loadAvatar(info.user1, true);
    if (!this.isValid) return;
    const opponent = await this.loadAvatar(info.user2, false);
    if (!this.isValid) return;
    // Set before the preparation becomes visible, so the start button cannot be reached without
    // them.
    this.avatars = [player, opponent];
    fight1.SetInfo(info, player, opponent);
    fight1.node.active = true;
    await fight1.StartAnim();
  }

  /**
   * The figure comes back hidden; PkUserInfoBox makes it visible when it takes it over.
   */
  private async loadAvatar({ cloths }: PkUserInfo, facesRight: boolean): Promise<RoleAnim> {
    const avatar = GameLogic.Modules.Entity.roleOriHolder.ori_roleAnim();
    // It waits here for its box, so that it goes with a view that closes meanwhile.
    this.node.addChild(avatar.node.set({ active: false }));
    avatar.SetUrlType(UrlType.Big);
    avatar.SetDirIsRight(facesRight);
    await avatar.Dress(cloths);
    SpineUtil.SetRoleAnimScale(avatar, AVATAR_SCALE);
    return avatar;
  }

  /** The reply to an inspire may have been lost, or that to the battle. */
  private async onCaughtUp(): Promise<void> {
    if (this.isFighting) return;
    const isDue = await GameLogic.Modules.Pve.renewBattle(this.GetParam().GetPkUserInfo());
    // Start may have been pressed during the wait, and a battle under way must be neither
    // refreshed nor closed.
    if (!this.isValid || this.isFighting) return;
    if (isDue) this.parts.fight1.refresh();
    else this.SelfClose();
  }

  private async fight(): Promise<void> {
    if (this.isFighting || !this.avatars) return;
    this.isFighting = true;
    const { fight1, fight2, closeBtn } = this.parts;
    const { id, user1, user2 } = this.GetParam().GetPkUserInfo();
    const result = await PkManager.Instance.getPkResult(id, PkType.Pve);
    // A refusal frees the start button for another try. After a result the flag stays set, which
    // keeps onCaughtUp from closing the view during the show.
    this.isFighting = result !== null;
    if (!result || !this.isValid) return;
    // Stops slides that may still be running before the layer is hidden.
    fight1.reset();
    fight1.node.active = false;
    // From here the view closes through PK_END, at the end of the show or on a skip.
    closeBtn.node.active = false;
    fight2.node.active = true;
    fight2.StartPk(user1, user2, ...this.avatars, result);
  }
}
