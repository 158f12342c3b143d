/*
 * Works out what the employees have earned since the last claim, and keeps their water and
 * assignments. Nothing runs in the background: `piledUp` derives the reward from `startTime`,
 * `secondsClaimed` and the present roster whenever it is asked for, so what `cashDeskInit` shows
 * and what `claimRewards` pays follow one rule. The clock starts when the first employee is hired,
 * and each claim restarts it.
 */
import { z } from 'zod';
import type { Assignment } from '@/game/employees/employeesApi';
import { BonusID } from '@/game/player/BonusID';
import { type Context, Currency, cellNumbers, defineModule, type ItemAmount, noArgs, refuse, route } from '../kit';
import { bonusTotal } from '../rules/bonuses';
import { ownedEmployee, workingEmployees } from '../rules/employees';
import { settingText } from '../rules/settings';

declare module '../core/state' {
  interface PlayerState {
    workBench: {
      startTime: number;
      /** The idle time of all earlier claims, which carries half-finished goods over to the next. */
      secondsClaimed: number;
      waterTotal: number;
      assignments: Assignment[];
    };
  }
}

const MINUTE = 60;
const HOUR = 3600;
const LONGEST_IDLE = 8 * HOUR;
const SECONDS_PER_CHIP = 4 * HOUR;
/**
 * What the bench holds before the bonus is added: with 60 stored and no bonus, 40 more fit and 41
 * are refused.
 */
const WATER_ROOM = 100;

/** The developer console sends the digits that were typed. */
const typedInteger = z.union([z.int(), z.string().regex(/^\d{1,9}$/)]);

const workState = (ctx: Context) => ({ start: workingEmployees(ctx).length > 0 });

function idleSeconds(ctx: Context): number {
  // Time past the cap is lost, since a claim adds only the capped seconds and restarts from now.
  // Without a bonus, 10 idle hours pay for 8.
  return Math.min(ctx.now - ctx.player.workBench.startTime, LONGEST_IDLE + bonusTotal(ctx, BonusID.B11_EmpAfkTimeTop));
}

/** Coins by the minute and by the roster's favour, the goods of the table, and each employee's own chips. */
function piledUp(ctx: Context): ItemAmount[] {
  const { workBench, employees } = ctx.player;
  if (workBench.startTime <= 0) return [];
  // Carries the remainder over: with 10000 seconds claimed and 5000 idle, a chip's 14400 fit once
  // into 15000, where 5000 alone would give none. The 600 left over count next time.
  const every = (period: number) => Math.floor(((workBench.secondsClaimed % period) + idleSeconds(ctx)) / period);
  const goods = cellNumbers(settingText(ctx, 'employe_bench_minutes'));
  // Coins take a fifth of each level, rounded up: levels 1, 5 and 6 bring 1 + 1 + 2 = 4 a minute.
  // The whole span is paid at the present levels.
  return [
    {
      itemId: Currency.gold,
      count: every(MINUTE) * employees.reduce((sum, { level }) => sum + Math.ceil(level / 5), 0),
    },
    ...goods.map(([itemId = 0, minutes = 1]) => ({ itemId, count: every(minutes * MINUTE) })),
    ...employees.map(({ employeId }) => ({
      itemId: ctx.tables.row('employe', employeId).chip,
      count: every(SECONDS_PER_CHIP),
    })),
  ].filter(({ count }) => count > 0);
}

function assignmentOf(ctx: Context, id: number): Assignment {
  const { employeId } = ownedEmployee(ctx, id);
  return ctx.player.workBench.assignments.find((each) => each.employeId === employeId) ?? refuse('NotFound');
}

/** The idle rewards, which start with the first employee. Only server/developer puts the assignments to work. */
export default defineModule({
  state: { workBench: () => ({ startTime: 0, secondsClaimed: 0, waterTotal: 0, assignments: [] }) },

  routes: [
    route('employe.cashDeskInit', noArgs, (ctx) => {
      const { startTime, waterTotal, assignments } = ctx.player.workBench;
      const reward = piledUp(ctx).map(({ itemId, count }) => `${itemId}#${count}`);
      return { startTime, waterTotal, reward, employChooseList: assignments };
    }),

    route('employe.claimRewards', noArgs, (ctx) => {
      const { workBench } = ctx.player;
      if (workBench.startTime <= 0) refuse('NoEmployees');
      // The order matters: the reward is read from both values before they change, and the idle
      // time is added before `startTime` moves, after which it would be 0.
      ctx.items.give(piledUp(ctx));
      workBench.secondsClaimed += idleSeconds(ctx);
      workBench.startTime = ctx.now;
      return { startTime: workBench.startTime };
    }),

    route('employe.storeWater', z.tuple([typedInteger]), (ctx, typed) => {
      const { workBench } = ctx.player;
      const amount = Number(typed);
      // `typedInteger` lets 0 and negative numbers through, so they are stopped here.
      if (amount < 1) refuse('BadArguments', 'no water');
      workBench.waterTotal += amount;
      if (workBench.waterTotal > WATER_ROOM + bonusTotal(ctx, BonusID.B10_EmpWaterTop)) refuse('BenchFull');
      ctx.items.take(Currency.water, amount);
      return { ...workState(ctx), waterTotal: workBench.waterTotal };
    }),

    route('employe.chooseFarmland', z.tuple([z.string().regex(/^\d+([|#;]\d+)*$/)]), (ctx, text) => {
      // In "1|2#3;4|5" employee 1 gets fields 2 and 3, and employee 4 gets field 5. Employees not
      // named keep their fields; one named without fields ends up with none.
      for (const [id = 0, ...fieldIds] of cellNumbers(text.replaceAll('|', '#'))) {
        assignmentOf(ctx, id).plantIds = fieldIds.map((fieldId) => ctx.tables.row('field_unlock_config', fieldId).id);
      }
      return { ...workState(ctx), employChooseList: ctx.player.workBench.assignments };
    }),

    route('employe.selectFlower', z.tuple([typedInteger, typedInteger]), (ctx, id, flower) => {
      // Typed digits must become a number, or the strict comparison below would never match.
      const flowerId = Number(flower);
      if (!ctx.player.flowers.records.some((each) => each.flowerId === flowerId)) refuse('FlowerNotCultivated');
      assignmentOf(ctx, Number(id)).flowerId = flowerId;
      return { ...workState(ctx), employChooseList: ctx.player.workBench.assignments };
    }),
  ],

  on: {
    employeeHired({ player: { workBench }, now }, { employeeId }) {
      // Later hires leave a running clock alone, so the time already piled up is kept.
      workBench.startTime ||= now;
      workBench.assignments.push({ employeId: employeeId, plantIds: [], flowerId: 0 });
    },
  },
});
