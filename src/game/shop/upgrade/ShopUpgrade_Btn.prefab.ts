/*
 * Builds the shop's button for the main screen, with a progress bar overlapping its top edge and a
 * red dot for anything new in the shop. The caller's size sets both the icon and the width of the
 * bar, so the two stay aligned, and the returned ShopUpgrade_Btn fills in the name and progress.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { MainBtnType } from '@/game/mainui/MainUI_Model';
import { dotOn, iconButton, label, named, pin, progressBar, text } from '@/widgets/kit';
import { ShopUpgrade_Btn } from './ShopUpgrade_Btn';
import { ShopBadge, ShopUpgrade_RedPoint } from './ShopUpgrade_RedPoint';

export function shopLevelButton(size: number): ShopUpgrade_Btn {
  const simBtn = named('BtnSmallShop', iconButton('icon/house-with-garden', { size }));
  const txtProgress = label('', { ...text.overlaySmall, size: 18 });
  const progress = pin(progressBar({ width: size, height: 22 }, txtProgress), { top: -12, centerX: 0 });
  return simBtn.node
    .add(progress.node)
    .with(ShopUpgrade_RedPoint, {
      ID: RedpointID.RD_ShopUpgrade,
      redPointNode: dotOn(simBtn),
      redDotType: ShopBadge.Anything,
    })
    .addComponent(ShopUpgrade_Btn, { btnType: MainBtnType.SmallShop, simBtn, progress, txtProgress });
}
