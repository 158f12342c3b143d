/*
 * Plays the furnishing of a home with taps, presses and drags, and checks the data the client
 * keeps of a piece, the nodes drawn for it, and the notices and requests that follow. Every test
 * starts its own game from a prepared layout, so none builds on another's result. A piece is
 * addressed by its item id, "#" and a copy number, and its node is found by that same key. What
 * must outlast the session is read again after a reload, and server faults or delays are set
 * before the step they should hit.
 */
import { EXP } from '@content/items/catalogue';
import { Scene, Unit } from '@content/map/layout';
import { Design, Furniture, itemOf } from '@content/mapunits/catalogue';
import { guildOf } from '@server/rules/guilds';
import { layoutText } from '@server/rules/layouts';
import { withOwnGuild } from '@tests/harness/arrange/guild';
import { furnishedWith } from '@tests/harness/arrange/mapunits';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { SETTLED, settledPlayer } from '@tests/harness/players';
import { itemName } from '@tests/harness/sample';
import { avatarOf, goHome, visit } from '@tests/harness/steps/characters';
import { enterGuildHome, openGuild } from '@tests/harness/steps/guild';
import { changeMap, lookAt, pinch, tapCell } from '@tests/harness/steps/map';
import {
  dragSelectedTo,
  holdUnit,
  placeFromBag,
  saveLayout,
  selectUnit,
  tapUnit,
  unitPoint,
} from '@tests/harness/steps/mapunits';
import { describe, expect, it } from 'vitest';
import { type Point, Vec2 } from '@/engine';
import { ZqConst } from '@/game/map/ZqConst';
import { DecoType } from '@/game/mapunits/deco/DecoType';
import { DropDownComponents } from '@/widgets/DropDownComponents';

const CHAIR = `${Furniture.Chair}#1`;
const PICTURE = `${Furniture.SunflowerPicture}#1`;
const RUG = `${Furniture.DaisyRug}#1`;
const TABLE = `${Unit.SalesTable}#2`;
/**
 * One test compares with this very object to tell whether the chair was put back, so an equal
 * literal used in its place there would change what that test expects.
 */
const CHAIR_CELL = { x: 88, y: 35 };
/**
 * Occupied in the default home, so a chair dropped here is refused; the designs test also puts its
 * turned table on this cell.
 */
const TABLE_CELL = { x: 85, y: 32 };
/**
 * The notice for reaching for a second piece while one is still in hand.
 */
const FULL_HANDS = '请先放好手上的装饰';

/**
 * The chair starts in the mirrored facing, drawn with scaleX -1, so a lost or restored facing
 * shows in the tests. Sales tables are not listed, yet the home draws six of them.
 */
const furnished = furnishedWith([
  { id: Furniture.Chair, no: 1, ...CHAIR_CELL, type: DecoType.mDi },
  { id: Furniture.SunflowerPicture, no: 1, x: 16, y: 4, type: DecoType.Qiang1 },
  { id: Furniture.DaisyRug, no: 1, x: 79, y: 28, type: DecoType.Di },
]);

const start = (layout: Arrangement = furnished) => startGame({ player: [settledPlayer, layout] });
/**
 * Takes the first user the server knows as the one to visit, or 0 if there is none.
 */
const sampleHost = (game: Game) => game.onServer((_player, ctx) => ctx.userIds[0] ?? 0);
const viewOf = (game: Game, unitKey: string) => game.modules.Map.mapItemRoot.GetMapItem(unitKey);
const decoOf = (game: Game, unitKey: string) => game.modules.Deco.GetDecoData(unitKey);
/**
 * Gives undefined when the unit is not on the map or its picture has not loaded, so a comparison
 * fails instead of throwing.
 */
const pictureOf = (game: Game, unitKey: string) => viewOf(game, unitKey)?.res_loader.img?.frame?.texture.name;

function reachNextLevel(game: Game): void {
  // Gives the experience in the table row of the settled player's level, enough for the level-up
  // view to open over whatever is going on.
  game.onServer((_player, { items, tables }) => items.give(EXP, tables.row('player_level', SETTLED.level).exp));
}

/** The keys of the units of some house items that are drawn. */
function drawn(game: Game, ...ids: number[]): string[] {
  // Inactive nodes are left out, so a unit that is merely hidden does not count as drawn.
  const names = [...game.modules.Map.mapItemRoot.node.walk()].filter((node) => node.active).map(({ name }) => name);
  // The match is anchored at the start and ends after the number, so a suffix in the node name is
  // dropped. A unit drawn twice appears twice. The sort is by text, which would put "#10" before
  // "#2".
  return names.flatMap((name) => new RegExp(`^(${ids.join('|')})#\\d+`).exec(name)?.[0] ?? []).sort();
}

