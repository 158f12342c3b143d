/*
 * Runs the gift screen: it fetches the gifts, lists those of the chosen tab, updates their times
 * every second and shows the progress of the score box. `onGifts` keeps the latest answer in
 * `reqInfo`, from which both the list and the box are drawn; until it is there, `showTab`,
 * `refreshBox`, `openAll` and `claimBox` do nothing. The score belongs to the guild and arrives
 * separately, so news of either side leads to `refreshBox`. Single gifts are opened by their
 * cells, and this screen hears of it through an event.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen, reloadOnNews } from '@/base/EventMgr';
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { RedDotType } from '@/core/redpoint/redPointApi';
import { TipsUtil } from '@/core/tips/TipsUtil';
import type { Label, Node, ProgressBar, Timer, VirtualList } from '@/engine';
import { BonusID } from '@/game/player/BonusID';
import { BonusManager } from '@/game/player/BonusManager';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleAnim } from '@/widgets/SimpleAnim';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { SimpleToggle } from '@/widgets/SimpleToggle';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import type { GuildGiftInfo } from '../GuildGiftInfo';
import type { GuildGiftReqInfo } from '../GuildGiftReqInfo';
import { GiftPackage } from '../guildecoApi';
import { GuildGift_RedPoint } from './GuildGift_RedPoint';
import { checkDailyCap, type GuildGiftItem } from './GuildGiftItem';

const READY_ANIMATION = 'lianmengliwu';

export interface GuildGiftParts {
  /** Each has its package as its data, and wears a badge. */
  readonly tabs: readonly SimpleToggle<GiftPackage>[];
  readonly giftList: VirtualList<GuildGiftItem>;
  readonly emptyNote: Node;
  readonly btnOpenAll: SimpleButton;
  readonly rareCount: Label;
  readonly giftGradientBtn: SimpleButton;
  readonly boxImage: UIView_cdn_res;
  readonly boxName: Label;
  readonly boxBar: ProgressBar;
  readonly boxScore: Label;
  readonly animNode: Node;
  readonly btnTip: SimpleButton;
  readonly tip: SimpleButton;
  /** In `tip`: one for each score box, in their order. */
  readonly orderIcons: readonly UIView_cdn_res[];
}

/** The guild's gifts in two tabs, and the chain of boxes that opening them fills. */
export class GuildGiftView extends UIViewBase<GuildGiftParts, ViewType.GuildGiftView> {
  private packge = GiftPackage.Normal;
  private reqInfo: GuildGiftReqInfo | undefined;
  /**
   * The gifts as last shown, for the current tab only. `onGifts` takes the known senders from
   * here, and `onSecond` looks here for unopened gifts.
   */
  private giftMap: readonly GuildGiftInfo[] = [];
  /** Whether the score box can be claimed. */
  private isDraw = false;
  /**
   * One timer at most: `showTab` cancels the old one before it starts the next, otherwise each
   * change of tab would add another tick.
   */
  private loop: Timer | undefined;
  /**
   * Created after the first fetch has been started, so `refreshBox` allows for its absence.
   */
  private boxAnim: SimpleAnim | undefined;

  override OnEnterStart(): void {
    const { tabs, btnOpenAll, giftGradientBtn, btnTip, tip, animNode } = this.parts;
    listen(this, EventID.GUILD_GIFT_SCORE_UPDATE, this.onGiftOpened);
    // The score comes with the guild, which may arrive after the gifts.
    listen(this, EventID.GUILD_MONEY_UPDATE, this.refreshBox);
    reloadOnNews(this, this.fetchGifts, RedDotType.guildGift);
    btnOpenAll.RegisterClickFunction(this.openAll, this);
    giftGradientBtn.RegisterClickFunction(this.claimBox, this);
    btnTip.RegisterClickFunction(this.showBoxOrder, this);
    tip.RegisterClickFunction(() => tip.node.set({ active: false }), this);
    for (const tab of tabs) tab.RegisterToggleFunction(this.onTab, this);

    this.fetchGifts();
    this.boxAnim = GameLogic.Modules.Entity.CreateSimpleAnim();
    animNode.addChild(this.boxAnim.node);
  }

  // The list

  private fetchGifts(): void {
    this.OnP(1);
    // An answer that comes after the screen has gone is dropped.
    void GameLogic.Modules.Guild.req_gift((gifts) => this.isValid && this.onGifts(gifts), this.FailP);
  }

  private onGifts(gifts: GuildGiftReqInfo): void {
    // The senders stay in sight until they have been asked for anew.
    const senders = new Map(this.giftMap.map(({ id_msg, gift_user_msg }) => [id_msg.id, gift_user_msg]));
    // Must happen before `showTab` replaces `giftMap`. A gift that was not in the old list keeps
    // the sender record it came with.
    for (const gift of gifts.GetPackgeGiftList(this.packge)) {
      gift.gift_user_msg = senders.get(gift.id_msg.id) ?? gift.gift_user_msg;
    }
    this.reqInfo = gifts;
    this.ReP(1);
    this.refreshBox();
    this.showTab();
    for (const tab of this.parts.tabs) tab.getComponent(GuildGift_RedPoint)?.SetGift();
  }

