/*
 * Works the flower fields of a running client by taps, drags and several fingers, and checks the
 * client's fields, selection and panels against what the server was asked and what it holds. Tests
 * arrange a player's plants and items on the server, act, and let simulated time pass so that
 * replies, ripening and animations happen at chosen moments. Many hold replies back to make them
 * overlap with later actions. The rule behind these is that a late answer may neither undo newer
 * work nor move the player's selection. The last group does the same for water, which watering
 * spends and which comes back with time, by purchase or by claims.
 */
import { FLOWERS, flower } from '@content/flowers/catalogue';
import { COIN, GEM, PLANT_SPEED_UP, WATER } from '@content/items/catalogue';
import { Jump } from '@content/jumps/catalogue';
import { cellNumbers } from '@server/kit';
import { withPlanted, withRipeFields } from '@tests/harness/arrange/farm';
import { withFlower, withFlowers } from '@tests/harness/arrange/flowers';
import { withMonthCard } from '@tests/harness/arrange/purchase';
import { FakeHost } from '@tests/harness/FakeHost';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { startOnHost } from '@tests/harness/onHost';
import { owning, SETTLED, settledPlayer } from '@tests/harness/players';
import { amountIn, cropOf, priceOf, sample } from '@tests/harness/sample';
import { assertAgreement } from '@tests/harness/shopkeeper/agreement';
import { goHome, visit } from '@tests/harness/steps/characters';
import { dragOverFields, fieldPoint, lookAtField, openWaterView, tapField } from '@tests/harness/steps/farm';
import { closeReward } from '@tests/harness/steps/items';
import { describe, expect, test } from 'vitest';
import { formatTimespan } from '@/base/functions';
import { Function_ID } from '@/core/unlock/Function_ID';
import { MainUIFarmingView } from '@/game/farm/bar/MainUIFarmingView';
import { FlyItem } from '@/game/items/FlyItem';

const [rose, daisy, tulip, lily] = [flower('rose'), flower('daisy'), flower('tulip'), flower('lily')];
/**
 * The six fields this player owns at the start. Field 7 is the next one for sale, and buying it
 * adds a seventh entry to the planted list.
 */
const FIELDS = [1, 2, 3, 4, 5, 6];
const BAR = 'MainUIFarmingView';
const PANEL = 'MainUIFarmOperationView';
const RIGHT_EDGE = { x: 735, y: 700 };

const farmer = (...player: Arrangement[]) => startGame({ player: [settledPlayer, ...player] });
/**
 * One entry for each owned field in order, with 0 for a bare one.
 */
const planted = (game: Game) => game.modules.Field.plantDatas.map(({ flowerId }) => flowerId);
const selected = (game: Game) => game.modules.Field.CurrentSelectField?.id;

/**
 * Leaves the given amount by taking away the surplus: from a stock of 50, an amount of 20 takes
 * 30.
 */
const withWater =
  (amount: number): Arrangement =>
  (_, { items }) =>
    items.take(WATER, items.count(WATER) - amount);

