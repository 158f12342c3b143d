/*
 * Puts client and server under strain and checks that they agree again: with random actions amid
 * mishaps, lasting failures, the change of day and slow answers. Most checks rest on two measures,
 * the number of start-up requests a client sends and a value changed behind its back on the
 * server. The client has to fetch that value soon, but without flooding the server with questions.
 * Random choices come from seeds, so a failing run can be repeated.
 */
import { CLOTHES } from '@content/characters/wardrobe';
import { Employee, Gift } from '@content/employees/catalogue';
import { FLOWERS, STARTER, VASES } from '@content/flowers/catalogue';
import { CHOSEN_PILL } from '@content/items/catalogue';
import { AdGift, Product, Shop } from '@content/purchase/catalogue';
import { Currency } from '@server/kit';
import { dayStart, SECONDS_PER_DAY } from '@server/rules/calendar';
import { wealthyPlayer } from '@tests/harness/arrange/wealthy';
import { type Game, startGame } from '@tests/harness/Game';
import { calmDown, mishapSeeds, strike } from '@tests/harness/mishaps';
import { Chance } from '@tests/harness/monkey/Chance';
import { settledPlayer } from '@tests/harness/players';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { expect, it } from 'vitest';
import { STANDARD_POOL } from '@/game/activity/draws/drawsApi';
import { GiftKind } from '@/game/employees/employeesApi';
import { ALL_APPLICANTS, DealType } from '@/game/guild/guildApi';
import { HouseType } from '@/game/map/data/houseKinds';
import { WaterSource } from '@/game/player/playerApi';

const [rose] = STARTER.flowers;
/**
 * With pauses of at most 2 seconds, one mixture takes up to 28 seconds of game time for its
 * pauses.
 */
const ACTIONS_PER_MIXTURE = 14;

const anyFlower = (chance: Chance) => FLOWERS[chance.whole(0, 7)]?.id ?? 0;
/** One of the materials shop's goods. */
const SOIL = 3002004;

/**
 * Calls are sent without waiting for an answer, so that they overlap with each other and with
 * mishaps. Many may be refused, depending on the state reached. The keys end up in the report of a
 * failed run.
 */
