/*
 * Lets the player choose a flower card, shows what the flower costs and sends the request to start
 * it. The view hands in the cards through InitFlowerCardList, which also clears an earlier choice.
 * Each choice goes through SetSelectCell to select, which keeps the flower and fills in the costs;
 * the start button later works from that flower and the visible cells. Lacking materials wait in a
 * queue, and a cell that has finished with its gift boxes calls back to let the next one make its
 * offer.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import type { CJ_flowers } from '@/config/CJ_ConfigFile';
import { firstAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { Component, type ListCell, type Node, type VirtualList } from '@/engine';
import type { FlowerCardItem_RedPoint } from '@/game/flowers/badges/FlowerCardItem_RedPoint';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import type { ItemData } from '@/game/items/Bag';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import { isLacking, materialsOf } from '../CultivateManager';
import { ROOKIE_FLOWER } from '../farmApi';
import type { Cultivate_Consume_PropItem } from './Cultivate_Consume_PropItem';
import { CultivateStep, catchStep, reportStep } from './cultivateGuide';
import type { NamePlate } from './NamePlate';

export interface CardCell extends ListCell {
  readonly item: Prop_TotalItem;
  readonly badge: FlowerCardItem_RedPoint;
}

export interface StartCultivateParts {
  readonly list: VirtualList<CardCell>;
  readonly flowerInfoNode: Node;
  readonly namePlate: NamePlate;
  readonly btnPreview: SimpleButton;
  /** Stands in for the costs until a card is chosen. */
  readonly chooseHint: Node;
  readonly consumeNode: Node;
  readonly itemList: readonly Cultivate_Consume_PropItem[];
  /** The price in currency. */
  readonly consumeItem: Prop_TotalItem;
  readonly btnStart: SimpleButton;
}

const ROOKIE_CARD = 11011001;

/** The page on which the player picks a card, sees what its flower costs, and starts cultivating it. */
export class FlowerCultivate_StartCultivate extends Component<StartCultivateParts> {
  private itemMap: readonly ItemData[] = [];
  /** The selected card's. */
  private flower: CJ_flowers | undefined;
  /** The lacking materials, which offer the gift box one at a time. */
  private chooseGiftList: Cultivate_Consume_PropItem[] = [];
  private changeFlowerStyle = false;

  override onLoad(): void {
    const { list, btnStart, btnPreview } = this.parts;
    list.onSelect = (_cell, index) => this.SetSelectCell(index);
    btnStart.RegisterClickFunction(this.OnStartCultivate_ClickCallBack, this);
    btnPreview.RegisterClickFunction(this.ChangeFlowerCloth_ClickCallBack, this);
  }

  InitFlowerCardList(cards: readonly ItemData[]): void {
    const { list, itemList, consumeItem, btnStart } = this.parts;
    // This is -1 if the jump names none of these cards, and the list then gets -1 for both the
    // selection and the scroll.
    const wanted = cards.findIndex(({ itemId }) => itemId === GameLogic.Modules.Cultivate.JumpParams);
    // Set before the list gets its selection, because SetSelectCell looks up the card here by
    // index.
    this.itemMap = cards;
    // The page is shown again after a harvest, when the old choice may be gone from the cards.
    // Clearing it before the list selects anything keeps a new choice intact.
    this.select(undefined);
    list.show(cards, (cell, card) => this.SetCell(cell, card), 'itemId');
    list.selectedIndex = wanted;
    list.scrollTo(wanted);
    // A jump to a later card scrolls the first one away.
    const firstCard = list.cellAt(0);
    if (firstCard) catchStep(CultivateStep.ChooseCard, firstCard.node);
    // The first two materials get the steps FirstMaterial and FirstMaterial + 1, and the price
    // FirstMaterial + 2. The three steps must therefore have consecutive values, and itemList
    // needs at least two cells.
    for (const [index, cell] of [...itemList.slice(0, 2), consumeItem].entries()) {
      catchStep(CultivateStep.FirstMaterial + index, cell.node);
    }
    catchStep(CultivateStep.Start, btnStart.node);
  }

