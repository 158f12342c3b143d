import { type BrowserContext, test as base, expect } from '@playwright/test';
import { type Site, type SiteOptions, startSite } from '@tools/site';

interface Fixtures {
  /** Lets errors that match pass, for a test that causes them on purpose. */
  allowErrors: (pattern: RegExp) => void;
}

interface WorkerFixtures {
  /** A site in the test's own process, for `startBrowserGame`, so that the test can arrange players on its stand-in. */
  site: Site;
}

/** A further stand-in that serves the build which serve.ts has made for the whole run. */
export function startOwnSite(options: SiteOptions = {}): Promise<Site> {
  const { SITE_ROOTS } = process.env;
  if (!SITE_ROOTS) throw new Error('SITE_ROOTS is not set: run this through "npx playwright test"');
  return startSite({ ...options, roots: JSON.parse(SITE_ROOTS) });
}

/** Collects the uncaught errors and console errors of a context's pages. Gives back the check that there were none. */
export function watchErrors(context: BrowserContext): (allowed?: readonly RegExp[]) => void {
  const errors: string[] = [];
  context.on('weberror', (error) => errors.push(error.error().stack ?? error.error().message));
  context.on('console', (message) => {
    if (message.type() === 'error') errors.push(`${message.text()} (${message.location().url})`);
  });
  return (allowed = []) =>
    expect(errors.filter((error) => !allowed.some((pattern) => pattern.test(error)))).toEqual([]);
}

/** Playwright's `test`, failing on any uncaught error or console error of any page in the test's context. */
export const test = base.extend<Fixtures, WorkerFixtures>({
  site: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads a fixture's needs from this pattern
    async ({}, use) => {
      const site = await startOwnSite();
      await use(site);
      await site.close();
    },
    { scope: 'worker', timeout: 120_000 },
  ],

  allowErrors: [
    async ({ context }, use) => {
      const allowed: RegExp[] = [];
      const expectNoErrors = watchErrors(context);
      await use((pattern) => allowed.push(pattern));
      expectNoErrors(allowed);
    },
    { auto: true },
  ],
});

export { expect };
