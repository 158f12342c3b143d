/*
 * Fits a target with a dot and the component that lights it for the given conditions; `Challenge`
 * also needs `SetArea` on the returned badge.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { type Child, nodeOf } from '@/engine';
import { dotOn } from '@/widgets/kit';
import { Pve_RedPoint, type PveCondition } from './Pve_RedPoint';

/** Puts a badge of the tour on something. */
export function pveBadge(target: Child, ...typeList: PveCondition[]): Pve_RedPoint {
  const parts = { ID: RedpointID.RD_Pve, redPointNode: dotOn(target), isInitActive: true, typeList };
  return nodeOf(target).addComponent(Pve_RedPoint, parts);
}