/**
 * Goes in through the menu as a player does, then taps the tabs in the order given, so a main tab
 * has to come before its sub-tab.
 */
async function openFurnishing(game: Game, ...tabs: string[]): Promise<void> {
  await game.tapText('菜单');
  await game.tapText('装修');
  await game.waitForView('FitmentView');
  // The search is limited to the furnishing view and takes the first match, as the same words may
  // also stand elsewhere.
  for (const tab of tabs) await game.tapText(tab, { within: 'FitmentView', nth: 0 });
}

describe('moving furniture', () => {
  it('gives the main screen back when the furnishing view cannot be loaded, or is closed by a jump', async () => {
    const game = await startGame({ player: [settledPlayer, furnished] });
    game.allowErrors(/open view failed/);
    // The view's code fails to load here, yet the hold further down needs it, so the fault must be
    // spent by then.
    game.world.codeFaults.fail('code');
    // At 1.1 seconds the press counts as a hold; another test shows that 0.7 seconds is still too
    // short.
    await tapUnit(game, CHAIR, 1.1);
    await game.advance({ seconds: 1.5 });
    expect([game.modules.Deco.IsDeco_ing, await game.sees({ name: 'BtnMenu' })]).toEqual([false, true]);

    await holdUnit(game, CHAIR);
    // Closes the view without its own buttons, as a jump to another screen does. The furnishing
    // mode must end with it, or the main screen's menu would stay hidden.
    game.modules.UI.CloseAllViewsImmedia();
    expect([game.modules.Deco.IsDeco_ing, await game.sees({ name: 'BtnMenu' })]).toEqual([false, true]);
  });

  it('refuses a covered place, and cancelling restores cell and facing', async () => {
    const game = await start();
    await holdUnit(game, CHAIR);
    expect(game.texts('FitmentView')).toEqual(
      expect.arrayContaining(['摆件', itemName(itemOf(Furniture.Chair)), '3/4']),
    );

    await dragSelectedTo(game, TABLE_CELL);
    await game.tapNamed('btn_refresh');
    // The table covers the place, so the piece stays in hand: half transparent at opacity 150,
    // with its turn from mDi to Di kept. Tapping the desk in the bag is then refused as well.
    await game.tapNamed('btn_ok');
    await game.waitFor(/这里放不下/);
    await game.advance({ seconds: 0.2 });
    await game.tapText(itemName(itemOf(Furniture.Desk)));
    await game.waitFor(FULL_HANDS);
    expect(game.modules.Deco.GetCurrentDecoData()).toMatchObject({ point: TABLE_CELL, type: DecoType.Di });
    expect(viewOf(game, CHAIR)?.node.opacity).toBe(150);

    // Cancelling must undo both the drag and the turn, in the data as well as in the drawn node,
    // whose scaleX goes back to -1.
    await game.tapNamed('btn_cancel');
    expect(game.modules.Deco.IsDeco_ing).toBe(false);
    expect(decoOf(game, CHAIR)).toMatchObject({ point: CHAIR_CELL, type: DecoType.mDi });
    expect(viewOf(game, CHAIR)?.node.opacity).toBe(255);
    expect(viewOf(game, CHAIR)?.res_loader.node.scaleX).toBe(-1);
  });

  // Without a drag the cell never changes, so these cases show that cancelling neither depends on
  // a move nor forgets a turn made on the spot.
  it.each([0, 1])('cancels back to how it stood, after %i turns and no drag', async (turns) => {
    const game = await start();
    await holdUnit(game, CHAIR);
    if (turns) await game.tapNamed('btn_refresh');
    await game.tapNamed('btn_cancel');
    expect(decoOf(game, CHAIR)).toMatchObject({ point: CHAIR_CELL, type: DecoType.mDi });
  });

  // Each row gives the cell the chair is dragged to and the cell it must stand on after the
  // interruption. For the free cell both are the same; for the covered one it is the chair's old
  // cell.
  describe.each([
    ['keeps a free place', { x: 88, y: 29 }, { x: 88, y: 29 }],
    ['undoes a covered one, and says so,', TABLE_CELL, CHAIR_CELL],
  ])('%s', (_case, draggedTo, standsAt) => {
    // Drags the chair and then lets something else end the selection, with neither the OK nor the
    // cancel button pressed. The game is returned so that a test can go on to check what its own
    // interruption should have caused.
    async function putDownBy(interrupt: (game: Game) => unknown): Promise<Game> {
      const game = await start();
      await holdUnit(game, CHAIR);
      await dragSelectedTo(game, draggedTo);
      await interrupt(game);
      expect(decoOf(game, CHAIR)?.point).toMatchObject(standsAt);
      // The notice that the piece was put back is expected just in the covered case, told by
      // object identity. Opacity 255 shows that the chair is no longer in hand.
      expect([await game.sees(/已放回原处/), viewOf(game, CHAIR)?.node.opacity]).toEqual([
        standsAt === CHAIR_CELL,
        255,
      ]);
      return game;
    }

    it('when another decoration is tapped, and turns to that one’s tab', async () => {
      const game = await putDownBy((player) => selectUnit(player, PICTURE));
      expect(game.texts('FitmentView')).toContain(itemName(itemOf(Furniture.SunflowerPicture)));
    });

    it('when a new level is reached', async () => {
      const game = await putDownBy((player) => {
        // The level is raised on the server, so the test has to wait until the view has opened in
        // the client.
        reachNextLevel(player);
        return player.waitForView('LvUpView');
      });
      expect(game.modules.Deco.IsDeco_ing).toBe(false);
    });

    // Both ways out must store the layout: after the reload the chair stands on its new free cell
    // even when the view was closed by a jump and nobody pressed save.
    it.each([
      ['the layout is saved', saveLayout],
      ['a jump closes the view', ({ modules }: Game) => modules.UI.CloseAllViewsImmedia()],
    ])('when %s, and it is so after a reload', async (_way, leave) => {
      const game = await putDownBy(leave);
      await game.reload();
      expect(decoOf(game, CHAIR)?.point).toMatchObject(standsAt);
    });
  });

  it('keeps the buttons on the screen and clear of the panel wherever the piece is dragged', async () => {
    const game = await start();
    await holdUnit(game, CHAIR);
    // Goes round the screen from corner to corner; the last two, at height 100, lie within the
    // panel's area.
    for (const corner of [
      [5, 1325],
      [745, 1325],
      [745, 100],
      [5, 100],
    ] as const) {
      // Each drag starts where the previous one left the chair, so its screen point is asked for
      // anew.
      await game.drag(unitPoint(game, CHAIR), { x: corner[0], y: corner[1] });
      for (const name of ['btn_recycle', 'btn_search']) {
        const { x, y } = (await game.waitFor({ name })).point;
        // On a screen of 750 by 1334 this leaves a margin of 40 at the left, right and top, for
        // example 1334 - 40 = 1294, while 600 keeps the buttons above the panel. The message names
        // the button and the corner that failed.
        expect(x >= 40 && x <= 710 && y >= 600 && y <= 1294, `${name} at ${corner}`).toBe(true);
      }
    }
    await game.tapNamed('btn_cancel');
    expect(decoOf(game, CHAIR)?.point).toMatchObject(CHAIR_CELL);
  });

  it('is taken up by a finger that just misses it and touches a table', async () => {
    const game = await start();
    await holdUnit(game, CHAIR);
    await dragSelectedTo(game, { x: 88, y: 29 });
    const { x, y } = unitPoint(game, CHAIR);
    // Starts 25 below the chair's point, where the finger touches a table. The chair in hand must
    // have precedence over the unit under the finger.
    await game.drag({ x, y: y - 25 }, { x: x - 100, y: y - 25 });
    expect(game.modules.Deco.GetCurrentDecoData()?.KeyID).toBe(CHAIR);
    // The chair should have gone 100 to the left with the finger. Pieces stand on whole cells, so
    // up to 30 of difference is allowed.
    expect(Math.abs(unitPoint(game, CHAIR).x - x + 100)).toBeLessThan(30);
  });

  it('stays where it is when its lower edge is tapped next to the panel', async () => {
    const game = await start();
    await holdUnit(game, CHAIR);
    const { x, y } = unitPoint(game, CHAIR);
    // Brings the chair down to the panel's upper edge, so that its lower part can be touched at
    // 570, below that edge.
    await game.drag({ x, y }, { x, y: 600 });
    const place = decoOf(game, CHAIR)?.ShowingPoint;
    await game.tapAt({ x, y: 570 });
    expect(decoOf(game, CHAIR)?.ShowingPoint).toEqual(place);
  });

  it('follows only the first finger of a pinch', async () => {
    const game = await start();
    await holdUnit(game, CHAIR);
    const { x, y } = unitPoint(game, CHAIR);
    await pinch(game, { x: x + 100, y }, 200, 210);
    expect(decoOf(game, CHAIR)?.ShowingPoint).toMatchObject(CHAIR_CELL);
  });

  it('ends a drag that is let go while the connection is down', async () => {
    const game = await start();
    await holdUnit(game, CHAIR);
    const from = unitPoint(game, CHAIR);
    const to = { x: from.x - 60, y: from.y };
    await game.pointer('down', from);
    await game.pointer('move', to);
    // Refusing comes before dropping, otherwise the client could connect again at once and the
    // finger would not be lifted during the outage.
    game.server.faults.refuseSockets('msg');
    game.server.dropSockets('msg');
    await game.advance({ seconds: 0.2 });
    await game.lift(to);
    game.server.faults.clear();
    await game.advance({ seconds: 5 });
    const place = decoOf(game, CHAIR)?.ShowingPoint;
    // First makes sure that the drag did move the chair; without that the last comparison would
    // prove little.
    expect(place).not.toMatchObject(CHAIR_CELL);
    // A drag on another part of the map. If the earlier one were still open, the chair would
    // follow this finger.
    await game.drag({ x: 375, y: 1200 }, { x: 500, y: 1200 });
    expect(decoOf(game, CHAIR)?.ShowingPoint).toEqual(place);
  });

  it('lets a rug stay under the furniture that was put on it', async () => {
    // The chair stands on cells that the rug covers. Confirming the rug must work all the same,
    // since carpets and furniture may share cells.
    const rugAndChair = [
      { id: Furniture.DaisyRug, no: 1, x: 79, y: 28, type: DecoType.Di },
      { id: Furniture.Chair, no: 1, x: 82, y: 28, type: DecoType.Di },
    ];
    const game = await start(furnishedWith(rugAndChair));
    await holdUnit(game, RUG);
    // Makes sure that the hold took up the rug and not the chair on top of it.
    expect(game.modules.Deco.GetCurrentDecoData()?.KeyID).toBe(RUG);
    await game.tapNamed('btn_ok');
    expect(game.modules.Deco.IsDeco_ing).toBe(false);
  });

  it('scrolls the map no further when a new level ends a drag at the edge', async () => {
    const game = await start();
    await holdUnit(game, CHAIR);
    // Close to the right edge of the 750 wide screen, where holding a piece makes the map scroll.
    const edge = { x: 740, y: 700 };
    await game.pointer('down', unitPoint(game, CHAIR));
    await game.pointer('move', edge);
    reachNextLevel(game);
    await game.waitForView('LvUpView');
    const { mapGround } = game.modules.Map.groundroot;
    const place = mapGround.LocalPosition;
    await game.advance({ seconds: 0.5 });
    expect(mapGround.LocalPosition).toEqual(place);
    // The finger is lifted after the comparison, so that the scrolling must have been ended by the
    // new level and not by letting go.
    await game.lift(edge);
  });

  it('takes a picture round the corner and back, at its height', async () => {
    const game = await start();
    await holdUnit(game, PICTURE);
    const from = unitPoint(game, PICTURE);
    // Points are offsets from where the picture hung at first, also in the second drag, although
    // that one starts at the picture's new position.
    const along = (x: number, y: number) => ({ x: from.x + x, y: from.y + y });
    // The path climbs to the corner at (54, 30) and then descends along the other wall. The height
    // must stay the 4 of the layout, while the wall type changes and the picture is mirrored.
    await game.drag(from, along(54, 30), along(180, -36));
    expect(decoOf(game, PICTURE)).toMatchObject({ type: DecoType.Qiang2, point: { y: 4 } });
    expect(decoOf(game, PICTURE)?.point.x).toBeGreaterThan(3);
    expect(viewOf(game, PICTURE)?.res_loader.node.scaleX).toBe(-1);

    await game.drag(unitPoint(game, PICTURE), along(60, 30), along(-40, -22));
    expect(decoOf(game, PICTURE)?.type).toBe(DecoType.Qiang1);
    // Back on the first wall the picture hangs about 40 to the left of its first position; 50 of
    // difference allows for the snapping to cells.
    expect(Math.abs(unitPoint(game, PICTURE).x - along(-40, 0).x)).toBeLessThan(50);
  });

  it('follows a picture that is turned to the other wall', async () => {
    const game = await start();
    await holdUnit(game, PICTURE);
    await game.tapNamed('btn_refresh');
    // Turning puts the picture on the other wall, so the map gets time to move after it. It must
    // end up on the screen and above the panel.
    await game.advance({ seconds: 1.1 });
    const { x, y } = unitPoint(game, PICTURE);
    expect(x > 0 && x < 750 && y > 600 && y < 1334, `at ${x}, ${y}`).toBe(true);
  });

  it('tells a tap from a drag and from a press that is let go early', async () => {
    const game = await start();
    // Taken before the first tap, so that a walk started by any of the three gestures would show
    // as a difference.
    const before = avatarOf(game, game.modules.Player.me).node.position;
    await tapUnit(game, CHAIR);
    await tapUnit(game, CHAIR, 0.7);
    const point = unitPoint(game, CHAIR);
    await game.drag(point, { x: point.x + 80, y: point.y });
    // Leaves time for a view that opens late, since a check made at once would miss it.
    await game.advance({ seconds: 2 });
    expect(game.openViews()).not.toContain('FitmentView');
    expect(avatarOf(game, game.modules.Player.me).node.position).toEqual(before);
  });
});

