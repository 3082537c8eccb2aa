/*
 * Exercises reading, mirroring and writing together by comparing written text, so a change in how
 * the writer shortens numbers breaks the reader's cases too.
 */
import { expect, test } from 'vitest';
import { readOutlines, transformed, writeOutlines } from './pathData.ts';

test.each([
  ['points after a move are lines', 'M1,2,3,4,5,6Z', 'M1 2L3 4L5 6Z'],
  ['a move after an end starts from where the outline began', 'm2 2h4v4zm1 1h2z', 'M2 2H6V6ZM3 3H5Z'],
  ['a smooth curve takes over the handle', 'M0 0C0 1 1 2 2 2S4 3 4 4', 'M0 0C0 1 1 2 2 2C3 2 4 3 4 4'],
  ['numbers may stand without a blank', 'M.5.5l-1-.25', 'M.5.5L-.5.25'],
  ['thousandths are kept, the rest is rounded', 'M1.00049 0L9.9996 5', 'M1 0l9 5'],
])('%s', (_, data, written) => expect(writeOutlines(readOutlines(data))).toBe(written));

// With x * -1 + 32 the ends 4 and 8 become 28 and 24, and the clockwise flag turns from 1 to 0.
test('a mirrored arc bends the other way', () => {
  const arc = readOutlines('M4 4A2 2 0 0 1 8 4Z');
  expect(writeOutlines(transformed(arc, -1, 1, 32))).toBe('M28 4a2 2 0 0 0-4 0Z');
});

test('data that it does not know is refused', () =>
  expect(() => readOutlines('M0 0T4 4')).toThrow("Can't read"));
