/*
 * Follows a launch from the start view through a lost request and a retry to the map, then snaps
 * the announcement and a floating message.
 */
import { onMainStep } from '@tests/harness/arrange/mainui';
import { settledPlayer } from '@tests/harness/players';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { openOwnCard } from '@tests/harness/steps/player';
import { defineScreens } from '@tools/screens/defineScreens';

export default defineScreens({
  start: {
    // Early in the main chain, where no pop-up greets.
    player: [settledPlayer, onMainStep(1)],
    enter: false,
    // With enter set to false the tour begins before the map, so it has to get there itself. The
    // waits of 60 seconds leave room for loading.
    async visit(game, snap) {
      await game.waitForView('BeginStartView', 60);
      await snap('BeginStartView');

      // Holds the loading bar still until the request times out.
      game.server.faults.lose('game.init');
      await game.tapText('开始游戏');
      await game.waitFor(/请求用户信息/, 60);
      await snap('LoginView');
      await game.waitFor('重试');
      await snap('FailureMessage');
      // The fault is not cleared by hand: the retry is expected to get through, and reaching the
      // map confirms it.
      await game.tapText('重试');
      await game.until('the map', () => game.isPlaying(), 60);

      await tapInMenu(game, '公告');
      await game.waitForView('AnnouncementView');
      await snap('AnnouncementView');
      await game.tapText('确定', { within: 'AnnouncementView' });

      await openOwnCard(game);
      await game.tapNamed('editSignature');
      // Publishes without typing a new signature; the message that answers this is the subject of
      // the snap.
      await game.tapText('发布');
      await snap('FloatLabel');
    },
  },
});
