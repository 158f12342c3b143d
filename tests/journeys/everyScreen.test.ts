// What must hold on every screen. The screens are those of `everyScreen`, so a new one is covered by being there.
import { inspect } from 'node:util';
import { allGuilds, guildOf } from '@server/rules/guilds';
import { sociablePlayer, visitedByFriends } from '@tests/harness/arrange/sociable';
import { type Game, startGame } from '@tests/harness/Game';
import type { Arrangement } from '@tests/harness/Hands';
import { isReachable, touchTargets } from '@tests/harness/monkey/touchTargets';
import type { ViewName } from '@tests/harness/Probe';
import { screensOf } from '@tests/harness/screensOf';
import { tapBlank } from '@tests/harness/steps/items';
import { expect, it } from 'vitest';
import { ViewType } from '@/ui/ViewType';

const LONG_TEST = { timeout: 400_000 };
/**
 * Matches the name of a server call, such as guild.checkPassword, so that one fault covers
 * whatever a screen asks for.
 */
const ANY_CALL = /^\w[\w.]*$/;
const TIMEOUT_SECONDS = 5;

/**
 * Gives the opened view itself, whose node is used further down, or something falsy when it is not
 * open.
 */
const viewOf = (game: Game, view: ViewName) => game.modules.UI.checkIsOpened(ViewType[view]);

async function open(game: Game, view: ViewName, params: unknown): Promise<void> {
  // Returns after a fixed pause instead of waiting for the view, since some screens cannot finish
  // opening while requests fail.
  game.client.probe.open(view, params);
  await game.idle(0.6);
}

async function closeAll(game: Game): Promise<void> {
  const { UI } = game.modules;
  for (const opened of UI.openedViews) UI.CloseView(opened.GetViewType(), true);
  await game.idle(0.1);
}

/** Its close button or else its backdrop, after whatever has come up over it. */
async function tapWayOut(game: Game, view: ViewName): Promise<void> {
  // Up to three taps, because a message may lie on top and take the first ones. It stops as soon
  // as the view is gone.
  for (let taps = 0; taps < 3 && viewOf(game, view); taps++) {
    // Searched from the end of the list, so of several close buttons the one listed last wins,
    // provided nothing covers it.
    const button = touchTargets(game)
      .reverse()
      .find((each) => /^close/i.test(each.node.name) && isReachable(game, each));
    await (button ? game.tapAt(button.point) : tapBlank(game));
    await game.idle(0.4);
  }
}

function logOf(game: Game): string {
  // Problems noted by the server are included, so both sides of a call are searched. Objects are
  // printed to full depth, as inspect would otherwise shorten nested ones to [Object] and hide
  // what they hold.
  const values = [...game.platform.console.lines.flatMap((line) => line.values), ...game.world.serverProblems];
  return values.map((value) => (typeof value === 'string' ? value : inspect(value, { depth: null }))).join('\n');
}

it.each(['refused', 'lost'])('a screen closes by a tap when its opening requests are %s', LONG_TEST, async (fate) => {
  const game = await startGame({ player: sociablePlayer });
  const screens = await screensOf(game);
  const { faults } = game.server;
  // Set after the game has started and the screens are known, so the faults strike the requests of
  // the screens, not the login.
  if (fate === 'refused') faults.fail(ANY_CALL, undefined, Infinity);
  else faults.lose(ANY_CALL, Infinity);

  const asking: ViewName[] = [];
  for (const [view, params] of screens) {
    // Faults met before opening. If the number has grown afterwards, the screen asked for
    // something and is worth testing.
    const mishaps = faults.met.length;
    await open(game, view, params);
    if (faults.met.length > mishaps) {
      asking.push(view);
      // A lost request fails only after its timeout, so the screen gets that long to react before
      // it is tapped.
      if (fate === 'lost') await game.idle(TIMEOUT_SECONDS);
      await tapWayOut(game, view);
      // A soft check lets the loop go on and report every stuck screen in one run.
      expect.soft(Boolean(viewOf(game, view)), `${view} is stuck`).toBe(false);
    }
    await closeAll(game);
  }
  // Guards against a run in which no fault struck, where the loop would have checked nothing.
  expect(asking).toEqual(expect.arrayContaining(['FriendView', 'EmailView', 'TradeView']));
});

/** A tag, an entity and what a careless replacement would expand, after a letter that no other text has. */
const MARKUP = 'Ж<b>&lt;$&{0}';

/** Everybody else's every text is markup, whether or not the rules for names would let it through. */
const amongPranksters: Arrangement = (_player, ctx) => {
  // Written straight into the server's state, past the calls that would check a name.
  for (const userId of ctx.userIds)
    Object.assign(ctx.other(userId).player.profile, { name: MARKUP, signature: MARKUP });
  for (const guild of allGuilds(ctx)) Object.assign(guild, { name: MARKUP, notice: MARKUP });
};

