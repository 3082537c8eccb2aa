/*
 * Checks the translation functions of one domain, first on the gallery's calls and then against
 * small catalogs loaded by the tests. The functions are bound once, before a catalog exists, which
 * works because a call looks its text up when it runs. Catalogs and the current language are
 * module state that outlives a test, so a later load for the same domain replaces the earlier one.
 */
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { beforeEach, describe, expect, test } from 'vitest';
import { DEFAULT_LOCALE, setCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { bindTranslationDomain } from './bindTranslationDomain.ts';
import { addCatalog } from './catalogs.ts';
import { textCases } from './texts.gallery.tsx';

const { dgettext, dpgettext, dngettext, dnpgettext, dhtmlgettext } = bindTranslationDomain('paid_plans');

/**
 * The inner key must equal the domain, or addCatalog throws. The header goes under the empty key,
 * where its plural rule is parsed at once.
 */
const load = (plural_forms: string, messages: Record<string, string[]>) =>
  addCatalog({
    domain: 'paid_plans',
    locale_data: { paid_plans: { '': { domain: 'paid_plans', plural_forms, lang: 'xx' }, ...messages } },
  });

// Without flushSync, React would render later and innerHTML would still be empty when it is read.
test.each(textCases)('%s', (_, call, html) => {
  const place = document.createElement('p');
  flushSync(() => createRoot(place).render(call()));
  expect(place.innerHTML).toBe(html);
});

describe('with a catalog', () => {
  beforeEach(() =>
    load('nplurals=2; plural=(n != 1);', {
      Catalog: ['Catalogue'],
      Canceled: [''],
      'paid_plans\u0004Canceled': ['Ended'],
      '%{count} hour': ['', '%{count} hours (British)'],
      'paid_plans\u0004%{count} use': ['%{count} go', '%{count} goes'],
      'Read <a>this</a>': ['Look at <a>that</a>'],
    }),
  );

  // The markup row can compare strings too: without a renderer, the unknown tag leaves just its
  // content, and pieces that are all text are joined to one string.
  test.each([
    ['a translation', () => dgettext('Catalog'), 'Catalogue'],
    ['another case is another text', () => dgettext('catalog'), 'catalog'],
    ['an empty form', () => dgettext('Canceled'), 'Canceled'],
    ['a context', () => dpgettext('paid_plans', 'Canceled'), 'Ended'],
    ['the header is no text', () => dgettext(''), ''],
    ['a text named like a member of every object', () => dgettext('toString'), 'toString'],
    ['an empty singular', () => dngettext('%{count} hour', '%{count} hours', 1), '1 hour'],
    ['a plural', () => dngettext('%{count} hour', '%{count} hours', 3), '3 hours (British)'],
    ['a large count', () => dngettext('%{count} hour', '%{count} hours', 1234), '1,234 hours (British)'],
    [
      'counts beside each other',
      () => dgettext('Top %{count} of %{total}', { count: 12, total: 1399 }),
      'Top 12 of 1,399',
    ],
    ['a number that is a name', () => dgettext('Sale #%{number}', { number: 1234 }), 'Sale #1234'],
    ['a plural in a context', () => dnpgettext('paid_plans', '%{count} use', '%{count} uses', 2), '2 goes'],
    [
      'a length that ends in a full stop, at the end of a sentence',
      () => dgettext('It takes %{duration}.', { duration: '20 Min.' }),
      'It takes 20 Min.',
    ],
    ['markup', () => dhtmlgettext('Read <a>this</a>'), 'Look at that'],
  ])('%s', (_, call, text) => expect(call()).toBe(text));
});

test('an empty form falls back by the count, not by the rule of the language', () => {
  // The rule gives form 0 for 1, form 1 for 3, and form 3 for 5 and 0. Forms 0 and 1 are empty, so
  // 1 takes the source singular and 3 the source plural.
  load('nplurals=4; plural=(n==1) ? 0 : (n>=2 && n<=4) ? 1 : 3;', {
    '%{count} day': ['', '', '', '%{count} dní'],
  });
  const texts = [1, 3, 5, 0].map((count) => dngettext('%{count} day', '%{count} days', count));
  expect(texts).toEqual(['1 day', '3 days', '5 dní', '0 dní']);
});

test('in Spanish, the word before a percentage suits it, also when a tag stands between them', () => {
  setCurrentLanguage('es-ES');
  const render = (fee: string) => {
    const place = document.createElement('p');
    const text = dhtmlgettext('un anticipo de <b>%{fee}</b>', { fee });
    flushSync(() => createRoot(place).render(text));
    return place.textContent;
  };
  // The no-break space counts as the optional space before the percent sign, so "de" becomes
  // "del". A value that ends in "€" doesn't match and keeps "de".
  expect([render('20\u00a0%'), render('20\u00a0€')]).toEqual([
    'un anticipo del 20\u00a0%',
    'un anticipo de 20\u00a0€',
  ]);
  setCurrentLanguage(DEFAULT_LOCALE);
});
