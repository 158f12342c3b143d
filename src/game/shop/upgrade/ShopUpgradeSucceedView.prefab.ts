/*
 * Lays out the dialog that celebrates a level-up: a row of three pictures above the shared bonus
 * panel, which ShopUpgradeSucceedView receives as bounsesInfo and fills once the dialog has
 * entered.
 */
import { prefab } from '@/engine';
import { DIALOG_CONTENT_WIDTH, dialog, picture, row, space } from '@/widgets/kit';
import { ShopUpgradeSucceedView } from './ShopUpgradeSucceedView';
import { bonusPanel } from './upgradeParts.prefab';

export default prefab(() => {
  const bounsesInfo = bonusPanel(DIALOG_CONTENT_WIDTH, '获得奖励');
  const cheer = row(
    { gap: space.l },
    picture('icon/party-popper', 110),
    picture('icon/house-with-garden', 200),
    picture('icon/confetti-ball', 110),
  );
  return dialog({ title: '晋升成功' }, cheer, bounsesInfo).with(ShopUpgradeSucceedView, { bounsesInfo });
});
