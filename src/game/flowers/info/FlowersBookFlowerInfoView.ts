/*
 * Runs the page of one flower: it draws the entry, switches between the level, bloom and fragrance
 * panels, and opens the related views. Entering opens the pages and then registers listeners and
 * buttons. draw sets up everything that depends on the entry and ends in changeShowPanel, which
 * tab changes and events also use to renew just the panel. currTogIndex is the shared state that
 * says which tab, motto and panel belong together.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import type { CJ_Skill } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import type { Node, Sprite } from '@/engine';
import type { Prop_skillDescShow } from '@/game/items/Prop_skillDescShow';
import { ZqCore } from '@/launcher/ZqCore';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { Flower_RedPoint } from '../badges/Flower_RedPoint';
import { type BookPageParams, type BookPageParts, BookPageView } from '../book/BookPageView';
import type { FlowerInfoData } from '../Flowers';
import { FlowerUtil } from '../FlowerUtil';
import type { FlowerSpinPanel } from '../pictures/FlowerSpinPanel';
import type { FlowersBookFlowerBloomPanel } from './charm/FlowersBookFlowerBloomPanel';
import type { FlowersBookFlowerStarPanel } from './charm/FlowersBookFlowerStarPanel';
import type { FlowersBookFlowerLvUpPanel } from './level/FlowersBookFlowerLvUpPanel';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.FlowersBookFlowerInfoView]: BookPageParams<FlowerInfoData>;
  }
}

/** The level tab is all that a flower has before it is cultivated. */
const LEVEL_TAB = 0;
/**
 * Heights for the name plate: it stands higher over the level panel and lower over the other two.
 */
const NAME_ABOVE_TALL_PANEL = -113;
const NAME_ABOVE_LOW_PANEL = -220;

export interface FlowerInfoParts extends BookPageParts {
  readonly btnHelp: SimpleButton;
  readonly btnShare: SimpleButton;
  readonly flowerSpinPanel: FlowerSpinPanel;
  readonly btnFlowerLanguage: SimpleButton;
  readonly btnHasFlowerVase: SimpleButton;
  readonly skillBtn: SimpleButton;
  readonly skillIcon: Sprite;
  readonly skillTip: Prop_skillDescShow;
  readonly togNode: Node;
  /** Level, bloom and fragrance: the order of the badges, title decorations and panels too. */
  readonly togArr: readonly [SimpleToggle, SimpleToggle, SimpleToggle];
  readonly tglRedList: readonly Flower_RedPoint[];
  readonly titleBg_1: Node;
  readonly titleBg_2: Node;
  readonly titleBg_3: Node;
  readonly lvUpPanel: FlowersBookFlowerLvUpPanel;
  readonly bloomPanel: FlowersBookFlowerBloomPanel;
  readonly starPanel: FlowersBookFlowerStarPanel;
}

/** The page of one kind of flower. */
export class FlowersBookFlowerInfoView extends BookPageView<
  FlowerInfoData,
  FlowerInfoParts,
  ViewType.FlowersBookFlowerInfoView
