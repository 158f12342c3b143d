import { EventID } from '@/base/EventID';
import { EventMgr, listen } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { ConfigUtil } from '@/config/ConfigUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, director, type Label, type Node, type VirtualList } from '@/engine';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import { renewIfShort } from '@/game/items/renewIfShort';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { DropDownComponents } from '@/widgets/DropDownComponents';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import { showEach } from '@/widgets/showEach';
import type { TagItem } from '@/widgets/TagItem';
import type { Employee_RedPoint } from '../Employee_RedPoint';
import { firstGroup, UpgradeState } from '../EmployeeInfo';
import { ANY_TAG, type EmployeeEntry } from '../EmployeeManager';
import { GuideStep, markGuideTarget, reportGuideStep } from '../employeeGuide';
import { GIFT_ITEM_TYPES, GiftKind } from '../employeesApi';
import { onTabChosen } from '../onTabChosen';
import type { Employee_PropItem } from './Employee_PropItem';

export interface Employee_GoodLikeParts {
  readonly tglGroup: readonly [gifts: SimpleToggle, arrangements: SimpleToggle];
  readonly txtGiveNum: Label;
  readonly tagNode: Node;
  readonly tagList: readonly TagItem[];
  readonly goodLikeList: VirtualList<Employee_PropItem>;
  readonly jumpNode: Node;
  readonly txtJump: SimpleButton;
  readonly giveNode: Node;
  readonly maxLvTipNode: Node;
  readonly sort: DropDownComponents<number>;
  readonly btnGive: SimpleButton;
  readonly btnGiveTen: SimpleButton;
  readonly breakthroughBtn: SimpleButton;
  readonly rp: Employee_RedPoint;
}

const GIFT_TAB = 1;
const NO_LIMIT = 0;
/** The tutorial gives the fifth gift. */
const GUIDED_CELL = 4;

/** Where favour is raised: pick a gift or an arrangement and give it, or break through at the cap. */
export class Employee_GoodLike extends Component<Employee_GoodLikeParts> {
  private employee: EmployeeEntry | undefined;
  private curIdx = GIFT_TAB;
  private selectIdx = -1;
  private chosenId: number | undefined;
  private sortType = ANY_TAG;
  private itemData: readonly PropCount_Model[] = [];

  set SelectCell(index: number) {
    const record = this.itemData[index];
    if (!record) return;
    this.selectIdx = index;
    // The last of a kind leaves its place to another, for which the second half of a double tap is not meant.
    if (record.itemId !== this.chosenId) director.touches.renew(this.parts.giveNode);
    this.chosenId = record.itemId;
    EventMgr.emit(EventID.EMPLOYEE_GIFT_SELECT, { Params1: record.itemId });
  }

  private get kind(): GiftKind {
    return this.curIdx === GIFT_TAB ? GiftKind.Item : GiftKind.Arrangement;
  }

  private get likedTags(): number[] {
    return this.employee?.info.likedTags ?? [];
  }

  /** Today's count and the daily limit, for the tab that is shown. */
  private get allowance(): { given: number; limit: number } {
    const info = this.employee?.info;
    const given = this.kind === GiftKind.Item ? info?.giftTimes : info?.flowerArtTimes;
    return { given: given ?? 0, limit: firstGroup(info?.EmployeeCfg.giveLimit)[this.kind] ?? NO_LIMIT };
  }

  override onLoad(): void {
    const { tglGroup, btnGive, btnGiveTen, breakthroughBtn, txtJump } = this.parts;
    onTabChosen(tglGroup, (tab) => this.OnToggle_ClickCallBack(tab));
    btnGive.RegisterClickFunction(() => this.OnGive_ClickCallBack(1), this);
    btnGiveTen.RegisterClickFunction(() => this.OnGive_ClickCallBack(10), this);
    breakthroughBtn.RegisterClickFunction(this.OnBreakthroug_ClickCallBack, this);
    txtJump.RegisterClickFunction(this.Jump_TouchCallBack, this);
    listen(this, EventID.EMPLOYEE_INFO_UPDATE, () => this.isRunning && this.updateTab());
    listen(this, EventID.BAG_ITEMS_UPDATE, () => this.isRunning && this.updateTab());
  }

  InitGoodLike(employee: EmployeeEntry): void {
    this.employee = employee;
    this.parts.tglGroup[0].isCheck = true;
    this.parts.rp.SetEmployeeSkillId(employee.info.id);
  }

  private InitEmployeeTag(): void {
    const rows = this.likedTags.flatMap((id) => CJTable.Instance.Config_word_tag_map.get(id) ?? []);
    const choices = [
      { showString: localize('全部'), modelData: ANY_TAG },
      ...rows.map(({ id, tag_desc }) => ({ showString: tlan(tag_desc), modelData: id })),
    ];
    this.parts.sort.InitDropDown(choices, this.OnSortFlowerArtTag_ClickCallBack, this);
  }

