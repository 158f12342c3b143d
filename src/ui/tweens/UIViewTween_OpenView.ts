import { type Clip, ClipPlayer, Component, director, type EasingName, tween } from '@/engine';

export type TweenEaseType = EasingName;

export interface ViewTweenParts {
  /** Played when the view enters. */
  readonly openClip?: Clip;
  /** Where the clip plays; by default on this node. */
  readonly playAnimation?: ClipPlayer;
}

/** A view's enter and close animation. It sits on the node that moves, below the root of a view with `useViewAnim`. */
export class UIViewTween_OpenView extends Component<ViewTweenParts> {
  /** The settings of the scale pop. */
  duration = 0.35;
  openEase: TweenEaseType = 'backOut';
  closeEase: TweenEaseType = 'backIn';
  openScale = 1;
  closeScale = 0;

  async PlayOpenAnim(): Promise<true> {
    const { openClip, playAnimation } = this.parts;
    if (!openClip) return true;
    const player = playAnimation ?? this.getComponent(ClipPlayer) ?? this.node.addComponent(ClipPlayer);
    player.addClip(openClip);
    player.play(openClip.name);
    await new Promise((resolve) => player.finished.once(resolve));
    return true;
  }

  /** Views close at once. */
  async PlayCloseAnim(): Promise<true> {
    return true;
  }

  /** The pop starts after the next draw, so that the slow frame which built the view does not eat into it. */
  async PlayOpen(): Promise<true> {
    this.node.scale = this.closeScale;
    await new Promise<void>((resolve) => director.afterDraw.once(resolve));
    return this.pop(this.openScale, this.openEase);
  }

  PlayClose(): Promise<true> {
    this.node.scale = this.openScale;
    return this.pop(this.closeScale, this.closeEase);
  }

  private async pop(scale: number, easing: TweenEaseType): Promise<true> {
    await tween(this.node).to(this.duration, { scale }, { easing }).play();
    return true;
  }
}
