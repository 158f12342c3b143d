/*
 * Keeps a list of gifts for each guild, which its members open for a reward and which raise the
 * guild's gift score. Gifts come from a member's donation, from a gift item that a member gains,
 * and once a day from a neighbour. `giftsOf` is the way to read the list, since the first reading
 * of a day also clears old gifts and adds the greeting. `obstacleTo` decides whether a player may
 * open a gift, and `open` relies on that having been asked. The score then unlocks boxes that each
 * player claims in order.
 */
import { z } from 'zod';
import { Function_ID } from '@/core/unlock/Function_ID';
import { GiftPackage, type GiftSenderRecord, LAST_GIFT_STEP } from '@/game/guildeco/guildecoApi';
import { BonusID } from '@/game/player/BonusID';
import { type Context, defineModule, noArgs, refuse, route } from '../kit';
import { bonusTotal } from '../rules/bonuses';
import { dayNumber, SECONDS_PER_DAY } from '../rules/calendar';
import { rollDrop } from '../rules/drops';
import { isFeatureOpen } from '../rules/features';
import { guildOffering, someGuildMate } from '../rules/guildMates';
import { type Guild, guildOf, memberIds, membersOf, peekGuild } from '../rules/guilds';
import { playerRecord } from '../rules/profiles';
import { pushRedDot } from '../rules/redDots';

/**
 * The fields are fixed once a gift is sent, but the list in `openedBy` grows.
 */
interface Gift {
  readonly id: number;
  /** Its row of `guild_gift`. */
  readonly kind: number;
  readonly senderId: number;
  readonly sendTime: number;
  /**
   * The user ids of those who opened it. Its length counts against the row's `drawLimit`, so
   * nobody may be in it twice.
   */
  readonly openedBy: number[];
}

declare module '../core/state' {
  interface Records {
    /** By guild id. `day` is the last one on which a neighbour's greeting came. */
    guildGifts: { day: number; lastId: number; gifts: Gift[] };
  }
  interface PlayerState {
    /** Both counts follow the player from guild to guild. */
    guildGifts: { rareToday: number; scoreBoxes: number };
  }
}

const FEATURE = Function_ID.GuildGift_1020;
/** A gift's `source` is the donation that sends it, or this for the daily greeting. */
const FROM_A_NEIGHBOUR = 0;
/** How long a gift stays listed when its time is up. */
const LINGER_SECONDS = SECONDS_PER_DAY;
/**
 * Bounds both the stored list and the number sent in one go.
 */
const MOST_GIFTS = 100;

const rowOf = ({ tables }: Context, { kind }: Gift) => tables.row('guild_gift', kind);
/**
 * In seconds: sent at 1000 with an `effectTime` of 3600, a gift ends at 4600.
 */
const endOf = (ctx: Context, gift: Gift) => gift.sendTime + rowOf(ctx, gift).effectTime;
const isRare = (ctx: Context, gift: Gift) => rowOf(ctx, gift).package === GiftPackage.Rare;
const isUsedUp = (ctx: Context, gift: Gift) => gift.openedBy.length >= rowOf(ctx, gift).drawLimit;

const recordOf = (ctx: Context, guild: Guild) =>
  ctx.records('guildGifts').ensure(guild.id, () => ({ day: 0, lastId: 0, gifts: [] }));

function kindFrom({ tables }: Context, source: number): number | undefined {
  // Undefined when no gift belongs to the source; callers then send nothing.
  return tables.rows('guild_gift').find((row) => Number(row.source) === source)?.id;
}

function addGift(ctx: Context, guild: Guild, kind: number, senderId: number): void {
  const record = recordOf(ctx, guild);
  // Ids count up from 1 and are not reused when old gifts drop out, so an id a client still holds
  // cannot come to mean another gift.
  const gift = { id: ++record.lastId, kind, senderId, sendTime: ctx.now, openedBy: [] };
  // Makes a new array instead of changing the old one, so a loop over the earlier list is not
  // disturbed. At the limit the oldest gift is dropped.
  record.gifts = [...record.gifts, gift].slice(-MOST_GIFTS);
}

