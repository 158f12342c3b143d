/*
 * Runs the console's main dialog: typed values are checked here and then handed to the GMTool held
 * by GMLogic. The fixed controls are wired in onLoad, while the entry buttons are made in
 * OnEnterStart because the list depends on the current scene. Entries are plain data, a label with
 * a click function built from steps, so a new one needs only a line in an array. Whatever closes
 * the console goes through GMLogic's switch, which keeps its open flag right.
 */
import { Logger } from '@/base/Logger';
import type { Button, EditBox, Node } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';
import { WssManager } from '@/net/socket/WssManager';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import { typedInteger } from '../../typedNumber';
import { GMLogic } from '../GMLogic';
import type { GMShareBox } from '../sdk/GMShareBox';
import type { GMButton } from '../widgets/GMButton';
import type { GMSimpleButton } from '../widgets/GMSimpleButton';
import type { GMViewItem } from '../widgets/GMViewItem';

/**
 * The controls that the prefab hands over. Except for the button factory, each is an instance that
 * already exists when the view loads.
 */
export interface GMViewParts {
  /** The template of an entry's button. */
  readonly gmbtn: () => GMButton;
  readonly gmbtnBox: Node;
  readonly richBtn: GMSimpleButton;
  readonly redPointBtn: GMSimpleButton;
  readonly decoBtn: GMSimpleButton;
  readonly closeBtn: GMSimpleButton;
  readonly addId: EditBox;
  readonly addCnt: EditBox;
  readonly addBtn: Button;
  readonly delBtn: Button;
  readonly setLv: EditBox;
  readonly changeLvBtn: Button;
  readonly editDeleteFlower: EditBox;
  readonly deleteFlowerBtn: Button;
  readonly editTime: EditBox;
  readonly setTime: Button;
  readonly share: GMShareBox;
  readonly visitItem: GMViewItem;
  readonly item2: GMViewItem;
  readonly changeMissionItem: GMViewItem;
  readonly addFightingItem: GMViewItem;
}

interface Entry {
  readonly label: string;
  readonly clickFunction: () => void;
}

/**
 * Item ids below this are refused: 999999 is logged as too short, 1000000 passes.
 */
const SMALLEST_ITEM_ID = 1_000_000;
/**
 * Compared with the current scene's name to decide whether the shop entries are shown.
 */
const SHOP_SCENE = 'MapScene';

/**
 * Looked up at each click rather than stored, because GMTool is assigned from outside and may
 * still be undefined when this module loads.
 */
const tool = () => GMLogic.GMTool;
/**
 * Goes through the switch instead of CloseGMView, which leaves the open flag alone; with the flag
 * still true, the next switch would close again instead of opening.
 */
const switchOff = () => GMLogic.SwitchGMView();

/**
 * Runs the steps in the given order at each click. Results are ignored, so a step that returns a
 * promise is not awaited, and a step that throws keeps the later ones from running.
 */
function entry(label: string, ...steps: readonly (() => unknown)[]): Entry {
  const clickFunction = () => {
    for (const step of steps) step();
  };
  return { label, clickFunction };
}

/**
 * Shown in every scene. The order of steps matters: the guide and the jump close the console
 * before they open their own view, while the test closes it afterwards.
 */
const commonArr = [
  entry('清理用户缓存', () => tool()?.clearLocalUserCache()),
  entry('SDK测试', () => tool()?.OnSDk()),
  entry('测试', () => tool()?.onTest(), switchOff),
  entry('装修测试界面', () => tool()?.onDecoTest()),
  entry('引导', switchOff, () => tool()?.showGuideMaker()),
  entry('跳转', switchOff, () => UIManager.Instance.Open(ViewType.GMJumpView)),
  entry('动画测试', () => UIManager.Instance.Open(ViewType.AnimTestView)),
];

/**
 * Also added whatever the scene is; the command view opens first, then the console closes.
 */
const mapOtherHomeArr = [entry('家园CMD界面', () => UIManager.Instance.Open(ViewType.GMHomeCmdView), switchOff)];

/**
 * Added only in the shop scene. The last entry, which cuts the socket, is the one that leaves the
 * console open.
 */
const mapsceneArr = [
  entry('地图编辑器', () => tool()?.OpenMapEditor(), switchOff),
  entry('鲜花培育', () => tool()?.OpenCultivate(), switchOff),
  entry('鲜花订单', () => tool()?.OpenFlowerOrder(), switchOff),
  entry('花艺台', () => tool()?.OpenFlowerTable(), switchOff),
  entry('摆台销售', () => tool()?.OpenFlowerSell(), switchOff),
  entry('顾客订单', () => tool()?.OpenCustomerOrder(), switchOff),
  entry('PVE', () => tool()?.OpenPVE(), switchOff),
  entry('抽卡', () => tool()?.OpenChouka(), switchOff),
  entry('七日任务', () => tool()?.OpenSevenDayTask(), switchOff),
  entry('断线', () => WssManager.Instance.TestClose()),
];

