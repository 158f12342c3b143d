/*
 * Plays whole journeys of one to three simulated clients on one server and checks how avatars
 * walk, dress, emote and visit each other's homes. A test arranges the server's state, acts by
 * taps or direct module calls, moves the simulated time on and then compares what the clients
 * show, often with what the server holds. Clients started with `beside` share the server, so a
 * step in one of them can be checked in another. Faults are set just before the step they should
 * hit, because the set-up needs the server's normal speed. Most expected cells follow from START
 * and from the order in which players came in.
 */
import { CLOTHES, clothIds, DEFAULT_OUTFIT } from '@content/characters/wardrobe';
import { Scene } from '@content/map/layout';
import { withRipeFields } from '@tests/harness/arrange/farm';
import { friendOf } from '@tests/harness/arrange/friends';
import { inGuild } from '@tests/harness/arrange/guild';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { settledPlayer } from '@tests/harness/players';
import { textOf } from '@tests/harness/sample';
import { animationsOf, arrive, avatarOf, goHome, layersOf, visit } from '@tests/harness/steps/characters';
import { fieldPoint, lookAtField, tapField } from '@tests/harness/steps/farm';
import { openGuild } from '@tests/harness/steps/guild';
import { tapInMenu } from '@tests/harness/steps/mainui';
import { lookAt, screenPointOf, tapCell } from '@tests/harness/steps/map';
import { describe, expect, test } from 'vitest';
import { HUD_Emjoy } from '@/game/characters/emotes/HUD_Emjoy';
import { RoleItem } from '@/game/characters/roles/RoleItem';

/**
 * The cell on which a player's avatar stands after entering their own home. Expected cells below
 * are often offsets from it: (77, 45), for example, is START plus two on both axes.
 */
const START = { x: 75, y: 43 };
const FLOWER = 11021001;
const FIRST_EMOTE = 18010001;

const me = (game: Game) => game.modules.Player.me;
/**
 * Copies the two coordinates into a plain object, so the result stays as it was when the role
 * walks on. Without a role it tells where this client's own avatar is; with one from
 * `Player.GetPlayer` it tells where this client believes another player to be.
 */
const cellOf = (game: Game, role = me(game)) => ({ x: role.property.NowPoint.x, y: role.property.NowPoint.y });
/**
 * Joins the texture names of all layers into one string, so that two looks can be compared with a
 * plain `toBe`. A layer without data adds an empty entry instead of failing.
 */
const drawnPieces = (game: Game, role = me(game)) =>
  layersOf(game, role)
    .map(({ data }) => data?.texture.name)
    .join();
/**
 * Judges by the nodes that are really drawn, not by what the Cloth module has stored. The
 * underscore after the number keeps a cloth from matching another whose longer number starts with
 * the same digits.
 */
const wears = (game: Game, clothId: number, role = me(game)) =>
  [...avatarOf(game, role).node.walk()].some(({ name }) => name.startsWith(`${clothId}_`));

async function openWardrobe(game: Game): Promise<void> {
  await tapInMenu(game, '衣柜');
  await game.waitForView('ClothView');
}

/** A guest in the home of a friend whose first field is ripe. */
async function atRipeField() {
  // The host comes first because the guest's friendship needs their user id, and the field is made
  // ripe before the visit so that the guest finds it so on arrival. The host does not enter the
  // game here; use `twoAtHome` where the host's client has to show something.
  const host = await startGame({ player: settledPlayer, enter: false });
  host.onServer(withRipeFields(FLOWER, 1));
  const guest = await startGame({ player: [settledPlayer, friendOf(host.userId)], beside: host });
  await visit(guest, host.userId);
  return { host, guest };
}

async function twoAtHome() {
  const host = await startGame({ player: settledPlayer });
  const guest = await startGame({ player: settledPlayer, beside: host });
  await visit(guest, host.userId);
  return { host, guest };
}

