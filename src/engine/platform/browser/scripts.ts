import { HttpFailure } from '../Platform';
import { browserHttp } from './network';

const HTTP_OK = 200;
/** At 10 KB/s, beside the parcels, the game's own script takes three quarters of it. */
const TIMEOUT_MS = 60_000;
/** They come last in a script. Firefox and WebKit sometimes take the half that has arrived for the whole. */
export const SCRIPT_EXPORTS = /\bexport\s*\{[^}]*\}/;

const fetched = new Map<string, Promise<void>>();

/** Brings a script into the browser's cache. One that was lost is asked for anew by the next call. */
export function fetchScript(url: string): Promise<void> {
  const known = fetched.get(url);
  if (known) return known;
  const fetching = download(url);
  fetched.set(url, fetching);
  fetching.catch(() => fetched.delete(url));
  return fetching;
}

async function download(url: string): Promise<void> {
  // A bad answer may have come from the browser's cache.
  for (const cache of ['default', 'reload'] as const) {
    const { status, body } = await browserHttp.send({ method: 'GET', url, timeoutMs: TIMEOUT_MS }, cache);
    if (status === HTTP_OK && SCRIPT_EXPORTS.test(new TextDecoder().decode(body))) return;
  }
  throw new HttpFailure('network');
}

/**
 * Takes the place of the bundler's own helper around each `import()`, and gets the files that the import needs. They
 * are fetched first, because Firefox never asks again for a script that an `import()` has lost.
 */
async function importFetched<T>(
  load: () => Promise<T>,
  files: readonly string[] | undefined,
  importer: string,
): Promise<T> {
  await Promise.all((files ?? []).map((file) => fetchScript(new URL(file, importer).href)));
  return load();
}

export { importFetched as __vitePreload };

/** How the browsers tell of a script that did not arrive, and not of one that threw. */
const LOST_SCRIPT = /dynamically imported module|importing a module script/i;

export async function importScript<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (reason) {
    throw LOST_SCRIPT.test(String(reason)) ? new HttpFailure('network') : reason;
  }
}