/** The console: the entries of the current scene, and the cheats. What it refuses shows only in the log. */
export class GMView extends UIViewBase<GMViewParts, ViewType.GMView> {
  /**
   * Wires the controls that do not depend on the scene. The rich button is missing here because
   * InitGMButton registers it.
   */
  override onLoad(): void {
    const { parts } = this;
    this.onInteger(parts.visitItem, (id) => tool()?.onVisit(id));
    this.onInteger(parts.item2, (charm) => tool()?.onItem2(charm));
    this.onInteger(parts.changeMissionItem, (id) => tool()?.changeMission(id));
    this.onInteger(parts.addFightingItem, (value) => tool()?.addFighting(value));
    parts.addBtn.clicked.on(() => this.addRes());
    parts.delBtn.clicked.on(() => this.delRes());
    parts.changeLvBtn.clicked.on(() => this.changePlayerLv());
    parts.deleteFlowerBtn.clicked.on(() => this.deleteFlower());
    parts.setTime.clicked.on(() => this.changeTime());
    parts.redPointBtn.RegisterClickFunction(() => tool()?.OnRedPoint(), this);
    parts.decoBtn.RegisterClickFunction(() => tool()?.OnDecoView(), this);
    parts.closeBtn.RegisterClickFunction(switchOff, this);
  }

  /**
   * Reads the scene at the moment of opening, so the shop's entries follow where the player is
   * then.
   */
  override OnEnterStart(): void {
    const isInShop = ZqCore.Scenes.CurrentSceneData?.sceneName === SHOP_SCENE;
    this.InitGMButton([...commonArr, ...mapOtherHomeArr, ...(isInShop ? mapsceneArr : [])]);
    // Offers the current game time as a starting point, to be edited rather than typed from
    // nothing.
    this.parts.editTime.text = String(ZqCore.now);
  }

  /**
   * Each entry gets its own button from the factory, placed in the grid in array order.
   */
  private InitGMButton(entries: readonly Entry[]): void {
    for (const { label, clickFunction } of entries) {
      const button = this.parts.gmbtn();
      this.parts.gmbtnBox.addChild(button.node);
      button.SetLabel(label, clickFunction, this);
    }
    this.parts.richBtn.RegisterClickFunction(this.onRich, this);
  }

  /**
   * Passes the row's text on as a number. Text that is no integer never reaches the handler.
   */
  private onInteger(row: GMViewItem, use: (value: number) => void): void {
    row.AddClick((text) => {
      const value = typedInteger(text);
      if (value !== undefined) use(value);
    }, this);
  }

  /**
   * The id is checked first, so a bad one stops the request before the count is read.
   */
  private addRes(): void {
    const id = itemIdIn(this.parts.addId);
    if (id === undefined) return;
    const count = typedInteger(this.parts.addCnt.text);
    if (count !== undefined) tool()?.addRes(id, count);
  }

  /**
   * Shares the id box with adding; the count box plays no part.
   */
  private delRes(): void {
    const id = itemIdIn(this.parts.addId);
    if (id !== undefined) tool()?.delRes(id);
  }

  /**
   * Zero passes the check here; only negative numbers and text that is no integer are held back.
   */
  private changePlayerLv(): void {
    const level = naturalIn(this.parts.setLv);
    if (level !== undefined) tool()?.changePlayerLv(level);
  }

  private deleteFlower(): void {
    const flowerId = naturalIn(this.parts.editDeleteFlower);
    if (flowerId !== undefined) tool()?.deleteFlower(flowerId);
  }

  private changeTime(): void {
    const time = naturalIn(this.parts.editTime);
    if (time !== undefined) tool()?.changeServerTime(time);
  }

  /**
   * Closes the console before asking for the items.
   */
  private onRich(): void {
    switchOff();
    tool()?.onRich();
  }
}

function itemIdIn(box: EditBox): number | undefined {
  return atLeast(SMALLEST_ITEM_ID, box, ' ********* id 位数不足 ****** ');
}

function naturalIn(box: EditBox): number | undefined {
  return atLeast(0, box, ' ********* 小于0了 ****** ');
}

/**
 * Gives the typed integer if it reaches the limit. With a limit of 0, "0" gives 0, while "-3" logs
 * the complaint and gives undefined. Text that is no integer also gives undefined, but without
 * this complaint, so callers need to test for undefined alone.
 */
function atLeast(least: number, { text }: EditBox, complaint: string): number | undefined {
  const value = typedInteger(text);
  if (value === undefined || value >= least) return value;
  Logger.info(complaint);
  return undefined;
}
