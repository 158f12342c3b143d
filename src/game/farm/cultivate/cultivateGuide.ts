import { GameLogic } from '@/core/GameLogic';
import type { Node } from '@/engine';

const GUIDE = 100201;

/** The steps of the cultivation tutorial that point at something in the flower house. */
export enum CultivateStep {
  ChooseCard = 2,
  /** The first of three that ring the costs: two materials, and the price. */
  FirstMaterial = 3,
  Start = 6,
  Harvest = 7,
  Back = 8,
  Close = 9,
}

export function catchStep(step: CultivateStep, node: Node | undefined): void {
  GameLogic.Modules.Guide.addUICatch(GUIDE, [step], node);
}

export function reportStep(step: CultivateStep): void {
  GameLogic.Modules.Guide.checkUINextStep(GUIDE, step);
}
