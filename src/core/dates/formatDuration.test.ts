/*
 * Pins the text of durations and duration ranges: smaller units are cut off rather than rounded, a
 * count that is NaN reads as 0, and the minus sign stands on the first unit alone.
 */
import { expect, test } from 'vitest';
import { setCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { formatDuration, formatDurationRangeText } from './formatDuration.ts';

test.each([
  [{ seconds: 0 }, {}, '0 min'],
  [{ seconds: NaN }, {}, '0 min'],
  [{ seconds: 90.9 }, {}, '1 min, 30 sec'],
  [{ seconds: 90 }, { smallestUnit: 'minute' }, '1 min'],
  [{ seconds: 90_000 }, {}, '25 hr'],
  [{ minutes: -90 }, {}, '-1 hr, 30 min'],
  ['PT2H', { style: 'long' }, '2 hours'],
] as const)('%j with %j: %s', (duration, options, text) =>
  expect(formatDuration(duration, options)).toBe(text),
);

test.each([
  [1800, 3600, '30 min - 1 hr'],
  [3600, 3600, '1 hr'],
  [3600, 1800, '1 hr'],
])('from %i to %i seconds: %s', (from, to, text) => expect(formatDurationRangeText(from, to)).toBe(text));

test.each([
  ['fr-FR', '2 h 15 min', '2 heures et 15 minutes'],
  ['es-ES', '2 h 15 min', '2 horas y 15 minutos'],
])('in %s: %s, %s', (language, short, long) => {
  setCurrentLanguage(language);
  const texts = [formatDuration('PT2H15M'), formatDuration('PT2H15M', { style: 'long' })];
  // No-break spaces are turned into plain blanks first, so the comparison doesn't depend on which
  // of the two stands between number and unit.
  expect(texts.map((text) => text.replaceAll('\u00a0', ' '))).toEqual([short, long]);
});
