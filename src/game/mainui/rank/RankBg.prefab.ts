/*
 * Builds the place mark and the row background that holds it. Both come out blank, and `SetData`
 * on the background sets its style and passes the place on to the mark.
 */
import { Box, type BoxStyle, type Color, node, type Size } from '@/engine';
import { box, colors, hidden, label, picture, pin, space, surface, text } from '@/widgets/kit';
import { RankBg } from './RankBg';
import { RankLogo } from './RankLogo';

export function rankLogo(size = 72): RankLogo {
  // Medals start hidden, to be shown by place.
  const medal = (icon: string) => hidden(picture(icon, size).node);
  const parts = {
    icon_1: medal('icon/1st-place-medal'),
    icon_2: medal('icon/2nd-place-medal'),
    icon_3: medal('icon/3rd-place-medal'),
    rankLabel: label('', { ...text.heading, width: size + space.m }),
  };
  return node({ width: size, height: size }, ...Object.values(parts)).addComponent(RankLogo, parts);
}

export function rankBg({ width, height }: Size, isMy = false): RankBg {
  // Copies the card style and replaces just its fill.
  const tinted = (color: Color): BoxStyle => ({ ...surface.card, fill: color });
  const { leafLight, sunLight, skyLight, petalLight } = colors;
  // The index carries meaning: 0 is the own row, 1 to 3 are places, 4 is plain. Place 2 thus gets
  // `skyLight`.
  const bgSps = [tinted(leafLight), tinted(sunLight), tinted(skyLight), tinted(petalLight), surface.card] as const;
  const logo = pin(rankLogo(), { left: space.m });
  const root = box(surface.card, { width, height }, logo);
  return root.addComponent(RankBg, { bg: root.requireComponent(Box), RankLogo: logo, bgSps, isMy });
}