describe('tending by tap', () => {
  test('a flower is planted and watered, ripens unaided and is harvested, and a reload agrees', async () => {
    const game = await farmer(withFlowers(rose.id));
    const water = game.bagCount(WATER);
    await tapField(game, 1);
    await game.tapText(rose.name);
    // Planting passes the selection on to the next bare field and keeps the bar open, so the
    // player can go on planting.
    expect([selected(game), game.openViews().includes(BAR)]).toEqual([2, true]);

    await tapField(game, 1);
    expect(game.texts(PANEL)).toEqual(expect.arrayContaining(['预计成熟时间：', formatTimespan(rose.growSeconds)]));
    await game.tapText('浇水');
    // No other field needs water, so the selection is cleared instead of moving on.
    expect([game.bagCount(WATER), selected(game)]).toEqual([water - 1, undefined]);

    await tapField(game, 1);
    // Compares formatted times as text, which follows the order of time only while both have the
    // same width. The bounds are exclusive: the full time does not count, so the countdown must
    // have started, and less than ten seconds may have passed.
    const isCountdown = (text: string) =>
      text > formatTimespan(rose.growSeconds - 10) && text < formatTimespan(rose.growSeconds);
    expect(game.texts(PANEL).filter(isCountdown)).toHaveLength(1);
    // The second argument is the longest wait in seconds; nothing but time may ripen the flower
    // here.
    await game.waitFor('已成熟', rose.growSeconds);
    await game.tapText('收获');
    expect(game.findAll(FlyItem)).not.toEqual([]);
    expect([game.bagCount(rose.id), game.bagCount(rose.seedId)]).toEqual([cropOf(rose.id), 1]);

    // After the reload the client starts from the server's data, so equal numbers mean that the
    // server recorded the harvest too.
    await game.reload();
    expect([game.bagCount(rose.id), planted(game)]).toEqual([cropOf(rose.id), FIELDS.map(() => 0)]);
  });

  test('the one-key buttons serve every fitting field, and a raised flower bears again', async () => {
    const game = await farmer(
      withFlower(rose.id, { level: 2 }),
      withPlanted(daisy.id, [2], 600),
      owning({ [PLANT_SPEED_UP]: 6 }),
      withMonthCard,
    );
    await tapField(game, 1);
    await game.tapText('一键种植');
    await game.tapText(rose.name);
    // The list runs from the highest field down and names field 2 although a daisy grows there.
    // That daisy is still harvested below, so the request does not replace it.
    expect(game.requests('plant.plantAll')).toEqual([[[`${rose.id}|6#5#4#3#2#1`]]]);

    // Field 1 is tapped again before each caption to bring its panel back. The six speed-ups are
    // used up on the six fields in the first round, so the video has to ripen what grows again.
    for (const caption of ['一键浇水', '一键加速', '一键收获', '视频加速', '一键收获']) {
      await tapField(game, 1);
      await game.tapText(caption);
    }
    expect(game.requests('plant.water')).toEqual([[[6, 5, 4, 3, 1]]]);
    expect(game.requests('plant.harvestFlower')).toEqual([[FIELDS], [[1, 3, 4, 5, 6]]]);
    // Roses of level 2 bear twice on five fields, hence 2 * 5 crops. The daisy bears once, which
    // is why field 2 is missing from the second harvest.
    const crops = [2 * 5 * cropOf(rose.id, 2), cropOf(daisy.id), 0];
    expect([rose.id, daisy.id, PLANT_SPEED_UP].map((id) => game.bagCount(id))).toEqual(crops);
    expect(planted(game)).toEqual(FIELDS.map(() => 0));
  });

  test('one-key planting ends with the card that opened it', async () => {
    const game = await farmer(withFlowers(rose.id));
    await tapField(game, 1);
    await game.tapText('一键种植');
    const { Unlock } = game.modules;
    const needsCard = Unlock.getUnlockConfig(Function_ID.One_key_remove);
    // Puts the unlock condition of one-key removal on one-key planting while its bar is already
    // open. This player has no month card, so the mode chosen a moment ago is no longer allowed.
    Object.assign(Unlock.getUnlockConfig(Function_ID.One_key_plant) ?? {}, needsCard);
    await game.tapText(rose.name);
    await game.advance({ seconds: 0.3 });
    // The choice falls back to planting the tapped field alone.
    expect(planted(game)).toEqual([rose.id, 0, 0, 0, 0, 0]);
  });

  test('a field that would lie under its own panel slides out above it', async () => {
    const game = await farmer(withPlanted(rose.id, [1]));
    await lookAtField(game, 1);
    // Pushes the map down by 400, so that the field lies low on the screen, where the panel is
    // about to open.
    game.modules.Map.groundroot.MoveGround({ x: 0, y: -400 });
    await game.tapAt(await fieldPoint(game, 1));
    await game.advance({ seconds: 0.6 });
    const [sheet] = [...game.client.engine.director.root.walk()].filter(({ name }) => name === 'sheet');
    const field = game.modules.Map.mapItemRoot.GetFieldItem(1)?.node.screenBounds;
    expect(game.openViews()).toContain(PANEL);
    // Screen heights count from the bottom, so the field's lower edge must be higher than the
    // sheet is tall. If either node is missing the check fails, as undefined and infinity cannot
    // pass it.
    expect(field?.y).toBeGreaterThan(sheet?.screenBounds.height ?? Number.POSITIVE_INFINITY);
  });

  test('when the selection goes back to a lower field, the panel shows the field that its buttons act on', async () => {
    const game = await farmer(withPlanted(daisy.id, [2]), withPlanted(rose.id, [6]));
    await tapField(game, 6);
    await game.tapText('浇水');
    // Nothing above field 6 needs water, so the search starts over and finds field 2. The panel
    // has to follow, or the next tap would uproot a plant other than the one shown.
    expect(selected(game)).toBe(2);
    expect(game.texts(PANEL)).toEqual(expect.arrayContaining([daisy.name, '浇水']));
    await game.tapText('铲除');
    expect(planted(game)).toEqual([0, 0, 0, 0, 0, rose.id]);
  });

  test('the reply to work on one field leaves alone what the player has turned to since', async () => {
    const game = await farmer(withPlanted(rose.id, [1, 2, 3]), withPlanted(tulip.id, [5], 600));
    await tapField(game, 1);
    game.server.faults.delay('plant.water', 2500);
    await game.tapText('浇水');
    await tapField(game, 5);
    await game.advance({ seconds: 3 });
    // The reply for field 1 has come in by now. It would normally pass the selection on to field
    // 2, but the player has chosen field 5 in the meantime.
    expect([selected(game), game.texts(PANEL)]).toEqual([5, expect.arrayContaining([tulip.name])]);

    await tapField(game, 2);
    game.server.faults.delay('plant.water', 1500);
    await game.tapText('浇水');
    await openWaterView(game);
    await game.advance({ seconds: 2 });
    // Here the water view was opened before the reply came. Field 3 still needs water, yet the
    // selection must not move there behind that view.
    expect(selected(game)).toBe(2);
  });

  // Each row pairs a caption with its request and with six fields on which that work can be done.
  // The 600 makes plants that are already growing and need that many more seconds.
  test.each([
    ['浇水', 'plant.water', withPlanted(rose.id, FIELDS)],
    ['收获', 'plant.harvestFlower', withRipeFields(rose.id, ...FIELDS)],
    ['加速', 'plant.seepUp', withPlanted(rose.id, FIELDS, 600)],
  ] as const)('each quick tap on %s means one more field, however late the replies', async (caption, api, fields) => {
    // Taps are 80 ms apart, so a reply after 140 ms lands between later taps, whereas one after
    // 1500 ms arrives when the fourth tap is long over.
    for (const delay of [140, 1500]) {
      const game = await farmer(fields, owning({ [PLANT_SPEED_UP]: 9 }));
      game.server.faults.delay(api, delay, Infinity);
      await tapField(game, 1);
      // The point is looked up once and tapped four times, like a finger that stays in place while
      // the panel moves from field to field.
      const { point } = await game.waitFor(caption);
      for (let taps = 0; taps < 4; taps++) {
        await game.tapAt(point);
        await game.advance({ seconds: 0.08 });
      }
      await game.advance({ seconds: 2 });
      // One field for each request and none twice, which requires the selection to move on at the
      // tap and not at the reply.
      expect(game.requests(api).map(([ids]) => ids)).toEqual([[1], [2], [3], [4]]);
      expect(selected(game)).toBe(5);
      await assertAgreement(game);
    }
  });

  test('a field stays bare though the answer about its watering comes after that about its uprooting', async () => {
    const game = await farmer(withPlanted(rose.id, [1, 2]), withMonthCard);
    await tapField(game, 1);
    game.server.faults.delay('plant.water', 1500);
    await game.tapText('一键浇水');
    await game.tapText('铲除');
    await game.advance({ seconds: 2 });
    // The late answer about watering still speaks of field 1, which was uprooted after it was
    // sent. It must not bring that rose back, while field 2 keeps its own.
    expect(planted(game).slice(0, 2)).toEqual([0, rose.id]);
    await assertAgreement(game);
  });

  test('each field is as the last work left it, however the answers about it come in', async () => {
    const game = await farmer(withPlanted(rose.id, [1]), withPlanted(tulip.id, [2], 600), withMonthCard);
    const { faults } = game.server;
    await tapField(game, 1);
    faults.delay('plant.water', 2500);
    await game.tapText('浇水');
    await tapField(game, 2);
    faults.delay('advertising.recordAdvertisingView', 2500);
    await game.tapText('视频加速');
    // Both answers are held for 2.5 seconds, so four seconds let them overlap and then settle
    // before the comparison.
    await game.advance({ seconds: 4 });
    await assertAgreement(game);

    await tapField(game, 3);
    faults.delay('plant.plant', 3000);
    await game.tapText(rose.name);
    await tapField(game, 2);
    // Uproots everything while the planting in field 3 is still unanswered, so the two answers can
    // arrive in the opposite order of the work.
    await game.tapText('一键铲除');
    await game.advance({ seconds: 4 });
    await assertAgreement(game);
  });

  test('a video ripens also what was watered while it played', async () => {
    const host = new FakeHost();
    const { game, userId } = await startOnHost(host);
    for (const arrange of [withPlanted(rose.id, [1]), withPlanted(tulip.id, [2], 600)]) {
      game.server.edit(userId, arrange);
    }
    // The plants were put in on the server after the client had started, so it must load them
    // before they can be tapped.
    await game.reload();
    // Keeps the video running until the test ends it, which leaves room for the watering in
    // between.
    host.adOutcome = 'playing';
    await tapField(game, 2);
    await game.tapText('视频加速');
    // As an employee does.
    game.modules.Field.AddDragWaterMsg(1);
    await game.advance({ seconds: 5 });
    host.endAd({ watched: true });
    await game.advance({ seconds: 1 });
    // Field 1 was dry when the video began and was watered during it, and is ripe now together
    // with field 2. Field 3 is bare and cannot be harvested.
    expect(game.modules.Field.plantDatas.map(({ CanHarvest }) => CanHarvest).slice(0, 3)).toEqual([true, true, false]);
  });

  test('a tap on another field moves the open panel there', async () => {
    const game = await farmer(
      withPlanted(rose.id, [1]),
      withPlanted(tulip.id, [8], 600),
      withRipeFields(lily.id, 5, 6, 7),
    );
    // The three fields are in different states: waiting for water, growing and ripe. The open
    // panel must therefore change its content as well as its field.
    for (const [fieldId, { name }] of [
      [1, rose],
      [8, tulip],
      [5, lily],
    ] as const) {
      await tapField(game, fieldId);
      expect([selected(game), game.texts(PANEL)]).toEqual([fieldId, expect.arrayContaining([name])]);
    }
  });

  test('the main screen comes back when a field is left for something else, and the field after the water', async () => {
    const game = await farmer(withPlanted(rose.id, [1]), withPlanted(tulip.id, [2], 600), withWater(0));
    const { codeFaults } = game.world;
    // Field 1 opens the panel of a plant, field 3 the bar for planting. Leaving either for the
    // field on sale, and then declining, must lead back to the main screen.
    for (const fieldId of [1, 3]) {
      await tapField(game, fieldId);
      await tapField(game, 7);
      await game.tapText('取消', { within: 'UnLockTipView' });
      await game.waitFor('百花册');
    }
    await lookAtField(game, 4);
    for (const phase of ['down', 'up'] as const)
      for (const fieldId of [4, 7]) await game.pointer(phase, await fieldPoint(game, fieldId), fieldId);
    await game.tapText('取消', { within: 'UnLockTipView' });
    await game.waitFor('百花册');

    await tapField(game, 2);
    // The player owns no speed-ups, so this leads to the shop that sells them.
    await game.tapText('加速');
    await game.tapText('前往');
    await game.tapNamed('close', { within: 'ExchangeShopView' });
    await game.waitFor('百花册');

    const goForWater = async () => {
      await tapField(game, 1);
      await game.tapText('浇水');
      await game.tapText('前往');
    };
    game.allowErrors(/open view failed/);
    // First the water view fails to open and the main screen has to return. Then it merely opens
    // late, and closing it must lead back to field 1 with its panel.
    codeFaults.fail('code');
    await goForWater();
    await game.waitFor('百花册');
    codeFaults.delay('code', 800);
    await goForWater();
    await game.tapNamed('close', { within: 'WaterInfoView' });
    await game.waitFor('浇水');
    expect([selected(game), game.openViews()]).toEqual([1, expect.arrayContaining([PANEL])]);
  });

  test('a plant that ripens just before a reply is still announced, once', async () => {
    const game = await farmer(withPlanted(rose.id, [1], 600));
    const [{ EventID }, { EventMgr }] = [await import('@/base/EventID'), await import('@/base/EventMgr')];
    const announced: number[] = [];
    // One event can report several plants, so their ids are gathered in one flat list, where a
    // second announcement would show up as a repeated id.
    EventMgr.on(EventID.MAP_PLANT_UPDATE, ({ Params1 }) => announced.push(...Params1.map(({ plantId }) => plantId)));
    // Moves the clock past the 600 seconds of growth without playing the time in between. The
    // empty update that follows stands for a reply which arrives before the client has noticed the
    // ripening.
    game.world.clock.pass(600_000);
    game.modules.Field._updatePlants([]);
    await game.advance({ seconds: 3 });
    expect(announced).toEqual([1]);
  });

  test("a reply that comes during a visit changes the own home, not the host's", async () => {
    const game = await farmer(withRipeFields(lily.id, 1));
    // The server's first user serves as the host to be visited.
    const hostId = game.onServer((_, ctx) => ctx.userIds[0] ?? 0);
    await tapField(game, 1);
    game.server.faults.delay('plant.harvestFlower', 4000);
    await game.tapText('收获');
    await visit(game, hostId);
    const hostsFields = planted(game);
    // Reads the client's bag module directly, because the harvest is still unanswered and the lily
    // must not be there yet. None of the fields shown is bare, so they can be told from the
    // player's own after the harvest.
    expect([hostsFields.includes(0), selected(game), game.modules.Bag.getCountByItem(lily.id)]).toEqual([
      false,
      undefined,
      0,
    ]);

    await game.advance({ seconds: 4 });
    // The crop reaches the player's bag during the visit, while the host's fields on the screen
    // stay as they were.
    expect([planted(game), game.bagCount(lily.id)]).toEqual([hostsFields, cropOf(lily.id)]);
    await goHome(game);
    expect(planted(game)).toEqual(FIELDS.map(() => 0));
  });
});

