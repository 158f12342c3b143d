import { RedpointID } from '@/core/redpoint/RedpointID';
import { redDot } from '@/widgets/kit';
import { Flower_RedPoint, type FlowerBadgeKind } from './Flower_RedPoint';
import { FlowerCardItem_RedPoint } from './FlowerCardItem_RedPoint';

/** A dot for the top right corner of its parent, shown while any of the kinds holds. */
export function flowerBadge(...typeList: readonly FlowerBadgeKind[]): Flower_RedPoint {
  return redDot().addComponent(Flower_RedPoint, { ID: RedpointID.RD_FlowerBook, isInitActive: true, typeList });
}

export function flowerCardBadge(): FlowerCardItem_RedPoint {
  return redDot().addComponent(FlowerCardItem_RedPoint, { ID: RedpointID.RD_NewFlowerCard });
}
