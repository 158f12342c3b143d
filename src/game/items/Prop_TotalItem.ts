import { AudioCtrl } from '@/base/AudioCtrl';
import { Logger } from '@/base/Logger';
import { addOrGetComponent } from '@/base/NodeUtil';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import { CJTable } from '@/config/CJTable';
import { Button, Component, type Label, type Node, type RichText, type Sprite, type TouchEvent, Vec2 } from '@/engine';
import { type Item_Grade_BG, ItemBgURLType, ItemWordURLType, namesPicture } from './Item_Grade_BG';
import type { Item_GradeWord_Img } from './Item_GradeWord_Img';
import { expires, type PropCount_Model } from './PropCount_Model';
import { LOWEST_ITEM_ID, type PropImgSimple } from './PropImgSimple';
import { PropUtil } from './PropUtil';

export enum PropNumberShowType {
  /** What the player owns. */
  Have = 1,
  /** The record's count, as a cost. */
  Need = 2,
  /** "owned/needed", the first red when it falls short. */
  HavaAndNeed = 3,
  /** The record's count. */
  Get = 4,
}

export enum ShowTipType {
  ItemTip = 0,
  UseTip = 2,
  FusinTip = 3,
}

/** A drawn part's switch is on by default when the part is given. */
export interface Prop_TotalItemParts {
  readonly propImg: PropImgSimple;
  readonly enableClick?: boolean;
  readonly isShowTip?: boolean;
  readonly TipType?: ShowTipType;
  readonly enableGradeBg?: boolean;
  /** By default the kind that `bg` was built with, or else the item frame. */
  readonly gradeBgType?: ItemBgURLType;
  readonly bg?: Item_Grade_BG;
  readonly enableGradeWord?: boolean;
  /** By default the kind that `gradeWordImg` was built with, or else the flowers' letters. */
  readonly gradeWordType?: ItemWordURLType;
  readonly gradeWordImg?: Item_GradeWord_Img;
  readonly hasCorner?: boolean;
  readonly cornerSprite?: Sprite;
  readonly enableNumber?: boolean;
  /** What `NumberActive` shows and hides; by default the count itself. */
  readonly txtNumberNode?: Node;
  readonly numberLabel?: RichText;
  readonly numberType?: PropNumberShowType;
  /** Whether a `Need` that is not met turns red. */
  readonly isChangeColor?: boolean;
  readonly enableName?: boolean;
  readonly nameLabel?: Label;
  readonly expiretimeIcon?: Sprite;
}

/** The item cell of nearly every screen. It follows no event: its owner fills it again when a count has changed. */
export class Prop_TotalItem extends Component<Prop_TotalItemParts> {
  readonly propImg = this.parts.propImg;
  /** A cell that is built without it never takes touches. */
  enableClick = this.parts.enableClick ?? false;
  isShowTip = this.parts.isShowTip ?? false;
  enableGradeBg = this.parts.enableGradeBg ?? this.parts.bg !== undefined;
  gradeBgType = this.parts.gradeBgType ?? (this.parts.bg?.URLType || ItemBgURLType.PropBg);
  enableGradeWord = this.parts.enableGradeWord ?? this.parts.gradeWordImg !== undefined;
  gradeWordType = this.parts.gradeWordType ?? (this.parts.gradeWordImg?.WordURLType || ItemWordURLType.FlowerGradeWord);
  hasCorner = this.parts.hasCorner ?? this.parts.cornerSprite !== undefined;
  enableNumber = this.parts.enableNumber ?? this.parts.numberLabel !== undefined;
  enableName = this.parts.enableName ?? this.parts.nameLabel !== undefined;
  isChangeColor = this.parts.isChangeColor ?? false;
  ShowType = this.parts.TipType ?? ShowTipType.ItemTip;
  /** Takes effect with the next record. */
  NumberType = this.parts.numberType ?? PropNumberShowType.HavaAndNeed;

  private propId = 0;
  private propModel: PropCount_Model | undefined;
  private onClick: ((itemId: number) => void) | undefined;
  private onMove: ((drag: Vec2, itemId: number) => void) | undefined;
  private readonly drag = new Vec2();

