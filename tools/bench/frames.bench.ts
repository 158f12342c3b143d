import { wealthyPlayer } from '@tests/harness/arrange/wealthy';
import { startBrowserGame } from '@tests/harness/BrowserGame';
import { type Benchmark, type Figure, withPage } from './benchmark';

const SECONDS = 4;
const LEAST_HOME_GAIN = 5;
const LEAST_BOOK_GAIN = 8;
/** The display shows 60 a second, of which even a quiet machine drops a few. */
const DISPLAY_RATE = 55;

/** Runs in the page. With `scrolls`, a finger moves up and down the middle of the screen all the while. */
async function drawnPerSecond({ seconds, scrolls }: { seconds: number; scrolls: boolean }): Promise<number> {
  const { prototype } = WebGL2RenderingContext;
  const { drawElements } = prototype;
  let [hasDrawn, drawn, passed] = [false, 0, 0];
  prototype.drawElements = function (...args) {
    hasDrawn = true;
    drawElements.apply(this, args);
  };
  const touch = (type: string) => {
    const place = { clientX: innerWidth / 2, clientY: innerHeight * (0.6 - 0.1 * (1 - Math.cos(passed * 4))) };
    if (scrolls) document.querySelector('canvas')?.dispatchEvent(new PointerEvent(type, place));
  };
  touch('pointerdown');
  const startedAt = await new Promise(requestAnimationFrame);
  while (passed < seconds) {
    hasDrawn = false;
    touch('pointermove');
    passed = ((await new Promise(requestAnimationFrame)) - startedAt) / 1000;
    if (hasDrawn) drawn++;
  }
  touch('pointercancel');
  prototype.drawElements = drawElements;
  return drawn / passed;
}

function measure(query: string) {
  return withPage({ mode: 'dev', deviceScaleFactor: 1 }, async (page, site) => {
    const game = await startBrowserGame(site, page, { player: wealthyPlayer, query });
    const rate = async (scrolls: boolean) => {
      await game.settle();
      await page.evaluate(() => globalThis.game.setPainting(true));
      // The first frames compile the shaders.
      await page.evaluate(drawnPerSecond, { seconds: 1.5, scrolls });
      const value = await page.evaluate(drawnPerSecond, { seconds: SECONDS, scrolls });
      await page.evaluate(() => globalThis.game.setPainting(false));
      return value;
    };
    const home = await rate(false);
    await game.open('FlowersBookView');
    const stillBook = await rate(false);
    return { home, stillBook, book: await rate(true) };
  });
}

/** A view that is drawn as often as the display can show it need not gain more. */
function gain(rate: number, full: number, least: number): Figure {
  return { name: '  gain', value: rate / full, unit: 'times', least: Math.min(least, DISPLAY_RATE / full) };
}

/** Frames with their pixels filled in software, as on a machine without a graphics card. */
const benchmark: Benchmark = async () => {
  const full = await measure('?drawing=full');
  const { home, book, stillBook } = await measure('');
  const unit = 'frames/s';
  return [
    { name: 'the home', value: home, unit },
    { name: '  at full quality', value: full.home, unit },
    gain(home, full.home, LEAST_HOME_GAIN),
    { name: 'the book, while scrolled', value: book, unit },
    { name: '  at full quality, over the home', value: full.book, unit },
    gain(book, full.book, LEAST_BOOK_GAIN),
    { name: 'the book, left alone', value: stillBook, unit, budget: 0 },
  ];
};

export default benchmark;
