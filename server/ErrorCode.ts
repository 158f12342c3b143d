/**
 * Why a request is refused: the code on the wire and the text that the player is shown.
 * The content build makes the `error_code` table from this list. Each feature appends to its own hundred.
 */
export const ERRORS = {
  // 1000: the request itself
  BadRequest: [1001, '请求格式有误'],
  BadSignature: [1002, '请求校验失败'],
  BadToken: [1003, '登录已失效，请重新登录'],
  BadCredentials: [1004, '登录验证失败'],
  UnknownApi: [1005, '该功能暂未开放'],
  BadArguments: [1006, '请求参数有误'],
  BodyTooLarge: [1007, '上传的数据过大'],
  BadFrame: [1008, '消息格式有误'],
  LoggedInElsewhere: [1009, '账号已在别处登录'],
  ServerBusy: [1010, '服务器繁忙，请稍后再试'],

  // 1100: refusals that many features share
  NotFound: [1101, '目标不存在'],
  NoSuchPlayer: [1102, '玩家不存在'],
  NotAllowed: [1103, '现在不能这样做'],
  Locked: [1104, '尚未解锁'],
  LevelTooLow: [1105, '等级不足'],
  MaxLevel: [1106, '已达到最高等级'],
  NotReady: [1107, '时间还没到'],
  NotFinished: [1108, '条件尚未达成'],
  AlreadyClaimed: [1109, '奖励已经领取过了'],
  LimitReached: [1110, '次数已用完'],
  NotEnoughItems: [1111, '道具不足'],
  NotEnoughDiamonds: [1112, '钻石不足'],
  NotEnoughGold: [1113, '金币不足'],
  NotEnoughWater: [1114, '水滴不足'],
  NotInHome: [1115, '你不在这个家园里'],
  ActivityClosed: [1116, '活动现在没有开放'],

  // 2000: player and profile
  BadName: [2001, '这个名字不能使用'],
  NameTaken: [2002, '这个名字已经有人用了'],
  SameName: [2003, '新名字和现在的一样'],
  BadGiftCode: [2004, '兑换码无效'],
  GiftCodeUsed: [2005, '这个兑换码已经用过了'],

  // 2100: items and rewards
  NotUsable: [2101, '该道具不能这样使用'],
  TooManyAtOnce: [2102, '一次不能使用这么多'],
  NotOnOffer: [2103, '礼包里没有这个道具'],

  // 2200: home, decorating and visits
  BadLayout: [2251, '装修数据有误'],
  DecorationNotOwned: [2252, '还没有这件装饰'],

  // 2300: flowers
  FlowerNotCultivated: [2301, '还没有培育这种鲜花'],
  NoFlowers: [2302, '还没有培育任何鲜花'],
  BreakThroughFirst: [2303, '需要先突破'],
  FlowerLevelTooLow: [2304, '鲜花等级不足'],

  // 2400: farming
  FieldOwned: [2401, '这块花田已经开垦过了'],
  NoEmptyField: [2402, '没有空闲的花田'],
  NothingToWater: [2403, '没有需要浇水的鲜花'],
  NothingRipe: [2404, '鲜花还没有成熟'],
  NothingGrowing: [2405, '没有正在生长的鲜花'],
  NothingPlanted: [2406, '花田里没有鲜花'],
  NothingToSteal: [2407, '这里已经没有可以摘的花了'],
  NotFriends: [2408, '你们还不是好友'],
  SlotBusy: [2409, '花房里已经有鲜花在培育了'],
  SlotEmpty: [2410, '花房里没有正在培育的鲜花'],
  AlreadyCultivated: [2411, '这种鲜花已经培育过了'],

  // 2500: shop
  VaseNotOwned: [2501, '还没有这只花瓶'],
  TableNotOwned: [2502, '还没有这个摆台'],
  TableOwned: [2503, '这个摆台已经解锁了'],
  TableInUse: [2504, '摆台上已经有花艺了'],
  NothingOnSale: [2505, '摆台上没有正在出售的花艺'],
  TooManyForTable: [2506, '一个摆台放不下这么多'],
  OrderGone: [2507, '这个订单已经不在了'],
  AdvertNotWatched: [2508, '请先看完视频'],
  SceneNotOwned: [2509, '还没有这个店铺场景'],

  // 2600: employees
  EmployeeNotOwned: [2601, '还没有这位雇员'],
  NoEmployees: [2602, '还没有任何雇员'],
  NotAGift: [2603, '这件东西不能当作礼物'],
  FavourTooLow: [2604, '雇员好感度不足'],
  BenchFull: [2605, '工作台存不下这么多水滴'],

  // 2800: friends and mail
  AlreadyFriends: [2801, '你们已经是好友了'],
  FriendsFull: [2802, '你的好友数量已达上限'],
  TheirFriendsFull: [2803, '对方的好友数量已达上限'],
  RequestsFull: [2804, '对方收到的申请太多了'],
  RequestGone: [2805, '这条好友申请已经不在了'],
  NoRequestsWanted: [2806, '对方暂不接受你的好友申请'],
  PlayerBlocked: [2807, '对方在你的黑名单中'],
  BlockListFull: [2808, '黑名单已满'],
  MailGone: [2809, '这封邮件已经不在了'],
  MailUnread: [2810, '请先阅读邮件并领取附件'],

  // 2900: trade
  StallLocked: [2901, '这个摊位还没有解锁'],
  StallTaken: [2902, '这个摊位已经有商品了'],
  NoFreeStall: [2903, '没有可以上架的摊位'],
  NotTradable: [2904, '这件物品不能交易'],
  BadListing: [2905, '数量或价格超出了范围'],
  ListingGone: [2906, '商品已经售出或下架了'],
  NotTradingPartner: [2907, '只能购买好友或商会成员的商品'],

  // 3000: chat
  NotInChannel: [3001, '你不在这个频道里'],
  ChatTooLong: [3002, '消息太长了'],
  ChatBlocked: [3003, '无法给对方发送消息'],

  // 3100: guild membership and home
  NotInGuild: [3101, '你还没有加入商会'],
  AlreadyInGuild: [3102, '你已经加入商会了'],
  NoSuchGuild: [3103, '这个商会不存在'],
  NoGuildPower: [3104, '没有权限'],
  NotAMember: [3105, '对方已经不是商会成员了'],
  GuildFull: [3106, '商会人数已达上限'],
  GuildClosed: [3107, '这个商会拒绝任何人加入'],
  ProsperityTooLow: [3108, '繁荣度不足'],
  JoinTooSoon: [3109, '离开商会后需要等待一段时间'],
  NoOpenGuild: [3110, '暂时没有可以直接加入的商会'],
  TooManyApplicants: [3111, '这个商会的申请列表已满'],
  ApplicationGone: [3112, '这条申请已经失效了'],
  BadNotice: [3113, '这条公告不能使用'],
  PostFull: [3114, '这个职位的人数已满'],
  MemberAway: [3115, '只能任命最近三天内上线的商会成员'],
  PresidentMustStay: [3116, '会长需要先转让商会才能退出'],
  WrongPassword: [3117, '密码输入错误'],
  HomeLocked: [3118, '这个商会的家园需要密码才能进入'],
  NotEnoughGuildFunds: [3119, '商会资金不足'],

  // 3200: guild donations, gifts, market and flower houses
  GiftExpired: [3201, '这份礼物已经超时了'],
  GiftUsedUp: [3202, '这份礼物已经被领完了'],
  RareGiftsUsedUp: [3203, '今日可领取稀有礼物奖励次数已达上限'],
  NoGiftToOpen: [3204, '暂无可领取的奖励'],
  GiftScoreTooLow: [3205, '礼物积分还不够再领一个宝箱'],
  AlreadyBargained: [3206, '今天已经砍过价了'],
  BargainFirst: [3207, '请先砍价'],
  AlreadyBoughtToday: [3208, '今日已购买，明日再来吧'],
  GuildLevelTooLow: [3209, '商会等级不足'],
  HouseRunning: [3210, '这间花房已经开启了'],
  HouseNotRunning: [3211, '花房已结束'],
  NothingInHouse: [3212, '你还没有在这间花房里种花'],
  CropCollected: [3213, '已经领取过了，花房结束时还有一次收获'],

  // 3300: guild competition
  BoardTaskGone: [3301, '这个任务已经不在任务板上了'],
  BoardTaskTaken: [3302, '这个任务已被其他成员接取'],
  AlreadyOnATask: [3303, '已领取其它任务'],
  NotYourTask: [3304, '你没有接取这个任务，或者任务已经超时'],

  // 3400: activities, draws and sign-in
  AlreadySigned: [3401, '这一天已经签到过了'],
  NotAMissedDay: [3402, '只能补签本月已经过去的日子'],

  // 3500: teams
  TeamsFull: [3501, '队伍已满'],
  PartnerTeamsFull: [3502, '对方的队伍已满'],
  CannotInvite: [3503, '现在不能邀请这位店长'],
  NoSuchInvitation: [3504, '这份邀请已经失效了'],
  NotTeammates: [3505, '你们不在同一支队伍里'],
  HouseFinished: [3506, '这座小屋已经建成了'],
  NoGiftToSend: [3507, '现在没有可以送出的礼物'],

  // 3600: purchases and exchange shops
  NotOnSale: [3601, '这件商品已经下架了'],
  NoSuchOrder: [3602, '订单不存在'],
  NotBought: [3603, '请先购买'],

  // 3700: the tour
  NotCurrentLevel: [3701, '现在不能挑战这一关'],
  AreaFinished: [3702, '这个地区已经全部通关了'],
  CartEmpty: [3703, '花车里还没有收益'],
  CartLevelTooLow: [3704, '花车等级不足'],
} as const satisfies Record<string, readonly [code: number, text: string]>;

/**
 * The names are taken from the list itself, so a new entry can be used at once and a misspelt name
 * fails to compile. This depends on `as const satisfies` above: declaring `ERRORS` as a plain
 * `Record<string, …>` would widen the names to `string` and lose that check. The type checks the
 * shape of an entry, a number and then a text, but not that its number is unique, so look through
 * the hundred before adding to it.
 */
export type ErrorName = keyof typeof ERRORS;

/**
 * Gives the number for a name, so that callers write `errorCode('NotReady')` and not 1107. The
 * name is checked by the compiler alone: a string forced into the type that is not in the list
 * finds no entry, and reading its code throws a `TypeError`. Renaming an entry breaks its callers
 * at compile time, whereas changing its number compiles without complaint and changes what goes
 * over the wire.
 */
export function errorCode(name: ErrorName): number {
  // Position 0 is the code and position 1 the player's text, so the order within an entry matters.
  // The declared return type widens the literal numbers to `number`, which keeps callers from
  // depending on a particular value in their types.
  return ERRORS[name][0];
}
