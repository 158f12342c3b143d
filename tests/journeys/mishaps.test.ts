import { AdGift, Product, Shop } from '@content/purchase/catalogue';
import { wealthyPlayer } from '@tests/harness/arrange/wealthy';
import { type Game, startGame } from '@tests/harness/Game';
import { Chance } from '@tests/harness/monkey/Chance';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { expect, it } from 'vitest';
import { STANDARD_POOL } from '@/game/activity/draws/drawsApi';
import { WaterSource } from '@/game/player/playerApi';

// More of them: MISHAP_SEEDS=1-60 npx vitest run mishaps
const [first = 1, last = first] = (process.env.MISHAP_SEEDS ?? '1-3').split('-').map(Number);
const seeds = Array.from({ length: last - first + 1 }, (_, index) => first + index);

const ACTIONS_PER_MIXTURE = 14;
/** One of the materials shop's goods. */
const SOIL = 3002004;
const ALL_CALLS = /^[^/]/;
const QUIET_SECONDS = 12;

const actions: Record<string, (game: Game, chance: Chance) => void> = {
  buyWater: ({ modules }) => modules.User.send_receiveWater(WaterSource.Diamonds),
  water: ({ modules }) => modules.Field.Call_water(true),
  harvest: ({ modules }) => modules.Field.Call_harvest(true),
  plant: ({ modules }, chance) => {
    const [flower] = modules.Flowers.TotalUnlockFlowerDatas;
    const field = modules.Field.getEmptyField();
    if (flower && field) modules.Field.ClickFlowerToPlant(chance.oneOf([flower.flowerId, flower.flowerId]));
  },
  make: ({ modules }) => modules.FlowerTable.req_MakeFlowerArt(1, 1, () => {}),
  takeOff: ({ modules }, chance) => modules.FlowerSell.SendSellOffSellMsg(chance.whole(1, 2)),
  collect: ({ modules }, chance) => modules.FlowerSell.SendSellGetReward(chance.whole(1, 2)),
  refresh: ({ modules }, chance) => modules.FlowerOrder.send_refresh(chance.whole(1, 6)),
  deliver: ({ modules }, chance) => modules.FlowerOrder.send_orderComplete(chance.whole(1, 6)),
  upgrade: ({ modules }, chance) => {
    const flower = modules.Flowers.TotalUnlockFlowerDatas[chance.whole(0, 5)];
    if (flower) modules.Flowers.send_upgrade(flower.flowerId);
  },
  rename: ({ modules }, chance) => modules.User.send_ChangeUserName(`花匠${chance.whole(1, 9)}`),
  sign: ({ modules }, chance) => modules.User.send_ChangeUserSign(`${chance.whole(1, 9)}`),
  donate: ({ modules }, chance) => void modules.Guild.req_donate(chance.whole(1, 3)),
  signIn: ({ modules }) => void modules.Activity.signIn.req_DailySignIn_SignIn(() => {}),
  takeFreePack: ({ modules }) => modules.Activity.req_Recharge_FreeGiftDraw(Product.DailyFree),
  exchange: ({ modules }) => modules.ExchangeShop.SendBuyExchangeShopItem(Shop.Materials, [`${SOIL}#1`], () => {}),
  watch: ({ modules }) =>
    modules.AD.WatchAD(AdGift.Daily, (reply) => modules.Bag.addToBagByStringArr(reply.deltaItems)),
  draw: ({ modules }) => void modules.lottery.req_Draw(STANDARD_POOL, 1),
};

function strike({ server }: Game, chance: Chance): string {
  const mishap = chance.oneOf(['none', 'lose', 'lose', 'act unheard', 'act late', 'late', 'overtaken', 'cut', 'day']);
  switch (mishap) {
    case 'lose':
      server.faults.lose(ALL_CALLS);
      break;
    case 'act unheard':
      server.faults.delay(ALL_CALLS, 9000);
      break;
    case 'act late':
      server.faults.delayRequest(ALL_CALLS, chance.whole(200, 7000));
      break;
    case 'late':
      server.faults.delay(ALL_CALLS, chance.whole(200, 4000));
      break;
    case 'overtaken':
      server.faults.delayReply(ALL_CALLS, chance.whole(200, 4000));
      break;
    case 'cut':
      server.dropSockets(chance.oneOf(['msg', 'chat', undefined]));
      break;
  }
  return mishap;
}

it.each(seeds)('a reload changes nothing after mixture %i of actions and mishaps', async (seed) => {
  const game = await startGame({ player: wealthyPlayer, seed });
  game.allowErrors(/./);
  const chance = new Chance(seed);
  const names = Object.keys(actions);
  const story: string[] = [];
  for (let done = 0; done < ACTIONS_PER_MIXTURE; done++) {
    const name = names[chance.whole(0, names.length - 1)] ?? '';
    story.push(`${name} (${strike(game, chance)})`);
    actions[name]?.(game, chance);
    await game.advance({ seconds: chance.oneOf([0.05, 0.2, 0.7, 2]) });
  }
  game.server.faults.clear();
  while (game.server.isHolding) await game.idle(1);
  await game.idle(QUIET_SECONDS);
  try {
    await assertAgreement(game);
  } catch (error) {
    throw new Error(`${story.join(', ')}\n${error instanceof Error ? error.message : error}`);
  }
  await closeRewards(game);
  const looks = await game.looks();
  await game.reload();
  await game.idle(1);
  expect(looks).toEqual(await game.looks());
});

async function closeRewards(game: Game): Promise<void> {
  while (game.openViews().length > 0) {
    await game.tapAt({ x: 8, y: 8 });
    await game.advance({ seconds: 1 });
  }
}
