// The page side of tools/bench/busyHome.bench.ts, imported into the running game.
import * as pixi from 'pixi.js';
import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { director, Skeleton } from '@/engine';
import { skipFilling } from './skipFilling';

export interface HomeTimes {
  readonly members: number;
  readonly sprites: number;
  readonly drawCalls: number;
  /** Milliseconds per frame. */
  readonly sorting: number;
  readonly game: number[];
  readonly bare: number[];
}

const FRAME_SECONDS = 1 / 60;
const SAMPLES = 12;
const FRAMES_PER_SAMPLE = 10;
const FIRST_VISITOR = 900_000;
/** The shop floor and the street before it, which are in view. Every walk crosses rows of furniture. */
const STAGE = { x: 78, y: 22, width: 20, depth: 22 };

let walkers: number[] = [];
let orders = 0;
let drawCalls = 0;

/** Brings in visitors, dressed as the player is. */
export function admit(count: number): void {
  const { Player, Home, Cloth } = GameLogic.Modules;
  skipFilling(() => drawCalls++);
  Home.OtherCloth = () => Cloth.PlayerCloth.values();
  walkers = Array.from({ length: count }, (_, index) => FIRST_VISITOR + index);
  Player.initAllOther(walkers.map((userid) => ({ userid })));
  EventMgr.emit(EventID.PLAYER_ROLE_INIT_CREATE);
  sendWalking();
}

function sendWalking(): void {
  for (const userId of walkers) {
    orders++;
    const cell = { x: STAGE.x + ((orders * 7) % STAGE.width), y: STAGE.y + ((orders * 13) % STAGE.depth) };
    EventMgr.emit(EventID.MAP_MOVE_ROLE, { Params1: userId, Params2: cell });
  }
}

/** Every picture, text and box, and every shown slot of a skeleton. */
function countSprites(): number {
  let count = 0;
  for (const { drawable, activeInHierarchy } of director.root.walk()) {
    if (!activeInHierarchy || !drawable) continue;
    count += drawable instanceof Skeleton ? (drawable.pose?.slots.filter((slot) => slot.attachment).length ?? 0) : 1;
  }
  return count;
}

function timeFrames(step: () => void): number {
  const start = performance.now();
  for (let frame = 0; frame < FRAMES_PER_SAMPLE; frame++) step();
  return (performance.now() - start) / FRAMES_PER_SAMPLE;
}

const stepGame = () => director.step(FRAME_SECONDS);

function countDrawCalls(): number {
  const before = drawCalls;
  stepGame();
  return drawCalls - before;
}

/** The clock is coarser than one placement, but its error averages out over thousands. */
function timeSorting(): number {
  const root = GameLogic.Modules.Map.mapItemRoot;
  const { GetTargetNowSibling } = root;
  const nodes = new Map(root.sortingList.map(({ ID, node }) => [ID, node]));
  let total = 0;
  root.GetTargetNowSibling = (id) => {
    const start = performance.now();
    const index = GetTargetNowSibling.call(root, id);
    nodes.get(id)?.setSiblingIndex(index);
    total += performance.now() - start;
    return index;
  };
  for (let sample = 0; sample < SAMPLES; sample++) {
    sendWalking();
    timeFrames(stepGame);
  }
  root.GetTargetNowSibling = GetTargetNowSibling;
  return total / (SAMPLES * FRAMES_PER_SAMPLE);
}

async function bareScene(count: number): Promise<() => void> {
  const renderer = new pixi.WebGLRenderer();
  await renderer.init({ width: innerWidth, height: innerHeight });
  const sprites = Array.from({ length: count }, () => new pixi.Sprite(pixi.Texture.WHITE));
  const stage = new pixi.Container({ children: sprites });
  let frame = 0;
  return () => {
    frame++;
    for (const [index, sprite] of sprites.entries())
      sprite.position.set((index * 37 + frame) % innerWidth, (index * 91 + frame) % innerHeight);
    renderer.render(stage);
  };
}

/** Times the game and the bare renderer in turns, so that a busy machine slows both alike. */
export async function measure(): Promise<HomeTimes> {
  const sprites = countSprites();
  const stepBare = await bareScene(sprites);
  const sorting = timeSorting();
  const [game, bare]: [number[], number[]] = [[], []];
  for (let sample = 0; sample < SAMPLES; sample++) {
    await new Promise(requestAnimationFrame);
    sendWalking();
    game.push(timeFrames(stepGame));
    await new Promise(requestAnimationFrame);
    bare.push(timeFrames(stepBare));
  }
  const members = GameLogic.Modules.Map.mapItemRoot.sortingList.length;
  return { members, sprites, drawCalls: countDrawCalls(), sorting, game, bare };
}
