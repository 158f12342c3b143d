import { GameLogic } from '@/core/GameLogic';
import type { Node } from '@/engine';

const GUIDE_ID = 103601;

/** The steps of the employees' tutorial that are taps on these screens. */
export enum GuideStep {
  PickEmployee = 2,
  PickGift = 3,
  Give = 4,
  OpenSkills = 5,
  OpenStories = 7,
}

export function markGuideTarget(step: GuideStep, node: Node | undefined): void {
  if (node) GameLogic.Modules.Guide.addUICatch(GUIDE_ID, [step], node);
}

export function reportGuideStep(step: GuideStep): void {
  GameLogic.Modules.Guide.checkUINextStep(GUIDE_ID, step);
}
