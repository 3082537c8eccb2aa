/*
 * Runs the plural rules of the catalogs through the parser of the application, with counts whose
 * form is known, and checks that malformed rules are refused.
 */
import { expect, test } from 'vitest';
import { parsePluralRule } from '#src/localisation/texts/pluralRule.ts';
import { countForms, PLURAL_FORMS } from './pluralForms.ts';

test.each([
  ['en_GB', { 0: 1, 1: 0, 1.5: 1, 2: 1 }],
  ['fr_FR', { 0: 0, 1: 0, 1.5: 1, 2: 1 }],
  ['ja_JP', { 0: 0, 1: 0, 7: 0 }],
  ['cs_CZ', { 0: 3, 1: 0, 3: 1, 5: 3 }],
  ['lt_LT', { 1.5: 2, 11: 3, 20: 3, 21: 0, 22: 1 }],
  ['pl_PL', { 1: 0, 1.5: 3, 2: 1, 12: 2, 22: 1, 25: 2 }],
  ['ar_SA', { 0: 0, 1: 1, 2: 2, 3: 3, 11: 4, 100: 5, 102: 5 }],
  ['sl_SI', { 101: 0, 102: 1, 103: 2, 105: 3 }],
  ['ru_RU', { 1: 0, 2: 1, 5: 2, 11: 2, 21: 0, 1.5: 3 }],
])('%s chooses the form by the count', (lang, forms) => {
  const rule = parsePluralRule(PLURAL_FORMS[lang]!);
  // Object keys are strings, so each count is turned back into a number.
  expect(Object.fromEntries(Object.keys(forms).map((count) => [count, rule(Number(count))]))).toEqual(forms);
});

test('no rule chooses a form that its catalogs lack', () => {
  for (const [lang, rule] of Object.entries(PLURAL_FORMS)) {
    // Counts from 0 to 124.5 in halves, so that fractions and the rules for n%100 are covered.
    const chosen = Array.from({ length: 250 }, (_, count) => parsePluralRule(rule)(count / 2));
    // Forms are numbered from 0: with 3 forms, the highest choice is 2.
    expect(Math.max(...chosen), lang).toBeLessThan(countForms(lang));
  }
});

test.each(['', 'plural=', 'plural=(n', 'plural=n n', 'plural=alert(1)', 'plural=n ? 1', 'plural=n = 1'])(
  'refuses %j',
  (header) => expect(() => parsePluralRule(header)).toThrow(SyntaxError),
);
