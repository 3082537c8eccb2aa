import { expect, test } from 'vitest';
import { letter } from './lettering.ts';
import { clockLength } from './Sheet.ts';

test.each([
  ['Anna 🌸 Smith', 'Anna Smith'],
  ['👩🏽‍🦰 Colour day 🇬🇧', 'Colour day'],
  ['Glow© ™', 'Glow© ™'],
])('%s is printed without pictures', (name, printed) =>
  expect(letter(name, 10, false).drawAt(0, 0)).toBe(letter(printed, 10, false).drawAt(0, 0)),
);

test.each([
  [1.995, '2:00'],
  [37.5, '37:30'],
  [0, '0:00'],
  [-0.25, '-0:15'],
])('%s hours are %s', (hours, text) => expect(clockLength(hours)).toBe(text));
