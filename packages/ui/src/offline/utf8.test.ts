/*
 * Compares the converter with Node's own for whole characters, and pins what it does where the two
 * differ.
 */
import { utf8Decode, utf8Encode } from './utf8';

// The first text has characters of one, two, three and four bytes; the second spans several
// decoding batches.
test.each([
  ['every length of a character', 'Aé€😀 ugali'],
  ['a long text', 'päätös 😀 '.repeat(5000)],
])('%s is standard UTF-8', (_what, text) => {
  expect(Buffer.from(utf8Encode(text)).equals(Buffer.from(text))).toBe(true);
  expect(utf8Decode(Buffer.from(text))).toBe(text);
});

test.each([
  ['half an emoji', 'a\ud83d', [0x61, 0xed, 0xa0, 0xbd]],
  ['halves in the wrong order', '\ude00\ud83d', [0xed, 0xb8, 0x80, 0xed, 0xa0, 0xbd]],
])('%s survives', (_what, text, bytes) => {
  expect([...utf8Encode(text)]).toEqual(bytes);
  expect(utf8Decode(utf8Encode(text))).toBe(text);
});

// 0xe2 0x82 lacks its third byte: 0x2000 | 0x80 | 0 gives 0x2080.
test('bytes that are missing at the end count as zero', () => {
  expect(utf8Decode(Uint8Array.of(0x41, 0xe2, 0x82))).toBe('A\u2080');
});
