/*
 * Drives a running game by taps, drags and typing, and checks what counts as a click, how a count
 * field corrects itself, when a confirm stays away, and how a prompt that failed to load is
 * retried. Each test starts its own game, so no state passes between them. isAskedOnLeaving walks
 * the wardrobe for the silencing test and returns the outcome, since both answers are expected
 * there.
 */
import { CLOTHES } from '@content/characters/wardrobe';
import { LUCKY_BAG } from '@content/items/catalogue';
import { withFullBag } from '@tests/harness/arrange/items';
import { type Game, startGame } from '@tests/harness/Game';
import { OPEN_ID_KEY, settledPlayer } from '@tests/harness/players';
import { itemName } from '@tests/harness/sample';
import { openBag, startUsing } from '@tests/harness/steps/items';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { expect, it } from 'vitest';
import { ChangeCountCom } from '@/widgets/ChangeCountCom';

it('takes no click from a finger that wandered away and back', async () => {
  const game = await startGame({ player: settledPlayer });
  const { point } = await game.waitFor({ name: 'BtnMenu' });
  // Both drags end where they began, so the distance in between decides: 26 away gives up the
  // click, 24 still opens the menu.
  await game.drag(point, { x: point.x, y: point.y + 26 }, point);
  await game.advance({ seconds: 0.5 });
  expect(game.openViews()).not.toContain('MainMenuView');
  await game.drag(point, { x: point.x, y: point.y + 24 }, point);
  await game.waitForView('MainMenuView');
});

it('clamps a typed count to what the player owns, and restores it after letters', async () => {
  const game = await startGame({ player: [settledPlayer, withFullBag] });
  await openBag(game);
  await startUsing(game, itemName(LUCKY_BAG));
  const { parts, limitMax } = game.find(ChangeCountCom);
  // Moves the count off the limit first, so that typing 999 has to bring it up to limitMax.
  await game.tapText('最小');
  expect(limitMax).toBeGreaterThan(1);
  for (const typed of ['999', 'abc']) {
    await game.type(parts.editBox, typed);
    expect(parts.editBox.text).toBe(String(limitMax));
  }
});

/** Leaves the wardrobe with an unsaved change, and tells whether that brought up the confirm. */
async function isAskedOnLeaving(game: Game): Promise<boolean> {
  await tapInMenu(game, '衣柜');
  await game.tapText(CLOTHES.tousled.name);
  await game.tapNamed('close', { within: 'ClothView' });
  await game.advance({ seconds: 0.5 });
  // Read after a fixed pause instead of awaited, because no confirm is a valid result too.
  return game.openViews().includes('TipView');
}

it('skips a prompt that was silenced for today, also after a reload, but only for that account', async () => {
  const game = await startGame({ player: settledPlayer });
  expect(await isAskedOnLeaving(game)).toBe(true);
  await game.tapText('今日不再提示');
  await game.tapText('取消');
  // Cancelling left the wardrobe open and silenced nothing, though the box was ticked: this second
  // close has to bring the prompt up again.
  await game.tapNamed('close', { within: 'ClothView' });
  await game.tapText('今日不再提示');
  await game.tapText('确定');
  expect(await isAskedOnLeaving(game)).toBe(false);
  await game.reload();
  expect(await isAskedOnLeaving(game)).toBe(false);

  const { storage } = game.platform;
  // The second game shares the storage, the silenced prompt included, but has to get another
  // account without this key.
  storage.remove(OPEN_ID_KEY);
  expect(await isAskedOnLeaving(await startGame({ player: settledPlayer, beside: game, storage }))).toBe(true);
});

it('offers a retry when the prompt about the lost connection cannot be loaded either', async () => {
  const game = await startGame({ player: settledPlayer });
  game.allowErrors(/open view failed/);
  // Set before the dismissal, so that the prompt it causes already meets the fault.
  game.world.codeFaults.fail('code');
  game.server.dismiss(game.userId);
  await game.tapText('重试');
  await game.waitForView('PromptView');
});
