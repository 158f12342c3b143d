/*
 * Defines the packs, what they drop, the small materials that come out of them, and the fusion
 * recipes that use such materials up. One list of packs feeds both the item rows and the drop
 * rows, and the pack's id links the two, so opening a pack can find its content. Materials are
 * plain items without a drop. The backdrop of the reward panel is drawn here too, from three rings
 * of translucent rays in shrinking sizes, so the overlap is brightest near the middle.
 */
import type { TableRowInput } from '@/config/tables';
import { UseType } from '@/game/items/itemsApi';
import { ICON_SIZE, icon, iconAt } from '../art/icon';
import { darken, lighten, PALETTE } from '../art/palette';
import { circle, ellipse, group, path, picture, rect, ring, sparkle } from '../art/svg';
import { FLOWERS } from '../flowers/catalogue';
import type { Picture } from '../pack';
import * as ids from './catalogue';
import { Corner, Fusion, Grade } from './catalogue';
import type { ItemSource } from './defineItems';

/**
 * Stands in for the weight of an entry that gives none, as in packs that hand out everything or
 * let the player choose.
 */
const CERTAIN = -1;
const THREE_DAYS = 3 * 86400;
/**
 * Values of the red dot column: materials and the flyer take this one, packs the next.
 */
const BADGED_UNTIL_SEEN = 1;
const BADGED_WHILE_OWNED = 2;
/**
 * First cell of a fusion condition, followed by the level itself.
 */
const AT_LEVEL = 1;
/**
 * Translates how a pack is used into the drop table's own numbering. Its keys also limit the use
 * types a pack may declare, so a new kind of pack has to be added here first.
 */
const DROP_TYPES = { [UseType.RandomDrop]: 1, [UseType.ChosenDrop]: 2, [UseType.WholeDrop]: 3 } as const;

type Amount = readonly [itemId: number, count: number];

/**
 * An entry's weight matters for random packs and may be omitted elsewhere.
 */
interface Pack extends ItemSource {
  readonly useType: keyof typeof DROP_TYPES;
  readonly content: readonly (readonly [itemId: number, count: number, weight?: number])[];
}

/**
 * Painted from back to front: bow loops, box, a darker strip, lid, ribbon, and a cream disc with
 * the emblem. The strip runs from 52 to 64 and the lid ends at 58, so 6 units of it remain visible
 * as the lid's shadow.
 */
export function giftBox(paper: string, ribbon: string, emblem: string): Picture {
  const loop = (x: number) => ellipse(x, 24, 16, 11, { fill: lighten(ribbon), stroke: ribbon, strokeWidth: 7 });
  return picture(
    ICON_SIZE,
    ICON_SIZE,
    [loop(46), loop(82)],
    rect(18, 52, 92, 68, paper, 10),
    rect(18, 52, 92, 12, darken(paper, 0.15)),
    rect(11, 34, 106, 24, lighten(paper, 0.2), 8),
    rect(54, 28, 20, 92, ribbon, 4),
    circle(64, 90, 24, PALETTE.cream),
    iconAt(emblem, 64, 90, 36),
  );
}

/**
 * The first path is the whole silhouette and the next three are facets meeting at 62, 62. The
 * lower right is left uncovered and keeps the base purple as its shaded side.
 */
function shard(): Picture {
  return picture(
    ICON_SIZE,
    ICON_SIZE,
    path('M70 12L100 58L78 116L40 104L30 56Z', PALETTE.purple),
    path('M70 12L62 62L30 56Z', lighten(PALETTE.lilac, 0.4)),
    path('M70 12L100 58L62 62Z', PALETTE.lilac),
    path('M62 62L78 116L40 104L30 56Z', lighten(PALETTE.purple, 0.2)),
    sparkle(100, 26, 13),
  );
}

/**
 * The lucky bag's weights add up to 100, so each reads as a percentage: 25 for coins, 2 for
 * rainbow dust. In the flower choice the second number is a count, 12 divided by the grade: 12, 6,
 * 4 or 3 flowers from C to S. The filter stops at S, and SS would give a fraction. The hamper
 * holds 6, 4 and 2 of each material as the tiers rise. It also contains other packs, so take care
 * not to make packs contain each other in a circle.
 */