describe('placing and recycling', () => {
  it('gives a new copy the lowest free number, and all stand after a reload', async () => {
    const game = await start(furnishedWith([]));
    await openFurnishing(game, '家具');
    // The chairs get the numbers 1, 2 and 3 at x 80, 84 and 88. Recycling the first frees number
    // 1, which the chair placed later at 91 takes, so the reload gives 91, 84, 88.
    for (const x of [80, 84, 88]) await placeFromBag(game, itemName(itemOf(Furniture.Chair)), { x, y: 29 });
    await placeFromBag(game, itemName(itemOf(Furniture.Desk)), { x: 86, y: 23 });
    await selectUnit(game, CHAIR);
    await game.tapNamed('btn_recycle');
    await game.advance({ seconds: 0.3 });
    await placeFromBag(game, itemName(itemOf(Furniture.Chair)), { x: 91, y: 29 });
    await saveLayout(game);

    await game.reload();
    expect(drawn(game, Furniture.Chair, Furniture.Desk)).toEqual([CHAIR, '31001#2', '31001#3', '31004#1']);
    expect([1, 2, 3].map((no) => decoOf(game, `${Furniture.Chair}#${no}`)?.point.x)).toEqual([91, 84, 88]);
  });

  it('recycles all but the tables, carpets too, and ends the selection', async () => {
    const game = await start();
    // A table is in hand when everything is recycled: it stays on the map itself, but its
    // selection must end.
    await holdUnit(game, TABLE);
    await game.tapText('回收所有');
    expect(game.modules.Deco.IsDeco_ing).toBe(false);
    expect(drawn(game, Furniture.Chair, Furniture.DaisyRug, Furniture.SunflowerPicture)).toEqual([]);
    expect(drawn(game, Unit.SalesTable)).toHaveLength(6);
  });

  it('lays carpets on the floor, also where the map lists them first', async () => {
    const map = (await start()).modules.Map;
    const { mapItemRoot } = await import('@/game/mapunits/MapItemRoot.prefab');
    // A second root is built beside the game's own, so that the order of creation can be chosen
    // freely.
    const root = mapItemRoot();
    const units = map.totalUnitDataList;
    // The rugs are created first, the order that would leave them under the floor if new nodes
    // were simply appended.
    const [rugs, floors] = [units.filter(({ unitKey }) => unitKey === RUG), units.filter(({ Is_Floor }) => Is_Floor)];
    for (const unit of [...rugs, ...floors]) root.CreateMapItem(unit);
    // Node names start with the unit key, followed by an underscore. Later children are drawn over
    // earlier ones, so the floors must come first.
    const order = root.parts.floorGround.children.map(({ name }) => name.split('_')[0]);
    expect(order).toEqual([...floors, ...rugs].map(({ unitKey }) => unitKey));
  });

  it('starts a new piece where all of it fits, next to others and on a wall, and says when nowhere does', async () => {
    const game = await start();
    const { Deco } = game.modules;
    await openFurnishing(game);
    // Tells whether a new piece starts on a place that it may keep. It is false if nothing got
    // selected or the starting place is covered; otherwise the piece is confirmed and stays,
    // leaving less room for the next.
    const fits = async (id: number) => {
      Deco.CreateMapItem(id);
      await game.advance({ seconds: 0.1 });
      const selected = Deco.GetCurrentDecoData();
      if (!selected || Deco.IsDecoObsCover_cansave(selected)) return false;
      await game.tapNamed('btn_ok');
      return !Deco.IsDeco_ing;
    };
    for (const id of [Furniture.Window, Furniture.WallShelf, Furniture.Bunting]) expect(await fits(id)).toBe(true);
    let pianos = 0;
    // Ends because every piano that fits takes up room, until the notice about the lack of a free
    // place appears.
    while (await fits(Furniture.Piano)) pianos++;
    expect(pianos).toBeGreaterThan(5);
    await game.waitFor(/没有空位/);
  });

  it('starts it behind a fence of furniture when there is no other place', async () => {
    // Covers 20 columns by 15 rows: index 0 is (78, 22), index 20 is (78, 23) and index 299 is
    // (97, 36).
    const cells = Array.from({ length: 300 }, (_, index) => ({ x: 78 + (index % 20), y: 22 + Math.floor(index / 20) }));
    const border = cells.filter(({ x, y }) => x === 78 || x === 97 || y === 22 || y === 36);
    // The border has 2 × 20 + 2 × 13 = 66 cells, each with a chair numbered from 1, since two
    // copies with one number would share a key.
    const fence = border.map((cell, index) => ({ id: Furniture.Chair, no: index + 1, ...cell, type: DecoType.Di }));
    const game = await start(furnishedWith(fence));
    await openFurnishing(game);
    game.modules.Deco.CreateMapItem(Furniture.FlowerStand);
    await game.advance({ seconds: 0.3 });
    await game.tapNamed('btn_ok');
    expect(game.modules.Deco.IsDeco_ing).toBe(false);
  });

  it('places no more than the bag holds, one piece at a time, and a cancelled piece goes back', async () => {
    const game = await start();
    await openFurnishing(game, '家具', '地毯');
    // The one rug of this kind already lies in the home, so the bag has none left to give.
    await game.tapText(itemName(itemOf(Furniture.DaisyRug)));
    await game.waitFor('对不起您已无可以放下的此道具了哦');
    const { point } = await game.waitFor(itemName(itemOf(Furniture.Doormat)));
    await game.tapAt(point);
    // The second tap follows at once and must be swallowed as part of a double tap, without a
    // complaint. After 1.1 seconds the same tap counts as a new wish and is refused.
    await game.tapAt(point);
    expect(await game.sees(FULL_HANDS)).toBe(false);
    await game.advance({ seconds: 1.1 });
    await game.tapAt(point);
    await game.waitFor(FULL_HANDS);
    await game.tapNamed('btn_cancel');
    expect(drawn(game, Furniture.Doormat)).toEqual([]);
  });

  it('lists a tab in table order, or the best first', async () => {
    const game = await start();
    await openFurnishing(game, '家具', '地毯');
    const rugs = [0, 1, 2, 3].map((serial) => itemName(itemOf(Furniture.DaisyRug + serial)));
    const firstRug = async () => {
      const places = await Promise.all(rugs.map(async (text) => (await game.waitFor(text)).point.x));
      // The leftmost name is the first in the list. The position of the smallest x is looked up in
      // the names, which are kept in id order.
      return rugs[places.indexOf(Math.min(...places))];
    };
    expect(await firstRug()).toBe(rugs[0]);
    await game.tap(game.find(DropDownComponents));
    await game.tapText('品质');
    expect(await firstRug()).toBe(rugs[2]);
  });

  it('stays open when the save is refused', async () => {
    const game = await start();
    game.allowErrors(/saveDecorate|2252/);
    await openFurnishing(game);
    // Takes the chair from the player on the server while the layout still contains it, so the
    // server has to refuse the save.
    game.onServer((_player, ctx) => ctx.items.set(itemOf(Furniture.Chair), 0));
    await game.tapText('保存装修');
    await game.waitFor('保存失败，请重试');
    expect(game.openViews()).toContain('FitmentView');
  });

  it('stays open after a save that what was changed since is no part of, but not for a piece that was only tapped', async () => {
    const game = await start();
    await openFurnishing(game);
    // The answer takes 1.5 seconds, and everything is recycled in between. The saved layout is
    // then out of date, so the view must stay open and ask for another save.
    game.server.faults.delay('shop.saveDecorate', 1500);
    await game.tapText('保存装修');
    await game.tapText('回收所有');
    await game.advance({ seconds: 2 });
    await game.waitFor(/再保存一次/);
    game.server.faults.delay('shop.saveDecorate', 3000);
    await game.tapText('保存装修');
    // During the second save a table is merely selected. That changes nothing in the layout, so
    // the view may close, and the reload shows the recycled state.
    await selectUnit(game, TABLE);
    await game.until('the view to close', () => !game.openViews().includes('FitmentView'));
    await game.reload();
    expect(drawn(game, Furniture.Chair)).toEqual([]);
  });
});

