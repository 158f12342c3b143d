import { GameLogic } from '@/core/GameLogic';
import { JumpStartID } from '@/core/jump/Jump';
import { Component, type Node } from '@/engine';
import { BonusID } from '@/game/player/BonusID';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { Prop_TotalItem } from './Prop_TotalItem';
import type { PropCount_Model } from './PropCount_Model';

export interface Prop_SelectItemParts {
  readonly itemInfoNode: Node;
  readonly jumpNode: Node;
  /** Whether `item` draws the record, as it does by default; otherwise the owner does. */
  readonly isUsePropItem?: boolean;
  readonly item?: Prop_TotalItem;
  readonly select: Node;
  /** Takes every tap, in both modes. */
  readonly btn: SimpleButton;
}

const DEFAULT_ARRANGEMENT = 0;

/** A picker's cell: an item to choose, or the closing entry that leads to the flower table to make more. */
export class Prop_SelectItem extends Component<Prop_SelectItemParts> {
  private propModel: PropCount_Model | undefined;
  private onSelect: ((cell: Prop_SelectItem) => void) | undefined;

  /** None while the cell is the jump entry. */
  get PropModel(): PropCount_Model | undefined {
    return this.propModel;
  }

  SetData(model: PropCount_Model): void {
    this.show(model, this.OnSelectClickHander);
    const { item, isUsePropItem = true } = this.parts;
    if (isUsePropItem) item?.SetPropCount_model(model);
  }

  SetJump(): void {
    this.show(undefined, this.OnJumpToFlowerTableView);
  }

  /** The cell marks itself on a tap; the owner clears the mark of the one before. */
  RegiserClickEvent(callback: (cell: Prop_SelectItem) => void, target: object | undefined): void {
    this.onSelect = target && callback.bind(target);
  }

  ChangeSelectState(selected: boolean): void {
    this.parts.select.active = selected;
  }

  ChangeActive(showsItem: boolean): void {
    this.parts.itemInfoNode.active = showsItem;
    this.parts.jumpNode.active = !showsItem;
  }

  private show(model: PropCount_Model | undefined, onTap: () => void): void {
    this.propModel = model;
    this.ChangeActive(model !== undefined);
    this.ChangeSelectState(false);
    this.parts.btn.RegisterClickFunction(onTap, this);
  }

  private OnSelectClickHander(): void {
    if (!this.onSelect) return;
    this.ChangeSelectState(true);
    this.onSelect(this);
  }

  private OnJumpToFlowerTableView(): void {
    const { Bonus, Jumpto } = GameLogic.Modules;
    const tableful = Bonus.GetBonusTotalValue(BonusID.B4_SingleTableArtPutNum);
    Jumpto.UIViewJumpTo(JumpStartID.FlowerSell, { Params1: DEFAULT_ARRANGEMENT, Params2: tableful });
  }
}
