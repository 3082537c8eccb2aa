/*
 * Checks that spellTexts respells texts for en_GB and en_US, keeps only those that change, and
 * tells a language without spellings by undefined.
 */
import { expect, test } from 'vitest';
import { spellTexts } from './englishSpellings.ts';

// The second row has "color" in a placeholder and a tag, where it must stay.
test.each([
  ['en_GB', 'Cancel the canceled appointment', 'Cancel the cancelled appointment'],
  ['en_GB', 'Colors of %{color}, <color>organized</color>', 'Colours of %{color}, <color>organised</color>'],
  ['en_GB', 'Any spreadsheet program knows your program', 'Any spreadsheet program knows your programme'],
  ['en_US', 'Invalid phone number', 'Invalid mobile number'],
])('%s writes "%s" its own way', (lang, text, spelled) => {
  expect(spellTexts(lang, [{ key: text, texts: [text] }])).toEqual({ [text]: [spelled] });
});

test('a catalog holds only what its country writes differently', () => {
  expect(spellTexts('en_GB', [{ key: 'Save', texts: ['Save'] }])).toEqual({});
  expect(spellTexts('de_DE', [{ key: 'Color', texts: ['Color'] }])).toBeUndefined();
});
