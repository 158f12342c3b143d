/*
 * Lays out the notice popup: a dimmer, and before it a panel with a picture, scrolling text and a
 * confirm button. The dimmer and the button are both passed as closers, so a tap on either closes
 * the view.
 */
import { Button, InputBlocker, Layout, node, prefab, ScrollView } from '@/engine';
import {
  at,
  box,
  buttonFace,
  column,
  dimmer,
  fullScreen,
  hintPlate,
  label,
  pictureSlot,
  richText,
  space,
  surface,
  text,
  titleRibbon,
} from '@/ui/kit';
import { popIn } from '@/ui/tweens/popIn';
import { UIViewTween_OpenView } from '@/ui/tweens/UIViewTween_OpenView';
import { AnnouncementView } from './AnnouncementView';

const INNER_WIDTH = 580;

export default prefab(() => {
  const backdrop = dimmer().addComponent(Button, { pressScale: 1 });
  const confirm = buttonFace('确定').node.addComponent(Button);
  const imgTitle = pictureSlot(INNER_WIDTH, 180);
  // Narrower by the layout's padding on both sides, so the wrapped text fits the well.
  const txtDes = richText('', { size: 26, width: INNER_WIDTH - 2 * space.m, overflow: 'wrap', align: 'left' });
  const notice = box(surface.well, { width: INNER_WIDTH, height: 500 }).addComponent(ScrollView);
  // The content grows with its text, which can then exceed the well's 500 and scroll.
  notice.content.add(txtDes.node).with(Layout, { direction: 'column', padding: space.m, hugHeight: true });
  // The blocker keeps taps on the panel from reaching the backdrop, which would close the notice.
  const panel = box(
    surface.panel,
    { width: 660, height: 920 },
    at(column({ gap: space.m }, imgTitle, notice, confirm), 0, -16),
    at(titleRibbon(label('公告', text.title)), 0, 456),
  ).with(InputBlocker);
  // The opening animation moves this node alone, so the dimmer stays put.
  const moving = node({}, panel, at(hintPlate('点击空白区域关闭'), 0, -500));
  return fullScreen(backdrop, moving.with(UIViewTween_OpenView, { openClip: popIn })).with(AnnouncementView, {
    imgTitle,
    title_res_url: 'announcement/gg_tp',
    txtDes,
    closers: [backdrop, confirm],
  });
});
