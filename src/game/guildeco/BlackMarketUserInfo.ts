import { GameLogic } from '@/core/GameLogic';
import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';
import type { BargainerRecord } from './guildecoApi';

/** One member in the black market's lists. */
export class BlackMarketUserInfo {
  readonly uId: number | undefined;
  /** This member's own cut. */
  readonly kanPrice: number;
  haveBuy: boolean;
  readonly userInfo: ShowUserInfo_Data;

  constructor(
    row: BargainerRecord,
    readonly hasKan = true,
  ) {
    this.uId = row.userInfo?.userId;
    this.kanPrice = hasKan ? (row.kanPrice ?? 0) : 0;
    this.haveBuy = row.haveBuy ?? false;
    this.userInfo = new ShowUserInfo_Data(row);
  }

  get UserName(): string {
    const { User } = GameLogic.Modules;
    return (this.uId === User.UserID ? User.myselfBaseData : this.userInfo).name;
  }
}
