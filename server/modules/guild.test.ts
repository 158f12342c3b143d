/*
 * Plays through the guild features against a test server: joining, founding, posts, the home,
 * experience and contributions. Players are logged in with arrangements that put them in sample
 * guilds of neighbours or in guilds of real players, and then use the routes as a client would.
 * `call` yields the reply where success is expected, while `attempt` yields 'ok' or the name of
 * the refusal. `edit` reaches straight into a player's state and context, and `server.advance`
 * moves the clock by seconds. Steps within a test build on each other, so their order matters.
 */
import { GEM } from '@content/items/catalogue';
import { Furniture, itemOf } from '@content/mapunits/catalogue';
import {
  inGuild,
  inGuildOf,
  type SampleGuildKind,
  sampleGuild,
  withApplicants,
  withOwnGuild,
} from '@tests/harness/arrange/guild';
import type { Arrangement } from '@tests/harness/Hands';
import { SETTLED, settledPlayer } from '@tests/harness/players';
import { beforeEach, describe, expect, test } from 'vitest';
import { ALL_APPLICANTS, ANY_GUILD, DealType, GuildJobTitle } from '@/game/guild/guildApi';
import { DecoType } from '@/game/mapunits/deco/DecoType';
import { SECONDS_PER_DAY } from '../rules/calendar';
import { addContribution, addGuildExp, guildOf } from '../rules/guilds';
import { layoutText } from '../rules/layouts';
import { type TestPlayer, TestServer } from '../testing/TestServer';

/**
 * The posts are used bare below, so that the tables of attempts stay readable.
 */
const { Chairman, ViceChairman, Elite, Member } = GuildJobTitle;
/**
 * In seconds, 28800. The tests step to a minute before this and then onto it.
 */
const WAIT = 8 * 3600;

let server: TestServer;
// A new server for each test keeps guilds, players and the moved clock from reaching the next one.
beforeEach(async () => {
  server = await TestServer.start();
});

/**
 * Further arrangements come on top of `settledPlayer`. A test that needs somebody without that
 * head start calls `server.login` itself.
 */
const player = (name: string, ...more: Arrangement[]) => server.login(name, settledPlayer, ...more);

/**
 * Here `edit` only reads: it hands back what its callback returns. The id is asked for by kind, so
 * no test depends on a sample guild's number.
 */
const idOf = (anyone: TestPlayer, kind: SampleGuildKind) => anyone.edit((_, ctx) => sampleGuild(ctx, kind).id);
const ownGuild = async (member: TestPlayer) => (await member.call('guild.guildInfo')).guild;

/** A guild of real players, one for each post. */
async function fullCast() {
  // The chair comes first, because the others are placed in the guild by the chair's user id.
  const chair = await player('chair', withOwnGuild());
  const join = (name: string, post: GuildJobTitle) => player(name, inGuildOf(chair.userId, post));
  return {
    chair,
    vice: await join('vice', ViceChairman),
    elite: await join('elite', Elite),
    plain: await join('plain', Member),
  };
}