describe('the own avatar', () => {
  test('walks round a table and is drawn behind it; a drag orders no walk', async () => {
    const game = await startGame({ player: settledPlayer });
    const table = game.modules.Map.totalUnitDataList.find(({ unitKey }) => unitKey === '11001#1');
    const tableNode = game.modules.Map.mapItemRoot?.GetMapItem('11001#1')?.node;
    if (!table || !tableNode) throw new Error('The first display table is missing');
    const behind = { x: table.point.x + 3, y: table.point.y - 3 };
    await lookAt(game, behind);

    // The drag starts on the very cell that is tapped afterwards. As the later tap does lead
    // there, it is the movement of the finger, not an unreachable cell, that keeps the avatar at
    // START.
    const from = screenPointOf(game, behind);
    await game.drag(from, { x: from.x + 120, y: from.y });
    expect(cellOf(game)).toEqual(START);
    expect(animationsOf(game, me(game))).toEqual(['idle']);

    await tapCell(game, behind);
    // Collects the animations at each poll, since `walk_back` is over by the time the avatar is
    // idle again and a check at the end would miss it.
    const seen = new Set<string | undefined>();
    await game.until('the arrival', () => {
      for (const name of animationsOf(game, me(game))) seen.add(name);
      return seen.has('idle');
    });
    expect(seen).toContain('walk_back');
    expect(cellOf(game)).toEqual(behind);
    expect(game.modules.Home.FindPath(START, behind).length).toBeGreaterThan(2);
    // Siblings are drawn in order, so the smaller index is painted first and the table covers the
    // avatar.
    expect(avatarOf(game, me(game)).node.siblingIndex).toBeLessThan(tableNode.siblingIndex);
  });

  test('estimates whole steps exactly, and drops a walk for farm work', async () => {
    const game = await startGame({ player: settledPlayer });
    const { action } = me(game);
    let arrivals = 0;
    // The estimate is 0 both for the cell the avatar already stands on and for (0, 0). For the
    // cell two steps to the left it depends on the second argument: 1.08 with 100 but 0.432 with
    // -5, a factor of 2.5.
    expect(action.Check_WalkTo(START)).toBe(0);
    expect(action.Check_WalkTo({ x: 0, y: 0 })).toBe(0);
    expect(action.Check_WalkTo({ x: 73, y: 43 }, 100)).toBeCloseTo(1.08);
    expect(action.Check_WalkTo({ x: 73, y: 43 }, -5, () => arrivals++)).toBeCloseTo(0.432);
    // 0.2 seconds is less than the estimated 0.432, so the avatar is still on its way. It goes
    // from x 75 to x 73 and therefore faces left.
    await game.advance({ seconds: 0.2 });
    expect([me(game).FaceRight, animationsOf(game, me(game))]).toEqual([false, ['walk']]);

    // Farm work ordered in mid-walk puts the avatar on the field's cell within 0.2 seconds. The
    // callback of the abandoned walk must be dropped, not just put off, so `arrivals` is still 0
    // when the work is over.
    action.Check_Water({ x: 66, y: 46 });
    await game.advance({ seconds: 0.2 });
    expect([cellOf(game), me(game).FaceRight]).toEqual([{ x: 66, y: 46 }, true]);
    expect(animationsOf(game, me(game))).toEqual(['jiaoshui']);
    await game.advance({ seconds: 2 });
    expect([animationsOf(game, me(game)), arrivals]).toEqual([['idle'], 0]);
  });

  test('harvests on the field that was tapped, and can walk off it', async () => {
    const game = await startGame({ player: [settledPlayer, withRipeFields(FLOWER, 1)] });
    await tapField(game, 1);
    await game.tapText('收获');
    await game.until('the harvest', () => animationsOf(game, me(game))[0] === 'shouhuo', 1);
    await game.advance({ seconds: 0.1 });
    expect(game.modules.Map.fields_Map.get(1)?.point).toMatchObject(cellOf(game));
    // `FindPath` answers with an empty array when there is no way, so each field is checked for a
    // way back to START. The second argument of `expect` names the field's cell in a failure.
    for (const { point } of game.modules.Map.fields_Map.values()) {
      expect(game.modules.Home.FindPath(point, START), `${point.x},${point.y}`).not.toEqual([]);
    }
  });

  test('pages through its emotes on a wheel that closes by itself', async () => {
    const game = await startGame({ player: settledPlayer });
    await lookAt(game, START);
    await game.tap(avatarOf(game, me(game)));
    expect(await game.sees({ name: 'emjoyRoulette/left' })).toBe(false);
    // Counting only the waits, the wheel is still open 11 seconds after it appeared and 6 after
    // the page was turned, and it is gone 2 seconds later. `nth` counts from zero, so the second
    // page holds exactly three emotes.
    await game.advance({ seconds: 5 });
    await game.tapNamed('emjoyRoulette/right');
    expect(await game.sees({ name: 'emote', nth: 2 })).toBe(true);
    expect(await game.sees({ name: 'emote', nth: 3 })).toBe(false);
    await game.advance({ seconds: 6 });
    expect(await game.sees({ name: 'emote' })).toBe(true);
    await game.advance({ seconds: 2 });
    expect(await game.sees({ name: 'emote' })).toBe(false);
    expect(cellOf(game)).toEqual(START);
  });
});