/** The texts with a prankster's words, on the screen or not. A long one may have been cut short. */
function pranksUnder(
  game: Game,
  top = game.client.engine.director.root,
): { path: string; text: string; isLiteral: boolean }[] {
  // Taken from the running game's engine, since instanceof works only with the very class its
  // nodes were made from.
  const { TextDrawable } = game.client.engine;
  // Accepts the whole markup with anything after it, or a cut one: 'Ж<b…' loses its ellipsis, and
  // 'Ж<b' is a beginning of the markup. If the entity was decoded, the text is no such beginning
  // and fails.
  const isStart = (rest: string) => rest.startsWith(MARKUP) || MARKUP.startsWith(rest.replace(/(…|\.\.\.).*/s, ''));
  return [...top.walk()].flatMap((node) => {
    const { drawable } = node;
    const text = drawable instanceof TextDrawable ? drawable.plainText : '';
    const rests = [...text.matchAll(/Ж/g)].map(({ index }) => text.slice(index));
    // A lone marker letter would pass as a beginning too, although it may mean that the rest was
    // swallowed as a tag, so it is ruled out.
    return rests.length > 0
      ? { path: node.path, text, isLiteral: rests.every((rest) => rest !== 'Ж' && isStart(rest)) }
      : [];
  });
}

it('what other players wrote shows as they wrote it, on every screen and one tap beyond', LONG_TEST, async () => {
  const game = await startGame({ player: [...sociablePlayer, amongPranksters, visitedByFriends(MARKUP)] });
  const { Home } = game.modules;
  const expectLiteral = (where: string) =>
    expect
      .soft(
        pranksUnder(game).filter(({ isLiteral }) => !isLiteral),
        where,
      )
      .toEqual([]);

  const showing: ViewName[] = [];
  for (const [view, params] of await screensOf(game)) {
    const calls = game.server.requests.length;
    await open(game, view, params);
    expectLiteral(view);
    const node = viewOf(game, view)?.node;
    // Looks below the view's own node, as names on the map behind it would otherwise make every
    // screen count as showing some.
    const isShowing = node !== undefined && pranksUnder(game, node).length > 0;
    if (isShowing) showing.push(view);
    // One of each kind, since the rows of a list share their label.
    const targets = new Map(touchTargets(game).map(({ label, point }) => [label, point]));
    // Tapping everything everywhere would take too long, so screens that neither show such texts
    // nor asked the server are skipped.
    for (const [label, point] of isShowing || game.server.requests.length > calls ? targets : []) {
      if (/backdrop|close/.test(label)) continue;
      await game.tapAt(point);
      await game.idle(0.4);
      // A tap may lead to another place, which must have loaded before texts are read or views
      // closed.
      await game.until('the map', () => game.isPlaying());
      expectLiteral(`${view} after a tap on ${label}`);
      // Reopened after every tap, so that each target is tried from the same starting point and
      // its stored position still fits.
      await closeAll(game);
      await open(game, view, params);
    }
    await closeAll(game);
  }
  // Without this, screens that lost their texts altogether would pass as literal.
  expect(showing).toEqual(expect.arrayContaining(['ChatContentView', 'FriendView', 'GuildView', 'TradeLogView']));

  const hostId = game.onServer((_, ctx) => ctx.neighbourIds[50] ?? 0);
  for (const go of [() => Home.req_visit(hostId), () => Home.req_enterGuildHome()]) {
    void go();
    await game.idle(4);
    expectLiteral('another home');
  }
});

it('no screen and no failure writes a token or a password to the log', LONG_TEST, async () => {
  const password = '730915';
  // Set on the server for the player's own guild, so the password exists before any screen is
  // opened.
  const withPassword: Arrangement = (_player, ctx) => ctx.call('guild.setPassword', guildOf(ctx).id, password);
  const game = await startGame({ player: [...sociablePlayer, withPassword] });
  const { faults, settings } = game.server;
  const screens = await screensOf(game);
  const { GuildRequest } = await import('@/game/guild/GuildRequest');
  const { GameCtrl } = await import('@/launcher/GameCtrl');
  const guildId = game.onServer((_, ctx) => guildOf(ctx).id);
  for (const [view, params] of screens) {
    await open(game, view, params);
    await closeAll(game);
  }
  void game.modules.Home.req_enterGuildHome();
  await game.idle(4);

  const request = new GuildRequest();
  // The first entry does nothing, so the calls also run once without a fault. The others cover a
  // refusal, a server error, a broken connection and silence.
  const mishaps = [
    () => {},
    () => faults.fail(ANY_CALL, undefined, Infinity),
    () => faults.fail(ANY_CALL, { status: 500 }, Infinity),
    () => faults.fail(ANY_CALL, 'disconnect', Infinity),
    () => faults.lose(ANY_CALL, Infinity),
  ];
  for (const strike of mishaps) {
    strike();
    // Refused before the open ones are dropped, so that reconnecting fails as well and gets
    // logged.
    faults.refuseSockets();
    game.server.dropSockets();
    // Sent twice without waiting, so a second identical call meets the first while it is still
    // open.
    for (const _twice of [1, 2]) void request.req_setHomePassword(guildId, password);
    void request.req_checkHomePassword(guildId, password);
    // One second beyond the timeout, so even lost calls have failed and written their messages
    // before the faults are cleared.
    await game.idle(TIMEOUT_SECONDS + 1);
    faults.clear();
    // Time to reconnect, so the next mishap strikes a working game.
    await game.idle(TIMEOUT_SECONDS);
  }

  const lines = logOf(game).split('\n');
  // Shows that the password calls were logged at all. An empty log would satisfy the check below
  // without proving anything.
  expect(lines.some((line) => line.includes('guild.checkPassword'))).toBe(true);
  const secrets = [
    password,
    GameCtrl.Instance.account.token ?? '',
    ...Object.values(settings.devLogin),
    settings.signSuffix,
  ];
  // Reports at most five lines, which keeps a failure readable when a secret turns up in many.
  expect(lines.filter((line) => secrets.some((secret) => line.includes(secret))).slice(0, 5)).toEqual([]);
});
