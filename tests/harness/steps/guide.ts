import type { Point } from '@/engine';
import type { Hands } from '../Hands';

const HOLE = { name: 'guideHole' };
const BLOCK = { name: 'screenBlock' };
const STORY = { name: 'storyPage' };
const FIRST_CHOICE = { name: 'choice', nth: 0 };
const CONTINUE = '点击任意处继续';
const ANYWHERE: Point = { x: 375, y: 700 };
const MOST_TAPS = 24;
/** Longer than the wait for the first flower, and shorter than the tutorial's own patience. */
const STEP_SECONDS = 14;

/** What the tutorial asks of the player: a tap in the hole, or a tap anywhere. */
export interface GuideDemand {
  readonly kind: 'hole' | 'anywhere';
  readonly point: Point;
}

async function isStepShown(game: Hands): Promise<boolean> {
  return (await game.sees(CONTINUE)) || ((await game.sees(HOLE)) && !(await game.sees(BLOCK)));
}

async function isGuideOver(game: Hands): Promise<boolean> {
  return (await game.sees(STORY)) || !(await game.sees({ name: 'ActionMask' }));
}

/** Waits until the running guide's next step can be played; nothing when the guide is over. */
export async function nextDemand(game: Hands): Promise<GuideDemand | undefined> {
  await game.until('a guide step', async () => (await isGuideOver(game)) || isStepShown(game), STEP_SECONDS);
  // Lets a view that is opening come to rest.
  await game.advance({ seconds: 0.4 });
  if (await isGuideOver(game)) return undefined;
  if (await game.sees(CONTINUE)) return { kind: 'anywhere', point: ANYWHERE };
  // What showed may have been the step before, fading out.
  if (!(await game.sees(HOLE))) return nextDemand(game);
  return { kind: 'hole', point: (await game.waitFor(HOLE)).point };
}

/** Plays the running guide by tapping only what it shows, and tells how many taps that took. */
export async function playGuide(
  game: Hands,
  beforeTap?: (demand: GuideDemand, step: number) => unknown,
  mostTaps = MOST_TAPS,
): Promise<number> {
  for (let taps = 0; taps < mostTaps; taps++) {
    const demand = await nextDemand(game);
    if (!demand) return taps;
    await beforeTap?.(demand, taps + 1);
    await game.tapAt(demand.point);
  }
  if (mostTaps === MOST_TAPS) throw new Error('The guide does not move on');
  return mostTaps;
}

/** Taps through the story that is about to show, up to its end or to a text of your choice. */
export async function readStory(game: Hands, upTo?: string | RegExp): Promise<void> {
  await game.waitForView('StoryDialogueView');
  for (let taps = 0; taps < MOST_TAPS; taps++) {
    if (!(await game.sees(STORY)) || (upTo && (await game.sees(upTo)))) return;
    await ((await game.sees(FIRST_CHOICE)) ? game.tap(FIRST_CHOICE) : game.tapAt(ANYWHERE));
  }
  throw new Error('The story does not end');
}

export async function skipStory(game: Hands): Promise<void> {
  await game.waitForView('StoryDialogueView');
  await game.tapText('跳过', { within: 'StoryDialogueView' });
}

export async function chooseName(game: Hands, name: string): Promise<void> {
  await game.waitForView('RookieUserNameChangeView');
  await game.type({ name: 'nameField' }, name);
  await game.tapText('确定', { within: 'RookieUserNameChangeView' });
}

/** From a new account's first look at the game to free play. */
export async function playNewcomerScript(game: Hands, name = '花花'): Promise<void> {
  await readStory(game);
  await chooseName(game, name);
  await readStory(game);
  await playGuide(game);
  await readStory(game);
}