const PACKS: readonly Pack[] = [
  {
    id: ids.STARTER_PACK,
    name: '开业礼包',
    description: '邻居们凑的开业贺礼，样样都用得上。',
    grade: Grade.B,
    icon: giftBox(PALETTE.pink, PALETTE.gold, 'tulip'),
    useType: UseType.WholeDrop,
    content: [
      [ids.COIN, 500],
      [ids.GEM, 10],
      [ids.PLANT_SPEED_UP, 2],
      [ids.CRYSTAL_SHARD, 5],
    ],
  },
  {
    id: ids.LUCKY_BAG,
    name: '好运福袋',
    description: '摇一摇，沙沙作响。里面会是什么呢？',
    grade: Grade.A,
    icon: icon('lucky-bag'),
    useType: UseType.RandomDrop,
    cells: { icon_corner_url: Corner.Random },
    content: [
      [ids.RAINBOW_DUST, 1, 2],
      [ids.GEM, 10, 5],
      [ids.BREAK_CRYSTAL, 1, 3],
      [ids.HONEY, 1, 10],
      [ids.CRYSTAL_SHARD, 3, 15],
      [ids.COIN, 200, 25],
      [ids.PLANT_SPEED_UP, 1, 10],
      [ids.RICH_SOIL, 3, 15],
      [ids.LUCKY_CLOVER, 2, 15],
    ],
  },
  {
    id: ids.FLOWER_CHOICE_PACK,
    name: '鲜花自选礼盒',
    description: '刚从花市运来的鲜花，挑一束最喜欢的吧。',
    grade: Grade.S,
    icon: giftBox(PALETTE.leaf, PALETTE.rose, 'bouquet'),
    useType: UseType.ChosenDrop,
    cells: { icon_corner_url: Corner.Choice },
    content: FLOWERS.filter(({ grade }) => grade <= Grade.S).map(({ id, grade }) => [id, 12 / grade]),
  },
  {
    id: ids.GRAND_HAMPER,
    name: '花神的馈赠',
    description: '沉甸甸的大礼盒，装满了养花人想要的一切。',
    grade: Grade.SSS,
    icon: giftBox(PALETTE.purple, PALETTE.gold, 'crown'),
    useType: UseType.WholeDrop,
    cells: { icon_corner_url: Corner.Rare },
    content: [
      [ids.GEM, 50],
      [ids.COIN, 2000],
      [ids.WATER, 20],
      [ids.PLANT_SPEED_UP, 3],
      [ids.TABLE_SPEED_UP, 3],
      ...ids.MATERIAL_TIERS.flatMap((tier, index) => tier.map((id): Amount => [id, 6 - 2 * index])),
      [ids.BLOOM_ESSENCE, 5],
      [ids.FRAGRANCE_OIL, 3],
      [ids.RANDOM_PILL, 1],
      [ids.LUCKY_BAG, 3],
      [ids.FLOWER_CHOICE_PACK, 1],
      [ids.MORNING_BASKET, 1],
      [ids.MARKET_FLYER, 1],
    ],
  },
  {
    id: ids.MORNING_BASKET,
    name: '清晨小篮',
    description: '露水很快就会干掉，请在三天内打开。',
    grade: Grade.C,
    icon: icon('basket'),
    useType: UseType.WholeDrop,
    cells: { expiration_type: `1#${THREE_DAYS}` },
    content: [
      [ids.WATER, 10],
      [ids.MORNING_DEW, 2],
      [ids.LUCKY_CLOVER, 1],
    ],
  },
];

/**
 * Shared by the shard and the clover, the two items collected for fusion.
 */
const material = { redpoint_type: BADGED_UNTIL_SEEN, icon_corner_url: Corner.Fragment };

