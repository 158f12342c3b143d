import { Component, Sprite } from '@/engine';

/** Sizes its node to the sprite's picture times a factor. Call `refreshScale` after each new picture. */
export class UISpriteScale extends Component<{ readonly scale?: number } | void> {
  scale = this.parts?.scale ?? 1;

  override onLoad(): void {
    this.refreshScale();
  }

  refreshScale(): void {
    const sprite = this.getComponent(Sprite);
    if (!sprite) return;
    if (this.scale === 1) {
      sprite.fit = 'natural';
    } else if (sprite.frame) {
      sprite.fit = 'stretch';
      this.node.setSize(sprite.frame.width * this.scale, sprite.frame.height * this.scale);
    }
  }
}