  constructor(node: Node, parts: Prop_TotalItemParts) {
    super(node, parts);
    if (this.enableClick) this.listenToTouches();
  }

  get PropID(): number {
    return this.propId;
  }

  set NumberActive(shown: boolean) {
    const { numberLabel, txtNumberNode = numberLabel?.node } = this.parts;
    if (txtNumberNode) txtNumberNode.active = shown;
  }

  /** Leaves the count and the time-limit mark as they are. */
  SetPropID(itemId: number): void {
    const { bg, gradeWordImg, nameLabel, cornerSprite } = this.parts;
    this.propId = itemId;
    this.propImg.SetPropID(itemId);
    const { gradeId } = this.propImg;
    if (gradeId !== undefined) {
      if (this.enableGradeBg) bg?.SetGradeID(gradeId, this.gradeBgType);
      if (this.enableGradeWord) gradeWordImg?.SetGradeID(gradeId, this.gradeWordType);
    }
    if (this.enableName && nameLabel) nameLabel.text = itemId < LOWEST_ITEM_ID ? '' : PropUtil.GetPropName(itemId);
    if (this.hasCorner && cornerSprite) this.drawCorner(cornerSprite);
  }

  SetPropCount_model(model: PropCount_Model): void {
    const { numberLabel, expiretimeIcon } = this.parts;
    this.propModel = model;
    this.SetPropID(model.itemId);
    if (this.enableNumber && numberLabel) numberLabel.text = this.countText(model);
    if (expiretimeIcon) expiretimeIcon.node.active = expires(model);
  }

  SetIconGray(gray: boolean): void {
    this.propImg.SetGray(gray);
  }

  /** A callback without a target never runs. */
  RegisterClickCallBack(callback: (itemId: number) => void, target: object | undefined): void {
    this.onClick = target && callback.bind(target);
  }

  /** Reports the whole drag since the touch began, on every move. */
  RegisterTouchMove(callback: (drag: Vec2, itemId: number) => void, target?: object): void {
    this.onMove = callback.bind(target);
  }

  private countText({ itemId, count }: PropCount_Model): string | number {
    const owned = () => PropUtil.getItemCount_ByItemId(itemId);
    switch (this.NumberType) {
      case PropNumberShowType.HavaAndNeed:
        return PropUtil.GetColorFormat_ByNumbers(owned(), count).countStr;
      case PropNumberShowType.Have:
        return owned();
      case PropNumberShowType.Need:
        return this.isChangeColor ? PropUtil.GetColorFormat_ByItemNum(owned(), count).countStr : count;
      default:
        return count;
    }
  }

  private drawCorner(corner: Sprite): void {
    const file = CJTable.Instance.Config_items_map.get(this.propId)?.icon_corner_url;
    corner.node.active = namesPicture(file);
    if (namesPicture(file)) void ResLoadUtil.LoadCornerIcon(file, corner);
  }

  private listenToTouches(): void {
    const { node } = this;
    addOrGetComponent(node, Button).clicked.on(() => this.OnClick());
    node.onTouch('start', () => this.drag.set(0, 0));
    node.onTouch('move', (event) => this.onTouchMove(event));
    node.onTouch('end', () => {
      this.drag.set(0, 0);
      AudioCtrl.playSfx('click');
    });
  }

  private onTouchMove({ delta }: TouchEvent): void {
    this.drag.set(this.drag.x + delta.x, this.drag.y + delta.y);
    this.onMove?.(this.drag, this.propId);
  }

  private OnClick(): void {
    if (!this.enableClick) return;
    this.onClick?.(this.propId);
    if (this.isShowTip && this.propId >= LOWEST_ITEM_ID) this.showTip();
  }

  private showTip(): void {
    Logger.Show(`显示tips: id:${this.propId}`);
    if (this.propModel?.itemId !== this.propId) this.propModel = { itemId: this.propId, count: 0 };
    if (this.ShowType === ShowTipType.FusinTip) PropUtil.ShowPropFusionTip(this.propModel);
    else PropUtil.ShowPropTip(this.propModel, this.ShowType === ShowTipType.UseTip);
  }
}