const actions: Record<string, (game: Game, chance: Chance) => void> = {
  buyWater: ({ modules }) => modules.User.send_receiveWater(WaterSource.Diamonds),
  water: ({ modules }) => modules.Field.Call_water(true),
  harvest: ({ modules }) => modules.Field.Call_harvest(true),
  plant: ({ modules }, chance) => {
    const [flower] = modules.Flowers.TotalUnlockFlowerDatas;
    const field = modules.Field.getEmptyField();
    if (flower && field) modules.Field.ClickFlowerToPlant(chance.oneOf([flower.flowerId, flower.flowerId]));
  },
  tend: ({ modules: { Field } }, chance) => {
    // The draw may point past the last plant. Then no field is opened, but the action below is
    // still called.
    const plant = Field.plantDatas.filter(({ hasPlant }) => hasPlant)[chance.whole(0, 3)];
    if (plant) Field.openField(plant);
    Field[chance.oneOf(['Call_water', 'Call_harvest', 'Call_broke'])]();
  },
  speedUp: ({ modules }, chance) => modules.Field.Call_speedUp(chance.whole(1, 2), true),
  uproot: ({ modules }) => modules.Field.Call_broke(true),
  // Once every field is bought the id is 0, so the request goes out all the same.
  buyField: ({ modules: { Field } }) => Field.sendUnLockRequest(Field.getUnbuyField()?.id ?? 0),
  raiseCharm: ({ modules }, chance) =>
    modules.Flowers[chance.oneOf(['req_strengthenUpgrade', 'req_starUpgreade'])](anyFlower(chance)),
  feed: ({ modules }, chance) =>
    void modules.Flowers.req_EatDrugFlower({ itemId: CHOSEN_PILL, count: 1 }, anyFlower(chance)),
  claimVase: ({ modules }, chance) =>
    modules.Flowers.SendGetFlowerVaseProgressReward(VASES[chance.whole(0, 2)]?.id ?? 0),
  cultivate: ({ modules: { Cultivate } }, chance) =>
    void Cultivate.req_CultivateStart(FLOWERS[chance.whole(8, 20)]?.id ?? 0, () => {}),
  hurry: ({ modules }) => void modules.Cultivate.req_SpeedTime(() => {}),
  pick: ({ modules }) => void modules.Cultivate.req_CultivateGetFlower(() => {}),
  make: ({ modules }) => modules.FlowerTable.req_MakeFlowerArt(1, 1, () => {}),
  takeOff: ({ modules }, chance) => modules.FlowerSell.SendSellOffSellMsg(chance.whole(1, 2)),
  collect: ({ modules }, chance) => modules.FlowerSell.SendSellGetReward(chance.whole(1, 2)),
  refresh: ({ modules }, chance) => modules.FlowerOrder.send_refresh(chance.whole(1, 6)),
  deliver: ({ modules }, chance) => modules.FlowerOrder.send_orderComplete(chance.whole(1, 6)),
  sell: ({ modules }, chance) =>
    modules.FlowerSell.SendSellOnSellMsg(chance.whole(1, 2), STARTER.arrangementId, 1, () => {}),
  serve: ({ modules }, chance) => void modules.CustomerOrder.SendOrderSubmit(chance.whole(1, 3), { x: 0, y: 0 }),
  buyServe: ({ modules }) => modules.CustomerOrder.SendOrderBuyNum(),
  raiseShop: ({ modules }) => modules.ShopUpgrade.ShopUpgradeUp(() => {}),
  changeScene: ({ modules }, chance) => modules.ShopUpgrade.ShopChangeScene(chance.whole(1, 2), () => {}),
  redecorate: ({ modules }, chance) => {
    // The list is read at the moment of the action, and the draw covers it from the first to the
    // last design.
    const designs = modules.Deco.HouseItemBySortType(HouseType.Building);
    const design = designs[chance.whole(0, designs.length - 1)];
    if (design) modules.Deco.SetDecoSkin(design, () => {});
  },
  gift: ({ modules }, chance) =>
    void modules.Employee.req_EmployeeGive(
      GiftKind.Item,
      Employee.Mian,
      chance.oneOf([Gift.Cake, Gift.Cookies]),
      1,
      () => {},
    ),
  upgrade: ({ modules }, chance) => {
    // With fewer than six flowers unlocked the draw can miss, and the action then does nothing.
    const flower = modules.Flowers.TotalUnlockFlowerDatas[chance.whole(0, 5)];
    if (flower) modules.Flowers.send_upgrade(flower.flowerId);
  },
  rename: ({ modules }, chance) => modules.User.send_ChangeUserName(`花匠${chance.whole(1, 9)}`),
  sign: ({ modules }, chance) => modules.User.send_ChangeUserSign(`${chance.whole(1, 9)}`),
  donate: ({ modules }, chance) => void modules.Guild.req_donate(chance.whole(1, 3)),
  dress: ({ modules: { Cloth } }, chance) => {
    const { type, id } = chance.oneOf([CLOTHES.tousled, CLOTHES.glasses]);
    Cloth.ChangeClothSign(type, id);
    Cloth.ClothSave();
  },
  putUp: ({ modules }, chance) =>
    modules.tradeManager.reqOnSell(chance.whole(1, 2), rose.id, chance.whole(1, 3), rose.price),
  takeDown: ({ modules }, chance) => modules.tradeManager.reqOffSell(chance.whole(1, 2)),
  admit: ({ modules }) => void modules.Guild.req_dealAppy(ALL_APPLICANTS, DealType.Approved, 0),
  openGifts: ({ modules }) => void modules.Guild.req_GuildBatchDraw(),
  upgradeCart: ({ modules }) => void modules.Pve.req_huacheUpLv(),
  emptyCart: ({ modules }) => void modules.Pve.req_getHuacheReward(),
  claimCartLevel: ({ modules }, chance) => void modules.Pve.req_getHuacheLvReward(chance.whole(1, 3)),
  signIn: ({ modules }) => void modules.Activity.signIn.req_DailySignIn_SignIn(() => {}),
  takeFreePack: ({ modules }) => modules.Activity.req_Recharge_FreeGiftDraw(Product.DailyFree),
  exchange: ({ modules }) => modules.ExchangeShop.SendBuyExchangeShopItem(Shop.Materials, [`${SOIL}#1`], () => {}),
  watch: ({ modules }) =>
    modules.AD.WatchAD(AdGift.Daily, (reply) => modules.Bag.addToBagByStringArr(reply.deltaItems)),
  draw: ({ modules }) => void modules.lottery.req_Draw(STANDARD_POOL, 1),
};

