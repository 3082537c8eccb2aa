import type { Answer } from '#sandbox/http/answers.ts';

export interface Picture {
  type: 'image/png' | 'image/jpeg';
  width: number;
  height: number;
}

const PNG = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
const isFrameHeader = (marker: number) => marker >> 4 === 0xc && ![0xc4, 0xc8, 0xcc].includes(marker);

/** What a file's first bytes say about it, whatever its name is; null if it is neither PNG nor JPEG. */
export function readPicture(bytes: Buffer): Picture | null {
  if (bytes.length >= 24 && bytes.subarray(0, 8).equals(PNG))
    return { type: 'image/png', width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
  if (bytes[0] !== 0xff || bytes[1] !== 0xd8) return null;
  for (let at = 2; at + 9 <= bytes.length && bytes[at] === 0xff; at += 2 + bytes.readUInt16BE(at + 2)) {
    if (isFrameHeader(bytes[at + 1]!))
      return { type: 'image/jpeg', width: bytes.readUInt16BE(at + 7), height: bytes.readUInt16BE(at + 5) };
  }
  return null;
}

const textAt = (bytes: Buffer, from: number, until: number) => bytes.toString('latin1', from, until);

function readWebp(bytes: Buffer): WebPicture | null {
  if (bytes.length < 30 || textAt(bytes, 0, 4) !== 'RIFF' || textAt(bytes, 8, 12) !== 'WEBP') return null;
  const type = 'image/webp';
  switch (textAt(bytes, 12, 16)) {
    case 'VP8X':
      return { type, width: bytes.readUIntLE(24, 3) + 1, height: bytes.readUIntLE(27, 3) + 1 };
    case 'VP8L': {
      const size = bytes.readUInt32LE(21);
      return { type, width: (size & 0x3fff) + 1, height: ((size >> 14) & 0x3fff) + 1 };
    }
    case 'VP8 ':
      return { type, width: bytes.readUInt16LE(26) & 0x3fff, height: bytes.readUInt16LE(28) & 0x3fff };
    default:
      return null;
  }
}

function readAvif(bytes: Buffer): WebPicture | null {
  if (textAt(bytes, 4, 8) !== 'ftyp' || !/avif|avis/.test(textAt(bytes, 8, 40))) return null;
  // The box of the picture's size: its name, four bytes of flags, then width and height.
  const box = bytes.indexOf('ispe');
  if (box < 0 || box + 16 > bytes.length) return null;
  return { type: 'image/avif', width: bytes.readUInt32BE(box + 8), height: bytes.readUInt32BE(box + 12) };
}

export interface WebPicture extends Omit<Picture, 'type'> {
  type: Picture['type'] | 'image/webp' | 'image/avif';
}

/** The same for everything that a browser can show: also WebP and AVIF. */
export const readWebPicture = (bytes: Buffer): WebPicture | null =>
  readPicture(bytes) ?? readWebp(bytes) ?? readAvif(bytes);

/** The part of a drawing that is inside the box: x, y, width, height. */
export const drawing = (box: readonly [number, number, number, number], content: string): Answer => ({
  status: 200,
  headers: { 'Content-Type': 'image/svg+xml', 'Content-Security-Policy': "script-src 'none'" },
  body: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box.join(' ')}" width="${box[2]}" height="${box[3]}">${content}</svg>`,
});