describe('dragging', () => {
  test('plantings go out in batches, and each field is watered and harvested by itself', async () => {
    const game = await farmer(withFlowers(rose.id));
    // Drags one tool from field 1 across the six fields. The pause before lifting leaves time for
    // the work on the last field; afterwards no field may be selected.
    const sweep = async (tool: string) => {
      await tapField(game, 1);
      await dragOverFields(game, tool, FIELDS);
      await game.advance({ seconds: 0.3 });
      await game.pointer('up', await fieldPoint(game, 6));
      await game.advance({ seconds: 0.2 });
      expect([selected(game), game.openViews()]).toEqual([undefined, expect.not.arrayContaining([BAR, PANEL])]);
    };
    await sweep(rose.name);
    expect(planted(game)).toEqual(FIELDS.map(() => rose.id));
    // Six plantings must fit into at most three requests, whereas watering below sends one request
    // for each field.
    expect(game.requests('plant.plant').length).toBeLessThanOrEqual(3);

    await sweep('浇水');
    expect(game.requests('plant.water')).toEqual(FIELDS.map((id) => [[id]]));
    await game.skip({ seconds: rose.growSeconds });
    await sweep('收获');
    expect(game.bagCount(rose.id)).toBe(FIELDS.length * cropOf(rose.id));
  });

  test('a palm on the screen neither carries the seed nor ends its way', async () => {
    const game = await farmer(withFlowers(rose.id));
    await tapField(game, 1);
    const palm = await fieldPoint(game, 6);
    // Moves the second pointer by 4 and back again, so that the palm causes move events without
    // leaving field 6.
    const slip = async () => {
      for (const x of [palm.x + 4, palm.x]) await game.pointer('move', { x, y: palm.y }, 1);
    };
    await game.pointer('down', palm, 1);
    // The seed hangs on the first pointer, which stays down from here until it is lifted over
    // field 3. Meanwhile the palm is lifted once and put down again.
    await dragOverFields(game, rose.name, [1]);
    await slip();
    await game.pointer('up', palm, 1);
    await game.pointer('move', await fieldPoint(game, 2));
    await game.pointer('down', palm, 1);
    await slip();
    await game.pointer('move', await fieldPoint(game, 3));
    await game.pointer('up', await fieldPoint(game, 3));
    await game.advance({ seconds: 0.3 });
    // Field 6 stays bare although the palm moved on it, and fields 2 and 3 are planted although
    // the palm was lifted and put down in mid-drag.
    expect(planted(game)).toEqual([rose.id, rose.id, rose.id, 0, 0, 0]);
    // The drag ends with the finger that carried the seed, even though the palm is still down.
    expect(game.modules.Field.isDragAction).toBe(false);
  });

  test('a drag that leaves fields undone ends on the next one', async () => {
    const game = await farmer(withRipeFields(rose.id, ...FIELDS));
    await tapField(game, 1);
    game.server.faults.delay('plant.harvestFlower', 500, Infinity);
    await dragOverFields(game, '收获', [1, 2, 3]);
    await game.pointer('up', await fieldPoint(game, 3));
    await game.advance({ seconds: 1 });
    // Fields 1 to 3 were served by the drag. Their replies, half a second late, must leave the
    // selection on field 4, the first one still ripe.
    expect([selected(game), game.openViews()]).toEqual([4, expect.arrayContaining([PANEL])]);
  });

  test.each(['lifted', 'cancelled', 'cut off'])('the edge scroll stops when the drag is %s', async (ending) => {
    const game = await farmer(withFlowers(rose.id));
    const { ActionCtrl } = await import('@/game/guide/ActionCtrl');
    // Tells whether the map is moving by comparing the screen position of field 1 a tenth of a
    // second apart.
    const scrolls = async () => {
      const before = await fieldPoint(game, 1);
      await game.advance({ seconds: 0.1 });
      return (await fieldPoint(game, 1)).x !== before.x;
    };
    await tapField(game, 1);
    // With no fields to cross, this just picks up the seed, which is then held at the edge.
    await dragOverFields(game, rose.name, []);
    await game.pointer('move', RIGHT_EDGE);
    expect(await scrolls()).toBe(true);

    if (ending === 'cut off') ActionCtrl.Instance.cutdownDrag();
    else await game.pointer(ending === 'lifted' ? 'up' : 'cancel', RIGHT_EDGE);
    // Leaves a moment for the end of the drag to take effect before the movement is measured.
    await game.advance({ seconds: 0.02 });
    expect([await scrolls(), game.modules.Field.isDragAction]).toEqual([false, false]);
  });

  test('a long shelf of flowers turns with the wheel and a swipe, and one pulled out at a slant is planted', async () => {
    const game = await farmer(withFlowers(...FLOWERS.slice(0, 8).map(({ id }) => id)));
    await tapField(game, 1);
    const { scrollView: shelf } = game.find(MainUIFarmingView).parts.ddscroll;
    const { point } = await game.waitFor(rose.name);
    await game.wheel(point, 90);
    await game.advance({ seconds: 0.3 });
    expect(shelf.offset).toBe(90);
    // Mostly sideways, 25 up for 90 across, so this counts as a swipe: it turns the shelf back to
    // near its start and leaves the bar open.
    await game.drag(point, { x: point.x + 90, y: point.y + 25 });
    expect([shelf.offset < 20, game.openViews().includes(BAR)]).toEqual([true, true]);

    // The other thumb has just moved the map, and rests.
    await game.pointer('down', { x: 600, y: 1000 }, 1);
    await game.pointer('move', { x: 600, y: 1020 }, 1);
    // Steeper, 40 up for 70 across, so this pulls the flower out of the shelf. The resting second
    // finger must not keep it from being planted on both fields.
    await game.drag(point, { x: point.x + 70, y: point.y + 40 }, await fieldPoint(game, 1), await fieldPoint(game, 2));
    expect(planted(game).slice(0, 2)).toEqual([rose.id, rose.id]);
    expect(game.openViews()).not.toContain(BAR);
  });

  test('the demonstration hands over to the field', async () => {
    const game = await farmer(withPlanted(rose.id, [3]));
    game.modules.CanDo.CheckAndDoAction(Jump.WaterWithDemo);
    await game.waitForView('ActionFieldSpineView');
    await game.advance({ seconds: 4.5 });
    // The button is still hidden after 4.5 seconds of the demonstration, so the tap that follows
    // has to wait for it.
    expect(await game.sees({ name: 'trueBtn' })).toBe(false);
    await game.tapNamed('trueBtn');
    await game.waitForView(PANEL);
    expect(selected(game)).toBe(3);
  });
});

