/*
 * Builds the root node of the UI: one child node per layer and one for floating tips, whose
 * components are then handed to the two managers on the root.
 */
import { Graphics, node, prefab } from '@/engine';
import { FloatLabelManager } from './tips/FloatLabelManager';
import { UILayer, UILayerEnum } from './UILayer';
import { UIManager } from './UIManager';

function layer(uiLayer: UILayerEnum): UILayer {
  // The numeric enum maps a value back to its name, so `Hud` gives `HudLayer`.
  const holder = node({ name: `${UILayerEnum[uiLayer]}Layer` });
  // The reward display draws on this layer.
  if (uiLayer === UILayerEnum.Notice) holder.addComponent(Graphics);
  return holder.addComponent(UILayer, { uiLayer });
}

export default prefab(() => {
  const { Scene, Hud, Panel, UpPanel, Notice, Mask } = UILayerEnum;
  const layers = [Scene, Hud, Panel, UpPanel, Notice, Mask].map(layer);
  const tips = node({ name: 'FloatTips' });
  return node({}, ...layers, tips)
    .with(UIManager, { layers })
    .with(FloatLabelManager, { parent: tips });
});
