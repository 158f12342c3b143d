/*
 * Draws one skill at one level into whichever parts the cell was built with. Setting a skill
 * stores its id and level, looks up the table row for the pair and fills the parts from it, the
 * icon last. Taps go through the cell's own handler, which passes the skill's id to the owner's
 * callback.
 */
import { Logger } from '@/base/Logger';
import { localize } from '@/base/localization';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import type { CJ_Skill } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { Component, type Label, type Node, type Sprite } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { type Item_Grade_BG, ItemBgURLType, ItemWordURLType } from './Item_Grade_BG';
import type { Item_GradeWord_Img } from './Item_GradeWord_Img';

export enum SkillCLickType {
  /** Tells the owner. */
  Nomal = 0,
  /** Does nothing so far. */
  SkillTip = 1,
}

export interface SkillRef {
  readonly skillId: number;
  /** 0 while the skill is locked. */
  readonly level: number;
}

/** A part's switch is on by default when the part is given. */
export interface Prop_SkillItemParts {
  readonly skillIcon: Sprite;
  readonly isGradeBg?: boolean;
  readonly gradeBg?: Item_Grade_BG;
  readonly isGradeWord?: boolean;
  readonly gradeWord?: Item_GradeWord_Img;
  readonly isShowLockMask?: boolean;
  readonly lockMask?: Node;
  readonly isShowLV?: boolean;
  readonly txtLv?: Label;
  readonly isShowName?: boolean;
  readonly txtName?: Label;
  readonly isShowDes?: boolean;
  readonly txtDes?: Label;
  readonly isClick?: boolean;
  readonly btnClick?: SimpleButton;
  readonly clickType?: SkillCLickType;
}

/** One skill at one level. A locked skill shows its first level. */
export class Prop_SkillItem extends Component<Prop_SkillItemParts> {
  /**
   * These switches are read at each refresh. Turning one off later does not hide its part, which
   * merely keeps what it last showed.
   */
  isGradeBg = this.parts.isGradeBg ?? this.parts.gradeBg !== undefined;
  isGradeWord = this.parts.isGradeWord ?? this.parts.gradeWord !== undefined;
  isShowLockMask = this.parts.isShowLockMask ?? this.parts.lockMask !== undefined;
  isShowLV = this.parts.isShowLV ?? this.parts.txtLv !== undefined;
  isShowName = this.parts.isShowName ?? this.parts.txtName !== undefined;
  isShowDes = this.parts.isShowDes ?? this.parts.txtDes !== undefined;
  isClick = this.parts.isClick ?? this.parts.btnClick !== undefined;
  /**
   * A button alone is not enough for the owner to hear of taps: the type must be given as Nomal.
   */
  clickType = this.parts.clickType ?? SkillCLickType.SkillTip;
  skillData: SkillRef = { skillId: 0, level: 0 };
  skillCfg: CJ_Skill | undefined;
  private onClick: ((skillId: number) => void) | undefined;

  override onLoad(): void {
    // The owner may register before or after this, since its callback is looked up at the tap.
    this.parts.btnClick?.RegisterClickFunction(this.OnResponse_ClickCallBack, this);
  }

  SetSkill(id: number, lv: number): void {
    this.SetSkillData({ skillId: id, level: lv });
  }

  SetSkillData(data: SkillRef): void {
    this.skillData = data;
    this.RefreshSkillInfo();
  }

  RegisterClickFunction(func: (skillId: number) => void, tar: object | undefined): void {
    // Without a target the callback is dropped, and so is the one registered before.
    this.onClick = tar && func.bind(tar);
  }

  RefreshSkillInfo(): void {
    const { gradeBg, gradeWord, lockMask, txtLv, txtName, txtDes } = this.parts;
    const { skillId, level } = this.skillData;
    // The table is keyed by id and level, so skill 12 at level 0 is read from "12#1", and its
    // label says LV:1.
    const lv = level || 1;
    const row = CJTable.Instance.Config_Skill_map.get(`${skillId}#${lv}`);
    // Drawing goes on without a row: grade 0, empty texts and no icon replace what the previous
    // skill left in the cell.
    if (!row) Logger.Error(`Skill has no row ${skillId}#${lv}`);
    this.skillCfg = row;
    if (this.isGradeBg) gradeBg?.SetGradeID(row?.quality ?? 0, ItemBgURLType.SkillBg2);
    if (this.isGradeWord) gradeWord?.SetGradeID(row?.quality ?? 0, ItemWordURLType.SkillGradeWord);
    // Tests the level as given, because lv is already 1 for a locked skill.
    if (this.isShowLockMask && lockMask) lockMask.active = level === 0;
    if (this.isShowLV && txtLv) txtLv.text = row ? `LV:${lv}` : '';
    if (this.isShowName && txtName) txtName.text = row ? localize(tlan(row.name)) : '';
    if (this.isShowDes && txtDes) txtDes.text = row ? localize(tlan(row.desc)) : '';
    this.RefreshSkillIcon();
  }

  RefreshSkillIcon(): void {
    const { skillIcon } = this.parts;
    if (this.skillCfg?.icon) void ResLoadUtil.LoadSkillIcon(this.skillCfg.icon, skillIcon);
    else skillIcon.frame = undefined;
  }

  private OnResponse_ClickCallBack(): void {
    // Both are checked at the tap, so the owner can change them at any time without registering
    // again.
    if (this.isClick && this.clickType === SkillCLickType.Nomal) this.onClick?.(this.skillData.skillId);
  }
}
