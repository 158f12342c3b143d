/*
 * Holds the short stories that each employee shares with the player, as plain data built once when
 * the module loads. A tale joins a title, a few lines of small talk and a list of beats, which are
 * played as a scene. The speaker constants turn a line of text into a beat spoken by one
 * character, `me` does so for the player, `scene` sets the place, and a bare string is narration.
 * `TALES` files the finished tales under the employee's number, so the position in a list is what
 * tells a first tale from a last one.
 */
import { CAST } from '../guide/cast';
import { me, scene, speaker, type story } from '../guide/writeStory';
import { Employee } from './catalogue';
import { profileOf } from './staff';

/**
 * Read off the second parameter of `story`, so a change in what `story` accepts shows up here as
 * type errors in the tales. `story` is imported as a type only, since nothing here calls it.
 */
type Beat = Parameters<typeof story>[1];

/**
 * One story with the small talk that belongs to it. The fields are read-only because `TALES` is
 * shared by whoever imports it.
 */
interface Tale {
  readonly title: string;
  /** What the employee says on the way up to this story. */
  readonly chatter: readonly string[];
  /**
   * Played in the order written. A `scene` beat stands first wherever a tale has one, so that the
   * lines after it are already in the right place.
   */
  readonly beats: readonly Beat[];
}

/**
 * Beats come as rest arguments, so a tale reads like a script without another pair of brackets.
 * The first tale below gives a title, two chatter lines and five beats: a scene, a narration, one
 * line of the player and two of the employee.
 */
const tale = (title: string, chatter: readonly string[], ...beats: readonly Beat[]): Tale => ({
  title,
  chatter,
  beats,
});

/**
 * The helper is no employee, so her id comes straight from `CAST` and not through `profileOf`.
 */
const helper = speaker(CAST.helper.id);
/**
 * The speakers must stand above `TALES`, whose lines call them while the module loads. Each is
 * bound to one profile, so a line is given to another character by changing only the function that
 * wraps it.
 */
const kui = speaker(profileOf(Employee.Kui));
const che = speaker(profileOf(Employee.Che));
const mian = speaker(profileOf(Employee.Mian));
const mo = speaker(profileOf(Employee.Mo));
const jin = speaker(profileOf(Employee.Jin));
const xing = speaker(profileOf(Employee.Xing));

