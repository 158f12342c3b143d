/*
 * Fills the strips of liked flowers and skills for an employee who is not owned. It keeps nothing
 * between calls, so the page calls it again for each such employee and both lists get new data.
 */
import { Component, type VirtualList } from '@/engine';
import type { Prop_SkillItem } from '@/game/items/Prop_SkillItem';
import type { EmployeeEntry } from '../EmployeeManager';
import type { LikedFlower } from '../LikedFlower';

export interface EmployeeInfo_NotOwnedParts {
  readonly flowerList: VirtualList<LikedFlower>;
  readonly skillList: VirtualList<Prop_SkillItem>;
}

/** The lower half of the page of an employee who has yet to join. */
export class EmployeeInfo_NotOwned extends Component<EmployeeInfo_NotOwnedParts> {
  InitNotOwned({ info, skillList }: EmployeeEntry): void {
    this.parts.flowerList.show(info.likedFlowers, (cell, flowerId) => cell.setFlower(flowerId));
    // Level 0, which marks a locked skill, is passed on as it is.
    this.parts.skillList.show(skillList, (cell, { id, level }) => cell.SetSkill(id, level));
  }
}
