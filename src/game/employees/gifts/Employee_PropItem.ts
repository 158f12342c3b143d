import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import { Component, type Node } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { tagsOfArrangement } from '../EmployeeManager';
import { GuideStep, reportGuideStep } from '../employeeGuide';
import type { Employee_GoodLike } from './Employee_GoodLike';

export interface Employee_PropItemParts {
  readonly item: Prop_TotalItem;
  readonly btn: SimpleButton;
  readonly selectTag: Node;
  /** One mark for each tag of an arrangement, shown when the employee likes that tag. */
  readonly tagList: readonly Node[];
}

/** One thing that can be given. */
export class Employee_PropItem extends Component<Employee_PropItemParts> {
  idx = 0;
  goodLike: Employee_GoodLike | undefined;
  private itemData: PropCount_Model | undefined;

  set SetTag(likedTags: readonly number[]) {
    const tags = this.itemData ? tagsOfArrangement(this.itemData.itemId) : [];
    for (const [index, mark] of this.parts.tagList.entries()) {
      const row = CJTable.Instance.Config_word_tag_map.get(tags[index] ?? 0);
      mark.active = !!row && likedTags.includes(row.id);
    }
  }

  override onLoad(): void {
    this.parts.btn.RegisterClickFunction(this.OnSelectItem_ClickCallBack, this);
    listen(this, EventID.EMPLOYEE_GIFT_SELECT, ({ Params1 }) => this.OnSelect_EventCallBack(Params1));
  }

  InitPropItem(record: PropCount_Model): void {
    const { item, selectTag, tagList } = this.parts;
    this.itemData = record;
    for (const mark of [selectTag, ...tagList]) mark.active = false;
    item.SetPropCount_model(record);
  }

  OnSelect_EventCallBack(selectedItemId: number | undefined): void {
    this.parts.selectTag.active = this.itemData?.itemId === selectedItemId;
  }

  private OnSelectItem_ClickCallBack(): void {
    if (!this.itemData || !this.goodLike) return;
    if (this.parts.selectTag.active) {
      PropUtil.ShowPropTip(this.itemData);
      return;
    }
    this.goodLike.SelectCell = this.idx;
    reportGuideStep(GuideStep.PickGift);
  }
}
