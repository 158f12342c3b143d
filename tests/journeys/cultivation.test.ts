/*
 * Plays the cultivation of flowers from choosing a card to the harvest, with the side paths of
 * speeding up, filling a shortage from gift boxes, reloading and losing server answers. Most steps
 * go through the screen, and the results are read from visible captions, from the bag and from the
 * requests the game has sent. The expected ids, times and prices come from the content catalogues
 * and config rows instead of being written out. Rose serves for the plain course, lily for the one
 * that lacks materials.
 */
import { MATERIAL_BOXES } from '@content/farm/catalogue';
import { FLOWERS, flower } from '@content/flowers/catalogue';
import { GEM, HONEY, SUNLIGHT } from '@content/items/catalogue';
import { type Game, startGame } from '@tests/harness/Game';
import { owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { sample } from '@tests/harness/sample';
import { openFlowerHouse, tapField } from '@tests/harness/steps/farm';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { expect, test } from 'vitest';
import { Global_Const } from '@/core/Global_Const';
import { CultivateConsumeTipView } from '@/game/farm/cultivate/CultivateConsumeTipView';
import { FlowerCultivate_StartCultivate } from '@/game/farm/cultivate/FlowerCultivate_StartCultivate';

const [rose, lily] = [flower('rose'), flower('lily')];
const BOX = MATERIAL_BOXES[1];

async function chooseCard(game: Game, nth: number): Promise<void> {
  await openFlowerHouse(game);
  await game.tapNamed('card', { nth });
}

test('a card is cultivated, sped up and harvested, and its flower is new in the farming bar once', async () => {
  const game = await startGame({ player: settledPlayer });
  await openFlowerHouse(game);
  const { btnStart } = game.find(FlowerCultivate_StartCultivate).parts;
  // A function, because the same button is read before and after a card is chosen.
  const isGrey = () => btnStart.node.drawable?.grayscale;
  expect(isGrey()).toBe(true);
  await game.tapNamed('card');
  expect(isGrey()).toBe(false);
  await game.tapText('开始培育');
  await game.tapText('立即加速');
  await game.tapText('确定');
  await game.tapText('收获');
  expect(game.requests('flower.newCultivate')).toEqual([[rose.id, true]]);
  const seconds = sample.row('flowers', rose.id).cultivate_time_cost;
  const secondsPerGem = sample.row('globalconfig', Global_Const.SpeedUpKEY).neirong1;
  // The taps take a moment.
  const prices = [seconds, seconds - 5].map((left) => Math.ceil(left / secondsPerGem));
  // The wait shrinks while the test taps, so two prices are accepted. At 60 seconds per gem, a
  // wait of 601 seconds costs 11 gems at once and 10 after five seconds, since ceil(601 / 60) is
  // 11 and ceil(596 / 60) is 10.
  expect(prices).toContain(SETTLED.diamonds - game.bagCount(GEM));
  // One rose card is still in the bag after the harvest, so an empty list in the flower house, as
  // in the next test, does not mean that the bag holds no card.
  expect(game.bagCount(rose.cardId)).toBe(1);

  await game.tapText('前往种植');
  await game.waitForView('MainUIFarmingView');
  expect(game.texts('MainUIFarmingView')).toEqual(expect.arrayContaining([rose.name, '新']));
  await tapField(game, 2);
  expect(game.texts('MainUIFarmingView')).not.toContain('新');
});

test('a cultivation outlasts a reload, ends by itself, and leaves no card to offer', async () => {
  const game = await startGame({ player: settledPlayer });
  await chooseCard(game, 0);
  await game.tapText('开始培育');
  await game.reload();
  await openFlowerHouse(game);
  await game.waitFor('立即加速');
  // The limit is the full growing time, which is enough because part of it has passed before the
  // reload and on the way back.
  await game.waitFor('收获', rose.growSeconds);
  await game.tapText('收获');
  await game.tapText('返回');
  await game.waitFor('暂时没有可培育的鲜花~');
});

test('the flower house goes on though no answer about the flower arrives', async () => {
  const game = await startGame({ player: settledPlayer });
  game.allowErrors(/flower\./);
  game.server.faults.lose('flower.cultivate');
  await openFlowerHouse(game);
  await game.waitFor({ name: 'card', nth: 0 }, 15);
  await game.tapNamed('card', { nth: 0 });
  // Each row holds the call to delay, the caption that triggers it and the caption that must
  // follow. The first row ends on the caption that the second one taps, so their order matters.
  const steps = [
    ['flower.newCultivate', '开始培育', '收获'],
    ['flower.harvestCultivate', '收获', '返回'],
  ] as const;
  for (const [api, caption, next] of steps) {
    game.server.faults.delay(api, 9000);
    await game.tapText(caption);
    // Starting leads to the harvest caption after the flower has grown, hence the growing time on
    // top of the 15 seconds.
    await game.waitFor(next, 15 + rose.growSeconds);
  }
  await game.tapText('返回');
  await game.waitFor('暂时没有可培育的鲜花~');
});

test('a speed-up that is confirmed after the wait has ended costs nothing', async () => {
  const game = await startGame({ player: settledPlayer });
  await chooseCard(game, 0);
  await game.tapText('开始培育');
  await game.tapText('立即加速');
  // The whole wait runs out while the confirm is still open, so the tap on it comes too late to
  // buy anything.
  await game.skip({ seconds: rose.growSeconds });
  await game.tapText('确定');
  await game.waitFor('收获');
  expect(game.requests('flower.speedUp')).toEqual([]);
});

test('gift boxes make up just what is lacking at the tap, one material after the other', async () => {
  const game = await startGame({ player: [settledPlayer, owning({ [lily.cardId]: 1, [BOX]: 9 })] });
  const useBoxes = async () => {
    await game.tapText('立即使用');
    await game.tapText('确定');
    await closeReward(game);
  };
  await chooseCard(game, 1);
  await game.tapText('开始培育');
  await game.waitForView('PropTipView');
  await tapBlank(game, { x: 20, y: 20 });
  // Neither the tap on start nor the one on the blank spot may send the request while materials
  // are lacking.
  expect(game.requests('flower.newCultivate')).toEqual([]);

  // One of the two that the cell shows as lacking arrives meanwhile.
  game.onServer((_, { items }) => items.give(SUNLIGHT));
  // The server has just been given the same unit; entering it here as well keeps the client's bag
  // in step with it.
  game.modules.Bag.addToBagByString(`${SUNLIGHT}#1`);
  await useBoxes();
  // The second round needs no new tap on start: once the first material is made up, the boxes are
  // offered for the next. Each request asks for one box, so the SUNLIGHT that arrived meanwhile
  // has lowered that count from two to one.
  await useBoxes();
  expect(game.requests('moduleItem.useItem')).toEqual([SUNLIGHT, HONEY].map((id) => [BOX, 1, String(id)]));
  await game.tapText('开始培育');
  expect(game.requests('flower.newCultivate')).toEqual([[lily.id, false]]);
});

test('the shortage view, which no screen opens, lists only the lacking materials', async () => {
  const game = await startGame({ player: [settledPlayer, owning({ [SUNLIGHT]: 2 })] });
  const { default: prefab } = await import('@/game/farm/cultivate/CultivateConsumeTipView.prefab');
  game.client.engine.director.root.addChild(prefab.create());
  const view = game.find(CultivateConsumeTipView);
  // The view was added to the scene by hand, so the test also has to pass its data and then start
  // it, in this order.
  view.__SetUIData__(game.modules.Flowers.GetFlowerInfoData(lily.id)?.flowerCfg);
  view.OnEnterStart();
  // Cells that are not needed stay in constMap with an inactive node, so those are filtered out
  // first. The two SUNLIGHT the player owns cover that part of lily's cost, which leaves HONEY.
  expect(view.parts.constMap.filter(({ node }) => node.active).map(({ PropID }) => PropID)).toEqual([HONEY]);
});

test("a flower's page leads to its card, however far down the flower house's list it lies", async () => {
  const cards = owning(Object.fromEntries(FLOWERS.map(({ cardId }) => [cardId, 1])));
  const game = await startGame({ player: [settledPlayer, cards] });
  // Takes the flower with the highest cardId, as the one expected far down the list when a card of
  // each flower is owned.
  const last = FLOWERS.reduce((a, b) => (b.cardId > a.cardId ? b : a));
  const dataList = game.modules.Flowers.GetFlowerInfoMap().values();
  // The index is looked up in the very list that the view receives, so both must come from the
  // same call.
  const index = dataList.findIndex(({ flowerID }) => flowerID === last.id);
  await game.open('FlowersBookFlowerInfoView', { dataList, index });
  await game.tapText('培育', { within: 'FlowersBookFlowerInfoView' });
  await game.waitFor({ text: `${last.name}花卡`, within: 'FlowerCultivateView' });
});
