import { addOrGetComponent } from '@/base/NodeUtil';
import { Button, Component, type Label } from '@/engine';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import type { Flower_Bg2 } from './Flower_Bg';

export interface FlowerBgItem2Parts {
  readonly propImg: PropImgSimple;
  readonly bg: Flower_Bg2;
}

/** An item's icon on the round background of its grade. */
export class FlowerBgItem2<Parts extends FlowerBgItem2Parts = FlowerBgItem2Parts> extends Component<Parts> {
  propId = 0;
  private onClick: ((itemId: number) => void) | undefined;

  override onLoad(): void {
    addOrGetComponent(this.node, Button).clicked.on(() => this.onClick?.(this.propId));
  }

  /** A callback without a target never runs. */
  RegisterClickCallBack(clickCallBack: (itemId: number) => void, targetArg: object | undefined): void {
    this.onClick = targetArg && clickCallBack.bind(targetArg);
  }

  SetPropID(propid: number): void {
    const { propImg, bg } = this.parts;
    this.propId = propid;
    propImg.SetPropID(propid);
    bg.SetGradeID(propImg.gradeId ?? 0);
  }
}

/** The same with the item's name. */
export class FlowerBgItem2Name extends FlowerBgItem2<FlowerBgItem2Parts & { readonly nameLabel: Label }> {
  /** This kind takes no taps. */
  override onLoad(): void {}

  SetData({ itemId }: { readonly itemId: number }): void {
    this.parts.nameLabel.text = PropUtil.GetPropName(itemId);
    this.SetPropID(itemId);
  }
}
