/**
 * Every call the client makes to the servers, by the name that travels in the request.
 * The server dispatches on these texts, so their letter case and misspellings must stay.
 */
export const NetApi = {
  // Login and pre-login
  Login: 'gameLogin.login',
  PreLogin: 'gameLogin.preLogin',

  // Player start-up data and other players' data, heartbeat, chat lists, progress rewards, water, visits, home members
  Init: 'game.init',
  InitOther: 'game.initOther',
  Ping: 'game.ping',
  game_chatList: 'game.chatList',
  game_getChatDetail: 'game.getChatDetail',
  Game_ProgressReward: 'game.progress',
  Game_commonProgressReward: 'game.commonProgressReward',
  Game_BatchCommonProgressReward: 'game.batchCommonProgressReward',
  Game_receiveWater: 'game.receiveWater',
  Game_Visit: 'game.visit',
  Game_homeJoinUsers: 'game.homeJoinUsers',
  Game_FirstDouble: 'game.firstDouble',

  // Red points
  Red_Init: 'redDot.getRedDot',

  // Mail
  Email_Init: 'mail.mailInfo',
  Email_OpenOrDraw: 'mail.openMail',
  Email_OneKeyAll: 'mail.openAllMail',
  Email_Del: 'mail.deleteMail',

  // Rewarded ads
  AD_RedAD: 'advertising.recordAdvertisingView',
  AD_GiftInit: 'advertising.advertisingRewardInit',

  // Share reward, exchange code, leaving a home, players by id, activity data
  Share_Share: 'sundry.getShareReward',
  Sundry_ExchangeCode: 'sundry.exchangeCode',
  Game_leaveHome: 'sundry.leaveHomeGroup',
  Sundry_getUserInfoByIds: 'sundry.getUserInfoByIds',
  Activity_CrazyGachaTaskDone: 'sundry.crazySend',
  Activity_WinRealFlowerInit: 'sundry.getNewFlowerUserIds',

  // Flower cultivation and progression
  FlowerCultivate: 'flower.cultivate',
  Flower_newCultivate: 'flower.newCultivate',
  Flower_harvestCultivate: 'flower.harvestCultivate',
  Flower_speedUP: 'flower.speedUp',
  Flower_upgrade: 'flower.upgrade',
  Flower_strengthenUpgrade: 'flower.strengthenUpgrade',
  Flower_strengthenBreak: 'flower.strengthenBreak',
  Flower_starUpgreade: 'flower.starUpgreade',
  EatDrug_Flower: 'flower.eatDrug',

  // Planting, watering, harvest, employee farm work, stealing
  Plant_Plant: 'plant.plant',
  Plant_OneKeyPlant: 'plant.plantAll',
  Plant_water: 'plant.water',
  Plant_harvestFlower: 'plant.harvestFlower',
  Plant_produce: 'plant.produce',
  plant_speedUp: 'plant.seepUp',
  Game_stealFlower: 'plant.stealFlower',
  Emp_PlantSeq: 'plant.timeSeq',
  Emp_Plant: 'plant.employePlant',
  Emp_Water: 'plant.employeWater',
  Emp_Harvest: 'plant.employeHarvestFlower',

  // Field unlock
  Plant_UnLock: 'building.unlock',

  // Arrangements, vase rewards, display tables and selling
  FlowerArt_Make: 'ikebana.make',
  Flower_UnLockFlowerArt: 'ikebana.ikebanaUnlockList',
  Flower_GetFlowerVaseProgressReward: 'ikebana.getFlowerVaseReward',
  FlowerSell_UnLock: 'ikebana.unlockTable',
  FlowerSell_OnSell: 'ikebana.onSell',
  FlowerSell_OneOnSell: 'ikebana.oneKeyOnSell',
  FlowerSell_OffSell: 'ikebana.offSell',
  FlowerSell_Speed: 'ikebana.sellSpeedUp',
  FlowerSell_GetReward: 'ikebana.getReward',

  // Flower orders and customer orders
  FlowerOrder_Info: 'order.flowerInfo',
  FlowerOrder_Complete: 'order.flowerComplete',
  FlowerOrder_AdStatus: 'order.flowerAdStatus',
  FlowerOrder_Refresh: 'order.flowerRefresh',
  CustomerOrder_Init: 'order.npcInfo',
  CustomerOrder_Submit: 'order.npcComplete',
  CustomerOrder_SpeedUp: 'order.npcUseTicket',
  CustomerOrder_BuyNum: 'order.npcBuyTimes',

  // Player profile and VIP
  RoleInfo_init: 'roleInfo.init',
  RoleInfo_changeName: 'roleInfo.changeName',
  RoleInfo_changePersonalSignature: 'roleInfo.changePersonalSignature',
  RoleInfo_changeShowFlower: 'roleInfo.changeShowFlower',
  RoleInfo_changeDecoration: 'roleInfo.changeDecoration',
  RoleInfo_batchGet: 'roleInfo.batchGet',
  RoleInfo_vipInfo: 'roleInfo.vipInfo',
  RoleInfo_vipLvReward: 'roleInfo.vipLvReward',

  // Growth path
  GrowPath_Init: 'growthRode.getReceivedReward',
  GrowPath_DrawReward: 'growthRode.rewardCollection',

  // Guild core, economy, competition and guild home
  Guild_List: 'guild.guildList',
  Guild_Info: 'guild.guildInfo',
  Guild_Found: 'guild.found',
  Guild_ModifyFlag: 'guild.modifyFlag',
  Guild_ModifyName: 'guild.modifyGuildName',
  Guild_ApplyJoin: 'guild.applyJoin',
  Guild_cancleApply: 'guild.cancleApply',
  Guild_ApplyList: 'guild.applyList',
  Guild_applyGuildList: 'guild.applyGuildList',
  Guild_memberList: 'guild.memberList',
  Guild_memberUidList: 'guild.memberListUid',
  Guild_dealAppy: 'guild.dealAppy',
  Guild_quit: 'guild.quit',
  Guild_kickOut: 'guild.kickOut',
  Guild_guildRank: 'guild.guildRank',
  Guild_guildRankInfos: 'guild.guildRankInfos',
  Guild_modifyPower: 'guild.modifyPower',
  Guild_getGiftIdList: 'guild.getGiftIdList',
  Guild_getGiftInfo: 'guild.getGiftInfo',
  Guild_draw: 'guild.draw',
  Guild_batchDraw: 'guild.batchDraw',
  Guild_drawGradient: 'guild.drawGradient',
  Guild_donate: 'guild.donate',
  Guild_flowerHouseList: 'guild.flowerHouseList',
  Guild_flowerHouse: 'guild.houseData',
  Guild_OpenFlowerHouse: 'guild.enableHouse',
  Guild_flowerHousePlantInfo: 'guild.housePlantInfo',
  Guild_flowerHousePlant: 'guild.plant',
  Guild_PlantTimeReward: 'guild.harvest',
  Guild_otherUserPlantInfo: 'guild.getUserInfo',
  Guild_flowerHouseReward: 'guild.harvestPast',
  Guild_blackMarketInfo: 'guild.kanInfo',
  Guild_blackMarketKan: 'guild.kan',
  Guild_blackMarketBuy: 'guild.kanBuy',
  Guild_blackMarketKanList: 'guild.kanDetail',
  Guild_blackMarketNotKanList: 'guild.notKan',
  Guild_ApplyCondition: 'guild.modifyApplyCodition',
  Guild_QuitGuild: 'guild.dismiss',
  Guild_changeNotice: 'guild.modifyNotice',
  Guild_setPassword: 'guild.setPassword',
  Guild_checkPassword: 'guild.checkPassword',
  Guild_find: 'guild.findGuild',
  Guild_DonateInfo: 'guild.donateInfo',
  Guild_Decorate: 'guild.decorate',
  Game_enterGuildHome: 'guild.enterGuildHome',
  Game_leaveGuildHome: 'guild.leaveGuildGome',
  Game_visitGuildHome: 'guild.visitGuildHome',
  guild_selfTask: 'guild.selfTask',
  guild_selfTaskReward: 'guild.selfTaskReward',
  guild_getTaskByPos: 'guild.getTaskByPos',
  guild_competitionInfo: 'guild.competitionInfo',
  guild_receive: 'guild.receive',
  guild_submitTask: 'guild.submitTask',
  guild_refresh: 'guild.refresh',
  guild_guildRankInfo: 'guild.guildCompetitionRank',
  guild_memberCompetitionRank: 'guild.memberCompetitionRank',

  // Friends, visitors and thumbs-up
  Game_homeTotalVisitList: 'friend.visitorRecordList',
  Game_homeVisitSwitch: 'friend.redDotSwitch',
  Gane_homeDeleteVisitList: 'friend.visitorDelete',
  Game_goodLikeUser: 'friend.visitorLike',
  Game_stepUser: 'friend.visitorStep',
  Game_GoodLikeReward: 'friend.rewardInit',
  friendList: 'friend.list',
  friendApplyList: 'friend.applyList',
  friendBlackList: 'friend.blackList',
  friendApply: 'friend.apply',
  friendAgreeApply: 'friend.agreeApply',
  friendRefuseApply: 'friend.refuseApply',
  friendDeleteFriend: 'friend.delete',
  friendAddBlack: 'friend.black',
  friendSearch: 'friend.search',
  friendUnBlack: 'friend.unBlack',

  // Activity time windows
  Activity_Time: 'activity.times',

  // Privilege cards, decoration layout and skins, shop level-up, shop scenes
  Activity_Shop_BonusCard_Init: 'shop.initPrivilegeCard',
  Activity_Shop_BonusCard_Reward: 'shop.privilegeCardReward',
  SaveBuildingDeco: 'shop.saveDecorate',
  Map_ChangeDecoSkin: 'shop.changeSkin',
  ShopUpgrade_Init: 'shop.shopInit',
  ShopUpgrade_Upgrade: 'shop.upgradeShop',
  ShopUpgrade_TaskReward: 'shop.getTaskReward',
  ShopScene_ChangeScene: 'shop.changeScene',

  // Monthly sign-in
  DailySignIn_Init: 'attendance.dailyInfo',
  DailySignIn_DrawReward: 'attendance.dailyAttendance',
  DailySignIn_MakeUp: 'attendance.dailyCompensate',

  // First-charge gift and purchase orders
  FirstChargeGift_Init: 'recharge.rewardMultipleInit',
  FirstChargeGift_DrawReward: 'recharge.rewardMultiple',
  Recharge_Create: 'recharge.createOrder',
  Recharge_Refresh: 'recharge.updateOrder',
  Recharge_FreeGift: 'recharge.freeGift',

  // Trigger gifts
  TriggerGift_Init: 'TriggerGiftPack.info',

  // Team building
  SoloTeam_Init: 'teamUp.info',
  MultipleTeam_Init: 'teamUp.teamInfo',
  MultipleTeam_LotteryInit: 'teamUp.teamDetail',
  MultipleTeam_ApplyList: 'teamUp.applyList',
  MultipleTeam_Lottery: 'teamUp.rotateTurntable',
  MultipleTeam_SendGift_Friend: 'teamUp.friendDordSelect',
  MultipleTeam_BigGift_DrawReward: 'teamUp.bigReward',

  // Team building too, under a module name that differs in its first letter
  MultipleTeam_FriendList: 'TeamUp.friendList',
  MultipleTeam_Join: 'TeamUp.invite',
  MultipleTeam_Apply: 'TeamUp.applyHandle',
  MultipleTeam_ApplyOneKey: 'TeamUp.applyHandleAll',

  // PVE tour
  cruise_info: 'cruise.info',
  cruise_battleReady: 'cruise.battleReady',
  cruise_inspire: 'cruise.inspire',
  cruise_battle: 'cruise.battle',
  cruise_cruiseCarLvReward: 'cruise.cruiseCarLvReward',
  cruise_getAfkReward: 'cruise.getAfkReward',
  cruise_upgradeCruiseCar: 'cruise.upgradeCruiseCar',
  cruise_carInfo: 'cruise.carInfo',

  // Rankings
  Rank_GetRankList: 'rank.getRankInfo',
  Rank_RankLike: 'rank.rankLikes',

  // Bag item use and synthesis
  bagUseItem: 'moduleItem.useItem',
  bagSynthesisItem: 'moduleItem.synthesisItem',

  // Exchange shops
  Shop_ExchangeShopGoods: 'exchangeShop.exchange',
  Shop_ExchangeShopInit: 'exchangeShop.init',
  Shop_ExchangeShopRefresh: 'exchangeShop.refresh',

  // Dress-up
  Cloth_Init: 'clothing.init',
  Cloth_Save: 'clothing.saveClothing',

  // Trade market
  tradeItem_store: 'tradeItem.store',
  tradeItem_list: 'tradeItem.list',
  tradeItem_unlock: 'tradeItem.unlock',
  tradeItem_onSell: 'tradeItem.onSell',
  tradeItem_oneKeyOnSell: 'tradeItem.oneKeyOnSell',
  tradeItem_offSell: 'tradeItem.offSell',
  tradeItem_buy: 'tradeItem.buy',
  tradeItem_getReward: 'tradeItem.getReward',
  tradeItem_getTransactions: 'tradeItem.getTransactions',

  // Tasks
  task_successTaskInfo: 'task.achieveTaskInfo',
  task_successTaskReward: 'task.achieveTaskReward',
  task_dailyTaskInfo: 'task.dailyTaskInfo',
  task_dailyTaskReward: 'task.dailyTaskReward',
  task_sevenDayTaskInfo: 'task.sevenDayTaskInfo',
  task_sevenDayTaskReward: 'task.sevenDayTaskReward',
  task_mainTaskReward: 'task.mainTaskReward',

  // Employees and work bench
  EmployeeInfo_Init: 'employe.init',
  EmployeeGift_Give: 'employe.giveGift',
  Employee_BreakLv: 'employe.breakEmploye',
  Employee_SkillUp: 'employe.upgradeSkill',
  Employee_TaleDraw: 'employe.levelReward',
  EmployeeWork_Init: 'employe.cashDeskInit',
  EmployeeWork_SaveWater: 'employe.storeWater',
  EmployeeWork_ChooseField: 'employe.chooseFarmland',
  EmployeeWork_ChooseFlower: 'employe.selectFlower',
  EmployeeWork_DrawReward: 'employe.claimRewards',

  // Draw pools
  draw_info: 'draw.info',
  draw_draw: 'draw.draw',

  // Names without a module; the first two only label chat-socket sends
  Relay: 'RELAY',
  Chat: 'Chat',
  lvReward_info: 'lvReward_info',
} as const;

/**
 * The union of all the texts above, sharing its name with the object so that one import serves as
 * both value and type. It depends on `as const`: without that, each entry would widen to `string`
 * and any text would be accepted. A new entry joins the union by itself. Members are the texts,
 * not the keys, so 'gameLogin.login' belongs to it and 'Login' does not, and letter case counts:
 * 'teamUp.info' fits, 'TeamUp.info' does not. `typeof NetApi.Login` picks out a single member,
 * which is how LoginRequest selects the arguments and reply of one call.
 */
export type NetApi = (typeof NetApi)[keyof typeof NetApi];
