/*
 * Holds the data of the six employees, from which the other modules derive items, skills, pictures
 * and table rows. Nothing is computed here apart from profileOf, which maps an employee id to a
 * profile id by its distance from Kui's. The entries are typed as Member, so a misspelt flower,
 * effect or garment fails at compile time rather than in the game.
 */
import { PALETTE as P } from '../art/palette';
import type { Outfit } from '../characters/wardrobe';
import { type FlowerKey, Tag } from '../flowers/catalogue';
import { Grade } from '../items/catalogue';
import type { FigureLook } from './art/figure';
import { Employee } from './catalogue';
import type { SkillSource } from './skills';

export interface Member {
  /**
   * Besides the employee's own rows and image files, the skill ids grow from it: 19010001 gives
   * 190100011 to 190100013.
   */
  readonly id: number;
  /**
   * Also worked into the name and description of the keepsake, so it should read well in front of
   * other words.
   */
  readonly name: string;
  /**
   * More than a colour: a grade higher adds 2000 to fightingRate and 1 to the quality of each
   * skill, and with that to the prosperity the skill brings.
   */
  readonly grade: Grade;
  /**
   * Shown as the description of the employee's item, while the greeting goes to the employee row.
   */
  readonly about: string;
  /** Said on arrival. */
  readonly greeting: string;
  /**
   * Passed on as one inner list in the order given. The help text promises double effect for
   * arrangements that suit it.
   */
  readonly taste: readonly Tag[];
  /**
   * Kept as keys here and turned into flower ids when the employee rows are built.
   */
  readonly flowers: readonly FlowerKey[];
  /**
   * The order counts: the first skill opens at favour 2, the second at 5 and the third at 8.
   * Everyone has fame last, where its five levels end exactly at favour 20. Moving a skill to
   * another slot also changes its id, quality and cost.
   */
  readonly skills: readonly [SkillSource, SkillSource, SkillSource];
  /**
   * The single source for the bust, the full figure, the portrait and the keepsake, whose glass is
   * tinted with a light shade of top.
   */
  readonly look: FigureLook;
  /** For the small figure. */
  readonly outfit: Outfit;
}

/**
 * Belongs to Kui, the employee from whom the offsets are counted.
 */
const FIRST_PROFILE = 9101;

/** The `customer_profile` row that lets an employee speak in stories. */
export function profileOf(employeeId: number): number {
  // Keeps the distance between ids, so 19010001 becomes 9101 and 19010006 becomes 9106. chipOf
  // counts its keepsakes the same way, so new employee ids should follow on without gaps; a
  // distant id would land on a distant profile.
  return FIRST_PROFILE + employeeId - Employee.Kui;
}

