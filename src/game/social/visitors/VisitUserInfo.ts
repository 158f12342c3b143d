import { VisitDeed, type VisitorRecord } from '@/game/characters/charactersApi';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';

/** The kind of the one entry of somebody who stands in the home now. */
const IS_PRESENT = 4;

/** One thing that a visitor did; `n` counts the records that were merged into it. */
export interface VisitAction extends Omit<VisitorRecord, 'b'> {
  readonly b: VisitDeed | typeof IS_PRESENT;
  readonly n: number;
}

/** One visitor, and what they did in the player's home. */
export class VisitUserInfo {
  /** Attached by the screen. */
  userInfo: ShowUserInfo_Data | undefined;

  private constructor(
    readonly uId: number,
    readonly visitAction: readonly VisitAction[],
  ) {}

  /** From all the records of one visitor. */
  static ofHistory(records: readonly VisitorRecord[]): VisitUserInfo {
    return new VisitUserInfo(records[0]?.uid ?? 0, CheckVisitAction(records));
  }

  static ofDailyRecord({ uid, b, t }: VisitorRecord): VisitUserInfo {
    return new VisitUserInfo(uid, [{ uid, b, t, f: 0, n: 1 }]);
  }

  static ofPresent(uid: number): VisitUserInfo {
    return new VisitUserInfo(uid, [{ uid, b: IS_PRESENT, t: 0, f: 0, n: 1 }]);
  }
}

/** One entry for each flower stolen, then one for the steps and one for the likes; each has its first record's time. */
function CheckVisitAction(records: readonly VisitorRecord[]): VisitAction[] {
  const ofKind = (kind: VisitDeed) => records.filter(({ b }) => b === kind);
  const steals = ofKind(VisitDeed.Steal);
  const stealsByFlower = [...new Set(steals.map(({ f }) => f))].map((flowerId) =>
    steals.filter(({ f }) => f === flowerId),
  );
  const groups = [...stealsByFlower, ofKind(VisitDeed.Step), ofKind(VisitDeed.Like).slice(0, 1)];
  return groups.flatMap((group) => (group[0] ? { ...group[0], n: group.length } : []));
}
