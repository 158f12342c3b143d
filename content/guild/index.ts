/*
 * Builds the guild content: config tables, player texts and pictures. The constants for flags,
 * posts and furniture are each written once and then spread over the tables, texts and image
 * paths, so a row and its picture share one name. Levels and drawings come from the neighbouring
 * modules, and `defineContent` receives everything as one object.
 */
import { GuildJobTitle, GuildPowerEnum as Power } from '@/game/guild/guildApi';
import { DecoType } from '@/game/mapunits/deco/DecoType';
import { ViewType } from '@/ui/ViewType';
import { PALETTE } from '../art/palette';
import { GEM } from '../items/catalogue';
import { ROW_BACKGROUNDS } from '../mainui/art';
import { Furniture, itemOf } from '../mapunits/catalogue';
import { collect, compound, defineContent } from '../pack';
import { BANNER_HEMS, banner, guildHall, postBadge } from './art';
import { GUILD_LEVELS } from './levels';

const FOUNDING_GEMS = 100;
/**
 * 28800 seconds. The text `note_guild` tells players 8 hours in plain words, so change both
 * together.
 */
const REJOIN_WAIT_SECONDS = 8 * 3600;

/**
 * Ids and picture names come from the position, so a new flag belongs at the end; inserting one
 * renumbers those after it. The hems repeat in turn: the fifth flag has index 4, and 4 % 3 = 1
 * picks the second hem. The remainder is always a valid index, so the empty fallback only
 * satisfies the type checker.
 */
const FLAGS = (
  [
    [PALETTE.pink, 'tulip'],
    [PALETTE.red, 'rosette'],
    [PALETTE.leaf, 'bouquet'],
    [PALETTE.orange, 'sunflower'],
    [PALETTE.purple, 'old-key'],
    [PALETTE.navy, 'lotus'],
    [PALETTE.teal, 'four-leaf-clover'],
    [PALETTE.rose, 'cherry-blossom'],
    [PALETTE.blue, 'blossom'],
    [PALETTE.gold, 'honeybee'],
    [PALETTE.lilac, 'butterfly'],
    [PALETTE.leafDark, 'rose'],
  ] as const
).map(([color, emblem], index) => ({
  id: index + 1,
  pic: `flag_${index + 1}`,
  picture: banner(color, emblem, BANNER_HEMS[index % BANNER_HEMS.length] ?? ''),
}));

/**
 * Joins all the bits of the enum, so a power added there reaches the president without a change
 * here. The values of a numeric enum include its names too; `Number` turns those into NaN, and `||
 * 0` makes them add nothing.
 */
const EVERY_POWER = Object.values(Power).reduce<number>((all, bit) => all | (Number(bit) || 0), 0);
/**
 * Listed one by one, unlike the president's, so a new power stays out of a deputy's reach until it
 * is added here. `note_guild` describes these rights to players and has to keep in step.
 */
const DEPUTY_POWERS =
  Power.SetElite |
  Power.SetMember |
  Power.KickOut |
  Power.OpenApplyList |
  Power.ChangeGuildName |
  Power.ChangeGuildFlag;

/**
 * `power` is a set of bits: 0 grants nothing, and an elite holds a single one, which deputies hold
 * too. Ids are given outright, so the order of the rows doesn't affect them.
 */
const POSTS = [
  { id: GuildJobTitle.Chairman, title: '会长', power: EVERY_POWER, badge: postBadge(PALETTE.gold, 'crown') },
  {
    id: GuildJobTitle.ViceChairman,
    title: '副会长',
    power: DEPUTY_POWERS,
    badge: postBadge(PALETTE.blue, 'gem-stone'),
  },
  { id: GuildJobTitle.Elite, title: '精英', power: Power.OpenApplyList, badge: postBadge(PALETTE.pink, 'star') },
  { id: GuildJobTitle.Member, title: '成员', power: 0, badge: postBadge(PALETTE.leaf, 'seedling') },
];
/**
 * The same key names a post's title text, its icon cell and its image file, so all three change
 * together here.
 */
const postKey = (id: number) => `guild_post_${id}`;

const { Di, mDi } = DecoType;

