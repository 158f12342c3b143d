import { Employee } from '../employees/catalogue';
import { materialBoxesAt } from '../farm/catalogue';
import { FLOWERS, type VaseKey } from '../flowers/catalogue';
import { Grade } from '../items/catalogue';
import { type Reward, vase } from './goals';

/** The main chain asks for the first at level 4, and the shop's levels for the others. */
const EMPLOYEE_LEVELS: Readonly<Record<number, number>> = {
  4: Employee.Kui,
  6: Employee.Che,
  9: Employee.Mian,
  12: Employee.Mo,
  16: Employee.Jin,
  20: Employee.Xing,
};
const VASE_LEVELS: Readonly<Record<number, VaseKey>> = { 13: 'porcelain', 25: 'jade', 26: 'golden' };

/** What the growth path hands out at a level beside currencies: the things that lie beyond the main tasks. */
export function levelGifts(level: number): Reward[] {
  const cards = FLOWERS.filter(({ grade, unlockLevel }) => grade >= Grade.S && unlockLevel === level);
  const vaseKey = VASE_LEVELS[level];
  const employee = EMPLOYEE_LEVELS[level];
  return [
    ...(employee ? [[employee, 1] satisfies Reward] : []),
    ...materialBoxesAt(level),
    ...cards.map(({ cardId }): Reward => [cardId, 1]),
    ...(vaseKey ? [vase(vaseKey)] : []),
  ];
}
