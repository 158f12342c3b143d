import { completed } from '@/base/Completion';
import { Component, type Node, type Prefab } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';
import { FailureText, withRetry } from '../FailureMessage';
import { FloatLabel } from './FloatLabel';
import { FloatLabelPool } from './FloatLabelPool';

const POOL_SIZE = 10;

/** Shows the short texts that float over everything, and stacks them. `parent` is the node that gets them. */
export class FloatLabelManager extends Component<{ readonly parent: Node }> {
  private static live: FloatLabelManager | undefined;

  static get Instance(): FloatLabelManager {
    if (!FloatLabelManager.live) throw new Error('FloatLabelManager is used before the launcher has added it');
    return FloatLabelManager.live;
  }

  /** A tip that brings the queue to this length pushes the oldest out. */
  maxTipCount = 3;
  spacing = 70;
  defaultDuration = 2;
  fadeDuration = 0.2;
  /** Seconds after an accepted tip during which others are dropped. */
  clickInterval = 0.2;

  private pool: FloatLabelPool | undefined;
  /** Oldest first. */
  private readonly tipQueue: FloatLabel[] = [];
  private isShowTip = true;

  override onLoad(): void {
    FloatLabelManager.live = this;
  }

  /** The module registry's start hook. It is the first to open "ab_Common", which the game cannot do without. */
  async __start_async_cb_(): Promise<void> {
    const tip = await withRetry(FailureText.Load, () =>
      completed<Prefab>((done) => ZqCore.globalLoader.loadPrefab('ab_Common', 'propTipObj/FloatLabel', done)),
    );
    this.pool = new FloatLabelPool(tip, POOL_SIZE);
  }

  /** Takes the finished text. Dropped before the start hook has run, and hard on the heels of another tip. */
  ShowTip(message: string): void {
    if (!this.isShowTip || !this.pool) return;
    this.isShowTip = false;
    this.after(this.clickInterval, () => {
      this.isShowTip = true;
    });

    const tip = this.pool.PopPfb().requireComponent(FloatLabel);
    this.parts.parent.addChild(tip.node);
    tip.Show(message, this.defaultDuration, this.fadeDuration, (gone) => this.RemovePfb(gone));
    this.tipQueue.push(tip);
    if (this.tipQueue.length > 1) this.UpdateTipPosition();
    if (this.tipQueue.length >= this.maxTipCount) this.tipQueue.shift()?.FadeOutByDestroy();
  }

  RemovePfb(gone: Node): void {
    const index = this.tipQueue.findIndex((tip) => tip.node === gone);
    if (index >= 0) {
      this.tipQueue.splice(index, 1);
      this.UpdateTipPosition();
    }
    this.pool?.PushPfb(gone);
  }

  UpdateTipPosition(): void {
    for (const tip of this.tipQueue) tip.rise(this.spacing);
  }
}
