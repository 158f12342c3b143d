/*
 * Builds the four faces of a claim button inside one node of fixed size, which therefore measures
 * the same in each state. `ClaimButton` then leaves one face active, starting with `go`.
 */
import { node } from '@/engine';
import { ClaimButton, type ClaimState } from './ClaimButton';
import { box, button, buttonSizes, colors, glyph, label, row, space, surface, text } from './kit';

/** Captions by state, where they differ from the usual ones. */
export type ClaimButtonOptions = { readonly [State in ClaimState]?: string } & { readonly width?: number };

export function claimButton(options: ClaimButtonOptions = {}): ClaimButton {
  const {
    locked = '未达成',
    go = '前往',
    claim = '领取',
    claimed = '已领取',
    width = buttonSizes.small.width,
  } = options;
  const { height } = buttonSizes.small;
  const parts = {
    lockedMark: box(surface.chip, { width, height }, label(locked, { ...text.small, width: width - space.m })),
    goBtn: button(go, { tone: 'blue', size: 'small', width }),
    claimBtn: button(claim, { tone: 'gold', size: 'small', width }),
    claimedMark: row({ gap: space.xs }, glyph('check', 32, colors.leafDark), label(claimed, text.good)),
  };
  // `parts` supplies both the children and the component's parts, so an entry added there is also
  // put on the node.
  return node({ width, height }, ...Object.values(parts)).addComponent(ClaimButton, parts);
}
