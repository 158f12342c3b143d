/*
 * Pictures team building at two stages: `building`, with teams partway, applicants and a gift to
 * pick, and `finished`, with four teams at 1200. The first goes from the solo view through
 * invitations and applicants to the turntable. The second visits the turntables one after another,
 * then takes the reward for the whole. Both visits rely on rewards and popups being closed before
 * the next view is opened.
 */
import { BRICK, SOLO_POINTS } from '@content/teams/catalogue';
import { withFriends } from '@tests/harness/arrange/friends';
import { withGiftToPick, withTeamApplicants, withTeams } from '@tests/harness/arrange/teams';
import { owning, settledPlayer } from '@tests/harness/players';
import { openFromActivityList } from '@tests/harness/steps/draws';
import { closeReward, tapBlank } from '@tests/harness/steps/items';
import { openTeams, openTurntable, pickHiddenGift } from '@tests/harness/steps/teams';
import { defineScreens } from '@tools/screens/defineScreens';

export default defineScreens({
  building: {
    player: [
      settledPlayer,
      withFriends(7),
      withTeams(350, 520, 160),
      withTeamApplicants(3),
      withGiftToPick,
      owning({ [BRICK]: 260, [SOLO_POINTS]: 35 }),
    ],
    async visit(game, snap) {
      await openFromActivityList(game, '单人团建');
      await game.waitFor('可领取');
      await snap('SoloTeamView');
      await tapBlank(game);
      await openTeams(game);
      await snap('MultipleTeamView');
      await game.tapText('邀请伙伴');
      await game.tapText('邀请', { nth: 0 });
      await snap('MultipleTeamJoinView');
      await game.tapText('申请列表');
      await game.waitFor('同意');
      await snap('MultipleTeamJoinView-applicants');
      await tapBlank(game);
      await openTurntable(game, 1);
      await game.waitFor('神秘礼物');
      await snap('MultipleTeamFriendGiftView');
      // Has to come before the turntable is used, since the gift view was opened on the way to it;
      // the reward it brings is then closed too.
      await pickHiddenGift(game);
      await closeReward(game);
      await snap('MultipleTeamLotteryView');
      for (let taps = 0; taps < 4; taps++) await game.tapNamed('multiplier');
      await game.tapNamed('buildReward', { nth: 2 });
      await snap('MultipleTeamLotteryView-tip');
    },
  },
  finished: {
    player: [settledPlayer, withTeams(1200, 1200, 1200, 1200)],
    async visit(game, snap) {
      await openTeams(game);
      // The slots go one at a time because they share one game and one turntable view. The reward
      // of a slot is closed first, then the view itself, or the next `openTurntable` would start
      // from the wrong screen. Slot 3 stands for the four in the pictures.
      for (const slot of [1, 2, 3, 4]) {
        await openTurntable(game, slot);
        await closeReward(game);
        if (slot === 3) await snap('MultipleTeamLotteryView-done');
        await game.tapNamed('close', { within: 'MultipleTeamLotteryView' });
      }
      await snap('MultipleTeamView-finished');
      await game.tapNamed('superReward');
      await closeReward(game);
      await snap('MultipleTeamView-claimed');
    },
  },
});
