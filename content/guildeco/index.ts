/*
 * Defines the content for what a guild's members share: donations with their boxes, gifts, score
 * boxes, flower houses and the black market. Short lists at the top hold the numbers, names and
 * art, and the export maps each into table rows, texts and image paths that meet through common
 * ids. Gifts and houses also carry a `dropId` that points to their row in `item_drop_config`. The
 * donation numbers depend on each other: all of a day's donations give 5 * 10 + 3 * 40 + 3 * 20 =
 * 230 exp, exactly the target of the last box.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { ActivityOpenType } from '@/game/activity/activityApi';
import { GiftPackage } from '@/game/guildeco/guildecoApi';
import { ViewType } from '@/ui/ViewType';
import { icon } from '../art/icon';
import { PALETTE } from '../art/palette';
import * as item from '../items/catalogue';
import { BagTab, COIN, GEM, Grade, GUILD_GOLD, WATER } from '../items/catalogue';
import { defineItems, defineItemTypes } from '../items/defineItems';
import { collect, defineContent } from '../pack';
import { boxGlow, chest, giftBox, glassHouse, marketStall, meadow, medallion } from './art';
import { DONATION_JUMP, Donation, FIRST_GIFT, GUILD_EXP, HOUSE_KEY, QUICK_HOUSE } from './catalogue';

/**
 * Times in these tables are in seconds. The longest house runs 23 hours, or 82800, and so ends
 * within a day of its start.
 */
const HOUR = 3600;
const DAY = 24 * HOUR;
/**
 * 300 seconds after midnight is 00:05, and `DAY` closes the window at 24:00. `note_black_market`
 * tells players both times, so it has to change along with this.
 */
const MARKET_OPENS_AT = 300;
const RANDOM_DROP = 1;
/**
 * Stands in the third cell of a drop entry, where the other entries have small positive numbers.
 * The greeting gift marks its 10 water this way, next to coins with 3 and a speed-up with 1.
 */
const CERTAIN = -1;
/**
 * The first cell of a house's `unlock` pair; the second is the level from the list of houses.
 */
const NEEDS_GUILD_LEVEL = 1;
/**
 * The same for each house, from the quick one to the last.
 */
const SLOTS = 4;

/**
 * Feature 7 with serial 3 gives 7003. Serials have to stay below 1000, or they run into the ids of
 * the next feature. Gifts and houses number their drops from 1 alike and share one drop table, so
 * only the feature keeps those rows apart.
 */
const rowId = (feature: Function_ID, serial: number) => feature * 1000 + serial;

// biome-ignore format: a table
const DONATIONS = [
  { id: Donation.Coins, name: '金币捐献', daily: 5, cost: [COIN, 300], exp: 10, art: medallion('money-bag', PALETTE.gold) },
  { id: Donation.Gems, name: '钻石捐献', daily: 3, cost: [GEM, 10], exp: 40, art: medallion('gem-stone', PALETTE.blue) },
  { id: Donation.Soil, name: '道具捐献', daily: 3, cost: [item.RICH_SOIL, 2], exp: 20, art: medallion('potted-plant', PALETTE.leaf) },
] as const;

// One member alone can reach the last.
// biome-ignore format: a table
const DONATION_BOXES = [
  [50, [[HOUSE_KEY, 1], [WATER, 10]]],
  [110, [[item.PLANT_SPEED_UP, 3], [COIN, 500]]],
  [170, [[HOUSE_KEY, 1], [item.BLOOM_ESSENCE, 3]]],
  [230, [[GEM, 15], [item.LUCKY_BAG, 1]]],
] as const;

/**
 * The kind of a gift decides more than its `package` cell. A rare one becomes an item of grade S,
 * scores 20 and has a draw limit of 8; a normal one is grade B, scores 10 and has a limit of 20.
 */
const { Normal, Rare } = GiftPackage;

