import { Guide } from '@content/guide/catalogue';
import { aboutToMeet } from '@tests/harness/arrange/guide';
import { claimMainTask } from '@tests/harness/steps/mainui';
import { chooseName, playGuide, readStory } from '@tests/harness/steps/guide';
import { defineScreens, type Tour } from '@tools/screens/defineScreens';

/** Every step of a guide that a main task starts. */
function guideTour(guideId: number): Tour {
  return {
    player: (player, ctx) => aboutToMeet(guideId)(player, ctx),
    async visit(game, snap) {
      await claimMainTask(game);
      await playGuide(game, (_demand, step) => snap(`guide${guideId}-${step}`));
    },
  };
}

const { Cultivate: _, ...taskGuides } = Guide;

export default defineScreens({
  ...Object.fromEntries(Object.entries(taskGuides).map(([name, guideId]) => [name, guideTour(guideId)])),
  newcomer: {
    async visit(game, snap) {
      await snap('RookieStep1View');
      await readStory(game, /和小时候一模一样。$/);
      await snap('StoryDialogueView-player');
      await readStory(game, /别处的春天喽。$/);
      await snap('StoryDialogueView-character');
      await readStory(game, /仙人掌都没养活过……$/);
      await snap('StoryDialogueView-listener');
      await readStory(game);
      await snap('RookieUserNameChangeView');
      await chooseName(game, '花花');
      await readStory(game);
      await playGuide(game, (_demand, step) => snap(`guide-step${step}`));
    },
  },
});
