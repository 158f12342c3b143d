/*
 * Holds the state of one battle and prepares the data of its sides. The `PkInfo` passed in is kept
 * and changed in place, by the constructor for the opponent's clothes and by each inspire for the
 * times and the player's power. Whoever holds the same object therefore sees the changes.
 */
import { Logger } from '@/base/Logger';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { ProfileType } from '@/game/player/ProfileType';
import { Object2Class } from '@/widgets/ModelUtil';
import { PkType } from '../pveApi';
import type { InspireResult, PkBuff } from './PkRequest';
import { type PkInfo, PkUserInfo } from './PkUserInfo';

export enum PkState {
  None = 0,
  Ready = 1,
}

/**
 * Both buffs start with this same object. They are replaced as a whole and not altered, so the
 * sharing does no harm.
 */
const NO_BUFF: PkBuff = { time: 0, buffpower: 0 };

/** One battle: its two sides, and the inspires made for it. */
export class PkData {
  buff1 = NO_BUFF;
  buff2 = NO_BUFF;
  private state = PkState.None;

  constructor(
    private readonly info: PkInfo,
    readonly pkType: PkType,
  ) {
    // An opponent whose rows are missing stays as the server sent them.
    if (pkType === PkType.Pve) info.user2.cloths = this.createMonster(info.user2.id)?.cloths ?? info.user2.cloths;
  }

  get State(): PkState {
    return this.state;
  }

  Ready(): void {
    this.state = PkState.Ready;
  }

  GetPkUserInfo(): PkInfo {
    return this.info;
  }

  SetBuff1(result: InspireResult): void {
    this.buff1 = result.buff;
    this.info.time1 = result.buff.time;
    this.raisePlayer(result);
  }

  SetBuff2(result: InspireResult): void {
    this.buff2 = result.buff;
    this.info.time2 = result.buff.time;
    this.raisePlayer(result);
  }

  /**
   * Adds up both sides, though the inspires here raise only `user1`.
   */
  getBuffAddValue(): number {
    return this.info.user1.buffpower + this.info.user2.buffpower;
  }

  createMyInfo(): PkUserInfo {
    const { User, Cloth } = GameLogic.Modules;
    const name = User.profileInfo.GetProfile(ProfileType.UserName).info;
    return this.createUserInfo(User.UserID, name || '', User.userInfo.fighting, Cloth.PlayerCloth.values());
  }

  /**
   * Takes two lookups: the monster's row gives the power and the `npcid`, whose profile gives the
   * name and clothes. If either is missing, the result is undefined.
   */
  createMonster(monsterId: number): PkUserInfo | undefined {
    const monster = CJTable.Instance.Config_monster_map.get(monsterId);
    const npc = monster && CJTable.Instance.Config_customer_profile_map.get(monster.npcid);
    if (monster && npc) return this.createUserInfo(monsterId, tlan(npc.name), monster.monsterpower, npc.npc_clothes);
    Logger.Error(`对手配置不存在: ${monsterId}`);
    return undefined;
  }

  createUserInfo(id: number, username: string, power: number, cloths: readonly number[]): PkUserInfo {
    return Object2Class(PkUserInfo, { id, username, power, cloths });
  }

  /**
   * The values replace the old ones and are not added: a `buffpower` of 30 after one of 20 leaves
   * 30. Each result must therefore carry the totals.
   */
  private raisePlayer({ buff, power }: InspireResult): void {
    this.info.user1.buffpower = buff.buffpower;
    this.info.user1.power = power;
  }
}
