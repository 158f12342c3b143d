/*
 * Tries the test benches and the slot swapping on a headless engine that is started anew before
 * each test. The skeletons are made in code, with one slot whose attachment is named after the
 * hat, so the attachment's name tells whose hat a slot shows.
 */
import { beforeEach, expect, it } from 'vitest';
import { Button, Label, node, Skeleton, SkeletonData, Texture, VirtualList, writeAtlas } from '@/engine';
import { type HeadlessEngine, startHeadless } from '@/engine/testing';
import { spineTest } from './skeletonParts';
import { listTestBench, skeletonTestBench } from './testBenches.prefab';

let engine: HeadlessEngine;
beforeEach(() => {
  engine = startHeadless();
});

/** A skeleton of one slot, which its animation empties. */
function wearing(hat: string): SkeletonData {
  const atlas = writeAtlas({ file: 'hat.png', width: 64, height: 64 }, [
    { name: hat, x: 0, y: 0, width: 8, height: 8 },
  ]);
  const json = {
    bones: [{ name: 'head' }],
    slots: [{ name: 'hat', bone: 'head', attachment: hat }],
    skins: [{ name: 'default', attachments: { hat: { [hat]: {} } } }],
    animations: {
      shouhuo: {
        slots: {
          hat: {
            attachment: [
              { time: 0, name: null },
              { time: 1, name: null },
            ],
          },
        },
      },
    },
  };
  return new SkeletonData(atlas, json, new Texture({ width: 64, height: 64 }), hat);
}

const show = (data: SkeletonData) => engine.show(node().addComponent(Skeleton, { data }));
const hatOf = (skeleton: Skeleton) => skeleton.pose?.slot('hat')?.attachment?.name;

it("puts one skeleton's attachment on another alone, and holds its picture for as long", async () => {
  const [straw, wool] = [wearing('straw'), wearing('wool')];
  // `target` and `twin` share the same data, so a swap that changed the data and not just the one
  // skeleton would show on the twin.
  const [source, target, twin] = [show(straw), show(wool), show(wool)];
  // No slot is called "scarf", so this logs one error and leaves the wool hat on.
  await spineTest.replaceSlot(source, target, 'scarf');
  expect([hatOf(target), engine.platform.console.errors.length]).toEqual(['wool', 1]);

  await spineTest.replaceSlot(source, target, 'hat');
  // The animation empties the slot, and the source is destroyed right after. The straw hat must
  // outlast both, with the target as the one remaining holder of the picture.
  target.setAnimation('shouhuo');
  source.node.destroy();
  engine.frames(2);
  expect([hatOf(target), hatOf(twin), straw.texture.refCount]).toEqual(['straw', 'wool', 1]);
  // New data brings its own hat back and releases the straw picture, whose count falls from 1 to
  // 0.
  target.data = spineTest.getCopySkeletonData(wool);
  expect([hatOf(target), target.data.name, straw.texture.refCount]).toEqual(['wool', 'wool_copy', 0]);
});

it('starts four skeletons with one click', () => {
  const bench = engine.show(skeletonTestBench(['a', 'b', 'c', 'd'].map(wearing)));
  engine.frames();
  // If there were no button, the tap would land on the bench itself and the check below would
  // fail.
  engine.tap(bench.findComponent(Button) ?? bench);
  expect(bench.findComponents(Skeleton).map(({ animationName }) => animationName)).toEqual(Array(4).fill('shouhuo'));
});

it('numbers sixty cells', () => {
  const list = engine.show(listTestBench()).findComponent(VirtualList);
  // A virtual list need not have cells for rows out of sight, so the last label, 59, is looked for
  // only after scrolling to the end.
  list?.scrollView.scrollToBottom();
  expect([list?.count, list?.node.findComponents(Label).some(({ text }) => text === '59')]).toEqual([60, true]);
});
