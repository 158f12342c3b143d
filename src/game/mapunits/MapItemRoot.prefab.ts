import { node } from '@/engine';
import { MapItemRoot, type MapLayers } from './MapItemRoot';

/** The unit root of a ground, with its layers. A guild home passes `GuildMapItemRoot`. */
export function mapItemRoot(type: typeof MapItemRoot = MapItemRoot): MapItemRoot {
  const root = node({ name: 'mapItemRoot' });
  const layer = (name: keyof MapLayers) => {
    const child = node({ name });
    root.addChild(child);
    return child;
  };
  return root.addComponent(type, {
    floorGround: layer('floorGround'),
    houseGround: layer('houseGround'),
    underGround: layer('underGround'),
    fieldGround: layer('fieldGround'),
    upGround: layer('upGround'),
    normalGround: layer('normalGround'),
    labelGround: layer('labelGround'),
  });
}
