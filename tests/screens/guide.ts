/*
 * Walks the game through its stories, a tap hint and the guides that main tasks start, calling
 * snap with a name at the points worth keeping. The main steps two tours start from are looked up
 * in MAIN_STEPS when the module loads, so they move with the catalogue. The guide tours are
 * generated from Guide by guideTour, while newcomer is written out by hand because it mixes story,
 * naming and guide steps.
 */
import { Guide, Hint, Story } from '@content/guide/catalogue';
import { MAIN_STEPS } from '@content/mainui/mainChain';
import { aboutToMeet, beginner } from '@tests/harness/arrange/guide';
import { onMainStep } from '@tests/harness/arrange/mainui';
import { chooseName, playGuide, readStory } from '@tests/harness/steps/guide';
import { claimMainTask } from '@tests/harness/steps/mainui';
import { defineScreens, type Tour } from '@tools/screens/defineScreens';

/** Every step of a guide that a main task starts. */
function guideTour(guideId: number): Tour {
  // The id goes into both the arrangement and the snap names, so a guide with id 3 yields guide3-2
  // at step 2 and two guides never share a name.
  return {
    player: (player, ctx) => aboutToMeet(guideId)(player, ctx),
    async visit(game, snap) {
      await claimMainTask(game);
      await playGuide(game, (_demand, step) => snap(`guide${guideId}-${step}`));
    },
  };
}

/**
 * Takes the first step that starts this story. With no match the id falls back to 0 and loading
 * still succeeds.
 */
const STEP_WITH_CHOICE = MAIN_STEPS.find(({ story }) => story === Story.FirstCustomer)?.id ?? 0;
const STEP_WITH_HINT = MAIN_STEPS.find(({ goal }) => goal.hint === Hint.Field)?.id ?? 0;
const HINT_SECONDS = 30;
/**
 * Leaves Cultivate out of taskGuides, so the spread below builds no tour for it. The other names
 * become tour keys.
 */
const { Cultivate: _, ...taskGuides } = Guide;

export default defineScreens({
  storyWithChoice: {
    player: [aboutToMeet(Guide.Wardrobe), onMainStep(STEP_WITH_CHOICE)],
    async visit(game, snap) {
      await claimMainTask(game);
      await readStory(game, '热烈的玫瑰');
      await snap('StoryDialogueView-choice');
      await game.tapText('热烈的玫瑰');
      // The pattern fixes only the end of the line, so whatever text stands before it does not
      // matter.
      await readStory(game, /你选的那朵花。$/);
      await snap('StoryDialogueView-narration');
    },
  },
  hint: {
    player: [beginner, onMainStep(STEP_WITH_HINT)],
    async visit(game, snap) {
      await game.waitFor({ name: 'hintRing' }, HINT_SECONDS);
      await snap('WeakGuideView');
    },
  },
  ...Object.fromEntries(Object.entries(taskGuides).map(([name, guideId]) => [name, guideTour(guideId)])),
  newcomer: {
    // The three patterns must stay in the order in which the story speaks them, since reading only
    // moves forward.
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