/** From the player to their guild. */
function send(ctx: Context, kind: number, count = 1): void {
  const guild = guildOf(ctx);
  // More than `MOST_GIFTS` would only push each other out of the list: of 250, just 100 are sent.
  for (let sent = 0; sent < Math.min(count, MOST_GIFTS); sent++) addGift(ctx, guild, kind, ctx.userId);
  for (const member of membersOf(ctx, guild)) pushRedDot(member, 'guildGift');
}

/** The guild's gifts, with today's greeting among them. */
function giftsOf(ctx: Context, guild: Guild): Gift[] {
  const record = recordOf(ctx, guild);
  const today = dayNumber(ctx.now);
  // A new record has day 0, so its first reading adds a greeting too.
  if (record.day !== today) {
    record.day = today;
    // An ended gift stays for another day, during which it can be seen but no longer opened.
    record.gifts = record.gifts.filter((gift) => ctx.now < endOf(ctx, gift) + LINGER_SECONDS);
    const { neighbourIds } = ctx;
    const mates = memberIds(guild).filter((userId) => neighbourIds.includes(userId));
    // A neighbour from the guild itself is preferred; a guild without one is greeted by any
    // neighbour.
    const senders = mates.length > 0 ? mates : neighbourIds;
    const kind = kindFrom(ctx, FROM_A_NEIGHBOUR);
    if (kind && senders.length > 0) addGift(ctx, guild, kind, ctx.random.pick(senders));
  }
  // Read again from the record, because both the clearing and `addGift` replace the array.
  return record.gifts;
}

function obstacleTo(ctx: Context, gift: Gift) {
  if (gift.openedBy.includes(ctx.userId)) return 'AlreadyClaimed';
  // A gift can still be opened in the very second in which it ends.
  if (ctx.now > endOf(ctx, gift)) return 'GiftExpired';
  if (isUsedUp(ctx, gift)) return 'GiftUsedUp';
  // Asked last and applied only to rare gifts; ordinary ones have no daily limit.
  const mayOpenRare = ctx.player.guildGifts.rareToday < bonusTotal(ctx, BonusID.B9_RareGiftLimit);
  return isRare(ctx, gift) && !mayOpenRare ? 'RareGiftsUsedUp' : undefined;
}

function open(ctx: Context, guild: Guild, gift: Gift): void {
  const { dropId, score } = rowOf(ctx, gift);
  gift.openedBy.push(ctx.userId);
  if (isRare(ctx, gift)) ctx.player.guildGifts.rareToday++;
  guild.giftScore += score;
  ctx.items.give(rollDrop(ctx, dropId));
}

function senderOf(ctx: Context, { id, senderId, openedBy }: Gift): GiftSenderRecord {
  // The sender may no longer exist. The gift is then listed with an empty profile.
  const sender = ctx.exists(senderId) ? playerRecord(ctx.other(senderId)) : {};
  const { otherProfileInfo = null, userInfo = null, VIPLevel = 0 } = sender;
  return { giftId: id, drawCnt: openedBy.length, otherProfileInfo, userInfo, VIPLevel };
}

/** Boxes count from 1. The last step repeats, and needs its score afresh each time. */
const boxRow = ({ tables }: Context, box: number) => tables.row('guild_gift_gradient', Math.min(box, LAST_GIFT_STEP));

function hasGiftToOpen(ctx: Context): boolean {
  // Both checks come before `giftsOf`, so asking for the red dot does not start a gift record for
  // a player without a guild or the feature.
  if (!peekGuild(ctx) || !isFeatureOpen(ctx, FEATURE)) return false;
  return giftsOf(ctx, guildOf(ctx)).some((gift) => !obstacleTo(ctx, gift));
}

