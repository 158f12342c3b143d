/*
 * Decides by kind what a finished tap on a role does. Employees and visitors use up the tap
 * without any effect, since the event is stopped before the kind is looked at.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import type { TouchEvent } from '@/engine';
import { MapItem_TouchHandler } from '@/game/mapunits/MapItem_TouchHandler';
import { RoleItemType } from './RoleItemType';

/** A tap on the own avatar toggles the emote wheel, and one on another player opens their card. */
export class RoleItem_TouchHandler extends MapItem_TouchHandler {
  private roleKey = '';
  private kind = RoleItemType.OtherPlayer;

  SetRoleID(roleId: string, kind: RoleItemType): void {
    this.roleKey = roleId;
    this.kind = kind;
  }

  protected override isCheckTouchInArea(): boolean {
    return true;
  }

  protected override onTouchEnd(event: TouchEvent): void {
    // A release counts only after a press noted on this item; otherwise the event is left to
    // travel on.
    if (!this.isTouchDown) return;
    event.stopPropagation();
    if (this.kind === RoleItemType.Me) EventMgr.emit(EventID.MAP_ROLE_EMJOYROULETTE, { Params1: true });
    else if (this.kind === RoleItemType.OtherPlayer) GameLogic.Modules.Player.ShowUserInfoByRoleId(this.roleKey);
    this.resetState();
  }
}
