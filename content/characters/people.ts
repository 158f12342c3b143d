/*
 * Holds the eight customers of the town, each with a short portrait in words, an outfit and two
 * sets of spoken lines. A person wears clothes by naming them, so ids and drawings stay in the
 * wardrobe. The painter takes name and outfit from `CAST`, so a change made there shows here as
 * well.
 */
import { CAST } from '../guide/cast';
import type { Outfit } from './wardrobe';

/**
 * The ids run from 1 to 8 without a repeat. A new person needs a fresh one, since nothing here
 * checks for duplicates.
 */
export interface Person {
  /** The row of `customer_profile`. */
  readonly id: number;
  readonly name: string;
  readonly about: string;
  /**
   * Names of clothes rather than ids, checked by the compiler against the wardrobe. The two who
   * wear a dress, ids 4 and 8, name no shirt, skirt or trousers beside it.
   */
  readonly outfit: Outfit;
  /** Said at a display table, and when placing an order. */
  readonly browsing: readonly string[];
  readonly ordering: readonly string[];
}

/** The townsfolk, who come as customers and as passers-by. */
export const CUSTOMERS: readonly Person[] = [
  {
    id: 1,
    name: '桃桃',
    about: '放学后总要绕到花店看一眼的学生。',
    outfit: ['fairSkin', 'twinTails', 'stripes', 'navySkirt', 'trainers'],
    browsing: ['哇，好可爱！', '零花钱够不够呢…'],
    ordering: ['明天是同桌的生日，想送她一份惊喜！', '我想把春天摆在书桌上。'],
  },
  {
    id: 2,
    name: '林奶奶',
    about: '住在街角，养了一辈子花。',
    outfit: ['fairSkin', 'silverBun', 'glasses', 'cardigan', 'slacks', 'leatherShoes'],
    browsing: ['这花养得真精神。', '闻着就舒心。'],
    ordering: ['孙女周末要来，屋里得添点颜色。', '老姐妹来喝茶，帮我配一瓶吧。'],
  },
  {
    id: 3,
    name: '阿树',
    about: '晒得黝黑的邮递员，认识镇上每一个人。',
    outfit: ['tanSkin', 'tousled', 'stripes', 'shorts', 'trainers'],
    browsing: ['路过，就看一眼！', '整条街都是花香。'],
    ordering: ['那个…送给喜欢的人，哪种比较好？', '想给妈妈带一份回去。'],
  },
  {
    id: 4,
    name: '苏小姐',
    about: '剧院的首席歌手。',
    outfit: ['fairSkin', 'longHair', 'wreath', 'roseDress', 'leatherShoes'],
    browsing: ['这个配色真优雅。', '正衬我的新裙子。'],
    ordering: ['今晚有演出，化妆间可不能没有花。', '请给我最衬灯光的那一款。'],
  },
  {
    id: 5,
    name: '老周',
    about: '退休的钟表匠，每天准时散步。',
    outfit: ['fairSkin', 'silverHair', 'moustache', 'jacket', 'slacks', 'leatherShoes'],
    browsing: ['嗯，手艺不错。', '老伴一定喜欢。'],
    ordering: ['结婚四十年了，每年今天都要买花。', '不急，慢工出细活。'],
  },
  {
    id: 6,
    // The one whom a story tells about.
    name: CAST.painter.name,
    about: '到处写生的画家。',
    outfit: CAST.painter.outfit,
    browsing: ['灵感来了！', '真想把它画下来。'],
    ordering: ['我的静物画还缺一位主角。', '颜色越大胆越好！'],
  },
  {
    id: 7,
    name: '陈经理',
    about: '总在赶时间的旅馆经理。',
    outfit: ['fairSkin', 'tousled', 'glasses', 'blazer', 'slacks', 'leatherShoes'],
    browsing: ['摆在大堂正合适。', '看着就不累了。'],
    ordering: ['有贵客要来，前台的花拜托你了。', '老规矩，要最新鲜的。'],
  },
  {
    id: 8,
    name: '团团',
    about: '点心铺家的小女儿。',
    outfit: ['fairSkin', 'buns', 'bunnyEars', 'floralDress', 'rainBoots'],
    browsing: ['香香的，能吃吗？', '有小蝴蝶！'],
    ordering: ['妈妈说，店里要放一瓶漂亮的花。', '我用存钱罐里的钱买！'],
  },
];
