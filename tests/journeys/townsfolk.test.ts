/*
 * Plays the town's figures through a running game and checks when they come, where they stand and
 * when they go. Customers hang on orders, passers-by on a sale, and employees on a schedule that
 * the server sends. Each test starts its own game, moves the clock forward, and compares the
 * client's lists of characters with the RoleItem components that are drawn, so a figure left
 * behind shows as a difference.
 */
import { withCustomers } from '@tests/harness/arrange/characters';
import { withSale } from '@tests/harness/arrange/shop';
import { type Game, startGame } from '@tests/harness/Game';
import { settledPlayer } from '@tests/harness/players';
import { animationsOf, avatarOf, goHome, visit } from '@tests/harness/steps/characters';
import { lookAt } from '@tests/harness/steps/map';
import { describe, expect, test, vi } from 'vitest';
import type { EmployeeWorkRecord, FieldScheduleRecord } from '@/game/characters/charactersApi';
import { FoNpcBubble } from '@/game/characters/npc/FoNpcBubble';
import { NpcChatBubble } from '@/game/characters/npc/NpcChatBubble';
import { RoleItem } from '@/game/characters/roles/RoleItem';

/**
 * Written as "x,y", the form that customers() produces. The order counts, as arriving customers
 * take index 0 first, then 1, then 2.
 */
const SPOTS = ['61,30', '57,30', '62,33'];

/** Taps the bubble of an order's customer, and hands over what they came for. */
async function serve(game: Game, orderId: number): Promise<void> {
  // The callback stays falsy until the customer exists and a Button is found on the avatar, so the
  // destructuring gets both or the wait goes on.
  const { customer, bubble } = await game.until('the bubble', () => {
    const customer = game.modules.NPC.FO?.GetFo(orderId);
    const bubble = customer && avatarOf(game, customer).node.findComponent(game.client.engine.Button);
    return bubble && { customer, bubble };
  });
  await lookAt(game, customer.property.NowPoint);
  await game.tap(bubble);
  await game.tapText('提交');
  await game.tapNamed('close', { within: 'CustomerOrderView' });
}

/**
 * One RoleItem is there even when no townsfolk are, so it is taken off: three customers make four
 * components and a result of 3.
 */
const figures = (game: Game) => game.findAll(RoleItem).length - 1;
/**
 * Maps each foid to its present cell. Before the FO list exists the result is {}, which fails a
 * comparison instead of throwing.
 */
const customers = (game: Game) =>
  Object.fromEntries(
    (game.modules.NPC.FO?.all ?? []).map(({ foid, property: { NowPoint } }) => [foid, `${NowPoint.x},${NowPoint.y}`]),
  );

/** Leaves no way between any two cells. */
function blockEveryWay(game: Game): void {
  // The spy sits on this game's own Home module, so it can be set only after startGame.
  vi.spyOn(game.modules.Home, 'FindPath').mockReturnValue([]);
}

describe('customers', () => {
  test('take the three spots, follow their orders through new records, and make room when served', async () => {
    // No sound server sends a fourth order, or a customer without a profile.
    const game = await startGame({ player: [settledPlayer, withCustomers(1, 2, 3, 999, 4)] });
    const { NowPoint: start } = game.modules.Player.me.property;
    // A count of 0 is falsy, so the wait ends with the first figure. Finding exactly 1 then shows
    // that the three do not arrive together.
    await game.until('the first', () => figures(game));
    expect(figures(game)).toBe(1);
    await game.until('three bubbles', () => game.findAll(FoNpcBubble).length === 3, 15);
    // 999 and 4 were arranged as well, but neither gets a spot.
    expect(customers(game)).toEqual({ 1: SPOTS[0], 2: SPOTS[1], 3: SPOTS[2] });

    // Not awaited, so new order records can arrive while order 2 is being served.
    void game.modules.CustomerOrder.SendOrderInit();
    await serve(game, 2);
    expect(game.requests('order.npcComplete')).toEqual([[2, 2]]);
    await game.advance({ seconds: 10 });
    // Customer 5 gets the freed SPOTS[1], while 1 and 3 keep their places.
    expect(customers(game)).toEqual({ 1: SPOTS[0], 3: SPOTS[2], 5: SPOTS[1] });
    expect([figures(game), game.modules.Player.me.property.NowPoint]).toEqual([3, start]);

    await visit(
      game,
      game.onServer((_, ctx) => ctx.userIds[0] ?? 0),
    );
    await game.advance({ seconds: 2 });
    expect(figures(game)).toBe(0);
    await goHome(game);
    await game.advance({ seconds: 1.2 });
    // Coming home hands out the spots afresh in order: 3 moves up from SPOTS[2] to SPOTS[1], and 5
    // follows behind.
    expect(customers(game)).toEqual({ 1: SPOTS[0], 3: SPOTS[1], 5: SPOTS[2] });
    expect(game.findAll(FoNpcBubble)).toHaveLength(3);
  });

  test('who find no way are still served, and do not stay for ever', async () => {
    const game = await startGame({ player: [settledPlayer, withCustomers(1)] });
    blockEveryWay(game);
    await serve(game, 1);
    await game.advance({ seconds: 1.2 });
    expect(game.modules.NPC.FO?.GetFo(1)).toBeUndefined();
    // A figure whose customer has left the list would make the left side larger.
    expect(figures(game)).toBe(Object.keys(customers(game)).length);
  });
});

