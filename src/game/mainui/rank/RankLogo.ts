import { localize } from '@/base/localization';
import type { Node } from '@/engine';
import { Component, type Label } from '@/engine';
import { hasMedal, NOT_RANKED_TEXT } from './places';

export interface RankLogoParts {
  /** Of places 1, 2 and 3. */
  readonly medals: readonly [Node, Node, Node];
  readonly rankLabel: Label;
}

/** A place: a medal for the first three, a number for the others. */
export class RankLogo extends Component<RankLogoParts> {
  SetData(place: number): void {
    const { medals, rankLabel } = this.parts;
    for (const [index, medal] of medals.entries()) medal.active = place === index + 1;
    rankLabel.node.active = !hasMedal(place);
    rankLabel.text = place < 1 ? localize(NOT_RANKED_TEXT) : place;
  }
}