test('the farming bar sorts, and every search looks through all flowers', async () => {
  const game = await farmer(withFlowers(rose.id, tulip.id, lily.id), owning({ [rose.id]: 2, [lily.id]: 5 }));
  const names = [rose.name, tulip.name, lily.name];
  // Reads the order from the screen: flowers in sight are sorted by their horizontal position, and
  // those out of sight drop out.
  const listed = async () => {
    const places = await Promise.all(
      names.map(async (name) => ((await game.sees(name)) ? [{ name, x: (await game.waitFor(name)).point.x }] : [])),
    );
    return places
      .flat()
      .sort((a, b) => a.x - b.x)
      .map(({ name }) => name);
  };
  await tapField(game, 1);
  // Fits an order by rising count, with 2 roses before 5 lilies. Sorting by rarity then brings the
  // lily to the front.
  expect(await listed()).toEqual([tulip.name, rose.name, lily.name]);
  await game.tapText('拥有数量');
  await game.tapText('稀有度');
  expect((await listed())[0]).toBe(lily.name);

  // The first search leaves out the first character of the name, so matches must also be found
  // inside a name. The second looks for a flower that the first had hidden, which works only if
  // each search starts from the full list.
  for (const [text, found] of [
    [rose.name.slice(1), [rose.name]],
    [tulip.name.slice(0, 2), [tulip.name]],
    ['梅', []],
  ] as const) {
    await game.type({ name: 'search' }, text);
    expect(await listed()).toEqual(found);
  }
  await game.tapNamed('reset');
  expect(await listed()).toHaveLength(3);
});

