/*
 * Lays out the full-screen demonstration: a hint on top, the animation in the middle and the
 * confirm button below.
 */
import { prefab } from '@/engine';
import { at, blockingBackdrop, button, buttonFace, fullScreen, hidden, label, named, text } from '@/widgets/kit';
import { simpleSpine } from '@/widgets/SimpleSpine.prefab';
import { ActionFieldSpineView } from './ActionFieldSpineView';

const BUTTON_Y = -280;

export default prefab(() => {
  const hint = at(label('按住向上拖动，一次就能照顾好几块花田', { ...text.overlay, size: 30 }), 0, 330);
  const spine = at(simpleSpine(), 0, 80);
  const scaleNode = at(buttonFace('确定').node, 0, BUTTON_Y);
  // Hidden at the very place of scaleNode, so that the view can swap the two without a visible
  // jump.
  const trueBtn = named('trueBtn', hidden(at(button('确定'), 0, BUTTON_Y)));
  const parts = { spine, scaleNode, trueBtn };
  return fullScreen(blockingBackdrop(), hint, spine, scaleNode, trueBtn).with(ActionFieldSpineView, parts);
});
