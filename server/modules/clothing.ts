/*
 * Keeps the list of cloth ids a player wears and sends it to the client from one route and two
 * shared records. A saved outfit replaces the old one whole, after it has been checked for clashes
 * and ownership. Sample players skip those checks: their outfit is drawn first and the cloths are
 * put in their bag afterwards.
 */
import { z } from 'zod';
import { ClothType, DEFAULT_CLOTHES_SETTING } from '@/game/characters/avatar/ClothType';
import { type Context, cellNumbers, defineModule, noArgs, refuse, route } from '../kit';
import { settingText } from '../rules/settings';

declare module '../core/state' {
  interface PlayerState {
    /** The cloth ids worn. */
    clothes: number[];
  }
}

/** A sample player wears one cloth of each of these types, and perhaps one of each extra. */
const BASICS = [ClothType.Type9_Body_Skin, ClothType.Type1_Hair, ClothType.Type5_Bottom_Dress, ClothType.Type6_Shoes];
const EXTRAS = [ClothType.Type2_Headdress, ClothType.Type7_Back_trinket];

/**
 * All checks precede the assignment, so a refused outfit leaves the old one on. An empty list
 * passes them and takes everything off.
 */
function wear(ctx: Context, clothIds: number[]): void {
  const rows = clothIds.map((id) => ctx.tables.row('cloth', id));
  const types = new Set(rows.map((row) => row.clothing_type));
  // Two cloths of one type shrink the set: two hairstyles give 2 rows but 1 type. The second test
  // catches a cloth whose `repel_type` is among the types worn.
  if (types.size < rows.length || rows.some((row) => types.has(row.repel_type)))
    refuse('BadArguments', 'the clothes clash');
  if (!clothIds.every((id) => ctx.items.has(id))) refuse('NotEnoughItems');
  ctx.player.clothes = clothIds;
}

function sampleOutfit({ tables, random }: Context, progress: number): number[] {
  // Progress raises the odds: at 0.5 a suit has a chance of 0.25 and each extra 0.45.
  const top = random.chance(progress / 2) ? ClothType.Type8_Suit : ClothType.Type3_Up_Dress;
  const types = [...BASICS, top, ...EXTRAS.filter(() => random.chance(0.2 + progress / 2))];
  return types.map((type) => random.pick(tables.rows('cloth').filter((row) => row.clothing_type === type)).id);
}

const clothingInfo = ({ player }: Context) => ({ clothingInfo: player.clothes });

/** What players wear. */
export default defineModule({
  state: { clothes: ({ tables }) => cellNumbers(settingText({ tables }, DEFAULT_CLOTHES_SETTING)).flat() },

  routes: [
    route('clothing.init', noArgs, clothingInfo),
    route('clothing.saveClothing', z.tuple([z.array(z.int())]), (ctx, clothIds) => {
      wear(ctx, clothIds);
      ctx.announce('dressed');
    }),
  ],

  fields: { 'game.init': clothingInfo, 'roleInfo.init': clothingInfo },

  on: {
    registered: (ctx) => ctx.items.give(settingText(ctx, 'starting_wardrobe')),
    sampleSeeded(ctx, { progress }) {
      ctx.player.clothes = sampleOutfit(ctx, progress);
      for (const id of ctx.player.clothes) ctx.items.set(id, 1);
    },
  },
});
