/*
 * Builds the main screen's gift button, hidden until `TriggerGift_Btn` finds a gift that is still
 * running.
 */
import { MainBtnType } from '@/game/mainui/MainUI_Model';
import { countdownLabel } from '@/widgets/CountdownLabel.prefab';
import { box, hidden, picture, pin, space, surface, tappable, text } from '@/widgets/kit';
import { TriggerGift_Btn } from './TriggerGift_Btn';

export function triggerGiftButton(size: number): TriggerGift_Btn {
  const countdown = pin(countdownLabel({ ...text.overlaySmall, width: size + space.l }), { bottom: -14, centerX: 0 });
  // Scales with the button: at a size of 100 the icon is 66 wide.
  const face = picture('icon/wrapped-gift', size * 0.66);
  const root = hidden(box(surface.disc, { name: 'BtnLimitTime', width: size, height: size }, face, countdown));
  return root.addComponent(TriggerGift_Btn, { btnType: MainBtnType.LimitTime, simBtn: tappable(root), countdown });
}
