/*
 * Fills one cell of the book with a flower, a vase or an arrangement and reports taps on it. The
 * owner first sets FlowersBookType, which shows the parts of that kind, and then calls InitData,
 * which picks the update method by the shape of the entry. Those methods work out whether the
 * entry is owned and pass it to refreshLockState, which swaps the kind's footer for the lock text.
 * A tap emits the event of its kind with the entry as payload.
 */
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
import { type FlowerInfoData, FlowerState, FlowersBookType, type FlowerUnlockData } from '../Flowers';
import type { FlowerBook_jobs } from '../pictures/FlowerBook_jobs';
import { flowerUnlockText, sourceName } from './unlockText';

export type BookEntry = FlowerInfoData | CJ_flower_vase | CJ_flower_art;

/**
 * The guards tell the kinds apart by a field name, so flowerID, vase_grade_id and neet_vaseid must
 * each stay unique to one kind of entry.
 */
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

const PICTURE_KINDS: Readonly<Record<FlowersBookType, ImgType>> = {
  [FlowersBookType.Flower]: ImgType.Flower,
  [FlowersBookType.FlowerVase]: ImgType.FlowerVase,
  [FlowersBookType.FlowerArt]: ImgType.FlowerArt,
};

/** The cell of all three pages of the book. It is recycled across them, so set its kind before each filling. */
export class FlowerBook_Item extends Component<FlowerBook_ItemParts> {
  itemID = 0;
  /** Cultivated, in the bag or made before, by the kind of entry. */
  isUnlock = false;

  /** Shows the parts of this kind of entry, and hides those of the others. */
  set FlowersBookType(type: FlowersBookType) {
    const { imgIcon, jobs, FlowerUpInfo, flowerVaseInfoNode, madeNode, gradeBg, gradeWord } = this.parts;
    imgIcon.imgType = PICTURE_KINDS[type];
    jobs.node.active = type === FlowersBookType.Flower;
    // Later on refreshLockState touches just the footer it is given, so the footers of the other
    // two kinds stay off because of these lines.
    FlowerUpInfo.active = type === FlowersBookType.Flower;
    flowerVaseInfoNode.active = type === FlowersBookType.FlowerVase;
    madeNode.active = type === FlowersBookType.FlowerArt;
    // An arrangement shows neither frame nor grade word, which is why UpdateFlowerArt sets no
    // grade.
    gradeBg.active = type !== FlowersBookType.FlowerArt;
    gradeWord.node.active = gradeBg.active;
  }

  /**
   * Needs the FlowersBookType that matches the entry to be set beforehand. The click handler is
   * bound to this entry, so a cell that is to stand for another one has to be filled again.
   */
  InitData(entry: BookEntry): void {
    const { item, redPoint } = this.parts;
    this.itemID = isFlowerEntry(entry) ? entry.flowerID : entry.id;
    if (isFlowerEntry(entry)) this.UpdateFlower(entry);
    else if (isVaseEntry(entry)) this.UpdateFlowerVase(entry);
    else this.UpdateFlowerArt(entry);
    item.SetPropID(this.itemID);
    item.RegisterClickCallBack(() => this.OnClickCallBack(entry), this);
    // An arrangement passes 0 instead of its id, so the id of a flower or vase shown here before
    // does not stay.
    redPoint.SetID(isArrangementEntry(entry) ? 0 : this.itemID);
  }

  private UpdateFlower(entry: FlowerInfoData): void {
    const { jobs, mask, gradeWord, FlowerUpInfo } = this.parts;
    const { flowerID, flowerCfg, flowerUnLockData: record } = entry;
    this.refreshLockState(FlowerUpInfo, record !== null);
    this.SetMaskDes(flowerUnlockText(entry));
    // Must follow refreshLockState, which has just veiled a flower without a record. If its state
    // is not Lock the veil goes again, but the icon stays grey and the lock text stays up, so a
    // flower that is merely not cultivated yet differs from a locked one.
    mask.active = GameLogic.Modules.Flowers.FlowerState(flowerID) === FlowerState.Lock;
    jobs.setData(flowerCfg.flowers_job);
    gradeWord.SetGradeID(flowerCfg.flower_grade_id, ItemWordURLType.FlowerGradeWord);
    // Without a record the labels keep their old level and charm, but they sit in the footer that
    // has just been hidden.
    if (!record) return;
    this.RefreshFlowerLevelState(record);
    this.refreshFlowerCharmValue(record);
  }

  private RefreshFlowerLevelState({ flowerId, level }: FlowerUnlockData): void {
    this.parts.txtLevel.text = level;
    this.parts.canLevelUp.active = GameLogic.Modules.Flowers.GetFlowerUpgradeNeed(flowerId).canUpgrade;
  }

  private refreshFlowerCharmValue({ charmVal }: FlowerUnlockData): void {
    this.parts.charmValLab.text = formatNumberWithUnits(charmVal);
  }

  private UpdateFlowerVase(vase: CJ_flower_vase): void {
    this.UpdateProgress(vase);
    this.SetMaskDes(sourceName(vase.jumpid));
    this.refreshLockState(this.parts.flowerVaseInfoNode, PropUtil.getItemCount_ByItemId(vase.id) > 0);
    this.parts.gradeWord.SetGradeID(vase.vase_grade_id, ItemWordURLType.FlowerGradeWord);
  }

  private UpdateProgress({ id }: CJ_flower_vase): void {
    const { collected, total } = GameLogic.Modules.Flowers.vaseCollection(id);
    this.parts.flowerVaseProgress.text = `${collected}/${total}`;
  }

  /**
   * Asks Flowers and not the bag, so an arrangement can count as made here while
   * FlowerArtByBookItem veils it because none is held.
   */
  private UpdateFlowerArt({ id }: CJ_flower_art): void {
    this.SetMaskDes(localize('插花获得'));
    this.refreshLockState(this.parts.madeNode, GameLogic.Modules.Flowers.IsFlowerArtUnLock(id));
  }

  /** The footer of an owned entry takes the place of the lock text. */
  private refreshLockState(footer: Node, isUnlock: boolean): void {
    this.isUnlock = isUnlock;
    footer.active = isUnlock;
    this.SetMaskActive(!isUnlock);
  }

  private SetMaskActive(active: boolean): void {
    const { imgIcon, mask, txtNode } = this.parts;
    imgIcon.SetGray(active);
    mask.active = active;
    txtNode.active = active;
  }

  private SetMaskDes(lockText: string): void {
    this.parts.txtDes.text = lockText;
  }

  /**
   * Runs for locked entries too, so the payload may be something the player does not own. The
   * tutorial step is reported for flowers alone, after the event.
   */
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
