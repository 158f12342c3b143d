/*
 * Shows one kind of donation with its price, rewards and today's count, and sends the donation
 * when the button is tapped. `SetCfg` fills the row and binds the button to the config row. The
 * count and the cap are read from the guild's data whenever they are needed, so the row stores
 * nothing itself and only has to be refreshed after a donation.
 */
import type { CJ_guild_donate } from '@/config/CJ_ConfigFile';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Component, type Label, type Node } from '@/engine';
import { type Prop_NumberLabel, Prop_NumberType } from '@/game/items/Prop_NumberLabel';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import type { PropCount_Model } from '@/game/items/PropCount_Model';
import { PropUtil } from '@/game/items/PropUtil';
import type { RewardRow } from '@/game/items/RewardRow';
import { renewIfShort } from '@/game/items/renewIfShort';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';

const CURRENCY_ITEM_TYPE = 10;

export interface GuildDonate_ItemParts {
  /** One title for each row of `guild_donate`, in the order of their ids. */
  readonly titleWords: readonly Node[];
  readonly icon_res: UIView_cdn_res;
  readonly donateItem: Prop_TotalItem;
  readonly txtNum: Prop_NumberLabel;
  readonly rewardBox: RewardRow;
  readonly donateTimeLabel: Label;
  readonly donateBtn: SimpleButton;
}

/**
 * Only the first cost entry counts. If there is none, the price is item 0 with a count of 0.
 */
function costOf({ donate_cost: [cost] }: CJ_guild_donate): PropCount_Model {
  return { itemId: cost?.int(0) ?? 0, count: cost?.int(1) ?? 0 };
}

/** Looked up each time, because every fetch of the guild replaces the entries. One without an entry counts 0. */
function timesMade({ id }: CJ_guild_donate): number {
  return GameLogic.Modules.Guild.guildData?.donateInfo?.donate.find((entry) => entry.id === id)?.cnt ?? 0;
}

function isCurrency(itemId: number): boolean {
  return GameLogic.Modules.Bag.GetConfigbyItemId(itemId)?.item_type === CURRENCY_ITEM_TYPE;
}

/** Whether it earns the guild nothing more today. Donations of other things than currencies always count. */
function isCapped(cfg: CJ_guild_donate): boolean {
  // Until the guild's data has come, nothing counts as capped.
  return isCurrency(costOf(cfg).itemId) && (GameLogic.Modules.Guild.guildData?.isDonateCapReached ?? false);
}

/** One kind of donation. */
export class GuildDonate_Item extends Component<GuildDonate_ItemParts> {
  SetCfg(cfg: CJ_guild_donate): void {
    const { titleWords, icon_res, rewardBox, donateBtn } = this.parts;
    // Ids start at 1 and the titles at 0, so id 2 shows the title at index 1 and hides the others.
    for (const [index, title] of titleWords.entries()) title.active = index === cfg.id - 1;
    void icon_res.SetResURL(`guildview/sh_shlw_jl0${cfg.id}`);
    rewardBox.show(cfg.donate_reward);
    donateBtn.RegisterClickFunction(() => this.onDonate(cfg), this);
    this.refreshCnt(cfg);
    this.refreshDonate(cfg);
  }

  private refreshCnt(cfg: CJ_guild_donate): void {
    const { donateItem, txtNum } = this.parts;
    const { itemId, count } = costOf(cfg);
    donateItem.SetPropID(itemId);
    txtNum.SetPropIdAndNeedCount(itemId, count);
    txtNum.LabelType = isCurrency(itemId) ? Prop_NumberType.NeedNum : Prop_NumberType.NumberAndNeed;
  }

  private refreshDonate(cfg: CJ_guild_donate): void {
    this.parts.donateTimeLabel.text = `${timesMade(cfg)}/${cfg.donate_number}`;
    // Uses the same comparison as `onDonate`: with a limit of 5, the button turns grey at "5/5".
    this.parts.donateBtn.SetGray(timesMade(cfg) >= cfg.donate_number);
  }

  private onDonate(cfg: CJ_guild_donate): void {
    // Read before the request, because this very donation may reach the cap. In that case it is
    // false here and the rewards still fly, although `isCapped` is true when the answer comes.
    const isInVain = isCapped(cfg);
    // The limit is checked before the price, so a player who has used up the donations gets this
    // tip and `canPay` is not asked.
    if (timesMade(cfg) >= cfg.donate_number) TipsUtil.ShowFloat(tlan('guid_say1'));
    else if (PropUtil.canPay(costOf(cfg)))
      void GameLogic.Modules.Guild.req_donate(cfg.id, () => this.onDonated(cfg, isInVain));
  }

  private onDonated(cfg: CJ_guild_donate, isInVain: boolean): void {
    // Stands before the `isValid` check, so the player learns of the cap even if the screen has
    // been closed meanwhile.
    if (isCapped(cfg)) TipsUtil.ShowFloat('今日获得的联盟经验和联盟金币已达上限');
    if (!this.isValid) return;
    const { cells } = this.parts.rewardBox;
    const rewards = isInVain ? [] : PropUtil.GetPropCount_ByConfigObjectParamArr(cfg.donate_reward);
    // A reward without a cell of its own flies from the row itself.
    PropUtil.ShowRewardFly(rewards.map((item, index) => ({ item, node: (cells[index] ?? this).node })));
    this.refreshCnt(cfg);
    this.refreshDonate(cfg);
    renewIfShort(this.parts.donateBtn.node, [costOf(cfg)]);
  }
}
