/*
 * Turns one list of jumps into both the `jumpto` rows and the texts that those rows refer to, and
 * joins them with the actions and the entry points as one piece of content. A jump leads to an
 * action by `Actionid`, and an entry point may name a jump as its fixed destination. Rows and
 * texts come from the same list, so a jump added to it gets its row, name and description
 * together.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { collect, defineContent } from '../pack';
import { Shop } from '../purchase/catalogue';
import { ACTIONS } from './actions';
import { Jump } from './catalogue';
import { ENTRY_POINTS } from './entryPoints';

/**
 * One jump as it is written by hand. The collection shop shows the optional fields at work: jump
 * 3003 has no action of its own id, so it names that of the exchange shop and differs from the
 * plain exchange jump by its tab.
 */
interface JumpSource {
  /**
   * Has to be unique, since it is the row's id and also ends both text keys, such as
   * `JumpName_3003`. Without an `action` it must be the id of an action as well.
   */
  readonly id: number;
  /**
   * Goes into the texts; the table's row holds only the key.
   */
  readonly name: string;
  /**
   * Treated like the name, under the key `JumpDes_` and the id.
   */
  readonly description: string;
  /** Where it is not the jump's own id. */
  readonly action?: number;
  /** The tab that the view opens on. */
  readonly tab?: number;
}

// biome-ignore format: one jump to a line
const JUMPS: readonly JumpSource[] = [
  { id: Jump.Cultivate, name: '花房培育', description: '在花房中培育获得' },
  { id: Jump.Arrange, name: '制作花艺', description: '在插花台上制作获得' },
  { id: Jump.ExchangeShop, name: '商店兑换', description: '在商店中兑换获得', tab: Shop.Materials },
  { id: Jump.CollectionShop, name: '商店兑换', description: '在商店中兑换获得', action: Jump.ExchangeShop, tab: Shop.Collection },
  { id: Jump.Recharge, name: '前往充值', description: '在充值商城中购买获得' },
  { id: Jump.PrivilegeCards, name: '权益卡', description: '在充值商城中购买获得', action: Jump.Recharge, tab: Function_ID.BonusCard_FlowerShop_1029 },
  { id: Jump.Plant, name: '花田种植', description: '在花田中种植收获' },
  { id: Jump.Water, name: '水滴获取', description: '每天免费领取，也可以购买' },
  { id: Jump.PlantWithDemo, name: '花田种植', description: '在花田中种植收获' },
  { id: Jump.WaterWithDemo, name: '花田浇水', description: '给花田里的鲜花浇水' },
  { id: Jump.TendField, name: '照料花田', description: '给花田浇水，收获鲜花' },
  { id: Jump.BuyField, name: '开垦花田', description: '解锁新的花田' },
  { id: Jump.Sell, name: '花艺摆台', description: '把花艺放上摆台出售' },
  { id: Jump.BuyTable, name: '扩建摆台', description: '解锁新的摆台' },
  { id: Jump.FirstTable, name: '查看摆台', description: '收取摆台的收益' },
  { id: Jump.FlowerBook, name: '百花册', description: '在百花册中培养鲜花' },
  { id: Jump.FlowerOrders, name: '鲜花订单', description: '交付鲜花订单获得' },
  { id: Jump.Customers, name: '接待顾客', description: '完成顾客订单获得' },
  { id: Jump.ShopUpgrade, name: '花店升级', description: '提升花店等级获得' },
  { id: Jump.Wardrobe, name: '衣柜', description: '在衣柜中更换装扮' },
  { id: Jump.Employees, name: '雇员', description: '给雇员赠送礼物' },
  { id: Jump.Ranking, name: '排行榜', description: '在排行榜点赞获得' },
  { id: Jump.LikeGift, name: '好感礼物', description: '花店被点赞后领取' },
  { id: Jump.Tour, name: '花车巡游', description: '巡游通关或领取花车收益获得' },
  { id: Jump.SignIn, name: '每日签到', description: '签到和累计签到宝箱中获得' },
  { id: Jump.Trade, name: '交易行', description: '在交易行向好友购买' },
  { id: Jump.Draws, name: '鲜花祈愿', description: '每次祈愿都能获得' },
  { id: Jump.FreeDraws, name: '疯狂抽卡', description: '培育更多种类的鲜花即可领取' },
  { id: Jump.JoinGuild, name: '加入商会', description: '加入商会后获得' },
  { id: Jump.Tasks, name: '任务', description: '完成任务获得' },
  { id: Jump.GrowPath, name: '成长之路', description: '提升等级后在成长之路领取' },
  { id: Jump.Menu, name: '菜单', description: '在菜单中装修花店' },
];

/** The actions, and the jumps that run them: where they start and where they lead. */
export default defineContent({
  tables: {
    action: ACTIONS,
    jumpenter: ENTRY_POINTS,
    jumpto: JUMPS.map(({ id, action = id, tab = 0 }) => ({
      id,
      Actionid: action,
      jump_tag_value: String(tab),
      JumpName: `JumpName_${id}`,
      JumpDes: `JumpDes_${id}`,
    })),
  },
  texts: collect(JUMPS, ({ id, name, description }) => ({
    [`JumpName_${id}`]: name,
    [`JumpDes_${id}`]: description,
  })),
});
