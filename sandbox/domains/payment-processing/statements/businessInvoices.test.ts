/*
 * Checks the wording of the platform's invoices to businesses: the reverse charge, the date of
 * payment, and which part was paid at the time of purchase. Each case starts from invoiceTo and
 * overrides only what it is about. The last test also holds the paper against isUnpaid, so that
 * the text and the debt can't drift apart.
 */
import { expect, test } from 'vitest';
import { NO_BILLING_INFORMATION } from '#sandbox/engines/platform/platformBilling.ts';
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import { isUnpaid } from '#sandbox/engines/platform/payInvoices.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { PlatformInvoice } from '#sandbox/model/billing.ts';
import { paperOfInvoice } from './businessInvoices.ts';

/**
 * An unpaid invoice for March 2026, issued on 3 April, with a plan as its only item.
 */
const invoiceTo = (countryCode: string, vatNumber = ''): PlatformInvoice => ({
  id: '1',
  businessId: '5',
  year: 2026,
  month: 3,
  currencyCode: 'EUR',
  items: [{ text: 'Plan', amount: '14.95' }],
  billedTo: { ...NO_BILLING_INFORMATION, countryCode, vatNumber },
  billingDocumentType: 'invoice',
  tax: { name: 'VAT', rate: '0', amount: '0.00' },
  paidWithCredits: '0.00',
  issuedOn: '2026-04-03',
  paidBy: null,
});

// The note needs both a customer abroad and a VAT number: France without a number doesn't get it,
// nor does Britain with one.
test.each([
  ['FR', 'FR12345678901', true],
  ['FR', '', false],
  ['GB', 'GB123456789', false],
])(
  'an invoice to %s with the VAT number "%s" names the reverse charge: %s',
  (country, vatNumber, expected) => {
    // The paper is searched as one text, so the note may stand in any block.
    const paper = JSON.stringify(paperOfInvoice(invoiceTo(country, vatNumber), wordsIn('fr-FR', country)));
    expect(paper.includes('Autoliquidation : votre entreprise déclare la TVA.')).toBe(expected);
  },
);

// Without paidOn, the day of issue counts as the day of payment.
test.each([
  ['on the day it was issued', {}, 'Paid on 3 April 2026: Visa •••• 1111.'],
  ['later', { paidOn: '2026-04-10' }, 'Paid on 10 April 2026: Visa •••• 1111.'],
])('an invoice that was paid %s says so', (_, paid, expected) => {
  const invoice = { ...invoiceTo('GB'), paidBy: 'Visa •••• 1111', ...paid };
  expect(paperOfInvoice(invoice, wordsIn('en-GB', 'GB')).blocks.at(-1)).toMatchObject({ text: expected });
});

// Terminals and text messages are paid for when they are bought, so the card is charged only for
// the rest. A refund isn't set against the plan: with -9.60 and 14.95 the items add up to 5.35,
// yet 14.95 is charged.
test.each([
  [
    'a card terminal and the plan',
    { 'Card terminal': '149.00', Plan: '14.95' },
    ['You paid £149.00 of it at the time of purchase.', 'Paid on 3 April 2026: £14.95 · Visa •••• 1111.'],
    true,
  ],
  [
    'text messages alone',
    { 'Text messages': '9.60' },
    ['You paid £9.60 of it at the time of purchase.'],
    false,
  ],
  [
    'the plan, less refunded text messages',
    { 'Text messages': '-9.60', Plan: '14.95' },
    ['Paid on 3 April 2026: £14.95 · Visa •••• 1111.'],
    true,
  ],
])('an invoice for %s says what is paid with it', (_, amounts, expected, isOwed) => {
  const items = Object.entries(amounts).map(([text, amount]) => ({ text, amount }));
  const invoice = { ...invoiceTo('GB'), currencyCode: 'GBP', items, paidBy: 'Visa •••• 1111' };
  // Some blocks are plain strings such as "gap"; Object() lets their text be read as undefined.
  const lines = paperOfInvoice(invoice, wordsIn('en-GB', 'GB')).blocks.map((block) => Object(block).text);
  // Compares everything after the line with the date of issue, so an extra line fails too. If that
  // line were missing, the whole paper would be compared.
  expect(lines.slice(lines.indexOf('Issued on 3 April 2026.') + 1)).toEqual(expected);
  // Signed up in January, so the invoice for March isn't for the month of signing up.
  const business = { signedUpOn: '2026-01-01' } as Business;
  // paidBy is cleared because the question is whether anything would be owed without that payment.
  expect(isUnpaid(business, { ...invoice, paidBy: null })).toBe(isOwed);
});
