/*
 * Draws one board record as a row. setData takes the description and the score from the `task` row
 * found by taskId, and the icon and stars from the record's own guildTask row. It sets the same
 * parts on each call, including those to be hidden, so a row can be given another task. The
 * details view uses this row too, and adjusts the head afterwards.
 */
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node, type RichText } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import { SimpleButton } from '@/widgets/SimpleButton';
import type { GuildMatch_svrMatchItemData } from '../GuildMatch_svrMatchItemData';
import { GuildMatchManager } from '../GuildMatchManager';
import { TaskIconType } from '../guildmatchApi';

export interface TaskItemParts {
  /** The plate of `aimImg`. */
  readonly aimNode: Node;
  readonly aimImg: PropImgSimple;
  readonly item: Prop_TotalItem;
  /** The holder's head, which opens their card. */
  readonly headNode: UserInfo_item;
  readonly starContent: Node;
  /**
   * Makes a new star per call, for showStars to add as needed.
   */
  readonly starImg: () => Node;
  readonly numLab: Label;
  readonly descLab: Label;
  readonly scoreLab: RichText;
  readonly ownImg: Node;
}

/** One task of the board. Where the row is a button, a tap opens the task's details. */
export class GuildMatchTaskItem extends Component<TaskItemParts> {
  readonly headNode = this.parts.headNode.node;

  setData(task: GuildMatch_svrMatchItemData): void {
    const { ownImg, headNode, numLab, descLab } = this.parts;
    const row = CJTable.Instance.Config_task_map.get(task.taskId);
    // The handler holds on to this task, so it is registered again whenever the row gets another
    // one. A row without a button skips this.
    this.getComponent(SimpleButton)?.RegisterClickFunction(
      () => UIManager.Instance.Open(ViewType.GuildMatchTaskInfoView, { params: task }),
      this,
    );
    this.showIcon(task);
    ownImg.active = task.isMe;
    this.headNode.active = task.playerData !== undefined;
    if (task.playerData) headNode.SetData(task.playerData);
    this.showStars(task.grade);
    // Progress beyond the goal is capped: 12 of 10 reads 10/10.
    numLab.text = `${Math.min(task.curCnt, task.needCnt)}/${task.needCnt}`;
    descLab.text = tlan(row?.desc ?? '');
    // The score comes from the first reward entry, and is 0 if the row or its rewards are missing.
    this.showScore(task, row?.reward[0]?.int(1) ?? 0);
  }

  private showIcon({ cfg }: GuildMatch_svrMatchItemData): void {
    const { aimNode, aimImg, item } = this.parts;
    // Without a configuration row the id is 0 and the item cell is shown, not the picture.
    const itemId = cfg?.iconValue ?? 0;
    const isPicture = cfg?.iconType === TaskIconType.Picture;
    aimNode.active = isPicture;
    item.node.active = !isPicture;
    if (isPicture) aimImg.SetPropID(itemId);
    else item.SetPropCount_model({ itemId, count: GameLogic.Modules.Bag.getCountByItem(itemId) });
  }

  private showStars(grade: number): void {
    const { starContent, starImg } = this.parts;
    // Stars are added but not removed: a row that showed 5 and now needs 3 keeps its 5 nodes and
    // hides the last two.
    while (starContent.children.length < grade) starContent.addChild(starImg());
    for (const [index, star] of starContent.children.entries()) star.active = index < grade;
  }

  private showScore({ cfg }: GuildMatch_svrMatchItemData, score: number): void {
    const match = GuildMatchManager.Instance;
    // The bonus needs an item icon whose id is among the special flowers. A picture with the same
    // number does not count, nor does anything before matchData is there.
    const isSpecial = cfg?.iconType === TaskIconType.Item && match.matchData?.specialFlowers.includes(cfg.iconValue);
    this.parts.scoreLab.text = wlan(localize('积分：{0}'), score) + (isSpecial ? match.rateTxt(score) : '');
  }
}
