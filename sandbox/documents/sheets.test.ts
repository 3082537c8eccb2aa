import { expect, test } from 'vitest';
import { clockLength } from './Sheet.ts';

test.each([
  [1.995, '2:00'],
  [37.5, '37:30'],
  [0, '0:00'],
  [-0.25, '-0:15'],
])('%s hours are %s', (hours, text) => expect(clockLength(hours)).toBe(text));
