/*
 * Pins down the nine-byte layout record: its exact bytes, a round trip of random records through
 * Base64, the refused arguments and a truncated layout. A last case covers the ring of cells
 * around a shape.
 */
import fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import { expandOneRing } from './cells';
import { DBuffer } from './DBuffer';
import { DBufferUtil } from './DBufferUtil';

describe('layout records', () => {
  it('are nine bytes, low byte first', () => {
    // 12001 is 0x2ee1, so it appears as e1 2e; 75 is 4b and 21 is 15.
    expect(DBufferUtil.UnitPack(1, 12001, 75, 21, 0).toHexString()).toBe('01 00 e1 2e 4b 00 15 00 00');
  });

  it('come back from their Base64 text as they were, in order', () => {
    // The id starts at 1 because UnitPack refuses 0 there.
    const word = (min = 0) => fc.integer({ min, max: 0xffff });
    const record = fc.record({ no: word(), id: word(1), point: fc.record({ x: word(), y: word() }), type: fc.nat(3) });
    fc.assert(
      fc.property(fc.array(record), (records) => {
        const packed = records.map(({ no, id, point, type }) => DBufferUtil.UnitPack(no, id, point.x, point.y, type));
        const text = DBufferUtil.ConcatBuffer(packed).toBase64();
        expect(DBufferUtil.unpackDBuffer2Deco(DBuffer.fromBase64(text))).toEqual(records);
      }),
    );
  });

  it.each([
    [[1, 0, 0, 0, 0], '参数 ri 超出范围 (1-65535)，当前值：0'],
    [[1, 1, -1, 0, 0], '参数 x 超出范围 (0-65535)，当前值：-1'],
    [[1, 1, 0, 0.5, 0], '参数 y 超出范围 (0-65535)，当前值：0.5'],
    [[1, 1, 0, 0, 256], '参数 type 超出范围 (0-255)，当前值：256'],
  ] as const)('refuse %j', ([no, id, x, y, type], message) => {
    expect(() => DBufferUtil.UnitPack(no, id, x, y, type)).toThrow(message);
  });

  it('are not read from a layout that is cut short', () => {
    // The second record starts at byte 9, where a two-byte read would need 11 bytes.
    expect(() => DBufferUtil.unpackDBuffer2Deco(DBuffer.alloc(10))).toThrow('Index out of bounds');
  });
});

it('rings a shape with the cells that touch it, by row', () => {
  const ring = expandOneRing({ x: 3, y: 3 }, [
    { x: 0, y: 0 },
    { x: 1, y: 0 },
  ]);
  // The shape covers 33 and 43, so the 4 by 3 block around it leaves ten cells.
  expect(ring.map(({ x, y }) => `${x}${y}`).join(' ')).toBe('22 32 42 52 23 53 24 34 44 54');
});
