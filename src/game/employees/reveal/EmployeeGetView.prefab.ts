import { node, prefab, tween } from '@/engine';
import { gradeWord } from '@/game/items/Item_Grade_BG.prefab';
import { popIn } from '@/ui/tweens/popIn';
import { UIViewTween_OpenView } from '@/ui/tweens/UIViewTween_OpenView';
import {
  column,
  dimmer,
  fullScreen,
  hidden,
  hintPlate,
  label,
  picture,
  pictureSlot,
  pin,
  row,
  space,
  surface,
  tag,
  tappable,
  text,
  titleRibbon,
} from '@/widgets/kit';
import { EmployeeGetView } from './EmployeeGetView';

const TURN_SECONDS = 24;
const FIGURE = { width: 400, height: 740 } as const;

export default prefab(() => {
  const parts = {
    newNode: hidden(tag('NEW').node),
    icon: pictureSlot(FIGURE.width, FIGURE.height),
    gradeWord: gradeWord(48),
    txtName: label('', { ...text.heading, size: text.title.size }),
    txtDes: label('', { width: 540, height: 84 }),
    btnClick: tappable(dimmer(), { pressScale: 1 }),
  };
  const rays = picture('art/items/rays', 860).node;
  tween(rays).by(TURN_SECONDS, { angle: -360 }).repeat().start();
  const plate = column(
    { surface: surface.panel, width: 620, gap: space.s, padding: { y: space.l } },
    row({ gap: space.s, height: 52 }, parts.gradeWord, parts.txtName, parts.newNode),
    parts.txtDes,
  );
  const popup = column(
    { gap: space.s },
    titleRibbon(label('获得雇员', text.title)),
    node(FIGURE, rays, parts.icon),
    plate,
  );
  return fullScreen(
    parts.btnClick,
    popup.with(UIViewTween_OpenView, { openClip: popIn }),
    pin(hintPlate('点击屏幕继续'), { bottom: space.xl }),
  ).with(EmployeeGetView, parts);
});
