/*
 * Lists the profile decorations with their pictures, which are drawn while the module loads. Each
 * group passes through `ofType`, which derives the ids from the type and the position in the list;
 * the groups are then joined into one list. Item rows, CDN paths and level rewards are made from
 * that list, and `catalogue` repeats some of the ids as constants, so the order within a group is
 * part of the data.
 */
import { DecorationType } from '@/game/player/ProfileType';
import { PALETTE } from '../art/palette';
import { Grade } from '../items/catalogue';
import type { Picture } from '../pack';
import { backgroundPicture, bubblePicture, framePicture, headPicture, titlePicture } from './art';

export interface Decoration {
  readonly id: number;
  readonly type: DecorationType;
  readonly name: string;
  readonly grade: Grade;
  readonly picture: Picture;
  /** The player level that brings it. */
  readonly level?: number;
  /** How long it lasts, in seconds; for ever without. */
  readonly lifetime?: number;
}

/**
 * What is written by hand for a decoration; `ofType` adds the rest.
 */
type Look = Omit<Decoration, 'id' | 'type'>;

/**
 * Ends in 1 because positions count from 0 while serials count from 1.
 */
const FIRST_ID = 26_000_001;
/**
 * Also the most looks a type can hold before its ids run into those of the next type.
 */
const IDS_PER_TYPE = 10_000;
/**
 * 259,200 seconds.
 */
const THREE_DAYS = 3 * 86400;

/** Ids follow the order, so new looks go at the end. The first of a type is its default, except among the titles. */
function ofType(type: DecorationType, looks: readonly Look[]): Decoration[] {
  // For type 1, the look at index 1 gets 26,000,001 + 10,000 + 1 = 26,010,002, the value of
  // `CAT_HEAD` in the catalogue. Inserting a look before it would give that id to a different
  // picture.
  return looks.map((look, index) => ({ ...look, type, id: FIRST_ID + type * IDS_PER_TYPE + index }));
}

/**
 * The bear has no level because it is the default. The two heads of level 1 are handed out with
 * the starting items, and the later ones as rewards on the growth path. Above level 1, no two
 * decorations of any type share a level, which saves room among the few rewards that a level can
 * show.
 */
const HEADS = ofType(DecorationType.Head, [
  { name: '元气小熊', grade: Grade.C, picture: headPicture('bear', PALETTE.yellow) },
  { name: '好奇猫咪', grade: Grade.C, picture: headPicture('cat-face', PALETTE.sky), level: 1 },
  { name: '软糖兔子', grade: Grade.C, picture: headPicture('rabbit-face', PALETTE.pink), level: 1 },
  { name: '看店小狗', grade: Grade.B, picture: headPicture('dog-face', PALETTE.leafLight), level: 3 },
  { name: '瓜子仓鼠', grade: Grade.B, picture: headPicture('hamster', PALETTE.mint), level: 6 },
  { name: '雨后青蛙', grade: Grade.B, picture: headPicture('frog', PALETTE.blue), level: 9 },
  { name: '竹林熊猫', grade: Grade.A, picture: headPicture('panda', PALETTE.leaf), level: 12 },
  { name: '枫叶狐狸', grade: Grade.A, picture: headPicture('fox', PALETTE.teal), level: 15 },
  { name: '瞌睡考拉', grade: Grade.A, picture: headPicture('koala', PALETTE.orange), level: 18 },
  { name: '蜜桃小猪', grade: Grade.S, picture: headPicture('pig-face', PALETTE.lilac), level: 21 },
  { name: '向阳狮子', grade: Grade.S, picture: headPicture('lion', PALETTE.rose), level: 24 },
  { name: '彩虹独角兽', grade: Grade.SS, picture: headPicture('unicorn', PALETTE.purple), level: 28 },
]);

/**
 * The order of the angles matters too: `framePicture` draws ornaments at even positions with size
 * 36 and at odd ones with 28. The sunflower ring starts at 45 and ends with 0, so its four
 * diagonals are large and the flowers at the top, right, bottom and left are small. The star frame
 * has no level; its id must stay equal to `STAR_FRAME`, by which the gift code grants it.
 */
const FRAMES = ofType(DecorationType.HeadFrame, [
  { name: '原木相框', grade: Grade.C, picture: framePicture(PALETTE.wood, 'herb', [135]) },
  {
    name: '樱花花环',
    grade: Grade.B,
    picture: framePicture(PALETTE.pink, 'cherry-blossom', [-45, -20, 135, 160, 225]),
    level: 5,
  },
  {
    name: '幸运草环',
    grade: Grade.A,
    picture: framePicture(PALETTE.leaf, 'four-leaf-clover', [45, 70, 225, 250, 315]),
    level: 11,
  },
  {
    name: '金色葵园',
    grade: Grade.S,
    picture: framePicture(PALETTE.gold, 'sunflower', [45, 90, 135, 180, 225, 270, 315, 0]),
    level: 20,
  },
  {
    name: '星光之约',
    grade: Grade.S,
    picture: framePicture(PALETTE.lilac, 'star', [-45, -15, 45, 110, 135, 215]),
    lifetime: THREE_DAYS,
  },
]);

/**
 * There is no default title, so even the first one has to be earned, at level 2.
 */
const TITLES = ofType(DecorationType.Title, [
  { name: '见习园丁', grade: Grade.C, picture: titlePicture(PALETTE.leaf, 'potted-plant'), level: 2 },
  { name: '街角花艺师', grade: Grade.B, picture: titlePicture(PALETTE.rose, 'bouquet'), level: 8 },
  { name: '花之艺术家', grade: Grade.A, picture: titlePicture(PALETTE.purple, 'artist-palette'), level: 16 },
  { name: '花艺大师', grade: Grade.SS, picture: titlePicture(PALETTE.orange, 'crown'), level: 30 },
]);

const BACKGROUNDS = ofType(DecorationType.Background, [
  {
    name: '晴日花田',
    grade: Grade.C,
    picture: backgroundPicture({
      sky: [PALETTE.sky, PALETTE.cream],
      ground: PALETTE.leafLight,
      light: 'sun',
      tree: 'deciduous-tree',
      plant: 'tulip',
    }),
  },
  {
    name: '粉色黄昏',
    grade: Grade.B,
    level: 7,
    picture: backgroundPicture({
      sky: [PALETTE.pink, PALETTE.yellow],
      ground: PALETTE.wood,
      light: 'butterfly',
      tree: 'house-with-garden',
      plant: 'sunflower',
    }),
  },
  {
    name: '海岛假日',
    grade: Grade.A,
    level: 14,
    picture: backgroundPicture({
      sky: [PALETTE.blue, PALETTE.mint],
      ground: PALETTE.sand,
      light: 'sun',
      tree: 'palm-tree',
      plant: 'hibiscus',
    }),
  },
  {
    name: '月下花园',
    grade: Grade.S,
    level: 25,
    picture: backgroundPicture({
      sky: [PALETTE.navy, PALETTE.lilac],
      ground: PALETTE.teal,
      light: 'crescent-moon',
      tree: 'evergreen-tree',
      plant: 'hyacinth',
    }),
  },
]);

const BUBBLES = ofType(DecorationType.ChatBubble, [
  { name: '小花气泡', grade: Grade.C, picture: bubblePicture(PALETTE.pink) },
]);

export const DECORATIONS: readonly Decoration[] = [...HEADS, ...FRAMES, ...TITLES, ...BACKGROUNDS, ...BUBBLES];
