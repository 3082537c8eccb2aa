// @vitest-environment jsdom
import { describe, expect, test } from 'vitest';
import { getAction, getSections, type SummarizedOrder } from '#src/checkout/order-summary/summaryLines.ts';
import { ensureNegative } from '#src/checkout/order-summary/summaryValues.ts';
import {
  buildOrderPaymentUrl,
  buildPackageDetailsUrl,
  buildSalePaymentUrl,
  generatePathKeepingPrefixedIds,
  withCheckoutIds,
} from '#src/checkout/paths.ts';
import { toAnalyticsItemCategory } from '#src/checkout/new-sale/toAnalyticsItemCategory.ts';
import { describeIntendedTransaction } from '#src/checkout/payment-method/describeIntendedTransaction.ts';
import { canAdjustPointsAmount, getRedeemablePoints } from '#src/checkout/rewards/rewardPoints.ts';
import { formatPackageBenefitLabel } from '#src/checkout/sold-package/packageBenefits.ts';
import { getOrderCoveredAmount, isOrderFullyPaid, isOrderPaidByDeposits } from './CheckoutOrder.ts';
import { amountPercentText, percentAmountText } from './tipAmounts.ts';
import { getPaymentInstrumentLabel } from '#src/settings/shared/usePaymentInstrumentDisplay.tsx';

test('what is covered adds up as money does', () => {
  // Plain addition of these two gives 25.099999999999998, so this passes only if the sum is made
  // in decimal money.
  expect(
    getOrderCoveredAmount({ deposits: [{ amount: '19.90' }], intendedTransactions: [{ amount: '5.20' }] }),
  ).toBe(25.1);
  // A missing amount counts as paid, but a negative one doesn't: the check is for nothing left,
  // not for "0 or less".
  expect(['0.00', undefined, '-1'].map((leftToPay) => isOrderFullyPaid({ leftToPay }))).toEqual([
    true,
    true,
    false,
  ]);
  const covered = { deposits: [{ amount: '20' }], leftToPay: '0.00', intendedTransactions: [] };
  expect(isOrderPaidByDeposits(covered)).toBe(true);
  // A payment that is still processing is enough to say that deposits alone didn't cover the
  // order.
  expect(isOrderPaidByDeposits({ ...covered, transactions: [{ amount: '5', status: 'PROCESSING' }] })).toBe(
    false,
  );
  // Unlike the missing amount above, null here doesn't count as paid.
  expect(isOrderPaidByDeposits({ ...covered, leftToPay: null })).toBe(false);
});

test('an entry counts against the total, by its first amount', () => {
  // The second entry shows the precedence: `discountedAmount` wins over `amount`, so it gives -3
  // and not -9. Text that isn't a number gives 0.
  const entries = [{ amount: '12.50' }, { discountedAmount: 3, amount: 9 }, { value: 'abc' }, { amount: 0 }];
  expect(entries.map(ensureNegative)).toEqual([-12.5, -3, 0, 0]);
  // `amount` and `value` together are ambiguous, so the entry is refused, with an error that
  // starts with the function's name.
  expect(() => ensureNegative({ amount: 5, value: 5 })).toThrow(/^ensureNegative/);
});

describe('the summary', () => {
  // Nothing is paid yet: `leftToPay` equals the total, so no separate line for it is expected.
  const plain = {
    totalAmountBeforeDiscounts: '12',
    subtotalAmount: '10',
    totalTaxes: '2',
    totalAmount: '12',
    leftToPay: '12',
  };
  const deposits = [{ id: '1', amount: '20', description: 'Deposit', isPrepayment: false }];
  // A deposit of 20 on a total of 12 leaves 8 unused, and the lines add up: 12 - 20 + 8 = 0.
  const overpaid = { ...plain, deposits, overpaidDepositAmount: '8', leftToPay: '0' };
  const lines = 'Subtotal 10, Tax 2, Total 12, Deposit -20, Unused deposit 8, Left to pay 0';
  test.each<[string, SummarizedOrder, string]>([
    ['ends in the total', plain, 'Subtotal 10, Tax 2, Total 12'],
    ['or in what a deposit leaves', overpaid, lines],
    [
      'or in what is left of a part-paid sale',
      {
        ...plain,
        type: 'SALES_ORDER',
        leftToPay: '7',
        transactions: [{ id: '1', amount: '5', description: 'Cash', status: 'COMPLETED' }],
      },
      'Subtotal 10, Tax 2, Total 12, Cash -5, Left to pay 7',
    ],
    ['but for a sale that is paid in its total', { ...overpaid, type: 'SALES_ORDER' }, `${lines}, Total 12`],
  ])('%s', (_, order, expected) => {
    // The action comes last, as on the screen, so the end of each expected text is the row that
    // stays visible when the lines are folded. For a sale that is paid, that is the total again,
    // after "Left to pay 0".
    const shown = [...getSections(order).flat(), getAction(order)].map(
      ({ label, amount }) => `${label} ${amount}`,
    );
    expect(shown.join(', ')).toBe(expected);
  });
});

