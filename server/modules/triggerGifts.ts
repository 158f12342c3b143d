/*
 * Offers limited-time gift bundles when a player reaches a level, claims a main task or logs in,
 * and moves a bought gift on to the next in its group. Events pass through `trigger`, which picks
 * the matching groups, `start`, which applies the limits, and `offer`, which stores the gift and
 * notifies the client. No timer ends an offer: readers go through `liveOffers`, and expired
 * entries leave the state only when the list is next rewritten.
 */
import type { TableRow } from '@/config/tables';
import { UnlockType } from '@/core/unlock/UnlockType';
import { GiftTrigger, type TriggerGift } from '@/game/purchase/triggerGiftApi';
import { Wss_NotifyType } from '@/net/socket/WssEnums';
import { type Context, cellNumbers, defineModule, noArgs, refuse, route } from '../kit';
import { dayNumber } from '../rules/calendar';
import { isFeatureOpen } from '../rules/features';

type Group = TableRow<'bundle_group'>;

declare module '../core/state' {
  interface PlayerState {
    /** `triggeredAt` holds the recent times of each group. */
    triggerGifts: { offers: TriggerGift[]; triggeredAt: Record<number, number[]> };
  }
}

/**
 * The end is exclusive: an offer made at 1000 for 3600 seconds is live up to 4599 and gone at
 * 4600.
 */
const liveOffers = ({ player, now }: Context) => player.triggerGifts.offers.filter(({ endTime }) => now < endTime);

function offer(ctx: Context, { bundle_group_id: groupId, bundle_duration }: Group, giftId: number): void {
  ctx.player.triggerGifts.offers = [...liveOffers(ctx), { groupId, giftId, endTime: ctx.now + bundle_duration }];
  ctx.push(Wss_NotifyType.T15_TriggerGift, {});
}

/** `trigger_interval` is "seconds#count": at most so many within that time. Without it a group comes once. */
function start(ctx: Context, group: Group): void {
  const { bundle_group_id: id, bundle_unlock_condition, unlock_value } = group;
  const { triggeredAt } = ctx.player.triggerGifts;
  // With "3600#2" and starts at 1000 and 2000, another at 4000 is stopped, but at 4600 the first
  // has aged out and one more may come. With Infinity no time ages out.
  const [seconds = Infinity, most = 1] = cellNumbers(group.trigger_interval).flat();
  const recent = (triggeredAt[id] ?? []).filter((time) => ctx.now - time < seconds);
  const first = ctx.tables.rows('bundle_component').find((row) => row.bundle_group === id && row.is_first_bundle);
  if (!first || recent.length >= most || liveOffers(ctx).some(({ groupId }) => groupId === id)) return;
  // Returns before the time is noted, so a level gift whose feature is still closed does not use
  // up its count, and `catchUpOnLevels` can start it later.
  if (bundle_unlock_condition === GiftTrigger.FeatureOpened && !isFeatureOpen(ctx, unlock_value)) return;
  triggeredAt[id] = [...recent, ctx.now];
  offer(ctx, group, first.bundle_id);
}

function trigger(ctx: Context, type: GiftTrigger, matches: (value: number) => boolean): void {
  if (ctx.player.account.isSample) return;
  for (const group of ctx.tables.rows('bundle_group')) {
    if (group.bundle_trigger_type === type && matches(group.trigger_value)) start(ctx, group);
  }
}

/** The levels that the player passed before this main task opened the feature that their gifts need. */
function catchUpOnLevels(ctx: Context, mainTaskId: number): void {
  for (const group of ctx.tables.rows('bundle_group')) {
    const unlock = ctx.tables.find('unlock', group.unlock_value);
    const hasJustOpened = unlock?.unlock_type === UnlockType.MainTask && unlock.number === mainTaskId;
    const isPassed = group.bundle_trigger_type === GiftTrigger.PlayerLevel && group.trigger_value <= ctx.player.level;
    if (hasJustOpened && isPassed) start(ctx, group);
  }
}

/** Gifts offered for a time: at a level, after a main task, or at a login from the account's nth day on. */
export default defineModule({
  state: { triggerGifts: () => ({ offers: [], triggeredAt: {} }) },

  routes: [route('TriggerGiftPack.info', noArgs, (ctx) => ({ giftList: liveOffers(ctx) }))],

  on: {
    levelReached: (ctx, { level }) => trigger(ctx, GiftTrigger.PlayerLevel, (value) => value === level),
    mainTaskClaimed(ctx, { id }) {
      trigger(ctx, GiftTrigger.MainTask, (value) => value === id);
      catchUpOnLevels(ctx, id);
    },
    loggedIn(ctx) {
      // The day of registration is day 1. On day 3 the values 1, 2 and 3 all match, at every
      // login, so only the limits in `start` keep those groups from coming back each time.
      const day = 1 + dayNumber(ctx.now) - dayNumber(ctx.player.account.registerTime);
      trigger(ctx, GiftTrigger.Login, (value) => value <= day);
    },

    productAsked(ctx, { product }) {
      const isGift = ctx.tables.rows('bundle_component').some(({ bundle_id }) => bundle_id === product.id);
      if (isGift && !liveOffers(ctx).some(({ giftId }) => giftId === product.id)) refuse('NotOnSale');
    },
    productCredited(ctx, { product }) {
      const offers = liveOffers(ctx);
      const bought = offers.find(({ giftId }) => giftId === product.id);
      if (!bought) return;
      ctx.player.triggerGifts.offers = offers.filter((other) => other !== bought);
      const { next_bundle_id } = ctx.tables.row('bundle_component', `${bought.groupId}#${bought.giftId}`);
      // The follow-up gets a full duration of its own and skips `start`, so it does not count
      // towards the group's interval.
      if (next_bundle_id) offer(ctx, ctx.tables.row('bundle_group', bought.groupId), next_bundle_id);
    },
  },
});
