/*
 * Shows the day's bargain and carries the player through it: cut the price once, then buy at what
 * is left. InitBlackMarket must come first, since it stores the sale on which the button and each
 * redraw depend. The sale refers to the manager's own record and list, so after an answer from the
 * server the panel writes the result there and then draws everything from it again.
 */
import { localize } from '@/base/localization';
import type { CJ_guild_lv } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { confirmUnlessSilenced } from '@/core/tips/confirmUnlessSilenced';
import { Tip_TodayHintEnum } from '@/core/tips/Tip_TodayHintEnum';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { Function_ID } from '@/core/unlock/Function_ID';
import { Component, director, type Label, type Node, type VirtualList } from '@/engine';
import { MoneyType } from '@/game/items/Money';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { BlackMarketUserInfo } from '../BlackMarketUserInfo';
import type { BlackMarketState } from '../guildecoApi';
import type { BlackMarketeersActiveTime } from './BlackMarketeersActiveTime';
import type { BlackMarketItem } from './BlackMarketItem';

export interface BargainInfoParts {
  readonly btnClick: SimpleButton;
  readonly bargainList: VirtualList<BlackMarketItem>;
  readonly noCutsNote: Node;
  readonly activeTime: BlackMarketeersActiveTime;
  readonly txtCutCount: Label;
  readonly txtTotalCut: Label;
  /** The full price alone, until somebody has cut it. */
  readonly priceNode: Node;
  readonly txtPrice: Label;
  /** The full and the present price. */
  readonly curPriceNode: Node;
  readonly txtOldPrice: Label;
  readonly txtCurPrice: Label;
}

/** The manager's own record and list, which the panel keeps up to date. */
interface Sale {
  readonly market: BlackMarketState;
  readonly fullPrice: number;
  readonly cuts: BlackMarketUserInfo[];
}

/**
 * kanPrice is the sum of the cuts so far: a full price of 500 with 120 cut leaves 380.
 */
const priceOf = ({ market, fullPrice }: Sale) => fullPrice - market.kanPrice;

/** The price, who has cut it, and the one button that first cuts and then buys. */
export class BargainInfo extends Component<BargainInfoParts> {
  private sale: Sale | undefined;

  InitBlackMarket(market: BlackMarketState, cfg: CJ_guild_lv, cuts: BlackMarketUserInfo[]): void {
    this.sale = { market, fullPrice: cfg.blackMarketCosts, cuts };
    this.parts.btnClick.RegisterClickFunction(this.onAction, this);
    this.refresh();
    // Without data for the activity no countdown is started, and the handler for its end is then
    // not called from here.
    const activity = GameLogic.Modules.Activity.GetActivityData(Function_ID.GuildBlackShop_1025);
    if (activity) this.parts.activeTime.InitTime(activity.during[1], localize('结束'));
  }

  RegisterTimeDoneHandler(handler: () => void, target: object): void {
    this.parts.activeTime.RegisterTimeDoneHandler(handler, target);
  }

  private refresh(): void {
    const { sale } = this;
    // The server may answer after the panel is gone. The record is still brought up to date by
    // then, but the labels must not be touched.
    if (!this.isValid || !sale) return;
    this.refreshButton(sale.market);
    this.refreshPrices(sale);
    this.refreshMembers(sale.cuts);
  }

  private refreshButton({ haveKan, haveBuy }: BlackMarketState): void {
    // The button goes through three states: cut, buy, bought. onAction tests the same two flags in
    // the same order, so the caption and the effect of a tap agree.
    const afterCut = haveBuy ? '已购买' : '我要购买';
    this.parts.btnClick.SetLabal(localize(haveKan ? afterCut : '我要砍价'));
    this.parts.btnClick.SetGray(haveBuy);
  }

  private refreshPrices(sale: Sale): void {
    const { txtTotalCut, priceNode, txtPrice, curPriceNode, txtOldPrice, txtCurPrice } = this.parts;
    txtTotalCut.text = sale.market.kanPrice;
    txtPrice.text = sale.fullPrice;
    txtOldPrice.text = sale.fullPrice;
    txtCurPrice.text = priceOf(sale);
    // The number of cuts decides which price is shown, not the amount. Exactly one of the two
    // nodes is active.
    curPriceNode.active = sale.market.kanCnt > 0;
    priceNode.active = !curPriceNode.active;
  }

  private refreshMembers(cuts: readonly BlackMarketUserInfo[]): void {
    const { txtCutCount, bargainList, noCutsNote } = this.parts;
    // Counts the entries that have really cut, against the size of the guild, such as "3/20".
    // Without guild data the second number is 0.
    txtCutCount.text = `${cuts.filter(({ hasKan }) => hasKan).length}/${GameLogic.Modules.Guild.guild?.memberCnt ?? 0}`;
    // The list counts from 0, while the rows show places from 1.
    bargainList.show(cuts, (cell, member, index) => cell.InitBlackMarketUser(member, index + 1));
    noCutsNote.active = cuts.length === 0;
  }

  private onAction(): void {
    const { sale } = this;
    if (!sale) return;
    if (!sale.market.haveKan) this.cut();
    else if (sale.market.haveBuy) TipsUtil.ShowFloat(localize('今日已购买，明日再来吧'));
    else {
      // The price is taken at the tap, so the question names the cost after the cuts known by
      // then.
      const cost = { itemId: MoneyType.bonusMoney, count: priceOf(sale) };
      confirmUnlessSilenced(Tip_TodayHintEnum.BlackMarketBuy, '是否消耗;购买黑市商人的商品', cost, () => this.buy());
    }
  }

  private cut(): void {
    const { Guild, User } = GameLogic.Modules;
    // kanPrice is the new total and replaces the old one, while mePrice is the player's own share
    // and goes into the new row. The count is raised here because the answer is not read for it.
    void Guild.req_blackMarketKan(({ kanPrice, mePrice }) => {
      if (!this.sale) return;
      const { market, cuts } = this.sale;
      market.haveKan = true;
      market.kanPrice = kanPrice;
      market.kanCnt++;
      cuts.push(new BlackMarketUserInfo({ userInfo: User.userInfo, kanPrice: mePrice }));
      // The second half of a double tap is not meant to buy.
      director.touches.renew(this.parts.btnClick.node);
      this.refresh();
    });
  }

  private buy(): void {
    const { Guild, User } = GameLogic.Modules;
    void Guild.req_blackMaretBuy(() => {
      if (!this.sale) return;
      // The player's row is looked up to get its bought mark. It may be absent, and the sale is
      // marked as bought all the same.
      const own = this.sale.cuts.find(({ uId }) => uId === User.UserID);
      if (own) own.haveBuy = true;
      // Both flags are set before the red point is checked and the panel redrawn, so that these
      // follow the purchase.
      this.sale.market.haveBuy = true;
      Guild.CheckGuildRedPointState();
      this.refresh();
    });
  }
}
