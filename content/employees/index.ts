/*
 * Assembles the employees into one content pack: their items, favour levels, skills, stories, work
 * bench settings, texts and artwork. Items, item types, skills and tales are prepared first, and
 * the exported definition then spreads each result over the tables, texts, pictures and bundles
 * that need it. Ids hold the parts together. The employee id names the item, the employee row and
 * the image files, profileOf gives the id for the small figure and the portrait, and chipOf the
 * one for the keepsake. A new employee therefore starts in STAFF, with stories added in TALES.
 */
import type { TableRowInput } from '@/config/tables';
import { ViewType } from '@/ui/ViewType';
import { icon } from '../art/icon';
import { times } from '../art/svg';
import { clothIds } from '../characters/wardrobe';
import { flower } from '../flowers/catalogue';
import { portrait } from '../guide/art/portrait';
import { story, storyFiles } from '../guide/writeStory';
import { BagTab, GEM, Grade, LUCKY_BAG } from '../items/catalogue';
import { defineItems, defineItemTypes, itemNameKey } from '../items/defineItems';
import { Jump } from '../jumps/catalogue';
import { collect, defineContent } from '../pack';
import { favourEffects } from './art/effects';
import { bust, fullFigure } from './art/figure';
import { keepsake, staffRoom, workBench } from './art/pictures';
import { chipOf, Employee, EmployeeJump, Gift, SKILL_NOTES } from './catalogue';
import { skillsOf } from './skills';
import { profileOf, STAFF } from './staff';
import { TALES } from './tales';

/**
 * The last level asks for no experience, as nothing follows it. Before that the need grows by 20 a
 * level, from 40 at level 1 to 400 at level 19, or 4180 in all.
 */
const TOP_LEVEL = 20;
/**
 * Has to divide TOP_LEVEL evenly, since the quotient is the number of break rows. With 20 and 5
 * the caps are 5, 10, 15 and 20, and the keepsakes asked for are 3, 6, 9 and then 0, because the
 * last cap is the top level.
 */
const LEVELS_PER_BREAK = 5;
/**
 * Matched to an employee's stories by position; a fourth story would fall back to TOP_LEVEL. The
 * rewards triple from one story to the next: 10, 30 and 90 gems, with 2, 6 and 18 skill notes.
 */
const TALE_LEVELS = [2, 8, TOP_LEVEL];
/**
 * Written to giveLimit as a pair with the arrangements, gifts first.
 */
const GIFTS_A_DAY = 20;
const ARRANGEMENTS_A_DAY = 5;

/** With the favour that each brings, and the minutes that the work bench takes for one. */
const GIFTS = [
  { id: Gift.Cookies, name: '黄油曲奇', emblem: 'cookie', favour: 10, minutes: 30 },
  { id: Gift.Tea, name: '珍珠奶茶', emblem: 'bubble-tea', favour: 15, minutes: 60 },
  { id: Gift.Scarf, name: '手织围巾', emblem: 'scarf', favour: 25, minutes: 120 },
  { id: Gift.Bear, name: '毛绒小熊', emblem: 'teddy-bear', favour: 40, minutes: 240 },
  { id: Gift.Cake, name: '鲜花蛋糕', emblem: 'birthday-cake', favour: 60, minutes: 480 },
];
/**
 * The notes are not a gift, so their time is appended to the bench setting separately. That
 * setting is a string of id#minutes pairs joined by semicolons, beginning 12050001#30;12050002#60.
 */
const MINUTES_PER_NOTES = 90;

/**
 * Given to keepsakes, gifts and skill notes, whose item details then point to the work bench. The
 * employees' own items get a bag tab of None instead.
 */
const fromBench = { jump_id: [[EmployeeJump.WorkBench]] };

/**
 * A gift's grade is Grade.C plus its position, so GIFTS has to stay in order from the humblest up
 * and no longer than the run of grades. Inserting a gift raises the grade of those after it.
 */
const items = defineItems([
  ...STAFF.map(({ id, name, about, grade, look }) => ({
    id,
    name,
    grade,
    description: about,
    icon: bust(look, 128),
    cells: { package_type: BagTab.None },
  })),
  ...STAFF.map(({ id, name, grade, look }) => ({
    id: chipOf(id),
    name: `${name}的信物`,
    grade,
    description: `用于${name}的突破，提高好感等级的上限。`,
    icon: keepsake(look),
    cells: fromBench,
  })),
  ...GIFTS.map(({ id, name, emblem, favour }, index) => ({
    id,
    name,
    grade: Grade.C + index,
    description: `送给雇员，好感度 +${favour}。`,
    icon: icon(emblem),
    cells: fromBench,
  })),
  {
    id: SKILL_NOTES,
    name: '工作心得',
    grade: Grade.A,
    description: '写满小窍门的笔记，用于升级雇员的技能。',
    icon: icon('ledger'),
    cells: fromBench,
  },
]);

/**
 * The keys agree with the leading digits of the ids in the catalogue: 12050001 belongs to '12#5'
 * and 13080001 to '13#8'. Ids from a new range need a key of their own here.
 */
const types = defineItemTypes({ '19#1': '雇员', '12#5': '雇员礼物', '13#7': '技能材料', '13#8': '雇员信物' });
/**
 * Flattened across the staff for the Skill table and the skill icons. The employee rows call
 * skillsOf again for the ids alone, which is fine because it computes the same ids from the same
 * member.
 */
const skills = STAFF.flatMap(skillsOf);

