import { FLOWERS } from '@content/flowers/catalogue';
import { AreaStatus } from '@/game/pve/pveApi';
import { areaOf } from '@/game/pve/pveIds';
import type { Arrangement } from '../Hands';
import { withFlower } from './flowers';

/** Makes a level the current one of its area. */
export function onTourLevel(levelId: number, status = AreaStatus.Open): Arrangement {
  return ({ tour }) => {
    tour[areaOf(levelId)] = { levelId, status, inspires: [0, 0] };
  };
}

/** Cultivates the first flower of an area's job, with this much charm. */
export function withCharm(areaId: number, charmVal: number): Arrangement {
  return withFlower(FLOWERS.find(({ job }) => job === areaId)?.id ?? 0, { charmVal });
}
