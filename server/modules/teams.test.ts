import { BRICK, BUILD_TARGETS, FREE_SPIN, PARTNER_GIFT, SOLO_POINTS } from '@content/teams/catalogue';
import { cellsAt, MULTIPLIERS } from '@content/teams/wheel';
import { expect, it } from 'vitest';
import { JoinStatus, TeamAnswer } from '@/game/activity/teams/teamsApi';
import { SECONDS_PER_DAY } from '../rules/calendar';
import { befriend } from '../rules/friends';
import { formTeam } from '../rules/teams';
import { TestServer } from '../testing/TestServer';

const { Yes, No } = TeamAnswer;
const SPIN = 'teamUp.rotateTurntable';
/**
 * Reward rows go by tens per team slot, then by stage: the second stage of slot 2 is 2_102_011 +
 * 10 + 1 = 2_102_022.
 */
const FIRST_BUILD_REWARD = 2_102_011;
const FIRST_SOLO_STEP = 2_101_001;

/**
 * Both players are put on the last main step, which opens the feature. A player who logs in later
 * without this is still locked out.
 */
async function start() {
  const server = await TestServer.start();
  const [ann, bob] = [await server.login('ann'), await server.login('bob')];
  for (const player of [ann, bob]) {
    player.edit(({ mainTask }, { tables }) => {
      mainTask.id = tables.rows('taskmain').at(-1)?.id ?? 0;
    });
  }
  return { server, ann, bob };
}

it('forms a team only on an invitation that stands, between people who know each other and have room', async () => {
  const { server, ann, bob } = await start();
  const newcomer = await server.login('cat');
  expect(await newcomer.attempt('TeamUp.invite', ann.userId, Yes)).toBe('Locked');
  // Both have room, but they are neither friends nor in one guild.
  expect(await ann.attempt('TeamUp.invite', bob.userId, Yes)).toBe('CannotInvite');
  ann.edit((_, ctx) => [bob, newcomer].map(({ userId }) => befriend(ctx, userId)));
  // The array runs in order against the same state. Ann cannot invite herself, nor the newcomer,
  // for whom the feature is locked, and 2 is no valid answer. A second invitation is refused while
  // the first stands, and the inviter cannot accept it herself. Her `No` withdraws it, so Bob
  // finds nothing to accept.
  expect([
    await ann.attempt('TeamUp.invite', ann.userId, Yes),
    await ann.attempt('TeamUp.invite', newcomer.userId, Yes),
    await ann.attempt('TeamUp.invite', bob.userId, 2),
    await ann.attempt('TeamUp.invite', bob.userId, Yes),
    await ann.attempt('TeamUp.invite', bob.userId, Yes),
    await ann.attempt('TeamUp.applyHandle', bob.userId, Yes),
    await ann.attempt('TeamUp.invite', bob.userId, No),
    await bob.attempt('TeamUp.applyHandle', ann.userId, Yes),
  ]).toEqual([
    'CannotInvite',
    'CannotInvite',
    'BadArguments',
    'ok',
    'CannotInvite',
    'NoSuchInvitation',
    'ok',
    'NoSuchInvitation',
  ]);

  await ann.call('TeamUp.invite', bob.userId, Yes);
  expect((await bob.call('redDot.getRedDot')).teamUp).toBe(1);
  // Four teams fill Ann's slots while her invitation to Bob still stands, which makes it
  // worthless.
  ann.edit((_, ctx) => ctx.neighbourIds.slice(0, 4).map((userId) => formTeam(ctx, userId)));
  expect(await bob.attempt('TeamUp.applyHandle', ann.userId, Yes)).toBe('NoSuchInvitation');
  expect((await bob.call('TeamUp.friendList')).friendList).toEqual([
    { friendId: ann.userId, status: JoinStatus.NotInvitable },
  ]);
});