// `source` is the donation that sends a gift; 0 is a neighbour's daily greeting.
// biome-ignore format: a table
const GIFTS = ([
  { source: 0, name: '问候礼盒', words: '捎来了今天的', kind: Normal, art: giftBox(PALETTE.pink, PALETTE.rose, 'tulip'),
    content: [[WATER, 10, CERTAIN], [COIN, 200, 3], [item.PLANT_SPEED_UP, 1, 1]] },
  { source: Donation.Coins, name: '金币礼盒', words: '捐献金币，送出了', kind: Normal, art: giftBox(PALETTE.gold, PALETTE.red, 'coin'),
    content: [[COIN, 100, 3], [COIN, 200, 1], [WATER, 5, 2]] },
  { source: Donation.Soil, name: '园艺礼盒', words: '捐献道具，送出了', kind: Normal, art: giftBox(PALETTE.leaf, PALETTE.yellow, 'seedling'),
    content: [[item.RICH_SOIL, 1, 2], [item.MORNING_DEW, 1, 2], [item.PLANT_SPEED_UP, 1, 1]] },
  { source: Donation.Gems, name: '钻石礼盒', words: '捐献钻石，送出了', kind: Rare, art: giftBox(PALETTE.purple, PALETTE.gold, 'gem-stone'),
    content: [[GEM, 3, CERTAIN], [item.BLOOM_ESSENCE, 2, 3], [HOUSE_KEY, 1, 1]] },
] as const).map((gift, index) => ({ ...gift, id: FIRST_GIFT + index, dropId: rowId(Function_ID.GuildGift_1020, index + 1) }));

/**
 * The position sets the id, and the id sets the level, the names of text and picture, and the
 * reward. The sixth box gives 10 * 6 = 60 gems, 500 * 6 = 3000 coins and one key. A box inserted
 * in the middle would therefore shift the rewards and names of all after it, so keep the list in
 * order of rising score.
 */
const SCORE_BOXES = (
  [
    ['普通宝箱', 30, chest(PALETTE.wood, PALETTE.woodDark)],
    ['黑铁宝箱', 100, chest('#6d7280', '#3f4350')],
    ['青铜宝箱', 250, chest(PALETTE.teal, '#c58a4a')],
    ['白银宝箱', 500, chest('#cdd6e2', '#8e9db3')],
    ['黄金宝箱', 1000, chest(PALETTE.gold, PALETTE.orange)],
    ['白金宝箱', 2000, chest('#e6ddfb', PALETTE.gold)],
  ] as const
).map(([name, score, art], index) => ({ id: index + 1, name, score, art }));

// Name, guild level, seconds of a run, and the best of its random rewards.
const HOUSES = (
  [
    [QUICK_HOUSE.name, 1, QUICK_HOUSE.seconds, item.MORNING_DEW],
    ['暖阳花房', 1, HOUR, item.SUNLIGHT],
    ['蜜语花房', 2, 2 * HOUR, item.HONEY],
    ['彩蝶花房', 3, 4 * HOUR, item.FRAGRANCE_OIL],
    ['月影花房', 5, 8 * HOUR, item.MOONLIGHT],
    ['虹光花房', 7, 12 * HOUR, item.RAINBOW_DUST],
    ['星河花房', 8, 16 * HOUR, item.BREAK_CRYSTAL],
    ['四季花房', 9, 20 * HOUR, item.RANDOM_PILL],
    ['云顶花房', 10, 23 * HOUR, item.CHOSEN_PILL],
  ] as const
).map(([name, level, time, prize], index) => {
  // Counts from 1, and the first row has to stay the quick house, because `QUICK_HOUSE.id` is
  // fixed at 1 in the catalogue. The id also sets the price: house 9 costs 100 * 9 = 900 guild
  // gold or Math.ceil(9 / 2) = 5 keys.
  const id = index + 1;
  // `prize` goes only into the drop row, with the lowest third number: 1, against 2 for the
  // speed-ups and 3 for the water. The amounts of those two grow with the id, so house 3 lists 2
  // honey, 3 speed-ups and 30 water. `dropId` is stored here so that the house and its drop row
  // can't drift apart.
  return { id, name, level, time, prize, dropId: rowId(Function_ID.GuildPlant_1024, id) };
});

