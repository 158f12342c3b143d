// What the main chain asks for beyond the shop's own door.
import { FLOWERS } from '@content/flowers/catalogue';
import { Unit } from '@content/map/layout';
import { inClient } from '../inClient';
import { waitForGuildPanel } from '../steps/guild';
import { tapInMenu } from '../steps/mainui';
import { challenge, fight } from '../steps/pve';
import { offer, openMarket, openOwnShop } from '../steps/trade';
import { owned, type Work } from './Shopkeeper';

/**
 * Stops in the tour view are addressed by their position in this list, not by area id.
 */
const AREAS = [1, 2, 3, 4, 5, 6];
/** The tag that today wears until it is signed. */
export const TODAY_IN_CALENDAR = { text: '签到', within: 'DailySignInView' } as const;

export const signIn: Work = async (me) => {
  await me.goTo('DailySignInView', () => tapInMenu(me.game, '签到'));
  // Taps without looking first, so today must still be unsigned.
  await me.game.tap(TODAY_IN_CALENDAR);
  return true;
};

export const offerAtStall: Work = async (me, situation) => {
  // Offers the first flower of the catalogue that is in the bag, whatever it is worth.
  const goods = FLOWERS.find(({ id }) => owned(situation, id) > 0);
  if (!goods) return false;
  await me.goTo('TradeView', () => openMarket(me.game));
  await openOwnShop(me.game);
  await me.game.type('输入搜索文本', goods.name);
  await offer(me.game, goods.name);
  await me.game.tapText('上架');
  return true;
};

/** Fights where the stop's dot promises a win. */
export const battle: Work = async (me) => {
  // The callback runs in the client, so the areas are handed over as an argument. findIndex gives
  // a position: if area 3 is the first that can be challenged, nth is 2. With none it gives -1,
  // and no battle starts.
  const nth = await inClient(me.game, ({ Pve }, areas) => areas.findIndex((id) => Pve.canChallenge(id)), AREAS);
  if (nth < 0) return false;
  await me.goTo('PveTourView', () => me.tapUnit(Unit.TourCart));
  await me.game.tapNamed('stop', { within: 'PveTourView', nth });
  await challenge(me.game);
  await fight(me.game);
  return true;
};

export const draw: Work = async ({ game }) => {
  // Opens nothing itself: the view with the draw button must already be showing, as after the main
  // task's go button. Otherwise it returns false.
  if (!(await game.sees({ text: '抽10次' }))) return false;
  await game.tapNamed('poolTab', { nth: 1 });
  await game.tapText('抽10次');
  // The button to draw again shows that the results have arrived.
  await game.waitFor('再抽十次');
  return true;
};

export const joinGuild: Work = async (me) => {
  await me.goTo('JoinGuildVIew', () => me.game.tapNamed('BtnGuild'));
  await me.game.tapText('随机加入');
  // The guild panel is the proof that joining worked, so the task is not reported as done before
  // it shows.
  await waitForGuildPanel(me.game);
  return true;
};
