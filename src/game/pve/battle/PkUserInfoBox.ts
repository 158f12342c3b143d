/*
 * Shows one side of the coming battle. SetUserInfo keeps the side and takes its figure into the
 * box, while UpdateInfo can be called again after each inspire to repaint power and bonus. The
 * colour depends on both sides, which are read from PkManager's current battle.
 */
import { Component, type Label, type Node } from '@/engine';
import type { RoleAnim } from '@/game/characters/avatar/RoleAnim';
import { formatNumberWithUnits } from '@/widgets/NumUtil';
import { PkManager } from './PkManager';
import type { PkUserInfo } from './PkUserInfo';

export interface PkUserInfoBoxParts {
  readonly namelabel: Label;
  readonly powerlabel: Label;
  readonly bufflabel: Label;
  readonly roleContent: Node;
}

const AHEAD = '#40B638';
const BEHIND = '#DA5A57';
const AVATAR_PLACE = { x: 0, y: -200 };
const PER_PERCENT = 100;

/** One side before the battle: name, figure, power and inspire bonus. */
export class PkUserInfoBox extends Component<PkUserInfoBoxParts> {
  private side: PkUserInfo | undefined;

  SetUserInfo(side: PkUserInfo, avatar: RoleAnim): void {
    this.side = side;
    this.parts.namelabel.text = side.username;
    this.UpdateInfo();
    this.parts.roleContent.addChild(avatar.node);
    avatar.node.position = AVATAR_PLACE;
    avatar.node.active = true;
  }

  UpdateInfo(): void {
    const { side } = this;
    const info = PkManager.Instance.CurrentPkData?.GetPkUserInfo();
    // Nothing is painted before a side is set and PkManager has a battle.
    if (!side || !info) return;
    const { powerlabel, bufflabel } = this.parts;
    // A tie goes to the player.
    const leader = info.user1.TotalPower >= info.user2.TotalPower ? info.user1 : info.user2;
    powerlabel.text = formatNumberWithUnits(side.power);
    // Compares objects, not ids: the side must be the very one that the current battle holds, or
    // it would show as behind.
    powerlabel.color = side === leader ? AHEAD : BEHIND;
    // The bonus is kept in hundredths of a percent: 1250 reads 12.5%.
    bufflabel.text = `${side.buffpower / PER_PERCENT}%`;
  }
}
