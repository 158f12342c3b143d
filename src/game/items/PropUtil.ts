import { wlan } from '@/base/functions';
import { Logger } from '@/base/Logger';
import { localize } from '@/base/localization';
import { StringUtil } from '@/base/StringUtil';
import { type ConfigObjectParam, FIELD_SEPARATOR, toInt } from '@/config/ConfigObjectParam';
import { ConfigUtil } from '@/config/ConfigUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { type Color, type Point, WHITE } from '@/engine';
import { ActionID } from '@/game/guide/ActionID';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { ItemDropUtil } from './ItemDropUtil';
import { MoneyType } from './Money';
import { isInstance, PERMANENT, type PropCount_Model, type RewardInput } from './PropCount_Model';
import { type FlySource, ShowReward } from './ShowReward';

/** The kinds of condition that `checkPassLimit` knows. */
export enum ConditonLimitType {
  lv = 1,
  flowerCard = 2,
}

/** A count for a rich text, and the colour for a plain label. */
export interface ColorFormat {
  readonly countStr: string;
  readonly color: Color;
}

/** Kept in the player's record, never in the bag. The guild's funds are not among them. */
const PLAYER_CURRENCIES: readonly number[] = [
  MoneyType.bonusMoney,
  MoneyType.freeMoney,
  MoneyType.exp,
  MoneyType.water,
];
const FIELDS_WITH_EXPIRY = 4;
const SHOWN_NOWHERE = -1;

/** Item strings, names and counts, and the entry points through which rewards and items are shown. */
export class PropUtil {
  static readonly RedStr: Color = '#f26e6f';
  static readonly RedColor: Color = '#db7e71';
  static readonly GreenStr: Color = '#00FF00';
  static readonly GreenColor: Color = '#3cb371';
  /** Of item names, from grade 1 on. */
  static readonly gradeLabelColors: readonly Color[] = [
    '#00ff00ff',
    '#7e8ff0ff',
    '#cd6ef2ff',
    '#f13232ff',
    '#cce253ff',
    '#f39135ff',
  ];

  // Conversions

  /** Reads "itemId#count", which may go on with "#instanceId" and "#expireTime". Null without the two numbers. */
  static GetPropCount_ByString(text: string): PropCount_Model | null {
    const [itemId, count, id, expireTime] = text.split(FIELD_SEPARATOR).map(wholeNumberOf);
    if (itemId === undefined || count === undefined) return null;
    return { itemId, count, ...(id !== undefined && { id }), ...(expireTime !== undefined && { expireTime }) };
  }

  static GetPropCount_ByString_Array(texts: readonly string[] | null | undefined): PropCount_Model[] {
    return PropUtil.MergePropItemArray(texts);
  }

  /** Reads item strings joined by ";". */
  static GetPropCount_ByString_Total(text: string | null | undefined): PropCount_Model[] {
    return PropUtil.MergePropItemArray(StringUtil.stringToArray(text));
  }

  /**
   * Sums the counts of each permanent item, but only into a first record that is a gain: an amount that was taken
   * first stays apart, so that what is gained after it still shows in full.
   */
  static MergePropItemArray(texts: readonly string[] | null | undefined): PropCount_Model[] {
    const merged: PropCount_Model[] = [];
    for (const text of texts ?? []) {
      const pc = PropUtil.GetPropCount_ByString(text);
      if (!pc) continue;
      const first = merged.find((other) => other.itemId === pc.itemId && !isInstance(other));
      if (first && first.count > 0 && !isInstance(pc)) first.count += pc.count;
      else merged.push(pc);
    }
    return merged;
  }

  static GetPropCount_ByConfigObjectParam({ params }: ConfigObjectParam): PropCount_Model {
    const [itemId = 0, count = 0, id = PERMANENT, expireTime = PERMANENT] = params.map(toInt);
    return { itemId, count, id, expireTime: params.length === FIELDS_WITH_EXPIRY ? expireTime : PERMANENT };
  }

  static GetPropCount_ByConfigObjectParamArr(entries: readonly ConfigObjectParam[]): PropCount_Model[] {
    return entries.map(PropUtil.GetPropCount_ByConfigObjectParam);
  }

