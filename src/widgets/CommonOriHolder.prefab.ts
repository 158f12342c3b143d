import { node, prefab } from '@/engine';
import { flyItem } from '@/game/items/FlyItem.prefab';
import { CommonOriHolder } from './CommonOriHolder';
import { box, surface } from './kit';
import { uiSpineUrls } from './SimpleAnim';
import { simpleAnim } from './SimpleAnim.prefab';
import type { SimpleSpine } from './SimpleSpine';
import { simpleSpine } from './SimpleSpine.prefab';

/** A burst is built when the first reward lands, so it plays once by itself as soon as its files are here. */
function landingBurst(): SimpleSpine {
  const burst = simpleSpine({ name: 'landingBurst' });
  burst.do_loadRemoteSpine(uiSpineUrls('landing_burst'), () => burst.SetAnimation('animation'));
  return burst;
}

export default prefab(() =>
  node().with(CommonOriHolder, {
    oriRedPoint: () => box(surface.dot, { name: 'redPoint', width: 32, height: 32 }),
    redpointSprite: surface.dot,
    simpleAnim,
    oriFlyItem: flyItem,
    oriFlyItemEffect: landingBurst,
    oriFlyItemEffect1: () => landingBurst().spine,
  }),
);
