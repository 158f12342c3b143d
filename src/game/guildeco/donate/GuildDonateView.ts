/*
 * Runs the donation screen. Entering it wires the buttons and starts a load that makes sure of the
 * guild before it asks for the donations; `AllSettleDone` then fills the milestone bar and the
 * donation rows. A box asks for its tip through an event, so it needs no reference to this view.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { CJTable } from '@/config/CJTable';
import type { ConfigObjectParam } from '@/config/ConfigObjectParam';
import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { Function_ID } from '@/core/unlock/Function_ID';
import type { Label, Node } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { GuildDonate_Item } from './GuildDonate_Item';
import type { GuildDonate_ProgressReward } from './GuildDonate_ProgressReward';
import type { GuildDonate_RewardTips } from './GuildDonate_RewardTips';

export interface GuildDonateParts {
  readonly progressReward: GuildDonate_ProgressReward;
  readonly orderItemContent: Node;
  readonly oriitem: () => GuildDonate_Item;
  readonly rewardTip: GuildDonate_RewardTips;
  /** The panel of the daily caps. */
  readonly tipNode: SimpleButton;
  readonly txtExp: Label;
  readonly txtGold: Label;
  readonly btnDonateDesTip: SimpleButton;
}

/** The day's donations to the guild, and the boxes that its members fill together. */
export class GuildDonateView extends UIViewBase<GuildDonateParts, ViewType.GuildDonateView> {
  /**
   * Kept by position in the config table, so that filling the list again reuses the rows instead
   * of adding more.
   */
  private readonly rows: GuildDonate_Item[] = [];

  override OnEnterStart(): void {
    const { tipNode, btnDonateDesTip, rewardTip } = this.parts;
    tipNode.RegisterClickFunction(this.OnHideTip_ClickCallBack, this);
    btnDonateDesTip.RegisterClickFunction(this.OnShowTip_ClickCallBack, this);
    listen(this, EventID.GuildDonate_showProgressRewardOnTip, ({ Params1, Params2 }) =>
      rewardTip.Show1(Params1, Params2),
    );
    this.keepLoaded((done, fail) => this.load(done, fail), RedDotType.guildDonate);
  }

  private load(done: () => void, fail: () => void): void {
    const { Guild } = GameLogic.Modules;
    // `done` is passed on only with this last request, while `fail` goes to both, so a failure at
    // either step ends the load.
    const fetchDonations = () => void Guild.req_GuildDonateInfo(done, fail);
    // A jump leads here before the guild, in which the donations are stored, has come.
    if (Guild.guildData) fetchDonations();
    else void Guild.req_getMyGuildInfo(fetchDonations, fail);
  }

  override AllSettleDone(): void {
    super.AllSettleDone();
    this.UpdateProgressRewards();
    this.InitDonateItems();
  }

  /** The donations may have raised the guild's level, of which their answers tell nothing. */
  override OnRelease(): void {
    void GameLogic.Modules.Guild.refreshGuild();
  }

  private UpdateProgressRewards(): void {
    const rows = GameLogic.Modules.ProgressReward.getPublicProgressRewardArray(Function_ID.Guild_donate_1021) ?? [];
    // The bar gets its rows by rising target: 300, 100, 200 become 100, 200, 300.
    this.parts.progressReward.InitRewards(rows.sort((a, b) => a.target_value - b.target_value));
  }

  private InitDonateItems(): void {
    for (const [index, cfg] of CJTable.Instance.Config_guild_donate_map.values().entries()) {
      (this.rows[index] ?? this.addRow()).SetCfg(cfg);
    }
  }

  private addRow(): GuildDonate_Item {
    const row = this.parts.oriitem();
    this.parts.orderItemContent.addChild(row.node);
    this.rows.push(row);
    return row;
  }

  private OnShowTip_ClickCallBack(): void {
    const { tipNode, txtExp, txtGold } = this.parts;
    const data = GameLogic.Modules.Guild.guildData;
    // The gold cap comes first, the experience cap second. Without guild data or a level config
    // both are undefined, and the labels keep their text.
    const [goldCap, expCap] = data?.guild.currentLvCfg?.donate_rewards_limit ?? [];
    // A cap holds the id under which `donateLimit` counts the earnings, then the maximum. For a
    // cap of 7 and 500 with 120 earned under id 7 this gives "120/500"; with no entry it gives
    // "0/500".
    const earned = (cap: ConfigObjectParam) => `${data?.donateInfo?.donateLimit[cap.int(0)] ?? 0}/${cap.int(1)}`;
    tipNode.node.active = true;
    if (expCap) txtExp.text = earned(expCap);
    if (goldCap) txtGold.text = earned(goldCap);
  }

  private OnHideTip_ClickCallBack(): void {
    this.parts.tipNode.node.active = false;
  }
}
