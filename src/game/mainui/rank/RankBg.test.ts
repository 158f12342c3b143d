/*
 * Checks which mark and which background a ranking row shows for a medal place, a lower place and
 * no place, for the player's own row and for others.
 */
import { expect, it } from 'vitest';
import { startHeadless } from '@/engine/testing';
import { rankBg } from './RankBg.prefab';

it.each([
  { place: 2, isMy: false, frame: 2, shown: ['icon_2'] },
  { place: 12, isMy: false, frame: 4, shown: ['12'] },
  { place: 0, isMy: false, frame: 4, shown: ['未上榜'] },
  { place: -1, isMy: true, frame: 0, shown: ['未上榜'] },
  { place: 1, isMy: true, frame: 0, shown: ['icon_1'] },
])('draws place $place (own row: $isMy) over whatever it showed before', ({ place, isMy, frame, shown }) => {
  const row = startHeadless().show(rankBg({ width: 600, height: 100 }, isMy));
  // Third place comes first, so that a medal or style left over from it would fail the checks
  // below.
  row.SetData(3);
  row.SetData(place);
  const { rankLabel, ...medals } = row.parts.RankLogo.parts;
  const visible = Object.entries(medals).flatMap(([name, medal]) => (medal.active ? name : []));
  expect(rankLabel.node.active ? [...visible, rankLabel.text] : visible).toEqual(shown);
  expect(row.parts.bg.style).toEqual(row.parts.bgSps[frame]);
});
