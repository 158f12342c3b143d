/*
 * Checks skeletal animation at two levels, using one small arm rig and a hand-written atlas. The
 * first suite poses the rig directly at chosen times and compares corners, colours and angles with
 * values worked out by hand. The second runs a component in a headless engine and counts frames,
 * 60 to the second, to see when animations end, what plays next and when textures are freed.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Texture } from '../../assets/Asset';
import { node } from '../../scene/Node';
import { type HeadlessEngine, startHeadless } from '../../testing';
import { type KeyJson, type SkeletonJson, writeAtlas } from './format';
import { Pose } from './Pose';
import { Skeleton } from './Skeleton';
import { SkeletonData } from './SkeletonData';

/**
 * An untrimmed region is centred on its bone, so "open" reaches 10 to each side and 5 up and down.
 */
const ATLAS = writeAtlas({ file: 'arm.png', width: 100, height: 100 }, [
  { name: 'open', x: 0, y: 0, width: 20, height: 10 },
  { name: 'fist', x: 50, y: 50, width: 10, height: 10 },
]);

/**
 * "raise" lasts 1 second and "grab" 0.5, the times of their last keys. An empty first key stands
 * for time 0 with default values, and the null name empties the slot.
 */
const ARM: SkeletonJson = {
  bones: [{ name: 'arm' }, { name: 'hand', parent: 'arm', x: 100 }],
  slots: [{ name: 'hand', bone: 'hand', attachment: 'open' }],
  skins: [{ name: 'default', attachments: { hand: { open: {}, fist: {} } } }],
  animations: {
    raise: { bones: { arm: { rotate: [{}, { time: 1, angle: 90 }], scale: [{}, { time: 1, x: 2, y: 2 }] } } },
    grab: {
      slots: {
        hand: {
          color: [{ color: 'ffffffff' }, { time: 0.5, color: 'ff000000' }],
          attachment: [
            { time: 0.2, name: 'fist' },
            { time: 0.4, name: null },
          ],
        },
      },
    },
  },
};

/**
 * Each call makes its own texture, so tests don't share one even where the parsed rig is the same.
 */
const dataOf = (json: unknown = ARM, atlas = ATLAS) =>
  new SkeletonData(atlas, json, new Texture({ width: 100, height: 100 }));
/**
 * Adding 0 turns -0 into 0, which `toEqual` would otherwise tell apart.
 */
const rounded = (values: readonly number[] = []) => values.map((value) => Math.round(value * 100) / 100 + 0);

function poseAt(data: SkeletonData, animation: string, time: number): Pose {
  return new Pose(data.rig).update(data.rig.animations.get(animation), time);
}

describe('posing', () => {
  it('carries an attachment along its chain of bones, counter-clockwise', () => {
    expect(rounded(poseAt(dataOf(), 'raise', 0).slots[0]?.corners)).toEqual([90, -5, 110, -5, 110, 5, 90, 5]);
    // The arm is now turned by 90 degrees and doubled: the corner at 90, -5 grows to 180, -10 and
    // turns to 10, 180.
    expect(rounded(poseAt(dataOf(), 'raise', 1).slots[0]?.corners)).toEqual([10, 180, 10, 220, -10, 220, -10, 180]);
  });

  it('keys colours and attachments, and leaves the set-up pose before the first key', () => {
    // The three times fall before the first attachment key at 0.2, between the keys, and after the
    // one at 0.4 that clears the slot.
    const slots = [0.1, 0.25, 0.45].map((time) => poseAt(dataOf(), 'grab', time).slots[0]);
    expect(slots.map((slot) => slot?.attachment?.uvs[0])).toEqual([0, 0.5, undefined]);
    // 0.25 is halfway to the second colour key: red stays at 255 while green and alpha fall from
    // 255 to 127.5.
    expect(slots[1]).toMatchObject({ r: 255, g: 127.5, a: 127.5 });
    expect(rounded(slots[2]?.corners)).toEqual(Array(8).fill(0));
  });

  it.each<[string, KeyJson, number, number]>([
    ['straight', {}, 100, 50],
    ['stepped', { curve: 'stepped' }, 100, 0],
    ['eased', { curve: [0.42, 0, 1, 1] }, 100, 31.5],
    ['eased, in the spread form', { curve: 0.42 }, 100, 31.5],
    ['the shorter way round', {}, 340, -10],
  ])('turns a bone %s', (_, key, angle, halfway) => {
    // The angle runs from 0 to the given one in a second. For 340 the turn is shortened to -20,
    // hence -10 halfway.
    const data = dataOf({ ...ARM, animations: { turn: { bones: { arm: { rotate: [key, { time: 1, angle }] } } } } });
    // Zero digits accept anything within half a degree, which leaves room for an eased curve that
    // is only approximated.
    expect(poseAt(data, 'turn', 0.5).bone('arm')?.toPlacement().rotation).toBeCloseTo(halfway, 0);
  });

  it('reads a region that is turned and trimmed', () => {
    // The appended entry repeats the name "open" and replaces the first one. Its line ends also
    // cover files with carriage returns.
    const atlas = `${ATLAS}\r\nopen\r\n rotate: true\r\n xy: 10, 20\r\n size: 20, 10\r\n orig: 40, 20\r\n offset: 20, 0`;
    const hand = dataOf(ARM, atlas).rig.slots[0]?.attachment;
    expect(rounded(hand?.corners)).toEqual([0, -10, 20, -10, 20, 0, 0, 0]);
    expect(rounded(hand?.uvs)).toEqual([0.2, 0.4, 0.2, 0.2, 0.1, 0.2, 0.1, 0.4]);
  });

  it('parses the same files once, and refuses files that do not fit', () => {
    // The two calls pass different textures, yet get the same rig object.
    expect(dataOf().rig).toBe(dataOf().rig);
    expect(() => dataOf({})).toThrow('no bones');
    expect(() => dataOf(ARM, 'arm.png')).toThrow('no region "open"');
    expect(() => dataOf({ bones: [{ name: 'a', parent: 'b' }] })).toThrow('"b"');
  });
});

