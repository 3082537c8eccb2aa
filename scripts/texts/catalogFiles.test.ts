import { expect, test } from 'vitest';
import { addTranslations } from './catalogFiles.ts';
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
