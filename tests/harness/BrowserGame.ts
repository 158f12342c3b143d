import type { Page, Request } from '@playwright/test';
import type { screenBench } from '@tests/browser/pages/screenBench';
import type { Site } from '@tools/site';
import type { GameModules } from '@/core/modules/createModules';
import type { KeySample, Point, PointerSample } from '@/engine';
import { DESIGN_WIDTH } from '@/engine/platform/Platform';
import { type Arrangement, Hands } from './Hands';
import type { Probe } from './Probe';
import { OPEN_ID_KEY } from './players';

/** What tests/browser/pages/play.ts lets a test reach inside the page. */
export interface PageHandle {
  readonly probe: Probe;
  readonly modules: GameModules;
  readonly isPlaying: boolean;
  /** Whether no download is under way. */
  readonly isIdle: boolean;
  /** Switching it on resolves when a frame has been painted. */
  setPainting(on: boolean): Promise<void>;
  loadScreenBench(): Promise<typeof screenBench>;
}

declare global {
  var game: PageHandle;
}

export interface BrowserGameOptions {
  readonly player?: Arrangement | readonly Arrangement[];
  /** False stops at the opened page. */
  readonly enter?: boolean;
  /** True lets the pop-ups that greet a player open; by default they are dropped. */
  readonly greeted?: boolean;
  /** How many seconds to wait for something to appear. */
  readonly patience?: number;
  /** Follows the page's address, and begins with "?". */
  readonly query?: string;
}

/** Opens the game in a page of its own context, as a new account on the site's stand-in. */
export async function startBrowserGame(site: Site, page: Page, options: BrowserGameOptions = {}): Promise<BrowserGame> {
  const { player = [], enter = true, patience } = options;
  const openId = crypto.randomUUID();
  const userId = site.standIn.register(openId);
  for (const arrange of [player].flat()) site.standIn.edit(userId, arrange);
  // Functions that are sent to the page were compiled with a helper for keeping names.
  await page.addInitScript(`globalThis.__name = (f) => f; localStorage.setItem('${OPEN_ID_KEY}', '${openId}');`);
  await page.goto(`${site.url}tests/browser/pages/play.html${options.query ?? ''}`);
  await takeHandle(page);
  const browserGame = new BrowserGame(site, userId, page, patience);
  browserGame.isGreeted = options.greeted ?? false;
  if (enter) await browserGame.enterGame();
  return browserGame;
}

async function takeHandle(page: Page): Promise<void> {
  await page.waitForFunction(() => 'game' in globalThis && 'probe' in globalThis.game);
  await page.evaluate(() => game.setPainting(false));
}

/** The game in Chromium, played with the mouse in real time. */
export class BrowserGame extends Hands {
  private readonly unanswered = new Set<Request>();

  constructor(
    site: Site,
    userId: number,
    readonly page: Page,
    protected readonly patience = 15,
  ) {
    super(site.standIn, userId);
    page.on('request', (request) => this.unanswered.add(request));
    page.on('requestfinished', (request) => this.unanswered.delete(request));
    page.on('requestfailed', (request) => this.unanswered.delete(request));
  }

  /** Also until every request is answered, which a busy machine may take longer over. */
  override async idle(seconds: number): Promise<void> {
    await this.until('the answers', () => this.unanswered.size === 0);
    await this.advance({ seconds });
  }

  advance({ seconds }: { readonly seconds: number }): Promise<void> {
    return this.page.waitForTimeout(seconds * 1000);
  }

  private get pixelsPerUnit(): number {
    return (this.page.viewportSize()?.width ?? 0) / DESIGN_WIDTH;
  }

  hover({ x, y }: Point): Promise<void> {
    const height = this.page.viewportSize()?.height ?? 0;
    return this.page.mouse.move(x * this.pixelsPerUnit, height - y * this.pixelsPerUnit);
  }

  async wheel(point: Point, down: number): Promise<void> {
    await this.hover(point);
    await this.page.mouse.wheel(0, down * this.pixelsPerUnit);
  }

  key(phase: KeySample['phase'], code: string): Promise<void> {
    return this.page.keyboard[phase](code);
  }

  async pointer(phase: PointerSample['phase'], point: Point): Promise<void> {
    await this.hover(point);
    if (phase === 'down') await this.page.mouse.down();
    else if (phase !== 'move') await this.page.mouse.up();
  }

  async typeText(text: string): Promise<void> {
    const field = this.page.locator('input:focus, textarea:focus');
    await field.fill(text);
    await field.blur();
  }

  isPlaying(): Promise<boolean> {
    return this.page.evaluate(() => game.isPlaying);
  }

  /** Loads the page again with the same storage. */
  async reload(): Promise<void> {
    await this.page.reload();
    this.unanswered.clear();
    await takeHandle(this.page);
    await this.enterGame();
  }

  /** Runs a function inside the page. It is sent as text, so it sees nothing but its arguments. */
  async inPage<T, Arg = undefined>(action: (modules: GameModules, arg: Arg) => T, arg?: Arg): Promise<Awaited<T>> {
    return await this.page.evaluate<T>(`(${action})(game.modules, ${JSON.stringify(arg)})`);
  }

  /** Waits until the pictures have arrived and are drawn. */
  async settle(): Promise<void> {
    await this.advance({ seconds: 0.3 });
    await this.until('the downloads', () => this.page.evaluate(() => game.isIdle));
    await this.advance({ seconds: 0.3 });
  }

  /** Paints the screen, which is otherwise left blank to save time, and gives it back as a PNG. */
  async screenshot(path?: string): Promise<Buffer> {
    await this.page.evaluate(() => game.setPainting(true));
    const png = await this.page.screenshot({ path });
    await this.page.evaluate(() => game.setPainting(false));
    return png;
  }

  protected ask<K extends keyof Probe>(question: K, ...args: Parameters<Probe[K]>): Promise<ReturnType<Probe[K]>> {
    const call: [keyof Probe, unknown[]] = [question, args];
    return this.page.evaluate(([name, values]) => Reflect.apply(game.probe[name], game.probe, values), call);
  }
}
