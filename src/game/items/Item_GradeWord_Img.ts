/*
 * Picks the column of a grade's row that holds its lettering, and leaves lookup, loading and
 * hiding to `GradePicture`. Until a kind is set, `column` is undefined and a redraw does nothing.
 */
import { type GradeColumn, GradePicture, ItemWordURLType } from './Item_Grade_BG';

const WORD_COLUMNS: Readonly<Record<ItemWordURLType, GradeColumn | undefined>> = {
  [ItemWordURLType.None]: undefined,
  [ItemWordURLType.FlowerGradeWord]: 'flower_grade_url',
  [ItemWordURLType.EmployeeGradeWord]: 'employee_grade_url',
  [ItemWordURLType.SkillGradeWord]: 'skill_grade_url',
};

/** A grade's letters, from C to SSS. */
export class Item_GradeWord_Img extends GradePicture {
  WordURLType = ItemWordURLType.None;
  /**
   * Each redraw that finds a picture loads it again, even if the url has not changed.
   */
  protected override readonly remembersUrl = false;

  protected get column(): GradeColumn | undefined {
    return WORD_COLUMNS[this.WordURLType];
  }

  /** Without a kind, the current one is kept. */
  SetGradeID(gradeId: number, kind = ItemWordURLType.None): void {
    this.gradeID = gradeId;
    // Must come before `refreshBg`, which reads the column that the kind selects.
    this.SetWordUrlType(kind);
    this.refreshBg();
  }

  SetWordUrlType(kind: ItemWordURLType): void {
    if (kind !== ItemWordURLType.None) this.WordURLType = kind;
  }
}
