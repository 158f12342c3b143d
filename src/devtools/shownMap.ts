import { GameLogic } from '@/core/GameLogic';
import { isValid } from '@/engine';
import type { MapRoot } from '@/game/map/scene/MapRoot';

/** The map on the screen; none before the first one, between two, or while its ground is still loading. */
export function shownMap(): MapRoot | undefined {
  const { mapScene } = GameLogic.Modules.Map;
  return isValid(mapScene) && mapScene.maproot.groundroot.hasGround ? mapScene.maproot : undefined;
}
