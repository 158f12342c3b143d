/*
 * Shows a reward bubble over a tapped box and hides it again on the next tap. `Show` fills the
 * bubble, activates the node, and only then measures and places it.
 */
import { Button, Component, clamp, director, type Node, scheduler } from '@/engine';
import { UIManager } from '@/ui/UIManager';
import type { ProgressRewardRow } from './ProgressRewardManager';
import type { RewardRow } from './RewardRow';

export interface ProgressRewardTipParts {
  /** The bubble. */
  readonly posNode: Node;
  readonly content: RewardRow;
}

const ABOVE_BOX = 60;
const SIDE_MARGIN = 16;

/** A bubble that lists what a milestone's box holds. Its node covers the view, and any tap puts it away. */
export class ProgressRewardTip extends Component<ProgressRewardTipParts> {
  override onLoad(): void {
    this.node.addComponent(Button, { pressScale: 1 }).clicked.on(() => this.clickBg());
  }

  Show(itemNode: Node, cfg: Pick<ProgressRewardRow, 'target_reward'>, y = ABOVE_BOX, x = 0): void {
    const { posNode, content } = this.parts;
    content.show(cfg.target_reward);
    this.node.active = true;
    // The bubble's width depends on the rewards just filled in, so layout must run before
    // `posNode.width` is read below.
    scheduler.flushLayout();
    const views = UIManager.Instance;
    const place = views.Convert2UIViewPos(itemNode).plus({ x, y });
    // How far the bubble may sit from the centre: a screen of 750 and a bubble of 300 give 225 -
    // 16 = 209. A bubble too wide for the margins gets 0 and is centred.
    const reach = Math.max(0, (director.screenSize.width - posNode.width) / 2 - SIDE_MARGIN);
    posNode.worldPosition = views.node.localToWorld({ x: clamp(place.x, -reach, reach), y: place.y });
  }

  clickBg(): void {
    this.node.active = false;
  }
}
