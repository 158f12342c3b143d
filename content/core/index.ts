/*
 * Decides when each feature of the game opens and writes the rows, hints and icons that say so.
 * `FEATURES` states the wishes, `conditionOf` settles each into one condition with its hint, and
 * `features` holds the two merged. The tables, texts and pictures are all drawn from that merged
 * list. Features that a main task opens carry no mark here; the link comes from `stepThatOpens`,
 * which is asked for every id. The names of the entitlements travel along in the same content.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { UnlockType } from '@/core/unlock/UnlockType';
import { icon } from '../art/icon';
import { claimOf, stepThatOpens } from '../mainui/mainChain';
import { collect, defineContent } from '../pack';
import { LIFETIME_CARD, MONTH_CARD } from '../purchase/catalogue';
import { ENTITLEMENTS } from './entitlements';

/** No condition has this type, so a feature that has it never opens. */
const NEVER = 99;

/**
 * Usually at most one of `level`, `guildLevel` and `needsCard` is given. If several were,
 * `conditionOf` would take the first in that order, and a main task would come before them all.
 */
interface Feature {
  /**
   * Also the key for everything else about the feature: its main task, its text keys and its icon
   * file. It must therefore be unique, as a second entry would overwrite the texts of the first.
   */
  readonly id: Function_ID;
  /**
   * Stands alone as a text and is also set into the hint, so it has to read well after words such
   * as "3级解锁".
   */
  readonly name: string;
  /** The player level that opens it; without one it stays locked, unless a main task opens it. */
  readonly level?: number;
  /** Likewise, the level of the player's guild. */
  readonly guildLevel?: number;
  /** Open while the player holds the month card or the lifetime card. */
  readonly needsCard?: boolean;
  /** Needed by a feature that a level opens. */
  readonly icon?: string;
}

/**
 * The unlock rows keep this order. A level above 1 also sets `is_show`: `Clothes_1014` at level 3
 * gets 1, while `Bag_1001` at level 1 gets 0, as does a feature without a level.
 */
const FEATURES: readonly Feature[] = [
  { id: Function_ID.Bag_1001, name: '背包', level: 1, icon: 'backpack' },
  { id: Function_ID.Cultivate_1002, name: '花房培育', level: 1, icon: 'potted-plant' },
  { id: Function_ID.BuyWaterCostBunus_1008, name: '购买水滴', level: 1, icon: 'droplet' },
  { id: Function_ID.Plant_1009, name: '种植', level: 1, icon: 'seedling' },
  { id: Function_ID.User_1013, name: '个人名片', level: 1, icon: 'identification-card' },
  { id: Function_ID.MainTask_1038, name: '主线任务', level: 1, icon: 'open-book' },
  { id: Function_ID.FlowerTableUnLock_2001, name: '扩建摆台', level: 1, icon: 'hammer' },
  { id: Function_ID.One_key_water, name: '一键浇水', level: 1, icon: 'sweat-droplets' },
  { id: Function_ID.Clothes_1014, name: '换装', level: 3, icon: 'dress' },
  { id: Function_ID.SmallStore_1040, name: '花店升级', level: 3, icon: 'house-with-garden' },
  { id: Function_ID.One_key_harvest, name: '一键收获', level: 1, icon: 'basket' },
  { id: Function_ID.sevenDayTask_1018, name: '七日目标', level: 4, icon: 'spiral-calendar' },
  { id: Function_ID.One_key_plant, name: '一键种植', level: 1, icon: 'herb' },
  { id: Function_ID.One_key_remove, name: '一键铲除', needsCard: true },
  { id: Function_ID.One_key_SpeedUp, name: '一键加速', needsCard: true },
  { id: Function_ID.Chat_1035, name: '聊天', level: 8, icon: 'speech-balloon' },
  { id: Function_ID.AD_Free_2007, name: '免广告', needsCard: true },

  { id: Function_ID.GuildGift_1020, name: '商会礼物', guildLevel: 1 },
  { id: Function_ID.Guild_donate_1021, name: '商会捐献', guildLevel: 1 },
  { id: Function_ID.GuildShop_1022, name: '商会商店', guildLevel: 1 },
  { id: Function_ID.GuildHome_1023, name: '商会家园', guildLevel: 1 },
  { id: Function_ID.GuildPlant_1024, name: '商会花房', guildLevel: 1 },
  { id: Function_ID.GuildBlackShop_1025, name: '黑市商人', guildLevel: 1 },
  { id: Function_ID.Guild_match_1026, name: '商会竞赛', guildLevel: 1 },

  // The game has only the entrances of these.
  { id: Function_ID.GuildBoss_1027, name: '商会挑战' },
  { id: Function_ID.GuildAuction_1028, name: '商会拍卖' },
  { id: Function_ID.GameGather_1032, name: '游戏圈' },

  // Each of these opens with the main task that introduces it.
  { id: Function_ID.GrowPath_1044, name: '成长之路' },
  { id: Function_ID.FlowerBook_1003, name: '百花册' },
  { id: Function_ID.FlowerOrder_1004, name: '鲜花订单' },
  { id: Function_ID.DailyTask_1010, name: '每日任务' },
  { id: Function_ID.SuccessTask_1011, name: '成就' },
  { id: Function_ID.FlowerArt_1005, name: '花艺制作' },
  { id: Function_ID.Flower_SellTable_1006, name: '花艺摆台' },
  { id: Function_ID.CustomerOrder_1007, name: '顾客订单' },
  { id: Function_ID.Fitment_1045, name: '花店装修' },
  { id: Function_ID.Employee_1036, name: '雇员' },
  { id: Function_ID.Rank_1016, name: '排行榜' },
  { id: Function_ID.Friend_1012, name: '好友' },
  { id: Function_ID.Trade_1015, name: '交易行' },
  { id: Function_ID.DailySignIn_1017, name: '每日签到' },
  { id: Function_ID.Guild_1019, name: '商会' },
  { id: Function_ID.BonusCard_FlowerShop_1029, name: '花店福利卡' },
  { id: Function_ID.BonusCard_Montch_1030, name: '月卡' },
  { id: Function_ID.BonusCard_Year_1031, name: '终身卡' },
  { id: Function_ID.GoodLike, name: '点赞' },
  { id: Function_ID.PVE_1039, name: '花车巡游' },
  { id: Function_ID.FlowerWish_1041, name: '鲜花祈愿' },
  { id: Function_ID.FirstChargeGift_1042, name: '首充礼包' },
  { id: Function_ID.Recharge_1043, name: '充值' },
  { id: Function_ID.DirectPurchaseGift_1046, name: '直购礼包' },
  { id: Function_ID.AD_1047, name: '广告奖励' },
  { id: Function_ID.VIP_1048, name: '贵宾' },
  { id: Function_ID.ADGift_1049, name: '广告礼包' },
  { id: Function_ID.CrazyGacha_1050, name: '疯狂抽卡' },
  { id: Function_ID.WinRealFlower_1051, name: '种花赢鲜花' },
  { id: Function_ID.Email_1052, name: '邮件' },
  { id: Function_ID.Pk_jump_btn_1053, name: '跳过战斗' },
  { id: Function_ID.DrawCardGift_1054, name: '祈愿礼包' },
  { id: Function_ID.SoloTeam_2101, name: '单人团建' },
  { id: Function_ID.MultipleTeam_2102, name: '多人团建' },
  { id: Function_ID.ExchangeShop_3001, name: '兑换商店' },
  { id: Function_ID.ExchangeShop_3002, name: '材料商店' },
  { id: Function_ID.ExchangeShop_3003, name: '装扮商店' },
];

