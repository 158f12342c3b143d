/*
 * Shows the VIP screen: the player's way to the next level, and the character, gift and privileges
 * of one chosen level. The opening counts two steps, the arrival of the record and the end of the
 * entrance, and the content is filled in `AllSettleDone`. A level is chosen through its toggle:
 * `turnTo` checks it, the toggle's callback runs `ShowVipLevel`, and that stores `index` and draws
 * the three parts. Later purchases and missed news reload the record and draw again, provided the
 * view is still valid after the wait.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { showRemotePicture } from '@/base/ResLoadUtil';
import type { CJ_vip_level } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { RedpointID } from '@/core/redpoint/RedpointID';
import type { Label, Node, ProgressBar, ScrollView, Sprite } from '@/engine';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { PropUtil } from '@/game/items/PropUtil';
import type { RewardRow } from '@/game/items/RewardRow';
import { NetConfig } from '@/net/NetConfig';
import { UIManager } from '@/ui/UIManager';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showInRow } from '@/widgets/showInRow';
import type { VIPInfoData } from '../purchaseApi';
import type { VIPLevelToggle } from './VIPLevelToggle';

export interface VIPViewParts {
  readonly btnHelp: SimpleButton;
  readonly btnLeft: SimpleButton;
  readonly btnRight: SimpleButton;
  readonly btnBack: SimpleButton;
  readonly btnTopUp: SimpleButton;
  readonly btnGetGift: SimpleButton;
  readonly btnGetedGift: SimpleButton;
  readonly roleIcon: Sprite;
  readonly progressBar: ProgressBar;
  readonly vipLevel: Label;
  readonly tipLabel: Label;
  readonly progressLabel: Label;
  readonly contentCharacterNameLabel: Label;
  readonly contentVIPNameLabel: Label;
  readonly contentRichTextNode: Node;
  readonly privilegeRow: (richText: string) => Node;
  readonly giftScrollView: RewardRow;
  /** Its content is the group of the levels' toggles. */
  readonly levelScrollView: ScrollView;
  readonly levelToggle: () => VIPLevelToggle;
}

const SCROLL_SECONDS = 0.1;
/**
 * Shared stand-by for a record that has not come, so it must not be changed. `claim` therefore
 * pushes into the manager's `VipInfo` and not into `record`.
 */
const NO_RECORD: VIPInfoData = { level: 0, exp: 0, rewardId: [] };

/** The player's VIP level, and the character, privileges and gift of every level. */
export class VIPView extends UIViewBase<VIPViewParts, ViewType.VIPView> {
  private readonly manager = GameLogic.Modules.VIP;
  private readonly configVipLevel = CJTable.Instance.Config_vip_level_map;
  /**
   * The number of rows serves as the highest level, which requires the level ids to run from 1
   * without gaps.
   */
  private readonly topLevel = this.configVipLevel.length;
  /**
   * Place 0 belongs to level 1. An empty list means that the screen has not been filled yet, which
   * `follow` relies on.
   */
  private toggleList: readonly VIPLevelToggle[] = [];
  /** The level on show. */
  private index = 1;

  private get record(): VIPInfoData {
    return this.manager.VipInfo ?? NO_RECORD;
  }

  /**
   * The level the progress bar aims at. With 10 levels, level 0 gives 1, level 3 gives 4, and
   * level 10 stays at 10. A negative level counts as 0.
   */
  private get nextLevel(): number {
    return Math.min(Math.max(0, this.record.level) + 1, this.topLevel);
  }

  override OnEnterStart(): void {
    const { btnHelp, btnLeft, btnRight, btnBack, btnTopUp, btnGetGift } = this.parts;
    const params = { id: ViewType.VIPView };
    // Announces the two steps before either can be reported: `ReP(1)` follows the reload below,
    // `ReP(2)` comes from `OnEnterDone`.
    this.OnP(2);
    btnHelp.RegisterClickFunction(() => UIManager.Instance.Open(ViewType.UINotesView, { params }), this);
    // Both arrows wrap round: left from level 1 goes to the top level, right from the top level
    // goes to 1.
    btnLeft.RegisterClickFunction(() => this.turnTo(this.index > 1 ? this.index - 1 : this.topLevel), this);
    btnRight.RegisterClickFunction(() => this.turnTo(this.index < this.topLevel ? this.index + 1 : 1), this);
    btnBack.RegisterClickFunction(() => UIManager.Instance.CloseView(ViewType.VIPView), this);
    btnTopUp.RegisterClickFunction(() => ActionCtrl.Instance.OpenView_Action(ViewType.ActivityShopView, params), this);
    // `index` is read at the moment of the tap, so the claim is for the level then on show.
    btnGetGift.RegisterClickFunction(() => void this.claim(this.index), this);
    listen(this, EventID.RECHARGE_DONE_UPDATE, this.onPurchase);
    listen(this, EventID.CAUGHT_UP, this.follow);
    void this.manager.reload().then((hasCome) => (hasCome ? this.ReP(1) : this.FailP()));
  }

  override OnEnterDone(): void {
    this.ReP(2);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    this.InitToggle();
    // An unclaimed level goes before the one `InitToggle` has just chosen. The toggles must exist
    // by now, or `turnTo` does nothing.
    this.turnTo(this.manager.firstUnclaimedLevel ?? this.index);
  }

  /**
   * Unlike `follow`, this moves the player on: `InitToggle` works out `index` afresh from the new
   * record.
   */
  private async onPurchase(): Promise<void> {
    if (!(await this.manager.reload()) || !this.isValid) return;
    this.InitToggle();
    this.turnTo(this.index);
  }

