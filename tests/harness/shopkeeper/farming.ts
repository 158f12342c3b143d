/*
 * Does the work on the fields and in the flower house by tapping what a player would tap. Each
 * Work picks its target from the situation, returns false if there is none, and otherwise acts and
 * returns true. Field work goes through openField, which makes sure that the right field is
 * selected. What to sow is decided by flowerToPlant from the wants that trading reports, so the
 * fields follow the customers and orders.
 */
import { FLOWERS } from '@content/flowers/catalogue';
import { cultivationCoins, cultivationMaterials } from '@content/flowers/progression';
import { COIN, WATER } from '@content/items/catalogue';
import { Unit } from '@content/map/layout';
import { Function_ID } from '@/core/unlock/Function_ID';
import { openWaterView } from '../steps/farm';
import { openBook } from '../steps/flowers';
import { closeReward } from '../steps/items';
import { type Amount, canAfford, firstOf, owned, type Shopkeeper, type Work } from './Shopkeeper';
import type { Situation } from './situation';
import { flowersWanted } from './trading';

/**
 * Seeds are chosen in this view, while the tools for a planted field are in PANEL.
 */
const BAR = 'MainUIFarmingView';
const PANEL = 'MainUIFarmOperationView';
/** The least that a field bears. */
const CROP = 4;

const nameOf = (flowerId: number) => FLOWERS.find(({ id }) => id === flowerId)?.name ?? '';

async function openField(me: Shopkeeper, fieldId: number, view: typeof BAR | typeof PANEL): Promise<void> {
  const tapField = () => me.tapUnit(Unit.Field, fieldId);
  // With one of the two views already open for another field, a tap on the wanted one may simply
  // move the selection. If the selection is still a different one afterwards, the next line closes
  // everything and goTo starts over.
  if ((await me.backTo(BAR, PANEL)) && (await me.look()).selectedField !== fieldId) await tapField();
  if ((await me.look()).selectedField !== fieldId) await me.backTo();
  await me.goTo(view, tapField);
}

/** Uses a tool on all these fields at once where that is open, and else on the first. */
async function tend(me: Shopkeeper, [first]: Situation['fields'], tool: string, oneKey: Function_ID): Promise<boolean> {
  // The list holds only fields that need the tool, so an empty one means there is no work.
  if (!first) return false;
  await openField(me, first.id, PANEL);
  // The one-key button carries the same caption with a prefix: 浇水 becomes 一键浇水 once that function
  // may be used.
  await me.game.tapText((await me.mayUse(oneKey)) ? `一键${tool}` : tool, { within: PANEL });
  return true;
}

export const harvest: Work = (me, { fields }) =>
  tend(
    me,
    fields.filter(({ isRipe }) => isRipe),
    '收获',
    Function_ID.One_key_harvest,
  );

export const water: Work = async (me, situation) => {
  const dry = situation.fields.filter(({ isDry }) => isDry);
  // Reckons one water for each dry field: three dry fields and two water lead to fetchWater. With
  // no dry field the test is false even at zero water, and tend then returns false.
  if (owned(situation, WATER) < dry.length) return fetchWater(me);
  return tend(me, dry, '浇水', Function_ID.One_key_water);
};

/** Free water first, then bought. */
async function fetchWater(me: Shopkeeper): Promise<boolean> {
  const { game } = me;
  await me.goTo('WaterInfoView', () => openWaterView(game));
  await game.tapText((await game.sees('领取')) ? '领取' : '购买', { within: 'WaterInfoView' });
  await closeReward(game);
  return true;
}

