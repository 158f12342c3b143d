/*
 * Fills the panel of a locked flower from its config row. One `jumpid` gives both the source's
 * name, shown on the label and on the button, and the place a tap leads to.
 */
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { sourceName } from '../../book/unlockText';
import type { FlowerInfoData } from '../../Flowers';

/** Leads to where a flower's card is obtained. */
export class FlowerInfoByLockStateView extends Component<{
  readonly txtGetLabel: Label;
  readonly btnGet: SimpleButton;
}> {
  InitInfoView({ flowerCfg: { jumpid } }: FlowerInfoData): void {
    const { txtGetLabel, btnGet } = this.parts;
    txtGetLabel.text = sourceName(jumpid);
    btnGet.SetLabal(sourceName(jumpid));
    btnGet.RegisterClickFunction(() => GameLogic.Modules.Jumpto.ItemJumpTo(jumpid), this);
  }
}