const nameKey = (id: number) => `unlock_name_${id}`;
const entitlementKey = (id: number) => `level_bonuses_${id}`;
/**
 * Used both for writing the icon and for the path that a row points to, so file and lookup share
 * one name.
 */
const iconFile = (id: number | string) => `function_res/icon/${id}.png`;
const tipKey = (id: number) => `unlock_no_say_${id}`;

/**
 * Tries the ways to open from strongest to weakest and returns at the first that fits, so the
 * order of these lines is the order of precedence.
 */
function conditionOf({ id, name, level, guildLevel, needsCard }: Feature) {
  // Asked first, so a main task wins over a level given in `FEATURES`.
  const step = stepThatOpens(id);
  if (step) return { type: UnlockType.MainTask, number: step.id, tip: `${claimOf(step)}后解锁${name}` };
  // Compared with undefined, so a level of 0 would still count as a condition. For `Clothes_1014`
  // this gives number 3 and the hint "3级解锁换装".
  if (level !== undefined) return { type: UnlockType.Level, number: level, tip: `${level}级解锁${name}` };
  // The hint asks only for joining a guild, which fits level 1, the one value in use. A higher
  // guild level would need other words.
  if (guildLevel) return { type: UnlockType.Guild, number: guildLevel, tip: `加入商会后解锁${name}` };
  // A condition has room for one number, so the month card goes here and the lifetime card into
  // the row's `add_num`.
  if (needsCard) return { type: UnlockType.Item, number: MONTH_CARD, tip: `开通月卡或终身卡解锁${name}` };
  // Reached by the entrances without a game behind them, and also by a feature whose main task has
  // been taken out of the chain. Such a feature stays locked with no error at build time, so check
  // here after changing the chain.
  return { type: NEVER, number: 0, tip: `${name}暂未开放` };
}

/**
 * The condition brings only `type`, `number` and `tip`, none of which a `Feature` has, so the
 * merge overwrites nothing.
 */
const features = FEATURES.map((feature) => ({ ...feature, ...conditionOf(feature) }));

/** The rows that belong to no one feature: when each of them opens, and the names of the entitlements. */
export default defineContent({
  tables: {
    unlock: features.map(({ id, level, type, number, needsCard }) => ({
      id,
      unlock_type: type,
      number,
      add_num: needsCard ? LIFETIME_CARD : 0,
      name: nameKey(id),
      no_say: tipKey(id),
      is_show: level && level > 1 ? 1 : 0,
    })),
    level_bonuses: ENTITLEMENTS.map(({ id }) => ({ id, des: entitlementKey(id) })),
  },
  texts: {
    ...collect(features, ({ id, name, tip }) => ({ [nameKey(id)]: name, [tipKey(id)]: tip })),
    ...collect(ENTITLEMENTS, ({ id, name }) => ({ [entitlementKey(id)]: name })),
  },
  cdn: collect(features, ({ id, icon: name }) => (name ? { [iconFile(id)]: icon(name) } : {})),
  pictureColumns: [
    {
      table: 'unlock',
      column: 'id',
      // Only rows that open by level point to a picture; the others give an empty list. A feature
      // with a level therefore needs an `icon`, or its row would name a file that `cdn` does not
      // write.
      path: (id, { unlock_type }) => (unlock_type === UnlockType.Level ? iconFile(id) : []),
    },
  ],
});
