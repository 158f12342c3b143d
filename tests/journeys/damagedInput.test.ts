/*
 * Feeds the game damaged or incomplete data at each place where it comes in from outside: item
 * strings, home layouts, server answers, socket frames, host messages and local saves. fast-check
 * generates the damage from a fixed seed, mixing plausible values with nonsense so that some of it
 * gets past the first checks. Logging an error is acceptable, so most tests allow or clear what
 * was logged, then check that figures are still numbers and let RandomPlay go on playing. Errors
 * have to be cleared before that last stage, or the damage itself would count against it.
 */
import { STARTER } from '@content/flowers/catalogue';
import { HOUSE_KEY, QUICK_HOUSE } from '@content/guildeco/catalogue';
import { Scene } from '@content/map/layout';
import { layoutText } from '@server/rules/layouts';
import { withFlowers } from '@tests/harness/arrange/flowers';
import { beginner } from '@tests/harness/arrange/guide';
import { withOwnGuild } from '@tests/harness/arrange/guild';
import { wealthyPlayer } from '@tests/harness/arrange/wealthy';
import { FakeHost } from '@tests/harness/FakeHost';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { RandomPlay } from '@tests/harness/monkey/RandomPlay';
import { owning, settledPlayer } from '@tests/harness/players';
import { openGuild } from '@tests/harness/steps/guild';
import { changeMap } from '@tests/harness/steps/map';
import fc from 'fast-check';
import { expect, it, vi } from 'vitest';
import { Storage_key } from '@/base/StorageUtil';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import { HouseOpenType } from '@/game/guildeco/guildecoApi';
import { SDKMessageKind } from '@/net/sdk/SDKMessage';
import { Wss_NotifyType } from '@/net/socket/WssEnums';

/**
 * Shared by the generated samples and the random play, so that a failing run can be repeated with
 * the same input.
 */
const SEED = 1;
const ACTIONS_AFTERWARDS = 150;

/**
 * Texts that number parsing treats in different ways: Number turns '' and ' ' into 0 and 'x' into
 * NaN, parseInt stops '1e9' at 1, and the twenty nines are beyond the safe integers.
 */
const oddNumber = fc.constantFrom('', '0', '-1', '1.5', '1e9', 'NaN', 'Infinity', '99999999999999999999', 'x', ' ');
const anyText = fc.oneof(oddNumber, fc.string({ unit: 'binary' }), fc.json());
/**
 * JSON.stringify drops a property that is undefined, so this value also produces messages in which
 * a field is missing.
 */
const anyValue = fc.oneof(fc.jsonValue({ maxDepth: 2 }), fc.integer({ min: -2, max: 30 }), fc.constant(undefined));

function samples<T>(arbitrary: fc.Arbitrary<T>, numRuns: number): T[] {
  return fc.sample(arbitrary, { seed: SEED, numRuns });
}

/** Whole, or cut off anywhere. */
function maybeCut(texts: fc.Arbitrary<string>): fc.Arbitrary<string> {
  // The remainder keeps the cut within the text, both ends included. For 'abcd' and 7 it is 7 % 5
  // = 2, which leaves 'ab'; a remainder of 0 leaves an empty text.
  const cut = fc.tuple(texts, fc.nat()).map(([text, at]) => text.slice(0, at % (text.length + 1)));
  // With weight 4 against the default of 1, about four texts in five stay whole and reach the code
  // behind the parser.
  return fc.oneof({ arbitrary: texts, weight: 4 }, cut);
}

function anyValues(...names: readonly string[]): Record<string, typeof anyValue> {
  return Object.fromEntries(names.map((name) => [name, anyValue]));
}

function joined(field: fc.Arbitrary<unknown>, separator: string): fc.Arbitrary<string> {
  return fc.array(field, { maxLength: 5 }).map((fields) => fields.join(separator));
}

/** Whatever the damage has logged, no error follows from it, and the map is still there. */
async function expectPlayable(game: Game): Promise<void> {
  // Gives delayed effects of the damage time to show before the random play starts.
  await game.advance({ seconds: 4 });
  await new RandomPlay([game], SEED).play(ACTIONS_AFTERWARDS, { compares: false });
}

/** Takes the errors logged so far off the record: to log one is a fair answer to damage. */
function forgiveErrors(game: Game): void {
  // Empties the array in place, so that whoever else holds it sees the lines gone too.
  game.platform.console.lines.length = 0;
}

