import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type Subject } from '@/net/NetRequestBase';
import { tourOrder } from '../PveRequest';
import type { AreaRecord, InspireKind, PkType } from '../pveApi';
import { areaOf } from '../pveIds';

export interface PkBuff {
  /** How many inspires of one kind have been made. */
  readonly time: number;
  /** The bonus of all inspires together. */
  readonly buffpower: number;
}

export interface InspireResult {
  readonly cost: readonly PropCount_Model[];
  readonly buff: PkBuff;
  readonly power: number;
  readonly areaid: number;
}

/** The outcome of a battle, and the area as it stands afterwards. */
export interface PkResult extends Readonly<Omit<AreaRecord, 'areaId'>> {
  readonly win: boolean;
  readonly deltaItems: readonly PropCount_Model[];
  readonly type: PkType;
}

export class PkRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    // An inspire that is paid for counts in the battle after it.
    { inTurn: [NetApi.cruise_inspire, NetApi.cruise_battle] },
  ];
  protected override readonly order = tourOrder;

  async addInspire(levelId: number, kind: InspireKind): Promise<InspireResult | undefined> {
    const reply = await this.promiseSend(NetApi.cruise_inspire, [levelId, kind]);
    if (!reply) return undefined;
    return {
      cost: PropUtil.GetPropCount_ByString_Array(reply.deltaItems),
      buff: { time: reply.info, buffpower: reply.buffpower },
      power: reply.power,
      areaid: areaOf(levelId),
    };
  }

  async PkResult(levelId: number, kind: PkType): Promise<PkResult | null> {
    const reply = await this.promiseSend(NetApi.cruise_battle, [levelId, kind]);
    if (!reply) return null;
    const { id, power, status, win, deltaItems, type } = reply;
    return { id, power, status, win: Boolean(win), deltaItems: PropUtil.GetPropCount_ByString_Array(deltaItems), type };
  }
}
