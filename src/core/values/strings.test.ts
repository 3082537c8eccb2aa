/*
 * Checks the helpers that shorten, capitalise and filter text, and the matcher used for searching.
 * Each row of the first table holds a finished result, so its calls run while the table is built,
 * before any test starts.
 */
import { expect, test } from 'vitest';
import { formatDigits11, formatZipCode, stripToUrlSafeChars } from './digitInput.ts';
import { matcherOf } from './foldText.ts';
import { capitalizeFirst, toUpperCaseText } from './letterCase.ts';
import { truncateText, truncateWords } from './truncate.ts';

// The emoji takes two code units. Cutting "ab💇c" at 3 would keep the first half of it, which is
// removed, so two characters remain before the ellipsis. "élan" is unchanged because `\w` matches
// no accented letter.
test.each([
  ['capitalizeFirst', capitalizeFirst('salon'), 'Salon'],
  ['an accented first letter stays', capitalizeFirst('élan'), 'élan'],
  ['0 counts as missing', capitalizeFirst(0), ''],
  ['toUpperCaseText', toUpperCaseText('gbp'), 'GBP'],
  ['20 characters fit', truncateText('a'.repeat(20)), 'a'.repeat(20)],
  ['an emoji is not cut in half', truncateText('ab💇c', 3), 'ab…'],
  ['21 do not', truncateText('a'.repeat(21)), `${'a'.repeat(20)}…`],
  ['words lose their double blanks', truncateWords('a  b   c'), 'a b c'],
  ['words over the limit', truncateWords('a b c', 2), 'a b…'],
  ['digits of a phone number', formatDigits11('+44 (0)7700-900123-99'), '44077009001'],
  ['no text at all', formatDigits11(undefined), ''],
  ['a short postcode', formatZipCode('1234'), '1234'],
  ['a long postcode', formatZipCode('12345-67890'), '12345-6789'],
  ['what is safe in an address', stripToUrlSafeChars('Anna’s salon & spa (London)'), 'Annassalonspa(London)'],
])('%s', (_, text, expected) => expect(text).toBe(expected));

// The words of a search may stand in any order, but each must occur: "hair cut" fails on "cut"
// alone. An empty search finds everything.
test.each([
  ['farben', 'Färben & Tönen', true],
  ['EPILATION ', 'Épilation', true],
  ['colour hair', 'Hair colour', true],
  ['', 'Hair colour', true],
  ['احمد', 'أحمد', true],
  ['O’Neill', "Shea O'Neill", true],
  ['tıraş', 'SAKAL TIRAŞI', true],
  ['hair cut', 'Hair colour', false],
])('a search for "%s" finds "%s": %s', (search, text, isFound) =>
  expect(matcherOf(search)(text)).toBe(isFound),
);
