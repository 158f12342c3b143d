/*
 * Holds the Base64 codec to Node's Buffer on generated texts, then pins its edge cases: stray
 * UTF-8 bytes, characters above 255 and characters outside the alphabet.
 */
import fc from 'fast-check';
import { expect, it } from 'vitest';
import { base64Decode, base64DecodeUTF8, base64Encode, base64EncodeUTF8 } from './DBase64';

it('codes any text as Node does, and reads it back with or without the fill', () => {
  fc.assert(
    fc.property(fc.string({ unit: 'binary' }), (text) => {
      const coded = base64EncodeUTF8(text);
      expect(coded).toBe(Buffer.from(text).toString('base64'));
      expect([base64DecodeUTF8(coded), base64DecodeUTF8(coded.replaceAll('=', ''))]).toEqual([text, text]);
    }),
  );
});

it('drops a byte that begins no character', () => {
  // 0x80 and 0xbf can only continue a character, so 0x41 and the three bytes of 花 are what
  // remains.
  const stray = Buffer.from([0x80, 0x41, 0xbf, ...Buffer.from('花'), 0x80]);
  expect(base64DecodeUTF8(stray.toString('base64'))).toBe('A花');
});

it('takes the characters of a byte text modulo 256', () => {
  expect(base64Decode(base64Encode('\u0000\u00ff\u0141'))).toBe('\u0000\u00ffA');
});

it.each(['-', ' ', '\n', '='])('refuses %j inside the text', (character) => {
  expect(() => base64Decode(`QU${character}JD`)).toThrow(`Invalid Base64 character: ${character}`);
});
