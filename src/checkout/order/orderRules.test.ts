// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { toOrdersVariables } from '#src/checkout/orders-list/orderFilters.ts';
import { formatHashHex } from './formatHashHex.ts';
import { getDrawerCloseTarget } from './getDrawerCloseTarget.ts';
import { getFailedCardOnFilePayment, getOrderBadgeStatus, getOrderDisplayStatus } from './orderStatus.ts';

/**
 * The sign of the amount is what tells a refund from a payment; both are completed transactions.
 */
const paid = { status: 'COMPLETED', amount: '10.00' };
const refund = { status: 'COMPLETED', amount: '-10.00' };
/**
 * This status is neither OPEN nor CANCELLED, so the display status gets past its first two checks.
 */
const sold = { status: 'COMPLETED', saleId: '1' };

// A row holds its title, the facts of the order, the expected display status and the expected
// badge. The two can differ for one order: an open draft with a refund is displayed as DRAFT while
// its badge says REFUNDED.
test.each([
  ['a draft with a refund', { transactions: [paid, refund] }, 'DRAFT', 'REFUNDED'],
  [
    'a canceled one with a refund',
    { status: 'CANCELLED', transactions: [paid, refund] },
    'CANCELLED',
    'REFUNDED',
  ],
  ['a refund that failed', { transactions: [paid, { ...refund, status: 'FAILED' }] }, 'DRAFT', 'PART_PAID'],
  ['a deposit alone', { deposits: [{}] }, 'DRAFT', 'PART_PAID'],
  ['a failed payment', { transactions: [{ ...paid, status: 'FAILED' }] }, 'DRAFT', 'UNPAID'],
  ['a sale', { ...sold, transactions: [paid] }, 'FULLY_PAID', 'UNPAID'],
  [
    'a sale with something lined up',
    { ...sold, transactions: [paid], intendedTransactions: [{}] },
    'PART_PAID',
    'UNPAID',
  ],
])('%s', (_, facts, display, badge) => {
  // The facts are spread last, so a row overrides just the fields it names.
  const order = {
    status: 'OPEN',
    saleId: null,
    leftToPay: '0',
    deposits: [],
    transactions: [],
    intendedTransactions: [],
    ...facts,
  };
  expect([getOrderDisplayStatus(order), getOrderBadgeStatus(order)]).toEqual([display, badge]);
});

// The search runs from the end: it skips the terminal's failure because of its payment method and
// stops at the Amex, whose "25" comes back as a number.
test('of two failed cards the last is named', () => {
  const failed = (amount: string, description: string, paymentMethodType = 'QUORVEL_PAY') => ({
    status: 'FAILED',
    amount,
    description,
    paymentMethodType,
  });
  const transactions = [
    failed('10', 'Visa *4242'),
    failed('25', 'Amex *2020'),
    failed('5', 'Card terminal', 'TERMINAL'),
  ];
  expect(getFailedCardOnFilePayment({ transactions })).toEqual({
    amount: 25,
    formattedCardDetails: 'Amex *2020',
  });
});

// In the last case nothing follows "/drawer/", so no drawer counts as open and the fallback is
// returned without the query.
test.each([
  ['/calendar/drawer/order/5', '?date=2024-05-01&appt_id=3&view=day', '/calendar?date=2024-05-01&view=day'],
  ['/clients/list/drawer/order/5/activity', '?foo=1&checkout-order-id=5', '/clients/list?foo=1'],
  ['/calendar/drawer/', '?view=day', '/fallback'],
])('closing %s%s', (pathname, search, target) =>
  expect(getDrawerCloseTarget('/fallback', { pathname, search })).toBe(target),
);

// The key "constructor" exists on plain objects by inheritance, so it shows that the sort lookup
// finds listed keys only. Fields that are undefined, such as the dates, need no mention here
// because toEqual ignores them.
test.each([
  [
    { locationId: [], search: '', sortBy: 'constructor' },
    { itemTypes: null, statuses: ['OPEN'] },
  ],
  [
    { saleItemType: 'service' },
    { itemTypes: ['SERVICE_PACKAGE', 'SERVICE_PRICING_LEVEL'], statuses: ['OPEN'] },
  ],
  [
    { saleItemType: ['product', 'unknown', 7, 'no-show'], draftSaleDisplayCancelledStatus: true },
    { itemTypes: ['PRODUCT', 'APPOINTMENT_NO_SHOW'], statuses: ['OPEN', 'CANCELLED'] },
  ],
])('the list asks for %j', (filters, filter) =>
  expect(toOrdersVariables(filters)).toEqual({ filter, sort: { field: null, direction: null } }),
);

test('a reference is the id in hexadecimal', () =>
  expect([255, '255', '', null].map(formatHashHex)).toEqual(['#FF', '#FF', '#', '#']));
