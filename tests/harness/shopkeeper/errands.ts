/*
 * Carries out three jobs that main tasks ask for: claiming a level gift, laying a rug and raising
 * the shop's level. Each is a Work, which answers true if it did something and false if there was
 * nothing to do. The main chain relies on that answer to tell busy time from waiting.
 */
import { Furniture, itemOf } from '@content/mapunits/catalogue';
import { itemName } from '@tests/harness/sample';
import { Function_ID } from '@/core/unlock/Function_ID';
import { tapInMenu } from '../steps/mainui';
import { openShopLevel } from '../steps/shop';
import type { Work } from './Shopkeeper';

/** A free place on the shop's floor. */
const FREE_CELL = { x: 86, y: 29 };

export const claimLevelGift: Work = async (me, { hasLevelGift }) => {
  // The gift flag is tested first, so mayUse is asked only when there is something to claim.
  if (!hasLevelGift || !(await me.mayUse(Function_ID.GrowPath_1044))) return false;
  await me.goTo('GrowPathView', () => me.game.tapNamed('BtnFunc'));
  await me.game.idle(1);
  await me.game.tapText('领取', { within: 'GrowPathView', nth: 0 });
  return true;
};

export const decorate: Work = async (me) => {
  const { game } = me;
  await me.backTo();
  // The view has to be moved before the decorating menu opens, so that the free cell is in sight
  // when the rug is placed.
  await me.panTo(() => me.cellPoint(FREE_CELL));
  await tapInMenu(game, '装修');
  await game.tapText('家具', { within: 'FitmentView', nth: 0 });
  // A new piece may start anywhere, and something tall could hide a display table.
  await game.tapText('地毯', { within: 'FitmentView' });
  await game.tapText(itemName(itemOf(Furniture.DaisyRug)));
  await game.idle(1);
  await game.tapNamed('btn_ok');
  await game.tapText('保存装修');
  return true;
};

export const raiseShop: Work = async (me) => {
  await me.goTo('ShopUpgradeView', () => openShopLevel(me.game));
  // The view is opened before this check, and the check uses a new look, not the situation passed
  // in. On false the view stays open.
  if (!(await me.look()).canRaiseShop) return false;
  await me.game.tapText('晋升');
  await me.game.waitForView('ShopUpgradeSucceedView');
  return true;
};
