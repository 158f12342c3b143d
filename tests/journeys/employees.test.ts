/*
 * Follows employees from their introduction through gifts, breakthroughs, skills and stories to
 * the roster and the work bench, in a started game driven by taps. Tests begin with a player
 * arranged to own certain employees and items, usually go through the roster to one employee's
 * page, and then compare what is shown with the requests sent and the client's modules. Slow or
 * failing answers are staged on the server right before the taps they should affect. Moving the
 * game's clock then brings late answers, midnight and piled-up pay.
 */
import { chipOf, Employee, EmployeeJump, Gift, SKILL_NOTES } from '@content/employees/catalogue';
import { TALES } from '@content/employees/tales';
import { STARTER } from '@content/flowers/catalogue';
import { COIN } from '@content/items/catalogue';
import { benchIdleFor, withEmployee } from '@tests/harness/arrange/employees';
import { type Game, startGame } from '@tests/harness/Game';
import { owning, settledPlayer } from '@tests/harness/players';
import { itemName } from '@tests/harness/sample';
import { openBench, openEmployee, openRoster, waitForNewEmployee } from '@tests/harness/steps/employees';
import { readStory } from '@tests/harness/steps/guide';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { describe, expect, it } from 'vitest';
import { SECONDS_PER_DAY } from '@/base/time';
import { EmployeeInfoView } from '@/game/employees/detail/EmployeeInfoView';
import { Employee_RedPoint } from '@/game/employees/Employee_RedPoint';
import { BonusID } from '@/game/player/BonusID';

const HOUR = 3600;
const ownedIds = (game: Game) => game.modules.Employee.EmployeeListByOwned().map(({ info }) => info.id);
/**
 * Keeps the order in which the view lists its texts, so it can be compared with a sort order.
 * Labels that are not an employee's name drop out.
 */
const names = (game: Game) =>
  game.texts('EmployeeView').filter((text) => Object.values(Employee).some((id) => itemName(id) === text));
/**
 * Other employee badges may be lit elsewhere, so just those placed directly on the dock button
 * count.
 */
const isDockBadged = (game: Game) =>
  game.findAll(Employee_RedPoint).some(({ node }) => node.parent?.name === 'BtnRole');

/** Claims the growth path's rewards for the levels that bring the first two employees. */
async function receiveTwoEmployees(game: Game): Promise<void> {
  // One call claims both levels, so two introductions queue up. On return the first is on screen
  // and the second still waits behind it.
  game.modules.User.req_GrowPathDraw([4, 6]);
  await closeReward(game);
  await waitForNewEmployee(game);
}

describe('new employees', () => {
  it('are introduced one after the other, and are owned and badged from then on', async () => {
    const game = await startGame({ player: settledPlayer });
    await receiveTwoEmployees(game);
    expect(game.texts('EmployeeGetView')).toEqual(expect.arrayContaining([itemName(Employee.Kui), 'NEW']));
    // The server has already granted them, but the client counts an employee as owned when the
    // introduction ends, so the list is still empty here.
    expect([ownedIds(game), isDockBadged(game)]).toEqual([[], false]);
    await tapBlank(game);
    // A further tap right after the first introduction must not cost the player the second one,
    // which is awaited next.
    await game.tapAt({ x: 375, y: 70 });
    await waitForNewEmployee(game);
    expect(game.texts('EmployeeGetView')).toEqual(expect.arrayContaining([itemName(Employee.Che), 'NEW']));
    await tapBlank(game);
    expect([ownedIds(game), isDockBadged(game)]).toEqual([[Employee.Kui, Employee.Che], true]);

    // The list was put together from the announcements. After the reload it comes from the server,
    // and both must give the same text, field by field.
    const pictured = JSON.stringify(game.modules.Employee.EmployeeList());
    await game.reload();
    expect(JSON.stringify(game.modules.Employee.EmployeeList())).toBe(pictured);
  });

  it('keep coming after all views were closed', async () => {
    const game = await startGame({ player: settledPlayer });
    await receiveTwoEmployees(game);
    // Closes the first introduction by force instead of by a tap. The queue has to go on all the
    // same, with Kui owned and Che being introduced.
    (await import('@/ui/UIManager')).UIManager.Instance.CloseAllViewsImmedia();
    await game.waitFor(itemName(Employee.Che));
    expect(ownedIds(game)).toEqual([Employee.Kui]);
  });
});

