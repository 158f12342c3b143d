import { inspect } from 'node:util';
import { expect, onTestFinished } from 'vitest';
import type { GameModules } from '@/core/modules/createModules';
import type { ComponentType, KeySample, Point, PointerSample } from '@/engine';
import { MemoryStorage } from '@/engine/testing';
import { type Arrangement, Hands } from './Hands';
import { bootClient, type ClientOptions, type HeadlessClient } from './HeadlessClient';
import type { Probe, ViewName } from './Probe';
import { OPEN_ID_KEY, settledPlayer } from './players';
import { TestWorld, type WorldOptions } from './TestWorld';

export interface GameOptions extends ClientOptions, Pick<WorldOptions, 'tables'> {
  /** Applied in order to the new account; none gives a newcomer. */
  readonly player?: Arrangement | readonly Arrangement[];
  /** False stops at the opened page, before anything has loaded. */
  readonly enter?: boolean;
  /** True lets the pop-ups that greet a player open; by default they are dropped. */
  readonly greeted?: boolean;
  /** Plays on another game's stand-in and clock, as a second browser. */
  readonly beside?: Game;
}

let lastPlayer = 0;

/** Boots the real client against the real stand-in. Any error that the test did not expect fails it. */
export async function startGame(options: GameOptions = {}): Promise<Game> {
  const { player = [], enter = true, beside, storage = new MemoryStorage() } = options;
  const world =
    beside?.world ??
    new TestWorld(options.seed, { developerTools: options.tools !== undefined, tables: options.tables });
  const openId = storage.get(OPEN_ID_KEY) ?? `player-${++lastPlayer}`;
  storage.set(OPEN_ID_KEY, openId);
  const userId = world.server.register(openId);
  for (const arrange of [player].flat()) world.server.edit(userId, arrange);

  const clientOptions = { ...options, storage };
  const game = new Game(world, userId, clientOptions, await bootClient(world, clientOptions));
  onTestFinished(() => expect(game.unexpectedErrors()).toEqual([]));
  game.isGreeted = options.greeted ?? false;
  if (enter) await game.enterGame();
  return game;
}

/**
 * One headless browser. Each page load is a fresh copy of the client's modules, so a class that a test imports is not
 * the one that the client runs: reach live objects through `modules` and `find`, or `await import(…)` after the start.
 */
export class Game extends Hands {
  protected readonly patience = 8;
  private readonly allowedErrors: RegExp[] = [];
  private readonly earlierErrors: unknown[][] = [];

  constructor(
    readonly world: TestWorld,
    userId: number,
    private readonly options: ClientOptions,
    public client: HeadlessClient,
  ) {
    super(world.server, userId);
  }

  get platform(): HeadlessClient['platform'] {
    return this.client.platform;
  }

  get modules(): GameModules {
    const modules = this.client.ZqCore.GameLogic?.ModuleManager;
    if (!modules) throw new Error('The game logic has not loaded yet');
    return modules as GameModules;
  }

  texts(within?: ViewName): string[] {
    return this.client.probe.texts(within);
  }

  openViews(): string[] {
    return this.client.probe.openViews();
  }

  /** The running components of a class, in drawing order. The class is matched by name. */
  findAll<C>(type: ComponentType<C>): C[] {
    const components = [...this.client.engine.director.root.walk()].flatMap((node) => node.components);
    return components.filter((component) => component.isRunning && derivesFrom(component, type.name)) as C[];
  }

  find<C>(type: ComponentType<C>): C {
    const found = this.findAll(type).at(-1);
    if (!found) throw new Error(`No ${type.name} is running. Open views: ${this.openViews().join(', ')}`);
    return found;
  }

  /** The arguments of this player's calls of one API, oldest first. */
  requests(api: string): (readonly unknown[])[] {
    return this.server.requests
      .filter((call) => call.api === api && call.userId === this.userId)
      .map(({ args }) => args);
  }

  advance({ seconds }: { readonly seconds: number }): Promise<void> {
    return this.world.advance(seconds);
  }

  override idle(seconds: number): Promise<void> {
    return this.world.advance(seconds, { coarse: true });
  }

  /** Jumps ahead as if the tab had been hidden, which costs nothing however long, then plays on for a moment. */
  async skip({ seconds }: { readonly seconds: number }): Promise<void> {
    this.world.clock.pass(seconds * 1000);
    await this.advance({ seconds: 1.2 });
  }

  async pointer(phase: PointerSample['phase'], { x, y }: Point, finger = 0): Promise<void> {
    this.platform.display.pointer(phase, x, y, finger);
    await this.platform.settle();
  }

  async hover(point: Point): Promise<void> {
    this.platform.display.mouseMoved.emit(point);
  }

  async wheel({ x, y }: Point, down: number): Promise<void> {
    this.platform.display.wheeled.emit({ x, y, right: 0, down });
  }

  async key(phase: KeySample['phase'], code: string): Promise<void> {
    if (phase === 'down') this.platform.keyboard.press(code);
    else this.platform.keyboard.release(code);
    await this.platform.settle();
  }

  async typeText(text: string): Promise<void> {
    this.platform.textInput.type(text);
    this.platform.textInput.end();
  }

  async isPlaying(): Promise<boolean> {
    const { ZqCore } = this.client;
    return Boolean(ZqCore.GameLogic) && ZqCore.isGameRunning;
  }

  /** A second browser on this game's stand-in and clock, by default with a settled player. */
  joinedBy(options: GameOptions = {}): Promise<Game> {
    return startGame({ player: settledPlayer, ...options, beside: this });
  }

  /** Loads the page again with the same storage. */
  async reload({ enter = true } = {}): Promise<void> {
    this.earlierErrors.push(...this.platform.console.errors);
    this.client.close();
    this.client = await bootClient(this.world, this.options);
    if (enter) await this.enterGame();
  }

  /** For a test that causes logged errors on purpose. */
  allowErrors(...patterns: readonly RegExp[]): void {
    this.allowedErrors.push(...patterns);
  }

  /** An item's count. Fails the test unless client and server agree on it. */
  bagCount(itemId: number): number {
    const count = this.modules.Bag.getCountByItem(itemId);
    expect(count, `the client's count of item ${itemId}`).toBe(this.onServer((_, { items }) => items.count(itemId)));
    return count;
  }

  unexpectedErrors(): string[] {
    const lines = [
      ...this.earlierErrors,
      ...this.platform.console.errors,
      ...this.world.serverProblems.map((p) => [p]),
    ];
    return lines
      .map((values) => values.map((value) => (typeof value === 'string' ? value : inspect(value))).join(' '))
      .filter((line) => !this.allowedErrors.some((pattern) => pattern.test(line)));
  }

  protected async ask<K extends keyof Probe>(
    question: K,
    ...args: Parameters<Probe[K]>
  ): Promise<ReturnType<Probe[K]>> {
    return Reflect.apply(this.client.probe[question], this.client.probe, args);
  }

  protected override async describe(): Promise<string> {
    return `${await super.describe()}\nErrors: ${this.unexpectedErrors().slice(0, 3).join('\n') || 'none'}`;
  }
}

function derivesFrom(instance: object, className: string): boolean {
  for (let type = Object.getPrototypeOf(instance); type; type = Object.getPrototypeOf(type)) {
    if (type.constructor.name === className) return true;
  }
  return false;
}