// Covers the fallbacks too: `OTHER` without details gives no text at all, while `IDEAL` without
// details gives the general word "Payment".
test.each([
  ['VOUCHER', { voucher: { voucherCode: 'AB12' } }, 'Voucher AB12'],
  ['QUORVEL_PAY', { quorvelPay: { cardBrand: 'eftpos_australia', last4Digits: '1234' } }, 'Eftpos 1234'],
  ['QUORVEL_PAY', { quorvelPay: { cardBrand: 'visa', last4Digits: '1234' } }, 'visa 1234'],
  ['MANUAL_CARD_ENTRY', { manualCardEntry: { cardBrand: 'visa', token: '' } }, 'Visa ••••'],
  ['OTHER', null, ''],
  ['IDEAL', null, 'Payment'],
])('lined up by %s with %j, a payment is "%s"', (paymentMethodType, paymentDetails, text) =>
  expect(describeIntendedTransaction({ paymentMethodType, paymentDetails })).toBe(text),
);

// The hint stands in brackets after a voucher but follows a wallet's name directly. Without an
// instrument, the label is empty.
test.each([
  [{ instrument: 'bank_transfer' }, 'Bank transfer'],
  [{ instrument: 'gift_card', isEmbeddedHint: true }, 'Gift card'],
  [{ instrument: 'voucher', hint: 'AB12' }, 'Voucher (AB12)'],
  [{ instrument: 'apple_pay', hint: '4242' }, 'Apple Pay 4242'],
  [{}, ''],
])('%j is labeled "%s"', (payment, label) => expect(getPaymentInstrumentLabel(payment)).toBe(label));

test('a typed tip goes from per cent to amount and back', () => {
  // 10% of 33.33 is 3.333, rounded to 3.33. Text that can't be parsed gives an empty field rather
  // than "NaN".
  expect(['10', 'abc', ''].map((percent) => percentAmountText(33.33, percent, 2))).toEqual(['3.33', '', '']);
  // 5 of 40 is 12.5%. A base of 0 gives an empty text, as nothing can be divided by it, while an
  // empty amount counts as 0%.
  expect([amountPercentText(40, '5'), amountPercentText(0, 5), amountPercentText(40, '')]).toEqual([
    '12.5',
    '',
    '0',
  ]);
});

// Points are spent in whole steps, rounded down: 250 gives 200, and 950 with a maximum of 350
// gives 300. `FIXED` gives its 100 even with a balance of 50. In these cases, the amount is
// adjustable only where more than one step can be spent.
test.each([
  ['INCREMENTAL', 250, null, 200, true],
  ['INCREMENTAL', 150, null, 100, false],
  ['INCREMENTAL', 950, 350, 300, true],
  ['FIXED', 50, null, 100, false],
])(
  '%s in steps of 100, %d points, at most %s: %d can be spent',
  (redemptionMethod, availableCustomerPoints, most, points, isAdjustable) => {
    const spending = { redemptionMethod, availableCustomerPoints, basePoints: 100 };
    expect(getRedeemablePoints({ ...spending, maxRewardPoints: most })).toBe(points);
    expect(canAdjustPointsAmount({ ...spending, maxPointsAmount: most, minPointsAmount: 100 })).toBe(
      isAdjustable,
    );
  },
);

test('a package benefit says how much of it is left, if it is counted', () => {
  expect(formatPackageBenefitLabel({ b2bLabel: {}, rewardType: 'FREE_SERVICE' })).toBe('Package benefit');
  // None left is still a count. A check for truthiness would lose the 0 and with it the "0 of 5".
  const counted = { rewardType: 'FREE_SERVICE', usageRemaining: 0, usageQuantity: 5 };
  expect(formatPackageBenefitLabel({ ...counted, b2bLabel: { description: 'Bridal' } })).toMatch(
    /^Bridal\s·\s0 of 5 sessions left$/,
  );
});

test('the checkout’s addresses lie over the page, and keep its query', () => {
  // The builders read the current address, so it has to be set first. They keep the page
  // "/calendar" and the query "view=day", and replace the open sale drawer with their own.
  history.replaceState(null, '', '/calendar/drawer/sale/5?view=day');
  const drawer = '/calendar/drawer/new-sale';
  expect(buildOrderPaymentUrl('7')).toBe(`${drawer}/payment-method/?view=day&checkout-order-id=7`);
  expect(buildSalePaymentUrl('5')).toBe(`${drawer}/payment-method/?view=day&checkout-sale-id=5`);
  expect(buildPackageDetailsUrl({ packageId: '12', hasMultipleCategories: false })).toBe(
    `${drawer}/packages/package-details/add-package/12/12?view=day`,
  );
  // The address already has an order id, so it comes back as it was: no sale id is added, and
  // "%20" isn't encoded anew.
  expect(withCheckoutIds('/a?q=b%20c&checkout-order-id=7', { orderId: '7', saleId: '5' })).toBe(
    '/a?q=b%20c&checkout-order-id=7',
  );
  // The colon inside "ppi:ab-12" must survive, while ":id" at the start of a segment is filled and
  // the trailing "*" goes.
  expect(generatePathKeepingPrefixedIds('/plans/ppi:ab-12/:id*', { id: 7 })).toBe('/plans/ppi:ab-12/7');
});

// The category can't be read off the type's name in every case: a tip counts as a product.
test.each([
  ['APPOINTMENT_NO_SHOW', 'appointment'],
  ['ONE_OFF_VOUCHER', 'voucher'],
  ['SERVICE_PACKAGE', 'service'],
  ['TIP', 'product'],
])('analytics counts %s as "%s"', (type, category) => expect(toAnalyticsItemCategory(type)).toBe(category));
