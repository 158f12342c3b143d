/*
 * Turns one short list into all that a flower skill needs: a table row, two texts and an icon. The
 * flower's id ties these together, since the row, the text keys and the icon's path are built from
 * it. Other content asks for a flower's skill through the lookup and needs no list of its own.
 */
import type { TableRowInput } from '@/config/tables';
import { icon } from '../art/icon';
import { collect } from '../pack';
import { type Flower, type FlowerKey, flower } from './catalogue';

/** The end of 2035 in China: a flower's skill is shown only until its time. */
const SKILLS_END = 2_082_729_599;

const SKILL_LIST: readonly (readonly [FlowerKey, name: string, emblem: string, description: string])[] = [
  ['rose', '一见倾心', 'heart-with-arrow', '热烈的花香让人心动，路过的客人总会多看一眼。'],
  ['sunflower', '向阳而生', 'sun-with-face', '永远朝着太阳，把整片花田都照得暖洋洋。'],
  ['lotus', '清风徐来', 'wind-chime', '一缕荷香随风而至，再热的夏天也变得清凉。'],
  ['peony', '国色天香', 'crown', '花中之王盛开时，满园的花都为它作衬。'],
  ['nightCereus', '月下一现', 'full-moon', '只在月光下绽放，见到它的人会有好运。'],
  ['blueRose', '奇迹之蓝', 'shooting-star', '传说对着它许下的愿望，总有一天会实现。'],
];

/** A flower's skill has the flower's id. */
const SKILLS = SKILL_LIST.map(([key, name, emblem, description]) => ({ ...flower(key), name, emblem, description }));

/**
 * Zero stands for a flower without a skill, so the result can go straight into a numeric cell.
 */
export function skillIdOf({ id }: Flower): number {
  return SKILLS.some((skill) => skill.id === id) ? id : 0;
}

/**
 * The text keys and icon name are spelled alike in rows, texts and cdn; change them together.
 */
export const flowerSkills = {
  rows: SKILLS.map(
    ({ id, grade }): TableRowInput<'Skill'> => ({
      skillId: id,
      level: 1,
      name: `flower_skill_name_${id}`,
      desc: `flower_skill_desc_${id}`,
      quality: grade,
      icon: `flower_${id}`,
      time: SKILLS_END,
    }),
  ),
  texts: collect(SKILLS, ({ id, name, description }) => ({
    [`flower_skill_name_${id}`]: name,
    [`flower_skill_desc_${id}`]: description,
  })),
  cdn: collect(SKILLS, ({ id, emblem }) => ({ [`skillIcon/flower_${id}.png`]: icon(emblem) })),
};