describe('joining', () => {
  test('is refused by a closed, a full, a demanding or an unknown guild, and before the feature opens', async () => {
    const ann = await player('ann');
    const attempts = [];
    // The outcomes are collected in the order of the kinds and compared as one list, so a failure
    // shows all three together.
    for (const kind of ['closed', 'full', 'demanding'] as const)
      attempts.push(await ann.attempt('guild.applyJoin', idOf(ann, kind)));
    expect(attempts).toEqual(['GuildClosed', 'GuildFull', 'ProsperityTooLow']);
    expect(await ann.attempt('guild.applyJoin', 7)).toBe('NoSuchGuild');
    // The newcomer has no `settledPlayer` arrangement, so the feature is still locked for them.
    expect(await (await server.login('newcomer')).attempt('guild.applyJoin', ANY_GUILD)).toBe('Locked');
    // Ann met the level rule until now. At level 4 she falls below what the selective guild asks.
    ann.edit((state) => {
      state.level = 4;
    });
    expect(await ann.attempt('guild.applyJoin', idOf(ann, 'selective'))).toBe('LevelTooLow');
  });

  test('one of two guilds withdraws the other application, and a neighbour approves within seconds', async () => {
    const ann = await player('ann');
    const asked = [idOf(ann, 'approving'), idOf(ann, 'locked')];
    // Both guilds are asked twice. The list below still names each once, so asking again is
    // neither refused nor counted double.
    for (const guildId of [...asked, ...asked]) await ann.call('guild.applyJoin', guildId);
    expect((await ann.call('guild.applyGuildList')).guildIds).toEqual(asked);
    // Ten seconds are enough for the approving guild to let Ann in; the locked one has not
    // answered by then.
    server.advance(10);
    expect(await ownGuild(ann)).toMatchObject({ guildId: asked[0], memberCnt: 7 });
    // Exactly one push of this type may arrive, although she applied four times.
    expect(ann.pushes.filter(({ notifyType }) => notifyType === 5)).toHaveLength(1);
    // Joining the first guild also cleared the application to the second, which nobody had dealt
    // with.
    expect((await ann.call('guild.applyGuildList')).guildIds).toEqual([]);
    expect(await ann.attempt('guild.applyJoin', ANY_GUILD)).toBe('AlreadyInGuild');
    expect((await ann.call('roleInfo.init', ann.userId)).otherProfileInfo?.guildName).toBe('向阳花社');
  });

  test('has to wait eight hours after leaving, and so has founding', async () => {
    const ann = await player('ann', inGuild());
    await ann.call('guild.quit');
    // One minute of the wait is left, which `cdTime` reports as 60. Joining and founding are both
    // still refused.
    server.advance(WAIT - 60);
    expect((await ann.call('guild.applyGuildList')).cdTime).toBe(60);
    expect(await ann.attempt('guild.applyJoin', ANY_GUILD)).toBe('JoinTooSoon');
    expect(await ann.attempt('guild.found', '新商会', 1, '')).toBe('JoinTooSoon');
    // The clock now stands exactly at the end of the wait, and that is already late enough.
    server.advance(60);
    expect(await ann.attempt('guild.applyJoin', ANY_GUILD)).toBe('ok');
  });

  test('all applicants at once stops at the cap, and only an applicant can be admitted', async () => {
    const [ann, bob] = [await player('ann', withOwnGuild(), withApplicants(9)), await player('bob')];
    // Bob never applied, so approving him by id must not work as a way to pull him in.
    expect(await ann.attempt('guild.dealAppy', bob.userId, DealType.Approved)).toBe('ApplicationGone');
    // The list is kept from before the approval, to show afterwards who was taken and in which
    // order.
    const { list } = await ann.call('guild.applyList', 0);
    await ann.call('guild.dealAppy', ALL_APPLICANTS, DealType.Approved);
    // Of nine applicants the first seven get in and the last two stay on the list. Reaching the
    // cap neither fails the call nor drops those left over.
    expect((await ann.call('guild.applyList', 0)).list).toEqual(list.slice(7));
    // With two still waiting and no seat free, the same call is now refused instead of doing
    // nothing.
    expect(await ann.attempt('guild.dealAppy', ALL_APPLICANTS, DealType.Approved)).toBe('GuildFull');
  });
});

test('founding checks name, flag and notice, costs once, and draws neighbours', async () => {
  const ann = await player('ann');
  // Each row breaks one rule and keeps the rest valid, so the outcome can only come from that
  // rule: a name of eight characters, a name with markup, a name already in use, an unknown flag,
  // or a notice of 301 characters.
  const refusals: [name: string, flagId: number, notice: string, outcome: string][] = [
    ['', 1, '', 'BadName'],
    ['一二三四五六七八', 1, '', 'BadName'],
    ['<b>', 1, '', 'BadName'],
    ['满庭芳', 1, '', 'NameTaken'],
    ['新商会', 99, '', 'NotFound'],
    ['新商会', 1, '<color>', 'BadNotice'],
    ['新商会', 1, '花'.repeat(301), 'BadNotice'],
  ];
  for (const [name, flagId, notice, outcome] of refusals) {
    expect(await ann.attempt('guild.found', name, flagId, notice)).toBe(outcome);
  }
  await ann.call('guild.found', '新商会', 1, '');
  expect(await ann.attempt('guild.found', '又一个', 1, '')).toBe('AlreadyInGuild');
  // One payment of 100 is missing in total. The seven refusals before the founding and the one
  // after it cost nothing.
  expect(ann.count(GEM)).toBe(SETTLED.diamonds - 100);

  // Within 100 seconds three neighbours apply by themselves, and the red dot shows that there are
  // applications.
  server.advance(100);
  expect((await ann.call('guild.applyList', 0)).list).toHaveLength(3);
  expect((await ann.call('redDot.getRedDot')).guildApply).toBe(1);
  await ann.call('guild.dealAppy', ALL_APPLICANTS, DealType.Refused);
  // Makes a neighbour apply at once instead of waiting for the clock. The single entry afterwards
  // also proves that the refused ones are gone.
  server.standIn.neighbours.act('applyToGuild', ann.userId);
  expect((await ann.call('guild.applyList', 0)).list).toHaveLength(1);
});

