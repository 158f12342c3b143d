/*
 * Builds the tour page: a background, the scrolling stops, and the cart button pinned at the lower
 * left with its progress bar. Each list cell joins a stop to a path and leaves the placing of both
 * to `PveTourItem`. The progress text starts out empty, and `PveTourView` fills it while the page
 * is open.
 */
import { node, prefab } from '@/engine';
import { jobIcon } from '@/game/flowers/pictures/FlowerJobImg.prefab';
import {
  at,
  column,
  fill,
  helpButton,
  label,
  list,
  page,
  picture,
  pin,
  progressBar,
  row,
  space,
  surface,
  tappable,
  text,
} from '@/widgets/kit';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { PveCondition } from '../Pve_RedPoint';
import { pveBadge } from '../Pve_RedPoint.prefab';
import { PveTourBtn } from './PveTourBtn';
import { PveTourItem } from './PveTourItem';
import { PveTourView } from './PveTourView';

/** Each stop's picture has a blank name plate at its foot. */
function stop(): PveTourBtn {
  const btnLabel = at(label('', { ...text.strong, width: 150 }), 20, 0);
  const job = at(jobIcon(52), -88, 0);
  // Centred 98 below the picture's middle, the plate spans -126 to -70, just inside the picture's
  // lower edge at -135.
  const plate = node({ width: 230, height: 56, y: -98 }, job, btnLabel);
  const cdn = cdnPicture('', { width: 320, height: 270 });
  const btn = tappable(cdn.node.set({ name: 'stop', y: 20 }).add(plate), { btnLabel });
  return node({}, btn).addComponent(PveTourBtn, { cdn, btn, job, red: pveBadge(plate, PveCondition.Challenge) });
}

function stopCell(): PveTourItem {
  const line = picture('art/pve/stones', 190, 60).node;
  const btn = stop();
  // The anchor is the top edge, so the negative heights in `PveTourItem` reach down into the cell.
  // The path's middle, at about -165 or -185, lies past the lower edge at -164 and so leads over
  // to the next row.
  return node({ width: 750, height: 164, anchorY: 1 }, line, btn).addComponent(PveTourItem, { btn, line });
}

export default prefab(() => {
  const helpBtn = helpButton();
  // Rows follow every 164, though a stop's picture is 270 high. Neighbours stay clear of each
  // other because their sides are about 378 apart and a picture is 320 wide.
  const stops = list({ cell: stopCell, gap: 0, padding: { start: 64, end: 110 }, centered: true });
  const progress = progressBar({ width: 224, height: 22, tone: 'gold' });
  const progresslab = label('', { ...text.small, width: 224 });
  const huacheBtn = tappable(
    row(
      { name: 'cartEntry', surface: surface.dock, gap: space.s, padding: { x: space.m, y: space.s } },
      picture('art/pve/cart', 96, 116),
      column({ gap: space.xs }, label('花车收益', text.strong), progress, progresslab),
    ),
  );
  pveBadge(huacheBtn, PveCondition.CartUpgrade, PveCondition.CartReward);
  const root = page(
    { title: '花车巡游', tools: [helpBtn] },
    pin(cdnPicture('pve_tour/hsxy_bg', 750, { fit: 'cover' }), { left: 0, right: 0, top: -space.xl, bottom: 0 }),
    fill(stops),
    pin(huacheBtn, { left: space.s, bottom: space.s }),
  );
  // The keys have to match `PveTourParts`.
  return root.with(PveTourView, { helpBtn, list: stops, huacheBtn, progress, progresslab });
});
