/*
 * Checks the picture helpers as pure functions, with no browser page or network. Most cases are
 * table rows that give a title, an input and the expected result. Plain objects stand in for
 * files, since the validation reads only a name and a size.
 */
import { expect, test } from 'vitest';
import { assetFolderToMap } from './assetFolderToMap.ts';
import { computeCenteredCrop, parseCropParams } from './crop.ts';
import { withImageClass } from './imageUrls.ts';
import { validateImageFiles } from './validateImageFiles.ts';

const file = (name: string, size = 1) => ({ name, size });
const two = [file('a.png'), file('b.jpeg')];

// The last row holds two problems of format, "a.gif" and "png" without a dot, yet expects one
// message for them.
test.each([
  ['a limit of 0 is none', two, { limit: 0 }, 2, []],
  ['a negative limit takes nothing', two, { limit: -1 }, 0, ['Maximum 0 photos uploaded']],
  ['one at a time', two, { single: true }, 0, ['You can upload maximum 1 image at a time']],
  [
    'each problem is told once',
    [file('big.jpg', 3e7), file('a.gif'), file('png'), file('ok.JPG')],
    {},
    1,
    ['Please use images in JPG, JPEG or PNG format', 'Please use images with a size below 25 MB.'],
  ],
])('%s', (_, picked, options, accepted, errors) => {
  const result = validateImageFiles(picked, options);
  expect([result.files.length, result.errors]).toEqual([accepted, errors]);
});

// `Object.values` compares the figures in the order x, y, width, height, and `box &&` lets null
// through. In the third row the width is 301, because 302 / 201 would exceed the widest ratio of
// 1.5.
test.each([
  ['a square to 16:9', computeCenteredCrop(16 / 9, 1000, 1000), [0, 219, 1000, 563]],
  ['a strip to a square', computeCenteredCrop(1, 1001, 200), [401, 0, 200, 200]],
  ['free and too wide', computeCenteredCrop(0, 1001, 201, 0.5, 1.5), [350, 0, 301, 201]],
  ['free and too high', computeCenteredCrop(0, 100, 1001, 0.5, 1.5), [0, 400, 100, 200]],
  ['free', computeCenteredCrop(0, 30, 20), [0, 0, 30, 20]],
  [
    'read from texts',
    parseCropParams({ cropX: '0', cropY: '2px', cropWidth: 3.9, cropHeight: 4 }),
    [0, 2, 3, 4],
  ],
  ['negative', parseCropParams({ cropX: -1, cropY: 0, cropWidth: 3, cropHeight: 4 }), null],
  ['incomplete', parseCropParams({ cropX: 1 }), null],
])('crop: %s', (_, box, figures) => expect(box && Object.values(box)).toEqual(figures));

// Appending the class rewrites the comma of "1,2" as "%2C". A "precrop" has the address decoded,
// which restores it, but the stray "%" in the last row makes decoding fail, so "%2C" stays.
test.each([
  ['photo.png', ''],
  ['https://i.example/a%20b.png?class=x', 'https://i.example/a%20b.png?class=x&class=s'],
  ['https://i.example/a.png?precrop=1,2', 'https://i.example/a.png?precrop=1,2&class=s'],
  ['https://i.example/100%.png?precrop=1,2', 'https://i.example/100%.png?precrop=1%2C2&class=s'],
])('the variant of %s', (imageUrl, variant) =>
  expect(withImageClass({ imageUrl, className: 's' })).toBe(variant),
);

test('assets are named by their way below the folder', () => {
  const folder = Object.assign((key: string) => key.length, {
    keys: () => ['./a.svg', './b/c.svg', './d.png'],
  });
  expect(assetFolderToMap(folder, 'svg')).toEqual({ a: 7, 'b/c': 9 });
});
