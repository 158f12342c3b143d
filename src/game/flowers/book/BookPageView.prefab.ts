import { type Child, type Label, type Node, node } from '@/engine';
import { gradeWord } from '@/game/items/Item_Grade_BG.prefab';
import {
  at,
  colors,
  column,
  type GroupOptions,
  label,
  type PageOptions,
  page,
  picture,
  pin,
  roundButton,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { shareButton, sharePanel } from '../share/SharePanel.prefab';
import type { BookPageParts } from './BookPageView';

/** The top of the plinth that an exhibit stands on, from the bottom of the screen. */
export const PLINTH_Y = 672;
export const SHEET_CONTENT_WIDTH = 686;

const ARROWS_Y = 740;

export function namePlate() {
  const txtName = label('', { ...text.heading, size: 36 });
  const imgGrade = gradeWord(44);
  const plate = row(
    { surface: surface.disc, height: 72, gap: space.xs, padding: { left: space.s, right: 36 } },
    imgGrade,
    txtName,
  );
  return { node: plate, txtName, imgGrade };
}

/** Places a child relative to the middle of the plinth's top. */
export function onPlinth(child: Child, y = 0): Node {
  return pin(node({}, at(child, 0, y)), { bottom: PLINTH_Y });
}

/** The panel along the bottom of a page. It hugs its content unless it is given a height. */
export function pageSheet(options: GroupOptions, ...content: readonly Child[]): Node {
  const look = { surface: surface.sheet, gap: space.s, padding: { y: space.l }, justify: 'start' } as const;
  return pin(column({ ...look, ...options }, ...content), { left: -4, right: -4, bottom: -4 });
}

/** An info view of the book: a garden with a plinth, the arrows and sharing, under the view's own content. */
export function bookPage(
  options: PageOptions,
  exhibit: Child,
  ...content: readonly Child[]
): { root: Node; parts: BookPageParts; share: SimpleButton } {
  const share = shareButton();
  const parts = {
    btnLeft: pin(roundButton('left', { size: 80 }), { left: space.m, bottom: ARROWS_Y }),
    btnRight: pin(roundButton('right', { size: 80 }), { right: space.m, bottom: ARROWS_Y }),
    fxContent: sharePanel(),
  };
  const root = page(
    { background: { fill: [colors.skyLight, colors.sunLight] }, ...options },
    pin(picture('art/flowers/garden', 750, 900), { bottom: 300 }),
    pin(picture('art/flowers/garland', 750, 150), { top: -30 }),
    exhibit,
    parts.btnLeft,
    parts.btnRight,
    pin(column({ gap: space.m, align: 'end' }, share, parts.fxContent), { right: space.m, top: space.l }),
    ...content,
  );
  return { root, parts, share };
}

/** Room for two lines, so that the sheet keeps its height from page to page. */
export function description(): Label {
  return label('', { size: 26, width: SHEET_CONTENT_WIDTH, height: 76 });
}