/** A new guild's hall: house item, cell and facing. */
const FIRST_LAYOUT = [
  [Furniture.DaisyRug, 84, 17, Di],
  [Furniture.Sofa, 85, 11, Di],
  [Furniture.Bookshelf, 91, 11, Di],
  [Furniture.Palm, 94, 11, mDi],
  [Furniture.Palm, 77, 11, Di],
  [Furniture.FlowerBuckets, 94, 24, Di],
  [Furniture.Doormat, 84, 24, Di],
] as const;
/** What the neighbours' guilds have added to that. No two pieces overlap, and none is of the first layout. */
const SAMPLE_FURNITURE = [
  [Furniture.Fireplace, 80, 11, Di],
  [Furniture.TeaTable, 90, 18, Di],
  [Furniture.Teddy, 77, 23, Di],
  [Furniture.Piano, 94, 15, mDi],
  [Furniture.Easel, 77, 17, Di],
  [Furniture.FloorLamp, 89, 11, Di],
  [Furniture.Aquarium, 94, 20, mDi],
  [Furniture.Armchair, 90, 15, Di],
  [Furniture.Birdcage, 77, 14, Di],
  [Furniture.Gramophone, 91, 24, Di],
  [Furniture.CatBed, 88, 22, Di],
  [Furniture.Cactus, 80, 24, Di],
] as const;
/** Left for the first president to place. */
const SPARE_FURNITURE = [Furniture.Chair, Furniture.Chair, Furniture.FlowerStand, Furniture.Bunting];

/**
 * The stock covers the pieces already placed as well as the spare ones: 7 + 4 = 11 entries. Each
 * entry counts one piece, so the two palms and the two chairs appear as repeated entries and not
 * as a count of 2. The sample furniture isn't part of it.
 */
const decorations = [...FIRST_LAYOUT.map(([id]) => id), ...SPARE_FURNITURE].map((id) => `${itemOf(id)}#1`);

/** Guilds: their levels, posts, flags and first furniture. */
export default defineContent({
  tables: {
    guild_lv: GUILD_LEVELS,
    guild_flag: FLAGS.map(({ id, pic }) => ({ id, pic })),
    guild_member_power: POSTS.map(({ id, power }) => ({ id, power, name: postKey(id), icon: postKey(id) })),
    globalconfig: [
      { id: 'GUILD_FOUND_COST', neirong2: `${GEM}#${FOUNDING_GEMS}` },
      { id: 'guild_rejoin_wait', neirong1: REJOIN_WAIT_SECONDS },
      { id: 'guild_starting_layout', neirong2: compound(FIRST_LAYOUT) },
      { id: 'guild_sample_furniture', neirong2: compound(SAMPLE_FURNITURE) },
      { id: 'guild_starting_decorations', neirong2: decorations.join(';') },
    ],
    note: [
      { id: ViewType.GuildView, txtDes: 'note_guild' },
      { id: ViewType.GuildMapView, txtDes: 'note_guild_home' },
    ],
  },
  texts: {
    ...collect(POSTS, ({ id, title }) => ({ [postKey(id)]: title })),
    guid_say: '加入商会，和伙伴们一起种花、收礼物、打比赛。',
    guid_say2: '后才能加入或创建商会',
    guid_say3: '暂时没有可以直接加入的商会',
    guild_planting_open_tip: '已使用商会资金开启花房',
    note_guild: [
      '捐献能为商会带来经验和资金。商会等级越高，能容纳的成员就越多。',
      '商会的繁荣度是全体成员繁荣度的总和。',
      '会长可以任命副会长和精英。副会长可以管理精英和成员，修改名称、旗帜和公告；精英可以审核申请。',
      '退出商会、被请出商会或解散商会后，8小时内不能加入或创建商会。',
    ].join('\n'),
    note_guild_home: [
      '这里是商会的家园。点击地面四处走走，在这里的人都能看见彼此。',
      '会长可以为商会添置家具，装修大厅。',
      '会长还可以为家园设置密码，商会以外的访客要输入密码才能进来。',
    ].join('\n'),
  },
  cdn: {
    'uiview_res/guildview/SH_bg.png': guildHall,
    ...collect(ROW_BACKGROUNDS, (row, index) => ({ [`uiview_res/guildview/phb_mdi_0${index + 1}.png`]: row })),
    ...collect(FLAGS, ({ pic, picture }) => ({ [`guild_res/flag/${pic}.png`]: picture })),
    ...collect(POSTS, ({ id, badge }) => ({ [`guild_res/power/${postKey(id)}.png`]: badge })),
  },
  pictureColumns: [
    { table: 'guild_flag', column: 'pic', path: (name) => `guild_res/flag/${name}.png` },
    { table: 'guild_member_power', column: 'icon', path: (name) => `guild_res/power/${name}.png` },
  ],
});
