import { Employee, Gift, SKILL_NOTES } from '@content/employees/catalogue';
import { STARTER } from '@content/flowers/catalogue';
import { FLOWER_CHOICE_PACK, RICH_SOIL } from '@content/items/catalogue';
import { Product, WELFARE_CARD } from '@content/purchase/catalogue';
import { withEmployee } from '@tests/harness/arrange/employees';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { withFriends } from '@tests/harness/arrange/friends';
import { havingDone } from '@tests/harness/arrange/mainui';
import { florist, withSale } from '@tests/harness/arrange/shop';
import { withGiftToPick, withTeamApplicants, withTeams } from '@tests/harness/arrange/teams';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { owning, settledPlayer } from '@tests/harness/players';
import { itemName, textOf } from '@tests/harness/sample';
import { openEmployee, openRoster } from '@tests/harness/steps/employees';
import { openFlowerHouse } from '@tests/harness/steps/farm';
import { openBook, openFlowerPage } from '@tests/harness/steps/flowers';
import { openBag, startUsing } from '@tests/harness/steps/items';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { openRechargeShop } from '@tests/harness/steps/purchase';
import { pickFlowers } from '@tests/harness/steps/shop';
import { openApplicants, openTeams, openTurntable } from '@tests/harness/steps/teams';
import { expect, it } from 'vitest';
import { PropTipItem } from '@/game/items/use/PropTipItem';
import { TaskType } from '@/game/mainui/task/TaskType';
import type { ApiName } from '@/net/ApiMap';

interface Case {
  readonly what: string;
  readonly api: ApiName;
  readonly player?: Arrangement;
  open(game: Game): Promise<void>;
  tap(game: Game, time: number): Promise<void>;
}

const [rose] = STARTER.flowers;

