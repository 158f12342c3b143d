/*
 * Tests the map by touch: dragging, pinching and tapping, the units on it, and the change from one
 * map to another. Most checks turn a cell into a screen point, move the fingers there and compare
 * where that cell lies afterwards. Taps and presses are gathered from the game's own events, so a
 * listener has to be in place before the gesture. The tests of switching make a request or a file
 * fail or come late, and then look at the background picture to tell which map is shown.
 */
import { GUILD_MAP, Scene, SHOP_AREA, Unit } from '@content/map/layout';
import { inGuild } from '@tests/harness/arrange/guild';
import { type Game, startGame } from '@tests/harness/Game';
import { settledPlayer } from '@tests/harness/players';
import { fieldPoint, lookAtField } from '@tests/harness/steps/farm';
import { enterGuildHome, openGuild } from '@tests/harness/steps/guild';
import { changeMap, pinch, screenPointOf, tapCell } from '@tests/harness/steps/map';
import { describe, expect, it, vi } from 'vitest';
import type { Point } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';

/** A paved cell near the middle of the screen at the start. */
const LANE = { x: 78, y: 43 };

const start = () => startGame({ player: settledPlayer });
/**
 * A larger value shows more of the map: spreading the fingers ends at 500, closing them at 2000.
 */
const zoomOf = (game: Game) => game.modules.Map.groundroot.cameraMoveHandler.currentOrho;
const groundOf = (game: Game) => game.modules.Map.groundroot.mapGround;
const shownBackground = (game: Game) => groundOf(game).parts.bg_resloader.img?.frame?.texture.name;

/**
 * Returns the array that the listener goes on filling, so a test calls this once before its
 * gestures and reads the same array afterwards.
 */
async function recordTaps(game: Game): Promise<Point[]> {
  const [{ EventID }, { EventMgr }] = [await import('@/base/EventID'), await import('@/base/EventMgr')];
  const taps: Point[] = [];
  EventMgr.on(EventID.MAP_GROUND_TOUCH_END, ({ Params1: cell }) => taps.push(cell), game);
  return taps;
}

function expectAt(actual: Point, expected: Point): void {
  expect(Math.hypot(actual.x - expected.x, actual.y - expected.y)).toBeLessThan(0.01);
}

function expectNoVoid(game: Game): void {
  // Measures the gap between background and screen on all four sides; a positive one would show
  // the void. On a screen 750 wide, x = -10 and a width of 755 leave 750 + 10 - 755 = 5 uncovered
  // on the right.
  const { x, y, width, height } = groundOf(game).bg.screenBounds;
  const screen = game.client.engine.director.screenSize;
  expect(Math.max(x, y, screen.width - x - width, screen.height - y - height)).toBeLessThan(0.01);
}