/** Gifts to a whole guild, and the boxes that opening them fills. */
export default defineModule({
  state: { guildGifts: () => ({ rareToday: 0, scoreBoxes: 0 }) },

  routes: [
    route('guild.getGiftIdList', noArgs, (ctx) => {
      const guild = guildOffering(ctx, FEATURE);
      const { rareToday, scoreBoxes } = ctx.player.guildGifts;
      // A gift that others have used up would look like one to open.
      const list = giftsOf(ctx, guild).flatMap((gift) => {
        const draw = gift.openedBy.includes(ctx.userId);
        // A gift that the player opened stays listed with `draw` set, even when it is used up.
        return !draw && isUsedUp(ctx, gift) ? [] : { id: gift.id, draw, sendTime: gift.sendTime, itemId: gift.kind };
      });
      return { list, rareNum: rareToday, gradientCnt: scoreBoxes, giftScore: guild.giftScore };
    }),

    route('guild.getGiftInfo', z.tuple([z.string().optional()]), (ctx, giftIds = '') => {
      const wanted = giftIds.split(',').map(Number);
      // Ids that are no longer on the list are left out without a refusal.
      const gifts = giftsOf(ctx, guildOffering(ctx, FEATURE)).filter(({ id }) => wanted.includes(id));
      return { list: gifts.map((gift) => senderOf(ctx, gift)) };
    }),

    route('guild.draw', z.tuple([z.int()]), (ctx, giftId) => {
      const guild = guildOffering(ctx, FEATURE);
      const gift = giftsOf(ctx, guild).find(({ id }) => id === giftId) ?? refuse('NotFound', `gift ${giftId}`);
      const obstacle = obstacleTo(ctx, gift);
      if (obstacle) refuse(obstacle);
      open(ctx, guild, gift);
      return { drawCnt: gift.openedBy.length, giftScore: guild.giftScore, rareNum: ctx.player.guildGifts.rareToday };
    }),

    route('guild.batchDraw', noArgs, (ctx) => {
      const guild = guildOffering(ctx, FEATURE);
      if (!hasGiftToOpen(ctx)) refuse('NoGiftToOpen');
      // The obstacle is asked afresh for each gift, because opening a rare one uses up the
      // allowance. With one rare opening left and two rare gifts, the second is skipped. Gifts
      // that the rewards send meanwhile are not part of this loop.
      for (const gift of giftsOf(ctx, guild)) if (!obstacleTo(ctx, gift)) open(ctx, guild, gift);
      return { giftScore: guild.giftScore };
    }),

    route('guild.drawGradient', noArgs, (ctx) => {
      const { giftScore } = guildOffering(ctx, FEATURE);
      // Boxes are claimed strictly in order, and the count is the player's own while the score
      // belongs to the guild.
      const gradientCnt = ++ctx.player.guildGifts.scoreBoxes;
      // The price of a box is the sum of all steps up to it. With steps of 10, 20 and 30, the
      // third box needs a score of 60. The score is compared and not spent, so every member can
      // claim against it.
      const steps = Array.from({ length: gradientCnt }, (_, index) => boxRow(ctx, index + 1));
      if (giftScore < steps.reduce((sum, { score }) => sum + score, 0)) refuse('GiftScoreTooLow');
      // Only the newest box pays; the earlier ones were claimed before it.
      ctx.items.give(boxRow(ctx, gradientCnt).reward);
      return { gradientCnt };
    }),
  ],

  fields: { 'redDot.getRedDot': (ctx) => ({ guildGift: Number(hasGiftToOpen(ctx)) }) },

  on: {
    donated(ctx, { donateId, count }) {
      const kind = kindFrom(ctx, donateId);
      // Only the first donation of each kind in a day sends a gift.
      if (kind && count === 1) send(ctx, kind);
    },
    // A gift is an item too, and a member who gains one passes it on at once.
    itemGained(ctx, { itemId, count }) {
      // Other items are ignored, and a player without a guild keeps the gift as an item.
      if (!ctx.tables.find('guild_gift', itemId) || !peekGuild(ctx)) return;
      ctx.items.take(itemId, count);
      send(ctx, itemId, count);
    },
    dayBegan({ player }) {
      // `scoreBoxes` stays, as the boxes are not daily.
      player.guildGifts.rareToday = 0;
    },
    guildDisbanded: (ctx, { guildId }) => ctx.records('guildGifts').delete(guildId),
  },

  habits: {
    openGuildGifts: {
      everySeconds: 300,
      act(ctx) {
        const mate = someGuildMate(ctx);
        // The last opening of each gift is left to the players.
        const hasSpare = (gift: Gift) => gift.openedBy.length + 1 < rowOf(ctx, gift).drawLimit;
        // The list is that of the player's guild, but the obstacles are the neighbour's own.
        const gift = giftsOf(ctx, guildOf(ctx)).find((each) => hasSpare(each) && !obstacleTo(mate, each));
        if (gift) mate.call('guild.draw', gift.id);
      },
    },
  },
});