// The seed feeds both the game and the choice of actions, mishaps and pauses. Adding or moving a
// draw changes the whole mixture for that seed.
it.each(mishapSeeds('1-3'))('a reload changes nothing after mixture %i of actions and mishaps', async (seed) => {
  const game = await startGame({ player: wealthyPlayer, seed });
  // Matches any message that is not empty, as failures are part of these runs.
  game.allowErrors(/./);
  // Guild and tour data are requested before the mixture starts, as the comparison at the end also
  // covers donations, tour and cart.
  void game.modules.Guild.req_getMyGuildInfo();
  void game.modules.Pve.req_newTourDatas();
  await game.advance({ seconds: 1 });
  const chance = new Chance(seed);
  const names = Object.keys(actions);
  const story: string[] = [];
  for (let done = 0; done < ACTIONS_PER_MIXTURE; done++) {
    const name = names[chance.whole(0, names.length - 1)] ?? '';
    // The mishap strikes while this text is being built, hence before the action of the same turn
    // is sent.
    story.push(`${name} (${strike(game, chance)})`);
    actions[name]?.(game, chance);
    // The short pauses let the next action start before the last is answered; the long ones leave
    // room for answers to arrive.
    await game.advance({ seconds: chance.oneOf([0.05, 0.2, 0.7, 2]) });
  }
  await calmDown(game);
  try {
    await assertAgreement(game, 'donations', 'tour', 'cart');
  } catch (error) {
    // Adds the actions and mishaps in their order to the error, since the seed alone does not tell
    // what happened.
    throw new Error(`${story.join(', ')}\n${error instanceof Error ? error.message : error}`);
  }
  // Open views would be part of the looks but be gone after the reload, so they are closed before
  // the first picture is taken.
  await closeRewards(game);
  const looks = await game.looks();
  await game.reload();
  await game.idle(1);
  expect(looks).toEqual(await game.looks());
});

// Each function is called once per second for three minutes, so it must bear repetition. A fault
// with Infinity lasts until the faults are cleared.
it.each<[string, (game: Game) => void]>([
  ['one question has no answer', ({ server }) => server.faults.fail('order.flowerInfo', { status: 500 }, Infinity)],
  ['the start-up data has none', ({ server }) => server.faults.fail('game.init', { status: 500 }, Infinity)],
  [
    'an action has none',
    ({ server, modules, platform }) => {
      server.faults.fail('roleInfo.changePersonalSignature', { status: 500 });
      // The clock's time makes every signature a new one, so each second brings a real change to
      // send.
      modules.User.send_ChangeUserSign(`${platform.clock.now()}`);
    },
  ],
  [
    'neither a visit nor the way back from it has one',
    (game) => {
      // One visit is enough: once a request for it has gone out, later calls leave it at that.
      if (game.requests('game.visit').length > 0) return;
      game.server.faults.fail(/visit|leaveHome/, { status: 500 }, Infinity);
      void game.modules.Home.req_visit(game.onServer((_, { userIds }) => userIds[0] ?? 0));
    },
  ],
  ['the message socket drops again and again', ({ server }) => server.dropSockets('msg')],
])('the server is asked ever more rarely while %s, and the client is right soon after', async (_name, ail) => {
  const game = await startGame({ player: wealthyPlayer });
  game.allowErrors(/./);
  await game.open('FlowerOrderView');
  // Some only ail when they are asked.
  game.server.dropSockets('msg');
  // Counts the start-up requests of one minute while the ailment is renewed every second.
  const questionsInAMinute = async () => {
    const before = game.requests('game.init').length;
    for (let second = 0; second < 60; second++) {
      ail(game);
      await game.idle(1);
    }
    return game.requests('game.init').length - before;
  };
  // At most six requests are allowed in the first minute and two in the third. The minute between
  // is not judged; it just lets the pauses grow.
  expect(await questionsInAMinute()).toBeLessThan(7);
  await questionsInAMinute();
  expect(await questionsInAMinute()).toBeLessThan(3);
  game.server.faults.clear();
  // Changed on the server alone, so the client can learn of it only by asking. It has 8 seconds
  // for that, which the long pauses reached before must not prevent.
  game.onServer((_, { items }) => items.set(Currency.gold, 777));
  game.server.dropSockets('msg');
  await game.idle(8);
  expect(game.bagCount(Currency.gold)).toBe(777);
});

