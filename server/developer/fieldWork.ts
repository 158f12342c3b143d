/*
 * Plans and carries out employees' work on the caller's own fields. `plant.timeSeq` changes
 * nothing: it gives the assigned fields their next step and a time for it. The other three routes
 * perform the steps, and each first has `assigned` check the employee and look up the fields in
 * the stage that the step needs. A field therefore passes from planting to watering to harvest in
 * that order.
 */
import { z } from 'zod';
import type { FieldScheduleRecord } from '@/game/characters/charactersApi';
import { type Context, noArgs, refuse, route } from '../kit';
import { workingEmployees } from '../rules/employees';
import { fieldsAt, harvestField, plantFields, type Stage, stageOf, startRipening } from '../rules/fields';

type Field = ReturnType<typeof fieldsAt>[number];

/** Time to walk to a field and be seen working. */
const SECONDS_PER_TASK = 15;

/**
 * Host id, fields, employee id. The list holds one field at most; an empty one is accepted and
 * works on nothing.
 */
const workOn = <T>(field: z.ZodType<T>) => z.tuple([z.int(), z.array(field).max(1), z.int()]);

/** Only each field's next step: the client asks again whenever a field has none left. */
function nextStep(ctx: Context, field: Field, earliest: number): FieldScheduleRecord {
  const { plantId, harvestTime } = field;
  const stage = stageOf(ctx, field);
  if (stage === 'empty') return { plantId, timeSeq: [{ plantTime: earliest }] };
  // Here the field is growing or ripe. With `earliest` 1015, a harvest time of 1200 gives 1200,
  // while one of 900 has passed and gives 1015.
  if (stage !== 'dry') return { plantId, timeSeq: [{ harvestTime: [Math.max(earliest, harvestTime)] }] };
  // With no water on the bench a dry field stays in the plan, but with no step.
  return { plantId, timeSeq: ctx.player.workBench.waterTotal > 0 ? [{ waterTime: earliest }] : [] };
}

function assigned(ctx: Context, hostId: number, employeeId: number, fieldIds: readonly number[], stage: Stage) {
  const work = workingEmployees(ctx).find(({ employeId }) => employeId === employeeId);
  // The fields are looked up in the caller's own state, so a different host id must not get past
  // this line.
  if (hostId !== ctx.userId || !work || !fieldIds.every((id) => work.plantIds.includes(id))) refuse('NotAllowed');
  return { flowerId: work.flowerId, plantList: fieldsAt(ctx, fieldIds, stage) };
}

/** The employees' work on the fields, which only the developer console sets going. */
export const fieldWork = [
  route('plant.timeSeq', noArgs, (ctx) => {
    const workers = workingEmployees(ctx);
    const fieldIds = workers.flatMap(({ plantIds }) => plantIds);
    const fields = fieldsAt(ctx, fieldIds, 'empty', 'dry', 'growing', 'ripe');
    // The field that has waited longest goes first.
    fields.sort((a, b) => a.harvestTime - b.harvestTime);
    // Fields get slots 15 seconds apart: when now is 1000, the first may start at 1015 and the
    // third at 1045.
    return {
      employeManager: workers.map(({ employeId, flowerId, plantIds }) => ({ employeId, flowerId, landIds: plantIds })),
      plant: fields.map((field, index) => nextStep(ctx, field, ctx.now + (index + 1) * SECONDS_PER_TASK)),
      waterTotal: ctx.player.workBench.waterTotal,
    };
  }),

  route('plant.employePlant', workOn(z.string().regex(/^\d+\|\d+$/)), (ctx, hostId, texts, employeeId) => {
    // The field is the second number, so "7|2" means field 2. The flower planted is the one in the
    // employee's assignment, not the first number.
    const fieldIds = texts.map((text) => Number(text.split('|')[1]));
    const { flowerId, plantList } = assigned(ctx, hostId, employeeId, fieldIds, 'empty');
    plantFields(ctx, plantList, flowerId);
    return { plantList };
  }),

  route('plant.employeWater', workOn(z.int()), (ctx, hostId, fieldIds, employeeId) => {
    const { plantList } = assigned(ctx, hostId, employeeId, fieldIds, 'dry');
    const { workBench } = ctx.player;
    // One unit for each field. A total of 1 falls to 0 and passes, while 0 falls to -1 and refuses
    // before any field starts to ripen.
    workBench.waterTotal -= plantList.length;
    if (workBench.waterTotal < 0) refuse('NotEnoughWater');
    for (const field of plantList) startRipening(ctx, field);
    return { plantList };
  }),

  route('plant.employeHarvestFlower', workOn(z.int()), (ctx, hostId, fieldIds, employeeId) => {
    const { plantList } = assigned(ctx, hostId, employeeId, fieldIds, 'ripe');
    for (const field of plantList) harvestField(ctx, field);
    return { plantList };
  }),
];
