/*
 * Drives the flower house: it loads the state of the cultivation slot, shows the page that fits,
 * and moves on as the player starts, waits for and harvests a flower. Texts, handlers and
 * listeners are set on entering, but the choice of a page waits for the first answer to load. From
 * then on RefreshCultivate alone changes the page, so the field and the visible nodes agree. The
 * child pages lead on through events: a start brings the countdown, and its end the done page. A
 * harvest brings the result, and its back button returns to whatever the slot then calls for.
 */
import { Dictionary } from '@/base/Dictionary';
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node } from '@/engine';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import { type FlowerAni_Item, FlowerPreviewState } from '@/game/flowers/pictures/FlowerAni_Item';
import type { ItemData } from '@/game/items/Bag';
import { PropUtil } from '@/game/items/PropUtil';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleAnim } from '@/widgets/SimpleAnim';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { CultivateState } from '../CultivateManager';
import { CultivateStep, catchStep, reportStep } from './cultivateGuide';
import type { FlowerCultivate_GetFlower } from './FlowerCultivate_GetFlower';
import type { FlowerCultivate_StartCultivate } from './FlowerCultivate_StartCultivate';
import type { FlowerCultivate_TimeUp } from './FlowerCultivate_TimeUp';

export interface FlowerCultivateParts {
  readonly helpBtn: SimpleButton;
  readonly btnClose: SimpleButton;
  /** Holds the effect of a harvest. */
  readonly viewAnimNode: Node;
  readonly flowerAniItem: FlowerAni_Item;
  /** The panel behind the pages that only report the slot's state. */
  readonly cultivateNode02: Node;
  readonly notNode: Node;
  readonly txtNotDes: Label;
  readonly btnJump: SimpleButton;
  readonly cultivate: FlowerCultivate_StartCultivate;
  readonly cultivateTime: FlowerCultivate_TimeUp;
  readonly doneNode: Node;
  readonly txtDoneDes: Label;
  readonly btnDone: SimpleButton;
  readonly getFlower: FlowerCultivate_GetFlower;
}

/**
 * Result comes only from a harvest; RefreshCultivateState never derives it from the slot.
 */
enum Page {
  NoCard = 0,
  Start = 1,
  Cultivating = 2,
  Done = 3,
  Result = 4,
}

const FLOWER_FAMILY_TYPE = 11;
const CARD_SUBTYPE = 1;

/** The flower house: one page for each state of its slot, under a flower that grows along. */
export class FlowerCultivateView extends UIViewBase<FlowerCultivateParts> {
  /** The cards whose flower is not cultivated yet, in bag order. */
  private readonly flowerCardMap = new Dictionary<number, ItemData>();
  private simpleAnim: SimpleAnim | undefined;
  /**
   * Undefined until the slot has been shown, which is how load tells the first showing from a
   * later check.
   */
  private page: Page | undefined;

  override OnEnterStart(): void {
    const { txtNotDes, txtDoneDes, helpBtn, btnJump, btnDone, getFlower } = this.parts;
    // Must come before the first load, since the choice between NoCard and Start depends on this
    // map.
    this.InitFlowerCard();
    txtNotDes.text = localize('暂时没有可培育的鲜花~');
    txtDoneDes.text = localize('培育已完成，快收获吧~');
    helpBtn.RegisterClickFunction(this.OnShowPanelDes, this);
    btnJump.RegisterClickFunction(this.OnShowFlowerCard, this);
    btnDone.RegisterClickFunction(this.OnCultivateDone_ClickCallBack, this);
    getFlower.parts.btnClose.RegisterClickFunction(this.OnClose_ClickCallBack, this);
    listen(this, EventID.FLOWERCULTIVATE_FLOWERCARD_CHOOSE, this.onCardChosen);
    listen(this, EventID.FLOWERCULTIVATE_TIMESTART, this.onStarted);
    listen(this, EventID.FLOWERCULTIVATE_TIMEDONE, () => this.RefreshCultivate(Page.Done));
    listen(this, EventID.CAUGHT_UP, this.load);
  }

  override OnEnterDone(): void {
    void this.load();
  }

  override OnRelease(): void {
    // The step counts as done when the view is released, not when the close button is clicked.
    reportStep(CultivateStep.Close);
  }

  private InitFlowerCard(): void {
    const { Bag, Flowers } = GameLogic.Modules;
    for (const card of Bag.GetItemDataList(FLOWER_FAMILY_TYPE, CARD_SUBTYPE)) {
      const flower = FlowerUtil.GetFlowerConfigByCardId(card.itemId);
      // Leaves out cards without a flower and flowers already unlocked. If the bag holds the same
      // card in several entries, the first one stands for all.
      const isOffered = flower && !Flowers.isFlowerUnlock(flower.id) && !this.flowerCardMap.hasKey(card.itemId);
      if (isOffered) this.flowerCardMap.add(card.itemId, card);
    }
  }