  static GetPropCount_byDropId(dropId: number | string): PropCount_Model[] {
    const entries = ItemDropUtil.GetDropCfg(dropId)?.drop_content ?? [];
    return entries.map((entry) => ({ itemId: entry.int(0), count: entry.int(1) }));
  }

  static SplitPropCountModelArr(
    list: readonly PropCount_Model[],
  ): [currencies: PropCount_Model[], items: PropCount_Model[]] {
    const isCurrency = ({ itemId }: PropCount_Model) => PropUtil.CheckIsMoney(itemId);
    return [list.filter(isCurrency), list.filter((pc) => !isCurrency(pc))];
  }

  // Tests and names

  static CheckIsMoney(itemId: number): boolean {
    return PLAYER_CURRENCIES.includes(itemId);
  }

  /** Whether the player sees the item at all: points and the like only count. */
  static isListed({ itemId }: PropCount_Model): boolean {
    return ConfigUtil.getConfigByItemId(itemId)?.package_type !== SHOWN_NOWHERE;
  }

  static CheckIsWater(itemId: number): boolean {
    return itemId === MoneyType.water;
  }

  static getItemCount_ByItemId(itemId: number): number {
    return GameLogic.Modules.Bag.getCountByItem(itemId);
  }

  /** Empty for an item without a row. */
  static GetPropName(itemId: number): string {
    const row = ConfigUtil.getConfigByItemId(itemId);
    return row ? tlan(row.name) : '';
  }

  static GetPropNamexNum(text: string): string {
    const pc = PropUtil.GetPropCount_ByString(text);
    return pc ? nameTimesCount(pc) : '';
  }

  static getPropModel_infoString(list: readonly PropCount_Model[]): string {
    return list.map((pc) => `${nameTimesCount(pc)};`).join('');
  }

  static isEqualsPC(a: PropCount_Model, b: PropCount_Model): boolean {
    return isInstance(a) ? a.id === b.id : a.itemId === b.itemId;
  }

  /** Empty when the player has them all; otherwise holds the first need that is not met. */
  static CheckItemListCountBySatisfy(needs: readonly PropCount_Model[]): PropCount_Model[] {
    const short = needs.find(({ itemId, count }) => PropUtil.getItemCount_ByItemId(itemId) < count);
    return short ? [short] : [];
  }

  static CheckItemCountBySatisfy(need: PropCount_Model): PropCount_Model[] {
    return PropUtil.CheckItemListCountBySatisfy([need]);
  }

  static nameFilter<T extends { readonly itemId: number }>(list: T[], text: string): T[] {
    const wanted = StringUtil.delSpace(text);
    if (wanted === '') return list;
    return list.filter(({ itemId }) => localize(PropUtil.GetPropName(itemId)).includes(wanted));
  }

  static checkPassLimit(conditions: readonly ConfigObjectParam[] | null | undefined, isTip = true): boolean {
    return (conditions ?? []).every(({ params }) => PropUtil.checkPassLimit_oneLimit(params, isTip));
  }

  /** With `isTip`, the reason for a failure goes to the log. */
  static checkPassLimit_oneLimit(params: readonly string[], isTip: boolean): boolean {
    const [kind = 0, value = 0] = params.map(toInt);
    const reason = whyLimited(kind, value);
    if (reason && isTip) Logger.info(reason);
    return reason === undefined;
  }

  // Colours

  static RedString(text: string | number): string {
    return `<color=${PropUtil.RedStr}>${text}</color>`;
  }

  static GreenString(text: string | number): string {
    return `<color=${PropUtil.GreenStr}>${text}</color>`;
  }

  /** "have/need", the first red when it falls short. */
  static GetColorFormat_ByNumbers(have: number, need: number): ColorFormat {
    const { countStr, color } = marked(have, have < need);
    return { countStr: `${countStr}/${need}`, color };
  }

  static GetColorFormat_ByItemid(itemId: number, need: number): ColorFormat {
    return PropUtil.GetColorFormat_ByNumbers(PropUtil.getItemCount_ByItemId(itemId), need);
  }

