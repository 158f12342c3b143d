/*
 * Passes market actions to the server's tradeItem calls and hands the replies back. Most methods
 * take a `done` callback, while `list` returns a promise that may hold undefined. The class keeps
 * no trade data itself; only `subjects` groups some of its calls.
 */
import type { ApiArgs, ApiReply } from '@/net/ApiMap';
import { NetApi } from '@/net/NetApi';
import { type IsStillWanted, NetRequestBase, type OnReply, type Subject } from '@/net/NetRequestBase';
import type { SellerList } from './tradeApi';

export type SellerListReply = ApiReply<'tradeItem.list'> | undefined;

/** The market's calls. The player's own stalls and the log are asked for anew, because a sale is news of both. */
export class TradeRequest extends NetRequestBase {
  /**
   * These are the calls that change the player's own stalls. Buying is left out, as it addresses a
   * stall by its seller.
   */
  protected override readonly subjects: readonly Subject[] = [
    {
      inTurn: [
        NetApi.tradeItem_onSell,
        NetApi.tradeItem_oneKeyOnSell,
        NetApi.tradeItem_offSell,
        NetApi.tradeItem_unlock,
        NetApi.tradeItem_getReward,
      ],
    },
  ];

  /**
   * An empty reply never reaches `done`, so callers can't rely on it being run.
   */
  async store(done: OnReply<'tradeItem.store'>): Promise<void> {
    const reply = await this.sendAnew(NetApi.tradeItem_store);
    if (reply) done(reply);
  }

  list(type: SellerList): Promise<SellerListReply> {
    return this.sendShared(NetApi.tradeItem_list, type);
  }

  unlock(position: number, done: OnReply<'tradeItem.unlock'>): void {
    this.sendRequest(NetApi.tradeItem_unlock, [position], done);
  }

  /**
   * The caller's `isStillWanted` test goes along with a listing, which unlocking and withdrawing
   * do without.
   */
  onSell(args: ApiArgs<'tradeItem.onSell'>, done: OnReply<'tradeItem.onSell'>, isStillWanted: IsStillWanted): void {
    this.sendRequest(NetApi.tradeItem_onSell, args, done, undefined, false, isStillWanted);
  }

  oneKeyOnSell(
    args: ApiArgs<'tradeItem.oneKeyOnSell'>,
    done: OnReply<'tradeItem.oneKeyOnSell'>,
    isStillWanted: IsStillWanted,
  ): void {
    this.sendRequest(NetApi.tradeItem_oneKeyOnSell, args, done, undefined, false, isStillWanted);
  }

  offSell(position: number, done: OnReply<'tradeItem.offSell'>): void {
    this.sendRequest(NetApi.tradeItem_offSell, [position], done);
  }

  /**
   * Both arguments are plain numbers, so the compiler won't notice if position and seller are
   * swapped.
   */
  buy(position: number, sellerId: number, done: OnReply<'tradeItem.buy'>): void {
    this.sendRequest(NetApi.tradeItem_buy, [position, sellerId], done);
  }

  getReward(position: number, done: OnReply<'tradeItem.getReward'>): void {
    this.sendRequest(NetApi.tradeItem_getReward, [position], done);
  }

  async getTransactions(done: OnReply<'tradeItem.getTransactions'>): Promise<void> {
    const reply = await this.sendAnew(NetApi.tradeItem_getTransactions);
    if (reply) done(reply);
  }
}
