import { Component, type Label, type Node, type Timer, type Tween, tween } from '@/engine';

const RISE_HEIGHT = 100;
const MOVE_SECONDS = 0.2;
const FADED_SCALE = 0.8;

/** One floating tip: it pops, rises, waits and shrinks away. */
export class FloatLabel extends Component<{ readonly txtStr: Label }> {
  private fadeDuration = 0;
  private isFading = false;
  private onGone: ((tip: Node) => void) | undefined;
  private timer: Timer | undefined;
  private pop: Tween<Node> | undefined;
  private move: Tween<Node> | undefined;

  Show(message: string, duration: number, fadeDuration: number, onGone: (tip: Node) => void): void {
    this.fadeDuration = fadeDuration;
    this.isFading = false;
    this.onGone = onGone;
    this.parts.txtStr.text = message;
    this.PlayAnimation();
    this.MoveByY(RISE_HEIGHT);
    this.timer = this.after(duration, () => this.FadeOutByDestroy());
  }

  PlayAnimation(): void {
    this.pop = tween(this.node)
      .to(this.fadeDuration, { scale: 1.1 }, { easing: 'sineOut' })
      .to(0.15, { scale: 0.95 }, { easing: 'sineIn' })
      .to(0.1, { scale: 1 }, { easing: 'sineOut' })
      .start();
  }

  /** Moves to this height. */
  MoveByY(y: number): void {
    this.move?.stop();
    this.move = tween(this.node).to(MOVE_SECONDS, { x: 0, y }, { easing: 'sineOut' }).start();
  }

  /** Makes room for another tip. The pop stops where it is; a fade-out goes on. */
  rise(distance: number): void {
    this.pop?.stop();
    this.MoveByY(this.node.y + distance);
  }

  FadeOutByDestroy(): void {
    if (this.isFading) return;
    this.isFading = true;
    this.timer?.cancel();
    this.pop?.stop();
    tween(this.node)
      .to(this.fadeDuration, { scale: FADED_SCALE }, { easing: 'sineIn' })
      .call(() => this.leave())
      .start();
  }

  private leave(): void {
    // A move that outlived the tip would carry the pooled node away from the origin.
    this.move?.stop();
    this.onGone?.(this.node);
  }
}
