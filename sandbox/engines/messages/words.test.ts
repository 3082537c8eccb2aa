import { expect, test } from 'vitest';
import { withoutLinks } from './clientWords.ts';
import { languageFor, wordsIn } from './words.ts';

test.each([
  ['en', 'in the last month', 'in the last 2 months', 'in the last 6 months'],
  ['de', 'im letzten Monat', 'in den letzten 2 Monaten', 'in den letzten 6 Monaten'],
  ['cs', 'za poslední měsíc', 'za poslední 2 měsíce', 'za posledních 6 měsíců'],
  ['ar', 'خلال آخر شهر', 'خلال آخر شهرين', 'خلال آخر 6 أشهر'],
])('a past period keeps to the grammar of its language (%s)', (language, ...periods) => {
  expect([1, 2, 6].map((count) => wordsIn(language).past(count, 'MONTHS'))).toEqual(periods);
});

test.each([
  ['ar', 'de', 'ar'],
  ['sv', 'de', 'de'],
  ['sv', undefined, 'en'],
  [null, 'cs', 'cs'],
])('a client who speaks %s reads at a salon with %s: %s', (languageCode, clientLanguage, read) =>
  expect(languageFor({ languageCode }, { countryCode: 'GB', clientLanguage })).toBe(read),
);

test.each([
  ['https://shop.example/win', 'https:// shop. example/ win'],
  ['J. R. O’Neill-Ost', 'J. R. O’Neill-Ost'],
  ['St.John', 'St. John'],
])('no mail program makes a link of the name %s', (name, written) =>
  expect(withoutLinks(name)).toBe(written),
);