describe('posts', () => {
  test('allow only what their bits and their rank allow', async () => {
    const { chair, vice, elite, plain } = await fullCast();
    // President of another guild: holds every power there, and must have none over this one.
    const outsider = await player('outsider', inGuild(Chairman));
    const { guildId } = await ownGuild(chair);
    // The rows run from top to bottom against the same guild. The two that succeed stand last,
    // because they change posts and membership that the rows above rely on. `PostFull` comes from
    // the vice chairman already in the cast, and the `BadArguments` rows each pass a value outside
    // the allowed range, such as a prosperity of -5.
    const attempts: [who: TestPlayer, outcome: string, api: string, ...args: unknown[]][] = [
      [plain, 'NoGuildPower', 'guild.applyList', 0],
      [plain, 'NoGuildPower', 'guild.dealAppy', ALL_APPLICANTS, DealType.Refused],
      [elite, 'NoGuildPower', 'guild.modifyGuildName', '别的名字'],
      [elite, 'NoGuildPower', 'guild.modifyNotice', '你好'],
      [elite, 'NoGuildPower', 'guild.modifyFlag', 2],
      [elite, 'NoGuildPower', 'guild.kickOut', plain.userId],
      [vice, 'NoGuildPower', 'guild.kickOut', chair.userId],
      [vice, 'NoGuildPower', 'guild.modifyPower', chair.userId, Member],
      [vice, 'NoGuildPower', 'guild.modifyPower', vice.userId, Chairman],
      [vice, 'NoGuildPower', 'guild.modifyApplyCodition', 2, 1, 0],
      [vice, 'NoGuildPower', 'guild.setPassword', guildId, '1'],
      [vice, 'NoGuildPower', 'guild.dismiss'],
      [outsider, 'NotAMember', 'guild.kickOut', plain.userId],
      [outsider, 'NoGuildPower', 'guild.setPassword', guildId, '1'],
      [chair, 'NoGuildPower', 'guild.kickOut', chair.userId],
      [chair, 'PresidentMustStay', 'guild.quit'],
      [chair, 'PostFull', 'guild.modifyPower', plain.userId, ViceChairman],
      [chair, 'BadArguments', 'guild.modifyPower', plain.userId, 0],
      [chair, 'BadArguments', 'guild.modifyApplyCodition', 2, 1, -5],
      [chair, 'BadArguments', 'guild.setPassword', guildId, '1234567'],
      [vice, 'ok', 'guild.modifyPower', plain.userId, Elite],
      [vice, 'ok', 'guild.kickOut', elite.userId],
    ];
    // One at a time, since later rows depend on earlier ones. The second argument of `expect`
    // names the route when a row fails.
    for (const [who, outcome, api, ...args] of attempts) expect(await who.attempt(api, ...args), api).toBe(outcome);
  });

  test('are not given to a member who has been away for three days', async () => {
    const { chair, elite, plain } = await fullCast();
    // Closing the connection makes both count as away while the clock moves on.
    for (const away of [elite, plain]) away.msg.close();
    server.advance(3 * SECONDS_PER_DAY + 1);
    // Both have been away equally long, yet only the promotion is refused. Lowering the absent
    // elite to a plain member still works.
    expect(await chair.attempt('guild.modifyPower', plain.userId, Chairman)).toBe('MemberAway');
    expect(await chair.attempt('guild.modifyPower', elite.userId, Member)).toBe('ok');
  });

  test('can go to a neighbour at any time, for they look in daily', async () => {
    const ann = await player('ann', inGuild(Chairman));
    server.advance(10 * SECONDS_PER_DAY);
    // The last entry of the list is taken as the heir, a neighbour of the sample guild.
    const heir = (await ann.call('guild.memberList', 0)).members.at(-1)?.userInfo;
    // Ten days have passed, but the neighbour's last login must lie within the latest one.
    expect(heir?.lastLoginTime).toBeGreaterThan(ann.edit((_, { now }) => now) - SECONDS_PER_DAY);
    expect(await ann.attempt('guild.modifyPower', heir?.userId, Chairman)).toBe('ok');
  });

  test('end with the guild, after which only its president waits', async () => {
    const { chair, plain } = await fullCast();
    const { guildId } = await ownGuild(chair);
    await chair.call('guild.dismiss');
    // The president who dismissed the guild is told as well as the members.
    for (const member of [chair, plain]) expect(member.pushes).toContainEqual({ notifyType: 6 });
    expect((await plain.call('guild.findGuild', String(guildId))).list).toEqual([]);
    // The wait applies to the one who ended the guild; a member who lost it through no act of
    // their own may join another at once.
    expect(await chair.attempt('guild.applyJoin', ANY_GUILD)).toBe('JoinTooSoon');
    expect(await plain.attempt('guild.applyJoin', ANY_GUILD)).toBe('ok');
  });
});

