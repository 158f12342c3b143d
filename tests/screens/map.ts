/*
 * Flies the camera over the home map, the autumn map and the guild home, and snaps each at chosen
 * distances. Camera flights and map changes are triggered inside the page, not by touch, so
 * positions are exact.
 */
import { Scene } from '@content/map/layout';
import { inGuild } from '@tests/harness/arrange/guild';
import type { BrowserGame } from '@tests/harness/BrowserGame';
import { settledPlayer } from '@tests/harness/players';
import { enterGuildHome, openGuild } from '@tests/harness/steps/guild';
import { defineScreens } from '@tools/screens/defineScreens';

/**
 * The flight is handed over as an argument because the function runs in the page and cannot see
 * the variables here. A larger camOrtho shows more of the map: 2000 is used for far, 500 for near.
 */
async function flyTo(game: BrowserGame, x: number, y: number, camOrtho: number): Promise<void> {
  await game.page.evaluate((flight) => globalThis.game.modules.Map.groundroot.DoCamMoveAction(flight), {
    point: { x, y },
    camOrtho,
  });
}

/**
 * The import is sent as source text, so the page loads the module and gets the game's own
 * EventMgr. mapName is placed between single quotes and must not contain one.
 */
async function changeMap(game: BrowserGame, mapName: string): Promise<void> {
  const emit = `({ EventMgr }) => EventMgr.emit('CHANGE_SCENE', { Params1: '${mapName}' })`;
  await game.page.evaluate(`import('/src/base/EventMgr.ts').then(${emit})`);
  // Waits for play to stop before waiting for it to resume. Without this the next line could be
  // satisfied at once by the old map.
  await game.until('the curtain', async () => !(await game.isPlaying()));
  await game.until('the map', () => game.isPlaying());
}

export default defineScreens({
  scenes: {
    player: [settledPlayer, inGuild()],
    async visit(game, snap) {
      await snap('start');
      await flyTo(game, 58, 38, 2000);
      await snap('far');
      await flyTo(game, 78, 26, 500);
      await snap('near');
      await changeMap(game, Scene.Autumn.map);
      await snap('autumn');
      await openGuild(game);
      await enterGuildHome(game);
      await flyTo(game, 84, 26, 1700);
      await snap('guild');
    },
  },
});
