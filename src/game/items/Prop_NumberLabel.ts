import { Component, type RichText } from '@/engine';
import { PropUtil } from './PropUtil';

export enum Prop_NumberType {
  /** The need alone, red when it is not met. */
  NeedNum = 0,
  HavaNum = 1,
  /** "owned/needed", the first red when it falls short. */
  NumberAndNeed = 2,
  /** The same with two given numbers. */
  Custome = 3,
}

export interface Prop_NumberLabelParts {
  readonly numberRichText: RichText;
  readonly labelType?: Prop_NumberType;
  readonly itemId?: number;
  readonly needCount?: number;
}

/** A count beside a price or a requirement. It follows no event: its owner sets it again when a count has changed. */
export class Prop_NumberLabel extends Component<Prop_NumberLabelParts> {
  private labelType = this.parts.labelType ?? Prop_NumberType.HavaNum;
  private itemId = this.parts.itemId ?? 0;
  private needCount = this.parts.needCount ?? 0;
  private customeNum01 = 0;
  private customeNum02 = 0;

  override start(): void {
    this.UpdateLabel();
  }

  set LabelType(type: Prop_NumberType) {
    this.labelType = type;
    this.UpdateLabel();
  }

  SetPropId(itemId: number): void {
    this.SetPropIdAndNeedCount(itemId, this.needCount);
  }

  SetPropIdAndNeedCount(itemId: number, needCount: number): void {
    this.itemId = itemId;
    this.needCount = needCount;
    this.UpdateLabel();
  }

  /** The label stays `Custome` until it is given another type. */
  SetPropAndCustomCount(num1: number, num2: number): void {
    this.customeNum01 = num1;
    this.customeNum02 = num2;
    this.LabelType = Prop_NumberType.Custome;
  }

  UpdateLabel(): void {
    this.parts.numberRichText.text = this.countText(PropUtil.getItemCount_ByItemId(this.itemId));
  }

  private countText(owned: number): string | number {
    switch (this.labelType) {
      case Prop_NumberType.NeedNum:
        return PropUtil.GetColorFormat_ByItemNum(owned, this.needCount).countStr;
      case Prop_NumberType.NumberAndNeed:
        return PropUtil.GetColorFormat_ByNumbers(owned, this.needCount).countStr;
      case Prop_NumberType.Custome:
        return PropUtil.GetColorFormat_ByNumbers(this.customeNum01, this.customeNum02).countStr;
      default:
        return owned;
    }
  }
}
