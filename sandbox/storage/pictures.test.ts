/*
 * Checks that a picture's type and size are read from its first bytes alone. The samples are
 * hand-built headers without pixels, a painted PNG and a plain letter.
 */
import { expect, test } from 'vitest';
import { paintPicture } from './paintPicture.ts';
import { readPicture, readWebPicture } from './pictures.ts';

const text = (words: string) => Buffer.from(words, 'latin1');
const numbers = (...bytes: number[]) => Buffer.from(bytes);
const webp = (...parts: Buffer[]) =>
  Buffer.concat([text('RIFF'), numbers(0, 0, 0, 0), text('WEBP'), ...parts]);

test.each([
  // 600 by 500: less one, in three bytes each.
  ['image/webp', webp(text('VP8X'), numbers(10, 0, 0, 0, 0, 0, 0, 0, 0x57, 2, 0, 0xf3, 1, 0))],
  ['image/webp', webp(text('VP8 '), numbers(20, 0, 0, 0, 0, 0, 0, 0x9d, 1, 0x2a, 0x58, 2, 0xf4, 1))],
  [
    'image/avif',
    Buffer.concat([
      numbers(0, 0, 0, 28),
      text('ftypavif'),
      text('mif1miafMA1B'),
      text('ispe'),
      numbers(0, 0, 0, 0, 0, 0, 2, 0x58, 0, 0, 1, 0xf4),
    ]),
  ],
])('the size of %s is read', (type, bytes) => {
  // VP8X stores 0x57, 2, 0, which is 599 with the lowest byte first, and the reader adds one. 'VP8
  // ' stores 600 itself as 0x58, 2, and AVIF stores it with the highest byte first.
  expect(readWebPicture(bytes)).toEqual({ type, width: 600, height: 500 });
  expect(readPicture(bytes)).toBeNull();
});

test('a painted picture is a picture, and a letter is none', () => {
  expect(readWebPicture(paintPicture(1, [0, 0, 0], [255, 255, 255]))).toMatchObject({ type: 'image/png' });
  // With 45 characters the letter passes the length checks, so it is the signatures that refuse
  // it.
  expect(readWebPicture(text('Dear client, this is a letter of some length.'))).toBeNull();
});
