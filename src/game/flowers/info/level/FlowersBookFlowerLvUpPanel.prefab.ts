/*
 * Lays out the level page: two chips with the flower's worth, and below them a panel for each of
 * three states. Each builder makes its nodes and then adds the component that will fill them,
 * passing it those same nodes as parts. `levelPanel` puts everything on one sheet, under the
 * component that chooses the panel to show.
 */
import type { Child, Node } from '@/engine';
import { guideCatch } from '@/game/guide/guideCatch';
import { Prop_TotalItem, PropNumberShowType } from '@/game/items/Prop_TotalItem';
import { ITEM_SIZE } from '@/game/items/Prop_TotalItem.prefab';
import { itemIcon } from '@/game/items/PropImgSimple.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import { upgradeRow } from '@/game/items/UpgradeConsumeItem.prefab';
import { button, column, label, picture, richText, row, space, surface, tag, text } from '@/widgets/kit';
import { pageSheet, SHEET_CONTENT_WIDTH } from '../../book/BookPageView.prefab';
import { priceRow, stepArea, topLevelNote } from '../stepArea.prefab';
import { FlowerInfoByCultivatedStateView } from './FlowerInfoByCultivatedStateView';
import { FlowerInfoByLockStateView } from './FlowerInfoByLockStateView';
import { FlowerInfoByUnLockStateView } from './FlowerInfoByUnLockStateView';
import { FlowersBookFlowerLvUpPanel } from './FlowersBookFlowerLvUpPanel';

const HEIGHT = 560;

function worthChip(caption: string): Prop_TotalItem {
  const parts = { propImg: itemIcon(40), numberLabel: richText('', text.strong) };
  // Half of the sheet after one gap is taken off, so that two chips and the gap between them fill
  // the width exactly.
  const look = { surface: surface.chip, width: (SHEET_CONTENT_WIDTH - space.s) / 2, height: 60, gap: space.s };
  const chip = row(look, label(caption, text.small), ...Object.values(parts));
  return chip.addComponent(Prop_TotalItem, { ...parts, numberType: PropNumberShowType.Get });
}

/** The layout of the two states before cultivation. */
function nextThingToDo(heading: Child, content: Child, action: Child): Node {
  // The fixed height keeps the action button equally far down in both states, however much the
  // content differs.
  const well = column(
    { surface: surface.well, width: SHEET_CONTENT_WIDTH, height: 270, gap: space.m },
    heading,
    content,
  );
  return column({ gap: space.l, padding: { top: space.xs } }, well, action);
}

function lockState(): FlowerInfoByLockStateView {
  const txtGetLabel = label('', text.accent);
  // Made without a caption, since `InitInfoView` sets it to the name of the source.
  const btnGet = button('', { tone: 'blue', size: 'large' });
  const source = column({ gap: space.xs, align: 'start' }, txtGetLabel, label('通过培育商店可获取', text.small));
  const content = row({ gap: space.m }, picture('icon/shopping-bags', 120), source);
  return nextThingToDo(label('获取途径', text.heading), content, btnGet).addComponent(FlowerInfoByLockStateView, {
    txtGetLabel,
    btnGet,
  });
}

function unlockState(): FlowerInfoByUnLockStateView {
  const parts = {
    cultivatedConsumeItem: rewardRow(ITEM_SIZE.normal, { count: 'haveAndNeed', name: true, gap: space.m }),
    cultivatedButton: button('培育', { size: 'large' }),
  };
  const heading = row({ gap: space.s }, label('培育配方', text.heading), tag('未培育'));
  // The same two parts are placed in the layout and given to the component, so what it fills is
  // what is on screen.
  return nextThingToDo(heading, parts.cultivatedConsumeItem, parts.cultivatedButton).addComponent(
    FlowerInfoByUnLockStateView,
    parts,
  );
}

function yieldTile(icon: string, caption: string, value: Child): Node {
  const heading = row({ gap: space.xs }, picture(icon, 30), label(caption, text.small));
  // Four tiles and the three gaps between them fill the sheet. Another tile would change both the
  // 3 and the 4.
  return column(
    { surface: surface.card, width: (SHEET_CONTENT_WIDTH - 3 * space.s) / 4, height: 110, gap: 2 },
    heading,
    value,
  );
}

function cultivatedState(): FlowerInfoByCultivatedStateView {
  // Keyed by yield kind because the component fills the tiles by looping over `YIELD_KINDS`. The
  // order on screen comes from the `yieldTile` calls below, not from here.
  const consumeMap = { flowers: upgradeRow(), seeds: upgradeRow(), harvests: upgradeRow(), seconds: upgradeRow() };
  // The price row and the button are made ahead of `parts`, as `stepArea` needs both to build
  // `upgradeNode` around them.
  const upgradeConsumeMap = priceRow();
  const upgradeBtn = guideCatch(button('升级'), '100301|3');
  const parts = {
    txtLv: label('', { ...text.good, size: 44 }),
    btnLV: button('等级预览', { tone: 'blue', size: 'small', width: 190 }),
    upgradeNode: stepArea(upgradeConsumeMap, upgradeBtn),
    maxLvBg: topLevelNote(),
  };
  // The last two children take turns: `InitInfoView` shows the step area below the top level and
  // the note once it is reached. Both are 112 high, so the panel does not change its height.
  return column(
    { gap: space.s },
    row({ width: SHEET_CONTENT_WIDTH, padding: { left: space.s }, justify: 'between' }, parts.txtLv, parts.btnLV),
    row(
      { gap: space.s },
      yieldTile('icon/tulip', '朵数', consumeMap.flowers),
      yieldTile('icon/chestnut', '种子', consumeMap.seeds),
      yieldTile('icon/basket', '茬数', consumeMap.harvests),
      yieldTile('icon/hourglass-not-done', '产时', consumeMap.seconds),
    ),
    parts.upgradeNode,
    parts.maxLvBg,
  ).addComponent(FlowerInfoByCultivatedStateView, { ...parts, consumeMap, upgradeConsumeMap, upgradeBtn });
}

export function levelPanel(): FlowersBookFlowerLvUpPanel {
  // Gold first, then experience: `refreshFlowerReward` tells the two apart by position alone. `as
  // const` keeps the pair a tuple, which the parts type asks for.
  const itemGetMap = [worthChip('出售金币:'), worthChip('获取经验:')] as const;
  const states = {
    flowerInfoByLockState: lockState(),
    flowerInfoByUnLockState: unlockState(),
    flowerInfoByCultivated: cultivatedState(),
  };
  // All three panels are put on the sheet here; `changeInfoViewState` later switches off those
  // that do not fit the flower's state.
  const sheet = pageSheet({ height: HEIGHT }, row({ gap: space.s }, ...itemGetMap), ...Object.values(states));
  return sheet.addComponent(FlowersBookFlowerLvUpPanel, { ...states, itemGetMap });
}
