/*
 * Stores how a shop looks as two strings, the furniture layout and the worn skins. Both are
 * checked against the player's bag before they replace the old value, and the stored text is
 * returned to the client. New players start with both strings from the settings and are given the
 * starting decorations when they register.
 */
import { z } from 'zod';
import type { TableRow } from '@/config/tables';
import { type Context, defineModule, itemAmounts, refuse, route, upload } from '../kit';
import { checkLayout, isFurniture, isTable, layoutOfSetting, layoutText, readLayout } from '../rules/layouts';
import { settingText } from '../rules/settings';

declare module '../core/state' {
  interface PlayerState {
    /** Both go out as they are, in the shop's record. */
    decoration: { decorate: string; skin: string };
  }
}

/**
 * Accepts an empty string or entries such as `12#1;34#1`: each amount is exactly 1, with no
 * trailing semicolon.
 */
const skinList = z.string().regex(/^(\d+#1(;\d+#1)*)?$/);

/** The house items that are worn as skins, by kind. */
function skinsByKind({ tables }: Context): TableRow<'house_item'>[][] {
  const kinds = new Map<string, TableRow<'house_item'>[]>();
  for (const row of tables.rows('house_item')) {
    // Rows whose `item` is empty, zero or not a number have nothing that could be owned as a skin.
    if (!Number(row.item) || isTable(row) || isFurniture(row)) continue;
    // The slash keeps type 1 with sub-type 12 apart from type 11 with sub-type 2.
    const kind = `${row.type}/${row.sub_type}`;
    kinds.set(kind, [...(kinds.get(kind) ?? []), row]);
  }
  return [...kinds.values()];
}

function checkSkins(ctx: Context, skin: string): void {
  // Holds the kinds not yet used. Each skin removes its kind, so a second one of that kind finds
  // no match and is refused. Kinds left over at the end are fine.
  const undressed = new Set(skinsByKind(ctx));
  for (const { itemId } of itemAmounts(skin)) {
    const kind = [...undressed].find((rows) => rows.some(({ item }) => Number(item) === itemId));
    if (!kind) refuse('BadArguments', `item ${itemId} is no skin, or the second of its kind`);
    if (!ctx.items.has(itemId)) refuse('DecorationNotOwned', `item ${itemId}`);
    undressed.delete(kind);
  }
}

/** A shop's furniture layout and its skins. Placing furniture never takes it out of the bag. */
export default defineModule({
  state: {
    decoration: ({ tables }) => ({
      decorate: layoutOfSetting({ tables }, 'starting_layout'),
      skin: settingText({ tables }, 'starting_skins'),
    }),
  },

  routes: [
    upload('shop.saveDecorate', (ctx, body) => {
      const units = readLayout(body);
      checkLayout(units, ctx.tables, (itemId) => ctx.items.count(itemId));
      // The text is written anew from the checked units, so the request body itself is not what
      // gets stored.
      ctx.player.decoration.decorate = layoutText(units);
      ctx.announce('decorated');
      return { map: ctx.player.decoration.decorate };
    }),

    route('shop.changeSkin', z.tuple([skinList]), (ctx, skin) => {
      checkSkins(ctx, skin);
      ctx.player.decoration.skin = skin;
      return { skin };
    }),
  ],

  on: {
    registered: (ctx) => ctx.items.give(settingText(ctx, 'starting_decorations')),
  },
});
