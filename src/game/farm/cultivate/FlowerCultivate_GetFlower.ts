/*
 * Shows the name of the flower just harvested and lets the player share it, jump onward or go
 * back. The handlers are set once on load, while InitFlower fills the page anew for each harvest.
 */
import { GameLogic } from '@/core/GameLogic';
import { JumpStartID } from '@/core/jump/Jump';
import { Component } from '@/engine';
import { FlowerUtil } from '@/game/flowers/FlowerUtil';
import type { SharePanel } from '@/game/flowers/share/SharePanel';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { CultivateStep, catchStep } from './cultivateGuide';
import type { NamePlate } from './NamePlate';

export interface GetFlowerParts {
  readonly namePlate: NamePlate;
  readonly btnJump: SimpleButton;
  /** Back to the cards; the view handles it. */
  readonly btnClose: SimpleButton;
  /** Shares. */
  readonly btnFX: SimpleButton;
  readonly fxContent: SharePanel;
}

/** Presents a flower that has just been cultivated. */
export class FlowerCultivate_GetFlower extends Component<GetFlowerParts> {
  override onLoad(): void {
    const { btnJump, btnClose, btnFX, fxContent } = this.parts;
    btnJump.RegisterClickFunction(() => GameLogic.Modules.Jumpto.UIViewJumpTo(JumpStartID.CultivateGet), this);
    btnFX.RegisterClickFunction(() => fxContent.share(), this);
    // Only the button is registered here; FlowerCultivateView handles the click and reports the
    // step.
    catchStep(CultivateStep.Back, btnClose.node);
  }

  InitFlower(flowerId: number): void {
    this.parts.namePlate.show(flowerId);
    // The share panel gets a number in any case: a flower without a config or a share id falls
    // back to 0.
    this.parts.fxContent.initSharePanelItems(FlowerUtil.getFlowerConfigByFlowerId(flowerId)?.shareid ?? 0);
  }
}
