/*
 * Presents the level to be challenged in the panel below the path and starts its battle.
 * PveChapterView hands the level to SetLevelModel at each refresh, or undefined when there is
 * none. The charm values are redrawn each time, while the title, the job and the reward wait for a
 * new level id. A tap asks the Pve module to prepare the battle, and the button stays gray until
 * that request ends.
 */
import { Logger } from '@/base/Logger';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type RichText } from '@/engine';
import type { FlowerJobImg } from '@/game/flowers/pictures/FlowerJobImg';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { ItemDropUtil } from '@/game/items/ItemDropUtil';
import { PropUtil } from '@/game/items/PropUtil';
import type { RewardRow } from '@/game/items/RewardRow';
import { formatNumberWithUnits } from '@/widgets/NumUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { PveLevelModel } from '../PveLevelModel';
import { PVE_GUIDE, PveGuideStep } from '../pveGuide';

export interface PveChapterBottomParts {
  /** The title. */
  readonly richText: RichText;
  /** The recommended charm, and the player's. */
  readonly powerlabel1: Label;
  readonly powerlabel2: Label;
  readonly btn: SimpleButton;
  readonly job: FlowerJobImg;
  readonly rewardContent: RewardRow;
}

const ENOUGH = '#EB8624';
const SHORT = '#DA5A57';
const AREA_NAME = '#EBD5A2';

/** The current level: what it asks for, what it pays, and the challenge. */
export class PveChapterBottom extends Component<PveChapterBottomParts> {
  private level: PveLevelModel | undefined;
  /** Whether the level has its opponent and its reward in the tables. */
  private isComplete = false;
  private isPreparing = false;

  override onLoad(): void {
    this.parts.btn.RegisterClickFunction(this.clickPve, this);
  }

  /** Without a complete level there is no challenge. */
  SetLevelModel(level: PveLevelModel | undefined): void {
    // Compared before the field is overwritten. After an undefined level the next one counts as
    // new again, even with the same id.
    const isNew = level?.levelId !== this.level?.levelId;
    this.level = level;
    if (level) this.showPowers(level);
    if (level && isNew) this.showLevel(level);
    this.updateBtn();
  }

  private showPowers({ monsterCfg, AreaId }: PveLevelModel): void {
    const { powerlabel1, powerlabel2 } = this.parts;
    // A level without an opponent asks for 0, which any charm meets; its button is gray all the
    // same, because isComplete is false.
    const needed = monsterCfg?.monsterpower ?? 0;
    const power = GameLogic.Modules.Pve.getTourData(AreaId)?.power ?? 0;
    powerlabel1.text = formatNumberWithUnits(needed);
    powerlabel2.text = power;
    // Equal charm is enough: 5000 against a needed 5000 gets the ENOUGH colour.
    powerlabel2.color = power >= needed ? ENOUGH : SHORT;
  }

  private showLevel(level: PveLevelModel): void {
    const { Pve } = GameLogic.Modules;
    const area = tlan(Pve.getTourData(level.AreaId)?.Cfg?.pve_tour_name ?? '');
    const chapter = tlan(Pve.getAreaChapterCfg(level.AreaId, level.chapterId)?.chapter_name ?? '');
    this.parts.job.SetJobID(level.AreaId);
    this.parts.richText.text = `<color=${AREA_NAME}>${area}</color>·${chapter}`;
    this.updateRewards(level);
    // Worked out once per new level, so a gap in the tables is logged once and not at each
    // refresh.
    this.isComplete = level.monsterCfg !== undefined && ItemDropUtil.GetDropCfg(level.levelCfg.reward) !== null;
    if (!this.isComplete) Logger.Error(`关卡配置不完整: ${level.levelId}`);
  }

  private updateRewards({ levelCfg }: PveLevelModel): void {
    this.parts.rewardContent.show(PropUtil.GetPropCount_byDropId(levelCfg.reward));
  }

  private updateBtn(): void {
    // isComplete keeps its value from the last level shown, so the test for a level has to stand
    // beside it.
    this.parts.btn.SetEnableWithGray(this.level !== undefined && this.isComplete && !this.isPreparing);
  }

  private async clickPve(): Promise<void> {
    if (!this.level) return;
    const { Pve, Guide } = GameLogic.Modules;
    // Set before the await, so that a second tap cannot ask for the same battle while the first
    // request is under way.
    this.isPreparing = true;
    this.updateBtn();
    // The tutorial's hand would go on pointing at this button through the battle view.
    const isTutorial = Guide.IsStepRuning(PVE_GUIDE, PveGuideStep.Challenge);
    // The step is looked up before the request, and the same answer decides afterwards whether a
    // failed preparation must release the mask.
    if (isTutorial) void ActionCtrl.Instance.SetGuideWait();
    if (await Pve.onPveBattleReady(this.level)) Guide.checkUINextStep(PVE_GUIDE, PveGuideStep.Challenge);
    else if (isTutorial) ActionCtrl.Instance.releaseMask();
    this.isPreparing = false;
    // The panel may be gone by the time the request ends.
    if (this.isValid) this.updateBtn();
  }
}
