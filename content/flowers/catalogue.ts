import { mapEntries } from '../entries';
import { Grade } from '../items/catalogue';

/** The flowers, vases and arrangements of the sample game, as plain data that other packs may import. */

const FIRST_CARD = 11011001;
const FIRST_FLOWER = 11021001;
const FIRST_SEED = 11031001;
const FIRST_VASE = 11041001;
const FIRST_ARRANGEMENT = 11051001;

/** In id order, so new flowers go at the end: key, name, grade, seconds to ripen, flower language. */
const FLOWER_LIST = [
  ['rose', '红玫瑰', Grade.C, 20, '热烈而真挚的爱，每一天都想送给你。'],
  ['daisy', '雏菊', Grade.C, 25, '天真与希望，藏在心底的小小欢喜。'],
  ['forgetMeNot', '勿忘我', Grade.C, 30, '请记得我，像记得晴天的颜色。'],
  ['tulip', '郁金香', Grade.C, 40, '温柔的告白，盛满一整杯春光。'],
  ['cosmos', '波斯菊', Grade.C, 45, '自由自在，珍惜眼前的人。'],
  ['sunflower', '向日葵', Grade.C, 50, '沉默的爱，目光永远追随着你。'],
  ['lavender', '薰衣草', Grade.C, 60, '等待爱情，连晚风都是香的。'],
  ['carnation', '康乃馨', Grade.B, 70, '温暖的牵挂，和说不完的感谢。'],
  ['pansy', '三色堇', Grade.B, 80, '请思念我，哪怕只是一瞬间。'],
  ['poppy', '虞美人', Grade.B, 90, '轻轻的安慰，随风起舞的勇气。'],
  ['narcissus', '水仙', Grade.B, 100, '团圆吉祥，一盏清水便是春天。'],
  ['lily', '百合', Grade.A, 110, '百年好合，愿美好的事都如约而至。'],
  ['bellflower', '风铃草', Grade.A, 120, '来自远方的祝福，叮咚作响。'],
  ['hydrangea', '绣球', Grade.A, 150, '圆满与重逢，走多远都会再相聚。'],
  ['calla', '马蹄莲', Grade.A, 180, '纯净的心意，始终如一。'],
  ['iris', '鸢尾', Grade.S, 210, '彩虹的信使，捎来了好消息。'],
  ['lilyOfTheValley', '铃兰', Grade.S, 240, '幸福归来，听，它正轻轻摇铃。'],
  ['cherry', '樱花', Grade.S, 270, '等你回来，共赴一场春日之约。'],
  ['dahlia', '大丽花', Grade.S, 300, '大吉大利，层层叠叠都是好运。'],
  ['lotus', '荷花', Grade.SS, 360, '清白坚贞，自有一池好风光。'],
  ['orchid', '蝴蝶兰', Grade.SS, 420, '幸福正扇着翅膀向你飞来。'],
  ['birdOfParadise', '鹤望兰', Grade.SS, 480, '无论何时何地，都有人在等你。'],
  ['spiderLily', '彼岸花', Grade.SS, 540, '隔着岁月，依然彼此思念。'],
  ['peony', '牡丹', Grade.SSS, 600, '国色天香，花开时节动京城。'],
  ['nightCereus', '月下昙花', Grade.SSS, 750, '刹那即永恒，只为你盛开一夜。'],
  ['blueRose', '蓝色妖姬', Grade.SSS, 900, '奇迹会发生，相遇就是证明。'],
] as const;

export type FlowerKey = (typeof FLOWER_LIST)[number][0];

/** The values of `flowers_job`. An area of the tour has the id of the job that it favours. */
export const JOBS = [
  { id: 1, name: '暖阳', emblem: 'sun', color: '#ffa53a' },
  { id: 2, name: '清露', emblem: 'droplet', color: '#4f9fe8' },
  { id: 3, name: '和风', emblem: 'leaf-fluttering-in-wind', color: '#6dbb4a' },
  { id: 4, name: '蝶舞', emblem: 'butterfly', color: '#f0588a' },
  { id: 5, name: '月影', emblem: 'crescent-moon', color: '#9563d6' },
  { id: 6, name: '初雪', emblem: 'snowflake', color: '#3fb5ad' },
] as const;

export interface Flower {
  readonly key: FlowerKey;
  readonly id: number;
  readonly cardId: number;
  /** Harvests give seeds, and level-ups spend them. */
  readonly seedId: number;
  readonly name: string;
  readonly grade: Grade;
  /** At level 1, like `price`. */
  readonly growSeconds: number;
  /** Coins that one flower is worth. */
  readonly price: number;
  /** The player level at which the flower is meant to come into play. */
  readonly unlockLevel: number;
  readonly job: number;
  readonly language: string;
}

function aboveZero(seconds: number): number {
  if (seconds <= 0) throw new Error(`it cannot ripen in ${seconds} seconds`);
  return seconds;
}

export const FLOWERS: readonly Flower[] = mapEntries(
  FLOWER_LIST,
  ([key, name, grade, growSeconds, language], index) => ({
    key,
    id: FIRST_FLOWER + index,
    cardId: FIRST_CARD + index,
    seedId: FIRST_SEED + index,
    name,
    grade,
    growSeconds: aboveZero(growSeconds),
    price: Math.round(4 * grade + growSeconds / 4),
    unlockLevel: Math.max(1, index - 1),
    job: 1 + (index % JOBS.length),
    language,
  }),
);

export function flower(key: FlowerKey): Flower {
  const found = FLOWERS.find((candidate) => candidate.key === key);
  if (!found) throw new Error(`no flower "${key}"`);
  return found;
}

