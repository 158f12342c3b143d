/*
 * Expands the three short skill entries of an employee into table rows, one for each skill level.
 * EFFECTS says which bonus a skill gives and how many levels it has; the employee's grade and the
 * slot then set its quality, and position and level set cost and required favour.
 */
import type { TableRowInput } from '@/config/tables';
import { BonusID } from '@/game/player/BonusID';
import { times } from '../art/svg';
import { SKILL_NOTES } from './catalogue';
import type { Member } from './staff';

/** What each level of a skill adds to an entitlement. Fame brings nothing but more prosperity. */
const EFFECTS = {
  water: { bonus: BonusID.B1_WaterLimit, step: 3, levels: 5, wording: '水滴上限' },
  refills: { bonus: BonusID.B2_BuyWaterCount, step: 1, levels: 3, wording: '每日可购买水滴次数' },
  tables: { bonus: BonusID.B4_SingleTableArtPutNum, step: 1, levels: 2, wording: '每个摆台可上架花艺' },
  customers: { bonus: BonusID.B5_GuestEntertainLimit, step: 1, levels: 4, wording: '每日可接待顾客' },
  invitations: { bonus: BonusID.B6_BuyGuestNum, step: 1, levels: 3, wording: '每日可购买接待次数' },
  fame: { bonus: BonusID.None, step: 0, levels: 5, wording: '' },
} as const;

export type SkillSource = readonly [name: string, emblem: string, effect: keyof typeof EFFECTS];

/** The favour level that opens an employee's first skill, and the levels between one and the next. */
const FIRST_UNLOCK = 2;
/**
 * Slot and level both push the requirement up: slot 0 opens at 2, 5, 8 and so on. A skill of five
 * levels in the third slot ends at 2 + 3 * 6 = 20, the top favour level, so a larger gap would put
 * it out of reach.
 */
const UNLOCK_GAP = 3;

export function skillsOf({ id, grade, skills }: Member) {
  return skills.map(([name, emblem, effect], slot) => {
    const skillId = id * 10 + slot + 1;
    const { bonus, step, levels, wording } = EFFECTS[effect];
    const quality = grade + slot - 1;
    const rows = times(levels, (index): TableRowInput<'Skill'> => {
      const level = index + 1;
      // A skill without a bonus earns four times the prosperity instead. The test relies on
      // BonusID.None being falsy.
      const fighting = (bonus ? 5 : 20) * quality * level;
      // The text shows the running total, +9 for water at level 3, while attr holds the step of 3
      // in every row.
      const gains = [...(bonus ? [`${wording} +${step * level}`] : []), `繁荣度 +${fighting}`];
      return {
        skillId,
        level,
        attr: bonus ? [[bonus, step]] : [],
        name,
        desc: gains.join('，'),
        chip: SKILL_NOTES,
        costNum: level < levels ? (slot + 2) * level : 0,
        levelRequire: FIRST_UNLOCK + UNLOCK_GAP * (slot + index),
        quality,
        icon: `employee_${skillId}`,
        fighting,
      };
    });
    return { skillId, emblem, rows };
  });
}
