/*
 * Checks each branch of the offset. With 5 of 10 dots, two stay on each side: index 4 gives -12 *
 * (4 - 2), and index 8 is held at -12 * (9 - 4).
 */
import { expect, test } from 'vitest';
import { dotsWindowOffset } from './dotsWindowOffset.ts';

test.each([
  ['all dots fit', [4, 5, 5], 0],
  ['near the start', [2, 5, 10], 0],
  ['in the middle', [4, 5, 10], -24],
  ['near the end', [8, 5, 10], -60],
] as const)('%s', (_, [index, visible, total], offset) =>
  expect(dotsWindowOffset(index, visible, total)).toBe(offset),
);
