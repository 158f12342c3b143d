/*
 * Plays a looping demonstration, watering for play type 4 and planting for any other, and holds
 * back the closing button until it has run for a while. The animation and the look of the button
 * start at scale 0 and grow in one after the other. A tap on the real button calls the opener's
 * playClose and then closes the view.
 */
import { type Node, tween } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import { uiSpineUrls } from '@/widgets/SimpleAnim';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleSpine } from '@/widgets/SimpleSpine';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.ActionFieldSpineView]: readonly [playType: number, playClose: () => void];
  }
}

export interface ActionFieldSpineParts {
  readonly spine: SimpleSpine;
  /** Looks like the button, and grows in its place. */
  readonly scaleNode: Node;
  readonly trueBtn: SimpleButton;
}

const WATERING_DEMO = 4;
const GROW_SECONDS = 1;
const WATCH_SECONDS = 3;

/** Shows how to plant or how to water by dragging, and then hands over to the field. */
export class ActionFieldSpineView extends UIViewBase<ActionFieldSpineParts, ViewType.ActionFieldSpineView> {
  override OnEnterStart(): void {
    const { spine, scaleNode, trueBtn } = this.parts;
    const [playType] = this.GetParam();
    const playName = playType === WATERING_DEMO ? 'jiaoshui' : 'zhongzhi';
    trueBtn.RegisterClickFunction(this.onClose, this);
    scaleNode.scale = 0;
    spine.node.scale = 0;
    spine.SetPaused(true);
    spine.do_loadRemoteSpine(uiSpineUrls('field_demo'), () => spine.SetAnimation(playName, true));
    void this.play();
  }

  /**
   * Takes about 5 seconds: 1 to grow the animation, 3 of watching, 1 to grow the look of the
   * button. The real button becomes active only after that, so taps during the growth do nothing.
   * The remote animation loads alongside, and this sequence does not wait for it.
   */
  private async play(): Promise<void> {
    const { spine, scaleNode, trueBtn } = this.parts;
    await growIn(spine.node, 0);
    spine.SetPaused(false);
    await growIn(scaleNode, WATCH_SECONDS);
    trueBtn.node.active = true;
    scaleNode.active = false;
  }

  private onClose(): void {
    const [, playClose] = this.GetParam();
    playClose();
    this.SelfClose();
  }
}

function growIn(target: Node, delay: number): Promise<void> {
  return tween(target).delay(delay).to(GROW_SECONDS, { scale: 1 }, { easing: 'elasticOut' }).play();
}
