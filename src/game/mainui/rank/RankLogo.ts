/*
 * Shows a place as a medal, a number or the unranked text, resetting all four parts on each call.
 */
import { localize } from '@/base/localization';
import { Component, type Label, type Node } from '@/engine';
import { hasMedal, NOT_RANKED_TEXT } from './places';

export interface RankLogoParts {
  readonly icon_1: Node;
  readonly icon_2: Node;
  readonly icon_3: Node;
  readonly rankLabel: Label;
}

/** A place: a medal for the first three, a number for the others. */
export class RankLogo extends Component<RankLogoParts> {
  SetData(place: number): void {
    const { icon_1, icon_2, icon_3, rankLabel } = this.parts;
    // Place 2 matches index 1 and shows `icon_2`; 0 or 12 matches none, which hides all three.
    for (const [index, medal] of [icon_1, icon_2, icon_3].entries()) medal.active = place === index + 1;
    rankLabel.node.active = !hasMedal(place);
    // Written even while the label is hidden.
    rankLabel.text = place < 1 ? localize(NOT_RANKED_TEXT) : place;
  }
}
