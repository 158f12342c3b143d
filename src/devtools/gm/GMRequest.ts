/*
 * Maps each cheat to one message: an id from GMApi, an argument array whose order is part of the
 * protocol, and a reply callback typed by the message's name. GMManager supplies the callbacks and
 * decides what a reply changes, so no client state is touched here. The home command is the
 * exception, going out through the relay without a callback.
 */
import { NetRequestBase, type OnReply } from '@/net/NetRequestBase';
import { Wss_RelayReq } from '@/net/socket/WssEnums';
import { GMApi } from './GMApi';

/** The console's calls. The employees' arguments go out as the developer typed them. */
export class GMRequest extends NetRequestBase {
  /**
   * The trailing 1 is fixed; callers choose just the id and the count.
   */
  addRes(complete: OnReply<'gm.getGrop'>, addId: number, addCnt: number): void {
    this.sendGM(GMApi.GM_get_grop, [addId, addCnt, 1], complete);
  }

  delRes(complete: OnReply<'gm.delLimitItem'>, addId: number): void {
    this.sendGM(GMApi.GM_delLimitItem, [addId], complete);
  }

  changePlayerLv(complete: OnReply<'gm.setPlayerLevel'>, lv: number): void {
    this.sendGM(GMApi.GM_set_player_lv, [lv], complete);
  }

  gmDelCultivate(flowerid: number, complete: OnReply<'gm.delCultivate'>): void {
    this.sendGM(GMApi.GM_del_cultivate, [flowerid], complete);
  }

  gmChangeServerTime(time: number, complete: OnReply<'gm.timeOffset'>): void {
    this.sendGM(GMApi.GM_ServerTime, [time], complete);
  }

  /**
   * Takes no arguments, so an empty array is sent.
   */
  onRich(complete: OnReply<'gm.addAllItem'>): void {
    this.sendGM(GMApi.gm_addAllItem, [], complete);
  }

  saveEmpPlant(chooseLand: string, complete: OnReply<'employe.chooseFarmland'>): void {
    this.sendGM(GMApi.GM_chooseEmpLand, [chooseLand], complete);
  }

  /**
   * The employee's id comes first and the flower's second; both are strings, so the compiler would
   * not notice a swap.
   */
  saveEmpFlower(id: string, flowerid: string, complete: OnReply<'employe.selectFlower'>): void {
    this.sendGM(GMApi.GM_chooseEmpFlower, [id, flowerid], complete);
  }

  empAddWater(water: string, complete: OnReply<'employe.storeWater'>): void {
    this.sendGM(GMApi.GM_storeWater, [water], complete);
  }

  /**
   * The callback is optional here, and GMManager passes none, so it does nothing with the reply.
   */
  gmpve(value: number, complete?: OnReply<'gm.pve'>): void {
    this.sendGM(GMApi.gmpve, [value], complete);
  }

  gmChangeMission(missionId: number, complete: OnReply<'gm.changeMainTask'>): void {
    this.sendGM(GMApi.gmChangeMission, [missionId], complete);
  }

  gmAddFighting(value: number, complete: OnReply<'gm.getFighting'>): void {
    this.sendGM(GMApi.gmAddFighting, [value], complete);
  }

  /** Always a frame for a player's home, also in a guild's. Nothing answers it. */
  gmHomeCmd(cmd: number, groupid: number, data: string): void {
    // The command travels beside the payload, not in it: group 5 with "012007" is sent as [5,
    // "012007"].
    this.sendRelay(Wss_RelayReq.T1_Home_Call, cmd, [groupid, data]);
  }
}
