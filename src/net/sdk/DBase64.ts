const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
const BYTE_MASK = 0xff;

export function bytesToBase64(bytes: Uint8Array): string {
  return btoa(toByteText(bytes));
}

/** The "=" fill is optional; any other character outside the alphabet, white space included, is an error. */
export function base64ToBytes(text: string): Uint8Array {
  const bytes: number[] = [];
  let buffer = 0;
  let bits = 0;
  for (const character of text.replace(/=+$/, '')) {
    const value = ALPHABET.indexOf(character);
    if (value < 0) throw new Error(`Invalid Base64 character: ${character}`);
    buffer = (buffer << 6) | value;
    bits += 6;
    if (bits < 8) continue;
    bits -= 8;
    bytes.push((buffer >> bits) & BYTE_MASK);
  }
  return Uint8Array.from(bytes);
}

export function base64EncodeUTF8(text: string): string {
  return bytesToBase64(new TextEncoder().encode(text));
}

export function base64DecodeUTF8(text: string): string {
  return new TextDecoder('utf-8', { ignoreBOM: true }).decode(base64ToBytes(text));
}

/** Encodes a text whose characters stand for bytes. */
export function base64Encode(byteText: string): string {
  return bytesToBase64(Uint8Array.from({ length: byteText.length }, (_, index) => byteText.charCodeAt(index)));
}

/** Decodes to a text with one character per byte. */
export function base64Decode(text: string): string {
  return toByteText(base64ToBytes(text));
}

function toByteText(bytes: Uint8Array): string {
  return Array.from(bytes, (byte) => String.fromCharCode(byte)).join('');
}
