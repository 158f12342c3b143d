/*
 * Turns gains into something the player sees. Each route passes through getRewardInfo, which drops
 * what cannot be shown and splits employees from ordinary items. The panel route hands the result
 * to a queue and reveals the employees afterwards, while the flight route takes icons from a
 * shared pool and gives them back on landing. The methods ending in _AddBag apply the deltas to
 * the bag first; the others only display, so their caller must have booked the gain already.
 */
import { Logger } from '@/base/Logger';
import { Singleton } from '@/base/Singleton';
import { ConfigUtil } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { isValid, type Node, type Point, platform } from '@/engine';
import { UILayerEnum } from '@/ui/UILayer';
import { UIManager } from '@/ui/UIManager';
import type { SimpleSpine } from '@/widgets/SimpleSpine';
import { type FlyInfo, type FlyItem, FlyToType } from './FlyItem';
import type { PropCount_Model, RewardInput } from './PropCount_Model';
import { PropUtil } from './PropUtil';
import { RewardPanelQueue } from './reward/RewardPanelQueue';

/** The header of the reward panel. */
export enum GetRewardType {
  Normal = 0,
  PkWin = 1,
}

/** One reward on its way to the player's eyes. */
export interface RewardPlayState {
  readonly items: readonly PropCount_Model[];
  /** Employees are never listed; each gets a reveal of its own once the panel is gone. */
  readonly emps: readonly PropCount_Model[];
  readonly gettype: GetRewardType;
  /** Runs when the panel is released. */
  readonly playComplete?: (state: RewardPlayState) => void;
}

export interface FlySource {
  readonly node: Node;
  readonly item: PropCount_Model;
}

/** Where each icon of one reward hops to first. No more icons fly than there are places. */
const HOP_OFFSETS: readonly Point[] = [
  { x: -40, y: -30 },
  { x: 40, y: -30 },
  { x: -70, y: -10 },
  { x: 70, y: -10 },
  { x: 0, y: -50 },
];
/**
 * No upper limit: getCache builds another icon when the pool is empty, and that one joins the pool
 * on landing.
 */
const POOL_SIZE = 200;
const CURRENCY_TYPE = 10;
const CURRENCY_SUBTYPES: readonly number[] = [1, 2, 3, 4];

/** Shows what was gained: in the reward panel, or as icons that fly to the main screen. */
export class ShowReward extends Singleton {
  private readonly panels = new RewardPanelQueue();
  /** The idle icons; first in, first out. */
  private readonly _cacheNodePool: FlyItem[] = [];
  private readonly bursts = new Map<FlyToType, SimpleSpine>();

  static get Instance(): ShowReward {
    return ShowReward.GetInstance();
  }

  /** Builds the icons ahead, so that showing a reward builds none. */
  initCaches(): void {
    const { clock } = platform();
    const began = clock.elapsed();
    for (let made = 0; made < POOL_SIZE; made++) this.SetCache(this._ceateFly());
    Logger.info(`init cachefly  cost:${Math.round(clock.elapsed() - began)}`);
  }

  /**
   * An unlisted item still reaches the bag; it is left out of the panel only.
   */
  ShowPanel_AddBag(deltaItems: RewardInput): void {
    this.ShowPanel(this.FiltrationItem_ShowPanel(deltaItems));
  }

  ShowPanel(deltaItems: RewardInput): void {
    this._doShow(this.getRewardInfo(deltaItems));
  }

  ShowPkReward(deltaItems: RewardInput): void {
    this._doShow(this.getRewardInfo(deltaItems, GetRewardType.PkWin));
  }

  ShowFly_AddBag(deltaItems: RewardInput, uiPos: Point): void {
    this.Fly_fromPosition(this.addToBag(deltaItems), uiPos);
  }

  /**
   * Leaves the bag alone. With a single item, complete runs right away if nothing can fly, and
   * otherwise on landing.
   */
  Fly_fromInfo({ node, item }: FlySource, complete?: () => void): void {
    this.fly_byState(this.getRewardInfo([item]), UIManager.Instance.Convert2UIViewPos(node), complete);
  }

  Fly_fromPosition(deltaItems: RewardInput, uiPos: Point): void {
    this.fly_byState(this.getRewardInfo(deltaItems), uiPos);
  }

  /**
   * Accepts a missing list, item strings or records, and gives back records. Records pass through
   * as they are, so formatting a list a second time does no harm.
   */
  private formatDeltaItems(deltaItems: RewardInput): readonly PropCount_Model[] {
    const list = deltaItems ?? [];
    return areItemStrings(list) ? PropUtil.GetPropCount_ByString_Array(list) : list;
  }

  /**
   * Losses are applied too, since the filter on positive counts comes later and concerns the
   * display alone. The parsed list is returned so that callers need not parse the strings again.
   */
  private addToBag(deltaItems: RewardInput): readonly PropCount_Model[] {
    const deltas = this.formatDeltaItems(deltaItems);
    if (deltas.length > 0) GameLogic.Modules.Bag.UpdateItems_ByPC_arr(deltas);
    return deltas;
  }

  /** Applies every delta, and gives back those that may be shown. */
  private FiltrationItem_ShowPanel(deltaItems: RewardInput): PropCount_Model[] {
    return this.addToBag(deltaItems).filter(PropUtil.isListed);
  }