/** The packs, whose drops have their ids, and the odds and ends that come out of them. */
export const packItems: readonly ItemSource[] = [
  ...PACKS.map((pack) => ({
    ...pack,
    cells: {
      can_use: 1,
      use_type: pack.useType,
      use_params: pack.id,
      use_upper: 99,
      redpoint_type: BADGED_WHILE_OWNED,
      ...pack.cells,
    },
  })),
  {
    id: ids.MARKET_FLYER,
    name: '集市传单',
    description: '“新到一批好货，欢迎来商店看看！”',
    grade: Grade.C,
    icon: icon('rolled-up-newspaper'),
    cells: { redpoint_type: BADGED_UNTIL_SEEN },
  },
  {
    id: ids.CRYSTAL_SHARD,
    name: '晶石碎片',
    description: '集齐7片，可以合成一颗突破晶石。',
    grade: Grade.A,
    icon: shard(),
    cells: material,
  },
  {
    id: ids.LUCKY_CLOVER,
    name: '四叶草',
    description: '集齐4片，可以合成一个好运福袋。',
    grade: Grade.B,
    icon: icon('four-leaf-clover'),
    cells: material,
  },
];

/**
 * The row id equals the use parameter written into the pack's item row. The starter pack's first
 * entry becomes [10020001, 500, -1] under drop type 3, while the lucky bag keeps its own weights
 * under type 1.
 */
export const packDrops = PACKS.map(
  ({ id, useType, content }): TableRowInput<'item_drop_config'> => ({
    ID: id,
    drop_type: DROP_TYPES[useType],
    drop_content: content.map(([itemId, count, weight = CERTAIN]) => [itemId, count, weight]),
  }),
);

/**
 * Takes one ingredient and one product and wraps each in a list, as the table's columns expect.
 * Without an upper level the hiding condition is an empty list. The dew recipe, with levels 1 and
 * 8, gets [[1, 1]] for use and [[1, 8]] for hiding.
 */
function recipe(
  id: number,
  consume: Amount,
  output: Amount,
  fromLevel = 1,
  untilLevel?: number,
): TableRowInput<'fusion_config'> {
  return {
    id,
    show_type: 1,
    consume: [consume],
    output: [output],
    use_condition: [[AT_LEVEL, fromLevel]],
    hiddleCondition: untilLevel ? [[AT_LEVEL, untilLevel]] : [],
  };
}

/**
 * The 7 shards and 4 clovers are also quoted in those items' descriptions, so change both
 * together. Materials climb by tier: 10 dew make 2 honey and 5 honey make 1 rainbow dust, a rate
 * of 25 dew for each dust. The dew recipe's upper level of 8 is the level from which sunlight and
 * honey can be made.
 */
export const recipes = [
  recipe(Fusion.Crystal, [ids.CRYSTAL_SHARD, 7], [ids.BREAK_CRYSTAL, 1]),
  recipe(Fusion.LuckyBag, [ids.LUCKY_CLOVER, 4], [ids.LUCKY_BAG, 1]),
  recipe(Fusion.Essence, [ids.FRAGRANCE_OIL, 3], [ids.BLOOM_ESSENCE, 4], 5),
  recipe(Fusion.Sunlight, [ids.RICH_SOIL, 10], [ids.SUNLIGHT, 2], 8),
  recipe(Fusion.Honey, [ids.MORNING_DEW, 10], [ids.HONEY, 2], 8),
  recipe(Fusion.Moonlight, [ids.SUNLIGHT, 5], [ids.MOONLIGHT, 1], 15),
  recipe(Fusion.RainbowDust, [ids.HONEY, 5], [ids.RAINBOW_DUST, 1], 15),
  // A leg-up for newcomers, who lack the shop.
  recipe(Fusion.Dew, [ids.LUCKY_CLOVER, 1], [ids.MORNING_DEW, 2], 1, 8),
];

/** Turns behind the reward panel. */
export const rewardRays = picture(
  620,
  620,
  group(
    { x: 310, y: 310 },
    [300, 240, 180].map((reach) =>
      ring(
        14,
        path(`M0 0L${-reach / 14}-${reach * 0.6}L0-${reach}L${reach / 14}-${reach * 0.6}Z`, {
          fill: PALETTE.yellow,
          opacity: 0.4,
        }),
      ),
    ),
    [150, 120, 90].map((radius) => circle(0, 0, radius, { fill: PALETTE.cream, opacity: 0.16 })),
    ring(7, sparkle(0, -220, 14), 13),
  ),
);