/**
 * Yields rows, texts and image files, and the export has to spread all three for an item to be
 * complete. Guild exp and gifts are items because rewards and gift rows refer to them by id, but
 * their bag tab is `Nowhere`. Gift ids count on from `FIRST_GIFT` by position, so a new gift
 * belongs at the end of its list. The key's description names the places it comes from; adjust it
 * when a reward list stops or starts giving keys.
 */
const items = defineItems([
  {
    id: GUILD_EXP,
    name: '商会经验',
    description: '积累商会经验可以提升商会等级。',
    grade: Grade.B,
    icon: icon('military-medal'),
    cells: { package_type: BagTab.Nowhere },
  },
  {
    id: HOUSE_KEY,
    name: '花房钥匙',
    description: '为全体成员开启一间商会花房。可以从捐献宝箱、商会礼物和黑市获得。',
    grade: Grade.A,
    icon: icon('key'),
    cells: { jump_id: [[DONATION_JUMP]] },
  },
  ...GIFTS.map(({ id, name, kind, art }) => ({
    id,
    name,
    description: '送给商会全体成员的礼物。',
    grade: kind === Rare ? Grade.S : Grade.B,
    icon: art,
    cells: { package_type: BagTab.Nowhere },
  })),
]);
/**
 * Has two parts as well: the rows go into `item_type_config` and the texts are merged with the
 * others below.
 */
const types = defineItemTypes({ '12#3': '商会礼物' });

