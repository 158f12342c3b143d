/*
 * Lets players walk into a guild's home, lock it with a password and furnish it. Members going
 * home and visitors share one entry step, which moves the caller in before it lists who else is
 * there. A visitor gets past a password by being a member or by standing on the guest list.
 * checkPassword is what puts them on that list, so for outsiders it has to come before the visit
 * to a locked home.
 */
import { z } from 'zod';
import { GuildPowerEnum, PASSWORD_MAX_LENGTH } from '@/game/guild/guildApi';
import { type Context, defineModule, type Home, noArgs, type Reply, refuse, route, upload } from '../kit';
import { type Guild, guildAllowing, guildById, guildOf, guildRecord, memberIds } from '../rules/guilds';
import { checkLayout, layoutText, readLayout } from '../rules/layouts';

function enter(ctx: Context, guild: Guild): Reply<'guild.enterGuildHome'> {
  const home: Home = { kind: 'guild', id: guild.id };
  ctx.enterHome(home);
  return {
    guildHome: { decorate: guild.home.layout },
    joinUsers: ctx.othersIn(home).map(({ userId, position }) => ({ userId, gx: position })),
  };
}

function mayEnter({ userId }: Context, guild: Guild): boolean {
  return guild.home.password === '' || [...memberIds(guild), ...guild.home.guests].includes(userId);
}

/** A guild's home: going in and out, its lock, and its furniture. */
export default defineModule({
  routes: [
    route('guild.enterGuildHome', noArgs, (ctx) => enter(ctx, guildOf(ctx))),

    route('guild.visitGuildHome', z.tuple([z.int()]), (ctx, guildId) => {
      const guild = guildById(ctx, guildId);
      if (!mayEnter(ctx, guild)) refuse('HomeLocked');
      return { ...enter(ctx, guild), guildInfo: guildRecord(ctx, guild) };
    }),

    // Never refused: the player may have been thrown out of the guild, or it may be gone.
    route('guild.leaveGuildGome', z.tuple([z.int()]), (ctx) => ctx.enterHome({ kind: 'person', id: ctx.userId })),

    route('guild.setPassword', z.tuple([z.int(), z.string().max(PASSWORD_MAX_LENGTH)]), (ctx, guildId, password) => {
      // The guild comes from the caller's own power, so an id that names another guild is refused
      // and not followed.
      const { id, home } = guildAllowing(ctx, GuildPowerEnum.SetGuildHousePassword);
      if (guildId !== id) refuse('NoGuildPower');
      home.password = password;
      // Whoever got in with the earlier password has to give the new one.
      home.guests = [];
    }),

    route('guild.checkPassword', z.tuple([z.int(), z.string()]), (ctx, guildId, password) => {
      const { home } = guildById(ctx, guildId);
      if (home.password === '') return;
      // Older ones may have been saved with the space that a keyboard adds.
      if (password.trim() !== home.password.trim()) refuse('WrongPassword');
      if (!home.guests.includes(ctx.userId)) home.guests.push(ctx.userId);
    }),

    upload('guild.decorate', (ctx, body) => {
      const { home } = guildAllowing(ctx, GuildPowerEnum.GuildHouseDeco);
      const units = readLayout(body);
      // An item without an entry counts as 0 owned. The layout is stored after this call, so a
      // refusal here keeps the old furniture.
      checkLayout(units, ctx.tables, (itemId) => home.items[itemId] ?? 0);
      home.layout = layoutText(units);
      return { map: home.layout };
    }),
  ],
});
