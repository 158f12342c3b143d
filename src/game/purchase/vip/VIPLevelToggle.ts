import { showRemotePicture } from '@/base/ResLoadUtil';
import { Component, type Node, type Sprite } from '@/engine';
import { NetConfig } from '@/net/NetConfig';
import type { SimpleToggle } from '@/widgets/SimpleToggle';

export interface VIPLevelToggleParts {
  readonly toggle: SimpleToggle;
  /** The level's medal as it usually looks, and while it is chosen. */
  readonly VIP_v1_btn01: Sprite;
  readonly VIP_v1_btn02: Sprite;
  /** Marks a claimed gift. */
  readonly tag: Node;
  /** Marks a gift that is waiting. */
  readonly hongdian: Node;
}

/** One level in the strip of the VIP screen. */
export class VIPLevelToggle extends Component<VIPLevelToggleParts> {
  showLevel(level: number): void {
    void showRemotePicture(this.parts.VIP_v1_btn01, NetConfig.uiview_res_full(`vip/VIP${level}-1`));
    void showRemotePicture(this.parts.VIP_v1_btn02, NetConfig.uiview_res_full(`vip/VIP${level}-2`));
  }

  mark(isReached: boolean, isClaimed: boolean): void {
    this.parts.tag.active = isClaimed;
    this.parts.hongdian.active = isReached && !isClaimed;
  }
}