  /** Also goes on after a start or a harvest whose answer was lost. */
  private async load(): Promise<void> {
    const { Cultivate } = GameLogic.Modules;
    // Read before the request, because afterwards the state may no longer name the flower that was
    // harvested.
    const shownFlower = Cultivate.CultivateStateData?.flowerId;
    await Cultivate.req_Init();
    // The view may have been closed during the wait.
    if (!this.isValid) return;
    const isEmpty = Cultivate.State === CultivateState.NoCultivate;
    // Compares the page with the new state. If the page is Start but the slot is taken, a start
    // went through unnoticed. If the page is Done with flower 7 and the slot is now empty, the
    // harvest went through, and showResult(7) makes up for it. Otherwise the page stays as it is,
    // so a card chosen on the start page is not lost.
    if (this.page === undefined) {
      this.showSlot();
    } else if (!isEmpty && this.page === Page.Start) {
      this.onStarted();
      reportStep(CultivateStep.Start);
    } else if (isEmpty && shownFlower && (this.page === Page.Cultivating || this.page === Page.Done)) {
      this.showResult(shownFlower);
    }
  }

  /**
   * Runs once. RefreshCultivate sets the page without a wait in between, so a second load that
   * overlaps the first finds it set and adds no second effect node.
   */
  private showSlot(): void {
    const { viewAnimNode, btnDone, btnClose, flowerAniItem } = this.parts;
    const { Cultivate, Entity } = GameLogic.Modules;
    const flowerId = Cultivate.CultivateStateData?.flowerId;
    this.simpleAnim = Entity.CreateSimpleAnim();
    viewAnimNode.addChild(this.simpleAnim.node);
    catchStep(CultivateStep.Harvest, btnDone.node);
    catchStep(CultivateStep.Close, btnClose.node);
    this.RefreshCultivate(this.RefreshCultivateState());
    if (flowerId) flowerAniItem.SetFlowerData({ id: flowerId, state: FlowerPreviewState.Growing });
  }

  private RefreshCultivateState(): Page {
    const { State } = GameLogic.Modules.Cultivate;
    if (State === CultivateState.IsCultivating) return Page.Cultivating;
    if (State === CultivateState.CultivateDone) return Page.Done;
    // Any other state counts as an empty slot, and the cards left decide: after the last one is
    // harvested, this gives NoCard.
    return this.flowerCardMap.isEmpty() ? Page.NoCard : Page.Start;
  }

  private RefreshCultivate(page: Page): void {
    const { notNode, cultivate, cultivateTime, cultivateNode02, doneNode, getFlower } = this.parts;
    this.page = page;
    // The result page has a panel of its own, and the start page goes without this one.
    cultivateNode02.active = page !== Page.Start && page !== Page.Result;
    notNode.active = page === Page.NoCard;
    cultivate.node.active = page === Page.Start;
    cultivateTime.node.active = page === Page.Cultivating;
    doneNode.active = page === Page.Done;
    getFlower.node.active = page === Page.Result;
    if (page === Page.Start) cultivate.InitFlowerCardList(this.flowerCardMap.values());
    // Stays last: the first tick can already find the time over, and its event leads back here
    // with Page.Done.
    if (page === Page.Cultivating) cultivateTime.InitCultivateTime();
  }

  private onCardChosen({ Params1: cardId }: EventPayload<EventID.FLOWERCULTIVATE_FLOWERCARD_CHOOSE>): void {
    const flower = FlowerUtil.GetFlowerConfigByCardId(cardId);
    if (flower) this.parts.flowerAniItem.SetFlowerData({ id: flower.id, state: FlowerPreviewState.CardChosen });
  }

  private onStarted(): void {
    this.RefreshCultivate(Page.Cultivating);
    this.parts.flowerAniItem.RefreshAnim(FlowerPreviewState.JustStarted);
  }

  private OnCultivateDone_ClickCallBack(): void {
    // An answer that arrives after the view has closed is dropped. If none arrives, the page stays
    // on Done until load finds the slot empty.
    void GameLogic.Modules.Cultivate.req_CultivateGetFlower((flowerId) => this.isValid && this.showResult(flowerId));
  }

  private showResult(flowerId: number): void {
    const relations = FlowerUtil.GetFlowerCfgByFlowerID(flowerId);
    if (!relations) return;
    // The map is filled only on entering, so the harvested card must be taken out here, or the way
    // back would offer it again.
    this.flowerCardMap.remove(relations.flowerCardID);
    this.RefreshCultivate(Page.Result);
    this.parts.flowerAniItem.RefreshAnim(FlowerPreviewState.Harvested);
    this.parts.getFlower.InitFlower(flowerId);
    this.simpleAnim?.LoadSpine('peiyuwanchen');
    reportStep(CultivateStep.Harvest);
  }

  /** The back button of the result page. */
  private OnClose_ClickCallBack(): void {
    // RefreshCultivate switches pages only, so the effect and the harvested flower have to be
    // cleared separately.
    this.simpleAnim?.ClearAnim();
    this.parts.flowerAniItem.ClearAnim();
    this.RefreshCultivate(this.RefreshCultivateState());
    reportStep(CultivateStep.Back);
  }

  private OnShowPanelDes(): void {
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.FlowerCultivateView } });
  }

  private OnShowFlowerCard(): void {
    PropUtil.ShowPropTip({ itemId: GameLogic.Modules.Global.DefultFlowerCard_ItemID, count: 0 });
  }
}