/** A story's row and its dialogue share an id. */
const tales = STAFF.flatMap(({ id: employeeId }) =>
  (TALES[employeeId] ?? []).map((tale, index) => {
    // Kui's profile is 9101, so her stories are 91011, 91012 and so on. The next profile starts at
    // 91021, which leaves room for ten stories each. An employee without an entry in TALES simply
    // gets none.
    const id = profileOf(employeeId) * 10 + index + 1;
    // Each line of chatter gets a text key such as employee_say_91011_1. The keys go into the
    // story's row and the lines into the texts, both from this one object, so they can't drift
    // apart.
    const lines = collect(tale.chatter, (line, serial) => ({ [`employee_say_${id}_${serial + 1}`]: line }));
    // The computed fields come after the spread and win over fields of the same name in the tale.
    return { ...tale, id, employeeId, index, lines };
  }),
);

/** The staff, their gifts, skills and stories, and the work bench. */
export default defineContent({
  tables: {
    items: items.rows,
    item_type_config: types.rows,
    employe: STAFF.map(
      (member): TableRowInput<'employe'> => ({
        id: member.id,
        name: itemNameKey(member.id),
        quality: member.grade,
        spineId: String(member.id),
        briefSpineId: profileOf(member.id),
        taste: [[...member.taste]],
        chip: chipOf(member.id),
        skills: [skillsOf(member).map(({ skillId }) => skillId)],
        fightingRate: 6000 + 2000 * member.grade,
        giveLimit: [[GIFTS_A_DAY, ARRANGEMENTS_A_DAY]],
        loveFlowers: [member.flowers.map((key) => flower(key).id)],
        getdesc: member.greeting,
      }),
    ),
    employe_level_upgrade: times(TOP_LEVEL, (index) => ({
      level: index + 1,
      exp: index + 1 < TOP_LEVEL ? 40 + 20 * index : 0,
      fighting: 50 + 20 * index,
    })),
    employe_break: times(TOP_LEVEL / LEVELS_PER_BREAK, (index) => ({
      breakLv: index + 1,
      levelLimit: LEVELS_PER_BREAK * (index + 1),
      chipCostNum: LEVELS_PER_BREAK * (index + 1) < TOP_LEVEL ? 3 * (index + 1) : 0,
      fighting: 60 * index,
    })),
    employe_level: tales.map(
      ({ id, employeeId, index, title, lines }): TableRowInput<'employe_level'> => ({
        id,
        employe_id: employeeId,
        level: TALE_LEVELS[index] ?? TOP_LEVEL,
        story: title,
        storyID: id,
        reward: [
          [GEM, 10 * 3 ** index],
          [SKILL_NOTES, 2 * 3 ** index],
          // The first two stories help towards the next break-through; after the last there is none.
          index + 1 < TALE_LEVELS.length ? [chipOf(employeeId), 3] : [LUCKY_BAG, 5],
        ],
        storysay: [Object.keys(lines)],
      }),
    ),
    Skill: skills.flatMap(({ rows }) => rows),
    customer_profile: STAFF.map(({ id, outfit }) => ({
      customer_id: profileOf(id),
      name: itemNameKey(id),
      npc_clothes: clothIds(outfit),
    })),
    jumpto: [
      {
        id: EmployeeJump.WorkBench,
        Actionid: ViewType.EmployeeWorkBenchView,
        JumpName: '工作台',
        JumpDes: '在雇员的工作台挂机获得',
      },
      {
        id: EmployeeJump.FirstStories,
        Actionid: Jump.Employees,
        jump_tag_value: String(Employee.Kui),
        JumpName: '雇员故事',
        JumpDes: '提升好感后在故事档案领取',
      },
    ],
    globalconfig: [
      { id: 'employe_gift_favour', neirong2: GIFTS.map(({ id, favour }) => `${id}#${favour}`).join(';') },
      {
        id: 'employe_bench_minutes',
        neirong2: [...GIFTS.map(({ id, minutes }) => `${id}#${minutes}`), `${SKILL_NOTES}#${MINUTES_PER_NOTES}`].join(
          ';',
        ),
      },
    ],
    note: [
      { id: ViewType.EmployeeView, txtDes: 'note_roster' },
      { id: ViewType.EmployeeInfoView, txtDes: 'note_employee' },
    ],
  },
  texts: {
    ...items.texts,
    ...types.texts,
    ...collect(tales, ({ lines }) => lines),
    note_roster:
      '1. 雇员会随着等级提升，在成长之路陆续加入。\n2. 每位雇员都会为花店带来繁荣度，好感越深，带来的越多。\n3. 雇员们会在工作台攒下金币、礼物和信物，记得常去领取。',
    note_employee:
      '1. 赠送礼物或花艺品可以提升好感，合乎喜好的花艺品效果加倍。\n2. 好感等级达到上限后，需要用信物突破。\n3. 好感等级会解锁技能和故事，技能解锁后立即生效。\n4. 点一点名牌，雇员会和你说话。',
  },
  cdn: {
    ...items.cdn,
    ...collect(STAFF, ({ id, look }) => ({
      [`employee/spine/${id}.png`]: fullFigure(look),
      [`employee/icon/${id}.png`]: bust(look, 256),
    })),
    ...collect(skills, ({ skillId, emblem }) => ({ [`skillIcon/employee_${skillId}.png`]: icon(emblem) })),
    'uiview_spine/guyuan/guyuan': favourEffects,
  },
  pictures: { 'art/employees/room': staffRoom, 'art/employees/bench': workBench },
  bundles: {
    ab_dialogue: storyFiles(tales.map(({ id, beats }) => story(id, ...beats))),
    sb_npc: collect(STAFF, ({ id, look }) => ({ [`lihui/${profileOf(id)}`]: portrait(look) })),
  },
  pictureColumns: [
    {
      table: 'employe',
      column: 'spineId',
      // One spineId leads to two images, the full figure and the icon. These paths must match the
      // keys under cdn, where the same employee id forms the file names.
      path: (name) => [`employee/spine/${name}.png`, `employee/icon/${name}.png`],
    },
  ],
});
