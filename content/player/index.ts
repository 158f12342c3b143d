/*
 * Assembles the content pack of the player's profile from the neighbouring modules. The
 * decorations are first turned into items, whose rows, texts and icons are then spread over the
 * matching parts of the pack. The same list also yields the `user_look` rows and the full-size
 * pictures, all under the same ids. Helper constants come before the export because the pack is
 * built as soon as the module loads.
 */
import { DecorationType } from '@/game/player/ProfileType';
import { ViewType } from '@/ui/ViewType';
import { ICON_SIZE } from '../art/icon';
import { resize } from '../art/svg';
import { STARTER } from '../flowers/catalogue';
import { cultivationMaterials } from '../flowers/progression';
import { BagTab, COIN, Corner, GEM, PLANT_SPEED_UP, WATER } from '../items/catalogue';
import { defineItems, defineItemTypes } from '../items/defineItems';
import { collect, compound, defineContent } from '../pack';
import { asRichText, asWebPage, PRIVACY_POLICY, USER_AGREEMENT } from './agreements';
import { flowerBedPicture } from './art';
import { DEFAULT_BACKGROUND, DEFAULT_BUBBLE, DEFAULT_FRAME, DEFAULT_HEAD, STAR_FRAME, WELCOME_CODE } from './catalogue';
import { DECORATIONS, type Decoration } from './decorations';
import { FIRST_WATER_CAP, MAX_LEVEL, PLAYER_LEVELS } from './levels';

/**
 * Serves twice: as the start of each item's description and as the name of the item type. A
 * decoration type without an entry here would have neither.
 */
const KINDS = {
  [DecorationType.Head]: '头像',
  [DecorationType.HeadFrame]: '头像框',
  [DecorationType.Title]: '称号',
  [DecorationType.Background]: '名片背景',
  [DecorationType.ChatBubble]: '聊天气泡',
};

/** Where decorations come from: the level rewards, or the gift code. */
const SOURCES = {
  levels: { jump: 260001, view: ViewType.GrowPathView, name: '成长之路获得' },
  giftCode: { jump: 260002, view: ViewType.SettingView, name: '兑换码获得' },
};

/**
 * Tells by id, not by level, so the defaults, which have no level, also point to the growth path.
 * Another decoration given by code needs its own case here.
 */
const sourceOf = ({ id }: Decoration) => (id === STAR_FRAME ? SOURCES.giftCode : SOURCES.levels);
/**
 * Takes the pairs as separate arguments and gives the text of one cell: `itemText([5, 20], [7,
 * 1])` becomes "5#20;7#1".
 */
const itemText = (...items: (readonly [id: number, count: number])[]) => compound(items);

/**
 * The item shows a copy of the picture at icon size; the original goes to the CDN separately.
 * Spreading an undefined `lifetime` adds nothing, so only a look that expires gets the two extra
 * cells. For the star frame the first of them is "1#259200".
 */
const items = defineItems(
  DECORATIONS.map((look) => ({
    id: look.id,
    name: look.name,
    description: `${KINDS[look.type]}。点击自己的头像，在名片的“装饰”中使用。`,
    grade: look.grade,
    icon: resize(look.picture, ICON_SIZE),
    cells: {
      package_type: BagTab.None,
      ...(look.lifetime && { expiration_type: `1#${look.lifetime}`, icon_corner_url: Corner.Timed }),
    },
  })),
);
/**
 * `Object.entries` gives the types as strings, which suits the composed key: type 1 becomes
 * "26#1".
 */
const itemTypes = defineItemTypes(collect(Object.entries(KINDS), ([type, label]) => ({ [`26#${type}`]: label })));

/**
 * A new player's belongings. The water equals the first water limit, so the supply starts full and
 * follows a change of that constant. The last line adds the decorations of level 1, here the cat
 * and rabbit heads, because `rewardAt` leaves them out of the growth path. Defaults have no level
 * and are not in this list.
 */
const STARTING_ITEMS = itemText(
  [GEM, 100],
  [COIN, 500],
  [WATER, FIRST_WATER_CAP],
  // What the cultivation tutorial needs.
  [STARTER.flowers[0].cardId, 1],
  ...cultivationMaterials(STARTER.flowers[0].grade),
  ...DECORATIONS.filter(({ level }) => level === 1).map(({ id }) => [id, 1] as const),
);

/** Player levels, profile decorations, the gift code and the agreements. */
export default defineContent({
  tables: {
    player_level: PLAYER_LEVELS,
    items: items.rows,
    item_type_config: itemTypes.rows,
    user_look: DECORATIONS.map((look) => ({
      id: look.id,
      group_id: look.id,
      type: look.type,
      name: look.name,
      time: look.lifetime ?? 0,
      icon_url: String(look.id),
      jump_id: sourceOf(look).jump,
    })),
    jumpto: Object.values(SOURCES).map(({ jump, view }) => ({
      id: jump,
      Actionid: view,
      JumpName: `JumpName_${jump}`,
    })),
    globalconfig: [
      { id: 'max_level', neirong1: MAX_LEVEL },
      { id: 'ENTITY_ACTION_HEAD_IMG_ID', neirong1: DEFAULT_HEAD },
      { id: 'ENTITY_ACTION_HEAD_FRAME', neirong1: DEFAULT_FRAME },
      { id: 'ENTITY_ACTION_USER_BACKGROUND', neirong1: DEFAULT_BACKGROUND },
      { id: 'ENTITY_ACTION_USER_CHAT_BUBBLE', neirong1: DEFAULT_BUBBLE },
      // The price of a new name.
      { id: 'globalconfig_6', neirong2: itemText([GEM, 20]) },
      // Only the stand-in reads these two.
      { id: 'starting_items', neirong2: STARTING_ITEMS },
      {
        id: `gift_code_${WELCOME_CODE}`,
        neirong2: itemText([GEM, 88], [COIN, 888], [PLANT_SPEED_UP, 8], [STAR_FRAME, 1]),
      },
    ],
  },
  texts: {
    ...items.texts,
    ...itemTypes.texts,
    ...collect(Object.values(SOURCES), ({ jump, name }) => ({ [`JumpName_${jump}`]: name })),
    del_friend_tip1: '确定要删除这位好友吗？',
    repeatedly_add_friends_tip: '已经发送过好友申请了',
    terms_of_service: asRichText(USER_AGREEMENT),
    privacy_policy: asRichText(PRIVACY_POLICY),
  },
  cdn: {
    ...items.cdn,
    'map_res/map1/5_tian/42001.png': flowerBedPicture(),
    ...collect(DECORATIONS, (look) => ({ [`user_info_res/${look.id}.png`]: look.picture })),
  },
  pictureColumns: [{ table: 'user_look', column: 'icon_url', path: (name) => `user_info_res/${name}.png` }],
  site: { 'agreements/user.html': asWebPage(USER_AGREEMENT), 'agreements/privacy.html': asWebPage(PRIVACY_POLICY) },
});
