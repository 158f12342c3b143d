import { layoutText, type Placed } from '@server/rules/layouts';
import type { Arrangement } from '../Hands';

/** Replaces the shop's layout, unchecked. The map's own tables stand wherever the layout names none. */
export function furnishedWith(units: readonly Placed[]): Arrangement {
  return (player) => {
    player.decoration.decorate = layoutText(units);
  };
}
