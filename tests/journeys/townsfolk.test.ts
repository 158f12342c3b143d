import { type Game, startGame } from '@tests/harness/Game';
import { settledPlayer } from '@tests/harness/players';
import { animationsOf, goHome, visit } from '@tests/harness/steps/characters';
import { describe, expect, test, vi } from 'vitest';
import type { EmployeeWorkRecord, FieldScheduleRecord } from '@/game/characters/charactersApi';
import { FoNpcBubble } from '@/game/characters/npc/FoNpcBubble';
import { NpcChatBubble } from '@/game/characters/npc/NpcChatBubble';
import { RoleItem } from '@/game/characters/roles/RoleItem';
import type { OrderInfo } from '@/game/shop/CustomerOrder';

type Order = Pick<OrderInfo, 'id' | 'npcId' | 'position' | 'flowerArtId' | 'refreshTime'>;

const SPOTS = ['61,30', '57,30', '62,33'];

/** Has a module answer with what the test chooses, such as records that no sound server would send. */
function answer(module: object, member: string, value: () => unknown): void {
  Object.defineProperty(module, member, { get: value });
}

const order = (id: number, cells: Partial<Order> = {}): Order => ({
  id,
  npcId: id,
  position: id,
  flowerArtId: 1,
  refreshTime: 0,
  ...cells,
});
const figures = (game: Game) => game.findAll(RoleItem).length - 1;
const customers = (game: Game) =>
  Object.fromEntries(
    (game.modules.NPC.FO?.all ?? []).map(({ foid, property: { NowPoint } }) => [foid, `${NowPoint.x},${NowPoint.y}`]),
  );

/** Leaves no way between any two cells. */
function blockEveryWay(game: Game): void {
  vi.spyOn(game.modules.Home, 'FindPath').mockReturnValue([]);
}

describe('customers', () => {
  test('take the three spots, follow their orders through new records, and make room when served', async () => {
    const game = await startGame({ player: settledPlayer });
    let orders = [order(9, { npcId: 999 }), order(1), order(2), order(3), order(4), order(5, { flowerArtId: 0 })];
    answer(game.modules.CustomerOrder, 'OrderList', () => orders);
    await game.advance({ seconds: 1 });
    expect(figures(game)).toBe(1);
    await game.until('three bubbles', () => game.findAll(FoNpcBubble).length === 3, 15);
    expect(customers(game)).toEqual({ 1: SPOTS[0], 2: SPOTS[1], 3: SPOTS[2] });

    orders = [order(1), order(2, { flowerArtId: 0 }), order(3), order(4)];
    await game.advance({ seconds: 10 });
    expect(customers(game)).toEqual({ 1: SPOTS[0], 3: SPOTS[2], 4: SPOTS[1] });
    expect(figures(game)).toBe(3);

    await visit(
      game,
      game.onServer((_, ctx) => ctx.userIds[0] ?? 0),
    );
    await game.advance({ seconds: 2 });
    expect(figures(game)).toBe(0);
    await goHome(game);
    await game.advance({ seconds: 1.2 });
    expect(customers(game)).toEqual({ 1: SPOTS[0], 3: SPOTS[1], 4: SPOTS[2] });
    expect(game.findAll(FoNpcBubble)).toHaveLength(3);
  });

  test('who find no way are still served, and do not stay for ever', async () => {
    const game = await startGame({ player: settledPlayer });
    let orders = [order(1)];
    answer(game.modules.CustomerOrder, 'OrderList', () => orders);
    blockEveryWay(game);
    await game.until('the bubble', () => game.findAll(FoNpcBubble).length === 1);
    orders = [];
    await game.advance({ seconds: 1.2 });
    expect(figures(game)).toBe(0);
  });
});

test('passers-by come only while something is on sale, say a line and leave', async () => {
  const game = await startGame({ player: settledPlayer });
  await game.advance({ seconds: 21 });
  expect(figures(game)).toBe(0);

  answer(game.modules.FlowerSell, 'HasFlowerBySell', () => true);
  await game.advance({ seconds: 14 });
  expect(figures(game)).toBe(0);
  const visitor = await game.until('a visitor', () => game.modules.NPC.TS?.GetTs(1), 7);
  const bubble = await game.until('a line', () => game.findAll(NpcChatBubble)[0], 30);
  expect(bubble.parts.label.text).not.toMatch(/^npc_|^$/);

  blockEveryWay(game);
  await game.until('the farewell', () => visitor.IsQuit, 4);
  await game.advance({ seconds: 21 });
  expect(game.modules.NPC.TS?.GetTs(1)).toBeUndefined();
  expect(game.findAll(NpcChatBubble)).toEqual([]);
});

describe('the employee engine', () => {
  test('stays off by itself', async () => {
    const game = await startGame({ player: settledPlayer });
    await game.advance({ seconds: 3 });
    expect([game.modules.NPC.Emp, game.requests('plant.timeSeq')]).toEqual([undefined, []]);
  });

  test('when started, sends each action at its second, shows it, and fetches the next schedule', async () => {
    const game = await startGame({ player: settledPlayer });
    const { Emp_Request } = await import('@/game/characters/employee/Emp_Request');
    const start = game.client.ZqCore.now;
    const employeManager: EmployeeWorkRecord[] = [{ employeId: 7, flowerId: 11, landIds: [1, 2] }];
    const plant: FieldScheduleRecord[] = [
      { plantId: 1, timeSeq: [{ plantTime: start - 5, waterTime: start + 12, harvestTime: [start + 40] }] },
      { plantId: 2, timeSeq: [{ plantTime: start + 20, harvestTime: [start + 500] }] },
      { plantId: 3, timeSeq: [{ plantTime: start + 2 }] },
    ];
    const fetch = vi.spyOn(Emp_Request.prototype, 'req_emp_plantSeq');
    fetch.mockResolvedValueOnce({ code: 0, employeManager, plant, waterTotal: 1 }).mockResolvedValue({ code: 0 });
    const sent: unknown[] = [];
    for (const call of ['req_emp_Plant', 'req_emp_Water', 'req_emp_Harvest'] as const) {
      vi.spyOn(Emp_Request.prototype, call).mockImplementation(async (...args: number[]) => {
        sent.push([call, game.client.ZqCore.now - start, ...args]);
        return [];
      });
    }

    await game.modules.NPC.startEmployees();
    const employee = game.modules.NPC.Emp?.GetEmp(7);
    employee?.ChangeCloth(game.modules.Cloth.ReplaceCloth);
    for (const [animation, fieldId] of [
      ['jiaoshui', 1],
      ['shifei', 2],
    ] as const) {
      await game.until(animation, () => animationsOf(game, employee)[0] === animation, 15);
      expect(employee?.property.NowPoint).toMatchObject({ ...game.modules.Map.fields_Map.get(fieldId)?.point });
    }
    await game.until('the next schedule', () => fetch.mock.calls.length === 2, 30);
    await game.advance({ seconds: 0.1 });
    expect(sent).toEqual([
      ['req_emp_Water', 12, game.userId, 1, 7],
      ['req_emp_Plant', 20, game.userId, 2, 11, 7],
      ['req_emp_Harvest', 40, game.userId, 1, 7],
    ]);
    expect(figures(game)).toBe(0);
  });
});