  /**
   * For an ordinary item with count 5, another with -2 and an employee with 1, items holds the
   * first, emps the last, and the loss is dropped. An item without a config row is dropped as
   * well.
   */
  private getRewardInfo(deltaItems: RewardInput, gettype = GetRewardType.Normal): RewardPlayState {
    const gains = this.formatDeltaItems(deltaItems).filter(
      ({ itemId, count }) => count > 0 && ConfigUtil.getConfigByItemId(itemId) !== null,
    );
    return {
      items: gains.filter(({ itemId }) => !ConfigUtil.isEmp(itemId)),
      emps: gains.filter(({ itemId }) => ConfigUtil.isEmp(itemId)),
      gettype,
      playComplete: (state) => this._doShowEmp(state),
    };
  }

  /**
   * With no items there is no panel whose release could trigger the reveal, so the employees are
   * revealed directly.
   */
  private _doShow(state: RewardPlayState): void {
    if (state.items.length > 0) this.panels.add(state);
    else this._doShowEmp(state);
  }

  private _doShowEmp({ emps }: RewardPlayState): void {
    if (emps.length > 0) GameLogic.Modules.Employee.CheckPropItemByEmployee(emps);
  }

  // Flights

  private fly_byState({ items }: RewardPlayState, start: Point, complete?: () => void): void {
    // Nothing will land, so the caller is told at once instead of waiting for good. With several
    // items, complete runs once per icon, not once per reward.
    if (items.length === 0) complete?.();
    // Pairs items with places by index: two items use the first two offsets and the rest are
    // skipped, while of seven items only the first five fly.
    for (const [index, offset] of HOP_OFFSETS.entries()) {
      const item = items[index];
      if (item) this.fly(item, start, offset, complete);
    }
  }

  private fly(item: PropCount_Model, start: Point, offset: Point, complete?: () => void): void {
    const flyToType = this.getFlyToType(item);
    // The target is looked up before an icon is taken, so a flight that cannot start takes nothing
    // out of the pool.
    const targetNode = this.getTargetLocation(flyToType);
    // Between two scenes there is no main screen to fly to.
    if (!isValid(targetNode)) {
      complete?.();
      return;
    }
    const flyitem = this.getCache();
    flyitem.SetItem(item);
    flyitem.Play({
      flyitem,
      flyToType,
      item,
      start,
      offset,
      target: UIManager.Instance.Convert2UIViewPos(targetNode),
      playComplete: (info) => this.flyPlayComplete(info),
      playcompleteCallBack: complete,
    });
  }

  /**
   * Type 10 with subtype 2 flies to Head; type 10 with subtype 7, or another type, flies to Menu.
   */
  private getFlyToType({ itemId }: PropCount_Model): FlyToType {
    const row = ConfigUtil.getConfigByItemId(itemId);
    const isCurrency = row?.item_type === CURRENCY_TYPE && CURRENCY_SUBTYPES.includes(row.item_subtype);
    return isCurrency ? FlyToType.Head : FlyToType.Menu;
  }

  /**
   * Any missing link in the chain gives undefined, which the caller treats as no target.
   */
  private getTargetLocation(kind: FlyToType): Node | undefined {
    return GameLogic.Modules.Map.mapScene?.maproot?.mainuiRoot?.FlyPoint(kind);
  }

  private flyPlayComplete(info: FlyInfo): void {
    // The icon goes back to the pool even if the callback or the effect throws; otherwise each
    // such error would cost the pool one icon. The error itself still travels on.
    try {
      info.playcompleteCallBack?.();
      this.playFlyEffect(info);
    } finally {
      this.SetCache(info.flyitem);
    }
  }

  /** Each target has one burst, which stays where it first played. */
  private playFlyEffect({ flyToType, target }: FlyInfo): void {
    let burst = this.bursts.get(flyToType);
    if (!burst) {
      burst = GameLogic.Modules.Entity.commonOriHolder.oriFlyItemEffect();
      burst.node.position = target;
      UIManager.Instance.Add2Layer(burst.node, UILayerEnum.Notice);
      this.bursts.set(flyToType, burst);
    }
    burst.node.active = true;
    burst.SetAnimation('animation', false);
  }

  private getCache(): FlyItem {
    return this._cacheNodePool.shift() ?? this._ceateFly();
  }

  /**
   * Resets before pooling, so the next flight does not start with this one's state. The icon must
   * not be used by its flight after this.
   */
  private SetCache(flyItem: FlyItem): void {
    flyItem.Reset();
    this._cacheNodePool.push(flyItem);
  }

  /**
   * The icon joins the Notice layer here, once; getCache and SetCache do not move it between
   * layers.
   */
  private _ceateFly(): FlyItem {
    const flyItem = GameLogic.Modules.Entity.commonOriHolder.oriFlyItem();
    UIManager.Instance.Add2Layer(flyItem.node, UILayerEnum.Notice);
    return flyItem;
  }
}

/**
 * Looks at the first entry only, which is enough because a list holds one kind. An empty list
 * counts as records and passes through unchanged.
 */
function areItemStrings(list: readonly string[] | readonly PropCount_Model[]): list is readonly string[] {
  return typeof list[0] === 'string';
}