  /** The need alone, red when it is not met. */
  static GetColorFormat_ByItemNum(have: number, need: number): ColorFormat {
    return marked(need, have < need);
  }

  // Rewards. Only the entry points that say so apply the deltas to the bag.

  /** The standard way to take a reply: applies its deltas and lists the gains. */
  static ShowRewardPanel_AddBag(deltaItems: RewardInput): void {
    ShowReward.Instance.ShowPanel_AddBag(deltaItems);
  }

  /** `ShowRewardPanel_AddBag`, for what the server grants of its own accord. */
  static showSvrReward_open(deltaItems: RewardInput): void {
    ShowReward.Instance.ShowPanel_AddBag(deltaItems);
  }

  static ShowRewardPanel(deltaItems: RewardInput): void {
    ShowReward.Instance.ShowPanel(deltaItems);
  }

  /** `complete` runs when the first source's icon arrives. */
  static ShowRewardFly(sources: readonly FlySource[] | null | undefined, complete?: () => void): void {
    for (const [index, source] of (sources ?? []).entries()) {
      ShowReward.Instance.Fly_fromInfo(source, index === 0 ? complete : undefined);
    }
  }

  static ShowRewardFly_ByUIpos(deltaItems: RewardInput, uiPos: Point): void {
    ShowReward.Instance.Fly_fromPosition(deltaItems, uiPos);
  }

  static ShowRewardFly_ByUIpos_AddBag(deltaItems: RewardInput, uiPos: Point): void {
    ShowReward.Instance.ShowFly_AddBag(deltaItems, uiPos);
  }

  // Tips

  /** A tip that is asked for from inside a tip opens above it. */
  static ShowPropTip(pc: PropCount_Model, isUse = false): void {
    const views = UIManager.Instance;
    const type = views.checkIsOpened(ViewType.PropTipView) ? ViewType.PropTipView_1 : ViewType.PropTipView;
    views.Open(type, { params: { pc, isUse } });
  }

  static ShowPropUseTip(pc: PropCount_Model): void {
    PropUtil.ShowPropTip(pc, true);
  }

  /** The record's `itemId` is the id of a recipe. */
  static ShowPropFusionTip(pc: PropCount_Model): void {
    UIManager.Instance.Open(ViewType.PropFusionItemTipView, { params: pc });
  }

  /** Whether the player has the price. One who is short is shown where to get more. */
  static canPay({ itemId, count }: PropCount_Model): boolean {
    return GameLogic.Modules.Bag.checkIsEnough(itemId, count, false, true);
  }

  /** Shows where more of an item comes from. */
  static ShowPropInfoTip(itemId: number): void {
    const { CanDo } = GameLogic.Modules;
    if (itemId === MoneyType.bonusMoney) CanDo.CheckAndDoAction(ActionID.Open_ChargeVIew);
    else if (itemId === MoneyType.water) CanDo.CheckAndDoAction(ActionID.Open_WaterInfoView);
    else PropUtil.ShowPropTip({ itemId, count: 0 });
  }
}

function nameTimesCount({ itemId, count }: PropCount_Model): string {
  return `${PropUtil.GetPropName(itemId)}x${count}`;
}

function marked(count: number, isShort: boolean): ColorFormat {
  return isShort
    ? { countStr: PropUtil.RedString(count), color: PropUtil.RedColor }
    : { countStr: String(count), color: WHITE };
}

function whyLimited(kind: number, value: number): string | undefined {
  if (kind === ConditonLimitType.lv && GameLogic.Modules.User.userInfo.level < value) {
    return wlan(localize('等级不足,需要：{0}级'), value);
  }
  if (kind === ConditonLimitType.flowerCard && PropUtil.getItemCount_ByItemId(value) === 0) {
    return wlan(localize('暂未获得{0}'), PropUtil.GetPropName(value));
  }
  return undefined;
}

/** Nothing for a damaged field: one NaN would spoil a count for the rest of the run. */
function wholeNumberOf(field: string): number | undefined {
  const value = toInt(field);
  return Number.isSafeInteger(value) ? value : undefined;
}
