import { Dictionary } from '@/base/Dictionary';
import { GameLogic } from '@/core/GameLogic';
import type { Node } from '@/engine';
import type { GuideingParam } from '../GuideFile';
import { type CatchSteps, parseCatchIds } from './catchIds';

/** The asset "guide__catch_item": catch ids by unit key. */
export interface GuideCatchJson {
  readonly map: Readonly<Record<string, readonly string[]>>;
}

/** A map unit, as far as the tutorial needs it. */
export interface CatchableUnit {
  readonly node: Node;
  readonly unitData: { readonly unitKey: string } | null | undefined;
}

/** The tutorial steps that one map unit is the catch node of. */
class Guide_CatchInfo {
  private readonly entries: readonly CatchSteps[];
  /** By guide; of a guide that is named twice, the first steps. */
  private readonly stepMap = new Dictionary<number, CatchSteps>();

  constructor(catchIds: readonly string[]) {
    this.entries = parseCatchIds(catchIds);
    for (const entry of this.entries) this.stepMap.add(entry.guideId, entry);
  }

  getGuideIngParams(): GuideingParam[] {
    return this.entries.flatMap(({ guideId, steps }) => steps.map((StepIndex) => ({ GuideID: guideId, StepIndex })));
  }

  CallAdd(node: Node): void {
    for (const { guideId, steps } of this.stepMap.values()) GameLogic.Modules.Guide.addMapCatch(guideId, steps, node);
  }
}

/** Says which map units the tutorial asks the player to tap. */
export class GuideCatchFile {
  private readonly infoByUnit = new Map<string, Guide_CatchInfo>();

  setGuideCatch({ map }: GuideCatchJson): void {
    for (const [unitKey, catchIds] of Object.entries(map)) this.infoByUnit.set(unitKey, new Guide_CatchInfo(catchIds));
  }

  AddCatchInfoByUnityKey({ node, unitData }: CatchableUnit): void {
    if (unitData) this.infoByUnit.get(unitData.unitKey)?.CallAdd(node);
  }

  getGuideingParamsByUnityKey(unitKey: string): GuideingParam[] | undefined {
    return this.infoByUnit.get(unitKey)?.getGuideIngParams();
  }
}
