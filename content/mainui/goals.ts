/*
 * Describes what tasks can ask for and turns such a goal into a row of the `task` table. An entry
 * of `Goals` is called with a count to get a finished `Goal`, which `taskRow` then joins with an
 * id and a reward. `cardKit` and `vase` build rewards from catalogue keys, so that task lists need
 * not repeat item ids.
 */
import type { TableRowInput } from '@/config/tables';
import { TaskType } from '@/game/mainui/task/TaskType';
import { type FlowerKey, flower, VASES, type VaseKey } from '../flowers/catalogue';
import { cultivationMaterials } from '../flowers/progression';
import { Hint } from '../guide/catalogue';
import { Jump } from '../jumps/catalogue';

/**
 * The order matters, since the pairs go into the table's cells as they are.
 */
export type Reward = [itemId: number, count: number];

/** What a task asks for, in words and in the cells of its row, and the way to where it is done. */
export interface Goal {
  /**
   * The wording with its count filled in; it serves as the row's description and, unless another
   * is given, its name.
   */
  readonly text: string;
  readonly type: TaskType;
  /**
   * Holds the count as a list of one, which `taskRow` wraps in a further list.
   */
  readonly number: number[];
  /**
   * The id of a `jumpto` row, or 0 where the task leads nowhere, as with logging in.
   */
  readonly jump: number;
  /**
   * Ends up in the row's `weakGuide` cell; 0 stands for no hint.
   */
  readonly hint: number;
}

/**
 * Fixes everything but the count, so one entry serves tasks of different sizes: `Goals.water(5)`
 * reads 浇水5次 and has `number: [5]`. Only the first # is replaced, so a wording may hold just one.
 */
function counted(type: TaskType, wording: string, jump = 0, hint = 0): (count: number) => Goal {
  return (count) => ({ text: wording.replace('#', String(count)), type, number: [count], jump, hint });
}

export const Goals = {
  logIn: counted(TaskType.LogIn, '登录#天'),
  plant: counted(TaskType.Plant, '种植#次鲜花', Jump.Plant, Hint.Field),
  water: counted(TaskType.Water, '浇水#次', Jump.TendField, Hint.Field),
  // Without a hint: it would take the map from a player who looks round while the flowers grow.
  harvest: counted(TaskType.Harvest, '收获#朵鲜花', Jump.TendField),
  buyFields: counted(TaskType.BuyField, '开垦#块花田', Jump.BuyField),
  ownFlowers: counted(TaskType.FlowersOwned, '培育出#种鲜花', Jump.Cultivate),
  upgradeFlowers: counted(TaskType.UpgradeFlower, '升级鲜花#次', Jump.FlowerBook),
  arrange: counted(TaskType.Arrange, '制作#件花艺', Jump.Arrange),
  list: counted(TaskType.ListForSale, '上架#件花艺', Jump.Sell),
  sell: counted(TaskType.Sell, '卖出#件花艺', Jump.FirstTable),
  buyTables: counted(TaskType.BuyTable, '扩建#个摆台', Jump.BuyTable),
  orders: counted(TaskType.FlowerOrder, '交付#个鲜花订单', Jump.FlowerOrders),
  customers: counted(TaskType.CustomerOrder, '接待#位顾客', Jump.Customers),
  ownEmployees: counted(TaskType.EmployeesOwned, '迎来#位雇员', Jump.GrowPath),
  gifts: counted(TaskType.EmployeeGift, '给雇员送#份礼物', Jump.Employees),
  dress: counted(TaskType.Dress, '在衣柜换装#次', Jump.Wardrobe, Hint.Wardrobe),
  // Decorating mode begins from the menu, and no jump leads into it.
  decorate: counted(TaskType.Decorate, '在菜单里装修花店#次', Jump.Menu),
  dailyTasks: counted(TaskType.ClaimDailyTask, '领取#次每日任务奖励', Jump.Tasks),
  likes: counted(TaskType.LikeRanking, '在排行榜点赞#次', Jump.Ranking),
  signIn: counted(TaskType.SignIn, '签到#次', Jump.SignIn),
  offerAtStall: counted(TaskType.OfferAtStall, '在交易行上架#次', Jump.Trade),
  winBattles: counted(TaskType.WinBattle, '巡游比拼获胜#次', Jump.Tour),
  draw: counted(TaskType.Draw, '鲜花祈愿#次', Jump.Draws),
  joinGuild: counted(TaskType.JoinGuild, '加入#个商会', Jump.JoinGuild),
  level: counted(TaskType.PlayerLevel, '等级达到#级', Jump.FlowerOrders),
  prosperity: counted(TaskType.Prosperity, '繁荣度达到#', Jump.FlowerBook),
  shopLevel: counted(TaskType.ShopLevel, '花店升到#级', Jump.ShopUpgrade),
} as const;

/**
 * A different `name` changes the title alone, while the description still states the goal. The
 * cell for `number` is a list of lists, so a count of 5 is written as `[[5]]`.
 */
export function taskRow(id: number, goal: Goal, reward: readonly Reward[], name = goal.text): TableRowInput<'task'> {
  const { text, type, number, jump, hint } = goal;
  return { id, type, number: [number], reward, name, desc: text, jump, weakGuide: hint };
}

/** A flower's card, with the materials that cultivating it takes. */
export function cardKit(key: FlowerKey): Reward[] {
  // The flower's grade decides the materials, so a change of grade also changes the rewards built
  // from this kit.
  const { cardId, grade } = flower(key);
  return [[cardId, 1], ...cultivationMaterials(grade)];
}

export function vase(key: VaseKey): Reward {
  // Searches by key and throws on an unknown one, so a wrong key stops the build of the content
  // instead of leaving a reward without an id.
  const found = VASES.find((each) => each.key === key);
  if (!found) throw new Error(`no vase "${key}"`);
  return [found.id, 1];
}