describe('dressing up', () => {
  test('saved clothes are worn on the map, also after a reload', async () => {
    const game = await startGame({ player: settledPlayer });
    const before = drawnPieces(game);
    await openWardrobe(game);
    await game.tapText('套装');
    await game.tapText(CLOTHES.floralDress.name);
    // Trying clothes on changes only the wardrobe view; the avatar on the map keeps its look until
    // the save has gone through.
    expect(drawnPieces(game)).toBe(before);
    await game.tapText('保存');
    await game.waitFor('穿戴中');
    await game.tapNamed('close', { within: 'ClothView' });
    expect(game.openViews()).not.toContain('ClothView');

    // The reload at the end of the first round lets the second one check the outfit that the game
    // restores by itself. The apron has to go because the dress takes its place.
    for (const _ of ['now', 'after the reload']) {
      expect([wears(game, CLOTHES.floralDress.id), wears(game, CLOTHES.apron.id)]).toEqual([true, false]);
      await game.reload();
    }
  });

  test('leaving with unsaved changes asks first, and discards them', async () => {
    const game = await startGame({ player: settledPlayer });
    await openWardrobe(game);
    await game.tapText(CLOTHES.tousled.name);
    await game.tapNamed('close', { within: 'ClothView' });
    await game.tapText('确定');
    await game.until('the close', () => !game.openViews().includes('ClothView'));
    // `ReplaceCloth` holds what is being tried on. After the discard it must be back at the
    // default outfit, and no save may have been sent on the way out.
    expect(game.modules.Cloth.ReplaceCloth).toEqual(clothIds(DEFAULT_OUTFIT));
    expect(game.requests('clothing.saveClothing')).toEqual([]);
  });

  test('a layer that fails to load does not hide the others', async () => {
    const game = await startGame({ player: settledPlayer });
    const layers = layersOf(game, me(game)).length;
    game.allowErrors(new RegExp(`${CLOTHES.strawHat.id}`));
    game.server.faults.fail(new RegExp(`${CLOTHES.strawHat.id}/.*json`), undefined, Infinity);
    // Adds two pieces to the default outfit, of which the hat cannot load. Exactly one more layer
    // than before means that the glasses did not wait for the hat; an avatar that is built only
    // when everything has loaded would never get there.
    me(game).ChangeCloth(clothIds([...DEFAULT_OUTFIT, 'strawHat', 'glasses']));
    await game.until('the glasses', () => layersOf(game, me(game)).length === layers + 1);
    expect(animationsOf(game, me(game))).toEqual(['idle']);
  });

  test('saves go in turn, what is tried on meanwhile is not worn, and leaving after a save asks nothing', async () => {
    const game = await startGame({ player: settledPlayer });
    const { Cloth } = game.modules;
    // A pair: whether there is something unsaved, and whether the tousled hair counts as worn.
    const state = () => [Cloth.IsNeedSave(), Cloth.PlayerCloth.hasValue(CLOTHES.tousled.id)];
    await openWardrobe(game);
    // Holds back the replies to both saves. The first reply arrives during the 2 second wait, when
    // the hair is already being tried on, and it must confirm only what was sent with it: the hair
    // stays unsaved and unworn.
    game.server.faults.delayReply('clothing.saveClothing', 1500, 2);
    await game.tapText('保存');
    await game.tapText(CLOTHES.tousled.name);
    await game.advance({ seconds: 2 });
    expect(state()).toEqual([true, false]);
    await game.tapText('保存');
    await game.tapNamed('close', { within: 'ClothView' });
    // The second save is still unanswered here. There is nothing left to save, so closing asks no
    // question, yet the hair counts as worn only once the reply has come.
    expect([game.openViews(), ...state()]).toEqual([[], false, false]);
    await game.advance({ seconds: 2 });
    expect(state()).toEqual([false, true]);
  });

  test('a save whose reply is lost is worn all the same, and what is tried on stays', async () => {
    const game = await startGame({ player: settledPlayer });
    game.allowErrors(/saveClothing/);
    await openWardrobe(game);
    await game.tapText(CLOTHES.tousled.name);
    // A reply that is held for 60 seconds cannot arrive within the 12 seconds waited below, so the
    // client has to settle the save without it. It must then wear what it sent, not the dress that
    // was tried on afterwards.
    game.server.faults.delayReply('clothing.saveClothing', 60_000);
    await game.tapText('保存');
    await game.tapText('套装');
    await game.tapText(CLOTHES.floralDress.name);
    await game.advance({ seconds: 12 });
    expect([wears(game, CLOTHES.tousled.id), wears(game, CLOTHES.floralDress.id)]).toEqual([true, false]);
    expect(game.modules.Cloth.ReplaceCloth).toContain(CLOTHES.floralDress.id);
  });
});

