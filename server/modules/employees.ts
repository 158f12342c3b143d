/*
 * Keeps the player's employees: gifts raise their favour up to a cap, breaking through lifts the
 * cap, and chips pay for that. Favour also opens skills and stories, which have their own price or
 * reward. The routes check and charge, while the rules module changes the record; wherever level
 * or skills change, `settleProsperity` follows so that it works with the new values. Hiring has no
 * route, but hangs on the gain of an item, and the start of a day clears the gift counters.
 */
import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { type EmployeeRecord, GIFT_ITEM_TYPES, GiftKind } from '@/game/employees/employeesApi';
import { type Context, cellNumbers, defineModule, itemAmounts, noArgs, refuse, route } from '../kit';
import {
  addFavour,
  type Employee,
  expToLeave,
  findEmployee,
  hire,
  isAtCap,
  ownedEmployee,
  raiseSkill,
  setFavourLevel,
  settleProsperity,
  skillRow,
  unlockSkills,
} from '../rules/employees';
import { requireFeature } from '../rules/features';
import { settingText } from '../rules/settings';

/**
 * Names the day's counter for each kind of gift, so that `giveGifts` can treat both alike.
 */
const COUNTERS = { [GiftKind.Item]: 'giftTimes', [GiftKind.Arrangement]: 'flowerArtTimes' } as const;
const LIKED_FACTOR = 2;
const CHIPS_FOR_A_REPEAT = 10;

/**
 * Skills travel separately, as `skillList` or `unlockSkills`, so they are left out of the record.
 */
function recordOf({ skills: _, ...record }: Employee): EmployeeRecord {
  return record;
}

function favourOf({ tables }: Context, { employeId }: Employee, kind: GiftKind, itemId: number): number {
  const { item_type, item_subtype } = tables.row('items', itemId);
  const [type, subType] = GIFT_ITEM_TYPES[kind];
  if (item_type !== type || item_subtype !== subType) refuse('NotAGift');
  if (kind === GiftKind.Item) {
    const worths = itemAmounts(settingText({ tables }, 'employe_gift_favour'));
    // The right item type is not enough: an item that the setting does not list is no gift either.
    return worths.find((gift) => gift.itemId === itemId)?.count ?? refuse('NotAGift');
  }
  const { favorExp, flower_tags } = tables.row('flower_art', itemId);
  const taste = cellNumbers(tables.row('employe', employeId).taste).flat();
  const tags = cellNumbers(flower_tags).flat();
  // One shared tag is enough, and more do not add up: a `favorExp` of 15 gives 30 for one match or
  // for three.
  return tags.some((tag) => taste.includes(tag)) ? LIKED_FACTOR * favorExp : favorExp;
}

/** Takes as many of the gifts as the bag holds, the day allows and the cap has room for. */
function giveGifts(ctx: Context, employee: Employee, kind: GiftKind, itemId: number, count: number): number {
  const favour = favourOf(ctx, employee, kind, itemId);
  // The limits are indexed by the kind of gift. A 0 or a missing value means no limit.
  const limit = cellNumbers(ctx.tables.row('employe', employee.employeId).giveLimit).flat()[kind] || Infinity;
  const most = Math.min(count, ctx.items.count(itemId), limit - employee[COUNTERS[kind]]);
  // At a cap, favour still to be gained means that a break-through comes next; none means the top
  // level.
  if (isAtCap(ctx, employee)) refuse(expToLeave(ctx, employee) > 0 ? 'BreakThroughFirst' : 'MaxLevel');
  // If the bag still has the item, it must be the day's limit that is used up.
  if (most <= 0) refuse(ctx.items.has(itemId) ? 'LimitReached' : 'NotEnoughItems');
  let given = 0;
  // The cap is tested before each gift, since any of them may reach it. Those beyond it are not
  // taken from the bag: of 20 possible gifts, 8 go if the eighth reaches the cap.
  for (; given < most && !isAtCap(ctx, employee); given++) addFavour(ctx, employee, favour);
  ctx.items.take(itemId, given);
  employee[COUNTERS[kind]] += given;
  return given;
}

