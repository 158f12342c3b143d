/*
 * Decides whether a tab of the recharge shop, or its entrance, shows a badge. A badge holds a list
 * of claims, taken from its parts and, once a feature id is set, from a table keyed by tab. Each
 * claim has a rule, and one rule that holds is enough to light the badge. The rules read the
 * current state of the game modules and store nothing, so a change shows only when the badge is
 * checked again.
 */
import { GameLogic } from '@/core/GameLogic';
import { RedPointBase, type RedPointParts } from '@/core/redpoint/RedPointBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';
import { ADGiftType } from './advertApi';
import { productsOf } from './products';
import { CardID } from './purchaseApi';

/** What can be waiting in the recharge shop. */
export enum ShopClaim {
  FreePack = 1,
  FreeAdGift = 2,
  AdMilestone = 3,
  Welfare = 4,
  MonthCard = 5,
  LifetimeCard = 6,
  /** The server's flag for all three cards. */
  AnyCard = 7,
}

export interface ActivityShopRedPointParts extends RedPointParts {
  readonly typeList?: readonly ShopClaim[];
}

const isOpen = (feature: Function_ID) => GameLogic.Modules.Unlock.checkIsUnlock(feature);

/**
 * A free product counts while its purchases are below its limit. With a limit of 1, a count of 0
 * lights the badge and a count of 1 does not; a limit of 0 never lights it.
 */
function hasFreePack(shop: Function_ID): boolean {
  const { Activity } = GameLogic.Modules;
  return productsOf(shop).some((row) => row.pay_money === 0 && Activity.GetGiftLimit(row.id) < row.limitation_number);
}

function hasFreeAdGift(): boolean {
  const { AD } = GameLogic.Modules;
  // An advert without info yet counts as having none left, so the badge stays dark.
  return AD.GetADConfigList(Function_ID.ADGift_1049).some(
    ({ id, gift_type }) => gift_type === ADGiftType.Free && (AD.GetADInfo(id)?.RemainderNum ?? 0) > 0,
  );
}

function hasAdMilestone(): boolean {
  const { AD, ProgressReward } = GameLogic.Modules;
  const rows = ProgressReward.getPublicProgressRewardArray(Function_ID.AD_1047) ?? [];
  return rows.some(({ target_value }) => AD.ADRedPorgress >= target_value && !AD.GetProgressReward(target_value));
}

/**
 * Returns a function, so that the lock and the card are read at each check and not once when the
 * table of rules is built.
 */
const cardRule = (feature: Function_ID, id: CardID) => () =>
  isOpen(feature) && Boolean(GameLogic.Modules.Activity.ActivityShopDt.card(id)?.isRewardWaiting);

const RULES: Readonly<Record<ShopClaim, (shop: Function_ID) => boolean>> = {
  [ShopClaim.FreePack]: (shop) => isOpen(Function_ID.DirectPurchaseGift_1046) && hasFreePack(shop),
  [ShopClaim.FreeAdGift]: () => isOpen(Function_ID.ADGift_1049) && hasFreeAdGift(),
  [ShopClaim.AdMilestone]: () => isOpen(Function_ID.ADGift_1049) && hasAdMilestone(),
  [ShopClaim.Welfare]: cardRule(Function_ID.BonusCard_FlowerShop_1029, CardID.Welfare),
  [ShopClaim.MonthCard]: cardRule(Function_ID.BonusCard_Montch_1030, CardID.Month),
  [ShopClaim.LifetimeCard]: cardRule(Function_ID.BonusCard_Year_1031, CardID.Lifetime),
  [ShopClaim.AnyCard]: () => RedPointUtil.GetRedDotStateByRedType(RedDotType.privilege),
};

const CLAIMS_OF_TAB: Readonly<Record<number, readonly ShopClaim[]>> = {
  [Function_ID.DirectPurchaseGift_1046]: [ShopClaim.FreePack],
  [Function_ID.BonusCard_FlowerShop_1029]: [ShopClaim.AnyCard],
  [Function_ID.ADGift_1049]: [ShopClaim.FreeAdGift, ShopClaim.AdMilestone],
};

/** The badge of a tab of the recharge shop, or of the shop's entrance. */
export class ActivityShop_RedPoint extends RedPointBase<ActivityShopRedPointParts> {
  private functionID = Function_ID.DirectPurchaseGift_1046;
  private typeList = this.parts.typeList ?? [];

  SetFunctionID(functionID: Function_ID): void {
    // The advert tab drops the claims from the parts and uses just those of the table. Other tabs
    // add the table's claims to their own, and a claim listed twice does no harm.
    const given = functionID === Function_ID.ADGift_1049 ? [] : (this.parts.typeList ?? []);
    this.functionID = functionID;
    this.typeList = [...given, ...(CLAIMS_OF_TAB[functionID] ?? [])];
    this.check();
  }

  checkRedPointState(): boolean {
    return this.typeList.some((claim) => RULES[claim](this.functionID));
  }
}
