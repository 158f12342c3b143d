/*
 * Draws one story of the ladder and handles its button. InitTale binds the cell to a story, the
 * story below and the employee, then sets the rung, the heart and the rewards. Whether the reward
 * has been claimed is read from the employee's record each time, both for drawing and on a tap, so
 * the cell keeps no flag of its own. A successful claim or an employee update redraws the rewards
 * and the button.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import type { CJ_employe_level } from '@/config/CJ_ConfigFile';
import { ConfigUtil } from '@/config/ConfigUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, director, type Label, type ListCell, type Node, type VirtualList } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { UseType } from '@/game/items/itemsApi';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { EmployeeEntry } from '../EmployeeManager';
import { rungFill } from './ladder';

export interface TaleReward extends ListCell {
  readonly item: Prop_TotalItem;
  readonly mask: Node;
  /** The caption of a pack whose content is drawn by lot. */
  readonly randomNote: Node;
}

export interface TaleItemParts {
  /** Grows upwards, from the story below to this one. */
  readonly progress: Node;
  readonly unLock: Node;
  readonly txtLv: Label;
  readonly txtName: Label;
  readonly btnDraw: SimpleButton;
  readonly rewardList: VirtualList<TaleReward>;
}

/**
 * The prefab also uses this height for the row and for the foot of the track, so a change here
 * moves all of them together.
 */
export const RUNG = { width: 12, height: 305 } as const;

/** One story. Its button first claims the reward, and from then on plays the story. */
export class TaleItem extends Component<TaleItemParts> {
  /**
   * Both fields are undefined until InitTale runs, and it may bind the same cell to another story
   * later.
   */
  private taleCfg: CJ_employe_level | undefined;
  private employee: EmployeeEntry | undefined;

  override onLoad(): void {
    this.parts.btnDraw.RegisterClickFunction(this.OnDrawTale_ClickCallBack, this);
    // Redraws only rewards and button. The rung and the heart change when InitTale is called
    // again.
    listen(this, EventID.EMPLOYEE_INFO_UPDATE, this.drawRewards);
  }

  InitTale(tale: CJ_employe_level, lower: CJ_employe_level, employee: EmployeeEntry): void {
    const { txtName, txtLv, progress, unLock } = this.parts;
    // Favour 7 between stories of level 5 and 10 gives 0.4, so the bar below becomes 305 * 0.4 =
    // 122 high.
    const fill = rungFill(employee.info.level, tale.level, lower.level);
    this.taleCfg = tale;
    this.employee = employee;
    txtName.text = localize(tlan(tale.story));
    txtLv.text = tale.level;
    progress.setSize(RUNG.width, RUNG.height * fill);
    // The fill is exactly 1 only once the favour has reached this story's level, so the red heart
    // never shows early.
    unLock.active = fill === 1;
    this.drawRewards();
  }

  private drawRewards(): void {
    // An update can arrive before the cell has a story, and the reply to a claim after the cell is
    // gone.
    if (!this.taleCfg || !this.employee || !this.isValid) return;
    const { rewardList, btnDraw } = this.parts;
    const { info } = this.employee;
    // Claims are recorded by the story's level, although the request that makes one sends the
    // story's id.
    const isClaimed = info.reward.includes(this.taleCfg.level);
    rewardList.show(
      PropUtil.GetPropCount_ByConfigObjectParamArr(this.taleCfg.reward),
      ({ item, mask, randomNote }, reward) => {
        item.SetPropCount_model(reward);
        mask.active = isClaimed;
        randomNote.active = ConfigUtil.getConfigByItemId(reward.itemId)?.use_type === UseType.RandomDrop;
      },
    );
    btnDraw.SetLabal(localize(isClaimed ? '阅读' : '领取'));
    // The button looks disabled below the required level, but the click handler tests the level
    // again and answers with a tip.
    btnDraw.SetGray(info.level < this.taleCfg.level);
  }

  /** The second half of a double tap is not meant to play the story. */
  private onClaimed(): void {
    director.touches.renew(this.parts.btnDraw.node);
    this.drawRewards();
  }

  private OnDrawTale_ClickCallBack(): void {
    if (!this.taleCfg || !this.employee) return;
    const { Employee, FloatLabel } = GameLogic.Modules;
    const { id, level, storyID } = this.taleCfg;
    const { info } = this.employee;
    // The claimed test comes first, so a claimed story plays whatever the level. For an unclaimed
    // story of level 5, favour 3 brings the tip and favour 5 sends the claim.
    if (info.reward.includes(level)) ActionCtrl.Instance.PlayDialogue(storyID);
    else if (info.level < level) FloatLabel.ShowTip(localize('好感度不足，请提升等级'));
    else void Employee.req_EmployeeTaleDraw(info.id, id, () => this.onClaimed());
  }
}