  private onTab(isCheck: boolean, giftPackage: GiftPackage | null): void {
    // Skips a tab being switched off and the tab already shown, so the list is neither redrawn nor
    // scrolled back without need.
    if (!isCheck || giftPackage === null || giftPackage === this.packge) return;
    this.packge = giftPackage;
    this.showTab();
    this.parts.giftList.scrollTo(0);
  }

  private showTab(): void {
    if (!this.reqInfo) return;
    this.showGifts(this.reqInfo.GetPackgeGiftList(this.packge));
    // Relies on `showGifts` having just set `giftMap`.
    this.parts.emptyNote.active = this.giftMap.length === 0;
    // Senders are asked for by package, so those of the other tab wait until it is opened.
    this.reqInfo.loadUserMsg(this.packge);
    this.loop?.cancel();
    this.loop = this.every(1, () => this.onSecond());
  }

  private showGifts(gifts: readonly GuildGiftInfo[]): void {
    this.giftMap = gifts;
    this.parts.giftList.show(gifts, (cell, gift) => cell.SetData(gift));
  }

  private onSecond(): void {
    // The list is put in order again only while it holds an unopened gift. Once all are opened it
    // stays as it is, and the cells get nothing but their tick.
    if (this.giftMap.some(({ id_msg }) => !id_msg.draw)) this.showGifts(this.reqInfo?.updateSort(this.packge) ?? []);
    for (const cell of this.parts.giftList.cells) cell.onLoop();
  }

  private onGiftOpened({ Params1: { r: rareNum } }: EventPayload<EventID.GUILD_GIFT_SCORE_UPDATE>): void {
    // The number of rare gifts is taken over only if the event carries a non-zero `r`; the box is
    // refreshed either way, as the score may have changed.
    if (rareNum && this.reqInfo) this.reqInfo.rareNum = GameLogic.Modules.Guild.GiftDrawCnt;
    this.refreshBox();
  }

  private openAll(): void {
    // The cap is checked for the tab in view: on the normal tab this passes, on the rare tab a
    // reached cap ends here with a tip.
    if (!this.reqInfo || !checkDailyCap(this.packge)) return;
    void GameLogic.Modules.Guild.req_GuildBatchDraw(() => {
      this.SetEnableClose(false);
      // Fetches the whole list again instead of marking the gifts one by one, as the cells do for
      // a single gift.
      this.fetchGifts();
    });
  }

  // The score box

  private refreshBox(): void {
    const { boxImage, boxName, boxBar, boxScore, rareCount } = this.parts;
    const { guild } = GameLogic.Modules.Guild;
    // Events and answers call this at any time: before the gifts, before the guild, or after the
    // screen has closed.
    if (!this.reqInfo || !guild || !this.isValid) return;
    const { cfg, nowScore, maxScore } = guild.GetGiftGradientRewardInfo(this.reqInfo.gradientCnt);
    if (cfg) void boxImage.SetResURL(`guildview/${cfg.pic}`);
    boxName.text = tlan(cfg?.name ?? '');
    // A score of 30 out of 120 fills a quarter of the bar and reads "30/120". From 120 on the box
    // can be claimed.
    boxBar.progress = nowScore / maxScore;
    boxScore.text = `${nowScore}/${maxScore}`;
    this.isDraw = nowScore >= maxScore;
    // Cleared on every refresh, so the animation does not run on after the box has been claimed
    // and is not loaded on top of itself.
    this.boxAnim?.ClearAnim();
    if (this.isDraw) this.boxAnim?.LoadSpine(READY_ANIMATION, 'animation', true);

    const cap = BonusManager.Instance.GetBonusTotalValue(BonusID.B9_RareGiftLimit);
    rareCount.text = `${localize('今日可领取稀有礼物')}：${this.reqInfo.rareNum}/${cap}`;
  }

  private showBoxOrder(): void {
    this.parts.tip.node.active = true;
    for (const [index, { pic }] of CJTable.Instance.Config_guild_gift_gradient_map.values().entries()) {
      // The optional access passes over config rows for which the tip has no picture.
      void this.parts.orderIcons[index]?.SetResURL(`guildview/${pic}`);
    }
  }

  private claimBox(): void {
    if (!this.reqInfo) return;
    // Goes by the result of the last `refreshBox`, so the tap agrees with what the box shows.
    if (!this.isDraw) {
      TipsUtil.ShowFloat(tlan('guid_say4'));
      return;
    }
    void GameLogic.Modules.Guild.req_drawGradient((gradientCnt) => {
      // Stored before the refresh, which uses this count to look up the box, score and maximum to
      // show next.
      if (this.reqInfo) this.reqInfo.gradientCnt = gradientCnt;
      this.refreshBox();
    });
  }
}