/** What a guild's members do together: donations, gifts, flower houses and the black market. */
export default defineContent({
  tables: {
    items: items.rows,
    item_type_config: types.rows,
    guild_donate: DONATIONS.map(({ id, name, daily, cost, exp }) => ({
      id,
      name,
      donate_number: daily,
      donate_cost: [cost],
      donate_reward: [
        [GUILD_EXP, exp],
        [GUILD_GOLD, 2 * exp],
      ],
    })),
    public_progress_reward: DONATION_BOXES.map(([target_value, target_reward], index) => ({
      id: rowId(Function_ID.Guild_donate_1021, index + 1),
      function_id: Function_ID.Guild_donate_1021,
      target_value,
      target_reward,
    })),
    guild_gift: GIFTS.map(({ id, source, kind, dropId }) => ({
      id,
      source,
      dropId,
      package: kind,
      icon: `gift_${id}`,
      name: `guild_gift_${id}`,
      zhongjian: `guild_gift_words_${id}`,
      score: kind === Rare ? 20 : 10,
      effectTime: 12 * HOUR,
      drawLimit: kind === Rare ? 8 : 20,
    })),
    guild_gift_gradient: SCORE_BOXES.map(({ id, score }) => ({
      id,
      score,
      level: id,
      name: `guild_score_box_${id}`,
      pic: `score_box_${id}`,
      reward: [
        [GEM, 10 * id],
        [COIN, 500 * id],
        [HOUSE_KEY, 1],
      ],
    })),
    flower_house: HOUSES.map(({ id, level, time, dropId }) => ({
      id,
      time,
      flower_name: `flower_house_${id}`,
      unlock: [[NEEDS_GUILD_LEVEL, level]],
      open_name: [['flower_house_by_funds', 'flower_house_by_item']],
      cost1: [[GUILD_GOLD, 100 * id]],
      cost2: [[HOUSE_KEY, Math.ceil(id / 2)]],
      num: SLOTS,
      // A crop is this many harvests of each flower.
      add_reward: [[id, dropId]],
    })),
    item_drop_config: [
      ...GIFTS.map(({ dropId, content }) => ({ ID: dropId, drop_type: RANDOM_DROP, drop_content: content })),
      ...HOUSES.map(({ id, dropId, prize }) => ({
        ID: dropId,
        drop_type: RANDOM_DROP,
        drop_content: [
          [prize, 2, 1],
          [item.PLANT_SPEED_UP, id, 2],
          [WATER, 10 * id, 3],
        ] as const,
      })),
    ],
    activity: [
      {
        id: rowId(Function_ID.GuildBlackShop_1025, 1),
        unlockId: Function_ID.GuildBlackShop_1025,
        openType: ActivityOpenType.Daily,
        duringTime: [[MARKET_OPENS_AT, DAY]],
      },
    ],
    jumpto: [{ id: DONATION_JUMP, JumpName: 'guild_donation_jump', JumpDes: 'guild_donation_jump_desc' }],
    note: [{ id: ViewType.BlackMarketeersView, txtDes: 'note_black_market' }],
  },
  texts: {
    ...items.texts,
    ...types.texts,
    ...collect(GIFTS, ({ id, name, words }) => ({ [`guild_gift_${id}`]: name, [`guild_gift_words_${id}`]: words })),
    ...collect(SCORE_BOXES, ({ id, name }) => ({ [`guild_score_box_${id}`]: name })),
    ...collect(HOUSES, ({ id, name }) => ({ [`flower_house_${id}`]: name })),
    flower_house_by_funds: '商会资金开启',
    flower_house_by_item: '花房钥匙开启',
    guild_donation_jump: '商会捐献',
    guild_donation_jump_desc: '和伙伴们一起捐献，领取今日宝箱',
    guid_say1: '今日的捐献次数已用完',
    guid_say4: '礼物积分还不够，多领取一些礼物吧',
    guild_planting_tip1: '还有空位，种满鲜花收获更多',
    guild_planting_tip2: '已经种满啦，花房结束时还有一次收获',
    guild_planting_select_tip: '至少要选择一种鲜花',
    guild_planting_reward_tip1: '种下鲜花后，就能看到预计的收获',
    note_black_market: [
      '黑市商人每天00:05到24:00营业。商会等级越高，他带来的货物越多。',
      '每位成员每天可以砍价一次。砍下的价格对全体成员都有效，最低可以砍到原价的两成。',
      '砍价之后，每天可以按现价购买一次。',
    ].join('\n'),
  },
  cdn: {
    ...items.cdn,
    ...collect(DONATIONS, ({ id, art }) => ({ [`uiview_res/guildview/sh_shlw_jl0${id}.png`]: art })),
    ...collect(GIFTS, ({ id, art }) => ({ [`uiview_res/guildview/gift_${id}.png`]: art })),
    ...collect(SCORE_BOXES, ({ id, art }) => ({ [`uiview_res/guildview/score_box_${id}.png`]: art })),
    'uiview_res/guildview/ghzz_bg01.png': meadow('cherry-blossom'),
    'uiview_res/guildview/ghzz_bg02.png': meadow('blossom'),
    'uiview_res/guildview/market_stall.png': marketStall,
    'uiview_spine/lianmengliwu/lianmengliwu': boxGlow,
  },
  pictures: {
    'art/guildeco/house1': glassHouse(PALETTE.pink, 'tulip'),
    'art/guildeco/house2': glassHouse(PALETTE.gold, 'sunflower'),
    'art/guildeco/house3': glassHouse(PALETTE.teal, 'blossom'),
    'art/guildeco/house4': glassHouse(PALETTE.rose, 'hibiscus'),
    'art/guildeco/house5': glassHouse(PALETTE.purple, 'hyacinth'),
  },
  pictureColumns: [
    { table: 'guild_gift', column: 'icon', path: (name) => `uiview_res/guildview/${name}.png` },
    { table: 'guild_gift_gradient', column: 'pic', path: (name) => `uiview_res/guildview/${name}.png` },
  ],
});