// biome-ignore format: a person's skills and look read best on one line each
export const STAFF: readonly Member[] = [
  {
    id: Employee.Kui,
    name: '小葵',
    grade: Grade.B,
    about: '向日葵农场长大的女孩，嗓门和笑容一样亮。',
    greeting: '店长好！我叫小葵，力气大、起得早，以后请多关照！',
    taste: [Tag.Fresh],
    flowers: ['sunflower', 'daisy', 'cosmos'],
    skills: [['晨间挑水', 'droplet', 'water'], ['元气招呼', 'waving-hand', 'customers'], ['小太阳', 'sun', 'fame']],
    look: { hair: '#f5b04c', hairstyle: 'twinTails', eyes: P.orange, top: P.white, apron: P.leaf, holds: 'sunflower', extras: ['bow'], wears: 'skirt', bottom: P.pink, shoes: P.red },
    outfit: ['fairSkin', 'kuiHair', 'bow', 'apron', 'pinkSkirt', 'trainers'],
  },
  {
    id: Employee.Che,
    name: '阿澈',
    grade: Grade.B,
    about: '不爱说话的园丁，却和每一株花都聊得来。',
    greeting: '……你好。门口那盆薄荷渴了，我已经浇过了。',
    taste: [Tag.Fresh, Tag.Elegant],
    flowers: ['forgetMeNot', 'lavender', 'hydrangea', 'lotus'],
    skills: [['山泉引路', 'fountain', 'refills'], ['雨水收集', 'umbrella-with-rain-drops', 'water'], ['绿手指', 'herb', 'fame']],
    look: { hair: '#4f6b5c', hairstyle: 'short', eyes: P.teal, top: P.cream, apron: P.leaf, holds: 'potted-plant', extras: ['sprout'], wears: 'trousers', bottom: '#5b86c4', shoes: P.gold },
    outfit: ['fairSkin', 'cheHair', 'sprout', 'apron', 'jeans', 'rainBoots'],
  },
  {
    id: Employee.Mian,
    name: '绵绵',
    grade: Grade.A,
    about: '总也睡不醒的花茶师，泡的茶能留住所有客人。',
    greeting: '呼啊……这里的阳光好适合午睡。啊不对，好适合工作。',
    taste: [Tag.Romantic],
    flowers: ['rose', 'tulip', 'cherry'],
    skills: [['一杯花茶', 'teacup-without-handle', 'customers'], ['再坐一会', 'couch-and-lamp', 'invitations'], ['招财猫', 'cat-face', 'fame']],
    look: { hair: '#c98f6b', hairstyle: 'bob', top: P.pink, apron: P.white, holds: 'teapot', extras: ['catEars'], wears: 'skirt', bottom: P.rose, shoes: P.woodDark },
    outfit: ['fairSkin', 'mianHair', 'catEars', 'roseDress', 'leatherShoes'],
  },
  {
    id: Employee.Mo,
    name: '墨言',
    grade: Grade.A,
    about: '一丝不苟的账房先生，账本里夹满了干花。',
    greeting: '在下墨言。贵店的账目……恕我直言，很需要我。',
    taste: [Tag.Elegant],
    flowers: ['narcissus', 'calla', 'iris'],
    skills: [['精打细算', 'abacus', 'refills'], ['陈列有方', 'straight-ruler', 'tables'], ['金字招牌', 'trophy', 'fame']],
    look: { hair: '#3b3f63', hairstyle: 'neat', eyes: P.blue, top: P.navy, holds: 'open-book', extras: ['glasses'], wears: 'trousers', bottom: '#6f6a80', shoes: P.soil },
    outfit: ['fairSkin', 'moHair', 'glasses', 'blazer', 'slacks', 'leatherShoes'],
  },
  {
    id: Employee.Jin,
    name: '锦书',
    grade: Grade.S,
    about: '花道世家的传人，想插出一瓶不守规矩的花。',
    greeting: '循着花香走了三条街，原来是这里。可否容我留下？',
    taste: [Tag.Elegant, Tag.Romantic],
    flowers: ['peony', 'lily', 'orchid', 'dahlia'],
    skills: [['错落有致', 'amphora', 'tables'], ['花笺相邀', 'love-letter', 'invitations'], ['名动四方', 'red-paper-lantern', 'fame']],
    look: { hair: '#4b3f5c', hairstyle: 'buns', eyes: P.rose, top: '#7cc9c0', holds: 'folding-hand-fan', extras: ['flowers'], wears: 'gown', bottom: P.cream, shoes: P.red },
    outfit: ['fairSkin', 'buns', 'wreath', 'floralDress', 'leatherShoes'],
  },
  {
    id: Employee.Xing,
    name: '星遥',
    grade: Grade.SS,
    about: '自称见习魔女，专门照看夜里开的花。',
    greeting: '星星说，我会在一家花店遇到好事。看来它们没骗我。',
    taste: [Tag.Romantic, Tag.Fresh],
    flowers: ['nightCereus', 'blueRose', 'bellflower', 'lilyOfTheValley'],
    skills: [['月光凝露', 'crescent-moon', 'water'], ['星星引路', 'glowing-star', 'customers'], ['花开魔法', 'magic-wand', 'fame']],
    look: { hair: '#cdb6f5', hairstyle: 'long', eyes: P.purple, top: '#6b5bc4', holds: 'crystal-ball', extras: ['witchHat'], wears: 'gown', bottom: '#51449e', shoes: P.gold },
    outfit: ['fairSkin', 'xingHair', 'witchHat', 'starDress', 'leatherShoes'],
  },
];
