import { Plant_Operation_Type as Progress } from '@/game/farm/PlantData';
import { FlowerSpineAnimName } from '@/game/flowers/FlowerUtil';

/** What a plant plays on reaching a stage: a transition where there is one from its last stage, else the idle loop. */
export function growthAnimation(from: Progress, to: Progress): FlowerSpineAnimName | undefined {
  switch (to) {
    case Progress.CanWater:
      return from === Progress.WaitPlant ? FlowerSpineAnimName.a0 : FlowerSpineAnimName.aidle;
    case Progress.WaitHarvest:
      return from === Progress.CanHarvest ? FlowerSpineAnimName.ab : FlowerSpineAnimName.bidle;
    case Progress.CanHarvest:
      if (from === Progress.CanWater) return FlowerSpineAnimName.ac;
      return from === Progress.WaitHarvest ? FlowerSpineAnimName.bc : FlowerSpineAnimName.cidle;
    default:
      return undefined;
  }
}