function staffSampleShop(ctx: Context, progress: number): void {
  const roster = ctx.tables.rows('employe');
  const topLevel = ctx.tables.rows('employe_level_upgrade').length;
  for (const [index, { id }] of roster.slice(0, Math.round(progress * roster.length)).entries()) {
    // Gaining the item hires the employee through `itemGained` below, which `setFavourLevel`
    // depends on.
    ctx.items.give(id);
    // Each further employee stands 2 levels lower: with 20 levels and a progress of 0.5 they get
    // 10, 8, 6 and so on, but at least 1.
    setFavourLevel(ctx, id, Math.max(1, Math.round(progress * topLevel) - 2 * index));
  }
}

/** The roster. An employee is hired by gaining the item of the same id; a second one brings chips. */
export default defineModule({
  state: { employees: () => [] },

  routes: [
    route('employe.init', noArgs, ({ player }) => ({
      employeList: player.employees.map(recordOf),
      skillList: player.employees.flatMap(({ skills }) => skills),
    })),

    route('employe.giveGift', z.tuple([z.enum(GiftKind), z.int(), z.int(), z.int().min(1)]), (ctx, ...args) => {
      const [kind, employeeId, itemId, asked] = args;
      requireFeature(ctx, Function_ID.Employee_1036);
      const employee = ownedEmployee(ctx, employeeId);
      const count = giveGifts(ctx, employee, kind, itemId, asked);
      const unlocked = unlockSkills(ctx, employee);
      settleProsperity(ctx, employee);
      // Announces the gifts really taken, which may be fewer than asked.
      ctx.announce('employeeGift', { employeeId, count });
      return { ...recordOf(employee), unlockSkills: unlocked };
    }),

    route('employe.breakEmploye', z.tuple([z.int()]), (ctx, id) => {
      const employee = ownedEmployee(ctx, id);
      // The last row only marks the end. The price is read from the row of the current `breakLv`,
      // so a next row must exist for there to be a step.
      if (!ctx.tables.find('employe_break', employee.breakLv + 1)) refuse('MaxLevel');
      if (!isAtCap(ctx, employee)) refuse('FavourTooLow');
      ctx.items.take(ctx.tables.row('employe', id).chip, ctx.tables.row('employe_break', employee.breakLv).chipCostNum);
      employee.breakLv++;
      settleProsperity(ctx, employee);
      return recordOf(employee);
    }),

    route('employe.upgradeSkill', z.tuple([z.int(), z.int()]), (ctx, id, skillId) => {
      const employee = ownedEmployee(ctx, id);
      const skill = employee.skills.find((each) => each.skillId === skillId) ?? refuse('NotFound');
      // The row of the skill's present level holds the price and the favour level for the next
      // one; a price of 0 marks the top.
      const { chip, costNum, levelRequire } = skillRow(ctx, skill);
      if (skill.level === 0) refuse('Locked');
      if (costNum === 0) refuse('MaxLevel');
      if (employee.level < levelRequire) refuse('FavourTooLow');
      ctx.items.take(chip, costNum);
      raiseSkill(ctx, skill);
      settleProsperity(ctx, employee);
      return { level: skill.level, fighting: employee.fighting };
    }),

    route('employe.levelReward', z.tuple([z.int()]), (ctx, storyRowId) => {
      const { employe_id, level, reward } = ctx.tables.row('employe_level', storyRowId);
      const employee = ownedEmployee(ctx, employe_id);
      if (employee.level < level) refuse('FavourTooLow');
      // `reward` collects the levels whose story has been paid.
      if (employee.reward.includes(level)) refuse('AlreadyClaimed');
      employee.reward.push(level);
      ctx.items.give(reward);
      return { level };
    }),
  ],

  on: {
    itemGained(ctx, { itemId, count }) {
      const row = ctx.tables.find('employe', itemId);
      if (!row) return;
      // Has to be asked before `hire`, after which the employee is found in any case.
      const isNew = !findEmployee(ctx, itemId);
      if (isNew) hire(ctx, itemId);
      // The first copy of a new employee is the employee: gaining 3 gives 20 chips if they are
      // new, and 30 if they were there already.
      ctx.items.give(row.chip, CHIPS_FOR_A_REPEAT * (isNew ? count - 1 : count));
    },
    dayBegan({ player }) {
      for (const employee of player.employees) Object.assign(employee, { giftTimes: 0, flowerArtTimes: 0 });
    },
    sampleSeeded: (ctx, { progress }) => staffSampleShop(ctx, progress),
  },
});