it('gifts to the cap, breaks through, upgrades a skill, and claims and plays a story', async () => {
  // The two chips are fewer than a breakthrough costs, which the first attempt relies on.
  const stock = { [Gift.Cake]: 12, [chipOf(Employee.Kui)]: 2 };
  const game = await startGame({ player: [settledPlayer, withEmployee(Employee.Kui), owning(stock)] });
  const { Bag, Bonus } = game.modules;
  // Taken before any gift. Both later comparisons count from here, so +3 and then +6 are totals,
  // not steps.
  const waterCap = Bonus.GetBonusTotalValue(BonusID.B1_WaterLimit);
  await openRoster(game);
  await openEmployee(game, itemName(Employee.Kui));
  await game.tapText('技能');
  await game.tapText('升级');
  // Skills stay locked until the breakthrough, so the same upgrade is tried again near the end.
  await game.waitFor('技能未解锁');

  await game.tapText('好感');
  await game.tapText(itemName(Gift.Cake));
  await game.tapText('赠送十次');
  // Ten were asked for, but level 5 is the cap before a breakthrough. Five of the twelve cakes are
  // used, seven remain, and the gift button is gone.
  await game.waitFor('5/20');
  expect([Bag.getCountByItem(Gift.Cake), await game.sees('赠送')]).toEqual([7, false]);
  expect(Bonus.GetBonusTotalValue(BonusID.B1_WaterLimit)).toBe(waterCap + 3);

  await game.tapText('突破');
  await game.tapText('突破', { within: 'EmployeeBreakTipView' });
  // The missing chips are explained by a tip, which is closed together with the breakthrough view.
  // No request may have gone out.
  await game.waitForView('PropTipView');
  await tapBlank(game);
  await tapBlank(game);
  expect(game.requests('employe.breakEmploye')).toEqual([]);

  await game.tapText('故事');
  // The first button belongs to a story that level 5 does not open yet; the third belongs to one
  // that it does. Claiming that one is what separates the failed breakthrough from the one that
  // succeeds below.
  await game.tapText('领取', { nth: 0 });
  await game.waitFor('好感度不足，请提升等级');
  await game.tapText('领取', { nth: 2 });
  await closeReward(game);
  await game.tapText('阅读');
  await readStory(game);
  await tapBlank(game);

  await game.tapText('突破');
  await game.tapText('突破', { within: 'EmployeeBreakTipView' });
  // The gift button comes back once the cap is raised, which shows that the breakthrough went
  // through.
  await game.waitFor('赠送');
  await game.tapText('技能');
  await game.tapText('升级');
  await game.waitFor(/ \+6，.+ \+10$/);
  expect(game.texts().filter((text) => text === 'LV:2')).toHaveLength(2);
  expect(Bonus.GetBonusTotalValue(BonusID.B1_WaterLimit)).toBe(waterCap + 6);

  // Skills and the id are split off because the client files them differently. What is left is
  // compared with the client's info, which may hold more fields than the server's record.
  const { skills, employeId, ...values } = game.onServer(({ employees: [first] }) => ({ ...first }));
  const entry = game.modules.Employee.EmployeeByID(employeId ?? 0);
  expect(entry?.info).toMatchObject({ ...values, level: 5, breakLv: 2, reward: [2] });
  // Compared by level and in order, so a skill raised on one side alone would show up.
  expect(entry?.skillList.map(({ level }) => level)).toEqual(skills?.map(({ level }) => level));
});

