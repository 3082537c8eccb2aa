import { expect, test } from 'vitest';
import { validatePortfolioFile } from './portfolioFiles.ts';

const LARGEST = 10_485_760;

test.each([
  ['image/jpeg', LARGEST, undefined],
  ['image/avif', 1, undefined],
  ['image/jpeg', LARGEST + 1, 'FILE_SIZE_TOO_BIG'],
  ['image/gif', LARGEST + 1, 'INVALID_FILE_TYPE'],
  ['', 1, 'INVALID_FILE_TYPE'],
])('%s of %i bytes', (type, size, error) =>
  expect(validatePortfolioFile({ type, size })).toEqual(error ? { valid: false, error } : { valid: true }),
);
