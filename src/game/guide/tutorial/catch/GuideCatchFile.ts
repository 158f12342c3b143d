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

  constructor(catchIds: readonly string[]) {
    this.entries = parseCatchIds(catchIds);
  }

  getGuideIngParams(): GuideingParam[] {
    return this.entries.flatMap(({ guideId, steps }) => steps.map((StepIndex) => ({ GuideID: guideId, StepIndex })));
  }

  CallAdd(node: Node): void {
    for (const { guideId, steps } of this.entries) GameLogic.Modules.Guide.addMapCatch(guideId, steps, node);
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
