/*
 * Plays stories through the dialogue controller of a started game and checks what the player sees
 * and how each story ends. A shared helper starts the story with a finish handler and returns a
 * check that the handler ran once, the mask is off and no view is left open. The cases reach that
 * end by reading, waiting, choosing or skipping, and also when files are late or cannot be loaded.
 */
import { Story } from '@content/guide/catalogue';
import { COIN } from '@content/items/catalogue';
import { type Game, startGame } from '@tests/harness/Game';
import { settledPlayer } from '@tests/harness/players';
import { stepsOfStory, textOf } from '@tests/harness/sample';
import { readStory, skipStory } from '@tests/harness/steps/guide';
import { describe, expect, it, vi } from 'vitest';
import { ProfileType } from '@/game/player/ProfileType';

const MIDDLE = { x: 375, y: 700 };
const FIRST_LINE = stepsOfStory(Story.FirstHarvest)[0]?.dialogueKey ?? '';
const NONE = { id: 0, desc: '' };
/**
 * The last step of the story carries its choices. The stand-by with id 0 keeps the types simple if
 * there are fewer than two.
 */
const [ROSES = NONE, DAISIES = NONE] = stepsOfStory(Story.FirstCustomer).at(-1)?.selectItems ?? [];

async function playing(storyId: number, prepare?: (game: Game) => void) {
  const game = await startGame({ player: settledPlayer });
  const hub = (await import('@/game/guide/ActionCtrl')).ActionCtrl.Instance;
  const finished = vi.fn();
  // Runs before the story starts, so that a fault set here already meets the first request for its
  // files.
  prepare?.(game);
  hub.PlayDialogue(storyId).SetFinishHandler(finished);
  // Short enough that the first line is still being typed when a test takes over.
  await game.advance({ seconds: 0.3 });
  const expectOver = () => {
    expect(finished).toHaveBeenCalledOnce();
    expect([hub.IsDialoguePlaying, hub.IsMasked, game.openViews()]).toEqual([false, false, []]);
  };
  return { game, hub, finished, expectOver };
}

describe('a story', () => {
  it('types its lines, which a tap completes and the next tap leaves', async () => {
    const { game, expectOver } = await playing(Story.FirstHarvest);
    expect(await game.sees(FIRST_LINE)).toBe(false);
    await game.tapAt(MIDDLE);
    expect(await game.sees(FIRST_LINE)).toBe(true);
    await game.tapAt(MIDDLE);
    await game.waitFor(textOf('npc_name_1001'));
    await game.waitFor({ name: 'lihui:1001' });
    await readStory(game);
    expectOver();
  });

  it('gives no name to a player who has none yet', async () => {
    const { game } = await playing(Story.FirstHarvest, ({ modules }) => {
      modules.User.profileInfo.SetProfile(ProfileType.UserName, 0);
    });
    // Reads on to the first line that the player speaks, where their name would be shown.
    await readStory(game, stepsOfStory(Story.FirstHarvest).find(({ isme }) => isme)?.dialogueKey);
    expect(game.texts('StoryDialogueView')).not.toContain('0');
  });

  it('plays by itself once asked to, and remembers that', async () => {
    const { game, hub, expectOver } = await playing(Story.FirstHarvest);
    await game.tapText('手动');
    // No tap follows, so the story can only reach its end by itself.
    await game.advance({ seconds: 12 });
    expectOver();
    hub.PlayDialogue(Story.FirstSale);
    await game.waitFor('自动');
  });

  it('waits at a choice, and counts what follows as the same story', async () => {
    const { game, finished, expectOver } = await playing(Story.FirstCustomer);
    await game.tapText('快进');
    // A tap that would leave an ordinary line must not get past the choice.
    await game.tapAt(MIDDLE);
    await game.tapText(DAISIES.desc);
    const lastLine = stepsOfStory(DAISIES.id).at(-1);
    await readStory(game, lastLine?.dialogueKey);
    // The chosen branch ends in a line that leads to one more story. The handler must stay
    // uncalled until that one is over as well.
    await readStory(game, stepsOfStory(lastLine?.nextId ?? 0)[0]?.dialogueKey);
    expect(finished).not.toHaveBeenCalled();
    await readStory(game);
    expectOver();
  });

  it('stays closed when it is skipped while its sequel is loading', async () => {
    const { game, expectOver } = await playing(Story.FirstCustomer);
    game.server.faults.delay(`dialogue_${ROSES.id}.json`, 2000);
    await game.tapText('快进');
    await game.tapText(ROSES.desc);
    await skipStory(game);
    // Outlasts the two seconds that the sequel takes to load, so a late file would have time to
    // open the view again.
    await game.advance({ seconds: 3 });
    expectOver();
  });

  it('shows its rewards at the end, and leaves none for the next story', async () => {
    const { game, hub } = await playing(Story.FirstHarvest);
    // The first story is still playing at this point, and the new one is accepted all the same.
    expect(hub.PlayDialogueWithRewards(Story.FirstSale, [`${COIN}#5`])).toBe(true);
    await skipStory(game);
    await game.waitForView('GetRewardView');
    game.modules.UI.CloseAllViewsImmedia();
    // Played without rewards, so a reward view after it could only come from the story before.
    hub.PlayDialogue(Story.FirstSale);
    await skipStory(game);
    expect(game.openViews()).toEqual([]);
  });

  it('ends properly when its file cannot be loaded', async () => {
    const { game, expectOver } = await playing(Story.FirstHarvest, ({ server }) => {
      // Infinity keeps the file failing however often it is asked for.
      server.faults.fail(/dialogue_10004/, { status: 404 }, Infinity);
    });
    game.allowErrors(/dialogue_10004/);
    await game.advance({ seconds: 5 });
    expectOver();
  });

  it('goes on without a portrait or background that cannot be loaded', async () => {
    const { game, expectOver } = await playing(Story.FirstHarvest, ({ server }) => {
      server.faults.fail(/lihui|storydialogueview/, { status: 404 }, Infinity);
    });
    game.allowErrors(/lihui|storydialogueview/);
    await game.waitFor(FIRST_LINE);
    await readStory(game);
    expectOver();
  });
});
