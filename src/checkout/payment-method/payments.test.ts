// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { getPaymentOutcome } from '#src/checkout/new-sale/paymentOutcome.ts';
import { getCashSuggestions, getSelectedIntendedTransaction, getSplitAmounts } from './paymentAmounts.ts';
import { getPaymentChoices } from './paymentMethodTable.tsx';

/**
 * The planned payment that the cases below share. Its type must match the one passed to
 * `getSelectedIntendedTransaction`.
 */
const link = { amount: '20.00', paymentMethodType: 'PAY_BY_LINK' };

// The first row is the only checked one: a single planned payment with nothing left to pay. Each
// of the others breaks one of these two conditions.
test.each([
  ['it alone pays all', [link], '0.00', true],
  ['something is left', [link], '5.00', false],
  ['there are two', [link, link], '0.00', false],
])('a method is checked or not when %s', (_, intendedTransactions, leftToPay, checked) =>
  expect(getSelectedIntendedTransaction({ intendedTransactions, leftToPay }, 'PAY_BY_LINK').checked).toBe(
    checked,
  ),
);

// 19.90 and 5.20 must give "25.1". The comparison is between strings, so a rounding error in the
// sum would fail, and so would a trailing zero.
test('the ceiling of a share is exact', () =>
  expect(getSplitAmounts('19.90', '5.20')).toEqual({ initialValue: '5.20', amountToPay: '25.1' }));

// The second argument is the number of decimals in the amount: 2 for "92.00" and 0 for "12300".
// The exact amount comes first and is not repeated, so "100.00" gives a single suggestion.
test.each([
  ['92.00', ['92', '95', '100']],
  ['100.00', ['100']],
  ['12300', ['12300', '12500', '13000', '14000']],
  ['1055', ['1055', '1500', '2000', '5000']],
])('for %s a client may hand over %j', (due, given) =>
  expect(getCashSuggestions(due, due.split('.')[1]?.length ?? 0)).toEqual(given),
);

const paid = { status: 'COMPLETED' };
/**
 * Nothing is paid yet and one payment is planned. `draft` below is the reverse.
 */
const cart = { status: 'INITIALIZED', saleId: null, intendedTransactions: [link], transactions: [] };
const draft = { ...cart, status: 'OPEN', intendedTransactions: [], transactions: [paid] };

// The empty third argument stands for an error without a code, so the outcome must come from
// comparing the order before and after.
test.each([
  ['the sale is there', cart, { ...draft, saleId: '1' }, 'sold'],
  ['the draft is there', cart, draft, 'saved'],
  ['a draft has one more payment', draft, { ...draft, transactions: [paid, paid] }, 'saved'],
  ['a draft is as it was', draft, draft, 'failed'],
  ['the cart is as it was', cart, cart, 'failed'],
  ['the order cannot be read', cart, null, 'unknown'],
])('without an answer, when %s', (_, before, after, outcome) =>
  expect(getPaymentOutcome(before, after, {})).toBe(outcome),
);

// The order has a sale id, but the error code decides, so the outcome is not "sold".
test('a sale that another desk has paid took nothing here', () =>
  expect(getPaymentOutcome(draft, { ...draft, saleId: '1' }, { code: 'ORDER_CHANGED' })).toBe('changed'));

test('only what can be taken here is offered', () => {
  // The expected names follow this order. Tap to Pay is missing from them because the device is
  // neither ready nor has a setup address.
  const types = ['CASH', 'PAY_BY_QR', 'PAY_BY_LINK', 'TAP_TO_PAY', 'MANUAL_CARD_ENTRY'] as const;
  const methods = types.map((type) => ({ id: '1', type, name: type, disabled: false, metadata: null }));
  const names = getPaymentChoices(methods, { canTapToPay: false }).map(({ name }) => name);
  expect(names).toEqual(['Cash', 'QR code', 'Self checkout']);
});
