/*
 * Drives one card from face down to open. `SetProp` stores the reward and the callback, loads the
 * skeleton and leaves the card paused at its turn; a tap or `autoPlay` then starts `doPlay`. From
 * there the ends of the animations carry control: the first brings out the reward, the second
 * reports the card as shown. `isopend` is set on both ways to open, so a card opens and reports
 * through one of them.
 */
import { Component, type Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { uiSpineUrls } from '@/widgets/SimpleAnim';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleSpine, TrackEntry } from '@/widgets/SimpleSpine';

export interface LotteryCardParts {
  /** The name of its skeleton on the CDN. */
  readonly skeleton: string;
  readonly anim: SimpleSpine;
  /** Stands in for a skeleton that could not be loaded. */
  readonly plainFace: Node;
  readonly prop: Prop_TotalItem;
  readonly btn: SimpleButton;
}

const TURNING = 'play1';
const SHOWING = 'play2';
const RESTING = 'idle';
const SECONDS_PER_POSITION = 0.1;

/** One reward of a draw, face down until it is turned over. */
export class LotteryCard extends Component<LotteryCardParts> {
  /**
   * Set as soon as the turn starts, not when it ends, so a second tap during the animation does
   * nothing.
   */
  private isopend = false;
  private showProp: PropCount_Model | undefined;
  private _playDoneCallBack: (() => void) | undefined;

  /** Lays the card face down. If its skeleton fails it lies open instead, and counts as shown. */
  async SetProp(reward: PropCount_Model, isauto: boolean, onShown: () => void): Promise<void> {
    const { anim, skeleton, btn } = this.parts;
    this.showProp = reward;
    this._playDoneCallBack = onShown;
    const isLoaded = await anim.async_do_loadRemoteSpine(uiSpineUrls(skeleton), false).then(
      () => true,
      () => false,
    );
    // The card may have been destroyed while the skeleton loaded.
    if (!this.isValid) return;
    if (!isLoaded) return this.lieOpen();
    this.Reset();
    // An automatic card gets no click handler and waits for `autoPlay`.
    if (!isauto) btn.RegisterClickFunction(this.doPlay, this);
  }

  /**
   * `position` may be a fraction: 4.5 gives a delay of 0.45 seconds. A card that already lies open
   * ignores the call, through the guard in `doPlay`.
   */
  autoPlay(position: number): void {
    this.after(position * SECONDS_PER_POSITION, () => this.doPlay());
  }

  private Reset(): void {
    const { anim } = this.parts;
    anim.SetAnimation(TURNING);
    anim.SetPaused(true);
  }

  private doPlay(): void {
    if (this.isopend) return;
    const { anim } = this.parts;
    this.isopend = true;
    // `Reset` left the animation paused, so without this the turn would not run and the reward
    // would stay hidden.
    anim.SetPaused(false);
    anim.SetAnimation(TURNING);
    anim.AddAnimation(SHOWING, false);
    anim.AddAnimation(RESTING, true);
    anim.SetComplete((_anim, entry) => this.onPlayComplete(entry));
  }

  /**
   * Ends of the resting animation match neither branch, so its looping has no effect here.
   */
  private onPlayComplete({ animation }: TrackEntry): void {
    if (animation.name === TURNING) this.showReward();
    else if (animation.name === SHOWING) this._playDoneCallBack?.();
  }

  private showReward(): void {
    const { prop } = this.parts;
    prop.node.active = true;
    if (this.showProp) prop.SetPropCount_model(this.showProp);
  }

  private lieOpen(): void {
    // Makes a later `doPlay` return at once; otherwise the callback could run twice for one card.
    this.isopend = true;
    this.parts.plainFace.active = true;
    this.showReward();
    this._playDoneCallBack?.();
  }
}
