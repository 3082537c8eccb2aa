/*
 * Pins down the limits and the order of the checks on a file's type and size, and the wording of
 * refusals.
 */
import { expect, test } from 'vitest';
import { describeRefused, validatePortfolioFile } from './portfolioFiles.ts';

/**
 * 10 × 1024 × 1024 bytes, the largest size that still passes.
 */
const LARGEST = 10_485_760;

// The oversized GIF has both faults and shows that the type is judged first.
test.each([
  ['image/jpeg', LARGEST, undefined],
  ['image/avif', 1, undefined],
  ['image/jpeg', LARGEST + 1, 'FILE_SIZE_TOO_BIG'],
  ['image/gif', LARGEST + 1, 'INVALID_FILE_TYPE'],
  ['', 1, 'INVALID_FILE_TYPE'],
])('%s of %i bytes', (type, size, error) =>
  expect(validatePortfolioFile({ type, size })).toEqual(error ? { valid: false, error } : { valid: true }),
);

test('files refused for one reason are one line', () => {
  const files = ['a.gif', 'b.gif', 'c.gif'].map((name) => ({ name, error: 'INVALID_FILE_TYPE' }) as const);
  expect(describeRefused([...files, { name: 'huge.jpg', error: 'FILE_SIZE_TOO_BIG' }])).toEqual([
    '3 files aren’t JPG, PNG, WebP or AVIF',
    'huge.jpg is larger than 10 MB',
  ]);
});
