import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { type Node, stopTweensOf, tween } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import { uiSpineUrls } from '../SimpleAnim';
import type { SimpleSpine } from '../SimpleSpine';

interface SwitchSceneParts {
  readonly spineContent: SimpleSpine;
  /** Fades in and out in place of a skeleton that cannot be played. */
  readonly plainCover: Node;
}

const SKELETON = 'zhuangchang';
const ANIMATIONS = ['in', 'idle', 'out'];
/** The screen height that the skeleton covers without being enlarged. */
const SKELETON_HEIGHT = 1760;
/** How long a scene change waits for the skeleton's files. */
const PATIENCE_SECONDS = 2;
const FADE_SECONDS = 0.3;

/**
 * The curtain that covers every change of scene. It posts `SWITCH_SCENE_CALLCLOSE_DONE` once the screen is covered,
 * opens on `SWITCH_SCENE_CALLOPEN`, and then posts `SWITCH_SCENE_ANIM_DONE`. Open it with `showCurtain`.
 */
export class SwitchSceneView extends UIViewBase<SwitchSceneParts> {
  private form: 'waiting' | 'skeleton' | 'plain' = 'waiting';

  override OnEnterStart(): void {
    const { spineContent } = this.parts;
    const cover = () => this.cover();
    EventMgr.on(EventID.SWITCH_SCENE_CALLOPEN, this.uncover, this);
    spineContent.SetComplete((_spine, entry) => this.onCompleted(entry.animation.name));
    spineContent.do_loadRemoteSpine(uiSpineUrls(SKELETON), cover, cover);
    this.after(PATIENCE_SECONDS, cover);
  }

  private cover(): void {
    if (this.form !== 'waiting') return;
    const { spineContent } = this.parts;
    this.form = ANIMATIONS.every((name) => spineContent.spine.hasAnimation(name)) ? 'skeleton' : 'plain';
    if (this.form === 'plain') {
      this.fade(255, 'in');
      return;
    }
    spineContent.node.set({ active: true, scale: Math.max(1, this.node.height / SKELETON_HEIGHT) });
    spineContent.SetAnimation('in');
    spineContent.AddAnimation('idle', true);
  }

  private uncover(): void {
    if (this.form === 'skeleton') {
      this.parts.spineContent.SetAnimation('out');
      return;
    }
    this.form = 'plain';
    this.fade(0, 'out');
  }

  private fade(opacity: number, standsFor: string): void {
    const { plainCover } = this.parts;
    stopTweensOf(plainCover);
    tween(plainCover)
      .to(FADE_SECONDS, { opacity })
      .call(() => this.onCompleted(standsFor))
      .start();
  }

  private onCompleted(animation: string): void {
    if (animation === 'in') EventMgr.emit(EventID.SWITCH_SCENE_CALLCLOSE_DONE);
    if (animation !== 'out') return;
    try {
      EventMgr.emit(EventID.SWITCH_SCENE_ANIM_DONE);
    } finally {
      // A listener that throws must not leave the curtain blocking every touch.
      this.SelfClose();
    }
  }
}
