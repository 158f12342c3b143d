import type { PlayerState } from '@server/core/state';
import { Currency, type ItemAmount } from '@server/kit';
import { isOnSale, totalPrice } from '@server/rules/stalls';
import type { ReceivedRequest, StandIn } from '@server/StandIn';

/** The calls that only move goods, and which of their arguments after the token names the other party. */
const TRANSFERS: Readonly<Record<string, number | undefined>> = {
  'tradeItem.onSell': undefined,
  'tradeItem.oneKeyOnSell': undefined,
  'tradeItem.offSell': undefined,
  'tradeItem.getReward': undefined,
  'tradeItem.buy': 1,
  'plant.stealFlower': 0,
};

type Books = Pick<PlayerState, 'inventory' | 'market' | 'plants'>;

const negated = ({ itemId, count }: ItemAmount): ItemAmount => ({ itemId, count: -count });

/** What is in the bag, on the stalls, and waiting there to be collected. */
function belongings({ inventory, market }: Books): ItemAmount[] {
  return [
    ...Object.entries(inventory.counts).map(([itemId, count]) => ({ itemId: Number(itemId), count })),
    ...market.stalls.flatMap(({ listing }) => (listing ? (listing.isSold ? totalPrice(listing) : listing.goods) : [])),
  ];
}

/** A theft is taken from the crop, which has yet to reach the bag. */
function worth(books: Books): ItemAmount[] {
  const stolen = books.plants.map(({ flowerId, stealInfo }) => ({ itemId: flowerId, count: stealInfo?.length ?? 0 }));
  return [...belongings(books), ...stolen.map(negated)];
}

/** What the sales between two looks have done to the seller's belongings. */
function takings(before: Books, after: Books): ItemAmount[] {
  const sold = new Set(after.market.stalls.map(({ listing }) => listing?.isSold && listing.id));
  return before.market.stalls
    .filter(isOnSale)
    .flatMap(({ listing }) => (sold.has(listing.id) ? [negated(listing.goods), totalPrice(listing)] : []));
}

/**
 * Watches every call for goods made or lost between players: a trade or a theft leaves the sum of both parties' goods
 * as it was, and nothing but a sale changes the goods of a player who did not call.
 */
export class Auditor {
  readonly findings: string[] = [];
  /** The calls that moved goods from one player to another. */
  exchanges = 0;
  private readonly audited: ReadonlySet<number>;
  private readonly lastBooks = new Map<number, Books>();

  constructor(
    private readonly server: StandIn,
    private readonly userIds: readonly number[],
  ) {
    const wares = server.tables.rows('items').flatMap(({ id, list_type }) => (list_type ? id : []));
    const flowers = server.tables.rows('flowers').map(({ id }) => id);
    this.audited = new Set([Currency.gold, Currency.diamonds, ...wares, ...flowers]);

    const perform = server.perform.bind(server);
    server.perform = (call, request, received, pushDelayMs) =>
      this.watch(received, () => perform(call, request, received, pushDelayMs));
  }

  private watch<T>(received: ReceivedRequest, perform: () => T): T {
    const { api, args, userId } = received;
    this.checkBystanders(`the time before ${api}`);
    const isTransfer = api in TRANSFERS;
    const named = args[TRANSFERS[api] ?? -1];
    const parties = [...new Set([...this.userIds, ...(typeof named === 'number' ? [named] : [])])];
    const sum = () => parties.flatMap((userId) => worth(this.booksOf(userId)));
    const before = isTransfer ? sum() : [];
    const response = perform();
    if (isTransfer) this.compare(`${api} ${args}`, sum(), before);
    if (named !== undefined && received.code === 0) this.exchanges++;
    // A login is the one call that comes without a token.
    for (const caller of userId === undefined ? this.userIds : [userId]) this.lastBooks.delete(caller);
    this.checkBystanders(`another player's ${api}`);
    return response;
  }

  private checkBystanders(cause: string): void {
    for (const userId of this.userIds) {
      const [before, after] = [this.lastBooks.get(userId), this.booksOf(userId)];
      if (before) this.compare(cause, belongings(after), [...belongings(before), ...takings(before, after)]);
      this.lastBooks.set(userId, after);
    }
  }

  private booksOf(userId: number): Books {
    return this.server.edit(userId, ({ inventory, market, plants }) => structuredClone({ inventory, market, plants }));
  }

  private compare(cause: string, found: readonly ItemAmount[], expected: readonly ItemAmount[]): void {
    const surplus = new Map<number, number>();
    for (const { itemId, count } of [...found, ...expected.map(negated)]) {
      if (this.audited.has(itemId)) surplus.set(itemId, (surplus.get(itemId) ?? 0) + count);
    }
    const wrong = [...surplus].filter(([, count]) => count !== 0).map((entry) => entry.join('#'));
    if (wrong.length > 0) this.findings.push(`Goods were made or lost by ${cause}: ${wrong.join(', ')}`);
  }
}
