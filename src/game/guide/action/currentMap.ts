import { GameLogic } from '@/core/GameLogic';

// Both give nothing between two maps.

export function groundRoot() {
  return GameLogic.Modules.Map.mapScene?.maproot.groundroot;
}

export function mapItemRoot() {
  return groundRoot()?.mapGround.mapItemRoot;
}
