import { StringIsEmpty } from '@/base/functions';
import { Logger } from '@/base/Logger';
import { addOrGetComponent } from '@/base/NodeUtil';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import type { CJ_item_grade_config } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { Component, type Node, Sprite } from '@/engine';

/** The kinds that end in 2 are round. */
export enum ItemBgURLType {
  None = 0,
  PropBg = 1,
  FlowerBg = 2,
  FlowerBg2 = 3,
  EmployeeBg = 4,
  EmployeeBg2 = 5,
  SkillBg = 6,
  SkillBg2 = 7,
}

export enum ItemWordURLType {
  None = 0,
  FlowerGradeWord = 1,
  EmployeeGradeWord = 2,
  SkillGradeWord = 3,
}

export type GradeColumn = Extract<keyof CJ_item_grade_config, `${string}_url${string}`>;

export interface GradePictureParts {
  readonly gradeID?: number;
}

const BG_COLUMNS: Readonly<Record<ItemBgURLType, GradeColumn | undefined>> = {
  [ItemBgURLType.None]: undefined,
  [ItemBgURLType.PropBg]: 'icon_bg_url',
  [ItemBgURLType.FlowerBg]: 'flower_bg_url',
  [ItemBgURLType.FlowerBg2]: 'flower_bg_url2',
  [ItemBgURLType.EmployeeBg]: 'employee_bg_url',
  [ItemBgURLType.EmployeeBg2]: 'employee_bg_url2',
  [ItemBgURLType.SkillBg]: 'skill_bg_url',
  [ItemBgURLType.SkillBg2]: 'skill_bg_url2',
};

/** Whether a picture column names a file. */
export function namesPicture(cell: string | undefined): cell is string {
  return cell !== undefined && cell !== '' && cell !== '0';
}

/** One of a grade's pictures. Its node is hidden while there is none to show. */
export abstract class GradePicture extends Component<GradePictureParts> {
  readonly IconImg = addOrGetComponent(this.node, Sprite);
  gradeID = this.parts.gradeID ?? 0;
  /** Whether a redraw skips the file that was asked for last. */
  protected readonly remembersUrl: boolean = true;
  private _currentUrl = '';

  constructor(node: Node, parts: GradePictureParts = {}) {
    super(node, parts);
    // Not in `onLoad`: a cell is usually filled before it joins the tree.
    node.active = false;
  }

  /** None until the picture has been given a kind. */
  protected abstract get column(): GradeColumn | undefined;

  override start(): void {
    this.refreshBg();
  }

  GetBgURL(): string | undefined {
    if (this.gradeID === 0 || !this.column) return undefined;
    const row = CJTable.Instance.Config_item_grade_config_map.get(this.gradeID);
    if (!row) Logger.Error(`item_grade_config has no row ${this.gradeID}`);
    return row?.[this.column];
  }

  refreshBg(): void {
    if (!this.column) return;
    const url = this.GetBgURL();
    if (!namesPicture(url)) {
      this._currentUrl = '';
      this.IconImg.frame = undefined;
      this.node.active = false;
    } else if (url !== this._currentUrl || !this.remembersUrl) {
      this._currentUrl = url;
      this.load(url);
    }
  }

  private load(url: string): void {
    if (StringIsEmpty(url)) {
      Logger.Error(`gradeID:${this.gradeID} url:${url}`);
      return;
    }
    void ResLoadUtil.LoadGradebg(url, this.IconImg, { keepOld: true });
    this.node.active = true;
  }
}

/** The frame in a grade's colour behind an item, a flower, an employee or a skill. */
export class Item_Grade_BG extends GradePicture {
  URLType = ItemBgURLType.None;

  protected get column(): GradeColumn | undefined {
    return BG_COLUMNS[this.URLType];
  }

  /** Without a kind, the current one is kept. */
  SetGradeID(gradeId: number, kind = ItemBgURLType.None): void {
    this.gradeID = gradeId;
    this.SetBgUrlType(kind);
    this.refreshBg();
  }

  SetBgUrlType(kind: ItemBgURLType): void {
    if (kind !== ItemBgURLType.None) this.URLType = kind;
  }
}