describe('saving while the home changes', () => {
  it('ignores presses on the map that is being left', async () => {
    const game = await start();
    // Keeps the change of map pending for 10 seconds, longer than the press and the wait of 2.6
    // seconds together, so the old map is still shown at the check.
    game.server.faults.delay('map2/map2.json', 10_000);
    await changeMap(game, Scene.Autumn.map);
    await tapUnit(game, CHAIR, 1.1);
    await game.advance({ seconds: 1.5 });
    expect([game.modules.Map.mapName, game.modules.Deco.isOpenView]).toEqual([Scene.Spring.map, false]);
  });

  it('selects nothing in the new home when the flight to a piece is cut short', async () => {
    const game = await start();
    await tapUnit(game, CHAIR, 1.1);
    // The press sets the view moving towards the chair, and the visit begins before it arrives.
    // What was to happen on arrival must not take place in the other home.
    await visit(game, sampleHost(game));
    await game.advance({ seconds: 1 });
    expect([game.modules.Deco.GetCurrentDecoData(), game.modules.Deco.isOpenView]).toEqual([undefined, false]);
    await goHome(game);
    // A hold must work again at home, so the cut-off flight may leave no state behind that blocks
    // it.
    await holdUnit(game, CHAIR);
  });

  it('refuses a save from the map that is being left', async () => {
    const game = await start();
    await openFurnishing(game);
    game.server.faults.delay('map2/map2.json', 5000);
    await changeMap(game, Scene.Autumn.map);
    await game.tapText('保存装修');
    await game.waitFor('保存失败，请重试');
    // The client itself refuses: a layout sent while the map is changing must not reach the server
    // at all.
    expect(game.requests('shop.saveDecorate')).toEqual([]);
  });

  it('keeps a save that is answered during a visit', async () => {
    const game = await start();
    await openFurnishing(game);
    await game.tapText('回收所有');
    // The save is answered only during the visit. The home shown on the return must be the emptied
    // one, not the layout from before the save.
    game.server.faults.delay('shop.saveDecorate', 4000);
    await game.tapText('保存装修');
    await visit(game, sampleHost(game));
    await game.advance({ seconds: 4 });
    await goHome(game);
    expect(drawn(game, Furniture.Chair)).toEqual([]);
  });
});

