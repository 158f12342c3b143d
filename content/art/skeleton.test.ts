/*
 * Checks `skeleton` from outside: how the atlas places its regions, and where attachments sit
 * relative to their bone.
 */
import { expect, it } from 'vitest';
import { part, skeleton } from './skeleton';
import { times } from './svg';

const bones = [{ name: 'root' }];

it('gives every part a region of its own inside the sheet', () => {
  // The multipliers vary width and height separately, so the packer meets mixed sizes, the same
  // ones on every run.
  const parts = Object.fromEntries(
    times(12, (i) => [`part${i}`, part(0, 0, 5 + ((i * 37) % 90), 5 + ((i * 53) % 70))]),
  );
  const { atlas, sheet } = skeleton({ parts, bones, slots: [], animations: {}, density: 1.5 });
  const regions = [...atlas('a.png').matchAll(/xy: (\d+), (\d+)\s+size: (\d+), (\d+)/g)].map((match) => {
    const [left = 0, top = 0, width = 0, height = 0] = match.slice(1).map(Number);
    return { left, top, right: left + width, bottom: top + height };
  });
  // Without this count, a pattern that matched nothing would let the loop pass unnoticed.
  expect(regions).toHaveLength(12);
  for (const a of regions) {
    expect(a.right <= sheet.width && a.bottom <= sheet.height).toBe(true);
    // `<=` counts shared edges as touching, so regions need a real gap. Each region matches
    // itself, hence the expected `[a]`.
    const touching = regions.filter(
      (b) => a.left <= b.right && b.left <= a.right && a.top <= b.bottom && b.top <= a.bottom,
    );
    expect(touching).toEqual([a]);
  }
});

it('keeps a drawing where it was drawn relative to its bone, whatever the density', () => {
  const slots = [{ name: 'stem', bone: 'root', attachment: 'stem' }];
  // The box centre is x = -10 + 30 / 2 = 5 and y = -100 + 100 / 2 = -50, which becomes 50 because
  // bones point y up. The density of 0.5 must change none of these numbers.
  const { data } = skeleton({ parts: { stem: part(-10, -100, 30, 100) }, bones, slots, animations: {}, density: 0.5 });
  expect(data).toMatchObject({ skins: [{ attachments: { stem: { stem: { x: 5, y: 50, width: 30, height: 100 } } } }] });
  expect(() => skeleton({ parts: {}, bones, slots, animations: {} })).toThrow('slot "stem"');
});
