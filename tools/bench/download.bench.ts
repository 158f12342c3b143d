/*
 * Loads the production build in a fresh page, collects the responses until the traffic dies down
 * and reports their gzipped size. The listener is in place before the page is opened, so the
 * earliest requests count too.
 */
import { gzipSync } from 'node:zlib';
import type { Response } from '@playwright/test';
import { type Figure, withPage } from './benchmark';

const BUDGET_KB = 450;

async function compressedKb(responses: readonly Response[]): Promise<number> {
  const bodies = await Promise.all(responses.map((response) => response.body()));
  // Bodies are compressed one by one, as they travel, and the sum is rounded up: 1,025 bytes make
  // 2 KB.
  return Math.ceil(bodies.reduce((sum, body) => sum + gzipSync(body).length, 0) / 1024);
}

/** What a first visit downloads until the launcher has logged in and waits for the tap on its start button. */
export default function download(): Promise<Figure[]> {
  return withPage({ mode: 'build' }, async (page) => {
    const responses: Response[] = [];
    page.on('requestfinished', async (request) => {
      const response = await request.response();
      // Leaves out failed replies and addresses such as `data:` and `blob:`, which cost no
      // download.
      if (response?.ok() && response.url().startsWith('http')) responses.push(response);
    });
    // The wait is set up before the navigation, or a quick login reply could be missed.
    await Promise.all([page.waitForResponse(/gameLogin\.login/), page.goto('/')]);
    let seen: number;
    // Ends once a whole second adds nothing: after counts of 30, 34 and 34 it stops.
    do {
      seen = responses.length;
      await page.waitForTimeout(1000);
    } while (seen < responses.length);

    const scripts = responses.filter((response) => response.url().endsWith('.js'));
    return [
      { name: 'up to the start button, gzipped', value: await compressedKb(responses), unit: 'KB', budget: BUDGET_KB },
      { name: 'of that, scripts', value: await compressedKb(scripts), unit: 'KB' },
      { name: 'requests', value: responses.length, unit: '' },
    ];
  });
}