describe('furniture that shuts the own avatar in', () => {
  const standing = (game: Game) => Vec2.from(game.modules.Player.me.property.NowPoint);

  /** The desk is three cells by two, and has its lowest corner on the cell. */
  async function putDesk(game: Game, { x, y }: Point): Promise<void> {
    game.modules.Deco.CreateMapItem(Furniture.Desk);
    await game.advance({ seconds: 1.1 });
    // The cells are taken as offsets from the desk's own point. If the lowest x offset were -1, a
    // corner at 78 would need a drag to 78 - (-1) = 79.
    const area = game.modules.Deco.GetCurrentDecoData()?.CurrentObsArea ?? [];
    const [left, low] = [Math.min(...area.map((cell) => cell.x)), Math.min(...area.map((cell) => cell.y))];
    await dragSelectedTo(game, { x: x - left, y: y - low });
    await game.tapNamed('btn_ok');
    expect(game.modules.Deco.IsDeco_ing).toBe(false);
    await game.advance({ seconds: 0.1 });
  }

  // The number is how many seconds the avatar gets to walk before the desk comes: 10 let it
  // arrive, 0 leaves it on its way.
  it.each([
    ['stands there', 10],
    ['is on its way there', 0],
  ])('sends it back to where it came in, if it %s', async (_, seconds) => {
    const game = await start(furnishedWith([]));
    const corner = { x: 78, y: 22 };
    await openFurnishing(game);
    const { action } = game.modules.Player.me;
    action.Check_WalkTo(corner);
    await game.idle(seconds);
    await putDesk(game, corner);
    // Gives the avatar time to finish whatever it still does, so that its final cell is compared
    // and not one it passes through.
    await game.idle(10);
    expect(standing(game)).toMatchObject(ZqConst.Role.Start_Stand_Grid);
  });

  it("lets it out beside the entrance if a guild's furniture stands there", async () => {
    const { x, y } = ZqConst.Role.Start_Stand_Grid_Guild;
    const blocked: Arrangement = (_, ctx) => {
      // Two desks, set one row below and one row above the entrance cell, block it. They are
      // written straight into the guild's stored layout, so no placing rule of the client
      // interferes.
      const desks = [y - 1, y + 1].map((row, index) => ({
        id: Furniture.Desk,
        no: index + 1,
        x: x - 1,
        y: row,
        type: 0,
      }));
      guildOf(ctx).home.layout = layoutText(desks);
    };
    // The guild has to exist before the desks can be put into its home, hence the order of the
    // arrangements.
    const game = await startGame({ player: [settledPlayer, withOwnGuild(), blocked] });
    await openGuild(game);
    await enterGuildHome(game);
    expect(standing(game)).toMatchObject({ x: x + 2, y: y + 2 });
  });
});

