/*
 * Shows one gift pack in a cell, whether it is paid for or had for an advert. `InitGift` stores
 * the binding and fills the cell, while `showLimit` takes the count afresh from the game modules,
 * so it can run alone after a purchase or a reward. A cell can be filled again with another kind
 * of pack, so each fill sets the parts that differ both ways, on and off.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import type { CJ_advertising, CJ_pay } from '@/config/CJ_ConfigFile';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node, type VirtualList } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { ADGiftType } from '../advertApi';
import { LimitPeriod } from '../LimitPeriod';
import { PayState } from '../PayState';
import type { RechargeButton } from '../RechargeButton';

export enum GiftType {
  Pay = 1,
  Advert = 2,
}

/**
 * `type` tells the two kinds of config row apart: once it is checked, TypeScript knows which
 * fields `gift` has.
 */
export type GiftBinding =
  | { readonly type: GiftType.Pay; readonly gift: CJ_pay }
  | { readonly type: GiftType.Advert; readonly gift: CJ_advertising };

export interface GiftItemParts {
  readonly bg: UIView_cdn_res;
  readonly txtTitle: Label;
  /** Holds the fixed slots of `rewardList`. More items than those go into `list`. */
  readonly listNode: Node;
  readonly rewardList: readonly Prop_TotalItem[];
  readonly list: VirtualList<Prop_TotalItem>;
  readonly limitNode: Node;
  readonly txtNum: Label;
  readonly txtLimit: Label;
  readonly btnDraw: SimpleButton;
  readonly adNode: Node;
  readonly btnPay: RechargeButton;
}

const BACKGROUNDS = {
  [GiftType.Pay]: 'activity/activityshopview/sdy_zglb_libg',
  [GiftType.Advert]: 'activity/activityshopview/sdy_gglb_llibao02',
};
/**
 * The text key for each limit period. `LimitPeriod.None` has no entry, so `showLimit` must cope
 * with a missing key.
 */
const PERIOD_KEYS: Readonly<Record<number, string>> = {
  [LimitPeriod.Day]: 'daily_purchase_limit',
  [LimitPeriod.Week]: 'weekly_purchase_limit',
  [LimitPeriod.Month]: 'monthly_purchase_limit',
  [LimitPeriod.Lifetime]: 'lifetime_purchase_limit',
};

/** A gift pack that is bought, free, or had for an advert. */
export class ActivityShop_GiftItem extends Component<GiftItemParts> {
  private binding: GiftBinding | undefined;

  /**
   * Registered once per cell. Both handlers read `binding` when they run, so they follow whichever
   * pack the cell holds by then.
   */
  override onLoad(): void {
    this.parts.btnDraw.RegisterClickFunction(this.claimAdGift, this);
    listen(this, EventID.RECHARGE_DONE_UPDATE, ({ Params1 }) => Params1 === this.binding?.gift.id && this.showLimit());
  }

  InitGift(binding: GiftBinding): void {
    const { bg, txtTitle, btnPay, btnDraw, adNode } = this.parts;
    const isAdvert = binding.type === GiftType.Advert;
    const isFree = isAdvert && binding.gift.gift_type === ADGiftType.Free;
    // Must be stored before `showLimit` runs below, which returns at once without a binding.
    this.binding = binding;
    txtTitle.text = localize(tlan(binding.gift.name));
    void bg.SetResURL(BACKGROUNDS[binding.type]);
    this.showContents(PropUtil.GetPropCount_ByConfigObjectParamArr(binding.gift.reward).filter(PropUtil.isListed));
    this.showLimit();
    btnPay.node.active = !isAdvert;
    btnDraw.node.active = isAdvert;
    btnDraw.SetLabal(localize(isFree ? '免费' : '观看'));
    adNode.active = isAdvert && !isFree;
  }

  private showContents(items: readonly PropCount_Model[]): void {
    const { listNode, rewardList, list } = this.parts;
    const fill = (cell: Prop_TotalItem, item: PropCount_Model) => cell.SetPropCount_model(item);
    // Exactly one of the two holders is active. If there were four fixed slots, four items would
    // go into them and a fifth would move all of them to the list.
    listNode.active = items.length <= rewardList.length;
    list.node.active = !listNode.active;
    if (listNode.active) showEach(rewardList, items, fill);
    else list.show(items, fill);
  }

  private showLimit(): void {
    if (!this.binding) return;
    const { limitNode, txtLimit, txtNum, btnPay, btnDraw } = this.parts;
    const { id, limitation_type, limitation_number } = this.binding.gift;
    const isLimited = limitation_type > LimitPeriod.None;
    const count = isLimited ? timesHad(this.binding) : 0;
    // With a limit of 3, a count of 2 can still be had and 3 is sold out; `>=` also covers a count
    // above the limit. A pack without a period is never sold out, whatever its
    // `limitation_number`.
    const isSoldOut = isLimited && count >= limitation_number;
    limitNode.active = isLimited;
    txtLimit.text = localize(tlan(PERIOD_KEYS[limitation_type] ?? ''));
    txtNum.text = `${count}/${limitation_number}`;
    // Being sold out reaches the pay button as a state, but the advert button only as its grey
    // look.
    if (this.binding.type === GiftType.Pay) btnPay.SetPay(id, isSoldOut ? PayState.SoldOut : PayState.Buy);
    else btnDraw.SetGray(isSoldOut);
  }

  private claimAdGift(): void {
    if (this.binding?.type !== GiftType.Advert) return;
    const { id, gift_type } = this.binding.gift;
    // The reward may arrive after the cell is gone, so only the redraw depends on `isValid`; the
    // panel with the items opens either way.
    const onReward = ({ deltaItems }: { deltaItems: string[] }) => {
      if (this.isValid) this.showLimit();
      PropUtil.ShowRewardPanel_AddBag(deltaItems);
    };
    // The last argument is true for a free gift, which goes through the same call and reward
    // callback as a watched one.
    GameLogic.Modules.AD.WatchAD(id, onReward, gift_type === ADGiftType.Free);
  }
}

/**
 * Paid packs are counted by the Activity module and advert packs by the AD module. An advert with
 * no record there counts as 0 times.
 */
function timesHad({ type, gift }: GiftBinding): number {
  const { Activity, AD } = GameLogic.Modules;
  return type === GiftType.Pay ? Activity.GetGiftLimit(gift.id) : (AD.GetADInfo(gift.id)?.redNum ?? 0);
}