  private async follow(): Promise<void> {
    if (!(await this.manager.reload()) || !this.isValid) return;
    // Without toggles the first filling has not happened, so it is done in full here.
    if (this.toggleList.length === 0) return this.AllSettleDone();
    this.ShowCurrentVipInfo();
    this.updateToggleTag();
    // The chosen toggle does not change, so its callback cannot be relied on. The level is drawn
    // directly to bring its gift buttons up to date.
    this.ShowVipLevel(this.index);
  }

  private InitToggle(): void {
    this.index = this.manager.JumpParams || this.nextLevel;
    this.ShowCurrentVipInfo();
    // The toggles are built once. Later calls only renew their marks, otherwise each purchase
    // would add another set.
    if (this.toggleList.length === 0)
      this.toggleList = this.configVipLevel.values().map(({ id }) => this.addToggle(id));
    this.updateToggleTag();
  }

  private addToggle(level: number): VIPLevelToggle {
    const cell = this.parts.levelToggle();
    this.parts.levelScrollView.content.add(cell.node);
    cell.showLevel(level);
    // The callback also comes for a toggle being switched off, whose level must not be drawn.
    cell.parts.toggle.RegisterToggleFunction((isOn) => isOn && this.ShowVipLevel(level), this);
    return cell;
  }

  private updateToggleTag(): void {
    const { level, rewardId } = this.record;
    // `place` is one less than the level. At level 3 the places 0, 1 and 2 are marked as reached,
    // which are levels 1 to 3.
    for (const [place, cell] of this.toggleList.entries()) cell.mark(place < level, rewardId.includes(place + 1));
  }

  private ShowCurrentVipInfo(): void {
    const { progressBar, progressLabel, vipLevel, tipLabel } = this.parts;
    const { level, exp } = this.record;
    // Without a row for the next level the need equals `exp`. With 50 of 200 the bar stands at
    // 0.25 and the tip names 150 as missing.
    const need = this.configVipLevel.get(this.nextLevel)?.exp ?? exp;
    // The lower bound of 1 avoids a division by zero when the need is 0.
    progressBar.progress = exp / Math.max(1, need);
    progressLabel.text = wlan('{0}/{1}', exp, need);
    vipLevel.text = Math.max(0, level);
    if (level === this.topLevel) tipLabel.text = localize('已达到最高等级');
    else if (need > exp) tipLabel.text = wlan(localize('还差{0}\n即可升至VIP{1}'), need - exp, this.nextLevel);
  }

  /** Chooses a level's toggle and brings it into sight. */
  private turnTo(level: number): void {
    const cell = this.toggleList[level - 1];
    // Covers taps on the arrows before the toggles are built.
    if (!cell) return;
    cell.parts.toggle.isCheck = true;
    showInRow(this.parts.levelScrollView, level - 1, this.topLevel, SCROLL_SECONDS);
  }

  private ShowVipLevel(level: number): void {
    const row = this.configVipLevel.get(level);
    // A level without a row leaves `index` and the screen as they were.
    if (!row) return;
    this.index = level;
    this.ShowVipShowReward(row);
    this.ShowVipGiftReward(row);
    this.ShowVipRichTextContent(row);
  }

  private ShowVipShowReward({ id, show }: CJ_vip_level): void {
    // The first number of the first `show` entry is the character's id. If there is no entry or no
    // such character, the name is looked up from an empty text.
    const character = CJTable.Instance.Config_customer_profile_map.get(show[0]?.int(0) ?? 0);
    this.parts.contentCharacterNameLabel.text = tlan(character?.name ?? '');
    void showRemotePicture(this.parts.roleIcon, NetConfig.uiview_res_full(`vip/vip${id}`));
  }

  /**
   * Exactly one of the three buttons is active. At level 3 with gifts 1 and 2 claimed, level 2
   * shows `btnGetedGift`, level 3 `btnGetGift` and level 4 `btnTopUp`.
   */
  private ShowVipGiftReward({ id, level_reward }: CJ_vip_level): void {
    const { btnTopUp, btnGetGift, btnGetedGift, giftScrollView } = this.parts;
    const isReached = id <= this.record.level;
    const isClaimed = this.record.rewardId.includes(id);
    btnTopUp.node.active = !isReached;
    btnGetGift.node.active = isReached && !isClaimed;
    btnGetedGift.node.active = isReached && isClaimed;
    giftScrollView.show(level_reward);
  }

  private ShowVipRichTextContent({ id, level_bonuses }: CJ_vip_level): void {
    const { contentVIPNameLabel, contentRichTextNode, privilegeRow } = this.parts;
    contentVIPNameLabel.text = wlan(localize('VIP {0} 特权'), id);
    // The rows of the level shown before have to go first, or the new ones would be added below
    // them.
    contentRichTextNode.destroyAllChildren();
    for (const pair of level_bonuses) {
      const name = tlan(CJTable.Instance.Config_level_bonuses_map.get(pair.int(0))?.des ?? '');
      contentRichTextNode.add(privilegeRow(wlan('{0}:<color=#eb8624>+{1}</color>', name, pair.text(1))));
    }
  }

  /** The player may have turned to another level by the time the claim is answered. */
  private async claim(level: number): Promise<void> {
    const reply = await this.manager.GetVIPLvReward(level);
    // A failed claim, or one that brings no items, changes neither the record nor the badge.
    if (!reply?.deltaItems.length) return;
    PropUtil.ShowRewardPanel_AddBag(reply.deltaItems);
    // Entered locally, so that the marks and gift buttons show the claim without another reload.
    this.manager.VipInfo?.rewardId.push(level);
    RedPointUtil.Check(RedpointID.RD_VIP);
    // The items, the record and the badge are dealt with even if the view has closed meanwhile.
    // Only the drawing needs it.
    if (!this.isValid) return;
    this.updateToggleTag();
    this.ShowVipLevel(this.index);
  }
}
