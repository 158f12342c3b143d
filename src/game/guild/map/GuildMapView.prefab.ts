import { prefab } from '@/engine';
import { fullScreen, iconButton, named, pin, space } from '@/widgets/kit';
import { GuildMapView } from './GuildMapView';

export default prefab(() => {
  const btnBack = named('btnBack', iconButton('icon/house-with-garden', { size: 120 }));
  return fullScreen(pin(btnBack, { left: space.l, bottom: space.xl })).with(GuildMapView, { btnBack });
});
