/*
 * Takes pictures of the employees: the roster, an employee's gifts, breakthrough, skills and
 * stories, the work bench, a newcomer and the arrangements. The visits share one prepared
 * employer, and each opens the roster first because the other pages are reached from there. Only
 * the newcomer's view is opened directly.
 */
import { chipOf, Employee, Gift, SKILL_NOTES } from '@content/employees/catalogue';
import { ARRANGEMENTS } from '@content/flowers/catalogue';
import { benchIdleFor, withEmployee } from '@tests/harness/arrange/employees';
import { owning, settledPlayer } from '@tests/harness/players';
import { openBench, openEmployee, openRoster, waitForNewEmployee } from '@tests/harness/steps/employees';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { defineScreens } from '@tools/screens/defineScreens';

/**
 * Shared by each of the visits. The count of a gift falls by 2 with its place in `Gift`: 12, 10, 8
 * and so on, which gives the cells different numbers. The formula suits up to six gifts, as the
 * seventh would get 0. The first seven arrangements come in twos.
 */
const employer = [
  settledPlayer,
  withEmployee(Employee.Kui, 9),
  withEmployee(Employee.Mian, 5),
  withEmployee(Employee.Che, 2),
  withEmployee(Employee.Jin),
  benchIdleFor(16_000),
  owning({
    ...Object.fromEntries(Object.values(Gift).map((id, index) => [id, 12 - 2 * index])),
    ...Object.fromEntries(ARRANGEMENTS.slice(0, 7).map(({ id }) => [id, 2])),
    [SKILL_NOTES]: 4,
    [chipOf(Employee.Mian)]: 4,
  }),
];

export default defineScreens({
  roster: {
    player: employer,
    async visit(game, snap) {
      await openRoster(game);
      await snap('EmployeeView');
      await openEmployee(game, '小葵');
      await game.tapText('赠送');
      await game.tapNamed('namePlate');
      await snap('EmployeeInfoView-gifts');
      // Steps to the next employee without going back to the roster, so the breakthrough below
      // belongs to that one.
      await game.tapNamed('right');
      await game.tapText('突破');
      await snap('EmployeeBreakTipView');
      await tapBlank(game);
      await game.tapText('技能');
      await snap('EmployeeInfoView-skills');
    },
  },

  stories: {
    player: employer,
    async visit(game, snap) {
      await openRoster(game);
      await openBench(game);
      await snap('EmployeeWorkBenchView');
      await game.tapText('设置');
      await snap('EmployeeWorkBenchView-settings');
      await tapBlank(game);
      await openEmployee(game, '小葵');
      await game.tapText('故事');
      await game.tapText('喜爱鲜花');
      await snap('EmployeeTaleView-flowers');
      // The employee's page has a tab with the same caption, tapped above, so the search is kept
      // to the tale view.
      await game.tapText('故事', { within: 'EmployeeTaleView' });
      await game.tapText('领取', { nth: 1 });
      await closeReward(game);
      await snap('EmployeeTaleView');
    },
  },

  newcomers: {
    player: employer,
    async visit(game, snap) {
      await openRoster(game);
      await openEmployee(game, '墨言');
      await snap('EmployeeInfoView-not-owned');
      // Opened with the employee's id as its data, so nobody has to be hired for the picture.
      await game.open('EmployeeGetView', Employee.Xing);
      await waitForNewEmployee(game);
      await snap('EmployeeGetView');
    },
  },

  arrangements: {
    player: employer,
    async visit(game, snap) {
      await openRoster(game);
      await openEmployee(game, '锦书');
      await game.tapText('花艺品');
      await snap('EmployeeInfoView-arrangements');
    },
  },
});
