/*
 * Builds two small benches, one for skeletons and one for a list, and hands their nodes to the
 * test components as parts.
 */
import { type Node, node, Skeleton, type SkeletonData } from '@/engine';
import { at, button, column, list, space } from '@/widgets/kit';
import { plainButton } from '../gm/widgets/gmKit';
import { SpineTest } from './SpineTest';
import { TestBagDemo } from './TestBagDemo';

/** Four skeletons on one spot, body first, and the button that starts them. */
export function skeletonTestBench(layers: readonly SkeletonData[] = []): Node {
  // With fewer than four entries in `layers`, the remaining skeletons are made with undefined
  // data.
  const layer = (index: number) => node().addComponent(Skeleton, { data: layers[index] });
  // `Object.values` turns the order of these keys into the order of the children, so the button
  // comes last.
  const parts = { body: layer(0), h1: layer(1), h2: layer(2), h3: layer(3), btn: at(plainButton('播放'), 0, -80) };
  return node({ name: 'SpineTest' }, ...Object.values(parts)).with(SpineTest, parts);
}

export function listTestBench(): Node {
  const listBag = list({ width: 600, height: 600, columns: 3, cell: () => button('', { size: 'small' }) });
  const btnadd = button('添加');
  return column({ gap: space.m }, listBag, btnadd).with(TestBagDemo, { listBag, btnadd });
}