describe('two players in one home', () => {
  test('each sees the other walk and emote, and leaving removes the visitor', async () => {
    const { host, guest } = await twoAtHome();
    expect(guest.modules.Home.is_InMyHome).toBe(false);

    // Each row holds who acts, who watches and where to. Both directions are needed, since host
    // and guest learn of each other in different ways.
    const pairs = [
      [guest, host, { x: 71, y: 42 }],
      [host, guest, { x: 78, y: 44 }],
    ] as const;
    for (const [actor, watcher, cell] of pairs) {
      // The watcher's own role object for the actor. Its cell changes only if the walk has come
      // through the server, so comparing it checks the whole way.
      const copy = watcher.modules.Player.GetPlayer(actor.userId);
      expect(wears(watcher, CLOTHES.apron.id, copy)).toBe(true);
      await lookAt(actor, cell);
      await tapCell(actor, cell);
      // Advancing the actor is enough for the watcher too, whose copy is compared without a wait
      // of its own.
      await actor.advance({ seconds: 2 });
      expect([cellOf(actor), cellOf(watcher, copy)]).toEqual([cell, cell]);

      await actor.tap(avatarOf(actor, me(actor)));
      await actor.tapNamed('emote', { nth: 3 });
      expect([actor, watcher].map((game) => game.find(HUD_Emjoy).ID)).toEqual([FIRST_EMOTE, FIRST_EMOTE]);
      await actor.advance({ seconds: 2.6 });
      expect(watcher.findAll(HUD_Emjoy)).toEqual([]);
    }

    const visitor = avatarOf(host, host.modules.Player.GetPlayer(guest.userId));
    await host.tap(visitor);
    await host.waitForView('UserInfoView');
    await host.tapNamed('close', { within: 'UserInfoView' });
    const { point } = await host.waitFor(visitor);
    // The finger stays down on the visitor's avatar while the visitor goes home, so the host's
    // client has to remove a node that is being pressed.
    await host.pointer('down', point);
    await goHome(guest);
    expect(guest.modules.Home.is_InMyHome).toBe(true);
    expect([host, guest].map((game) => game.findAll(RoleItem).length)).toEqual([1, 1]);

    // The finger that lay on the visitor does not spoil the next tap.
    await host.lift(point);
    // The host walked to (78, 44) in the second round above, so standing at START in the end
    // proves that this tap ordered a walk.
    await tapCell(host, START);
    await host.advance({ seconds: 2 });
    expect(cellOf(host)).toEqual(START);
  });

  test('whoever comes to others steps aside, and all of them see it', async () => {
    const { host, guest } = await twoAtHome();
    const second = await startGame({ player: settledPlayer, beside: host });
    await visit(second, host.userId);
    await host.advance({ seconds: 2 });
    // The first guest steps aside to START + (2, 2), the second to START - (2, 2).
    const right = { x: 77, y: 45 };
    const left = { x: 73, y: 41 };
    const seen = (game: Game, who: Game) => cellOf(game, game.modules.Player.GetPlayer(who.userId));
    expect([seen(host, host), seen(host, guest), seen(host, second)]).toEqual([START, right, left]);
    expect([seen(guest, guest), seen(guest, second), seen(second, second)]).toEqual([right, left, left]);

    // The list of who is there may come before the map's entry or after it.
    for (const ms of [0, 3000]) {
      // A reload makes the host the newcomer. With `right` and `left` taken they end at START +
      // (4, 0), which must come out the same for both orders of arrival and on all three clients.
      host.server.faults.delay('game.homeJoinUsers', ms);
      await host.reload();
      await host.advance({ seconds: 4 });
      for (const game of [host, guest, second]) expect(seen(game, host)).toEqual({ x: 79, y: 43 });
    }

    // Coming back does not give the guest their former place: they now stand at START + (0, -4),
    // though `right` was theirs before they left.
    await goHome(guest);
    await visit(guest, host.userId);
    await host.advance({ seconds: 2 });
    expect([cellOf(guest), cellOf(second), cellOf(host)]).toEqual([{ x: 75, y: 39 }, left, { x: 79, y: 43 }]);
  });

  test.each([100, 1500])('who was cut off is seen where they stand, at %i ms a call', async (ms) => {
    const { host, guest } = await twoAtHome();
    const away = { x: 75, y: 39 };
    await lookAt(host, away);
    await tapCell(host, away);
    await host.advance({ seconds: 2 });
    // The pattern matches each call whose name does not begin with a slash, such as `game.visit`,
    // and Infinity keeps the delay for the rest of the test. It is set after the host's walk,
    // which should run at normal speed.
    host.server.faults.delay(/^[^/]/, ms, Infinity);
    // The guest has arrived there, or is on the way round a table.
    for (const { cell, walked, cutOff } of [
      { cell: { x: 71, y: 42 }, walked: 3, cutOff: guest.userId },
      { cell: { x: 83, y: 40 }, walked: 0.3, cutOff: guest.userId },
      { cell: { x: 71, y: 42 }, walked: 6, cutOff: undefined },
    ]) {
      await lookAt(guest, cell);
      await tapCell(guest, cell);
      await guest.advance({ seconds: walked });
      host.server.dropSockets(undefined, cutOff);
      await host.advance({ seconds: 14 });
      const views = [
        cellOf(host, host.modules.Player.GetPlayer(guest.userId)),
        cellOf(guest, guest.modules.Player.GetPlayer(host.userId)),
      ];
      // The host has not moved during the loop, so the guest must go on seeing them at `away`, not
      // at the cell where people come in.
      expect([cellOf(guest), ...views]).toEqual([cell, cell, away]);
    }
  });

  test('who was alone when cut off is seen where they stand by a guest who came in meanwhile', async () => {
    const host = await startGame({ player: settledPlayer });
    host.allowErrors(/WebSocket/);
    const away = { x: 71, y: 42 };
    await lookAt(host, away);
    await tapCell(host, away);
    await host.advance({ seconds: 2 });
    const guest = await startGame({ player: settledPlayer, beside: host });
    // Sockets are refused before the open one is dropped, as the client could otherwise connect
    // again before the guest is in. The host walked when nobody was there to be told, so the guest
    // can learn the cell only from what is exchanged at or after the reconnection.
    host.server.faults.refuseSockets('chat');
    host.server.dropSockets('chat', host.userId);
    await visit(guest, host.userId);
    host.server.faults.clear();
    await host.advance({ seconds: 14 });
    expect(cellOf(guest, guest.modules.Player.GetPlayer(host.userId))).toEqual(away);
  });

  test("a friend's ripe flower is stolen once", async () => {
    const { host, guest } = await atRipeField();
    // The server may send a field's number as text.
    for (const plant of guest.modules.Home.Plant) Object.assign(plant, { plantId: String(plant.plantId) });
    // The flower count as the client's bag has it and as the server has it; both must change by
    // the same theft.
    const owned = () => [
      guest.modules.Bag.getCountByItem(FLOWER),
      guest.onServer((_, { items }) => items.count(FLOWER)),
    ];
    expect(owned()).toEqual([0, 0]);
    // The first tap steals and the second one only brings the other tip. The single request below
    // shows that the client turns down the second theft without asking the server.
    for (const tip of [textOf('Visit _ Flower_Steal _ Tip_1'), textOf('Visit _ Flower_Steal _ Tip_2')]) {
      await tapField(guest, 1);
      await guest.waitFor(tip);
      await guest.advance({ seconds: 1 });
    }
    expect(guest.requests('plant.stealFlower')).toEqual([[host.userId, 1]]);

    guest.allowErrors(/stealFlower|NothingToSteal/);
    // Calls the request directly instead of tapping the field, so that it is the server that has
    // to refuse. Flowers, daily count and the plant's list of thieves must all stay at one entry.
    void guest.modules.Home.req_stealFriendFlower(1);
    await guest.advance({ seconds: 1 });
    expect([...owned(), guest.modules.Home.StealFlowerTotalCount]).toEqual([1, 1, 1]);
    expect(host.onServer(({ plants }) => plants[0]?.stealInfo)).toEqual([guest.userId]);
  });

  test.each(
    [100, 400, 1500].flatMap((ms) => [
      { ms, fate: 'heard' },
      { ms, fate: 'lost' },
    ]),
  )(
    'three flowers are picked just before going home, at $ms ms a call, and the first answer is $fate: all count',
    async ({ ms, fate }) => {
      const { host, guest } = await atRipeField();
      // The guest is already in the home when two more fields become ripe, so they leave and come
      // again to load them.
      host.onServer(withRipeFields(FLOWER, 1, 2, 3));
      await goHome(guest);
      await visit(guest, host.userId);
      if (fate === 'lost') {
        guest.allowErrors(/stealFlower|error=http_request_timout/);
        guest.server.faults.delay('plant.stealFlower', 60_000);
      }
      await lookAtField(guest, 2);
      const { point: wayHome } = await guest.waitFor('回家');
      // All four points are looked up beforehand, so that the taps can follow each other without a
      // search between them. The slow requests are switched on only after that, and the way home
      // is tapped while the thefts are still on their way.
      const fields = await Promise.all([1, 2, 3].map((id) => fieldPoint(guest, id)));
      guest.server.faults.delayRequest(/^[^/]/, ms, Infinity);
      for (const point of [...fields, wayHome]) await guest.tapAt(point);
      await arrive(guest);
      await guest.idle(12);
      expect(guest.bagCount(FLOWER)).toBe(3);
    },
  );

  test('a thief who comes too late is refused, and sees the field as it is now', async () => {
    const { host, guest } = await atRipeField();
    // Empties the field on the server only. The guest's copy still shows a ripe flower, so the
    // first tap sends a request; its refusal brings the copy up to date, and the second tap sends
    // none.
    host.onServer(({ plants }) => Object.assign(plants[0] ?? {}, { flowerId: 0, harvestTime: 0 }));
    guest.allowErrors(/stealFlower|NothingToSteal/);
    expect(guest.modules.Home.HasFriendPlantStealFlower(1)).toBe(true);
    await tapField(guest, 1);
    await tapField(guest, 1);
    expect([guest.requests('plant.stealFlower').length, guest.modules.Home.StealFlowerTotalCount]).toEqual([1, 0]);
    expect(guest.modules.Home.Plant[0]?.flowerId).toBe(0);
  });

  test("a layout that is saved during a visit does not become the host's", async () => {
    const { guest } = await atRipeField();
    const [{ EventMgr }, { EventID }] = [await import('@/base/EventMgr'), await import('@/base/EventID')];
    const layout = guest.modules.Home.Deco;
    // The event carries the player's own layout, but the home on show is the host's. `toBe`
    // compares identity, so even an equal layout put in its place would fail.
    EventMgr.emit(EventID.HOME_DATA_UPDATE, { Params1: 'Decorate', Params2: 'AAAA' });
    expect(guest.modules.Home.Deco).toBe(layout);
  });

  test.each([
    'game.visit',
    'roleInfo.batchGet',
    'sundry.leaveHomeGroup',
    'game.homeJoinUsers',
    'guild.enterGuildHome',
    'guild.leaveGuildGome',
  ])('taps that come while %s is awaited do not change the map again', async (api) => {
    const host = await startGame({ player: settledPlayer });
    const guest = await startGame({ player: [settledPlayer, inGuild()], beside: host });
    const neighbour = guest.onServer((_, { userIds }) => userIds[0] ?? 0);
    const [{ EventMgr }, { EventID }] = [await import('@/base/EventMgr'), await import('@/base/EventID')];
    await openGuild(guest);
    await guest.tapNamed('close', { within: 'GuildView' });
    const { Home, Guild } = guest.modules;
    const guildId = Guild.guild?.guildId ?? 0;
    const shown: number[] = [];
    // Records whose group is on show at each change of scene. A repeated tap that got through
    // would add an entry or put the neighbour's number in the list.
    EventMgr.on(EventID.CHANGE_SCENE, () => shown.push(Home.HomeData.groupId));
    guest.server.faults.delay(api, 1500);
    // Each row is a move and what is tapped while it is under way. The first row taps for a
    // different home, so that a wrong second visit can be told from the first.
    for (const [tap, again] of [
      [() => Home.req_visit(host.userId), () => Home.req_visit(neighbour)],
      [() => Home.req_leaveVisit(host.userId), () => Home.req_leaveVisit(host.userId)],
      [() => Home.req_enterGuildHome(), () => Home.req_enterGuildHome()],
      [() => Home.req_leaveGuildHome(guildId), () => Home.req_leaveGuildHome(guildId)],
    ] as const) {
      // The move is not awaited, because the taps have to come during it. They come 0.7 and 1.4
      // seconds after it starts, both within the delay of 1.5 seconds.
      void tap();
      for (let taps = 0; taps < 2; taps++) {
        await guest.advance({ seconds: 0.7 });
        void again();
      }
      await arrive(guest);
      await guest.advance({ seconds: 2 });
    }
    expect(shown).toEqual([host.userId, guest.userId, guildId, guest.userId]);
  });

  test.each([600, 1500])('who taps on the way home again and again gets there, at %i ms a call', async (ms) => {
    const guest = await startGame({ player: settledPlayer });
    const [host = 0] = guest.onServer((_, { neighbourIds }) => neighbourIds);
    const { Home } = guest.modules;
    await visit(guest, host);
    guest.server.faults.delay(/^[^/]/, ms, Infinity);
    // Taps every 0.9 seconds for the length of four calls: three taps at 600 ms a call (2.4
    // seconds) and seven at 1500 ms (6 seconds). All of them together may send only one request to
    // leave.
    for (let taps = 0; taps * 0.9 < (4 * ms) / 1000; taps++) {
      void Home.req_leaveVisit(host);
      await guest.advance({ seconds: 0.9 });
    }
    expect([Home.is_InMyHome, guest.requests('sundry.leaveHomeGroup').length]).toEqual([true, 1]);
  });

  test('a second tap on the way home helps when the answer to the first is lost', async () => {
    const guest = await startGame({ player: settledPlayer });
    await visit(guest, guest.onServer((_, { neighbourIds }) => neighbourIds)[0] ?? 0);
    // Here the answer never comes, unlike in the tests with slow answers. The second tap must
    // therefore start the way home afresh and not be swallowed as a repeat.
    guest.server.faults.lose('game.homeJoinUsers');
    await guest.tapText('回家');
    await guest.advance({ seconds: 1 });
    await guest.tapText('回家');
    await guest.until('the own home', () => guest.modules.Home.is_InMyHome, 1);
  });

  test('who sets out for another home while the way home is awaited ends there', async () => {
    const guest = await startGame({ player: settledPlayer });
    const [first = 0, second = 0] = guest.onServer((_, { neighbourIds }) => neighbourIds);
    const { Home } = guest.modules;
    await visit(guest, first);
    guest.server.faults.delay('game.homeJoinUsers', 1500);
    void Home.req_leaveVisit(first);
    // 0.7 seconds into an answer that takes 1.5, the way home is still open when the player sets
    // out again. The 5 seconds after the visit let the late answer arrive, and it must not pull
    // them out of the second home.
    await guest.advance({ seconds: 0.7 });
    await visit(guest, second);
    await guest.advance({ seconds: 5 });
    expect([await guest.isPlaying(), Home.HomeData.homeId]).toEqual([true, second]);
  });

  test('a guest who comes while the list of players is on its way is seen', async () => {
    const guest = await startGame({ player: settledPlayer });
    const host = await startGame({ player: settledPlayer, enter: false, beside: guest });
    // The host starts without entering so that this delay already covers their first list of
    // players. The waits add up to 4.4 seconds, 2.4 for the list and 2 for the records, and fit
    // into the 5 seconds advanced below.
    host.server.faults.delayReply('game.homeJoinUsers', 2400);
    await host.enterGame();
    host.server.faults.delay('roleInfo.batchGet', 2000, 2);
    void guest.modules.Home.req_visit(host.userId);
    await host.advance({ seconds: 5 });
    expect(wears(host, CLOTHES.apron.id, host.modules.Player.GetPlayer(guest.userId))).toBe(true);
  });

  test('a guest who walks while the list of players is on its way is seen to arrive', async () => {
    const { host, guest } = await twoAtHome();
    const cell = { x: 71, y: 42 };
    host.allowErrors(/WebSocket|chat/);
    host.server.dropSockets('chat', host.userId);
    host.server.faults.delayReply('game.homeJoinUsers', 3000);
    // The first question was asked on entering; the second follows the reconnection. Its answer is
    // made before the guest walks but arrives after, so the old cell in it must not replace the
    // newer one.
    await host.until('the question', () => host.requests('game.homeJoinUsers').length === 2, 30);
    await lookAt(guest, cell);
    await tapCell(guest, cell);
    await host.advance({ seconds: 6 });
    expect(cellOf(host, host.modules.Player.GetPlayer(guest.userId))).toEqual(cell);
  });

  test('who comes and leaves while the chat socket is closed is let in and out once it is open', async () => {
    const host = await startGame({ player: settledPlayer });
    const guest = await startGame({ player: settledPlayer, beside: host });
    host.allowErrors(/WebSocket|chat/);
    for (const [move, avatars] of [
      [() => visit(guest, host.userId), 2],
      [() => goHome(guest), 1],
    ] as const) {
      // The socket is refused before it is dropped, so the move takes place entirely while the
      // host cannot hear of it. The host has to catch up after reconnecting: two avatars after the
      // visit, one after the guest has left.
      host.server.faults.refuseSockets('chat');
      host.server.dropSockets('chat', host.userId);
      await move();
      host.server.faults.clear();
      await host.until('the socket', () => host.modules.Wss.isChatOpen, 30);
      await host.advance({ seconds: 1 });
      expect(host.findAll(RoleItem)).toHaveLength(avatars);
    }
  });

  test('who never hears that they were let in is at home all the same', async () => {
    const game = await startGame({ player: settledPlayer });
    const [host = 0] = game.onServer((_, { neighbourIds }) => neighbourIds);
    game.allowErrors(/game\.visit/);
    game.server.faults.delay('game.visit', 60_000);
    void game.modules.Home.req_visit(host);
    await game.advance({ seconds: 1 });
    const whereabouts = () => game.onServer((_, { home }) => home.id);
    // The server has already moved the player, though the client has not heard of it. When the
    // client gives up waiting it has to tell the server too, or the two would disagree about where
    // the player is.
    expect(whereabouts()).toBe(host);
    await game.advance({ seconds: 12 });
    expect(whereabouts()).toBe(game.userId);
  });

  test.each([100, 400, 1500])(
    "who sets out anew while the client's own way back takes %i ms is neither ignored nor taken home",
    async (ms) => {
      const game = await startGame({ player: settledPlayer });
      const [first = 0, second = 0] = game.onServer((_, { neighbourIds }) => neighbourIds);
      game.allowErrors(/game\.visit/);
      game.server.faults.delay('game.visit', 60_000);
      game.server.faults.delay('sundry.leaveHomeGroup', ms);
      void game.modules.Home.req_visit(first);
      // The client sends this request by itself after giving up on the visit. Setting out for the
      // second home while it is open must win on both sides, as the last check compares client and
      // server.
      await game.until('the way back', () => game.requests('sundry.leaveHomeGroup').length > 0, 12);
      await visit(game, second);
      await game.idle(12);
      expect([game.modules.Home.HomeData.homeId, game.onServer((_, { home }) => home.id)]).toEqual([second, second]);
    },
  );

  test('going home loads the scene that the own shop stands in', async () => {
    // Gives the own shop another scene than the neighbour's, so that going home has to load a
    // different map.
    const inAutumn: Arrangement = ({ shop }) => {
      shop.sceneId = Scene.Autumn.id;
    };
    const game = await startGame({ player: [settledPlayer, inAutumn] });
    await visit(
      game,
      game.onServer((_, { userIds }) => userIds[0] ?? 0),
    );
    expect(game.modules.Map.mapName).toBe(Scene.Spring.map);
    await goHome(game);
    expect(game.modules.Map.mapName).toBe(Scene.Autumn.map);
  });

  test('frames of other groups and malformed ones move nobody', async () => {
    const { host, guest } = await twoAtHome();
    const [home, sender] = [host.userId, guest.userId];
    // The first two frames begin with something other than the host's home, the next two have a
    // badly written or absent cell, and the fifth names the host as the one who walks. The seventh
    // is an emote of a player who is not there.
    const frames = [
      `3${sender}|1|${sender}|071042`,
      `6${home}|1|${sender}|071042`,
      `3${home}|1|${sender}|71,42`,
      `3${home}|1|${sender}`,
      `3${home}|1|${home}|071042`,
      `3${home}|2|${sender}|smile`,
      `3${home}|2|999999|${FIRST_EMOTE}`,
      `2${sender}|2|${sender}|`,
    ];
    for (const frame of frames) host.server.sendFrame(home, 'chat', frame);
    await host.advance({ seconds: 1 });
    expect([cellOf(host), cellOf(host, host.modules.Player.GetPlayer(sender))]).toEqual([START, cellOf(guest)]);
    expect([host.findAll(RoleItem).length, host.findAll(HUD_Emjoy).length]).toEqual([2, 0]);
  });

  test("a visit goes on without the other players' records", async () => {
    const host = await startGame({ player: settledPlayer });
    const guest = await startGame({ player: settledPlayer, beside: host });
    for (const game of [host, guest]) game.allowErrors(/batchGet|ServerBusy/);
    // The guest gets no records of the others on arrival. The visit must still finish and draw
    // both avatars, the host's included.
    guest.server.faults.fail('roleInfo.batchGet');
    await visit(guest, host.userId);
    expect(guest.modules.Home.HomeData.homeId).toBe(host.userId);
    expect(guest.findAll(RoleItem)).toHaveLength(2);
  });
});