describe('moving about the map', () => {
  it('keeps the map under the finger at every zoom, and reports only a tap as a tap', async () => {
    const game = await start();
    const taps = await recordTaps(game);
    // The pinches add up, as nothing resets the zoom: from 120 to 180 apart, then from 120 to 30.
    // The first round leaves the zoom as it is.
    for (const spread of [0, 60, -90]) {
      if (spread !== 0) await pinch(game, screenPointOf(game, LANE), 120, 120 + spread);
      const from = screenPointOf(game, LANE);
      const to = { x: from.x - 30, y: from.y - 45 };
      await game.drag(from, to);
      expectAt(screenPointOf(game, LANE), to);
    }
    const here = screenPointOf(game, LANE);
    // Goes out 30 and comes back to where it began. Start and end alone would look like a tap, so
    // the way between them has to count.
    await game.drag(here, { x: here.x + 30, y: here.y }, here);
    expect(taps).toEqual([]);
    await tapCell(game, LANE);
    expect(taps).toEqual([LANE]);
  });

  it('keeps the map under the finger after the screen has changed its height', async () => {
    const game = await start();
    game.platform.display.resize(1600);
    const from = screenPointOf(game, LANE);
    const to = { x: from.x - 80, y: from.y - 80 };
    // Remembers which spot of the ground lies under the finger; after the drag the same spot must
    // lie under the finger's new place.
    const held = game.modules.Map.groundroot.converScreenToGroundLocalPos(from);
    await game.drag(from, to);
    expectAt(game.modules.Map.groundroot.converScreenToGroundLocalPos(to), held);
  });

  it('opens at the same place when the screen changes its height while the map loads', async () => {
    const game = await startGame({ player: settledPlayer, enter: false });
    await game.waitForView('BeginStartView');
    game.server.faults.delay(/map1\/.*png/, 1000, Infinity);
    await game.tapText('开始游戏');
    // Waits for the ground but not for the finished map, so that the new height arrives while
    // loading is under way. GameLogic is tested first because the modules cannot be reached before
    // it exists.
    await game.until(
      'the ground',
      () => game.client.ZqCore.GameLogic && game.modules.Map.mapScene?.maproot.groundroot.hasGround,
      30,
    );
    game.platform.display.resize(1600);
    await game.until('the map', () => game.isPlaying(), 30);
    expect({ ...groundOf(game).LocalPosition }).toEqual(ZqConst.enterMapDefaultPosition);
  });

  it('moves as far as the finger when the drag begins on a unit', async () => {
    const game = await start();
    const bed = game.modules.Map.fields_Map.get(1)?.point ?? LANE;
    // The middle of a bed, and a corner of its picture that lets the touch through.
    for (const cell of [
      { x: bed.x + 1, y: bed.y + 1 },
      { x: bed.x + 3, y: bed.y - 1 },
    ]) {
      const from = screenPointOf(game, cell);
      const to = { x: from.x + 20, y: from.y + 90 };
      await game.drag(from, to);
      expectAt(screenPointOf(game, cell), to);
    }
  });

  it('stops the zoom at its limits and never shows what lies beyond the background', async () => {
    const game = await start();
    await pinch(game, screenPointOf(game, LANE), 60, 400);
    expect(zoomOf(game)).toBe(500);
    await pinch(game, { x: 375, y: 700 }, 400, 60);
    expect(zoomOf(game)).toBe(2000);

    for (const corner of [
      { x: 740, y: 1300 },
      { x: 10, y: 10 },
    ]) {
      // Eight pulls push the map against its edge. Zooming in, pulling once more and zooming out
      // again then widens the view right at the edge, where a gap would open.
      for (let pulls = 0; pulls < 8; pulls++) await game.drag({ x: 375, y: 700 }, corner);
      expectNoVoid(game);
      await pinch(game, { x: 375, y: 700 }, 60, 200);
      await game.drag({ x: 375, y: 700 }, corner);
      await pinch(game, { x: 375, y: 700 }, 300, 60);
      expectNoVoid(game);
    }
  });

  it('pinches between the two real fingers when the first is put down again', async () => {
    const game = await start();
    const { x, y } = screenPointOf(game, LANE);
    await game.pointer('down', { x: x - 50, y }, 0);
    await game.pointer('down', { x: x + 50, y }, 1);
    await game.pointer('up', { x: x - 50, y }, 0);
    await game.pointer('down', { x: x - 30, y }, 0);
    await game.pointer('move', { x: x - 40, y }, 0);
    // The finger comes back at x - 30, which is 80 from the other, and moves to x - 40, which is
    // 90: the fingers part. Measured from its first place, 100 away, the same move would count as
    // closing and zoom the other way.
    expect(zoomOf(game)).toBeCloseTo(1400);
  });

  it('takes two fingers for a pinch or for two taps, whatever they slip', async () => {
    const game = await start();
    const [{ EventID }, { EventMgr }] = [await import('@/base/EventID'), await import('@/base/EventMgr')];
    const presses: string[] = [];
    // A unit key ends in # and a number, as in the sales table's key further down; the pattern
    // keeps just the number.
    EventMgr.on(EventID.MAP_IITEM_ON_PRESS, ({ Params1: unitKey }) => presses.push(unitKey.replace(/.*#/, '')), game);
    const touch = async (slip: number) => {
      // Brings field 1 back into view for each run, as the fingers of the run before may have
      // moved or zoomed the map.
      await lookAtField(game, 1);
      const first = await fieldPoint(game, 1);
      const { x, y } = await fieldPoint(game, 4);
      // On the fourth field, but within the rectangle of the first one's picture.
      const second = { x: x - 30, y: y + 8 };
      const away = { x: second.x + slip, y: second.y };
      await game.pointer('down', first, 0);
      await game.pointer('down', second, 1);
      await game.pointer('move', away, 1);
      await game.pointer('up', first, 0);
      await game.pointer('up', away, 1);
    };
    // A slip of 40 makes the two fingers a pinch, which presses nothing. A slip of 8 leaves them
    // two taps, one on field 1 and one on field 4.
    await touch(40);
    expect(presses).toEqual([]);
    await touch(8);
    expect(presses).toEqual(['1', '4']);

    // One finger rests on the screen while another taps field 1, which makes the third press. When
    // the resting finger then moves alone, the zoom must stay as it was.
    const [resting, zoom] = [{ x: 600, y: 1050 }, zoomOf(game)];
    await game.pointer('down', resting, 1);
    await game.tapAt(await fieldPoint(game, 1));
    await game.pointer('move', { x: resting.x - 60, y: resting.y }, 1);
    expect([presses.length, zoomOf(game)]).toEqual([3, zoom]);
  });

  it('flies to a cell, and scrolls while a seed is held at the edge', async () => {
    const game = await start();
    const { groundroot } = game.modules.Map;
    // Not awaited, because the flight needs the game time that the next line lets pass. The wanted
    // 3000 lies beyond the limit and ends at 2000.
    void groundroot.DoCamMoveAction({ point: SHOP_AREA, camOrtho: 3000 });
    await game.advance({ seconds: 1.1 });
    expect(zoomOf(game)).toBe(2000);
    expectAt(game.modules.Map.GetScreenPosByPoint(SHOP_AREA), { x: 0, y: 0 });

    groundroot.CheckScreenEdgeByPlant({ x: 20, y: 700 });
    await game.advance({ seconds: 0.1 });
    // A point away from the edge stops the scrolling that the point at x = 20 began. The half
    // second that follows must not move the map any further.
    groundroot.CheckScreenEdgeByPlant({ x: 375, y: 700 });
    const scrolled = game.modules.Map.GetScreenPosByPoint(SHOP_AREA);
    expect(scrolled.x).toBeGreaterThan(60);
    await game.advance({ seconds: 0.5 });
    expectAt(game.modules.Map.GetScreenPosByPoint(SHOP_AREA), scrolled);
  });
});

describe('the units of a map', () => {
  it('finds the fields, and leads paths round the tables', async () => {
    const game = await start();
    const { Map: map, Home } = game.modules;
    expect(map.fields_Map.length).toBe(40);
    const { x, y } = map.fields_Map.get(1)?.point ?? LANE;
    // Three cells on in both directions still belong to the bed of field 1, while one cell below
    // its corner belongs to none.
    expect(map.getFieldByPoint({ x: x + 3, y: y + 3 })).toBe(game.modules.Field.getFieldStateData(1));
    expect(map.getFieldByPoint({ x, y: y - 1 })).toBeNull();

    const table = map.GetUnitDataModel(`${Unit.SalesTable}#1`)?.point ?? LANE;
    // The table's own cell cannot be walked on, so there is no path to it. The next path joins two
    // cells of one column on opposite sides of the table, and a straight line would run through
    // it.
    expect(Home.FindPath(LANE, table)).toEqual([]);
    expect(
      Home.FindPath({ x: table.x + 1, y: table.y + 2 }, { x: table.x + 1, y: table.y - 1 }).length,
    ).toBeGreaterThan(2);
  });
});

describe('changing the map', () => {
  it('runs a request that comes during a switch after it', async () => {
    const game = await start();
    await changeMap(game, GUILD_MAP);
    // The second request has to come while the first switch is running, so the test waits until
    // play has stopped.
    await game.until('the curtain', async () => !(await game.isPlaying()));
    await changeMap(game, Scene.Autumn.map);
    // Being in play is not enough, as that also holds once the first map is there; the background
    // tells the two apart.
    await game.until(
      'the second map',
      async () => (await game.isPlaying()) && shownBackground(game)?.includes('map2/'),
    );
    expect(game.openViews()).not.toContain('SwitchSceneView');
    // Once for each map, and once for the chat socket.
    expect(game.requests('game.homeJoinUsers')).toHaveLength(4);
  });

  it('runs the guild scene for a guild home, with its own ground and no fields', async () => {
    const game = await startGame({ player: [settledPlayer, inGuild()] });
    await openGuild(game);
    await enterGuildHome(game);
    expect(shownBackground(game)).toContain('map4/');
    expect(groundOf(game).node).toMatchObject({ name: 'GuildMapGround', x: 1000, y: 0 });
    expect(game.modules.Map.fields_Map.length).toBe(0);
    const taps = await recordTaps(game);
    // The guild ground lies 1000 to the side, yet a tap must still be reported as the cell that
    // was touched.
    await tapCell(game, { x: 78, y: 28 });
    expect(taps).toEqual([{ x: 78, y: 28 }]);
  });

  it('blocks the old map with a retry while the new one cannot be loaded', async () => {
    const game = await start();
    game.allowErrors(/\.json/);
    // Fails the map's file for the first attempt, so that the retry can load it. Until then the
    // tap in the middle must not reach the old map.
    game.server.faults.fail('map2/map2.json');
    await changeMap(game, Scene.Autumn.map);
    await game.waitFor('重试');
    const taps = await recordTaps(game);
    await game.tapAt({ x: 375, y: 400 });
    expect(taps).toEqual([]);
    await game.tapText('重试');
    await game.until('the new map', async () => (await game.isPlaying()) && shownBackground(game)?.includes('map2/'));
  });

  it('offers a retry when a scene fails to load behind the curtain', async () => {
    const game = await start();
    game.allowErrors(/offline/);
    const { assets } = game.client.engine;
    // Kept before the spy replaces it, and bound to its object. Calling assets.importBundle inside
    // the mock would call the mock again without end.
    const importBundle = assets.importBundle.bind(assets);
    const outage = vi
      .spyOn(assets, 'importBundle')
      .mockImplementation((name) =>
        name === 'ab_mapchange' ? Promise.reject(new Error('offline')) : importBundle(name),
      );
    await changeMap(game, Scene.Autumn.map);
    await game.waitFor('重试');
    // Ends the outage before the retry is tapped; otherwise the second attempt would be rejected
    // like the first.
    outage.mockRestore();
    await game.tapText('重试');
    await game.until('the new map', async () => (await game.isPlaying()) && shownBackground(game)?.includes('map2/'));
  });

  it('is entered without its pictures and its touch outlines', async () => {
    const game = await startGame({ player: settledPlayer, enter: false });
    game.allowErrors(/\.png/, /unit_Collider/);
    // Infinity keeps the failure up for all attempts, so pictures and outlines never arrive.
    // Entering must succeed all the same, and a tap on the ground must still find its cell.
    game.server.faults.fail(/map_res\/.*\.png|unit_Collider/, undefined, Infinity);
    await game.enterGame();
    const taps = await recordTaps(game);
    await tapCell(game, LANE);
    expect(taps).toEqual([LANE]);
  });
});