test('missed news changes the fields, and nothing that the player is doing', async () => {
  const game = await farmer(withPlanted(rose.id, [1, 2]), withPlanted(tulip.id, [3], 600), withFlowers(daisy.id));
  game.allowErrors(/building\.unlock/);
  // Keeps the purchase of field 7 open for seven seconds while the fields change on both sides.
  game.server.faults.delay('building.unlock', 7000);
  await tapField(game, 7);
  await game.tapText(/^(确定|解锁)$/, { within: 'UnLockTipView' });
  // Plants on the server without any action by the client, which still shows a rose in field 2 and
  // a tulip in field 3.
  game.onServer(withPlanted(daisy.id, [2, 3], 900));
  await tapField(game, 1);
  // What the panel shows for field 1, to be compared once the news has come in. Nothing about that
  // field changes, so neither may the texts.
  const frame = game.texts(PANEL);
  await game.advance({ seconds: 7 });
  game.modules.Field.AddMsgData(daisy.id, 4);
  await game.advance({ seconds: 6 });
  expect([selected(game), game.texts(PANEL)]).toEqual([1, frame]);
  // Fields 2 and 3 took over the server's daisies, field 4 holds the one planted here, and the
  // seventh entry is the field just bought.
  expect(planted(game)).toEqual([rose.id, daisy.id, daisy.id, daisy.id, 0, 0, 0]);
  await assertAgreement(game);
  // The same tap opened the purchase question before; now the field is owned and bare, so the
  // planting bar opens.
  await tapField(game, 7);
  expect(game.openViews()).toContain(BAR);
});

