/*
 * Checks the pure functions behind the loan views: status texts and key dates, the summary of
 * offers, preselection in the wizard, decoding of terms and paging of transactions. Nothing is
 * rendered or requested. Time zone and current time are passed in where the result depends on
 * them, so the outcome is the same on any machine and day.
 */
import { expect, test } from 'vitest';
import { summarizeOffers } from './loanOffers.ts';
import { getLoanKeyDate, getLoanStatusTag } from './loanStatus.ts';
import { pageOfTransactions } from './loanTransactions.ts';
import { decodeTermsOfServiceDocument } from './termsOfService.ts';
import { getCapitalWizardValues } from './wizardValues.ts';

const money = (value: string, currency = 'GBP') => ({ value, currency });

test.each([
  ['REQUESTED', 'Submitted', 'Feb 20, 2026'],
  // Half past midnight in the salon is still the day before in Greenwich.
  ['ACTIVE', 'Active', 'Aug 28, 2026'],
  ['FAILED', 'Failed', 'Feb 20, 2026'],
  ['REPAID', 'Fully repaid', 'Jul 1, 2026'],
  ['REVOKED', 'Revoked', 'Mar 1, 2026'],
  ['WRITTEN_OFF', 'Written Off', 'Mar 1, 2026'],
  ['SOMETHING_NEW', 'Active', undefined],
])('a loan that is %s reads "%s", %s', (status, text, date) => {
  // All moments are set for every status, so each case proves which one is picked. 23:30 UTC on
  // Feb 28 is already Mar 1 in Paris; 180 days on is Aug 28, whereas counting from the UTC day
  // would give Aug 27.
  const loan = {
    status,
    createdAt: '2026-02-20T09:00:00Z',
    activatedAt: '2026-02-28T23:30:00Z',
    repaidAt: '2026-07-01T09:00:00Z',
    repaymentMaxDays: 180,
  };
  expect(getLoanStatusTag(status).text).toBe(text);
  expect(getLoanKeyDate(loan, 'Europe/Paris')).toBe(date);
  // Without any moments no status may yield a date or throw.
  expect(getLoanKeyDate({ status, repaymentMaxDays: 180 }, 'Europe/Paris')).toBeUndefined();
});

test('the best offer counts, in the currency of the first', () => {
  expect(summarizeOffers({ grantOffers: [], dynamicOffers: [] })).toEqual({
    bestAmount: 0,
    bestCurrency: '',
    hasOffers: false,
  });
  // The amounts are strings, so this also shows that they are compared as numbers: as text,
  // '900.00' would beat '1000.00'.
  expect(
    summarizeOffers({
      grantOffers: [{ amount: money('900.00') }],
      dynamicOffers: [{ maximumAmount: money('1000.00', 'EUR') }],
    }),
  ).toEqual({ bestAmount: 1000, bestCurrency: 'GBP', hasOffers: true });
});

const [ana, bo] = [
  { id: 'a', legalName: 'Ana Silva' },
  { id: 'b', legalName: 'Bo Berg' },
];
// A single offer or signatory is preselected, and the signatory's legal name becomes the user
// name. In the last case '2' and 'b' are kept although neither is in the lists, and the name stays
// empty.
test.each([
  [
    'one of each is chosen already',
    {},
    [{ id: '1' }],
    [ana],
    { offer: '1', signatory: 'a', name: 'Ana Silva' },
  ],
  ['of several none is', {}, [{ id: '1' }, { id: '2' }], [ana, bo], { offer: '', signatory: '', name: '' }],
  [
    'what was chosen stays',
    { selectedOfferId: '2', selectedSignatoryId: 'b' },
    ...[[{ id: '1' }], [ana], { offer: '2', signatory: 'b', name: '' }],
  ],
] as const)('%s', (_, saved, offers, signatories, { offer, signatory, name }) =>
  expect(getCapitalWizardValues({ saved, offers, signatories })).toEqual({
    loanIntend: [],
    selectedOfferId: offer,
    selectedSignatoryId: signatory,
    userName: name,
    destinationWalletId: undefined,
  }),
);

/**
 * btoa accepts only characters up to U+00FF and would throw on the check mark, so the text is
 * turned into UTF-8 bytes first.
 */
const encode = (text: string) => btoa(String.fromCharCode(...new TextEncoder().encode(text)));
// Each way of being unreadable must give null and not throw: text that isn't Base64, Base64 that
// isn't JSON, JSON that isn't a document, and no content.
test.each([
  [
    'terms in any script',
    encode('{"title":"Über £5 ✓","sections":[]}'),
    { title: 'Über £5 ✓', sections: [] },
  ],
  ['no Base64', '???', null],
  ['no JSON', encode('Dear Ana'), null],
  ['something else', encode('null'), null],
  ['nothing', null, null],
])('of a document with %s', (_, content, document) =>
  expect(decodeTermsOfServiceDocument({ content })).toEqual(document),
);

test('transactions come ten at a time, those of the chosen days only', () => {
  const now = Date.parse('2026-03-31T12:00:00Z');
  // One transaction a day at noon UTC, from Mar 31 at index 0 back to Mar 1 at index 30; month 2
  // is March.
  const all = Array.from({ length: 31 }, (_, day) => ({
    at: new Date(Date.UTC(2026, 2, 31 - day, 12)).toISOString(),
  }));
  const page = (state: object) =>
    pageOfTransactions(all, { dateFilter: 'all', sort: 'date-desc', currentPage: 1, ...state }, now);
  // Three full pages hold 30 of the 31, so the fourth has only the oldest.
  expect(page({ currentPage: 4 })).toEqual({ rows: [all[30]], total: 31 });
  expect(page({ sort: 'date-asc' }).rows[0]).toEqual(all[30]);
  // Mar 1 at noon is exactly 30 days before now, so the limit itself still belongs to the period
  // and all 31 count.
  expect(page({ dateFilter: 'last-30-days' }).total).toBe(31);
});
