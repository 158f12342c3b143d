import { Component, type Sprite } from '@/engine';
import { TweenUtil } from '@/widgets/TweenUtil';
import type { Cloth_Item_Flower } from './Cloth_Item_Flower';

const FADE_SECONDS = 1;

/** One drawn layer of an arrangement. */
export class FlowerCloth_Sprite extends Component<{ readonly sprite: Sprite }> {
  private isAni = false;

  /** Whether the layer fades in when it is filled. */
  set SetAni(fades: boolean) {
    this.isAni = fades;
  }

  InitCloth(cloth: Cloth_Item_Flower): void {
    const { sprite } = this.parts;
    sprite.frame = cloth.sprite;
    this.node.active = true;
    if (!this.isAni) return;
    TweenUtil.ChangeSpriteRBGA(false, sprite);
    TweenUtil.FadeIn(sprite, FADE_SECONDS);
  }

  SetGrayscale(gray: boolean): void {
    this.parts.sprite.grayscale = gray;
  }
}
