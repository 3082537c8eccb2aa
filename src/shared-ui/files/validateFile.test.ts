/*
 * Checks which refusal `validateFile` gives for a name, a size and a set of rules.
 */
import { expect, test } from 'vitest';
import { validateFile } from './validateFile.ts';

/**
 * The sizes in the table are multiplied by this. A file of exactly the maximum size is accepted.
 */
const MB = 2 ** 20;

test.each([
  ['scan.pdf', 1, {}, 'extension'],
  ['scan.pdf', 1, { regExpVariant: 'files' }, undefined],
  ['photo.JPEG', 6, { maxSize: 5 * MB }, 'size'],
  ['photo.JPEG', 5, { maxSize: 5 * MB }, undefined],
  ['photo.JPEG', 6, { maxSize: 0 }, undefined],
  ['photo.png.exe', 6, { maxSize: 5 * MB }, 'extension'],
] as const)('%s of %i MB with %j: %s', (name, size, rules, refusal) =>
  expect(validateFile({ name, size: size * MB }, rules)).toBe(refusal),
);
