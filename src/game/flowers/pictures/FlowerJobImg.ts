import { addOrGetComponent } from '@/base/NodeUtil';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import { Component, Sprite } from '@/engine';
import { FlowerUtil } from '../FlowerUtil';

/** The icon of a flower's job, or of the area of the tour that favours that job. */
export class FlowerJobImg extends Component<{ readonly jobid?: number } | void> {
  jobid = this.parts?.jobid ?? 1;
  private readonly sprite = addOrGetComponent(this.node, Sprite);

  override onEnable(): void {
    void this.refreshIcon();
  }

  /** 0 clears the icon. */
  SetJobID(jid: number): void {
    this.jobid = jid;
    void this.refreshIcon();
  }

  SetFlowerID(flowerid: number): void {
    this.SetJobID(FlowerUtil.getFlowerConfigByFlowerId(flowerid)?.flowers_job ?? 0);
  }

  SetGray(gray: boolean): void {
    this.sprite.grayscale = gray;
  }

  /** An icon that arrives shows its node, unless the owner has hidden the node while it was on its way. */
  private async refreshIcon(): Promise<void> {
    if (this.jobid <= 0) {
      this.sprite.frame = undefined;
      return;
    }
    const wasHidden = !this.node.active;
    const arrived = await ResLoadUtil.LoadGradebg(`flower_job_${this.jobid}`, this.sprite, { keepOld: true });
    if (arrived && wasHidden && this.isValid) this.node.active = true;
  }
}
