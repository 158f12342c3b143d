/*
 * Plays the server against a simulated network: a test sends a login call, inspects the address it
 * went to, then answers it by hand and checks what the caller received. The steps of the Android
 * login depend on one another, since the login sends the token, salt and id that the pre-login's
 * reply brought. Several tokens and salts contain the word "secret", which lets a test search the
 * log for leaked credentials.
 */
import { FakeHost } from '@tests/harness/FakeHost';
import { startNet } from '@tests/harness/netRig';
import { expect, it, vi } from 'vitest';
import { AppVersion } from './AppVersion';
import { LoginRequest } from './LoginRequest';
import { NetConfig } from './NetConfig';
import { SDKManager } from './sdk/SDKManager';
import { settings } from './settings';
import { UUID } from './UUID';

/**
 * The three addresses differ so that a mix-up between API, game socket and chat socket would show.
 */
const LOGIN_REPLY = {
  code: 0,
  token: 'run-secret',
  gameApiUrl: 'http://a',
  gameWssUrl: 'ws://m',
  chatWssUrl: 'ws://c',
};
/**
 * The call travels as JSON behind the "*=" marker: an address ending in &*=["a",[1]] gives
 * ["a",[1]]. Only the text up to a second marker is read, so no argument in these tests may
 * contain "*=".
 */
const callOf = (url: string): unknown => JSON.parse(url.split('*=')[1] ?? '');

it('logs in with a lasting local id, and knows the addresses before it completes', async () => {
  const net = startNet();
  // Reads the addresses at the moment of the callback, so a Login that stored them after calling
  // `complete` would fail here.
  const complete = vi.fn(() => [NetConfig.ApiUrl, NetConfig.GameWsUrl, NetConfig.ChatWsUrl]);
  new LoginRequest().Login(complete);

  const { token, salt } = settings.devLogin;
  expect(UUID.GetOpenID()).toMatch(/^[0-9a-f]{12}$/);
  expect(net.lastCall().url).toMatch(/^http:\/\/game.test\/api9\/api\?version=[\d.]+&timestamp=\d+&appName=web&sign=/);
  expect(callOf(net.lastCall().url)).toEqual([
    'gameLogin.login',
    [UUID.GetOpenID(), 'dev', AppVersion.Version, token, salt],
  ]);
  await net.lastCall().answer(LOGIN_REPLY);
  expect(complete).toHaveReturnedWith(['http://a', 'ws://m', 'ws://c']);
  for (const secret of [token, salt, LOGIN_REPLY.token]) expect(net.log()).not.toContain(secret);
});

it('logs in on Android through the channel and the pre-login, logging no credential', async () => {
  const net = startNet({ host: new FakeHost() });
  const { account } = net;
  SDKManager.Instance.InitAll();
  await SDKManager.Instance.quick.initAndLogin();

  // Not awaited yet: the promise settles only once the call is answered below, so waiting here
  // would hang the test.
  const preLogin = new LoginRequest().PreLogin(account.platform, account.uid, account.ChannelCode, account.token);
  // The channel's code and token travel as query parameters, while the call itself carries just
  // the platform and the user.
  expect(net.lastCall().url).toMatch(/&timestamp=\d+&channel_code=12&token=channel-secret-token&sign=\w{32}&\*=/);
  expect(callOf(net.lastCall().url)).toEqual(['gameLogin.preLogin', ['quick', 'channel-user-1']]);
  await net.lastCall().answer({ code: 0, token: 'pre-secret', salt: 'salt-secret', openId: 'open' });
  // Does the copying that LoginRequest leaves to its caller; the login below reads these account
  // fields. Note that the reply's `openId` becomes the account's `openid`.
  ({ token: account.token, salt: account.salt, openId: account.openid } = await preLogin);

  new LoginRequest().Login(() => {});
  expect(net.lastCall().url).toContain('appName=quick');
  expect(callOf(net.lastCall().url)).toEqual([
    'gameLogin.login',
    ['open', 'quick', 'quick', 'pre-secret', 'salt-secret'],
  ]);
  // This reply nests its fields under `data` with code 200, where the web login's was flat with
  // code 0; both must count as success.
  await net.lastCall().answer({ code: 200, data: { ...LOGIN_REPLY, time: 1 } });
  expect(net.log()).not.toContain('secret');
});

it('tells the caller of a failed pre-login or login', async () => {
  const net = startNet();
  // The expectation is attached before the answer arrives, so the rejection already has a handler
  // when it happens.
  const refused = expect(new LoginRequest().PreLogin('quick', 'user', 1, 'token')).rejects.toEqual({ code: 3 });
  await net.lastCall().answer({ code: 3 });
  await refused;

  const [complete, onError] = [vi.fn(), vi.fn()];
  new LoginRequest().Login(complete, onError);
  await net.lastCall().answer('', 502);
  expect([complete.mock.calls.length, onError.mock.calls.length]).toEqual([0, 1]);
  // The salt was among the arguments sent, so this guards against a failure report that carries
  // the request along.
  expect(JSON.stringify(onError.mock.calls)).not.toContain(settings.devLogin.salt);
});
