/*
 * Holds a byte array whose length never changes and reads or writes unsigned numbers in it by byte
 * offset. The numeric methods all go through one bounds check, so an offset outside the array
 * throws before a byte is touched. The bytes leave as Base64, or as space-separated hexadecimal,
 * decimal or binary digits for reading by eye.
 */
import { base64ToBytes, bytesToBase64 } from '@/net/sdk/DBase64';

/** A fixed number of bytes, with checked little-endian reads and writes. */
export class DBuffer {
  readonly data: Uint8Array;

  /** A byte array is shared, not copied. */
  constructor(source: number | Uint8Array) {
    this.data = typeof source === 'number' ? new Uint8Array(source) : source;
  }

  /**
   * Shares a Uint8Array with the caller but copies a plain list of numbers.
   */
  static from(bytes: Uint8Array | readonly number[]): DBuffer {
    return new DBuffer(bytes instanceof Uint8Array ? bytes : Uint8Array.from(bytes));
  }

  static alloc(size: number, fill = 0): DBuffer {
    return new DBuffer(new Uint8Array(size).fill(fill));
  }

  static concat(buffers: readonly DBuffer[]): DBuffer {
    return DBuffer.from(buffers.flatMap(({ data }) => [...data]));
  }

  static fromBase64(text: string): DBuffer {
    return new DBuffer(base64ToBytes(text));
  }

  get length(): number {
    return this.data.length;
  }

  /**
   * Keeps only the low 8 bits, so 256 would be stored as 0; callers check the range first, as
   * UnitPack does.
   */
  writeUInt8(offset: number, value: number): void {
    this.viewOf(offset, 1).setUint8(0, value);
  }

  writeUInt16LE(offset: number, value: number): void {
    this.viewOf(offset, 2).setUint16(0, value, true);
  }

  readUInt8(offset: number): number {
    return this.viewOf(offset, 1).getUint8(0);
  }

  readUInt16LE(offset: number): number {
    return this.viewOf(offset, 2).getUint16(0, true);
  }

  /** The bytes themselves, not a copy. */
  toArray(): Uint8Array {
    return this.data;
  }

  toBase64(): string {
    return bytesToBase64(this.data);
  }

  toHexString(): string {
    return this.digits(16, 2);
  }

  toDecimalString(): string {
    return this.digits(10, 1);
  }

  toBinaryString(): string {
    return this.digits(2, 8);
  }

  toString(): string {
    return this.toBinaryString();
  }

  private digits(radix: number, width: number): string {
    // Array.from collects strings; mapping the Uint8Array itself would turn the digits back into
    // numbers.
    return Array.from(this.data, (byte) => byte.toString(radix).padStart(width, '0')).join(' ');
  }

  private viewOf(offset: number, width: number): DataView {
    if (offset < 0 || offset + width > this.length) throw new Error('Index out of bounds');
    // The array may be a window into a larger buffer, hence its own byteOffset is added.
    return new DataView(this.data.buffer, this.data.byteOffset + offset, width);
  }
}
