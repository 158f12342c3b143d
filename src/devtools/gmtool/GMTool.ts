/*
 * Carries out the actions behind the console: opening views, steering the map, sending cheats, and
 * testing layouts and guild gifts. The cheats go through a manager that is looked up on demand,
 * and do nothing while there is none. Layout text first passes through `readLayout`, which gives
 * undefined for empty or unreadable text, so that only a decoded layout is printed or considered
 * for sending.
 */
import { DataStorage } from '@/base/DataStorage';
import { Logger } from '@/base/Logger';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import { GameLogic } from '@/core/GameLogic';
import { platform } from '@/engine';
import { GuildGiftInfo } from '@/game/guildeco/GuildGiftInfo';
import { PropUtil } from '@/game/items/PropUtil';
import type { ZqDirection } from '@/game/map/ZqConst';
import { DBufferUtil } from '@/game/mapunits/deco/DBufferUtil';
import { DecoRequest } from '@/game/mapunits/deco/DecoRequest';
import { App } from '@/launcher/App';
import { ZqCore } from '@/launcher/ZqCore';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { GMManager } from '../gm/GMManager';
import { shownMap } from '../shownMap';
import { isSoundLayout, printLayout, readLayout } from './layouts';

/**
 * `no` counts within one id: 1 occurs twice here, but under different ids. `isSoundLayout`
 * compares the pair, so a repeat of both would be refused.
 */
const TEST_LAYOUT = [
  { no: 1, id: 12001, x: 75, y: 21 },
  { no: 1, id: 11001, x: 84, y: 24 },
  { no: 2, id: 11001, x: 84, y: 27 },
  { no: 3, id: 11001, x: 84, y: 30 },
  { no: 4, id: 11001, x: 88, y: 30 },
  { no: 5, id: 11001, x: 88, y: 27 },
  { no: 6, id: 11001, x: 88, y: 24 },
];
/**
 * The send times are out of step with the ids so that sorting shows: by time the ids run 3, 1, 2.
 * All three are unopened, which leaves the second half of the sorted list empty.
 */
const TEST_GIFTS = [
  { id: 1, draw: false, sendTime: 2, itemId: 0 },
  { id: 2, draw: false, sendTime: 3, itemId: 0 },
  { id: 3, draw: false, sendTime: 1, itemId: 0 },
];
const TEST_DRAW = { drawCount: 10, isauto: true, drawId: 1001 };
/** Gaining one of these sends that gift to the player's guild. */
const GIFT_GRANTS = [
  { itemId: 12030001, delayMs: 200 },
  { itemId: 12030002, delayMs: 402 },
  { itemId: 12030003, delayMs: 603 },
];

/** All that the console's controls and keys do in the game. */
export class GMTool {
  private _gmManager: GMManager | undefined;

  get gmManager(): GMManager | undefined {
    // An undefined result isn't kept, so the lookup is repeated until a manager exists. From then
    // on that same one is used, even if ZqCore.GM changes.
    this._gmManager ??= ZqCore.GM?.GMManager;
    return this._gmManager;
  }

  // Views and navigation

  OnRedPoint(): void {
    UIManager.Instance.Open(ViewType.GMRedPointView);
  }

  OnDecoView(): void {
    UIManager.Instance.Open(ViewType.GMDecoView);
  }

  OnSDk(): void {
    UIManager.Instance.Open(ViewType.GMSDKView);
  }

  OpenCultivate(): void {
    UIManager.Instance.Open(ViewType.FlowerCultivateView);
  }

  OpenFlowerOrder(): void {
    UIManager.Instance.Open(ViewType.FlowerOrderView);
  }

  OpenFlowerTable(): void {
    UIManager.Instance.Open(ViewType.FlowerTableView);
  }

  OpenFlowerSell(): void {
    UIManager.Instance.Open(ViewType.FlowerSellView, { params: { index: 0 } });
  }

  OpenCustomerOrder(): void {
    UIManager.Instance.Open(ViewType.CustomerOrderView, { params: 0 });
  }

  OpenSevenDayTask(): void {
    UIManager.Instance.Open(ViewType.SevenDayTaskView);
  }

  OpenPVE(): void {
    void GameLogic.Modules.Pve.OpenPve();
  }

  OpenChouka(): void {
    UIManager.Instance.Open(ViewType.LotteryView, { params: TEST_DRAW });
  }

  onTest(): void {
    // Away from `isWx` this runs the same layout sample as `onDecoTest`.
    if (App.isWx) UIManager.Instance.Open(ViewType.PromptView);
    else this.dbuffer2();
  }

  gmJumpTo(text: string): void {
    // Takes the leading digits, so "12 x" jumps to 12.
    GameLogic.Modules.Jumpto.JumpTo(Number.parseInt(text, 10));
  }

  onVisit(userId: number): void {
    void GameLogic.Modules.Home.req_visit(userId);
  }

  showGuideMaker(): void {
    GameLogic.Modules.Guide.switchShow_GuideMaker();
  }

  showHomeCmd(): void {
    GameLogic.Modules.Guide.switchShow_HomeCmd();
  }

  OpenMapEditor(): void {
    // The editor is entered from the callback because its bundle has to be loaded first; on an
    // error it is not entered at all.
    ResLoadUtil.LoadBundle('cb_mapeditor', (error) => {
      if (error) Logger.Error(error, 'cb_mapeditor');
      else void ZqCore.ZqEditor?.GoMapEditor();
    });
  }