it('skips damaged item strings, and keeps the bag countable', async () => {
  const game = await startGame({ player: wealthyPlayer });
  const { PropUtil } = await import('@/game/items/PropUtil');
  const itemIds = game.server.tables.rows('items').map(({ id }) => id);
  // Real ids are mixed in so that many fields pass the item lookup and the damage reaches the
  // counting.
  const field = fc.oneof(fc.constantFrom(...itemIds), fc.nat(9), oddNumber);
  const itemString = fc.oneof(joined(field, '#'), anyText);

  // Each value of each parsed item must be a safe integer. A text from which nothing can be parsed
  // passes, because every is true for an empty list.
  const isWhole = (text: string) =>
    PropUtil.GetPropCount_ByString_Total(text).every((item) => Object.values(item).every(Number.isSafeInteger));
  fc.assert(fc.property(joined(itemString, ';'), isWhole), { seed: SEED, numRuns: 1000 });

  for (const reward of samples(fc.array(itemString), 60)) {
    PropUtil.ShowRewardPanel_AddBag(reward);
    await game.advance({ seconds: 0.05 });
  }
  // Collects the offending ids instead of checking one by one, so that a failure names them.
  expect(itemIds.filter((id) => !Number.isFinite(PropUtil.getItemCount_ByItemId(id)))).toEqual([]);
  forgiveErrors(game);
  game.allowErrors(/找不到item配置/);
  await expectPlayable(game);
});

it('enters a home whatever its layout holds', async () => {
  const game = await startGame({ player: settledPlayer });
  game.allowErrors(/Skipped .*layout/);
  const houseItemId = fc.constantFrom(...game.server.tables.rows('house_item').map(({ id }) => id));
  const word = fc.oneof(fc.nat(3), fc.nat(120), fc.nat(0xffff));
  // Naming houseItemId twice makes about two units in three refer to an existing item, while the
  // rest get an arbitrary number.
  const unit = fc.record({ no: word, id: fc.oneof(houseItemId, houseItemId, word), x: word, y: word, type: fc.nat(6) });
  // Eight layouts have the right form, apart from odd values and cuts, and three are arbitrary
  // text.
  const layouts = [...samples(maybeCut(fc.array(unit, { minLength: 20 }).map(layoutText)), 8), ...samples(anyText, 3)];

  for (const layout of layouts) {
    // The layout must be in place before the map changes, since it is entering the home that puts
    // it to the test.
    game.modules.Home.HomeData.Deco = layout;
    await changeMap(game, Scene.Spring.map);
    // Waits for the old map to go first. Without this step the next wait could be met at once by
    // the map that is being left.
    await game.until('the curtain', async () => !(await game.isPlaying()));
    await game.until('the map', () => game.isPlaying());
    await new RandomPlay([game], SEED).play(20, { compares: false });
  }
});

it('takes for empty what the server leaves out', async () => {
  const [rose] = STARTER.flowers;
  const planted: Arrangement = (_, ctx) => {
    ctx.call('guild.enableHouse', QUICK_HOUSE.id, HouseOpenType.Item);
    ctx.call('guild.plant', QUICK_HOUSE.id, `1#${rose.id};2#0;3#0;4#0`);
  };
  // The arrangement that plants stands last, because it relies on the guild, the flower and the
  // key set up before it.
  const player = [settledPlayer, withOwnGuild(), withFlowers(rose.id), owning({ [HOUSE_KEY]: 1 }), planted];
  const game = await startGame({ player });
  const { server } = game;
  // Taken before the spy replaces the method, since the mock would otherwise call itself without
  // end. The binding keeps the server as its this.
  const answer = server.handleHttp.bind(server);
  vi.spyOn(server, 'handleHttp').mockImplementation(async (request) => {
    const response = await answer(request);
    if (!request.url.includes('/api')) return response;
    // Renaming a key hides the field and leaves the JSON valid: "rareNum":5 becomes "_":5. Several
    // such keys in one object do no harm, as parsing keeps the last.
    const text = new TextDecoder().decode(response.body).replaceAll(/"(rareNum|eReward|mainTaskInfo)":/g, '"_":');
    return { ...response, body: new TextEncoder().encode(text) };
  });
  await openGuild(game);
  await game.tapNamed('zhongzhi');
  await game.tapText(QUICK_HOUSE.name);
  await game.waitFor('我');
  await game.open('GuildGiftView');
  expect(game.modules.Guild.HasGiftDraw).toBe(true);
  server.dropSockets();
  await game.idle(10);
  expect(game.requests('game.init')).not.toEqual([]);
});

