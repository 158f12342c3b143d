/*
 * Builds the head bar: the framed head with its level badge, then a plate with name and
 * prosperity, then the VIP button. The labels start empty, and MainUI_HeadBar, added to the outer
 * row with references to them, fills them when it loads. The VIP red dot is handled apart from
 * that, by its own component on the button's face.
 */
import { RedpointID } from '@/core/redpoint/RedpointID';
import { decorationBadge, framedHead } from '@/game/player/cells/playerCells.prefab';
import { VIP_RedPoint } from '@/game/purchase/VIP_RedPoint';
import {
  box,
  colors,
  dotOn,
  label,
  PROSPERITY_ICON,
  picture,
  pillSurface,
  pin,
  roundSurface,
  row,
  space,
  spacer,
  surface,
  TOUCH_SIZE,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import { MainUI_HeadBar } from './MainUI_HeadBar';

const HEAD_SIZE = 124;

export function headBar(): MainUI_HeadBar {
  const { node: head, headIcon: headicon, headFrame: headframe } = framedHead(HEAD_SIZE);
  const lvLabel = label('', { ...textOn('green', 24), width: 40 });
  const levelBadge = pin(box(roundSurface('green'), { width: 50, height: 50 }, lvLabel), { left: -4, bottom: -6 });
  head.add(levelBadge, decorationBadge().node);

  const userNameLabel = label('', text.overlaySmall);
  const prosperityLabel = label('', { ...text.overlaySmall, color: colors.sunLight });
  const plate = row(
    { surface: surface.darkChip, height: 44, gap: space.xs, padding: { left: space.m, right: space.m } },
    userNameLabel,
    spacer(space.xs),
    picture(PROSPERITY_ICON, 30),
    prosperityLabel,
  );
  const vipLabel = label('', textOn('gold', 20));
  const vipFace = row(
    { surface: pillSurface('gold'), height: 40, gap: 2, padding: { x: space.s } },
    picture('icon/crown', 28),
    vipLabel,
  );
  // The tappable row is TOUCH_SIZE high while the visible pill is 40, so the pill's look and the
  // tap target can be sized separately.
  const vipBtn = tappable(row({ name: 'vip', height: TOUCH_SIZE }, vipFace), { btnLabel: vipLabel });
  // Pinned to the pill and not to the taller tap row, so the dot stays at the visible corner.
  const redPointNode = pin(dotOn(vipFace), { top: -14, right: -16 });
  vipFace.with(VIP_RedPoint, { ID: RedpointID.RD_VIP, redPointNode, isInitActive: true });

  return row(
    { name: 'headbar', gap: space.s, align: 'end' },
    head,
    row({ gap: space.s, height: 60 }, plate, vipBtn),
  ).addComponent(MainUI_HeadBar, { lvLabel, userNameLabel, prosperityLabel, vipBtn, headframe, headicon });
}