  OpenBagEditor(): void {}

  // The map and the main screen

  AutoMoveMap(active: boolean, dir: ZqDirection): void {
    if (shownMap()) GameLogic.Modules.Map.AutoMoveMap(active, dir);
  }

  SwitchMainView(): void {
    // Flips the current state, so a second call brings the main screen back. Without a shown map
    // or a main screen nothing happens.
    const mainView = shownMap()?.mainuiRoot.mainui?.node;
    if (mainView) mainView.active = !mainView.active;
  }

  /** Ignores the limits of the zoom. */
  onOrthoset(ortho: number): void {
    shownMap()?.groundroot.cameraMoveHandler.SetCamOritho(ortho);
  }

  // Cheats

  addRes(id: number, count: number): void {
    this.gmManager?.addResRequest(undefined, id, count);
  }

  delRes(id: number): void {
    this.gmManager?.delResRequest(undefined, id);
  }

  changePlayerLv(level: number): void {
    this.gmManager?.changePlayerLv(undefined, level);
  }

  deleteFlower(flowerId: number): void {
    this.gmManager?.deleteFlower(flowerId);
  }

  changeServerTime(time: number): void {
    this.gmManager?.changeServerTime(time);
  }

  onRich(): void {
    this.gmManager?.onRich();
  }

  HomeCmd(cmd: number, group: string, x: string, y: string): void {
    this.gmManager?.homecmd(cmd, group, x, y);
  }

  saveEmpPlant(text: string): void {
    this.gmManager?.saveEmpPlant(text);
  }

  saveEmpFlower(employeeId: string, flowerId: string): void {
    this.gmManager?.saveEmpFlower(employeeId, flowerId);
  }

  empAddWater(text: string): void {
    this.gmManager?.empAddWater(text);
  }

  onItem2(value: number): void {
    this.gmManager?.changePvepower(value);
  }

  changeMission(missionId: number): void {
    this.gmManager?.changeMission(missionId);
  }

  addFighting(value: number): void {
    this.gmManager?.addFighting(value);
  }

  /**
   * Puts the items in the bag and then shows the same strings as a reward. A missing list counts
   * as an empty one, and the panel is still asked to show it.
   */
  AddDeltaItems({ deltaItems = [] }: { readonly deltaItems?: string[] }): void {
    GameLogic.Modules.Bag.addToBagByStringArr(deltaItems);
    PropUtil.ShowRewardPanel(deltaItems);
  }

  clearLocalUserCache(): void {
    // The key is the user's id after an underscore: user 123 has "_123".
    DataStorage.clearKey(`_${GameLogic.Modules.User.UserID}`);
  }

  // Layouts

  onDecoTest(): void {
    this.dbuffer2();
  }

  /** Packs, encodes, decodes and prints a sample layout. */
  dbuffer2(): void {
    // A round trip: each record is packed, the pieces are joined and turned into Base64, and that
    // text is decoded again. If nothing is lost, the first record is printed as 1#12001#75#21#0.
    const records = TEST_LAYOUT.map(({ no, id, x, y }) => DBufferUtil.UnitPack(no, id, x, y, 0));
    const text = DBufferUtil.ConcatBuffer(records).toBase64();
    Logger.info(text);
    this.decodeCode(text);
  }

  /**
   * Prints whatever can be read, without the soundness check that sending requires, so a faulty
   * layout can still be inspected.
   */
  decodeCode(text: string): void {
    const layout = readLayout(text);
    if (layout) printLayout(layout);
  }

  /** Replaces the saved layout of the own home. The map on the screen stays as it is. */
  OnSendDeco(text: string): void {
    const layout = readLayout(text);
    // Sends the bytes as decoded from the text, not a repacked copy of the records. An unknown
    // item, an unknown type or a repeated pair of id and number stops the request, and
    // `isSoundLayout` logs the culprit.
    if (layout && isSoundLayout(layout)) new DecoRequest().Send_Deco(layout.bytes, () => {});
  }

  // Guild gifts

  testSort(): void {
    const gifts = TEST_GIFTS.map((record) => new GuildGiftInfo(record));
    // Both lists are built before the first is logged, so the unsorted order is shown only because
    // `sorttest1` leaves its input alone.
    for (const list of [gifts, this.sorttest1(gifts)]) Logger.info(list.map(({ id_msg }) => id_msg.id));
  }

  /** Unopened gifts before opened ones, and the oldest first. */
  sorttest1(gifts: readonly GuildGiftInfo[]): GuildGiftInfo[] {
    // `filter` makes a new array, so the sort, which works in place, doesn't touch the caller's
    // list.
    const part = (isOpened: boolean) =>
      gifts.filter(({ id_msg }) => id_msg.draw === isOpened).sort((a, b) => a.id_msg.sendTime - b.id_msg.sendTime);
    return [...part(false), ...part(true)];
  }

  sendGuildGift(): void {
    // All timers start at once and count from this call, so the grants go out about 200 ms apart,
    // at 200, 402 and 603. The manager is looked up when each one fires, not now.
    for (const { itemId, delayMs } of GIFT_GRANTS) platform().clock.setTimeout(() => this.addRes(itemId, 1), delayMs);
  }
}