it('clients ask for the new day one after the other, but at once for an open screen', async () => {
  const game = await startGame({ player: settledPlayer });
  const late = await game.joinedBy({ seed: 3 });
  const games = [game, await game.joinedBy({ seed: 2 }), late];
  const now = game.world.clock.now() / 1000;
  // Jumps to 20 seconds before the next day begins. The 18 idle seconds that follow leave about 2
  // until the change.
  await game.skip({ seconds: dayStart(now + SECONDS_PER_DAY) - now - 20 });
  await game.open('FlowerOrderView');
  await game.idle(18);
  const asked = () => games.map((each) => each.requests('game.init').length);
  const before = asked();
  const seconds = games.map(() => 0);
  for (let second = 1; second <= 65; second++) {
    if (second === 20) await late.open('FlowerOrderView');
    await game.idle(1);
    // Keeps the first second in which a client's count exceeds its count from before; the operator
    // writes only while the entry is still 0.
    for (const [index, count] of asked().entries()) if (count > (before[index] ?? 0)) seconds[index] ||= second;
  }
  // The client with an open screen asks about a second after the change, the next in its turn at
  // 5. The third opens its screen at 20 and asks at once instead of waiting longer.
  expect(seconds).toEqual([3, 5, 20]);
});

it.each([100, 600, 1500, 2500])(
  'a wrong sum is soon right while the player goes on acting at %i ms a call',
  async (ms) => {
    const game = await startGame({ player: wealthyPlayer });
    const { User, FlowerOrder, Guild } = game.modules;
    // Slows every call whose name does not start with a slash, for the whole test.
    game.server.faults.delay(/^[^/]/, ms, Infinity);
    // The client's count is now wrong, and the dropped socket is what makes it ask again, while
    // its own actions are still under way.
    game.onServer((_, { items }) => items.set(CHOSEN_PILL, 777));
    game.server.dropSockets('msg');
    const before = game.requests('game.init').length;
    const acts = [
      (turn: number) => User.send_ChangeUserSign(`${turn}`),
      (turn: number) => FlowerOrder.send_refresh((turn % 6) + 1),
      (turn: number) => Guild.req_donate((turn % 3) + 1),
    ];
    // The time allowed grows with the delay: at 100 ms the limit is 1850 and 3 turns are played,
    // at 2500 ms it is 10250 and 13 turns are played.
    for (let turn = 0; turn * 800 < 1500 + 3.5 * ms; turn++) {
      acts[turn % acts.length]?.(turn);
      await game.advance({ seconds: 0.8 });
    }
    expect(game.bagCount(CHOSEN_PILL)).toBe(777);
    // No more than three start-up requests may be needed, so asking again after every action is no
    // way to pass.
    expect(game.requests('game.init').length - before).toBeLessThan(4);
  },
);

async function closeRewards(game: Game): Promise<void> {
  const { ActionCtrl } = await import('@/game/guide/ActionCtrl');
  ActionCtrl.Instance.cutdownDrag();
  // Relies on each view closing, or giving way to the next, when its corner is tapped; the loop
  // runs until none is open. The second after a tap lets a following reward appear before the
  // views are counted again.
  while (game.openViews().length > 0) {
    await game.tapAt({ x: 8, y: 8 });
    await game.advance({ seconds: 1 });
  }
}