it('has neighbours accept and apply, and accepts all of them only as far as they fit', async () => {
  const { server, ann } = await start();
  const [friendId = 0, ...others] = ann.edit((_, { neighbourIds }) => neighbourIds.slice(0, 6));
  ann.edit((_, ctx) => befriend(ctx, friendId));
  await ann.call('TeamUp.invite', friendId, Yes);
  // One second more than a neighbour takes to answer an invitation.
  server.advance(4);
  expect(server.standIn.neighbours.act('applyToBuild', ann.userId)).toBe(true);
  // One of these may just have applied through the habit, so only the missing ones are added, to
  // keep the list free of duplicates. There are then more applicants than the three free places.
  ann.edit(({ teamUp }) => teamUp.applicants.push(...others.filter((userId) => !teamUp.applicants.includes(userId))));
  const { newTeams } = await ann.call('TeamUp.applyHandleAll', Yes);
  // The friend who accepted has slot 1, so the newcomers get the remaining three.
  expect(newTeams.map(({ newTeam }) => newTeam.teamId)).toEqual([2, 3, 4]);
  expect((await ann.call('teamUp.teamInfo')).teamUpList[0]?.friendId).toBe(friendId);
  // `false` means that the habit was refused, here because the teams are full.
  expect(server.standIn.neighbours.act('applyToBuild', ann.userId)).toBe(false);
});

it('charges each spin but a free one, draws only what the wheel shows, and sends each gift once', async () => {
  const { ann, bob } = await start();
  expect(await ann.attempt(SPIN, bob.userId, 1)).toBe('NotTeammates');
  ann.edit((_, ctx) => formTeam(ctx, bob.userId));
  // Ann has no bricks yet, so these also show that the multiplier is checked before the payment.
  for (const ratio of [0, -1, 3, 2 ** 40]) expect(await ann.attempt(SPIN, bob.userId, ratio)).toBe('BadArguments');
  expect(await ann.attempt(SPIN, bob.userId, 1)).toBe('NotEnoughItems');

  ann.edit((_, { items }) => items.give(BRICK, 100_000));
  const seen = { score: 0, gifts: 0, free: 0 };
  let [ratio, wasFree] = [1, false];
  for (let spins = 0; spins < 100; spins++) {
    // While a free spin waits, any other multiplier is refused. The loop then leaves `ratio` as it
    // was, so the free spin is played at the value that won it.
    if (wasFree) expect(await ann.attempt(SPIN, bob.userId, ratio === 20 ? 1 : 20)).toBe('BadArguments');
    else ratio = MULTIPLIERS[spins % MULTIPLIERS.length] ?? 1;
    const { drom, addScore, isFree, friendDord, deltaItems } = await ann.call(SPIN, bob.userId, ratio);
    expect(cellsAt(ratio).map(([itemId, count]) => `${itemId}#${count}`)).toContain(drom);
    // A spin costs ten bricks times the multiplier, so 20 must show as -200, and a free one must
    // not show this entry.
    expect(deltaItems?.includes(`${BRICK}#${-10 * ratio}`)).toBe(!wasFree);
    expect([isFree === 1, friendDord.length > 0]).toEqual([drom === `${FREE_SPIN}#1`, drom === `${PARTNER_GIFT}#1`]);
    for (const index of [-1, 3])
      expect(await ann.attempt('teamUp.friendDordSelect', bob.userId, index)).toBe('NoGiftToSend');
    // Counts only the gifts that really went out. Each is sent before the next spin, so none pile
    // up.
    seen.gifts += Number((await ann.attempt('teamUp.friendDordSelect', bob.userId, 0)) === 'ok');
    seen.score += addScore;
    seen.free += isFree;
    wasFree = isFree === 1;
  }
  // Had no gift or no free spin turned up, the checks in the loop would have proved nothing about
  // them.
  expect(Math.min(seen.gifts, seen.free)).toBeGreaterThan(0);
  expect(bob.edit(({ mailbox }) => mailbox.mails.length)).toBe(seen.gifts);
  // Ann's spins appear on Bob's side as the friend's score and leave his own at 0.
  expect((await bob.call('teamUp.teamInfo')).teamUpList).toMatchObject([{ score: 0, friendScore: seen.score }]);
});

