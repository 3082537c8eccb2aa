/*
 * Checks what reaches paper: letters, lengths of time, and the cells of a table. The lettering
 * tests compare or search the drawing commands of letter, so no PDF has to be read; the others
 * compare finished strings.
 */
import { expect, test } from 'vitest';
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import { letter } from './lettering.ts';
import { clockLength } from '#src/core/files/sheet.ts';
import { textOnPaper } from './textOnPaper.ts';

// Equal commands mean equal spacing, too: of the two spaces around the flower one stays, and those
// at the ends go. © and ™ stay because Windows-1252 has a code for them.
test.each([
  ['Anna 🌸 Smith', 'Anna Smith'],
  ['👩🏽‍🦰 Colour day 🇬🇧', 'Colour day'],
  ['Glow© ™', 'Glow© ™'],
])('%s is printed without pictures', (name, printed) =>
  expect(letter(name, 10, false).drawAt(0, 0)).toBe(letter(printed, 10, false).drawAt(0, 0)),
);

// A letter with neither a code nor an outline is typed as "?".
test.each(['₹3,150.00', 'Łukasz Dvořák', 'Олена', 'برج النخيل، دبي'])('%s is printed whole', (text) =>
  expect(letter(text, 10, true).drawAt(0, 0)).not.toContain('?'),
);

test('an Arabic number keeps the order of its figures', () => {
  const starts = ['١', '٢'].map((figure) => letter(figure, 10, false).drawAt(0, 0).split(' cm ').at(-1)!);
  const drawn = letter('١٢', 10, false).drawAt(0, 0);
  expect(drawn.indexOf(starts[0]!)).toBeLessThan(drawn.indexOf(starts[1]!));
});

// 1.995 hours are 119.7 minutes, rounded to 120, so the hour carries instead of reading 1:60.
test.each([
  [1.995, '2:00'],
  [37.5, '37:30'],
  [0, '0:00'],
  [-0.25, '-0:15'],
])('%s hours are %s', (hours, text) => expect(clockLength(hours)).toBe(text));

test.each([
  ['en', ['9 Mar 2026', '9 Mar 2026, 14:30', 'KWD 4.755', 'Total']],
  ['de', ['9. März 2026', '9. März 2026, 14:30', '4,755 KWD', 'Total']],
  ['ar', ['9 مارس 2026', '9 مارس 2026، 14:30', '4.755 د.ك.', 'Total']],
])('paper in %s has dates and money as its reader writes them', (language, expected) => {
  const write = textOnPaper(wordsIn(language), { currencyCode: 'KWD', countryCode: 'KW' });
  const texts = [
    write('2026-03-09', 'day'),
    write('2026-03-09 14:30', 'moment'),
    write('4.755', 'money'),
    write('Total', 'day'),
  ];
  // Direction marks and no-break spaces look like nothing or like a space, so they are evened out
  // first.
  expect(texts.map((text) => text.replaceAll(/[\u200e\u200f]/g, '').replaceAll('\u00a0', ' '))).toEqual(
    expected,
  );
});
