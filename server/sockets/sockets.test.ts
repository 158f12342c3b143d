/*
 * Plays pings, refusals, presence and relays against a started server with three players, each
 * with a msg and a chat socket. A test sends raw frames or edits a player, then compares the
 * frames collected on the sockets. Nothing is awaited between sending and looking, so the checks
 * rely on frames arriving within the call. Every test starts its own server, so frames and faults
 * do not carry over.
 */
import { describe, expect, it } from 'vitest';
import { startOrchard } from '../testing/orchard';
import { outcomeOf, type TestPlayer, TestSocket } from '../testing/TestServer';

async function threePlayers() {
  const server = await startOrchard();
  return { server, ann: await server.login('ann'), bob: await server.login('bob'), eve: await server.login('eve') };
}

/** The chat-socket frames that each player got since the last look. */
function heard(...players: TestPlayer[]): string[][] {
  return players.map(({ chat }) => chat.frames.splice(0));
}

function message({ userId }: TestPlayer): string {
  return JSON.stringify({ c: { c: 'a|b', ty: 1 }, s: userId, n: '花', t: 1, i: 0 });
}

describe('the sockets', () => {
  it('answer the pings', async () => {
    const { server, ann } = await threePlayers();
    ann.msg.send('["game.ping",[]]');
    ann.chat.send('[chat:game.ping]');
    expect(ann.msg.frames).toEqual([`{"msgType":"game.ping","data":{"serverTime":${server.now}}}`]);
    expect(ann.chat.frames).toEqual([expect.stringMatching(/^\D/)]);
  });

  it('can be dropped and refused, and need a good token', async () => {
    const { server, ann } = await threePlayers();
    // Gives back a function because the refusal is thrown while the socket is being constructed,
    // and `toThrow` has to make that call itself.
    const open = (token: string) => () => new TestSocket(server.standIn, `${ann.login.gameWssUrl}/?token=${token}`);
    server.standIn.dropSockets('msg');
    server.standIn.faults.refuseSockets();
    expect([ann.msg.isOpen, ann.chat.isOpen]).toEqual([false, true]);
    expect(open(ann.login.token)).toThrow('refused');

    server.standIn.faults.clear();
    expect(open('guess')).toThrow('refused');
    open(ann.login.token)();
    // The old socket closes once more after its successor is attached. The hub detaches only the
    // peer it currently holds, so this late close must leave the new socket connected.
    ann.msg.close();
    expect(server.standIn.isConnected(ann.userId, 'msg')).toBe(true);
  });

  it('refuse a bad frame to its sender alone', async () => {
    const { ann, bob } = await threePlayers();
    // In turn: no match for the pattern, the unknown type 9, broken JSON, a message in another
    // player's name, a frame longer than the default limit of 4096, and a walk in a home where the
    // sender does not stand. The long one names the sender's own home, so only its length is
    // against it.
    const cases = [
      ['', 'BadFrame'],
      ['90|1|x', 'BadFrame'],
      ['70|4|{', 'BadFrame'],
      [`70|4|${message(bob)}`, 'BadFrame'],
      [`1${ann.userId}|1|${'0'.repeat(5000)}`, 'BadFrame'],
      [`1${bob.userId}|1|012034`, 'NotInHome'],
    ] as const;
    for (const [frame] of cases) ann.chat.send(frame);
    const outcomes = ann.chat.frames.map((frame) => outcomeOf(JSON.parse(frame.replace('[chat:error]', ''))));
    expect(outcomes).toEqual(cases.map(([, outcome]) => outcome));
    expect(bob.chat.frames).toEqual([]);

    // Refusals on this socket are bare JSON, without the prefix that the chat socket puts before
    // them.
    ann.msg.send('nonsense');
    expect(ann.msg.frames.map((frame) => outcomeOf(JSON.parse(frame)))).toEqual(['BadFrame']);
  });
});

describe('a home', () => {
  it('tells the others in it who enters, walks and leaves', async () => {
    const { ann, bob, eve } = await threePlayers();
    const home = { kind: 'person', id: ann.userId } as const;
    bob.edit((_, ctx) => ctx.enterHome(home));
    bob.chat.send(`1${home.id}|1|012034`);
    expect(ann.edit((_, ctx) => ctx.othersIn(home))).toEqual([{ userId: bob.userId, position: '012034' }]);
    bob.chat.close();
    // Presence frames have empty data, so they end with the bar. Digit 2 is presence and 3 a relay
    // in a player's home; command 1 is entering or, in a relay, walking, and 2 is leaving. Closing
    // the chat socket is enough to be seen leaving.
    const from = (digit: number, command: number) => `${digit}${home.id}|${command}|${bob.userId}|`;
    expect(heard(ann, bob, eve)).toEqual([[from(2, 1), `${from(3, 1)}012034`, from(2, 2)], [], []]);
  });

  it("of a guild is apart from a player's with the same id", async () => {
    const { ann, bob, eve } = await threePlayers();
    const { userId: id } = ann;
    // Bob enters first and finds nobody, so he hears of Eve but she gets no frame about him. Ann
    // stands in her own home, which has the same id but another kind, and must hear nothing.
    for (const player of [bob, eve]) player.edit((_, ctx) => ctx.enterHome({ kind: 'guild', id }));
    bob.chat.send(`4${id}|2|18010001`);
    expect(heard(ann, bob, eve)).toEqual([[], [`5${id}|1|${eve.userId}|`], [`6${id}|2|${bob.userId}|18010001`]]);
  });
});