describe('the home', () => {
  test('tells its password to the president alone, and lets in only members and those who gave it', async () => {
    const { chair, vice } = await fullCast();
    const outsider = await player('outsider');
    const { guildId } = await ownGuild(chair);
    await chair.call('guild.setPassword', guildId, 'sesame');
    expect((await ownGuild(chair)).password).toBe('sesame');
    // Three replies that others can get: the guild as its vice chairman sees it, the home, and the
    // public list. Searching their whole text finds the password under any key.
    const seen = [
      await ownGuild(vice),
      await vice.call('guild.visitGuildHome', guildId),
      await outsider.call('guild.guildList', 0),
    ];
    expect(JSON.stringify(seen)).not.toContain('sesame');

    expect(await outsider.attempt('guild.checkPassword', guildId, '')).toBe('WrongPassword');
    expect(await outsider.attempt('guild.visitGuildHome', guildId)).toBe('HomeLocked');
    await outsider.call('guild.checkPassword', guildId, 'sesame');
    // The vice chairman is listed because of the visit above.
    expect((await outsider.call('guild.visitGuildHome', guildId)).joinUsers).toEqual([{ userId: vice.userId }]);
    // A new password ends the admission that the old one gave.
    await chair.call('guild.setPassword', guildId, 'other');
    expect(await outsider.attempt('guild.visitGuildHome', guildId)).toBe('HomeLocked');
  });

  test("is furnished by the president, from the guild's furniture and not their own", async () => {
    const { chair, vice } = await fullCast();
    // A layout of a single piece, turned from base64 into the bytes that the upload takes. Only
    // the furniture differs between the attempts.
    const layoutOf = (id: number) =>
      Buffer.from(layoutText([{ no: 1, id, x: 80, y: 15, type: DecoType.Di }]), 'base64');
    expect(await vice.upload('guild.decorate', layoutOf(Furniture.Chair))).toBe('NoGuildPower');
    // The desk goes to the president's own items, which must not count for the guild's home.
    chair.edit((_, ctx) => ctx.items.give(itemOf(Furniture.Desk)));
    expect(await chair.upload('guild.decorate', layoutOf(Furniture.Desk))).toBe('DecorationNotOwned');
    expect(await chair.upload('guild.decorate', layoutOf(Furniture.Chair))).toBe('ok');
  });

  test('of a sample guild holds only what the guild owns, so that an heir can save it', async () => {
    const ann = await player('ann', inGuild(Chairman, 'demanding'));
    const { guildHome } = await ann.call('guild.enterGuildHome');
    // The layout goes back exactly as it was received, so any piece that the guild does not own
    // would be refused.
    expect(await ann.upload('guild.decorate', Buffer.from(guildHome.decorate, 'base64'))).toBe('ok');
  });
});

test("experience carries over levels, and a week's contribution forgets the days before", async () => {
  const ann = await player('ann', withOwnGuild());
  ann.edit((_, ctx) => addGuildExp(ctx, guildOf(ctx), 200 + 500 + 30));
  expect(await ownGuild(ann)).toMatchObject({ level: 3, exp: 500 + 30 });

  // Ten are given, six days pass, ten more are given and one day passes. The first gift is then
  // seven days old and counts only in the total of 20, the second also in the week's 10.
  for (const days of [6, 1]) {
    ann.edit((_, ctx) => addContribution(ctx, guildOf(ctx), 10));
    server.advance(days * SECONDS_PER_DAY);
  }
  const { members } = await ann.call('guild.memberList', 0);
  expect(members).toMatchObject([{ contributionCnt: 20, sevenDaysContributionCnt: 10 }]);
});
