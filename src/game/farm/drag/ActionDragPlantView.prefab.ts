/*
 * Puts the dragged icon on a full-screen node that takes the touches, and in whose coordinates the
 * view places the icon under the finger.
 */
import { prefab } from '@/engine';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { fullScreen, named } from '@/widgets/kit';
import { ActionDragPlantView } from './ActionDragPlantView';

export default prefab(() => {
  const flowerIcon = named('dragIcon', itemIcon(132));
  // Mostly above the finger, which would hide it.
  flowerIcon.node.anchorY = 0.1;
  const moveRoot = fullScreen(flowerIcon);
  return fullScreen(moveRoot).with(ActionDragPlantView, { flowerIcon, moveRoot });
});
