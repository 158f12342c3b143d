import { type Color, channelsOf, rgba, type Sprite, stopTweensOf, tween } from '@/engine';

const OPAQUE = 255;
const DEFAULT_FADE_SECONDS = 2;

/** Shows, hides and fades a sprite through its colour, which leaves the node's children as they are. */
export class TweenUtil {
  static ChangeSpriteRBGA(show: boolean, sprite: Sprite): void {
    sprite.color = withAlpha(sprite.color, show ? OPAQUE : 0);
  }

  static FadeIn(sprite: Sprite | undefined, seconds = DEFAULT_FADE_SECONDS): void {
    fade(sprite, OPAQUE, seconds);
  }

  /** Fades out. */
  static FadeOn(sprite: Sprite | undefined, seconds = DEFAULT_FADE_SECONDS): void {
    fade(sprite, 0, seconds);
  }
}

function fade(sprite: Sprite | undefined, alpha: number, seconds: number): void {
  if (!sprite) return;
  stopTweensOf(sprite);
  tween(sprite)
    .to(seconds, { color: withAlpha(sprite.color, alpha) })
    .start();
}

function withAlpha(color: Color, alpha: number): Color {
  const { r, g, b } = channelsOf(color);
  return rgba(r, g, b, alpha);
}
