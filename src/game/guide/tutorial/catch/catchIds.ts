import { Logger } from '@/base/Logger';
import type { Node } from '@/engine';

/** Which touch catcher guards a catch node. */
export enum CatchRoot {
  None = 0,
  /** The map and the main screen. */
  Map = 1,
  /** The views. */
  UI = 2,
}

/** The mask's buttons that the filter lets through beside the catch node. */
export enum ActionPassCatchType {
  Skip = 1,
  NextStep = 2,
}

/** The node that is registered for a step. */
export interface CatchParam {
  readonly node: Node | undefined;
  readonly uuid: number | undefined;
  readonly catchRoot: CatchRoot;
}

/** A guide id, "|", and one or more step numbers joined by "#". */
export type CatchId = `${number}|${string}`;

export interface CatchSteps {
  readonly guideId: number;
  readonly steps: readonly number[];
}

const CATCH_ID = /^(\d+)\|(\d+(?:#\d+)*)$/;

/** A malformed id is logged and left out. */
export function parseCatchIds(ids: readonly string[]): CatchSteps[] {
  return ids.flatMap((id) => {
    const [, guideId, steps] = CATCH_ID.exec(id) ?? [];
    if (guideId && steps) return [{ guideId: Number(guideId), steps: steps.split('#').map(Number) }];
    Logger.Error(`引导点击标记格式错误: ${id}`);
    return [];
  });
}
