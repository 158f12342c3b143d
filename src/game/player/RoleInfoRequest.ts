/*
 * Fetches player cards and sends changes of name, signature, flowers and decorations. Apart from
 * the flowers, which are written to the own profile here, the accepted value is only handed to
 * `complete`, and storing it is up to the caller.
 */
import type { ItemAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { PropUtil } from '@/game/items/PropUtil';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';
import { ProfileType } from './ProfileType';
import type { PlayerRecord } from './playerApi';

/** A player's card, and changes to the own profile. */
export class RoleInfoRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    { alone: [NetApi.RoleInfo_changeName] },
    { inTurn: [NetApi.RoleInfo_changeShowFlower], isFree: true },
  ];
  protected override readonly awaited = [NetApi.RoleInfo_init];

  send_RequestRoleInfo(userId: number): Promise<PlayerRecord | undefined> {
    return this.sendShared(NetApi.RoleInfo_init, userId);
  }

  send_Request_ChangeName(
    name: string,
    isRookie: boolean,
    complete: (playerName: string, items: ItemAmount[]) => void,
  ): void {
    // Passes on the name from the reply, not the one asked for. A reply without items counts as an
    // empty list.
    this.sendRequest(NetApi.RoleInfo_changeName, [name, isRookie], ({ playerName, deltaItems = [] }) =>
      complete(playerName, PropUtil.GetPropCount_ByString_Array(deltaItems)),
    );
  }

  send_ChangeUserSign(sign: string, complete: (personalSignature: string) => void): void {
    this.sendRequest(NetApi.RoleInfo_changePersonalSignature, [sign], (reply) => complete(reply.personalSignature));
  }

  send_Request_changeShowFlower(slots: string[], complete: () => void): void {
    // An empty choice is sent as no argument at all, not as an empty list.
    this.sendRequest(NetApi.RoleInfo_changeShowFlower, slots.length > 0 ? [slots] : [], ({ showingFlowers }) => {
      // Stored before `complete` runs, so the callback already reads the new flowers. `SetProfile`
      // emits no event.
      GameLogic.Modules.User.profileInfo.SetProfile(ProfileType.User_Flower, showingFlowers);
      complete();
    });
  }

  send_Request_changeDecoration(
    type: number,
    itemId: number,
    complete: (type: number, wornId: number) => void,
    fail?: () => void,
  ): void {
    this.sendRequest(
      NetApi.RoleInfo_changeDecoration,
      [type, itemId],
      ({ decoration }) => complete(type, decoration[type] ?? 0),
      fail,
    );
  }
}
