/*
 * Holds the text of the stories as calls that are read from top to bottom, one step per argument.
 * A plain string is narration, a speaker's function makes a line for that person, and a scene call
 * sets the background for what follows it. The painter's visit is the one that branches: its
 * choice leads to 10071 or 10072, and both lead on to 10073.
 */
import { CAST } from './cast';
import { Story } from './catalogue';
import { choice, leadingInto, me, scene, speaker, story } from './writeStory';

/**
 * Speakers are bound to ids from the cast, so a line finds its name and portrait without repeating
 * either.
 */
const helper = speaker(CAST.helper.id);
const granny = speaker(CAST.granny.id);
const courier = speaker(CAST.courier.id);
const painter = speaker(CAST.painter.id);
const baker = speaker(CAST.baker.id);

/** Where the painter's question leads. */
const Painter = { Roses: 10071, Daisies: 10072, Farewell: 10073 } as const;

/**
 * Each id must have one entry here, including the painter's three follow-ups, which no main task
 * names but the choice and the two answers lead to. Both answers hand over in their last line, so
 * the farewell is written once. Several stories, such as the first sale, name no scene and play
 * before the default background, the shop.
 */
export const STORIES = [
  story(
    Story.Arrival,
    scene('street'),
    '春天的第一封信，来自很久没回去的小镇。信里只有一把钥匙，和一句话：“花店就交给你啦。”',
    me('粉色的雨棚，绿色的门……就是这里了，和小时候一模一样。'),
    granny('可算把你盼来了！奶奶种了一辈子花，也该出门看看别处的春天喽。'),
    me('可是奶奶，我连一盆仙人掌都没养活过……'),
    granny('花不挑人，只挑用不用心。再说，我还给你留了个好帮手呢。'),
    helper('你好呀，我是小满！浇水、包花、招呼客人，样样都会。先在店长登记簿上写下你的名字吧！'),
  ),
  story(
    Story.Greenhouse,
    scene('greenhouse'),
    helper('真是个好名字！店长，这里就是花房，店里的每一种花都是从这儿诞生的。'),
    me('好暖和。可是花田里怎么空空的？'),
    helper('新的花要先用花卡培育出来，才能种进田里。兰奶奶正好留下了一张。'),
    helper('跟我来，我们一起唤醒第一朵花！'),
  ),
  story(
    Story.Opening,
    scene('street'),
    me('开花了……真的是我种出来的！'),
    helper('我就说店长有天分吧！从现在起，它可以种进花田，想收多少就收多少。'),
    helper('不知道该做什么的时候，就看看主线任务。一步一步来，花店会越来越热闹的。'),
    '门上的木牌被轻轻翻了过来。小镇的花店，今天重新开张。',
  ),
  story(
    Story.FirstHarvest,
    scene('field'),
    '风从田埂上吹过，篮子里的花还带着露水。',
    helper('第一篮鲜花！店长你闻闻，是不是连袖子都变香了？'),
    me('原来亲手种的花，拿在手里是沉甸甸的。'),
    helper('兰奶奶常说，田不能闲着。收完记得再种上，别忘了浇水哦！'),
  ),
  story(
    Story.FirstSale,
    baker('哇，摆台上这瓶花是谁插的？我在隔壁烤蛋糕，隔着窗户就看见了！'),
    me('是我……第一次做，还不太熟练。'),
    baker('我要了！放在我的柜台上正合适。我叫糖糖，这块草莓蛋糕就当见面礼啦。'),
    helper('第一笔生意！店长，只要摆台不空着，客人就会自己找上门来。'),
  ),
  story(
    Story.FirstOrder,
    scene('street'),
    courier('叮铃铃——镇上的快递员阿风！听说花店又开张了，订单板都快贴不下啦。'),
    me('这些花都包好了，路上拜托你了。'),
    courier('放心，一片花瓣都不会少！车站的老站长念叨你们家的花，可念叨了一个冬天。'),
    helper('原来大家一直在等我们呀。店长，以后要常来看看订单板哦。'),
  ),
  story(
    Story.FirstCustomer,
    painter('你插的花真好看。我在画一幅小镇的春天，画了三个月，总觉得少了点什么。'),
    me('也许……少了一朵放在窗边的花？'),
    painter('窗边的花！对，就是它。店长，你觉得画哪一种好？'),
    choice('为林画家推荐一种花吧', { 热烈的玫瑰: Painter.Roses, 清新的雏菊: Painter.Daisies }),
  ),
  story(
    Painter.Roses,
    me('玫瑰吧。春天就该大大方方地红一回。'),
    leadingInto(Painter.Farewell, painter('说得好！我那管舍不得用的胭脂红，总算等到了这一天。')),
  ),
  story(
    Painter.Daisies,
    me('雏菊吧。小小的，却像把阳光留在了屋里。'),
    leadingInto(Painter.Farewell, painter('把阳光留在屋里……真好，连画的名字都有了。')),
  ),
  story(
    Painter.Farewell,
    '几天后，店里的墙上多了一幅画。画里的窗边，开着你选的那朵花。',
    helper('每位客人都带着自己的故事来。店长，这就是开花店最有意思的地方呀。'),
  ),
  story(
    Story.FirstEmployee,
    helper('店长店长，有新伙伴加入啦！我终于不用一手拿水壶、一手打算盘了。'),
    me('这段时间辛苦你了，小满。'),
    helper('嘿嘿，不辛苦。每位雇员都有自己的本领，送些合心意的礼物，大家会更有干劲的。'),
    baker('听说来了新人？欢迎会的蛋糕就包在我身上！'),
  ),
  story(
    Story.ShopUpgraded,
    scene('evening'),
    '新招牌挂好的那个傍晚，半个小镇的人都来了。',
    courier('店长，这儿有位远道而来的客人，说一定要亲眼看看！'),
    granny('哎呀呀，比我在的时候还要漂亮。是谁说自己连仙人掌都养不活的？'),
    me('奶奶！您说得对，花只挑用不用心。'),
    granny('好孩子。往后的春天还长着呢，慢慢来，让它开成你喜欢的样子。'),
  ),
];
