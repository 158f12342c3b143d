/*
 * Shows one flower in a small cell and emits its info event on a tap. InitItem sets the icon and
 * the click through the base class, then UpdateFlowerState splits on the unlock record: with one,
 * SetLevelInfo fills level, seed bar and upgrade mark; without one, the cell shows the lock text.
 * The values are read at that moment, so a change to the flower needs another InitItem.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { firstAmount } from '@/config/ConfigUtil';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node, ProgressBar } from '@/engine';
import { ItemWordURLType } from '@/game/items/Item_Grade_BG';
import type { Item_GradeWord_Img } from '@/game/items/Item_GradeWord_Img';
import type { PropImgSimple } from '@/game/items/PropImgSimple';
import { flowerUnlockText } from '../book/unlockText';
import { type FlowerInfoData, FlowerState, type FlowerUnlockData } from '../Flowers';
import { BookItem, type BookItemParts } from './BookItem';

export interface FlowerByBookItemParts extends BookItemParts {
  readonly lvNode: Node;
  readonly txtLv: Label;
  readonly progressBar: ProgressBar;
  /** Shown while the level step is affordable. */
  readonly transLevelUp: Node;
  readonly imgQuality: Item_GradeWord_Img;
  readonly levelUpNeedIcon: PropImgSimple;
}

/** A flower with its level, and how near the player is to the next. */
export class FlowerByBookItem extends BookItem<FlowerInfoData, FlowerByBookItemParts> {
  InitItem(entry: FlowerInfoData): void {
    this.InitBookItem(entry.flowerID, entry);
    this.UpdateFlowerState(entry);
  }

  protected OnItemClick(entry: FlowerInfoData): void {
    EventMgr.emit(EventID.FLOWERBOOK_SHOWFLOWERINFO, { Params1: entry });
  }

  private UpdateFlowerState(entry: FlowerInfoData): void {
    const { comItem, lvNode, progressBar, transLevelUp, txtDesBg, lockMask, imgQuality } = this.parts;
    const record = entry.flowerUnLockData;
    lvNode.active = record !== null;
    txtDesBg.active = !record;
    // The veil goes by the flower's state and the lock text by the record, so a flower in state
    // UnLock without a record is grey and reads 未培育 but has no veil.
    lockMask.active = GameLogic.Modules.Flowers.FlowerState(entry.flowerID) === FlowerState.Lock;
    // Bar and upgrade mark are cleared first because SetLevelInfo, which may turn them on, is
    // skipped without a record.
    progressBar.node.active = false;
    transLevelUp.active = false;
    if (record) this.SetLevelInfo(record);
    else this.SetUnLockTxt(flowerUnlockText(entry));
    comItem.SetIconGray(!record);
    imgQuality.SetGradeID(entry.flowerCfg.flower_grade_id, ItemWordURLType.FlowerGradeWord);
  }

  private SetLevelInfo({ flowerId, level }: FlowerUnlockData): void {
    const { Flowers } = GameLogic.Modules;
    const { txtLv, progressBar, levelUpNeedIcon, transLevelUp } = this.parts;
    const { isMaxLv, canUpgrade, needItem } = Flowers.GetFlowerUpgradeNeed(flowerId);
    const [seeds] = needItem ?? [];
    txtLv.text = level;
    // With 12 seeds held of 20 needed the bar stands at 0.6. Without a needed item the fraction is
    // left as it was.
    if (seeds) this.SetProgressBar(seeds.ihava / seeds.need);
    levelUpNeedIcon.SetPropID(firstAmount(Flowers.getFlowerLvCfg(flowerId)?.seed_reward)?.itemId ?? 0);
    transLevelUp.active = canUpgrade;
    progressBar.node.active = !isMaxLv;
  }
}
