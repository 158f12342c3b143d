/*
 * Shows one vase in a small cell with its collection count, and emits the vase's info event on a
 * tap. All of it is set in one InitItem call, with the base class setting the icon before it is
 * turned grey.
 */
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { CJ_flower_vase } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import type { Label } from '@/engine';
import { ItemWordURLType } from '@/game/items/Item_Grade_BG';
import type { Item_GradeWord_Img } from '@/game/items/Item_GradeWord_Img';
import { PropUtil } from '@/game/items/PropUtil';
import { sourceName } from '../book/unlockText';
import { BookItem, type BookItemParts } from './BookItem';

export interface FlowerVaseByBookItemParts extends BookItemParts {
  readonly txtProgress: Label;
  readonly imgQuality: Item_GradeWord_Img;
}

/** A vase, with how many of its flowers are cultivated. */
export class FlowerVaseByBookItem extends BookItem<CJ_flower_vase, FlowerVaseByBookItemParts> {
  InitItem(vase: CJ_flower_vase): void {
    const { comItem, lockMask, txtDesBg, imgQuality, txtProgress } = this.parts;
    const isMissing = PropUtil.getItemCount_ByItemId(vase.id) <= 0;
    // Counted whether or not the vase is held, so a veiled vase can still read 2/5.
    const { collected, total } = GameLogic.Modules.Flowers.vaseCollection(vase.id);
    this.InitBookItem(vase.id, vase);
    lockMask.active = isMissing;
    txtDesBg.active = isMissing;
    // Written for a held vase as well, where it stays unseen because txtDesBg is off.
    this.SetUnLockTxt(sourceName(vase.jumpid));
    comItem.SetIconGray(isMissing);
    imgQuality.SetGradeID(vase.vase_grade_id, ItemWordURLType.FlowerGradeWord);
    txtProgress.text = `${collected}/${total}`;
  }

  protected OnItemClick(vase: CJ_flower_vase): void {
    EventMgr.emit(EventID.FLOWERBOOK_SHOWFLOWERVASEINFO, { Params1: vase });
  }
}
