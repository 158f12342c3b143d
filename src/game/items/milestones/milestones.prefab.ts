import { type ComponentFactory, type Node, node, type ProgressBar, type ScrollView } from '@/engine';
import {
  at,
  box,
  claimedTick,
  column,
  label,
  picture,
  pin,
  progressBar,
  roundSurface,
  scrollArea,
  space,
  surface,
  type Tone,
  tappable,
  text,
  textOn,
} from '@/widgets/kit';
import type { MilestoneBar, MilestoneBarParts } from './MilestoneBar';
import type { MilestoneBox, MilestoneBoxParts } from './MilestoneBox';

export const MILESTONE_BAR_WIDTH = 702;
export const MILESTONE_BAR_HEIGHT = 176;
export const BOX_SIZE = 76;
/** The room of the points before the track, and of the last box after it. */
const BESIDE_TRACK = 212;
/** The room that the boxes need. */
const AROUND_TRACK = { left: 20, right: 48, top: 106 } as const;

export function milestoneBar<Bar extends MilestoneBar>(
  type: ComponentFactory<Bar, [MilestoneBarParts]>,
  createBox: () => MilestoneBox,
  pointsName = '活跃度',
  width = MILESTONE_BAR_WIDTH,
): Bar {
  const progressTotalValue = label('0', { ...textOn('gold', 36), width: 76 });
  const points = column(
    {},
    box(roundSurface('gold'), { width: 96, height: 96 }, progressTotalValue),
    label(pointsName, { ...text.small, bold: true }),
  );
  const { bar, area } = milestoneTrack(width - BESIDE_TRACK, 46);
  return box(
    surface.card,
    { width, height: MILESTONE_BAR_HEIGHT },
    pin(points, { left: space.m }),
    pin(area, { left: 120, bottom: 0 }),
  ).addComponent(type, { bar, progressTotalValue, box: createBox });
}

/** The bar that boxes stand on, in an area that scrolls once they have made it longer. `bottom` is the room below it. */
export function milestoneTrack(
  width: number,
  bottom: number,
): { readonly bar: ProgressBar; readonly area: ScrollView } {
  const bar = progressBar({ width, height: 24, tone: 'gold' });
  const longest = width + AROUND_TRACK.left + AROUND_TRACK.right;
  return { bar, area: scrollArea({ direction: 'horizontal', longest, padding: { ...AROUND_TRACK, bottom } }, bar) };
}

/** The frame of a box that stands on the bar: `face` above it, a paw on it and the target value below. */
export function milestoneFrame(face: Node, looks: MilestoneBoxParts['looks']): [Node, MilestoneBoxParts] {
  const btnLabel = at(label('', { ...text.tiny, bold: true }), 0, -86);
  const paw = (tone: Tone) =>
    at(box(roundSurface(tone), { width: 36, height: 36 }, picture('icon/paw-prints', 20)), 0, -54);
  const catSprites = [paw('wood'), paw('gold'), paw('green')] as const;
  const root = node(
    { name: 'milestoneBox', width: BOX_SIZE, height: BOX_SIZE, y: 54 },
    face,
    ...looks,
    ...catSprites,
    btnLabel,
  );
  return [root, { sBtn: tappable(root, { btnLabel }), looks, catSprites }];
}

/** The frame with a wrapped gift, which glows while it can be claimed. */
export function giftBoxFrame(): [Node, MilestoneBoxParts] {
  const gift = (scale = 1) => picture('icon/wrapped-gift', BOX_SIZE * scale).node;
  const claimable = node({}, picture('icon/glowing-star', BOX_SIZE * 1.4), gift());
  const claimed = node({}, picture('icon/package', BOX_SIZE).node.set({ opacity: 150 }), at(claimedTick(), 18, -16));
  return milestoneFrame(node(), [gift(0.9), claimable, claimed]);
}
