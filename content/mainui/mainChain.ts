import type { TableRowInput } from '@/config/tables';
import { Function_ID } from '@/core/unlock/Function_ID';
import { Milestone } from '@/game/mainui/task/chain/chapterProgress';
import { TaskType } from '@/game/mainui/task/TaskType';
import { CLOTHES } from '../characters/wardrobe';
import { Stickers } from '../chat/catalogue';
import { MOON_TICKET } from '../draws/catalogue';
import { Employee, Gift } from '../employees/catalogue';
import { flower, STARTER } from '../flowers/catalogue';
import { levelUpCoins } from '../flowers/progression';
import { Guide, type GuideId, Hint, Story } from '../guide/catalogue';
import { COIN, EXP, GEM, PLANT_SPEED_UP, TABLE_SPEED_UP, WATER } from '../items/catalogue';
import { Jump } from '../jumps/catalogue';
import { Furniture, itemOf } from '../mapunits/catalogue';
import { FIRST_EXCHANGE_PRICE } from '../purchase/catalogue';
import { STEP_ITEM } from '../social/catalogue';
import { BRICK } from '../teams/catalogue';
import { cardKit, type Goal, Goals, type Reward, taskRow, vase } from './goals';

/**
 * What a claim sets off. A story and a guide would play over each other, so a step has at most one. A story also covers
 * the card of a new level, and a guide keeps it away, so a step with either pays no experience.
 */
type Sequel = ({ story?: number; guide?: never } | { guide?: GuideId; story?: never }) & {
  /** Features that a guide introduces open with its step, so that the guide finds them untouched. */
  opens?: readonly Function_ID[];
  /** Marks the step on the chapter's bar with its first reward. */
  isPrize?: boolean;
};

const step = (goal: Goal, icon: number, reward: readonly Reward[], sequel: Sequel = {}) => ({
  goal,
  icon,
  reward,
  ...sequel,
});

const [rose, daisy, forgetMeNot] = STARTER.flowers;
const BOUQUET = STARTER.arrangementId;
const JUG = STARTER.vaseId;
const HAT = CLOTHES.strawHat.id;
const STAND = itemOf(Furniture.FlowerStand);
const prize = { isPrize: true };
const pay = (coins: number, exp: number): Reward[] => [
  [COIN, coins],
  [EXP, exp],
];
const starterFlowers = (count: number) => STARTER.flowers.map(({ id }): Reward => [id, count]);
const stickers = Object.values(Stickers).map((id): Reward => [id, 1]);
const oneOfEachGift = Object.values(Gift).map((id): Reward => [id, 1]);
const firstBouquet: Goal = { ...Goals.arrange(1), type: TaskType.ArrangeOne, number: [BOUQUET, 1] };

const EXCHANGE_SHOPS = [Function_ID.ExchangeShop_3001, Function_ID.ExchangeShop_3002, Function_ID.ExchangeShop_3003];
const RECHARGE_SHOP = [
  Function_ID.Recharge_1043,
  Function_ID.DirectPurchaseGift_1046,
  Function_ID.VIP_1048,
  Function_ID.BonusCard_FlowerShop_1029,
  Function_ID.BonusCard_Montch_1030,
  Function_ID.BonusCard_Year_1031,
];
const DRAWS = [Function_ID.FlowerWish_1041, Function_ID.CrazyGacha_1050, Function_ID.DrawCardGift_1054];