/** The first flower that is wanted beyond what is in the bag or growing; failing that, the scarcest. */
function flowerToPlant(situation: Situation, wanted: readonly Amount[]): number {
  const { fields, flowers } = situation;
  // Counts flowers that are still growing as if they were in the bag. With 3 in the bag and 2
  // fields growing, 3 + 4 * 2 = 11 are expected, so a want of 12 is lacking and one of 11 is not.
  const expected = (id: number) =>
    owned(situation, id) + CROP * fields.filter(({ flowerId }) => flowerId === id).length;
  const known = flowers.map(({ id }) => id);
  // Wants are tried in their given order, and flowers not yet unlocked are passed over because
  // they cannot be sown.
  const lacking = wanted.find(({ itemId, count }) => known.includes(itemId) && expected(itemId) < count);
  // Needs at least one unlocked flower, since reduce without a start value throws on an empty
  // list. On a tie the earlier flower stays.
  return lacking?.itemId ?? known.reduce((scarcest, id) => (expected(id) < expected(scarcest) ? id : scarcest));
}

export const plant: Work = async (me, situation) => {
  const { game } = me;
  // A flowerId of 0 marks an empty field.
  const field = situation.fields.find(({ flowerId }) => flowerId === 0);
  if (!field) return false;
  const seed = { text: nameOf(flowerToPlant(situation, flowersWanted(situation))), within: BAR } as const;
  await openField(me, field.id, BAR);
  if (!(await game.sees(seed))) await game.type({ name: 'search' }, seed.text);
  // After a search the name may appear twice in the bar, since the typed text is the same as the
  // seed's name. The second match is then taken, otherwise the only one.
  await game.tap({ ...seed, nth: (await game.sees({ ...seed, nth: 1 })) ? 1 : 0 });
  // Returning earlier could leave the field looking empty in the next look, and the same field
  // would be chosen again.
  await game.until('the seed to be sown', async () =>
    (await me.look()).fields.some(({ id, flowerId }) => id === field.id && flowerId > 0),
  );
  return true;
};

export const farm = firstOf(harvest, plant, water);

export const buyField: Work = async (me, situation) => {
  const field = situation.fieldForSale;
  if (!field || owned(situation, COIN) < field.price) return false;
  await me.goTo('UnLockTipView', () => me.tapUnit(Unit.Field, field.id));
  await me.game.tapText(/^(确定|解锁)$/, { within: 'UnLockTipView' });
  return true;
};

/** Keeps the flower house busy: collects a finished flower, or starts the first card. */
export const cultivate: Work = async (me, situation) => {
  const { game } = me;
  const { flowerHouse, flowers } = situation;
  const enter = () => me.goTo('FlowerCultivateView', () => me.tapUnit(Unit.FlowerHouse));
  // An unfinished flower blocks the house, so there is nothing to do until it is done. An
  // unvisited house has no state yet and passes on to the checks below.
  if (flowerHouse?.isBusy) {
    if (!flowerHouse.isDone) return false;
    await enter();
    await game.tapText('收获', { within: 'FlowerCultivateView' });
    await game.tapText('返回', { within: 'FlowerCultivateView' });
    return true;
  }
  // Picks the first flower in the catalogue whose card is in the bag and which is not unlocked
  // yet.
  const next = FLOWERS.find(
    ({ id, cardId }) => owned(situation, cardId) > 0 && flowers.every((each) => each.id !== id),
  );
  if (!next) return false;
  // The state is unknown before the first visit, so this round only enters and counts that as
  // work; a later look can then decide.
  if (!flowerHouse) return enter().then(() => true);
  // The coins are added to the materials as one more item, so a single canAfford covers the whole
  // price.
  const costs = [...cultivationMaterials(next.grade), [COIN, cultivationCoins(next)] as const];
  if (
    !canAfford(
      situation,
      costs.map(([itemId, count]) => ({ itemId, count })),
    )
  )
    return false;
  await enter();
  await game.tapNamed('card', { within: 'FlowerCultivateView', nth: 0 });
  await game.tapText('开始培育');
  return true;
};

export const upgradeFlower: Work = async (me, { flowers }) => {
  const flower = flowers.find(({ canUpgrade }) => canUpgrade);
  if (!flower) return false;
  const within = 'FlowersBookView';
  await me.backTo();
  await openBook(me.game);
  await me.tapInList({ text: nameOf(flower.id), within }, { name: 'bookCell', within, nth: 4 }, { x: 0, y: 300 });
  await me.game.tapText('升级', { within: 'FlowersBookFlowerInfoView', nth: 0 });
  return true;
};
