/*
 * Holds the text and gifts of the welcome mails. The pack turns each entry into a globalconfig row
 * for the reward and three texts for the words.
 */
import { colors } from '@/ui/kit/theme';
import { COIN, GEM, MORNING_DEW, PLANT_SPEED_UP, RICH_SOIL, WATER } from '../items/catalogue';
import { STEP_ITEM } from './catalogue';

interface WelcomeMail {
  /** The stand-in knows the mail by it. */
  readonly key: string;
  /**
   * The title, sender and content are stored under the key plus `_title`, `_sender` and
   * `_content`, so keys must be unique.
   */
  readonly title: string;
  readonly sender: string;
  readonly content: string;
  /**
   * A mail without it still gets its globalconfig row, made from an empty list.
   */
  readonly reward?: readonly (readonly [itemId: number, count: number])[];
}

/**
 * The tag works only where the text is shown as rich text.
 */
const stressed = (words: string) => `<color=${colors.petalDark}>${words}</color>`;

/** They arrive when the mailbox opens. */
export const WELCOME_MAILS: readonly WelcomeMail[] = [
  {
    key: 'mail_post_office',
    title: '你的信箱开通啦',
    sender: '花语小镇邮局',
    content: `亲爱的店长：\n花店门口的信箱已经装好了。今后，${stressed('排行榜的每周奖励')}和各种活动的礼物，都会由我们送到这里。\n带附件的邮件，记得点一下“领取”哦。`,
  },
  {
    key: 'mail_opening_gift',
    title: '开业贺礼',
    sender: '花语小镇镇长',
    content: `听说街角的花店又开张了，整条街都香了起来。\n这是镇上的${stressed('一点心意')}，祝你生意兴隆，四季有花！`,
    reward: [
      [GEM, 20],
      [COIN, 500],
      [PLANT_SPEED_UP, 3],
    ],
  },
  {
    key: 'mail_from_grandma',
    title: '见字如面',
    sender: '兰奶奶',
    content:
      '孩子：\n邮差说，花店的窗台上又摆满了花，我高兴得一晚上没睡着。\n种花和交朋友是一个道理，常去看看，才长得好。得空了，就去邻居的花店串串门吧。\n别太累着，记得按时吃饭。',
  },
  {
    key: 'mail_from_neighbours',
    title: '邻居们的见面礼',
    sender: '街坊邻里',
    content: `新来的店长，你好呀！\n我们凑了些种花用得上的东西，还有几枚${stressed('小脚印')}。哪天来我们店里做客，就踩一踩，好让我们知道你来过。`,
    reward: [
      [STEP_ITEM, 5],
      [WATER, 10],
      [RICH_SOIL, 2],
      [MORNING_DEW, 2],
    ],
  },
];