/** Each step pays what the next ones need. Counts run from the account's first day. */
// biome-ignore format: one step to a line
const CHAPTERS = [
  {
    name: '重开花店',
    description: '沉睡已久的花田醒来了。从第一朵玫瑰开始，让小店重新飘起花香吧。',
    steps: [
      // Done in the newcomer's guide. Whoever left that early is led back to the greenhouse.
      step(Goals.ownFlowers(1), rose.id, [[COIN, 50]]),
      // Brings level 2, whose reward the next step's guide claims.
      step({ ...Goals.plant(1), jump: Jump.PlantWithDemo }, rose.seedId, pay(50, 40)),
      step({ ...Goals.water(1), jump: Jump.WaterWithDemo }, WATER, [[PLANT_SPEED_UP, 3]], { guide: Guide.GrowPath, opens: [Function_ID.GrowPath_1044] }),
      step(Goals.harvest(2), rose.id, cardKit('daisy'), { story: Story.FirstHarvest }),
      step(Goals.ownFlowers(2), daisy.id, [...cardKit('forgetMeNot'), ...pay(150, 20)]),
      step(Goals.ownFlowers(3), forgetMeNot.id, [[JUG, 1], [rose.seedId, 8], [COIN, Math.max(200, levelUpCoins(rose))]], { guide: Guide.Book, opens: [Function_ID.FlowerBook_1003], ...prize }),
      step(Goals.upgradeFlowers(1), rose.seedId, starterFlowers(10), { guide: Guide.Orders, opens: [Function_ID.FlowerOrder_1004] }),
      step(Goals.orders(2), COIN, [[COIN, 200]], { story: Story.FirstOrder }),
      step(Goals.harvest(10), daisy.id, [[COIN, 400]], { guide: Guide.BuyField }),
    ],
  },
  {
    name: '第一束花',
    description: '把鲜花插进陶罐，摆上窗边。小镇的客人，正循着香气走来。',
    steps: [
      step(Goals.buyFields(1), rose.seedId, [[WATER, 20]], { guide: Guide.Tasks, opens: [Function_ID.DailyTask_1010, Function_ID.SuccessTask_1011] }),
      step(Goals.dailyTasks(1), GEM, starterFlowers(6), { guide: Guide.Arrange, opens: [Function_ID.FlowerArt_1005] }),
      step(firstBouquet, JUG, [[BOUQUET, 1]], { guide: Guide.Sell, opens: [Function_ID.Flower_SellTable_1006] }),
      step(Goals.list(1), BOUQUET, [[TABLE_SPEED_UP, 3], [EXP, 120]]),
      step(Goals.sell(1), COIN, [[COIN, 200]], { story: Story.FirstSale }),
      step(Goals.level(3), EXP, [[BOUQUET, 3], [COIN, 200]], { guide: Guide.Customer, opens: [Function_ID.CustomerOrder_1007] }),
      // Guides look for map units in their first places, so nothing can be moved before the last of them.
      step(Goals.customers(1), BOUQUET, cardKit('tulip'), { story: Story.FirstCustomer, opens: [Function_ID.Fitment_1045] }),
      step(Goals.ownFlowers(4), flower('tulip').id, [[HAT, 1]], { guide: Guide.Wardrobe, ...prize }),
    ],
  },
  {
    name: '小店新气象',
    description: '换上新装，添几件家具，再请一位好帮手。花店要更上一层楼啦。',
    steps: [
      step(Goals.dress(1), HAT, [[STAND, 1], [itemOf(Furniture.DaisyRug), 1], [EXP, 90]]),
      step(Goals.decorate(1), STAND, [...cardKit('cosmos'), [EXP, 30]]),
      step(Goals.ownFlowers(5), flower('cosmos').id, pay(300, 40)),
      step(Goals.level(4), EXP, [[GEM, 20], [itemOf(Furniture.Sofa), 1], [WATER, 20], [EXP, 70]]),
      step(Goals.ownEmployees(1), Employee.Kui, [[COIN, 200]], { story: Story.FirstEmployee }),
      step(Goals.harvest(50), flower('tulip').id, [...oneOfEachGift, [COIN, 300]], { guide: Guide.Employee, opens: [Function_ID.Employee_1036] }),
      step(Goals.orders(15), COIN, [vase('basket'), ...pay(300, 40)], prize),
      step(Goals.shopLevel(2), GEM, [...cardKit('sunflower'), [GEM, 50]], { story: Story.ShopUpgraded }),
    ],
  },
  {
    name: '远近闻名',
    description: '藤篮里装满了田野的颜色，花店的名字也传到了邻镇。',
    steps: [
      step(Goals.ownFlowers(6), flower('sunflower').id, [...cardKit('lavender'), [EXP, 50]]),
      step(Goals.ownFlowers(7), flower('lavender').id, [[itemOf(Furniture.Palm), 1], ...pay(500, 80)], { opens: [Function_ID.Email_1052] }),
      step(Goals.level(5), EXP, [[GEM, 20], [PLANT_SPEED_UP, 5]], { guide: Guide.Ranking, opens: [Function_ID.Rank_1016] }),
      step(Goals.likes(1), GEM, [...cardKit('carnation'), [COIN, 600]], prize),
      step(Goals.arrange(15), vase('basket')[0], pay(800, 100), { opens: [Function_ID.DailySignIn_1017] }),
      step(Goals.signIn(1), GEM, [[COIN, 300]]),
      step(Goals.ownFlowers(8), flower('carnation').id, [[WATER, 20], [EXP, 60]]),
      step(Goals.buyTables(1), BOUQUET, [...cardKit('pansy'), [EXP, 220]]),
      step(Goals.upgradeFlowers(5), daisy.seedId, [...cardKit('poppy'), [COIN, FIRST_EXCHANGE_PRICE]], { guide: Guide.Exchange, opens: EXCHANGE_SHOPS }),
      step(Goals.customers(8), BOUQUET, [...cardKit('narcissus'), [EXP, 120]], prize),
    ],
  },
  {
    name: '繁花似锦',
    description: '四季的花都在这里安了家。这就是兰奶奶梦想中的花店吧。',
    steps: [
      step(Goals.buyFields(4), rose.seedId, [...cardKit('lily'), [COIN, 1500]], { opens: RECHARGE_SHOP }),
      step(Goals.sell(12), COIN, [vase('glass'), ...cardKit('bellflower')], prize),
      step(Goals.ownFlowers(10), flower('poppy').id, [[WATER, 30], [TABLE_SPEED_UP, 3]], { opens: [Function_ID.AD_1047, Function_ID.ADGift_1049] }),
      step(Goals.orders(25), COIN, [...cardKit('hydrangea'), [EXP, 200]]),
      step(Goals.ownFlowers(11), flower('narcissus').id, pay(2000, 300), { opens: [Function_ID.FirstChargeGift_1042] }),
      // Chat opens at this level.
      step(Goals.level(8), EXP, [[GEM, 50], [COIN, 2000], ...stickers], { guide: Guide.Chat }),
      step(Goals.shopLevel(3), GEM, [...cardKit('calla'), [GEM, 200]], prize),
    ],
  },
  {
    name: '街坊邻里',
    description: '隔壁的花店也亮起了灯。串个门，交个朋友，再推上花车去看看外面的世界。',
    steps: [
      // The first friend: the request is accepted,
      step(Goals.harvest(150), rose.id, [[COIN, 800]], { guide: Guide.FriendRequest, opens: [Function_ID.Friend_1012] }),
      // and then their home is visited.
      step(Goals.orders(28), COIN, [[COIN, 800], [STEP_ITEM, 3]], { guide: Guide.FriendVisit, opens: [Function_ID.GoodLike] }),
      step(Goals.ownFlowers(12), flower('lily').id, [...starterFlowers(20), [EXP, 300]], { opens: [Function_ID.Trade_1015], ...prize }),
      step(Goals.offerAtStall(1), COIN, [[WATER, 20], [EXP, 160]]),
      step(Goals.orders(35), COIN, [[GEM, 50]], { guide: Guide.Tour, opens: [Function_ID.PVE_1039] }),
      step(Goals.winBattles(3), rose.seedId, pay(1000, 120)),
      // The pop-up of the limited pool follows, which a story or a guide would keep away.
      step(Goals.ownFlowers(13), flower('bellflower').id, [[MOON_TICKET, 10], [GEM, 50], [EXP, 120]], { opens: DRAWS, ...prize }),
    ],
  },
  {
    name: '花团锦簇',
    description: '一朵花开不成春天。加入商会，和伙伴们一起，把整座小镇种成花园。',
    steps: [
      step(Goals.draw(10), MOON_TICKET, pay(1000, 120)),
      step(Goals.orders(42), COIN, pay(2000, 150), { opens: [Function_ID.Guild_1019] }),
      step(Goals.joinGuild(1), GEM, [[GEM, 30], [COIN, 1000]], prize),
      step(Goals.winBattles(6), rose.seedId, pay(1500, 150), { opens: [Function_ID.Pk_jump_btn_1053] }),
      step(Goals.ownFlowers(14), flower('hydrangea').id, pay(1500, 150), { opens: [Function_ID.SoloTeam_2101] }),
      step(Goals.orders(50), COIN, [[GEM, 50], [BRICK, 100], [EXP, 300]], { opens: [Function_ID.MultipleTeam_2102], ...prize }),
      step(Goals.orders(57), COIN, pay(1500, 150), { opens: [Function_ID.WinRealFlower_1051] }),
      step(Goals.shopLevel(4), GEM, [[GEM, 300], [COIN, 5000]], prize),
    ],
  },
];

