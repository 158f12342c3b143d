import { type Box, type BoxStyle, Component } from '@/engine';
import { hasMedal } from './places';
import type { RankLogo } from './RankLogo';

export interface RankBgParts {
  readonly bg: Box;
  readonly RankLogo: RankLogo;
  /** Of the player's own row, of places 1 to 3, and of all others. */
  readonly bgSps: readonly [BoxStyle, BoxStyle, BoxStyle, BoxStyle, BoxStyle];
  readonly isMy?: boolean;
}

/** A row's background, chosen by its place, with the place on it. */
export class RankBg extends Component<RankBgParts> {
  SetData(place: number): void {
    const { bg, bgSps, isMy } = this.parts;
    const [own, , , , plain] = bgSps;
    this.parts.RankLogo.SetData(place);
    bg.style = isMy ? own : ((hasMedal(place) ? bgSps[place] : undefined) ?? plain);
  }
}