/** Row ids of `word_tag`. */
export const Tag = { Romantic: 1001, Fresh: 1002, Elegant: 1003 } as const;
export type Tag = (typeof Tag)[keyof typeof Tag];

/**
 * A vase has three groups: the main flower, its companions and the backdrop. Every choice of one flower from each
 * is an arrangement, so a player can never pick a combination that makes nothing. `names` runs through the
 * combinations with the first group changing slowest.
 */
const VASE_LIST = [
  {
    key: 'clayJug',
    name: '暖陶罐',
    grade: Grade.C,
    description: '花店开张时的第一只陶罐，还带着阳光的温度。',
    groups: [['rose', 'tulip'], ['daisy', 'cosmos'], ['forgetMeNot']],
    tags: [Tag.Romantic, Tag.Fresh],
    names: ['初见', '怦然心动', '春日来信', '午后甜梦'],
  },
  {
    key: 'basket',
    name: '藤编花篮',
    grade: Grade.B,
    description: '手工编成的小花篮，装得下一整片田野。',
    groups: [['sunflower', 'carnation', 'poppy'], ['pansy', 'daisy'], ['lavender']],
    tags: [Tag.Fresh, Tag.Romantic],
    names: ['田园牧歌', '向阳而生', '温柔絮语', '暖暖心意', '晚霞野餐', '风过原野'],
  },
  {
    key: 'glass',
    name: '晨露玻璃瓶',
    grade: Grade.A,
    description: '清透得像一滴晨露，衬什么花都好看。',
    groups: [['lily', 'hydrangea'], ['narcissus', 'calla'], ['bellflower']],
    tags: [Tag.Fresh, Tag.Elegant],
    names: ['清晨序曲', '纯白誓言', '雨后初晴', '无尽夏'],
  },
  {
    key: 'porcelain',
    name: '青花瓷瓶',
    grade: Grade.S,
    description: '白釉青花，一笔一画都是江南烟雨。',
    groups: [['dahlia', 'hydrangea', 'carnation'], ['iris', 'lilyOfTheValley'], ['cherry']],
    tags: [Tag.Elegant, Tag.Romantic],
    names: ['锦绣年华', '花间小令', '烟雨江南', '清风入怀', '陌上花开', '人间四月'],
  },
  {
    key: 'jade',
    name: '碧玉水盂',
    grade: Grade.SS,
    description: '整块碧玉琢成，盛一汪清水便自成山河。',
    groups: [['lotus', 'spiderLily'], ['orchid', 'calla'], ['birdOfParadise']],
    tags: [Tag.Elegant, Tag.Fresh],
    names: ['蝶恋清荷', '鹤立瑶池', '庄周梦蝶', '云水谣'],
  },
  {
    key: 'golden',
    name: '鎏金宝瓶',
    grade: Grade.SSS,
    description: '镇店之宝，只有最名贵的花才配得上它。',
    groups: [['peony', 'nightCereus', 'blueRose'], ['orchid', 'lily'], ['cherry']],
    tags: [Tag.Romantic, Tag.Elegant],
    names: ['国色天香', '花好月圆', '月下蝶影', '一夜芳华', '星河入梦', '永恒之约'],
  },
] as const;

export type VaseKey = (typeof VASE_LIST)[number]['key'];

export interface Vase {
  readonly key: VaseKey;
  readonly id: number;
  readonly name: string;
  readonly grade: Grade;
  readonly description: string;
}

export interface Arrangement {
  readonly id: number;
  readonly name: string;
  readonly grade: Grade;
  readonly vase: Vase;
  /** One for each group of the vase. */
  readonly flowers: readonly [main: Flower, companion: Flower, backdrop: Flower];
  readonly tags: readonly Tag[];
  /** On a display table, for one piece. */
  readonly saleSeconds: number;
}

const vasesWithRecipes = mapEntries(VASE_LIST, ({ groups, tags, names, ...facts }, index) => {
  const vase: Vase = { ...facts, id: FIRST_VASE + index };
  const [mains, companions, [backdrop]] = groups;
  const hasTwins = groups.some((group) => new Set<string>(group).size < group.length);
  if (hasTwins) throw new Error('a group has the same flower twice');
  const recipes = mains.flatMap((main) => companions.map((companion) => [flower(main), flower(companion)] as const));
  const arrangements = recipes.map(([main, companion], serial): Omit<Arrangement, 'id'> => {
    const name = names[serial];
    if (!name || names.length > recipes.length) {
      throw new Error(`${recipes.length} arrangements need as many names, not ${names.length}`);
    }
    return {
      name,
      grade: vase.grade,
      vase,
      flowers: [main, companion, flower(backdrop)],
      tags: tags.slice(0, 1 + (serial % 2)),
      saleSeconds: 20 * vase.grade + 5 * serial,
    };
  });
  return { vase, arrangements };
});

export const VASES: readonly Vase[] = vasesWithRecipes.map(({ vase }) => vase);

export const ARRANGEMENTS: readonly Arrangement[] = vasesWithRecipes
  .flatMap(({ arrangements }) => arrangements)
  .map((arrangement, index) => ({ ...arrangement, id: FIRST_ARRANGEMENT + index }));

/** The type check finds a missing look as well, but a start does without it. */
export function requireLooks(things: readonly { readonly key: string }[], looks: object): void {
  const lost = things.find(({ key }) => !(key in looks));
  if (lost) throw new Error(`"${lost.key}" has no look`);
}

/** What the tutorial works with: the three flowers make the arrangement in the vase. */
export const STARTER = {
  flowers: [flower('rose'), flower('daisy'), flower('forgetMeNot')],
  vaseId: FIRST_VASE,
  arrangementId: FIRST_ARRANGEMENT,
} as const;
