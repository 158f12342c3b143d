/*
 * Fills a panel for one flower from its config row and the player's progress. The name and grade
 * are set at once, while the idle animation and the grey tint sit in a callback that is handed to
 * the spine loader.
 */
import { localize } from '@/base/localization';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import { ItemWordURLType } from '@/game/items/Item_Grade_BG';
import type { Item_GradeWord_Img } from '@/game/items/Item_GradeWord_Img';
import { PropUtil } from '@/game/items/PropUtil';
import { type FlowerInfoData, FlowerState } from '../Flowers';
import type { FlowerAnim } from './FlowerAnim';

export interface FlowerSpinPanelParts {
  readonly flowerSpine: FlowerAnim;
  readonly nameNode: Node;
  readonly imgQuality: Item_GradeWord_Img;
  readonly txtName: Label;
}

/** A big flower in bloom with its name and grade. One that is not cultivated stands grey and still. */
export class FlowerSpinPanel extends Component<FlowerSpinPanelParts> {
  InitInfoView({ flowerID, flowerCfg }: FlowerInfoData): void {
    const { flowerSpine, imgQuality, txtName } = this.parts;
    txtName.text = localize(PropUtil.GetPropName(flowerID));
    imgQuality.SetGradeID(flowerCfg.flower_grade_id, ItemWordURLType.FlowerGradeWord);
    // The state is looked up when `bloom` runs, not when the panel is filled. Every state other
    // than `Cultivate` gives grey.
    const bloom = () => {
      flowerSpine.Player_CIdle();
      flowerSpine.SetGrayscale(GameLogic.Modules.Flowers.FlowerState(flowerID) !== FlowerState.Cultivate);
    };
    void flowerSpine.LoadFlowerSpine(flowerID, bloom, this, true);
  }

  changeNameNode_Y(y: number): void {
    this.parts.nameNode.y = y;
  }
}
