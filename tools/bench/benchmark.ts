import type { Page } from '@playwright/test';
import { launchChromium, PHONE } from '../chromium';
import { type Site, type SiteOptions, startSite } from '../site';

/** For figures that stand for a device with a graphics chip: the page must not adapt to drawing in software. */
export const AS_ON_A_PHONE = '?drawing=full';

export interface Figure {
  readonly name: string;
  readonly value: number;
  readonly unit: string;
  /** The most that the value may be. A figure without one is only printed. */
  readonly budget?: number;
  /** In place of a budget, for a figure that is better the higher it is. */
  readonly least?: number;
}

/** What each tools/bench/*.bench.ts exports by default. */
export type Benchmark = () => Promise<Figure[]>;

/** Hands `measure` a blank phone-sized page whose relative addresses lead to a site of its own. */
export async function withPage<T>(
  { deviceScaleFactor, ...options }: SiteOptions & { readonly deviceScaleFactor?: number },
  measure: (page: Page, site: Site) => Promise<T>,
): Promise<T> {
  const site = await startSite(options);
  try {
    const browser = await launchChromium();
    try {
      const page = await browser.newPage({ ...PHONE, deviceScaleFactor, baseURL: site.url });
      page.on('pageerror', (error) => console.error(error));
      // tsx wraps named functions in this helper, also those that are sent to the page with `evaluate`.
      await page.addInitScript('globalThis.__name = (target) => target');
      return await measure(page, site);
    } finally {
      await browser.close();
    }
  } finally {
    await site.close();
  }
}

export function median(samples: readonly number[]): number {
  return [...samples].sort((a, b) => a - b)[Math.floor(samples.length / 2)] ?? Number.NaN;
}