it('plays on after damaged socket frames', async () => {
  const game = await startGame({ player: wealthyPlayer });
  const notifyType = fc.constantFrom(...Object.values(Wss_NotifyType));
  const data = fc.record({
    ...anyValues('level', 'vipLevel', 'FightingChange', 'redDotType', 'serverTime'),
    notifyType,
    bonusesData: fc.oneof(
      anyValue,
      fc.array(fc.record({ bonusesId: fc.nat(12), ...anyValues('bonuses', 'bonusesLimit') })),
    ),
    mainTaskInfo: fc.oneof(anyValue, fc.record(anyValues('id', 'taskId', 'curCnt', 'needCnt', 'status'))),
  });
  // Listing notify twice gives it two messages in three, as it is the kind that uses the generated
  // data.
  const message = fc.record({ msgType: fc.constantFrom('notify', 'notify', 'game.ping'), data });
  const relayData = fc.oneof(anyText, fc.stringMatching(/^\d{6}$/), fc.nat());
  // Builds a relay line whose first field is the type directly followed by the user's id. For user
  // 42, the values 3, 1, 7 and 'x' become '342|1|7|x'.
  const relay = fc
    .tuple(fc.nat(9), fc.nat(3), fc.oneof(fc.nat(game.userId), oddNumber), relayData)
    .map(([type, ...rest]) => [`${type}${game.userId}`, ...rest].join('|'));
  const frames = {
    msg: fc.oneof(anyText, maybeCut(message.map((each) => JSON.stringify(each)))),
    chat: fc.oneof(anyText, maybeCut(relay)),
  };

  for (const kind of ['msg', 'chat'] as const) {
    for (const frame of samples(frames[kind], 800)) {
      game.server.sendFrame(game.userId, kind, frame);
      // Lets the game run between two frames without moving the clock on.
      await game.advance({ seconds: 0 });
    }
  }
  await game.advance({ seconds: 4 });
  forgiveErrors(game);
  const { User, Bonus } = game.modules;
  // Ids 0 to 29 take in the range 0 to 12 that the generated bonus entries use.
  const bonuses = Array.from({ length: 30 }, (_, id) => Bonus.GetBonusTotalValue(id));
  const figures = [User.userInfo.level, User.VipLevel, game.client.ZqCore.now, ...bonuses];
  // Number.isFinite does not convert, so a figure that was taken over as text is caught here just
  // like NaN.
  expect(figures.filter((figure) => !Number.isFinite(figure))).toEqual([]);
  await expectPlayable(game);
});

it('plays on after damaged messages of the host app', async () => {
  const host = new FakeHost();
  const game = await startGame({ host, enter: false });
  await game.enterGame();
  const small = fc.oneof(fc.nat(12), anyValue);
  const result = fc.oneof(fc.record({ subcmd: fc.oneof(fc.nat(12), fc.nat(110)), data: anyValue }), anyValue);
  const json = fc.record({ reqid: small, cmd: fc.nat(6), code: small, result }).map((each) => JSON.stringify(each));
  // Damage happens on two layers: the JSON may be cut before it is encoded, and the encoded text
  // may be cut again when the messages are sampled below.
  const encoded = fc.oneof(maybeCut(json), anyText).map((text) => Buffer.from(text).toString('base64'));
  // The empty kind stands beside the known ones to cover a message that names none of them.
  const kind = fc.constantFrom(...Object.values(SDKMessageKind), '');

  for (const message of samples(fc.tuple(kind, fc.oneof(maybeCut(encoded), anyText)), 2000))
    host.deliverText(...message);
  await game.advance({ seconds: 0.1 });
  forgiveErrors(game);
  await expectPlayable(game);
});

it.each([
  { name: 'a newcomer', player: [] },
  { name: 'a beginner', player: [beginner] },
])('starts with damaged local saves: $name', async ({ player }) => {
  const game = await startGame({ player, enter: false });
  // Each key is tried without a number, with 1 and with 2. For a key K and user 42 that gives
  // K_42, K1_42 and K2_42.
  const ownKeys = Object.values(ZqLocalSaveKey).flatMap((key) => ['', 1, 2].map((id) => `${key}${id}_${game.userId}`));
  const keys = [...ownKeys, Storage_key.Setting_Music, Storage_key.Setting_Sound_Effect];

  for (const text of ['x', '-1', '1.5', ...samples(anyText, 1)]) {
    // The same text goes into all the saves before the reload, so that the game starts with the
    // whole set damaged at once.
    for (const key of keys) game.platform.storage.set(key, text);
    await game.reload();
    // A step parsed from 'x' could become NaN, so this is checked right after the start, before
    // the random play moves anything on.
    expect(game.modules.Rookie.CurrentRookieStep).not.toBeNaN();
    await new RandomPlay([game], SEED).play(20, { compares: false });
  }
});