  ShowChooseGiftState(): void {
    // Taking the cell out of the queue gives each one a single turn. On an empty queue nothing
    // happens.
    this.chooseGiftList.shift()?.ShowGift();
  }

  private SetCell({ item, badge }: CardCell, { itemId }: ItemData): void {
    item.SetPropID(itemId);
    badge.SetCardID(itemId);
  }

  private SetSelectCell(index: number): void {
    const cardId = this.itemMap[index]?.itemId;
    // An index without a card, such as -1, leaves the current choice alone.
    if (!cardId) return;
    RedPointUtil.clickNewFlower(cardId);
    this.parts.namePlate.show(cardId);
    this.select(FlowerUtil.GetFlowerConfigByCardId(cardId));
    EventMgr.emit(EventID.FLOWERCULTIVATE_FLOWERCARD_CHOOSE, { Params1: cardId });
    if (cardId === ROOKIE_CARD) reportStep(CultivateStep.ChooseCard);
  }

  private select(flower: CJ_flowers | undefined): void {
    const { flowerInfoNode, consumeNode, chooseHint, btnStart } = this.parts;
    this.flower = flower;
    flowerInfoNode.active = flower !== undefined;
    consumeNode.active = flower !== undefined;
    chooseHint.active = flower === undefined;
    // Enabled even if something is lacking, since the click then tells the player what it is.
    btnStart.SetEnableWithGray(flower !== undefined);
    if (flower) this.RefreshCultivateConsumeItemList(flower);
  }

  private RefreshCultivateConsumeItemList(flower: CJ_flowers): void {
    const { itemList, consumeItem } = this.parts;
    const materials = materialsOf(flower);
    const giftId = GameLogic.Modules.Cultivate.GetCultivateConsumeGiftID(materials.map(({ itemId }) => itemId));
    const price = firstAmount(flower.cultivate_currency_cost);
    // Without this, cells queued for the flower chosen before would still get a turn.
    this.chooseGiftList = [];
    showEach(itemList, materials, (cell, material) => {
      cell.List = this;
      cell.InitItem(giftId, material);
      // If the first and third of three materials are lacking, the queue holds those two cells.
      // The first offers its boxes at once, the third when the first has finished.
      if (isLacking(material)) this.chooseGiftList.push(cell);
    });
    // Has to wait until all cells are filled, because InitItem hides the offer of its cell.
    this.ShowChooseGiftState();
    consumeItem.node.active = price !== undefined;
    if (price) consumeItem.SetPropCount_model(price);
  }

  private OnStartCultivate_ClickCallBack(): void {
    if (!this.flower) return;
    const { id, cultivate_currency_cost } = this.flower;
    // Inactive cells stand for no material of this flower and may still hold one from an earlier
    // choice, so they must not block the start.
    const shown = this.parts.itemList.filter(({ node }) => node.active);
    const short = shown.map((cell) => cell.HasNumSatisfy()).find(({ result }) => !result);
    const price = firstAmount(cultivate_currency_cost);
    const onStarted = () => reportStep(CultivateStep.Start);
    // Tells only the first shortage, materials before currency, and sends the request when there
    // is none. The page does not switch here; the view does that on FLOWERCULTIVATE_TIMESTART.
    if (short) PropUtil.ShowPropInfoTip(short.id);
    else if (price && isLacking(price)) PropUtil.ShowPropTip(price);
    else void GameLogic.Modules.Cultivate.req_CultivateStart(id, onStarted, id === ROOKIE_FLOWER);
  }

  private ChangeFlowerCloth_ClickCallBack(): void {
    this.changeFlowerStyle = !this.changeFlowerStyle;
    this.parts.btnPreview.SetLabal(localize(this.changeFlowerStyle ? '鲜花预览' : '种子预览'));
  }
}