describe('designs', () => {
  const WALLPAPER = `${Unit.Wallpaper}#1`;

  it('wears a wallpaper only once it is accepted, and through a visit and the return', async () => {
    const game = await start();
    game.allowErrors(/changeSkin|1010/);
    await openFurnishing(game, '建造', '墙纸');
    game.server.faults.fail('shop.changeSkin');
    await game.tapText(itemName(itemOf(Design.PinkWallpaper + 2)));
    expect(pictureOf(game, WALLPAPER)).toContain(`${Unit.Wallpaper}.png`);
    // The same design is tapped again after the failure. Two requests show that the refused one is
    // not taken for the design in use, which would make the tap do nothing.
    await game.tapText(itemName(itemOf(Design.PinkWallpaper + 2)));
    expect(game.requests('shop.changeSkin')).toHaveLength(2);
    await game.tapText(itemName(itemOf(Design.PinkWallpaper)));
    expect(pictureOf(game, WALLPAPER)).toContain(`${Design.PinkWallpaper}.png`);
    await saveLayout(game);

    await visit(game, sampleHost(game));
    await goHome(game);
    expect(pictureOf(game, WALLPAPER)).toContain(`${Design.PinkWallpaper}.png`);
  });

  it('keeps both of two skins that are chosen faster than the server answers', async () => {
    const game = await start();
    await openFurnishing(game, '建造');
    game.server.faults.delay('shop.changeSkin', 1000);
    // The second tap opens the floor tab, so both designs are chosen within the second that the
    // first answer takes. Neither answer may undo the other choice.
    for (const text of [itemName(itemOf(Design.PinkWallpaper)), '地板', itemName(itemOf(Design.MintFloor))])
      await game.tapText(text);
    await game.advance({ seconds: 1.5 });
    const worn = game.onServer(({ decoration }) => decoration.skin.split(';'));
    // Worn designs are stored by item id in the order chosen, the wallpaper before the floor.
    expect(worn.slice(-2)).toEqual([Design.PinkWallpaper, Design.MintFloor].map((id) => `${itemOf(id)}#1`));
  });

  it('replaces every table once, facing as it stood, and ignores the design in use', async () => {
    const game = await start(furnishedWith([{ id: Unit.SalesTable, no: 2, ...TABLE_CELL, type: DecoType.mDi }]));
    await openFurnishing(game);
    await game.tapText(itemName(itemOf(Unit.SalesTable)));
    // Tapping the design in use must leave the six tables as they are.
    expect(drawn(game, Unit.SalesTable)).toHaveLength(6);
    await game.tapText(itemName(itemOf(Design.LaceTable)));
    // The new tables are numbered afresh: the one laid out as number 2 becomes number 1 of the new
    // design, and keeps its cell and facing.
    const turned = `${Design.LaceTable}#1`;
    const facing = () => [decoOf(game, turned)?.type, viewOf(game, turned)?.res_loader.node.scaleX];
    expect(facing()).toEqual([DecoType.mDi, -1]);
    await saveLayout(game);
    await game.reload();
    expect([decoOf(game, turned)?.point, ...facing()]).toEqual([expect.objectContaining(TABLE_CELL), DecoType.mDi, -1]);
    // Asks for both designs, so a table left in the old one or replaced twice would lengthen the
    // list.
    expect(drawn(game, Unit.SalesTable, Design.LaceTable)).toEqual(
      [1, 2, 3, 4, 5, 6].map((no) => `${Design.LaceTable}#${no}`),
    );
  });
});

