// The scenes of tools/bench/engine.bench.ts. Each gives back one frame of itself, to be timed.
import * as pixi from 'pixi.js';
import {
  director,
  installPlatform,
  type Node,
  node,
  Skeleton,
  SkeletonData,
  type SkeletonJson,
  Sprite,
  SpriteFrame,
  Texture,
  writeAtlas,
} from '@/engine';
import { createBrowserPlatform } from '@/engine/platform/browser/BrowserPlatform';
import { createCanvas } from '@/engine/platform/browser/canvas';
import { createRenderer } from '@/engine/render/SceneRenderer';
import { skipFilling } from './skipFilling';

const MOVING_SPRITES = 2000;
/**
 * With 8 slots each these make 2000 pictures, as many as MOVING_SPRITES, so the results can be set
 * side by side. Change the three numbers together.
 */
const SKELETONS = 250;
const SLOTS = 8;
/** Ten seconds of play: long enough for the garbage of building a scene to be collected before the timing starts. */
const WARM_UP_FRAMES = 600;
const SIDE = 8;
const FRAME_SECONDS = 1 / 60;

skipFilling();
const browser = createBrowserPlatform();
// The benchmark steps the frames itself.
installPlatform({ ...browser, clock: { ...browser.clock, onFrame: () => () => {} } });
director.start(await createRenderer(browser.display, { thrifty: false }));

const dot = createCanvas(SIDE, SIDE);
dot.fillRect(0, 0, SIDE, SIDE);
const bitmap = await createImageBitmap(dot.canvas);
/**
 * Shared by all the engine's scenes, so it is held here on its own account and does not depend on
 * the scene that happens to be running.
 */
const texture = new Texture({ width: SIDE, height: SIDE, bitmap }).retain();

const bare = new pixi.WebGLRenderer();
// Takes the size of the engine's canvas, so that both renderers cover the same area.
await bare.init({ width: browser.display.canvas.width, height: browser.display.canvas.height });

/**
 * Positions follow from index and frame alone, so both renderers get the same ones. Sprite 20
 * starts at 740 % 700 - 350 = -310, moves by one each frame and wraps round after 349.
 */
const xOf = (index: number, frame: number) => ((index * 37 + frame) % 700) - 350;
const yOf = (index: number, frame: number) => ((index * 91 + frame) % 1200) - 600;

function spriteNode(): Node {
  const sprite = node().addComponent(Sprite);
  sprite.frame = new SpriteFrame(texture);
  return sprite.node;
}

function engineScene(count: number, build: () => Node, offset = 0): Node[] {
  const nodes = Array.from({ length: count }, (_, index) =>
    build().set({ x: xOf(index, 0) + offset, y: yOf(index, 0) }),
  );
  // Replaces the scene that ran before, so only one is stepped at a time.
  director.runScene(node({}, ...nodes));
  return nodes;
}

function skeletons(offset: number): () => void {
  const names = Array.from({ length: SLOTS }, (_, index) => `part${index}`);
  // Puts the very same object under each name, which is fine as long as nobody changes it.
  const byName = <T>(value: T) => Object.fromEntries(names.map((name) => [name, value]));
  const json: SkeletonJson = {
    bones: names.map((name, index) => ({ name, parent: names[index - 1], y: SIDE })),
    slots: names.map((name) => ({ name, bone: name, attachment: 'dot' })),
    skins: [{ name: 'default', attachments: byName({ dot: {} }) }],
    animations: {
      sway: { bones: byName({ rotate: [{ curve: [0.4, 0, 0.6, 1] }, { time: 1, angle: 10 }, { time: 2 }] }) },
    },
  };
  const size = { width: SIDE, height: SIDE };
  const data = new SkeletonData(
    writeAtlas({ file: 'dot.png', ...size }, [{ name: 'dot', x: 0, y: 0, ...size }]),
    json,
    texture,
  );
  engineScene(SKELETONS, () => node().with(Skeleton, { data, animation: 'sway', loop: true }), offset);
  return () => director.step(FRAME_SECONDS);
}

function still(count: number): () => void {
  engineScene(count, spriteNode);
  // Nothing changes between frames, so this measures what a scene costs by merely being there.
  return () => director.step(FRAME_SECONDS);
}

const scenes = {
  bareSprites() {
    const picture = pixi.Texture.from(bitmap);
    const sprites = Array.from({ length: MOVING_SPRITES }, () => new pixi.Sprite({ texture: picture, anchor: 0.5 }));
    // The shift and the anchor put the origin in the middle of a 750x1334 screen, as it is in the
    // engine's scenes.
    const stage = new pixi.Container({ children: sprites, x: 375, y: 667 });
    return (frame: number) => {
      for (const [index, sprite] of sprites.entries()) sprite.position.set(xOf(index, frame), yOf(index, frame));
      bare.render(stage);
    };
  },
  engineSprites() {
    const nodes = engineScene(MOVING_SPRITES, spriteNode);
    return (frame: number) => {
      for (const [index, sprite] of nodes.entries()) sprite.setPosition(xOf(index, frame), yOf(index, frame));
      director.step(FRAME_SECONDS);
    };
  },
  fewStill: () => still(200),
  // A hundred times as many as fewStill, which brings out any cost that grows with the size of the
  // tree.
  manyStill: () => still(20_000),
  skeletonsInView: () => skeletons(0),
  // The offset puts x between 4650 and 5349, and a chain is only 64 long, so nothing reaches the
  // screen while the animations still get their steps.
  skeletonsOutOfView: () => skeletons(5000),
} satisfies Record<string, () => (frame: number) => void>;

export type BenchScene = keyof typeof scenes;

/** Milliseconds of script per frame, for each of `samples` runs of `framesEach` frames. */
async function timeScene(name: BenchScene, samples: number, framesEach: number): Promise<number[]> {
  // Building the scene stays outside the timed part.
  const step: (frame: number) => void = scenes[name]();
  const times: number[] = [];
  let frame = 0;
  // The count runs on from the warm-up into the samples, so the movement has no jump at the first
  // timed frame.
  while (frame < WARM_UP_FRAMES) step(frame++);
  for (let sample = 0; sample < samples; sample++) {
    // Lets the browser have a frame of its own between samples, before the clock starts.
    await new Promise(requestAnimationFrame);
    const start = performance.now();
    for (let count = 0; count < framesEach; count++) step(frame++);
    times.push((performance.now() - start) / framesEach);
  }
  return times;
}

declare global {
  var timeEngineScene: typeof timeScene;
}

globalThis.timeEngineScene = timeScene;