describe('Skeleton', () => {
  let engine: HeadlessEngine;
  let skeleton: Skeleton;
  let completed: string[];

  beforeEach(() => {
    engine = startHeadless();
    skeleton = engine.show(node()).addComponent(Skeleton, { data: dataOf() });
    completed = [];
    skeleton.completed.on((name) => completed.push(name));
  });

  it('plays its queue and reports every loop by name', () => {
    skeleton.setAnimation('raise');
    skeleton.addAnimation('grab', true);
    // One frame short of the end of "raise". The next frame completes it, and "grab" then loops at
    // frames 90 and 120.
    engine.frames(59);
    expect(completed).toEqual([]);
    engine.frames(61);
    expect(completed).toEqual(['raise', 'grab', 'grab']);
  });

  it('drops the queue when set, ignores unknown names and holds its last pose', () => {
    skeleton.setAnimation('grab');
    skeleton.addAnimation('grab', true);
    skeleton.setAnimation('raise');
    // A failed call must leave "raise" playing, as the next checks show.
    expect(skeleton.setAnimation('fly')).toBe(false);
    engine.frames(200);
    expect(completed).toEqual(['raise']);
    // The hand sits 100 along an arm that ends up doubled and upright, so it is held at a height
    // of 200.
    expect(skeleton.pose?.bone('hand')?.y).toBeCloseTo(200);
  });

  it('lets a listener choose what plays next', () => {
    skeleton.setAnimation('grab', true);
    // The loop has already wrapped when the listener runs, so its choice replaces the loop instead
    // of being overwritten.
    skeleton.completed.once(() => skeleton.setAnimation('raise'));
    engine.frames(200);
    expect(completed).toEqual(['grab', 'raise']);
  });

  it('pauses, follows its time scale and stops when cleared', () => {
    skeleton.setAnimation('raise', true);
    skeleton.paused = true;
    engine.frames(100);
    skeleton.paused = false;
    skeleton.timeScale = 2;
    // At double speed 60 frames cover 2 seconds, two loops of "raise"; the 100 paused frames add
    // nothing.
    engine.frames(60);
    skeleton.clearAnimations();
    engine.frames(100);
    expect(completed).toEqual(['raise', 'raise']);
  });

  it('keeps a follower on its bone', () => {
    const kettle = node();
    skeleton.node.add(kettle);
    skeleton.follow('hand', kettle);
    // Following takes effect at once, before a frame has run.
    expect(kettle.x).toBe(100);
    skeleton.setAnimation('raise');
    engine.frames(60);
    expect(rounded([kettle.x, kettle.y, kettle.angle, kettle.scale])).toEqual([0, 200, 90, 2]);
  });

  it('keeps time outside the screen without asking to be drawn', () => {
    skeleton.setAnimation('raise', true);
    skeleton.culled = true;
    // Spied on only after the animation is set, because starting one asks for a redraw even while
    // culled.
    const markChanged = vi.spyOn(skeleton.node, 'markChanged');
    engine.frames(90);
    expect(markChanged).not.toHaveBeenCalled();
    expect(completed).toEqual(['raise']);
    // Reading the pose brings it up to date: 90 frames are one and a half loops, so the arm is
    // halfway to 90 degrees.
    expect(skeleton.pose?.bone('arm')?.toPlacement().rotation).toBeCloseTo(45);
  });

  it('frees the texture with the last skeleton that shows it', () => {
    const freed = vi.fn();
    skeleton.data?.texture.freed.on(freed);
    // Both skeletons hold the same data, so the texture has to outlive the first one letting go.
    const twin = engine.show(node()).addComponent(Skeleton, { data: skeleton.data });
    skeleton.data = undefined;
    engine.frames();
    expect(freed).not.toHaveBeenCalled();
    // Destroying the node gives up the data as well, just like setting it to undefined.
    twin.node.destroy();
    engine.frames();
    expect(freed).toHaveBeenCalledOnce();
  });
});