/** Three for each employee, in the order in which they open. */
export const TALES: Readonly<Record<number, readonly Tale[]>> = {
  [Employee.Kui]: [
    tale(
      '比太阳起得早',
      ['店长早！今天也是好天气！', '有重活尽管叫我！'],
      scene('field'),
      '天还没亮，花田里已经有人在哼歌了。',
      me('小葵？离开店还有三个小时呢。'),
      kui('在农场习惯啦！爷爷说，要赶在太阳前面跟花问好，它们一整天都会有精神。'),
      kui('店长也来一句？要大声哦——早——上——好！'),
    ),
    tale(
      '下雨天的向日葵',
      ['爷爷又寄瓜子来啦！', '店长，我是不是太吵了？'],
      '雨下了三天，小葵也安静了三天。',
      kui('看不到太阳的时候，向日葵该朝哪边呢……我有点想家了。'),
      me('那就先朝着我们吧。小满煮了甜汤，就等你了。'),
      kui('……嗯！那我要喝三碗！'),
    ),
    tale(
      '第一百颗种子',
      ['这里就像我的第二个家。', '明年也一起种花吧！'],
      scene('evening'),
      kui('离家那天，爷爷给了我一百颗种子。一路上送掉了九十九颗。'),
      kui('他说最后一颗，要种在再也不想离开的地方。'),
      me('那你想好种在哪儿了吗？'),
      kui('早就种下啦！店长你看，门口那棵，都比我高了！'),
    ),
  ],
  [Employee.Che]: [
    tale(
      '和花说话的人',
      ['……土有点干。', '嗯，我在听。'],
      scene('greenhouse'),
      che('今天风大，你往里靠一点。别怕，新叶子很好看……'),
      me('阿澈，你在和谁说话？'),
      che('……勿忘我。它刚搬来，有点认生。'),
      che('我也是。所以我们很聊得来。'),
    ),
    tale(
      '不开花的那一盆',
      ['慢一点，也没关系。', '店长，记得喝水。'],
      helper('角落那盆两年都没开过花，要不要换掉呀？'),
      che('再等等。它一直在长根，只是我们看不见。'),
      '七天后的清晨，枝头多了一个小小的花苞。',
      che('……你看。我就说，它很努力的。'),
    ),
    tale(
      '最长的一句话',
      ['和你说话，不紧张了。', '今天的花，都很开心。'],
      scene('field'),
      che('店长，我练习了很久，请你听完。'),
      che('谢谢你从来不催我说话，谢谢你记得每一株花的名字，我想一直在这里种下去。'),
      me('这是我听你说过最长的一句话。'),
      che('……嗯。今年的份，用完了。'),
    ),
  ],
  [Employee.Mian]: [
    tale(
      '五分钟的茶',
      ['呼啊……我醒着哦。', '要来一杯花茶吗？'],
      me('绵绵，你是不是又睡着了？'),
      mian('才没有，我在给玫瑰茶计时。一个小小的梦，刚好五分钟。'),
      me('……居然真的很好喝。'),
      mian('对吧？要是梦到小鱼干，还会更甜一点。'),
    ),
    tale(
      '睡不着的客人',
      ['窗边的位子最暖和了。', '店长也歇一会儿嘛。'],
      scene('evening'),
      '打烊前，店里来了一位满脸疲惫的客人。',
      mian('今天先不挑花啦。捧着这杯薰衣草，听听风铃就好。'),
      me('他睡着了……你怎么知道他需要这个？'),
      mian('嘘。以前的我，也总是整夜整夜睡不着呀。'),
    ),
    tale(
      '只给你的配方',
      ['在店长身边睡得最香。', '今天的茶，多放了蜂蜜。'],
      mian('我给每个人都配过茶，只有店长的，试了九十九次。'),
      me('我有这么难伺候吗？'),
      mian('因为想放进去的东西太多了嘛。清晨的花田，午后的太阳，还有你说的“辛苦了”。'),
      mian('快尝尝。为了它，我今天一觉都没睡哦。'),
    ),
  ],
  [Employee.Mo]: [
    tale(
      '少了一枝玫瑰',
      ['账目无误，请过目。', '店长，这笔开销是？'],
      mo('店长，账上少了一枝玫瑰。我核对了四遍。'),
      me('啊，早上有个小朋友摔哭了，我就送给她了。'),
      mo('……原来如此。那便记作：支出玫瑰一枝，收入笑脸一个。'),
      mo('收支平衡。下不为例——或者，提前告诉我。'),
    ),
    tale(
      '账本里的春天',
      ['今日盈余，甚好。', '请勿乱翻在下的账本。'],
      '一阵风吹开账本，干花撒了一地。',
      me('每一页都夹着一朵？'),
      mo('咳。是每天落在柜台上的花。只记数字的话，那一天未免太可怜了。'),
      mo('这朵雏菊，是我来店里的第一天。请还给我。'),
    ),
    tale(
      '算不清的一笔',
      ['有些事，不必算得太清。', '能在此处记账，是幸事。'],
      scene('evening'),
      mo('年终结算，有一笔账我怎么也算不平。'),
      mo('我付出的只是算术，得到的却是朋友、热茶，和每天想来的地方。'),
      me('那就先欠着吧。'),
      mo('也好。在下打算，用很多很多年慢慢还。'),
    ),
  ],
  [Employee.Jin]: [
    tale(
      '一百零八条规矩',
      ['花有花的性子，急不得。', '这一枝，再斜三分。'],
      jin('家传花谱有一百零八条规矩，我五岁便背熟了。'),
      jin('可店长那只陶罐，一口气犯了十七条。'),
      me('有、有那么糟吗？'),
      jin('不。我在窗外看了整整一个下午，从没见过那么快活的花。'),
    ),
    tale(
      '路边的狗尾草',
      ['今日想试试新的插法。', '野花也自有风骨。'],
      scene('street'),
      jin('店长，若我把狗尾草插在牡丹旁边，会不会太放肆？'),
      me('你喜欢吗？'),
      jin('……从来没有人这样问过我。'),
      jin('喜欢。毛茸茸的，我从小就喜欢。'),
    ),
    tale(
      '第一百零九条',
      ['与君共赏，花才算开过。', '此心安处，便是花开处。'],
      '锦书把自己的作品寄回了家。一个月后，回信到了。',
      jin('祖母把花谱寄来了。她在最后一页，添了一条新规矩。'),
      me('写的是什么？'),
      jin('“插花的人，要先高兴。”店长，这一条是你教我的。'),
    ),
  ],
  [Employee.Xing]: [
    tale(
      '夜班魔女',
      ['嘘，星星在打瞌睡。', '今天的幸运花是风铃草。'],
      scene('evening'),
      xing('大家都睡了以后，还有花在开呢。没人看见的话，多寂寞呀。'),
      me('所以你才只肯上夜班？'),
      xing('这是魔女的职责！绝对不是因为早上起不来。'),
    ),
    tale(
      '失灵的咒语',
      ['水晶球说，你会走好运。', '扫帚？拿去扫地了。'],
      scene('greenhouse'),
      xing('其实……我的开花咒一次也没灵过。我只会浇水，然后等。'),
      me('可你照看的昙花，每一朵都开了。'),
      xing('那是因为我每晚都陪着它们呀。'),
      xing('……咦？难道老师说的魔法，就是这个？'),
    ),
    tale(
      '星星落脚的地方',
      ['我最喜欢的星座，是这家店。', '今晚一起等花开吧。'],
      scene('evening'),
      xing('我毕业啦！老师说，正式的魔女可以挑一颗星星来守护。'),
      me('你挑了哪一颗？'),
      xing('从天上往下看，小镇夜里有一盏灯总是最晚熄，周围开满了花。'),
      xing('就是那一颗。以后也请多指教，我的店长。'),
    ),
  ],
};
