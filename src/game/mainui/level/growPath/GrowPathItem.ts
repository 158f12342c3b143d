/*
 * Shows one level of the growth path in a list cell and claims its reward. InitData stores the
 * entry and redraws everything from it, and both slot rows take their marks from the same two
 * tests, isReached and isClaimable. A claim goes to the server first; the reply then updates the
 * entries, the cell, the manager, the badge and the guide. Cells are filled again for other
 * levels, so each redraw must set every state and not rely on what was there before.
 */
import type { CJ_unlock } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import type { UnLockAction } from '@/core/unlock/UnLockAction';
import { Component, type Node, type RichText } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { CellRow } from '@/widgets/CellRow';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { MenuGuide } from '../../menu/menuGuides';
import type { GrowPathEntry } from '../GrowPathManager';

const REACHED_COLOR = '#E89363';
const AHEAD_COLOR = '#B2CB70';
/** The tutorial's step that claims, and the level that it claims. */
const CLAIM_STEP = 3;
const TUTORIAL_LEVEL = 2;

/** A feature or a reward of a level, with the marks of its state. */
export interface GrowPathSlot<Content> {
  readonly node: Node;
  readonly content: Content;
  readonly mask: Node;
  readonly lock: Node;
  readonly finish: Node;
}

export interface GrowPathItemParts {
  /** Shown once the level is reached. */
  readonly state: Node;
  readonly txtLvStr: RichText;
  readonly txtLv: RichText;
  readonly action: CellRow<GrowPathSlot<UnLockAction>>;
  /** The features' whole section. */
  readonly actionRoot: Node;
  readonly rewardList: CellRow<GrowPathSlot<Prop_TotalItem>>;
  readonly btnDraw: SimpleButton;
}

/** The features that a level opens, in table order. */
export function featuresAt(level: number): CJ_unlock[] {
  const { Unlock } = GameLogic.Modules;
  // An id without a config contributes an empty array, which flatMap drops, so callers get no
  // gaps.
  return Unlock.getUnlockFunctionsByLv(level).flatMap((id) => Unlock.getUnlockConfig(id) ?? []);
}

/** One level of the growth path: what it opens and what it pays. */
export class GrowPathItem extends Component<GrowPathItemParts> {
  private entry: GrowPathEntry | undefined;

  override onLoad(): void {
    this.parts.btnDraw.RegisterClickFunction(this.OnDrawReward_ClickCallBack, this);
  }

  InitData(entry: GrowPathEntry): void {
    this.entry = entry;
    this.RefreshItemState(entry);
    // Only the cell that shows level 2 registers its claim button with the guide, and it does so
    // each time it is filled with that level.
    if (entry.level !== TUTORIAL_LEVEL) return;
    GameLogic.Modules.Guide.addUICatch(MenuGuide.GrowPath, [CLAIM_STEP], this.parts.btnDraw.node);
  }

  private RefreshItemState(entry: GrowPathEntry): void {
    const { state, txtLvStr, txtLv, action, actionRoot, rewardList, btnDraw } = this.parts;
    // A level without a table row or a reward list counts as having no rewards.
    const cell = CJTable.Instance.Config_player_level_map.get(entry.level)?.level_reward ?? [];
    const rewards = PropUtil.GetPropCount_ByConfigObjectParamArr(cell);
    const features = featuresAt(entry.level);
    const color = isReached(entry) ? REACHED_COLOR : AHEAD_COLOR;
    state.active = isReached(entry);
    // A reached, unclaimed level with nothing to pay still gets no button.
    btnDraw.node.active = isClaimable(entry) && rewards.length > 0;
    txtLvStr.text = `<color=${color}>LV</color>`;
    txtLv.text = `<color=${color}>${entry.level}</color>`;
    actionRoot.active = features.length > 0;
    fillSlots(action, features, entry, (slot, feature) => slot.InitUnLockAction(feature));
    fillSlots(rewardList, rewards, entry, (slot, item) => slot.SetPropCount_model(item));
  }

  /**
   * The entry is captured at the click, because this.entry may have changed when the reply
   * arrives. The claim is tested again here and does not rest on the button being hidden.
   */
  private OnDrawReward_ClickCallBack(): void {
    const { entry } = this;
    if (!entry || !isClaimable(entry)) return;
    const { User, GrowPath, Guide } = GameLogic.Modules;
    User.req_GrowPathDraw([entry.level], () => {
      // The cell may show another level by now, or this one from a list that has come since.
      for (const each of [entry, this.entry]) if (each?.level === entry.level) each.isDraw = true;
      // Only the redraw depends on the cell still existing; the steps after it must run even if
      // the view was closed meanwhile.
      if (this.isValid && this.entry) this.RefreshItemState(this.entry);
      // The manager holds separate entry objects, so marking the cell's is not enough. This has to
      // come before the check below, or the badge would still count the level as unclaimed.
      GrowPath.SetDraw(entry.level);
      RedPointUtil.Check(RedpointID.RD_GrowPath);
      Guide.checkUINextStep(MenuGuide.GrowPath, CLAIM_STEP);
    });
  }
}

function isReached({ level }: GrowPathEntry): boolean {
  return GameLogic.Modules.User.userInfo.level >= level;
}

function isClaimable(entry: GrowPathEntry): boolean {
  return isReached(entry) && !entry.isDraw;
}

/**
 * Fills a row with one slot for each value. All slots of a level get the same marks, since the
 * state belongs to the level and not to the single item.
 */
function fillSlots<Content, Value>(
  row: CellRow<GrowPathSlot<Content>>,
  values: readonly Value[],
  entry: GrowPathEntry,
  show: (content: Content, value: Value) => void,
): void {
  row.fill(values, (slot, value) => {
    RefreshState(slot, entry);
    show(slot.content, value);
  });
}

/**
 * The mask covers whatever cannot be claimed now. For a player at level 5, an unclaimed level 3
 * has no marks, a claimed level 3 has mask and tick, and level 7 has mask and lock.
 */
function RefreshState({ mask, lock, finish }: GrowPathSlot<unknown>, entry: GrowPathEntry): void {
  mask.active = !isClaimable(entry);
  lock.active = !isReached(entry);
  finish.active = entry.isDraw;
}
