/*
 * Gives small handmade texts to addTranslations and findLeftInEnglish and compares their
 * complaints word for word. The first merges with whatever catalog lies on disk, but only its
 * faults are compared; the second gets a reader made from each row, so it needs no files.
 */
import { expect, test } from 'vitest';
import { addTranslations, findLeftInEnglish } from './catalogFiles.ts';
import type { SourceTexts } from './extractTexts.ts';

const star = { key: '%{count} star', texts: ['%{count} star', '%{count} stars'], place: 'Stars.tsx:1' };
const texts: SourceTexts = new Map([['rating', new Map([[star.key, star]])]]);

test.each([
  ['a filled draft', { [star.key]: { forms: ['%{count} Stern', '%{count} Sterne'] } }, []],
  ['a missing plural', { [star.key]: ['%{count} Stern'] }, ['rating: "%{count} star" needs 2 forms.']],
  ['an unknown text', { Star: ['Stern'] }, ['rating has no text "Star".']],
])('reports on %s', (_, rating, faults) =>
  expect(addTranslations('de_DE', texts, { rating }).faults).toEqual(faults),
);

// "Online" is not reported because Arabic has its own word: both German and Arabic must repeat the
// English.
test.each([
  ['a name', 'Tap to Pay', ['Tap to Pay', 'Tap to Pay', 'Tap to Pay'], []],
  ['a word that only French has translated', 'Renew', ['Renew', 'Renew', 'Renouveler'], ['sales: "Renew"']],
  [
    'a sentence without any translation',
    'No longer sold',
    ['No longer sold', 'No longer sold'],
    ['sales: "No longer sold"'],
  ],
  ['a word that German has borrowed', 'Online', ['Online', 'عبر الإنترنت', 'En ligne'], []],
])('finds what was left in English: %s', (_, key, [german, arabic, french], found) => {
  const forms: Record<string, string | undefined> = { de_DE: german, ar_SA: arabic, fr_FR: french };
  const sources: SourceTexts = new Map([
    ['sales', new Map([[key, { key, texts: [key], place: 'Sale.tsx:1' }]])],
  ]);
  // A row without French gives an empty catalog here, as a missing file would.
  const read = (lang: string) => (forms[lang] ? { [key]: [forms[lang]] } : {});
  expect(findLeftInEnglish(sources, read)).toEqual(found);
});
