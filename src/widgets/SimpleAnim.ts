import { StringIsEmpty } from '@/base/functions';
import type { SkeletonUrls } from '@/base/ResLoadUtil';
import { Component } from '@/engine';
import { NetConfig } from '@/net/NetConfig';
import type { SimpleSpine } from './SimpleSpine';

const DEFAULT_ANIMATION = 'animation';

/** The files of an interface animation: each has a folder of its own name in the CDN folder "uiview_spine". */
export function uiSpineUrls(spineName: string): SkeletonUrls {
  const file = (extension: string) => NetConfig.uiview_spine_full(`${spineName}/${spineName}`, extension);
  return [file('.atlas'), file('.json'), file('.png'), `${spineName}.png`];
}

/** An interface animation that is loaded by its name and plays as soon as it is there. */
export class SimpleAnim extends Component<{ readonly spine: SimpleSpine }> {
  readonly spine = this.parts.spine;
  defaultAnimName = DEFAULT_ANIMATION;
  isLoopAnim = false;
  private onLoaded: (() => void) | undefined;
  private playComplete: ((anim: SimpleAnim) => void) | undefined;

  override onLoad(): void {
    this.spine.RegisterSpLoadAction(this.OnSpineLoadDone_EventCallBack, this);
  }

  /** `func` runs on `tar` once the animation has begun, to queue a follow-up; without a target it is not called. */
  LoadSpine(
    spineName: string,
    aniName = DEFAULT_ANIMATION,
    isLoop = false,
    func?: (spine: SimpleSpine) => void,
    tar?: object,
  ): void {
    this.onLoaded = () => tar && func?.call(tar, this.spine);
    this.defaultAnimName = aniName;
    this.isLoopAnim = isLoop;
    this.spine.do_loadRemoteSpine(uiSpineUrls(spineName));
  }

  ClearAnim(): void {
    this.spine.ClearAnim();
  }

  SetPlayComplete(complete: ((anim: SimpleAnim) => void) | undefined, tar?: object): void {
    this.playComplete = complete?.bind(tar);
  }

  private OnSpineLoadDone_EventCallBack(): void {
    this.spine.SetComplete(() => this.playComplete?.(this));
    if (!StringIsEmpty(this.defaultAnimName)) this.spine.SetAnimation(this.defaultAnimName, this.isLoopAnim);
    this.onLoaded?.();
  }
}
