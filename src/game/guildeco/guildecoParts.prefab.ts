import type { Child } from '@/engine';
import { column, dimmer, hidden, space, surface, tappable } from '@/widgets/kit';
import type { SimpleButton } from '@/widgets/SimpleButton';

/** A card over the dimmed screen, hidden at first, which takes any tap. Add it to a view's root, after the rest. */
export function infoCard(...content: readonly Child[]): SimpleButton {
  const card = column({ surface: surface.panel, gap: space.m, padding: space.xl }, ...content);
  return hidden(tappable(dimmer().add(card), { pressScale: 1 }));
}