const CASES: readonly Case[] = [
  {
    what: "an employee's skill",
    api: 'employe.upgradeSkill',
    player: (player, ctx) => {
      withEmployee(Employee.Kui, 9)(player, ctx);
      owning({ [SKILL_NOTES]: 99 })(player, ctx);
    },
    async open(game) {
      await openRoster(game);
      await openEmployee(game, itemName(Employee.Kui));
      await game.tapText('技能');
    },
    tap: (game) => game.tapText('升级'),
  },
  {
    what: 'one gift or ten',
    api: 'employe.giveGift',
    player: (player, ctx) => {
      withEmployee(Employee.Kui)(player, ctx);
      owning({ [Gift.Cookies]: 50 })(player, ctx);
    },
    async open(game) {
      await openRoster(game);
      await openEmployee(game, itemName(Employee.Kui));
    },
    tap: (game, time) => game.tapText(time === 2 ? '赠送十次' : '赠送'),
  },
  {
    what: 'a pack, whatever is chosen from it',
    api: 'moduleItem.useItem',
    player: owning({ [FLOWER_CHOICE_PACK]: 3 }),
    async open(game) {
      await openBag(game);
      await startUsing(game, itemName(FLOWER_CHOICE_PACK));
    },
    async tap(game, time) {
      await game.tap(game.findAll(PropTipItem)[time] ?? expect.unreachable());
      await game.tapText('使用', { within: 'PropUseSelItemTipView' });
    },
  },
  {
    what: 'a flower',
    api: 'flower.upgrade',
    player: (player, ctx) => {
      withFlowers(rose.id)(player, ctx);
      owning({ [rose.seedId]: 99 })(player, ctx);
    },
    async open(game) {
      await openBook(game);
      await openFlowerPage(game, rose.name);
    },
    tap: (game) => game.tapText('升级', { within: 'FlowersBookFlowerInfoView', nth: 0 }),
  },
  {
    what: 'an achievement',
    api: 'task.achieveTaskReward',
    player: havingDone(TaskType.Harvest, 500),
    async open(game) {
      await tapInMenu(game, '任务');
      await game.tapText('花店成就');
    },
    tap: (game) => game.tapText('领取', { within: 'TaskView', nth: 0 }),
  },
  {
    what: 'an arrangement',
    api: 'ikebana.make',
    player: florist,
    async open(game) {
      await game.open('FlowerTableView');
      await pickFlowers(game, ...STARTER.flowers.map(({ name }) => name));
    },
    tap: (game) => game.tapText('制作'),
  },
  {
    what: 'a batch for sale',
    api: 'ikebana.onSell',
    player: owning({ [STARTER.arrangementId]: 9 }),
    async open(game) {
      await game.open('FlowerSellView');
      await game.tapText(itemName(STARTER.arrangementId));
    },
    tap: (game) => game.tapText('上架'),
  },
  {
    what: 'what a batch has brought',
    api: 'ikebana.getReward',
    player: withSale(1, -1),
    open: (game) => game.open('FlowerSellView'),
    tap: (game) => game.tapText('领取收益'),
  },
  {
    what: "an order's flowers",
    api: 'order.flowerComplete',
    player: florist,
    open: (game) => game.open('FlowerOrderView'),
    tap: (game) => game.tapText('提交', { nth: 0 }),
  },
  {
    what: "a customer's arrangement",
    api: 'order.npcComplete',
    player: owning({ [STARTER.arrangementId]: 9 }),
    open: (game) => game.open('CustomerOrderView'),
    tap: (game) => game.tapText('提交'),
  },
  {
    what: 'a cultivation',
    api: 'flower.newCultivate',
    async open(game) {
      await openFlowerHouse(game);
      await game.tapNamed('card', { nth: 0 });
    },
    tap: (game) => game.tapText('开始培育'),
  },
  {
    what: 'a new name',
    api: 'roleInfo.changeName',
    open: (game) => game.open('RookieUserNameChangeView', { okFunc: () => {} }),
    async tap(game, time) {
      await game.type({ name: 'nameField' }, `花花${time}`);
      await game.tapText('确定');
    },
  },
  {
    what: 'a free pack',
    api: 'recharge.freeGift',
    open: (game) => openRechargeShop(game, textOf('unlock_name_1046')),
    tap: (game) => game.tapText('免费'),
  },
  {
    what: 'a free advert gift',
    api: 'advertising.recordAdvertisingView',
    open: (game) => openRechargeShop(game, textOf('unlock_name_1049')),
    tap: (game) => game.tapText('免费'),
  },
  {
    what: "a card's reward",
    api: 'shop.privilegeCardReward',
    async open(game) {
      await openRechargeShop(game, itemName(WELFARE_CARD));
      await game.tapText('花店福利');
    },
    tap: (game) => game.tapText('领取'),
  },
  {
    what: 'a day of the first-charge gift',
    api: 'recharge.rewardMultiple',
    player: ({ firstCharge }, { now }) => firstCharge.push({ payId: Product.FirstCharge, claimed: [], time: now }),
    open: (game) => game.open('FirstChargeGiftView'),
    tap: (game) => game.tapText('领取'),
  },
  {
    what: "a VIP level's gift",
    api: 'roleInfo.vipLvReward',
    player: (player) => Object.assign(player, { vipLevel: 1, vip: { exp: 100, claimed: [] } }),
    open: (game) => game.open('VIPView'),
    tap: (game) => game.tapText('领取'),
  },
  {
    what: 'an exchange',
    api: 'exchangeShop.exchange',
    async open(game) {
      await game.tapNamed('BtnExchangeShop');
      await game.tapText(textOf('unlock_name_3002'));
      await game.tapText(itemName(RICH_SOIL));
    },
    tap: (game) => game.tapText('购买'),
  },
  {
    what: 'a refresh of an exchange shop',
    api: 'exchangeShop.refresh',
    open: (game) => game.tapNamed('BtnExchangeShop'),
    tap: (game) => game.tapText('刷新'),
  },
  {
    what: "today's sign-in",
    api: 'attendance.dailyAttendance',
    open: (game) => game.open('DailySignInView'),
    tap: (game) => game.tapNamed('signInDay', { nth: new Date(game.world.clock.now()).getDate() - 1 }),
  },
  {
    what: 'a free draw',
    api: 'sundry.crazySend',
    player: withFlowers(...STARTER.flowers.map(({ id }) => id)),
    open: (game) => game.open('ActivityCrazyGachaView'),
    tap: (game) => game.tapText('领取'),
  },
  {
    what: 'an invitation to build',
    api: 'TeamUp.invite',
    player: withFriends(1),
    open: (game) => game.open('MultipleTeamJoinView'),
    tap: (game) => game.tapText('邀请'),
  },
  {
    what: 'the answer to a team',
    api: 'TeamUp.applyHandle',
    player: withTeamApplicants(1),
    async open(game) {
      await openTeams(game);
      await openApplicants(game);
    },
    tap: (game, time) => game.tapText(time === 2 ? '同意' : '拒绝'),
  },
  {
    what: 'a gift for a partner',
    api: 'teamUp.friendDordSelect',
    player: (player, ctx) => {
      withTeams(0)(player, ctx);
      withGiftToPick(player, ctx);
    },
    async open(game) {
      await openTeams(game);
      await openTurntable(game, 1);
    },
    tap: (game, time) => game.tapNamed('partnerGift', { nth: time - 1 }),
  },
];

it.each(CASES)('$what is sent again after a refusal, and once while the player waits', async (each) => {
  const game = await startGame({ player: [settledPlayer, each.player ?? []].flat() });
  game.allowErrors(new RegExp(each.api.replace('.', '\\.')));
  await each.open(game);
  game.server.faults.fail(each.api);
  await each.tap(game, 1);
  game.server.faults.delayRequest(each.api, 2500);
  await each.tap(game, 2);
  await game.advance({ seconds: 1.2 });
  await each.tap(game, 3);
  await game.advance({ seconds: 2 });
  expect(game.requests(each.api)).toHaveLength(2);
});
