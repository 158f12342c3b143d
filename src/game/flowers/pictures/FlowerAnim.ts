import { Component, type Node, Skeleton } from '@/engine';
import { FlowerSpineType, SBLoader } from '@/game/map/SBLoader';
import type { SimpleSpine } from '@/widgets/SimpleSpine';
import { FlowerSpineAnimName, FlowerUtil } from '../FlowerUtil';

/**
 * An animated flower for a screen, with its foot at the node's origin. There is nothing to play or tint until a load
 * has ended, so do both from its callback. Of overlapping loads, the one asked for last wins.
 */
export class FlowerAnim extends Component<{ readonly spine: SimpleSpine }> {
  readonly spine = this.parts.spine;
  private latestLoad = 0;

  async LoadFlowerSpine(flowerId: number, callback?: () => void, target?: object, isBig = false): Promise<void> {
    const load = ++this.latestLoad;
    this.node.destroyAllChildren();
    const row = FlowerUtil.getFlowerConfigByFlowerId(flowerId);
    if (!row) return;
    const size = isBig ? FlowerSpineType.big : FlowerSpineType.Small;
    const clone = await SBLoader.Instance.loadFlowerClone(row.view_url, size);
    if (!clone) return;
    if (load !== this.latestLoad || !this.isValid) {
      clone.destroy();
      return;
    }
    this.adopt(clone);
    callback?.call(target);
  }

  Player_A0ToAIdle(): void {
    this.play(FlowerSpineAnimName.a0);
  }

  Player_AIdle(): void {
    this.play(FlowerSpineAnimName.aidle);
  }

  Player_AIdleToBIdle(): void {
    this.play(FlowerSpineAnimName.ab);
  }

  Player_BIdle(): void {
    this.play(FlowerSpineAnimName.bidle);
  }

  Player_BIdleToCIdle(): void {
    this.play(FlowerSpineAnimName.bc);
  }

  Player_CIdle(): void {
    this.play(FlowerSpineAnimName.cidle);
  }

  Player_ABCIdleToCIdle(): void {
    this.play(FlowerSpineAnimName.ac);
  }

  play(key: FlowerSpineAnimName): void {
    FlowerUtil.playGrowth(this.spine, key);
  }

  /** Also calls off a load that is under way. */
  ClearAnim(): void {
    this.latestLoad++;
    this.spine.ClearAnim();
  }

  SetScale(scale: number): void {
    this.node.scale = scale;
  }

  /** A grey flower also stands still. */
  SetGrayscale(gray: boolean): void {
    this.spine.SetGrayscale(gray);
    this.spine.SetPaused(gray);
  }

  private adopt(clone: Node): void {
    const skeleton = clone.findComponent(Skeleton);
    if (skeleton) this.spine.setSkeleton(skeleton);
    this.node.addChild(clone);
  }
}
