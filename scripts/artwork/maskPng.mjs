import { crc32, deflateSync } from 'node:zlib';

const SIGNATURE = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
const LEVELS = 16;

function chunk(type, content) {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), content]);
  const frame = Buffer.alloc(body.length + 8);
  frame.writeUInt32BE(content.length, 0);
  body.copy(frame, 4);
  frame.writeUInt32BE(crc32(body), body.length + 4);
  return frame;
}

/**
 * A black picture whose shape lies in its transparency alone, in sixteen steps: a quarter of the
 * size of a coloured file. `pixels` are four bytes each; the size must be even.
 */
export function maskPng(pixels, size) {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(size, 0);
  header.writeUInt32BE(size, 4);
  header.set([4, 3], 8); // four bits a pixel, each a place in the palette
  const level = (x, y) => Math.round((pixels[(y * size + x) * 4 + 3] / 255) * (LEVELS - 1));
  const lines = Buffer.alloc(size * (size / 2 + 1));
  for (let y = 0; y < size; y += 1) {
    for (let x = 0; x < size; x += 2) {
      lines[y * (size / 2 + 1) + 1 + x / 2] = (level(x, y) << 4) | level(x + 1, y);
    }
  }
  return Buffer.concat([
    SIGNATURE,
    chunk('IHDR', header),
    chunk('PLTE', Buffer.alloc(LEVELS * 3)),
    chunk('tRNS', Buffer.from(Array.from({ length: LEVELS }, (_, step) => step * 17))),
    chunk('IDAT', deflateSync(lines, { level: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}
