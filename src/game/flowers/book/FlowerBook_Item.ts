import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import type { CJ_flower_art, CJ_flower_vase } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node } from '@/engine';
import { ItemWordURLType } from '@/game/items/Item_Grade_BG';
import type { Item_GradeWord_Img } from '@/game/items/Item_GradeWord_Img';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { ImgType, type PropImgSimple } from '@/game/items/PropImgSimple';
import { PropUtil } from '@/game/items/PropUtil';
import { formatNumberWithUnits } from '@/widgets/NumUtil';
import type { Flower_RedPoint } from '../badges/Flower_RedPoint';
import { BookGuide } from '../bookGuide';
import { type FlowerInfoData, FlowerState } from '../Flowers';
import type { FlowerBook_jobs } from '../pictures/FlowerBook_jobs';
import { flowerUnlockText, sourceName } from './unlockText';

export type BookEntry = FlowerInfoData | CJ_flower_vase | CJ_flower_art;

export const isFlowerEntry = (entry: BookEntry): entry is FlowerInfoData => 'flowerID' in entry;
export const isVaseEntry = (entry: BookEntry): entry is CJ_flower_vase => 'vase_grade_id' in entry;
export const isArrangementEntry = (entry: BookEntry): entry is CJ_flower_art => 'neet_vaseid' in entry;

export interface FlowerBook_ItemParts {
  readonly item: Prop_TotalItem;
  readonly imgIcon: PropImgSimple;
  readonly gradeBg: Node;
  readonly gradeWord: Item_GradeWord_Img;
  /** Holds the level and the charm. */
  readonly FlowerUpInfo: Node;
  readonly txtLevel: Label;
  readonly canLevelUp: Node;
  readonly charmValLab: Label;
  readonly flowerVaseInfoNode: Node;
  readonly flowerVaseProgress: Label;
  /** The footer of an arrangement that has been made. */
  readonly madeNode: Node;
  readonly mask: Node;
  /** Holds the lock text. */
  readonly txtNode: Node;
  readonly txtDes: Label;
  readonly jobs: FlowerBook_jobs;
  readonly redPoint: Flower_RedPoint;
}

/** The cell of all three pages of the book. It is recycled across them, so each filling sets every part. */
export class FlowerBook_Item extends Component<FlowerBook_ItemParts> {
  itemID = 0;
  /** Cultivated, in the bag or made before, by the kind of entry. */
  isUnlock = false;

  InitData(entry: BookEntry): void {
    const { item, gradeBg, gradeWord, jobs, FlowerUpInfo, flowerVaseInfoNode, madeNode, redPoint } = this.parts;
    if (isFlowerEntry(entry)) this.UpdateFlower(entry);
    else if (isVaseEntry(entry)) this.UpdateFlowerVase(entry);
    else this.UpdateFlowerArt(entry);

    item.SetPropID(this.itemID);
    item.RegisterClickCallBack(() => this.OnClickCallBack(entry), this);
    jobs.node.active = isFlowerEntry(entry);
    FlowerUpInfo.active = isFlowerEntry(entry) && this.isUnlock;
    flowerVaseInfoNode.active = isVaseEntry(entry) && this.isUnlock;
    madeNode.active = isArrangementEntry(entry) && this.isUnlock;
    gradeBg.active = !isArrangementEntry(entry);
    gradeWord.node.active = gradeBg.active;
    redPoint.SetID(isArrangementEntry(entry) ? 0 : this.itemID);
  }

  private UpdateFlower(entry: FlowerInfoData): void {
    const { Flowers } = GameLogic.Modules;
    const { jobs, mask, txtLevel, canLevelUp, charmValLab, gradeWord } = this.parts;
    const { flowerID, flowerCfg, flowerUnLockData: record } = entry;
    this.showItem(flowerID, ImgType.Flower, record !== null, flowerUnlockText(entry));
    mask.active = Flowers.FlowerState(flowerID) === FlowerState.Lock;
    jobs.setData(flowerCfg.flowers_job);
    gradeWord.SetGradeID(flowerCfg.flower_grade_id, ItemWordURLType.FlowerGradeWord);
    if (!record) return;
    txtLevel.text = record.level;
    canLevelUp.active = Flowers.GetFlowerUpgradeNeed(flowerID).canUpgrade;
    charmValLab.text = formatNumberWithUnits(record.charmVal);
  }

  private UpdateFlowerVase(vase: CJ_flower_vase): void {
    const { collected, total } = GameLogic.Modules.Flowers.vaseCollection(vase.id);
    this.showItem(vase.id, ImgType.FlowerVase, PropUtil.getItemCount_ByItemId(vase.id) > 0, sourceName(vase.jumpid));
    this.parts.flowerVaseProgress.text = `${collected}/${total}`;
    this.parts.gradeWord.SetGradeID(vase.vase_grade_id, ItemWordURLType.FlowerGradeWord);
  }

  private UpdateFlowerArt({ id }: CJ_flower_art): void {
    this.showItem(id, ImgType.FlowerArt, GameLogic.Modules.Flowers.IsFlowerArtUnLock(id), localize('插花获得'));
  }

  private showItem(itemID: number, picture: ImgType, isUnlock: boolean, lockText: string): void {
    const { imgIcon, mask, txtNode, txtDes } = this.parts;
    this.itemID = itemID;
    this.isUnlock = isUnlock;
    imgIcon.imgType = picture;
    imgIcon.SetGray(!isUnlock);
    mask.active = !isUnlock;
    txtNode.active = !isUnlock;
    txtDes.text = lockText;
  }

  private OnClickCallBack(entry: BookEntry): void {
    if (isFlowerEntry(entry)) {
      EventMgr.emit(EventID.FLOWERBOOK_SHOWFLOWERINFO, { Params1: entry });
      GameLogic.Modules.Guide.checkUINextStep(BookGuide.id, BookGuide.step.openFlower);
    } else if (isVaseEntry(entry)) {
      EventMgr.emit(EventID.FLOWERBOOK_SHOWFLOWERVASEINFO, { Params1: entry });
    } else {
      EventMgr.emit(EventID.FLOWERBOOK_SHOWFLOWERARTINFO, { Params1: entry });
    }
  }
}