test('a field for sale is bought, and a locked one says why it is not', async () => {
  const game = await farmer();
  await tapField(game, 30);
  await game.waitFor(/级后可以开垦/);
  await tapField(game, 7);
  await game.tapText(/^(确定|解锁)$/, { within: 'UnLockTipView' });
  expect(game.bagCount(COIN)).toBe(SETTLED.gold - sample.row('field_unlock_config', 7).buy_price);
  await tapField(game, 7);
  expect(game.openViews()).toContain(BAR);
});

describe('water', () => {
  const HOUR = 3600;
  const WATER_PURCHASE = Function_ID.BuyWaterCostBunus_1008;

  // Skips the rest of today and then the given seconds of the next day. At 10:00, a time of 15
  // hours makes 14 + 15 = 29 hours, which ends at 15:00 tomorrow.
  async function skipToTomorrow(game: Game, timeOfDay: number): Promise<void> {
    await game.skip({ seconds: 24 * HOUR - game.client.ZqCore.timer.getTodayTimePast() + timeOfDay });
  }

  test('spending at any moment around a regeneration step leaves client and server alike', async () => {
    const fields = Array.from({ length: 16 }, (_, index) => index + 1);
    const game = await farmer(withPlanted(rose.id, fields), withWater(20));
    const { Field, User } = game.modules;
    for (const fieldId of fields) {
      // From two seconds before the step to two after it, in quarters.
      const wait = User.water.GetCountDownTime() - game.client.ZqCore.now - 2;
      game.world.clock.pass(wait * 1000);
      // Field 1 is watered 1.75 seconds before the step, field 8 right on it and field 16 two
      // seconds after.
      await game.advance({ seconds: fieldId / 4 });
      Field.AddDragWaterMsg(fieldId);
      await game.advance({ seconds: 2.1 });
      game.bagCount(WATER);
    }
    expect(game.requests('plant.water')).toHaveLength(fields.length);
  });

  test('a free claim whose hours end while the view is open asks before it charges', async () => {
    const game = await farmer();
    await skipToTomorrow(game, game.modules.User.water.free1.time2 - 60);
    await openWaterView(game);
    const { point } = await game.waitFor('领取');
    game.world.clock.pass(120_000);
    // Uses the point found while the claim was still free. The clock has since gone from one
    // minute before the end of the hours to one minute after it, so the tap must bring up the
    // question and send nothing.
    await game.tapAt(point);
    await game.waitFor('补领吗？');
    expect(game.requests('game.receiveWater')).toEqual([]);
  });

  test('without any, its tip opens and nothing is sent; the countdown refills it in step with the server', async () => {
    const game = await farmer(withPlanted(rose.id, [1]), withWater(0));
    await tapField(game, 1);
    await game.tapText('浇水');
    await game.waitForView('PropTipView');
    expect(game.requests('plant.water')).toEqual([]);

    await game.tapText('前往');
    await game.waitFor('后可回复1点');
    // One drop must come back within 61 seconds.
    await game.waitFor(/当前水滴：1\//, 61);
    expect(game.bagCount(WATER)).toBe(1);
    await game.tapNamed('close', { within: 'WaterInfoView' });
    // Back at the field, one drop is needed and one is there, so watering works again without
    // choosing the field anew.
    await game.waitFor('1/1');
    await game.tapText('浇水');
    expect(game.bagCount(WATER)).toBe(0);
  });

  test('a button that waits for its answer takes no second tap, and works again after a refusal', async () => {
    const game = await farmer();
    game.allowErrors(/game\.receiveWater|1010/);
    await skipToTomorrow(game, game.modules.User.water.free1.time2 - 60);
    await openWaterView(game);
    for (const [caption, cost] of [
      ['购买', priceOf(WATER_PURCHASE)],
      ['领取', 0],
    ] as const) {
      const before = game.bagCount(GEM);
      game.server.faults.fail('game.receiveWater');
      game.server.faults.delay('game.receiveWater', 1500);
      // The taps come about a second apart and the first answer takes 1.5 seconds, so the second
      // tap falls into the wait and is ignored. The third comes after the refusal and goes
      // through.
      for (let taps = 0; taps < 3; taps++) {
        await game.tapText(caption);
        await game.advance({ seconds: 1 });
      }
      await closeReward(game);
      // The refused attempt costs nothing, so the price is paid once for the purchase and not at
      // all for the claim.
      expect(before - game.bagCount(GEM)).toBe(cost);
    }
    // Two captions with two requests each: the refused one and the one that worked.
    expect(game.requests('game.receiveWater')).toHaveLength(4);
  });

  test('a free claim waits for the purchase before it, and a purchase at a risen price is not made', async () => {
    const game = await farmer();
    await skipToTomorrow(game, game.modules.User.water.free1.time2 - 600);
    await openWaterView(game);
    const [{ point: buy }, { point: claim }] = [await game.waitFor('购买'), await game.waitFor('领取')];
    game.server.faults.delay('game.receiveWater', 500, Infinity);
    // The three taps fall within a quarter of a second, before the first answer after half a
    // second, so the claim and the second purchase both have to wait.
    for (const point of [buy, claim, buy]) {
      await game.tapAt(point);
      await game.advance({ seconds: 0.08 });
    }
    await game.advance({ seconds: 2 });
    // The purchase goes first and the claim second. The other purchase was tapped at the old
    // price, which the first one raised, so it is never sent.
    expect(game.requests('game.receiveWater')).toEqual([
      [2, 0],
      [1, 1],
    ]);
    expect(game.texts('WaterInfoView')).toEqual(expect.arrayContaining(['已领取', '15']));
  });

  test('it is bought at a rising price, watched for, and claimed free or late', async () => {
    const game = await farmer();
    // The second window, when the first is over.
    await skipToTomorrow(game, 15 * HOUR);
    await game.reload();
    const before = game.bagCount(WATER);
    const take = async (...captions: string[]) => {
      for (const caption of captions) await game.tapText(caption);
      await closeReward(game);
    };
    await openWaterView(game);
    // Opens the question about a late claim and declines it. Had this cost anything, the sum of
    // gems below would not come out.
    await game.tapText('补领');
    await game.tapText('取消');
    // Two purchases, one video, the free claim of the current window, and the late claim of the
    // first, which has to be confirmed.
    for (const captions of [['购买'], ['购买'], ['观看'], ['领取'], ['补领', '确定']]) await take(...captions);
    // Takes the fourth and fifth cells of the first entry as the amount of a claim and the fee for
    // a late one, with 0 where a cell is missing.
    const [[, , , free = 0, lateFee = 0] = []] = cellNumbers(sample.row('globalconfig', 'globalconfig_4').neirong2);
    const watched = amountIn(sample.row('globalconfig', 'globalconfig_5').neirong2);
    const bought = amountIn(sample.row('purchase_frequency', `${WATER_PURCHASE}#1`).reward);
    const spent = priceOf(WATER_PURCHASE) + priceOf(WATER_PURCHASE, 2) + lateFee;
    // A late claim yields as much as a free one, hence twice that amount; the difference lies in
    // the fee, which is part of the gems spent.
    expect(game.bagCount(WATER) - before).toBe(2 * bought + watched + 2 * free);
    expect(SETTLED.diamonds - game.bagCount(GEM)).toBe(spent);
    expect(game.texts('WaterInfoView').filter((text) => text === '已领取')).toHaveLength(2);
  });
});
