/*
 * Feeds bad input to the helpers that packs are built with and checks what they say about it.
 * `binary` gets PNG bytes made in memory, whole or spoiled, so no picture has to lie on disk.
 * `mapEntries` and `collect` get short lists with a typical slip of the hand, and the error has to
 * name the entry where it happened.
 */
import { Resvg } from '@resvg/resvg-js';
import { describe, expect, it } from 'vitest';
import { picture, rect, svgDocument } from './art/svg';
import { mapEntries } from './entries';
import { binary, collect } from './pack';

const paint = (side: number) =>
  Buffer.from(new Resvg(svgDocument(picture(side, side, rect(0, 0, side, side, '#ff0000')))).render().asPng());

/**
 * Shared by the tests below: `subarray` gives views of this same memory, so nothing may write to
 * it.
 */
const painted = paint(64);

function withDamage(png: Buffer): Buffer {
  const copy = Buffer.from(png);
  // Inverting the bits changes the byte whatever it holds: 0 becomes 255, and 200 becomes 55.
  copy[copy.length >> 1] = ~(copy[copy.length >> 1] ?? 0) & 255;
  return copy;
}

it('takes a painted picture with its size, whatever follows it in the file', () => {
  const file = Buffer.concat([painted, Buffer.from('notes of the program')]);
  expect(binary('soil.png', file)).toMatchObject({ kind: 'picture', width: 64, height: 64 });
});

// The 12 bytes cut off for "a picture without its end" are the IEND chunk that closes a PNG:
// length, type and checksum, four bytes each.
it.each([
  ['an empty file', Buffer.alloc(0), 'no PNG'],
  ['another format', Buffer.from('ffd8ffe000104a46494600010100000100010000', 'hex'), 'no PNG'],
  ['half a picture', painted.subarray(0, painted.length >> 1), 'cut short'],
  ['a picture without its end', painted.subarray(0, -12), 'cut short'],
  ['a damaged byte', withDamage(painted), 'damaged'],
  ['a picture too large for phones', paint(4097), '4097 × 4097'],
])('refuses %s under the name of the file', (_, png, problem) => {
  expect(() => binary('soil.png', png)).toThrow(new RegExp(`"soil.png".*${problem}`));
});

describe('a list that is edited by hand', () => {
  const LINES = [
    ['rose', 20, '#ff0000'],
    ['daisy', 25],
  ];
  const secondsOf = (lines: readonly unknown[][]) => mapEntries(lines, ([, seconds]) => seconds);

  it('may leave out the last facts of a line', () => {
    expect(secondsOf(LINES)).toEqual([20, 25]);
  });

  it.each([
    ['a text for a number', ['lily', '90s'], '"lily": "90s" stands where "rose" has 20'],
    ['a misspelt constant', ['lily', undefined], '"lily": undefined stands where "rose" has 20'],
    ['a key that is there twice', ['rose', 30], '"rose": an earlier entry has the same key'],
  ])('names the entry with %s', (_, line, problem) => {
    expect(() => secondsOf([...LINES, line])).toThrow(problem);
  });

  // Without the comma, `['rose', 20]['daisy', 25]` is an index access that reads element 25 and
  // yields undefined. The JSON null puts such an empty entry into the list without a type error.
  it('names the entry without its comma, which takes the next for an index', () => {
    expect(() => secondsOf(JSON.parse('[["rose", 20], null]'))).toThrow('nothing follows "rose"');
  });

  // The keys are made from the length of the name. A second "rose" brings the same value under
  // "name_4" and passes, while "lily" brings another value under that key and is refused.
  it('brings no file and no text twice', () => {
    const texts = (...names: string[]) => collect(names, (name) => ({ [`name_${name.length}`]: name }));
    expect(texts('rose', 'daisy', 'rose')).toEqual({ name_4: 'rose', name_5: 'daisy' });
    expect(() => texts('rose', 'lily')).toThrow('"lily": another entry has brought "name_4"');
  });
});
