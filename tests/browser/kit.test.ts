/*
 * Drives the sampler page at two phone sizes and checks it by the pixels it shows and by the log
 * it keeps. The sampler's probe tells where a thing is, that place is turned into CSS pixels, and
 * the result feeds taps, drags or a screenshot of one pixel. The log is compared whole and in
 * order, so an extra callback fails a test just as a missing one does. Each test loads the page
 * afresh and so starts with an empty log.
 */
import type { Page } from '@playwright/test';
import type { Query } from '../harness/Probe';
import { expect, test } from './fixtures';

/** Where something of the sampler is, in CSS pixels, once it takes touches. */
async function pointOf(page: Page, query: Query): Promise<{ x: number; y: number }> {
  // The point doubles as the truthy value that ends the wait. A thing that is missing or not ready
  // gives undefined or false and is asked for again until the timeout.
  const found = await page.waitForFunction((wanted) => {
    const sighting = sampler.probe.locate(wanted);
    return sighting?.isReady && sighting.point;
  }, query);
  const point = await found.jsonValue();
  const viewport = page.viewportSize();
  if (!point || !viewport) throw new Error(`The sampler does not show ${JSON.stringify(query)}`);
  // The probe counts in units of 750 to the screen's width, upwards from the bottom edge. At
  // 375x667 the scale is 0.5, so (200, 300) becomes x 100 and y 667 - 150 = 517.
  const scale = viewport.width / 750;
  return { x: point.x * scale, y: viewport.height - point.y * scale };
}

/** The colour that is really on the screen at a point. */
async function colorAt(page: Page, { x, y }: { x: number; y: number }): Promise<number[]> {
  const png = await page.screenshot({ clip: { x, y, width: 1, height: 1 } });
  // The page decodes the PNG. Its bytes travel as a plain array of numbers because arguments to
  // the page are serialised, and the slice drops alpha.
  return page.evaluate(
    async (bytes) => {
      const context = new OffscreenCanvas(1, 1).getContext('2d');
      context?.drawImage(await createImageBitmap(new Blob([new Uint8Array(bytes)])), 0, 0);
      return [...(context?.getImageData(0, 0, 1, 1).data ?? [])].slice(0, 3);
    },
    [...png],
  );
}

for (const viewport of [
  { width: 375, height: 667 },
  { width: 360, height: 800 },
]) {
  test.describe(`the kit at ${viewport.width}x${viewport.height}`, () => {
    test.use({ viewport });
    test.beforeEach(async ({ page }) => {
      await page.goto('/tests/browser/pages/kit.html');
      await page.waitForFunction(() => globalThis.sampler?.isIdle);
    });

    test('is drawn where it is touched', async ({ page }, info) => {
      const beside = async (caption: string) => {
        const { x, y } = await pointOf(page, { text: caption });
        return colorAt(page, { x: x - 33, y });
      };
      // Only the middle channel may exceed 170: 90, 180, 70 would give false, true, false.
      await expect
        .poll(async () => (await beside('green')).map((channel) => channel > 170))
        .toEqual([false, true, false]);
      // Gray has three equal channels, so a set of them keeps one member.
      expect(new Set(await beside('已领取')).size).toBe(1);

      for (const caption of ['gold', '已领取', '花瓶']) {
        const { x, y } = await pointOf(page, { text: caption });
        await page.touchscreen.tap(x, y);
      }
      // The disabled 已领取 leaves no entry. One tap on the second tab leaves two, first the old tab
      // going off and then the new one coming on.
      expect(await page.evaluate(() => sampler.log)).toEqual(['click gold', 'tab 0 false', 'tab 1 true']);
      await page.screenshot({ path: info.outputPath('kit.png') });
    });

    test('takes typing, scrolling and two fingers', async ({ page }) => {
      const field = await pointOf(page, { name: 'field' });
      await page.mouse.click(field.x, field.y);
      await page.keyboard.insertText('小花匠');
      await page.keyboard.press('Enter');

      const row = await pointOf(page, { text: '第3行' });
      await page.mouse.move(row.x, row.y);
      await page.mouse.down();
      await page.mouse.move(row.x, row.y - 200, { steps: 10 });
      await page.mouse.up();
      expect(await page.evaluate(() => sampler.probe.texts())).not.toContain('第1行');

      const [left, right] = [await pointOf(page, { name: 'left' }), await pointOf(page, { name: 'right' })];
      // Playwright's touchscreen can only tap, so fingers that stay down are sent through the
      // DevTools protocol. The second message names the left finger again, since it lists the
      // touches that are down and not just the new one.
      const device = await page.context().newCDPSession(page);
      await device.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [left] });
      await device.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [left, right] });
      await expect
        .poll(() => page.evaluate(() => sampler.log))
        .toEqual(['typed 小花匠', 'left finger 0 of 1', 'right finger 1 of 2']);
    });
  });
}