const FIRST_TASK_ID = 10_001;

/** The steps in their order, with the ids of their `taskmain` and `task` rows. */
export const MAIN_STEPS = CHAPTERS.flatMap(({ steps }, index) =>
  steps.map((each) => ({ ...each, chapter: index + 1 })),
).map((each, index) => ({ ...each, id: index + 1, taskId: FIRST_TASK_ID + index }));

/** What a lock asks for. A step that is only done has opened nothing yet. */
export function claimOf({ goal }: { readonly goal: Goal }): string {
  return `领取主线「${goal.text}」的奖励`;
}

export function stepThatOpens(feature: Function_ID) {
  return MAIN_STEPS.find(({ opens }) => opens?.includes(feature));
}

export function stepThatStarts(guideId: number) {
  return MAIN_STEPS.find(({ guide }) => guide === guideId);
}

/** After the first chapter no hint moves the map, which the player has placed. The wardrobe's is in the menu. */
function hintAt(chapter: number, { hint }: Goal): number {
  return chapter === 1 || hint === Hint.Wardrobe ? hint : 0;
}

export const mainChain = {
  task: MAIN_STEPS.map(({ taskId, chapter, goal, reward }) => ({
    ...taskRow(taskId, goal, reward),
    weakGuide: hintAt(chapter, goal),
  })),
  taskmain: MAIN_STEPS.map(
    ({ id, chapter, taskId, icon, reward, story, isPrize }): TableRowInput<'taskmain'> => ({
      id,
      chapterid: chapter,
      taskid: taskId,
      nexttask: id < MAIN_STEPS.length ? id + 1 : 0,
      rewardtype: isPrize ? Milestone.Reward : story && Milestone.Story,
      reward: isPrize ? reward[0]?.join('#') : '',
      storyid: story,
      icon: [[icon]],
    }),
  ),
  taskmainchapter: CHAPTERS.map(({ name, description }, index) => ({
    chapterid: index + 1,
    chaptername: name,
    chapterdesc: description,
  })),
};
