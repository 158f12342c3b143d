/*
 * Serves players' profile cards and changes the caller's own card. Reads go through recordOfOther,
 * singly or in a batch, where unknown ids are left out and repeated ones answered once. The change
 * routes check first and write to ctx.player.profile last. Two events fill a profile without a
 * request: registration gives the default decorations, and seeding a sample player writes a whole
 * persona with looks and favourites.
 */
import { z } from 'zod';
import { RookieStep } from '@/game/guide/RookieStep';
import { nameProblem, SIGNATURE_MAX_LENGTH } from '@/game/player/nameRules';
import { DecorationType, FAVOURITE_SLOTS } from '@/game/player/ProfileType';
import { UserInfoRequestType } from '@/game/player/playerApi';
import { type Context, defineModule, refuse, route } from '../kit';
import { ownedFlower } from '../rules/flowers';
import { recordOfOther } from '../rules/friends';
import { defaultDecoration } from '../rules/profiles';
import { samplePersona } from '../rules/samplePersonas';
import { settingText } from '../rules/settings';

const LARGEST_BATCH = 200;
/** A newcomer is called after the last digits of their id until they choose a name. */
const NAMING_DIGITS = 4;
/**
 * Matches a slot, a hash and a flower id, such as 2#1001. The slot count is the end of a character
 * range, so it has to stay a single digit.
 */
const FAVOURITE = new RegExp(`^[1-${FAVOURITE_SLOTS}]#\\d+$`);

/**
 * The name is written after the checks and the payment, so a refused rename leaves the old one in
 * place. It is free while the caller says it is a rookie and the stored guide step is still before
 * Step3Finish; both must hold.
 */
function rename(ctx: Context, name: string, isRookie: boolean): void {
  const { profile } = ctx.player;
  if (nameProblem(name)) refuse('BadName');
  // A newcomer who left right after naming themselves is asked again, and may well give the same name.
  const isFree = isRookie && profile.guideId < RookieStep.Step3Finish;
  if (name === profile.name && !isFree) refuse('SameName');
  // The player's own id is left out, or a newcomer repeating their name would be told it is taken.
  const others = ctx.userIds.filter((userId) => userId !== ctx.userId);
  if (others.some((userId) => ctx.peek(userId).profile.name === name)) refuse('NameTaken');
  if (!isFree) ctx.items.take(settingText(ctx, 'globalconfig_6'));
  profile.name = name;
  ctx.announce('renamed', { name, isRookie });
}

function chooseFavourites(ctx: Context, entries: readonly string[]): Record<string, number> {
  const slots = entries.map((entry) => entry.split('#')).map(([slot = '', id]) => [slot, Number(id)] as const);
  const favourites = Object.fromEntries(slots);
  // One comparison finds both kinds of repetition. With 1#5 and 1#6 the later entry overwrites
  // slot 1, and with 1#5 and 2#5 the set merges the flower; either way one value is left for two
  // entries.
  if (new Set(Object.values(favourites)).size < entries.length)
    refuse('BadArguments', 'a slot or a flower is repeated');
  // Called for its refusal alone; the result is not used.
  for (const flowerId of Object.values(favourites)) ownedFlower(ctx, flowerId);
  return favourites;
}

function dressUp(ctx: Context, index: number, progress: number): void {
  const looksOf = (type: DecorationType) =>
    ctx.tables.rows('user_look').filter((row) => row.type === type && !row.time);
  const heads = looksOf(DecorationType.Head);
  // Heads go round by index: with 3 heads, index 4 takes the second. An empty table gives
  // undefined, which is filtered out below.
  const choices = [heads[index % heads.length]];
  for (const type of [DecorationType.HeadFrame, DecorationType.Title, DecorationType.Background]) {
    if (ctx.random.chance(progress)) choices.push(ctx.random.pick(looksOf(type)));
  }
  for (const look of choices.filter((choice) => choice !== undefined)) {
    // A worn look must also be owned, as changeDecoration demands of real players.
    ctx.items.set(look.group_id, 1);
    ctx.player.profile.decorations[look.type] = look.group_id;
  }
}

/** Players' cards: name, signature, favourite flowers and decorations. */
export default defineModule({
  state: {
    // Slicing the id as text keeps zeros: 100023 becomes 花友0023.
    profile: ({ userId }) => ({
      name: `花友${String(userId).slice(-NAMING_DIGITS)}`,
      signature: '',
      favourites: '',
      decorations: {},
      guideId: RookieStep.Step0,
    }),
  },

  routes: [
    route('roleInfo.init', z.tuple([z.int()]), recordOfOther),

    route(
      'roleInfo.batchGet',
      z.tuple([z.array(z.int()).max(LARGEST_BATCH), z.enum(UserInfoRequestType)]),
      (ctx, ids) => ({
        roleInfo: ctx.userIds.filter((userId) => ids.includes(userId)).map((userId) => recordOfOther(ctx, userId)),
      }),
    ),

    route('roleInfo.changeName', z.tuple([z.string(), z.boolean()]), (ctx, name, isRookie) => {
      rename(ctx, name, isRookie);
      return { playerName: name };
    }),

    route('roleInfo.changePersonalSignature', z.tuple([z.string().min(1).max(SIGNATURE_MAX_LENGTH)]), (ctx, sign) => {
      ctx.player.profile.signature = sign;
      return { personalSignature: sign };
    }),

    route(
      'roleInfo.changeShowFlower',
      z.tuple([z.array(z.string().regex(FAVOURITE)).optional()]),
      (ctx, slots = []) => {
        // Omitted slots count as an empty list, which clears the favourites.
        ctx.player.profile.favourites = chooseFavourites(ctx, slots);
        return { showingFlowers: ctx.player.profile.favourites };
      },
    ),

    route('roleInfo.changeDecoration', z.tuple([z.int(), z.int()]), (ctx, type, itemId) => {
      // Type and item must meet in one row, so an owned head cannot be worn as a frame.
      if (!ctx.tables.rows('user_look').some((row) => row.type === type && row.group_id === itemId)) refuse('NotFound');
      if (!ctx.items.has(itemId)) refuse('NotEnoughItems');
      ctx.player.profile.decorations[type] = itemId;
      return { decoration: { [type]: itemId } };
    }),
  ],

  on: {
    registered(ctx) {
      for (const type of [
        DecorationType.Head,
        DecorationType.HeadFrame,
        DecorationType.Background,
        DecorationType.ChatBubble,
      ]) {
        ctx.items.give(defaultDecoration(ctx.tables, type));
      }
    },
    sampleSeeded(ctx, { index, progress }) {
      // The finished guide step also ends the free renaming.
      Object.assign(ctx.player.profile, samplePersona(index), { guideId: RookieStep.Step3Finish });
      dressUp(ctx, index, progress);
      const favourites = ctx.random.shuffled(ctx.player.flowers.records).slice(0, FAVOURITE_SLOTS);
      // Slots count from 1, array positions from 0.
      ctx.player.profile.favourites = Object.fromEntries(favourites.map(({ flowerId }, slot) => [slot + 1, flowerId]));
    },
  },
});
