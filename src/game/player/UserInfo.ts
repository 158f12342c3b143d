import { SECONDS_PER_DAY } from '@/base/time';
import type { CJ_player_level } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { ParseSvrData } from '@/core/ParseSvrData';
import { MoneyType } from '@/game/items/Money';
import { ZqCore } from '@/launcher/ZqCore';
import type { UserRecord } from './playerApi';

/** Experience, level and prosperity before (b) and after (n) the last change of each. */
export interface ChangeInfo {
  bExp: number;
  nExp: number;
  bLv: number;
  nLv: number;
  bF: number;
  nF: number;
}

/** One player's record: level, experience, prosperity, diamonds and gold. */
export class UserInfo extends ParseSvrData implements UserRecord {
  userId = 0;
  level = 0;
  exp = 0;
  fighting = 0;
  bonusMoney = 0;
  freeMoney = 0;
  registerTime = 0;
  lastLoginTime = 0;
  online = 0;
  isFriend = 0;
  inBlack = 0;
  /** Days since registration, rounded up. */
  totalDay = 0;
  readonly changeInfo: ChangeInfo = { bExp: 0, nExp: 0, bLv: 0, nLv: 0, bF: 0, nF: 0 };
  /** The level that `exp` counts towards leaving. The push of a level-up may come before or after its experience. */
  private earnedLevel = 0;

  /** Nothing at a level without a row. */
  get NextUpgradeExp(): number | undefined {
    return this.GetPlayerLvCfg(this.level)?.exp;
  }

  /** How full the experience bar is, from 0 to 1; full at the top level. */
  get expShare(): number {
    const needed = this.NextUpgradeExp;
    return needed ? Math.min(1, this.exp / needed) : 1;
  }

  GetPlayerLvCfg(level: number): CJ_player_level | undefined {
    return CJTable.Instance.Config_player_level_map.get(level);
  }

  setInfo(record: UserRecord): void {
    this.parse(record);
    const { exp, level, fighting } = this;
    Object.assign(this.changeInfo, { bExp: exp, nExp: exp, bLv: level, nLv: level, bF: fighting, nF: fighting });
    this.earnedLevel = level;
    this.totalDay = Math.ceil((ZqCore.now - this.registerTime) / SECONDS_PER_DAY);
  }

  setLevel(level: number): void {
    this.changeInfo.bLv = this.changeInfo.nLv;
    this.level = level;
    this.changeInfo.nLv = level;
  }

  /** The server's sums, after replies that never came. The changes on show stay. */
  correct({ exp, level, bonusMoney = 0, freeMoney = 0 }: UserRecord): void {
    Object.assign(this, { exp, bonusMoney, freeMoney, earnedLevel: level });
  }

  /** For a level that no experience has paid for. */
  grantLevel(level: number): void {
    this.level = level;
    this.earnedLevel = level;
  }

  addFighting(delta: number): void {
    this.changeInfo.bF = this.changeInfo.nF;
    this.fighting += delta;
    this.changeInfo.nF = this.fighting;
  }

  /** Pays for the levels that the experience reaches. The level itself rises only with the server's push. */
  AddExp(delta: number): void {
    this.changeInfo.bExp = this.exp;
    this.exp += delta;
    while (this.earnedLevel < GameLogic.Modules.Global.UserMaxLevel) {
      const needed = this.GetPlayerLvCfg(this.earnedLevel)?.exp ?? 0;
      if (needed <= 0 || this.exp < needed) return;
      this.exp -= needed;
      this.earnedLevel++;
      this.changeInfo.nExp = this.exp;
    }
  }

  AddMoney(currencyId: number, count: number): void {
    if (currencyId === MoneyType.bonusMoney) this.bonusMoney += count;
    else if (currencyId === MoneyType.freeMoney) this.freeMoney += count;
    else if (currencyId === MoneyType.exp) this.AddExp(count);
  }
}