> {
  /**
   * Read from the parts while the object is being built, so the parts have to be there before the
   * fields are set.
   */
  protected readonly shareBtn = this.parts.btnShare;
  /**
   * Kept from one entry to the next, so a player on the fragrance tab stays there when the next
   * flower is cultivated too.
   */
  private currTogIndex = LEVEL_TAB;

  override OnEnterStart(): void {
    this.openPages(this.GetParam());
    listen(this, EventID.CULTIVATE_HARVEST, this.UpdateInfoView);
    // Renews the visible panel alone, without the spine, badges or skill button. The check covers
    // an event that comes while there is no entry.
    const redraw = () => this.entry && this.changeShowPanel(this.entry);
    listen(this, EventID.FLOWERBOOK_CHANGE_ITEM_VALUE, redraw);
    listen(this, EventID.CAUGHT_UP, redraw);
    this.RegisterClickFunction();
  }

  override OnEnterDone(): void {
    this.UpdateInfoView();
  }

  protected draw(entry: FlowerInfoData): void {
    const { flowerSpinPanel, togNode, togArr } = this.parts;
    const isCultivated = GameLogic.Modules.Flowers.isFlowerUnlock(entry.flowerID);
    flowerSpinPanel.InitInfoView(entry);
    // A flower that isn't cultivated has no tab bar to leave another tab with, so the page returns
    // to the level tab. The index is set before the toggle: if the toggle reports the change,
    // onSelTog finds the same index and does nothing, and the panel is drawn once, below.
    if (!isCultivated) {
      this.currTogIndex = LEVEL_TAB;
      togArr[LEVEL_TAB].isCheck = true;
    }
    togNode.active = isCultivated;
    this.offerShare(isCultivated, entry.flowerCfg.shareid);
    this.CheckRedPoint(entry);
    // Has to come after the tab was settled above, since it shows the panel of currTogIndex.
    this.changeShowPanel(entry);
    // Not awaited, so the rest of the page doesn't wait for the icon.
    void this.checkSkill(entry);
  }

  private RegisterClickFunction(): void {
    const { togArr, btnHelp, btnFlowerLanguage, btnHasFlowerVase, skillBtn } = this.parts;
    for (const [index, tab] of togArr.entries()) tab.RegisterToggleFunction((isOn) => this.onSelTog(isOn, index), this);
    btnHelp.RegisterClickFunction(this.OnHelpClick, this);
    this.onTap(btnFlowerLanguage, this.OnOpenFlowerLanguageView);
    this.onTap(btnHasFlowerVase, this.OnOpenFlowersVaseView);
    this.onTap(skillBtn, this.clickSkillBtnHandler);
  }

  private CheckRedPoint({ flowerID }: FlowerInfoData): void {
    for (const badge of this.parts.tglRedList) badge.SetID(flowerID);
  }

  private changeShowPanel(entry: FlowerInfoData): void {
    const { lvUpPanel, bloomPanel, starPanel, titleBg_1, titleBg_2, titleBg_3, flowerSpinPanel } = this.parts;
    const panels = [lvUpPanel, bloomPanel, starPanel];
    // Panels, mottos and tabs share one index; with currTogIndex 1 the bloom panel and titleBg_2
    // are active and the others are not.
    for (const [index, { node }] of panels.entries()) node.active = index === this.currTogIndex;
    for (const [index, title] of [titleBg_1, titleBg_2, titleBg_3].entries())
      title.active = index === this.currTogIndex;
    // Hidden panels aren't updated. They may hold an older entry until their tab is chosen, which
    // brings them through here.
    panels[this.currTogIndex]?.updateView(entry);
    flowerSpinPanel.changeNameNode_Y(this.currTogIndex === LEVEL_TAB ? NAME_ABOVE_TALL_PANEL : NAME_ABOVE_LOW_PANEL);
  }

  private onSelTog(isSel: boolean, index: number): void {
    // Skips the report of the tab being switched off, a repeat of the current tab, and a tap
    // before an entry is there.
    if (!isSel || index === this.currTogIndex || !this.entry) return;
    this.currTogIndex = index;
    this.changeShowPanel(this.entry);
  }

  /** The button shows with its icon, and never for a page that the player has left meanwhile. */
  private async checkSkill(entry: FlowerInfoData): Promise<void> {
    const { skillBtn, skillIcon } = this.parts;
    // Hidden at once, so the skill of the previous flower can't be opened while the new icon
    // loads.
    skillBtn.node.active = false;
    const skill = skillOf(entry);
    // A flower without a skill, or with one whose time is not later than now, keeps the button
    // hidden.
    if (!skill || skill.time <= ZqCore.now) return;
    const hasIcon = await ResLoadUtil.LoadSkillIcon(skill.icon, skillIcon);
    // The entry may have changed during the wait. If flower A's icon arrives when B is shown, the
    // comparison fails and B's own call decides about the button.
    if (hasIcon && entry === this.entry) skillBtn.node.active = true;
  }

  private clickSkillBtnHandler(entry: FlowerInfoData): void {
    this.parts.skillTip.setCfg(skillOf(entry));
  }

  private OnHelpClick(): void {
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.FlowersBookFlowerInfoView } });
  }

  private OnOpenFlowerLanguageView({ flowerCfg }: FlowerInfoData): void {
    UIManager.Instance.Open(ViewType.FlowerLanguageView, { params: flowerCfg });
  }

  private OnOpenFlowersVaseView({ flowerID }: FlowerInfoData): void {
    // A flower without vases in its configuration opens the view with an empty list.
    const params = FlowerUtil.GetFlowerCfgByFlowerID(flowerID)?.flowerVaseCfg ?? [];
    UIManager.Instance.Open(ViewType.HasFlowerVaseView, { params });
  }
}

/**
 * The table is keyed by text: a Skill_id of 12 is looked up as '12#1'. A Skill_id of 0 or an empty
 * one means no skill, and an id missing from the table gives undefined as well.
 */
function skillOf({ flowerCfg }: FlowerInfoData): CJ_Skill | undefined {
  return flowerCfg.Skill_id ? CJTable.Instance.Config_Skill_map.get(`${flowerCfg.Skill_id}#1`) : undefined;
}
