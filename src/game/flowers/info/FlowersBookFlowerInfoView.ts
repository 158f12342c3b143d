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

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.FlowersBookFlowerInfoView]: BookPageParams<FlowerInfoData>;
  }
}

/** One way to raise a flower: its level, its bloom or its fragrance. */
export interface FlowerInfoTab {
  readonly toggle: SimpleToggle;
  readonly badge: Flower_RedPoint;
  readonly titleBg: Node;
  readonly panel: { readonly node: Node; updateView(entry: FlowerInfoData): void };
  /** Where the flower's name stands above this tab's panel. */
  readonly nameY: number;
}

export interface FlowerInfoParts extends BookPageParts {
  readonly btnHelp: SimpleButton;
  readonly flowerSpinPanel: FlowerSpinPanel;
  readonly btnFlowerLanguage: SimpleButton;
  readonly btnHasFlowerVase: SimpleButton;
  readonly skillBtn: SimpleButton;
  readonly skillIcon: Sprite;
  readonly skillTip: Prop_skillDescShow;
  readonly togNode: Node;
  /** The level tab comes first: it is all that a flower has before it is cultivated. */
  readonly tabs: readonly [FlowerInfoTab, ...FlowerInfoTab[]];
}

/** The page of one kind of flower. */
export class FlowersBookFlowerInfoView extends BookPageView<
  FlowerInfoData,
  FlowerInfoParts,
  ViewType.FlowersBookFlowerInfoView
> {
  private currentTab = this.parts.tabs[0];

  override OnEnterStart(): void {
    const { tabs, btnHelp, btnFlowerLanguage, btnHasFlowerVase, skillBtn, skillTip } = this.parts;
    this.openPages(this.GetParam());
    listen(this, EventID.CULTIVATE_HARVEST, this.UpdateInfoView);
    for (const tab of tabs) tab.toggle.RegisterToggleFunction((isOn) => this.onSelTog(isOn, tab), this);
    btnHelp.RegisterClickFunction(this.OnHelpClick, this);
    this.onTap(btnFlowerLanguage, this.OnOpenFlowerLanguageView);
    this.onTap(btnHasFlowerVase, this.OnOpenFlowersVaseView);
    this.onTap(skillBtn, (entry) => skillTip.setCfg(skillOf(entry)));
  }

  override OnEnterDone(): void {
    this.UpdateInfoView();
  }

  protected draw(entry: FlowerInfoData): void {
    const { flowerSpinPanel, togNode, tabs } = this.parts;
    const isCultivated = GameLogic.Modules.Flowers.isFlowerUnlock(entry.flowerID);
    flowerSpinPanel.InitInfoView(entry);
    if (!isCultivated) {
      this.currentTab = tabs[0];
      this.currentTab.toggle.isCheck = true;
    }
    togNode.active = isCultivated;
    this.offerShare(isCultivated, entry.flowerCfg.shareid);
    for (const { badge } of tabs) badge.SetID(entry.flowerID);
    this.changeShowPanel(entry);
    void this.checkSkill(entry);
  }

  private changeShowPanel(entry: FlowerInfoData): void {
    for (const tab of this.parts.tabs) {
      tab.panel.node.active = tab === this.currentTab;
      tab.titleBg.active = tab === this.currentTab;
    }
    this.currentTab.panel.updateView(entry);
    this.parts.flowerSpinPanel.changeNameNode_Y(this.currentTab.nameY);
  }

  private onSelTog(isSel: boolean, tab: FlowerInfoTab): void {
    if (!isSel || tab === this.currentTab || !this.entry) return;
    this.currentTab = tab;
    this.changeShowPanel(this.entry);
  }

  /** The button shows with its icon, and never for a page that the player has left meanwhile. */
  private async checkSkill(entry: FlowerInfoData): Promise<void> {
    const { skillBtn, skillIcon } = this.parts;
    skillBtn.node.active = false;
    const skill = skillOf(entry);
    if (!skill || skill.time <= ZqCore.now) return;
    const hasIcon = await ResLoadUtil.LoadSkillIcon(skill.icon, skillIcon);
    if (hasIcon && entry === this.entry) skillBtn.node.active = true;
  }

  private OnHelpClick(): void {
    UIManager.Instance.Open(ViewType.UINotesView, { params: { id: ViewType.FlowersBookFlowerInfoView } });
  }

  private OnOpenFlowerLanguageView({ flowerCfg }: FlowerInfoData): void {
    UIManager.Instance.Open(ViewType.FlowerLanguageView, { params: flowerCfg });
  }

  private OnOpenFlowersVaseView({ flowerID }: FlowerInfoData): void {
    const params = FlowerUtil.GetFlowerCfgByFlowerID(flowerID)?.flowerVaseCfg ?? [];
    UIManager.Instance.Open(ViewType.HasFlowerVaseView, { params });
  }
}

function skillOf({ flowerCfg }: FlowerInfoData): CJ_Skill | undefined {
  return flowerCfg.Skill_id ? CJTable.Instance.Config_Skill_map.get(`${flowerCfg.Skill_id}#1`) : undefined;
}