it('lets one person finish four houses on the bricks of fifteen orders a day', async () => {
  const { server, ann } = await start();
  let orders = 0;
  for (let slot = 1; slot <= 4; slot++) {
    server.standIn.neighbours.act('applyToBuild', ann.userId);
    const [partnerId = 0] = (await ann.call('teamUp.applyList')).appliedList;
    await ann.call('TeamUp.applyHandle', partnerId, Yes);
    for (let stage = 0; stage < BUILD_TARGETS.length; stage++) {
      const rowId = FIRST_BUILD_REWARD + 10 * (slot - 1) + stage;
      // Each round first tries to claim the stage, and spins only if that fails. The limit of 7 *
      // 15 = 105 orders covers all four houses together. Once it is used up the loops end, and the
      // final claim fails the test.
      while ((await ann.attempt('game.batchCommonProgressReward', [rowId])) !== 'ok' && orders < 7 * 15) {
        // A refused spin is taken to mean that the bricks have run out, so one more order is
        // delivered.
        if ((await ann.attempt(SPIN, partnerId, 1)) !== 'ok') {
          ann.edit((_, ctx) => ctx.announce('orderDone'));
          orders++;
        }
        // Longer than the partner waits before the answering spin, so its score counts before the
        // next try.
        server.advance(10);
      }
    }
  }
  expect(await ann.attempt('teamUp.bigReward')).toBe('ok');
});

it('pays each reward once, none beyond the last cycle, and starts afresh in a new week', async () => {
  const { server, ann, bob } = await start();
  const claimBuild = (player = ann) => player.attempt('game.batchCommonProgressReward', [FIRST_BUILD_REWARD]);
  const claimSolo = (cycle: number) => ann.attempt('game.progress', FIRST_SOLO_STEP, cycle);
  expect([await claimBuild(), await claimSolo(1)]).toEqual(['NotFinished', 'NotFinished']);
  ann.edit((_, ctx) => {
    // The whole score is put on Ann's side alone. The partners' own scores stay untouched.
    for (const userId of [bob.userId, ...ctx.neighbourIds.slice(0, 3)]) formTeam(ctx, userId).score = 1200;
    ctx.items.give(SOLO_POINTS, 5000);
  });
  expect(await ann.attempt('teamUp.bigReward')).toBe('NotFinished');
  // The first four digits of an id tell the groups apart: 2_102_011 gives 2102, a house reward,
  // while the solo steps give 2101 and are left out.
  const rows = ann.edit((_, { tables }) => tables.rows('public_progress_reward').map(({ id }) => id));
  await ann.call(
    'game.batchCommonProgressReward',
    rows.filter((id) => Math.floor(id / 1000) === 2102),
  );
  // The score is shared but the claims are not: Bob can still take the reward that Ann already
  // has.
  expect([await claimBuild(), await claimBuild(bob), await ann.attempt(SPIN, bob.userId, 1)]).toEqual([
    'AlreadyClaimed',
    'ok',
    'HouseFinished',
  ]);
  expect([await ann.attempt('teamUp.bigReward'), await ann.attempt('teamUp.bigReward')]).toEqual([
    'ok',
    'AlreadyClaimed',
  ]);
  expect([await claimSolo(3), await claimSolo(3), await claimSolo(4)]).toEqual(['ok', 'AlreadyClaimed', 'NotFinished']);

  server.advance(7 * SECONDS_PER_DAY);
  expect(await ann.call('teamUp.teamInfo')).toMatchObject({ teamUpList: [], bigGift: 0 });
  expect(await ann.call('teamUp.info')).toMatchObject({ hasReward: [] });
  expect(ann.edit((_, { items }) => items.count(SOLO_POINTS))).toBe(0);
  // The same two people team up again, to show that neither the old score nor the old claims come
  // back with the slot.
  ann.edit((_, ctx) => formTeam(ctx, bob.userId));
  expect((await ann.call('teamUp.teamInfo')).teamUpList).toMatchObject([{ hasReward: [], friendScore: 0 }]);
});
