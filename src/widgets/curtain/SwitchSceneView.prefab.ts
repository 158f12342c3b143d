/*
 * Builds the scene curtain, handing `SwitchSceneView` a hidden skeleton and a plain cover to
 * choose between.
 */
import { InputBlocker, prefab } from '@/engine';
import { box, fill, fullScreen, picture, surface } from '../kit';
import { simpleSpine } from '../SimpleSpine.prefab';
import { SwitchSceneView } from './SwitchSceneView';

export default prefab(() => {
  const spineContent = simpleSpine({ active: false });
  // Transparent at first, so that `SwitchSceneView` can fade it in.
  const plainCover = fill(box(surface.page, { opacity: 0 }, picture('icon/cherry-blossom', 160)));
  return fullScreen(plainCover, spineContent).with(InputBlocker).with(SwitchSceneView, { spineContent, plainCover });
});
