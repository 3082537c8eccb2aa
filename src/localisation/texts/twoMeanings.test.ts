/*
 * Reads the catalog files from disk and checks that a text with a context has a translation of its
 * own, different from the same text without one.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

/**
 * The path is relative to the working directory, so the tests must start where the locales folder
 * is.
 */
function textsIn(locale: string, domain: string): Record<string, string[]> {
  return JSON.parse(readFileSync(`locales/${locale}/${domain}.json`, 'utf8')).locale_data[domain];
}

test.each(['ar_SA', 'cs_CZ', 'de_DE', 'es_ES', 'fr_FR', 'it_IT', 'pt_BR'])(
  'in %s, the back of a document is not the way back',
  (locale) => {
    const texts = textsIn(locale, 'card_processing_default');
    // Needed first: a missing entry would also differ from the plain text and pass the next check.
    expect(texts['document\u0004Back']?.[0]).toBeTruthy();
    expect(texts['document\u0004Back']).not.toEqual(texts.Back);
  },
);

test.each(['es_ES', 'fr_FR', 'it_IT', 'pt_BR'])(
  'in %s, a step that is done doesn’t read like the button that ends something',
  (locale) => {
    const texts = textsIn(locale, 'onboarding_default');
    expect(texts['step\u0004Done']?.[0]).toBeTruthy();
    expect(texts['step\u0004Done']).not.toEqual(texts.Done);
  },
);
