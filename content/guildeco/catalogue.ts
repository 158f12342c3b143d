import { ViewType } from '@/ui/ViewType';

/** The row of `jumpto` that leads to the donations. It needs no action: the client knows the way. */
export const DONATION_JUMP = ViewType.GuildDonateView;

/** Only named by donations; the guild's record keeps the total. */
export const GUILD_EXP = 10040401;
/** Opens a flower house at a member's own cost. */
export const HOUSE_KEY = 13600401;

/** The gifts count on from this. Each is an item, and a row of `guild_gift` of the same id. */
export const FIRST_GIFT = 12030001;

/** Rows of `guild_donate`. */
export const Donation = { Coins: 1, Gems: 2, Soil: 3 } as const;

/** The flower house that runs for minutes only. */
export const QUICK_HOUSE = { id: 1, name: '晨露花房', seconds: 300 } as const;