it('gives each employee their gift, and one or ten of the same only once, while the server is slow', async () => {
  const stock = { [Gift.Cake]: 20, [Gift.Cookies]: 20 };
  const game = await startGame({
    player: [settledPlayer, withEmployee(Employee.Kui), withEmployee(Employee.Che), owning(stock)],
  });
  await openRoster(game);
  await openEmployee(game, itemName(Employee.Che));
  // Holds back four answers by a second and a half, as many as there are gifts expected below.
  game.server.faults.delay('employe.giveGift', 1500, 4);
  await game.tapText('赠送');
  // The same gift is still on its way, so this tap must leave no request.
  await game.tapText('赠送十次');
  for (const gift of [Gift.Cake, Gift.Cookies]) {
    await game.tapText(itemName(gift));
    await game.tapText('赠送');
  }
  // Pages on to Kui, where the cookies are still the chosen gift. Gifts under way for Che must not
  // stand in the way.
  await game.tapNamed('right');
  await game.tapText('赠送');
  // Four answers of 1.5 seconds take 6 even one after the other, so nothing is outstanding after
  // 7.
  await game.advance({ seconds: 7 });
  const gifts = game.requests('employe.giveGift').map(([, id, itemId, count]) => [id, itemId, count]);
  expect(gifts).toEqual([
    [Employee.Che, Gift.Cookies, 1],
    [Employee.Che, Gift.Cake, 1],
    [Employee.Che, Gift.Cookies, 1],
    [Employee.Kui, Gift.Cookies, 1],
  ]);
});

it('raises a skill only at the price that was on show', async () => {
  const game = await startGame({
    player: [settledPlayer, withEmployee(Employee.Kui, 20), owning({ [SKILL_NOTES]: 99 })],
  });
  await openRoster(game);
  await openEmployee(game, itemName(Employee.Kui));
  await game.tapText('技能');
  // Every upgrade from here on is answered late, so a row keeps showing its old level and price
  // for a while.
  game.server.faults.delay('employe.upgradeSkill', 1500, Infinity);
  // The first row comes up twice. Its second tap falls while its first upgrade is unanswered and
  // the price on show is outdated, so three taps make two requests. The notes would pay for more.
  for (const nth of [0, 1, 0]) {
    await game.tapNamed('skillRow', { nth });
    await game.tapText('升级');
  }
  await game.advance({ seconds: 5 });
  expect(game.requests('employe.upgradeSkill')).toHaveLength(2);
});

it('has its employees after a start that was refused them, and their new gifts after a midnight', async () => {
  const game = await startGame({
    player: [settledPlayer, withEmployee(Employee.Mian), owning({ [STARTER.arrangementId]: 6 })],
    enter: false,
  });
  game.allowErrors(/employe\.init|1010/);
  // Refuses the employees once, while entering the game. They have to arrive through a later
  // attempt, without a reload.
  game.server.faults.fail('employe.init');
  await game.enterGame();
  await game.until('the employee', () => ownedIds(game).length > 0, 5);
  await openRoster(game);
  await openEmployee(game, itemName(Employee.Mian));
  await game.tapText('花艺品');
  // Six arrangements are in the bag, but the day's limit stops the ten at five. The sixth stays,
  // so the page still has something to give after midnight.
  await game.tapText('赠送十次');
  await game.waitFor('5/5');
  await game.skip({ seconds: SECONDS_PER_DAY });
  await game.waitFor('0/5');
});

it('gives arrangements up to the daily limit, a liked one counting double', async () => {
  const game = await startGame({
    player: [settledPlayer, withEmployee(Employee.Mian), owning({ [STARTER.arrangementId]: 6 })],
  });
  await openRoster(game);
  await openEmployee(game, itemName(Employee.Mian));
  await game.tapText('花艺品');
  await game.tapText('赠送');
  await game.waitFor('20/40');
  await game.tapText('赠送十次');
  await game.waitFor('5/5');
  await game.tapText('赠送');
  await game.waitFor('赠送次数已达上限');
  // The first tap gave one, the ten were cut to the four left for the day, and the last tap was
  // refused without a request. That makes two requests, and 6 - 5 = 1 in the bag.
  expect([game.requests('employe.giveGift').length, game.modules.Bag.getCountByItem(STARTER.arrangementId)]).toEqual([
    2, 1,
  ]);
});

it('filters skills by grade, and starts on all of them again after the other tab', async () => {
  const game = await startGame({ player: [settledPlayer, withEmployee(Employee.Kui, 9)] });
  await openRoster(game);
  await openEmployee(game, itemName(Employee.Kui));
  await game.tapText('技能');
  await game.tapText('所有');
  await game.tapText('SSS');
  // None of this employee's skills has the chosen grade, so the button disappears with the rows.
  expect(await game.sees('升级')).toBe(false);
  // Leaving the tab and returning must clear the filter. Were it kept, the skill page would look
  // empty again.
  await game.tapText('好感');
  await game.tapText('技能');
  expect([await game.sees('所有'), await game.sees('升级')]).toEqual([true, true]);
});

