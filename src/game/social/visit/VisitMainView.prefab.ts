import { prefab } from '@/engine';
import { fullScreen, iconButton, label, pin, space, text, titleRibbon } from '@/widgets/kit';
import { VisitMainView } from './VisitMainView';

export default prefab(() => {
  const hostName = label('', text.title);
  const btnBack = iconButton('icon/house-with-garden', { caption: '回家', size: 120 });
  return fullScreen(
    pin(titleRibbon(hostName), { top: space.l, centerX: 0 }),
    pin(btnBack, { left: space.l, bottom: space.xl }),
  ).with(VisitMainView, { hostName, btnBack });
});
