import { Vec2 } from '@/engine';
import { DBuffer } from './DBuffer';
import type { DecoType } from './DecoType';

/** One placed unit, as it is read from a layout. */
export interface DecoRecord {
  /** The `house_item` row. */
  readonly id: number;
  /** Which copy of that house item this is, from 1. */
  readonly no: number;
  readonly point: Vec2;
  readonly type: DecoType;
}

export const RECORD_BYTES = 9;
const Offset = { no: 0, id: 2, x: 4, y: 6, type: 8 } as const;
const MAX_UINT8 = 0xff;
const MAX_UINT16 = 0xffff;

/** Writes and reads layouts: records of nine bytes, back to back. */
export class DBufferUtil {
  static UnitPack(no: number, id: number, x: number, y: number, type: number): DBuffer {
    const buffer = DBuffer.alloc(RECORD_BYTES);
    buffer.writeUInt16LE(Offset.no, checked('no', no, 0, MAX_UINT16));
    buffer.writeUInt16LE(Offset.id, checked('ri', id, 1, MAX_UINT16));
    buffer.writeUInt16LE(Offset.x, checked('x', x, 0, MAX_UINT16));
    buffer.writeUInt16LE(Offset.y, checked('y', y, 0, MAX_UINT16));
    buffer.writeUInt8(Offset.type, checked('type', type, 0, MAX_UINT8));
    return buffer;
  }

  /** Throws when the last record is cut short. */
  static unpackDBuffer2Deco(buffer: DBuffer): DecoRecord[] {
    const records: DecoRecord[] = [];
    for (let start = 0; start < buffer.length; start += RECORD_BYTES) {
      records.push({
        no: buffer.readUInt16LE(start + Offset.no),
        id: buffer.readUInt16LE(start + Offset.id),
        point: new Vec2(buffer.readUInt16LE(start + Offset.x), buffer.readUInt16LE(start + Offset.y)),
        type: buffer.readUInt8(start + Offset.type),
      });
    }
    return records;
  }

  static ConcatBuffer(buffers: readonly DBuffer[]): DBuffer {
    return DBuffer.concat(buffers);
  }
}

function checked(label: string, value: number, min: number, max: number): number {
  if (Number.isInteger(value) && value >= min && value <= max) return value;
  throw new Error(`参数 ${label} 超出范围 (${min}-${max})，当前值：${value}`);
}
