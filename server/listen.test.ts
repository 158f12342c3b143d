import { once } from 'node:events';
import { createServer } from 'node:http';
import { expect, it, onTestFinished } from 'vitest';
import { WebSocket } from 'ws';
import { listen } from './listen';
import { startOrchard } from './testing/orchard';
import { devLoginArgs, outcomeOf, signedUrl } from './testing/TestServer';

async function startOnRealPort() {
  const { standIn } = await startOrchard();
  // Port 0 lets the system pick a free one, so the address must be read from `site.url`.
  const site = await listen(standIn, createServer(), 0);
  onTestFinished(site.close);
  const { origin } = new URL(site.url);
  const send = async (api: string, args: unknown[], body?: Uint8Array<ArrayBuffer>) =>
    (await fetch(signedUrl(origin, api, args), { method: body ? 'POST' : 'GET', body })).json();
  return { standIn, send, login: await send('gameLogin.login', devLoginArgs('ann')) };
}

it('carries awkward texts and raw bytes over real HTTP, and outlives bad requests', async () => {
  const { standIn, send, login } = await startOnRealPort();
  expect(outcomeOf(await send('orchard.save', [login.token], new Uint8Array(3_000_000)))).toBe('BodyTooLarge');
  standIn.faults.fail('orchard.echo', 'disconnect');
  // A dropped connection yields no reply at all, so `fetch` itself rejects. The calls after it
  // show that the server goes on serving.
  await expect(send('orchard.echo', [login.token, ''])).rejects.toThrow();

  // The second text imitates the query's own "*=" and "sign=" pairs. It must stay part of the
  // JSON, which begins at the first "*=".
  for (const text of ['a&b#c%41+ "花"', '&*=["x"]&sign=0?\\\n']) {
    expect(await send('orchard.echo', [login.token, text])).toMatchObject({ code: 0, text });
  }
  // These bytes are not valid UTF-8 and would be altered if the body were read as text on the way.
  expect(await send('orchard.save', [login.token], Uint8Array.of(0, 255, 128))).toMatchObject({ bytes: [0, 255, 128] });
});

it('pings, pushes, drops and refuses over real sockets', async () => {
  const { standIn, send, login } = await startOnRealPort();
  // A wrong token is refused during the upgrade, so the client sees an error with status 401 and
  // never an open socket.
  const [refusal] = await once(new WebSocket(`${login.gameWssUrl}/?token=guess`), 'error');
  expect(refusal.message).toContain('401');

  const socket = new WebSocket(`${login.gameWssUrl}/?token=${login.token}`);
  const nextFrame = async () => JSON.parse(String(await once(socket, 'message').then(([data]) => data)));
  await once(socket, 'open');
  socket.send('["game.ping",[]]');
  expect(await nextFrame()).toMatchObject({ msgType: 'game.ping' });

  // Listening starts before the purchase is sent, as a push that arrived ahead of the HTTP reply
  // would otherwise be missed.
  const [push] = await Promise.all([nextFrame(), send('orchard.buyFor', [login.token, login.userId, 1])]);
  expect(push).toEqual({ msgType: 'notify', data: { notifyType: 13, redDotType: 1 } });
  standIn.dropSockets();
  await once(socket, 'close');
});