  private OnToggle_ClickCallBack(tab: number): void {
    const { jumpNode, tagNode, sort, goodLikeList } = this.parts;
    this.curIdx = tab;
    this.selectIdx = 0;
    this.sortType = ANY_TAG;
    jumpNode.active = false;
    tagNode.active = tab !== GIFT_TAB;
    sort.node.active = tab !== GIFT_TAB;
    this.InitEmployeeTag();
    this.updateTab();
    goodLikeList.scrollTo(0);
  }

  private OnSortFlowerArtTag_ClickCallBack(): void {
    this.sortType = this.parts.sort.CurrentSeleteModel?.modelData ?? ANY_TAG;
    this.UpdateFlowerArt(this.sortType);
  }

  private updateTab(): void {
    if (this.kind === GiftKind.Item) this.UpdateGift();
    else this.UpdateFlowerArt(this.sortType);
  }

  private UpdateGift(): void {
    const { given, limit } = this.allowance;
    const [type, subType] = GIFT_ITEM_TYPES[GiftKind.Item];
    const rows = ConfigUtil.getConfigArrByItem_type12(type, subType);
    this.itemData = rows.map(({ id }) => ({ itemId: id, count: PropUtil.getItemCount_ByItemId(id) }));
    this.parts.txtGiveNum.text = limit === NO_LIMIT ? localize('无限制') : `${given}/${limit}`;
    this.UpdateUpgradeState();
    this.RefreshList();
  }

  private UpdateFlowerArt(tag = ANY_TAG): void {
    const { given, limit } = this.allowance;
    this.itemData = GameLogic.Modules.Employee.EployeeLoveFlowerArtByTag(tag);
    this.parts.txtGiveNum.text = `${given}/${limit}`;
    this.parts.jumpNode.active = this.itemData.length === 0;
    this.UpdateUpgradeState();
    this.InitFlowerArtTag();
    this.RefreshList();
  }

  private InitFlowerArtTag(): void {
    showEach(this.parts.tagList, this.likedTags, (widget, tag) => widget.SetTag(tag));
  }

  private UpdateUpgradeState(): void {
    const { maxLvTipNode, giveNode, breakthroughBtn } = this.parts;
    const state = this.employee?.info.UpgradeLvUp;
    const hasItems = this.itemData.length > 0;
    maxLvTipNode.active = state === UpgradeState.Top;
    giveNode.active = state === UpgradeState.CanRise && hasItems;
    breakthroughBtn.node.active = state === UpgradeState.NeedsBreak && hasItems;
  }

  private RefreshList(): void {
    const { goodLikeList } = this.parts;
    goodLikeList.show(this.itemData, (cell, record, index) => this.SetCell(cell, record, index), 'itemId');
    this.SelectCell = this.selectIdx < this.itemData.length ? this.selectIdx : 0;
    markGuideTarget(GuideStep.PickGift, goodLikeList.cellAt(GUIDED_CELL)?.node);
  }

  private SetCell(cell: Employee_PropItem, record: PropCount_Model, index: number): void {
    cell.idx = index;
    cell.goodLike = this;
    cell.InitPropItem(record);
    if (this.kind === GiftKind.Arrangement) cell.SetTag = this.likedTags;
    // The chosen item keeps its mark when it scrolls back into sight.
    cell.OnSelect_EventCallBack(this.itemData[this.selectIdx]?.itemId);
  }

  /** Neither check looks at the count: the server decides how many of ten are taken. */
  private OnGive_ClickCallBack(count: number): void {
    const { Employee, FloatLabel } = GameLogic.Modules;
    const { kind, employee, allowance } = this;
    const record = this.itemData[this.selectIdx];
    if (!employee || !record) return;
    if (allowance.limit !== NO_LIMIT && allowance.given >= allowance.limit) FloatLabel.ShowTip('赠送次数已达上限');
    else if (record.count <= 0) PropUtil.ShowPropInfoTip(record.itemId);
    else void Employee.req_EmployeeGive(kind, employee.info.id, record.itemId, count, () => this.onGiven(kind));
  }

  private onGiven(kind: GiftKind): void {
    if (kind === GiftKind.Item) reportGuideStep(GuideStep.Give);
    renewIfShort(this.parts.giveNode, [{ itemId: this.chosenId ?? 0, count: 1 }]);
  }

  private OnBreakthroug_ClickCallBack(): void {
    if (this.employee) UIManager.Instance.Open(ViewType.EmployeeBreakTipView, { params: { data: this.employee } });
  }

  private Jump_TouchCallBack(): void {
    UIManager.Instance.Open(ViewType.FlowerTableView);
  }
}
