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

/** A byte that cannot begin a character is dropped, and those that follow a good first byte are not checked. */
export function base64DecodeUTF8(text: string): string {
  const bytes = base64ToBytes(text).values();
  let decoded = '';
  for (const lead of bytes) {
    if (lead >= 0x80 && lead < 0xc0) continue;
    const following = [0xc0, 0xe0, 0xf0].filter((first) => lead >= first).length;
    let code = following === 0 ? lead : lead & (0x3f >> following);
    for (let left = following; left > 0; left--) code = (code << 6) | ((bytes.next().value ?? 0) & 0x3f);
    decoded += String.fromCodePoint(code);
  }
  return decoded;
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