describe('the roster', () => {
  const staffed = [
    settledPlayer,
    withEmployee(Employee.Kui, 9),
    withEmployee(Employee.Che),
    withEmployee(Employee.Jin),
  ];

  it('sorts both sections, and ends fast paging on the last picture asked for', async () => {
    const game = await startGame({ player: staffed });
    await openRoster(game);
    // Owned employees come first, with the higher level in front, and the three who are not owned
    // follow in their own section.
    expect(names(game)).toEqual([
      itemName(Employee.Kui),
      itemName(Employee.Jin),
      itemName(Employee.Che),
      itemName(Employee.Xing),
      itemName(Employee.Mo),
      itemName(Employee.Mian),
    ]);
    await game.tapText('默认');
    await game.tapText('品质');
    // By quality the order of the owned ones becomes Jin, Che, Kui. The paging below runs along
    // this order.
    expect(names(game).slice(0, 3)).toEqual([itemName(Employee.Jin), itemName(Employee.Che), itemName(Employee.Kui)]);

    await openEmployee(game, itemName(Employee.Jin));
    const { icon } = game.find(EmployeeInfoView).parts;
    // Che's figure takes two seconds, long enough to page past it.
    game.server.faults.delay(new RegExp(`spine/${Employee.Che}`), 2000);
    await game.tapNamed('right');
    // Jin's picture must be gone at once, rather than stand under Che's name while hers loads.
    expect(icon.frame).toBeUndefined();
    await game.tapNamed('right');
    // Kui's figure has to appear while Che's is still loading.
    const shown = await game.until('the figure', () => icon.frame, 1);
    await game.advance({ seconds: 3 });
    // Che's late figure has arrived by now and must not have replaced Kui's. Kui is last in the
    // sorted order, so there is no further page to the right.
    expect([icon.frame === shown, await game.sees({ name: 'right' })]).toEqual([true, false]);
  });

  it("follows a jump to an employee's stories once", async () => {
    const game = await startGame({ player: staffed });
    game.modules.Jumpto.JumpTo(EmployeeJump.FirstStories);
    await game.waitFor(TALES[Employee.Kui]?.[0]?.title ?? '');
    await game.waitFor('打开可随机获得');
    await tapBlank(game);
    await game.tapNamed('close', { within: 'EmployeeInfoView' });
    // Opening someone else afterwards must show the plain page. A jump that was remembered would
    // bring up the stories again.
    await openEmployee(game, itemName(Employee.Che));
    expect(game.openViews()).not.toContain('EmployeeTaleView');
  });
});

describe('the work bench', () => {
  it('counts up to its cap, pays what has piled up, and starts again', async () => {
    // Thirty seconds short of the cap of eight hours, so the clock is seen running before it is
    // seen to stop.
    const game = await startGame({ player: [settledPlayer, withEmployee(Employee.Kui), benchIdleFor(8 * HOUR - 30)] });
    const { Bag } = game.modules;
    const coins = Bag.getCountByItem(COIN);
    await openRoster(game);
    await openBench(game);
    await game.waitFor(/07:59:/);
    // An hour more would make 08:59:30, but the display stays at 08:00:00.
    await game.skip({ seconds: HOUR });
    await game.waitFor(/08:00:00/);
    await game.tapText('领取奖励');
    await closeReward(game);
    await game.waitFor(/00:00:0/);
    // Pay follows the capped time: 8 hours are 480 minutes, at one coin a minute. The extra hour
    // adds nothing.
    expect([Bag.getCountByItem(COIN) - coins, Bag.getCountByItem(Gift.Cake)]).toEqual([480, 1]);
    expect(await game.sees(itemName(COIN))).toBe(false);
  });

  it('can be closed when it fails to load', async () => {
    const game = await startGame({ player: [settledPlayer, withEmployee(Employee.Kui)] });
    game.allowErrors(/cashDeskInit/);
    game.server.faults.fail('employe.cashDeskInit');
    await openRoster(game);
    await openBench(game);
    // The bench has no data, yet a tap beside it must still close it.
    await tapBlank(game);
    expect(game.openViews()).not.toContain('EmployeeWorkBenchView');
  });
});