describe('the map', () => {
  it('keeps a walker in depth order, above the carpets', async () => {
    const game = await start();
    const root = game.modules.Map.mapItemRoot;
    const values = new Map(root.sortingList.map((member) => [member.node, member]));
    await lookAt(game, { x: 84, y: 24 });
    await tapCell(game, { x: 88, y: 23 });
    for (let step = 0; step < 20; step++) {
      await game.advance({ seconds: 0.3 });
      // Children that are no members of the sorting list are skipped; the rest must stand in
      // rising order, at each of the 20 samples taken during the walk.
      const order = root.normalGround.children.flatMap((node) => values.get(node)?.SibilingIndex ?? []);
      // Sorts a copy, because sorting in place would make the comparison true whatever the order
      // was.
      expect(order).toEqual([...order].sort((a, b) => a - b));
    }
    expect(game.modules.Player.me.property.NowPoint).toMatchObject({ x: 88, y: 23 });
    // The whole layer of the rug lies beneath the layer in which avatar and furniture are sorted.
    expect(viewOf(game, RUG)?.node.parent?.siblingIndex).toBeLessThan(root.normalGround.siblingIndex);
  });

  // Each row spoils the stored text and gives the number of chairs that must survive. Damage
  // beside a readable record costs just the damaged part; "%" does not occur in Base64, so nothing
  // can be read from the last one.
  it.each([
    ['a record cut short', (text: string) => `${text}AQA=`, 1],
    ['an unknown house item and facing', (text: string) => `AQD//1UAHQAAAgAZeVUAHQAJ${text}`, 1],
    ['no Base64 at all', () => '%%%', 0],
  ])('opens a home whose layout has %s', async (_damage, spoil, chairs) => {
    const damaged: Arrangement = (player, ctx) => {
      // The layout is arranged first, so that there is a text to spoil.
      furnished(player, ctx);
      player.decoration.decorate = spoil(player.decoration.decorate);
    };
    const game = await start(damaged);
    game.allowErrors(/unreadable/);
    expect(drawn(game, Furniture.Chair)).toHaveLength(chairs);
  });
});
