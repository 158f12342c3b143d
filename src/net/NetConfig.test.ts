/*
 * Checks the addresses that NetConfig builds for different builds and platforms, the version
 * suffixes it takes from the CDN's list, and the folder it shares with the content build. Most
 * expected CDN paths derive from the content tools' own CDN_ROOT, so a client that looks in
 * another folder than the one they fill fails here. The version list lives in static state, which
 * each load replaces as a whole.
 */
import { FakeHost } from '@tests/harness/FakeHost';
import { startNet } from '@tests/harness/netRig';
import { CDN_ROOT } from '@tools/content/paths';
import { expect, it, vi } from 'vitest';
import { NetConfig } from './NetConfig';

const RELEASE = 'http://game.test/api9/api';
const WEB_CDN = `http://game.test/${CDN_ROOT}`;

// The rows pin down which setting wins. A web page gets the release server even with build=dev,
// because the platform is tested before the build. The stage build moves the server but not the
// CDN, and `usetovek` moves the CDN but not the server.
it.each<[string, Parameters<typeof startNet>[0], string, string]>([
  ['a bare page', {}, RELEASE, WEB_CDN],
  ['the stage build', { query: { build: 'stage' } }, 'http://game.test/api7/api', WEB_CDN],
  ['the dev build', { query: { build: 'dev' } }, 'http://game.test/dev/api', 'http://game.test/cdn/dev/kvra_v1'],
  ['a web page, whatever its build', { query: { build: 'dev', run_platform: '1' } }, RELEASE, WEB_CDN],
  ["a developer's own CDN", { query: { usetovek: '1' } }, RELEASE, 'http://game.test/cdn/developer/kvra_v1'],
  ['Android', { host: new FakeHost() }, RELEASE, WEB_CDN.replace('/web/', '/apk/')],
])('chooses the addresses of %s', (_name, options, server, cdn) => {
  startNet(options);
  expect([NetConfig.ServerUrl, NetConfig.RemoteCDNPath()]).toEqual([server, cdn]);
});

it('versions the files that the list names, however a table writes them, and goes on without a list', async () => {
  const net = startNet();
  const { platform } = net.engine;
  const done = vi.fn();
  NetConfig.Load_cdn_version(done);
  await platform.settle();
  // The list itself is fetched with the current time as its version, since no list could name its
  // own version in advance.
  expect(net.lastCall().url).toBe(`${WEB_CDN}/rs.txt?ts=${platform.clock.now()}`);
  // Covers the cases of the parser: a Windows line end, a second version for 1.png that loses to
  // the first (17 stays, 18 is dropped), a line without a version, and a skeleton file in its
  // "big" folder.
  await net.lastCall().answer('h5icon/1.png#17\r\nh5icon/1.png#18\nh5icon/2.png\nflowers_spine/big/3.atlas#4\n');
  // Type 1 asks for the big skeleton and finds version 4, while the default small one is not
  // listed and gets no suffix. The backslash key must become "h5icon/1.png" before the lookup, or
  // it would miss version 17.
  expect([
    NetConfig.h5icon(1),
    NetConfig.h5icon(2),
    NetConfig.flowerspine_full(3, 1, '.atlas'),
    NetConfig.flowerspine_full(3),
    NetConfig.cdn_full('a/b'),
    NetConfig.cdn_full('h5icon\\1'),
  ]).toEqual(
    [
      'h5icon/1.png?ts=17',
      'h5icon/2.png',
      'flowers_spine/big/3.atlas?ts=4',
      'flowers_spine/small/3.png',
      'a/b.png',
      'h5icon/1.png?ts=17',
    ].map((path) => `${WEB_CDN}/${path}`),
  );

  // Moves the clock on so that the second request for the list has an address of its own.
  platform.clock.pass(1);
  NetConfig.Load_cdn_version(done);
  await platform.settle();
  await net.lastCall().answer('', 404);
  // The failed load has emptied the map, so version 17 from the first list is gone and the plain
  // address remains. `done` still ran, which is what lets the start-up continue.
  expect(NetConfig.h5icon(1)).toBe(`${WEB_CDN}/h5icon/1.png`);
  expect(done).toHaveBeenCalledTimes(2);
});

it.each([
  ['package.json', '', '1_0_7'],
  ['VITE_BUILD_VERSION', '1.0.8.1', '1_0_8'],
])('asks for the CDN folder that the content build makes, also when %s raises the version', async (_, text, folder) => {
  // The imports at the top have already loaded these modules with the real version, so the
  // registry is cleared first. `doMock` is not hoisted and affects only later imports, which is
  // why the modules are imported dynamically below.
  vi.resetModules();
  vi.doMock('../../package.json', () => ({ default: { version: '1.0.7' } }));
  vi.stubEnv('VITE_BUILD_VERSION', text);
  // The rig is imported again together with NetConfig so that both share the same fresh modules;
  // the rig from the top of the file would set up the old ones.
  const [net, raised, content] = await Promise.all([
    import('@tests/harness/netRig'),
    import('./NetConfig'),
    import('@tools/content/paths'),
  ]);
  net.startNet();
  expect(content.CDN_ROOT).toBe(`cdn/web/cdn/${folder}/kvra_v1`);
  expect(raised.NetConfig.RemoteCDNPath()).toBe(`http://game.test/${content.CDN_ROOT}`);
});
