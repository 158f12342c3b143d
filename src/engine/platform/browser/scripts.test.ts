/*
 * Checks that an import starts only when its files have arrived whole, and that the next import
 * asks again for a file that failed but not for one that came. A stubbed `fetch` gives
 * `/screen.js` its faults first and good answers afterwards.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { HttpFailure } from '../Platform';
import { __vitePreload as importFetched } from './scripts';

afterEach(() => vi.unstubAllGlobals());

const lost = () => Promise.reject(new TypeError('lost'));
const answer = (status: number, code = 'let a;export{a as default};') => {
  return async () => new Response(code, { status });
};

// The last number counts the requests for `/screen.js`. A lost connection fails at once: 1 + 1 =
// 2. A bad answer is asked for twice, the second time past the cache: 2 + 1 = 3.
it.each([
  ['the network', [lost], 2],
  ['a bad answer, also from the cache', [answer(404), answer(404)], 3],
  ['a connection that ended half-way', [answer(200, 'let a;exp'), answer(200, 'let a;exp')], 3],
])('imports a script only once it and all that it needs are here, though %s failed it', async (what, faults, asked) => {
  const answers = [...faults];
  const fetched = vi.fn((url: string, _options: RequestInit) =>
    url.endsWith('/screen.js') ? (answers.shift() ?? answer(200))() : answer(200)(),
  );
  vi.stubGlobal('fetch', fetched);
  vi.stubGlobal('navigator', { onLine: true });
  const load = vi.fn(async () => 'screen');
  // `what` gives each case addresses of its own, because the module remembers fetched scripts
  // between cases.
  const open = () => importFetched(load, ['./screen.js', './shared.js'], `https://shop.test/${what}/start.js`);

  await expect(open()).rejects.toBeInstanceOf(HttpFailure);
  expect(load).not.toHaveBeenCalled();
  // Two imports at once must share one request.
  expect(await Promise.all([open(), open()])).toEqual(['screen', 'screen']);
  const addresses = fetched.mock.calls.map(([url]) => url);
  expect(addresses.filter((url) => url.endsWith('/screen.js'))).toHaveLength(asked);
  expect(addresses.filter((url) => url.endsWith('/shared.js'))).toHaveLength(1);
});