test('passers-by come only while something is on sale, say a line and leave', async () => {
  const game = await startGame({ player: [settledPlayer, withSale(1, 30)] });
  const { TS } = game.modules.NPC;
  await game.advance({ seconds: 14 });
  expect(figures(game)).toBe(0);

  // With nobody there at second 14 and 7 more seconds allowed, the first visitor is due between
  // about 14 and 21, well inside the 30 seconds of the sale.
  const visitor = await game.until('a visitor', () => TS?.GetTs(1), 7);
  const bubble = await game.until('a line', () => game.findAll(NpcChatBubble)[0], 30);
  // Rejects an empty text and one that still starts with npc_.
  expect(bubble.parts.label.text).not.toMatch(/^npc_|^$/);
  await game.until('the farewell', () => game.findAll(NpcChatBubble).length === 0, 3.2);
  // The visitor object is held from above, so its state can be read whether or not the list still
  // has it.
  await game.until('the way out', () => visitor.IsQuit, 30);
  expect(visitor.property.NowPoint).toMatchObject({ x: 41, y: 27 });

  // The sale has ended meanwhile.
  await game.advance({ seconds: 21 });
  expect([TS?.all, figures(game)]).toEqual([[], 0]);
});

describe('the employee engine', () => {
  test('stays off by itself', async () => {
    const game = await startGame({ player: settledPlayer });
    await game.advance({ seconds: 3 });
    expect([game.modules.NPC.Emp, game.requests('plant.timeSeq')]).toEqual([undefined, []]);
  });

  test('when started, sends each action at its second, shows it, and fetches the next schedule', async () => {
    const game = await startGame({ player: settledPlayer });
    const start = game.client.ZqCore.now;
    const employeManager: EmployeeWorkRecord[] = [{ employeId: 7, flowerId: 11, landIds: [1, 2] }];
    // Times count in seconds from start: field 1 wants water at 12 and harvesting at 40, field 2
    // planting at 20. Field 3 is not among the employee's landIds, so its planting at 2 must send
    // nothing.
    const plant: FieldScheduleRecord[] = [
      { plantId: 1, timeSeq: [{ plantTime: start - 5, waterTime: start + 12, harvestTime: [start + 40] }] },
      { plantId: 2, timeSeq: [{ plantTime: start + 20, harvestTime: [start + 500] }] },
      { plantId: 3, timeSeq: [{ plantTime: start + 2 }] },
    ];
    // The stand-in schedules no field work, so the test answers in its place.
    const answer = (api: string | RegExp, fields: object, times = 1) =>
      game.server.faults.fail(api, { status: 200, body: JSON.stringify({ code: 0, ...fields }) }, times);
    // Three schedule requests are expected in all: this one gets the plan, the next two get a bare
    // success.
    answer('plant.timeSeq', { employeManager, plant, waterTotal: 1 });
    answer('plant.timeSeq', {}, 2);
    answer('plant.employeWater', { plantList: [{ plantId: 1, flowerId: 0, level: 0, harvestTime: 0, status: 0 }] });
    // The two uses are for the planting at 20 and the harvest at 40.
    answer(/plant\.employe/, {}, 2);

    void game.modules.NPC.startEmployees();
    const employee = await game.until('the employee', () => game.modules.NPC.Emp?.GetEmp(7));
    employee.ChangeCloth(game.modules.Cloth.ReplaceCloth);
    // The first is due on field 1 at second 12, the second on field 2 at second 20, so each falls
    // within the 15 seconds allowed.
    for (const [animation, fieldId] of [
      ['jiaoshui', 1],
      ['shifei', 2],
    ] as const) {
      await game.until(animation, () => animationsOf(game, employee)[0] === animation, 15);
      expect(employee.property.NowPoint).toMatchObject({ ...game.modules.Map.fields_Map.get(fieldId)?.point });
    }
    expect(game.requests('plant.employeWater')).toEqual([[game.userId, [1], 7]]);
    // waterTotal was 1, and the one watering has used it.
    expect(game.modules.NPC.Emp?.NowWater).toBe(0);
    await game.until('the harvest', () => game.requests('plant.employeHarvestFlower').length, 30);
    // The look that finds the request may already fall in the next second.
    expect([40, 41]).toContain(game.client.ZqCore.now - start);
    await game.advance({ seconds: 0.2 });
    // The entry joins flowerId 11 and field 2.
    expect(game.requests('plant.employePlant')).toEqual([[game.userId, ['11|2'], 7]]);
    // The harvest has crossed the first question, which may have come too early to know of it.
    expect(game.requests('plant.timeSeq')).toHaveLength(3);
    expect(figures(game)).toBe(0);
  });
});
