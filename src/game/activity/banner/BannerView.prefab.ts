/*
 * Builds the carousel's nodes, a strip of pages with a row of dots hung below it, and hands them
 * to BannerView, which fills and turns them.
 */
import { type ListCell, node } from '@/engine';
import { box, colors, hidden, list, pictureSlot, pin, scrollArea, space, surface } from '@/widgets/kit';
import { BannerView } from './BannerView';

const PAGE = { width: 160, height: 64 };
const RIM = 4;
const DOT_SIZE = 10;

function dot(): ListCell {
  const size = { width: DOT_SIZE, height: DOT_SIZE };
  // The lit dot lies on the dark one, so selecting only switches the upper box on.
  const lit = hidden(box({ ...surface.chip, fill: colors.white }, size));
  return { node: box(surface.darkChip, size, lit), setSelected: (active) => lit.set({ active }) };
}

export function activityBanner(): BannerView {
  const strip = { direction: 'horizontal', width: PAGE.width, padding: 0 } as const;
  // No gap, because BannerView scrolls to index times the window's width: page 2 must begin at 2 *
  // 160 = 320.
  const pageView = scrollArea({ ...strip, height: PAGE.height, gap: 0 });
  const dots = list({ ...strip, height: DOT_SIZE, gap: space.xs, centered: true, selection: 'single', cell: dot });
  const size = { width: PAGE.width + 2 * RIM, height: PAGE.height + 2 * RIM };
  const bgNode = hidden(box({ ...surface.bubble, radius: 16 }, size, pageView, pin(dots, { bottom: -DOT_SIZE - 2 })));
  return node({ name: 'BannerView', ...size }, bgNode).addComponent(BannerView, {
    bgNode,
    pageView,
    pageItem: () => pictureSlot(PAGE.width, PAGE.height),
    indicatorContent: dots,
  });
}
