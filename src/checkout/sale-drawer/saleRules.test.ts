// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { sortRefundPaymentMethods } from '#src/checkout/refund/refundMethods.ts';
import { sortRefundItems } from '#src/checkout/refund/refundSelection.ts';
import { saleTransactionsSelectors } from './paymentSelectors.ts';
import { SaleTransactions } from './saleModels.ts';
import { Sale } from '#src/clients/shared/Sale.ts';
import { saleOrmActions, saleSelectors } from './saleSelectors.ts';
import { getInitialTipsTotal, getTipsTotal } from './tipTotals.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import { ReportTable } from '#src/reports/shared/ReportTable.ts';
import { getPayNowRedirectUrl, getSaleDisplayStatus, getTipsLabel } from './saleFacts.ts';
import { packageBenefitItemName } from './saleWords.ts';

// The second argument, true, marks each sale as a refund. A sale without totals adds up to 0 and
// so isn't an exchange, while a total of 20 is one. The statuses are in upper case to cover the
// conversion to lower case as well.
test.each([
  [{ paymentStatus: 'PAID' }, 'refunded'],
  [{ paymentStatus: 'PAID', totalGross: '20' }, 'exchanged'],
  [{ paymentStatus: 'PAID', postTipRefundTransactionStatus: 'FAILED' }, 'part_refunded'],
  [{ paymentStatus: 'UNPAID' }, 'refunded'],
  [{ paymentStatus: 'PAID', voided: true }, 'voided'],
])('the refund %o shows as %s', (sale, status) => expect(getSaleDisplayStatus(sale, true)).toBe(status));

test('tips before and after one was given back', () => {
  // The tip of 7 has no paid mark and is in none of the totals. 15 is 10 + 5, the tips before the
  // one given back; 18 adds the later 3; -5 is the returned tip alone.
  const tips = [...[10, 5, -5, 3].map((amount) => ({ amount, paid: true })), { amount: 7 }];
  expect([getInitialTipsTotal({ tips }), getTipsTotal({ tips }), getTipsTotal({ tips }, true)]).toEqual([
    15, 18, -5,
  ]);
  // The empty name must leave no gap or stray comma.
  expect(getTipsLabel(null, ['Ann', '', 'Bo', 'Cy'])).toBe('Tips to Ann, Bo and Cy');
  expect(
    getTipsLabel({ creditCardBrand: 'Visa', creditCardLast4: '4242', electronicPaymentMethod: 'apple_pay' }, [
      'Ann',
    ]),
  ).toBe('Tip to Ann - Online (Apple Pay - Visa *4242)');
});

// In the first row the text after the separator gives way to the benefit label. A free service
// also replaces the name itself, and a plain name with an amount discount stays as it is.
test.each([
  ['Cut  •  Anna', 'AMOUNT_DISCOUNT', 'Cut  •  Package benefit'],
  ['Cut', 'FREE_SERVICE', 'Included session  •  Package benefit'],
  ['Cut', 'AMOUNT_DISCOUNT', 'Cut'],
])('%s of a package, %s', (name, type, shown) =>
  expect(packageBenefitItemName(name, { template: { origin: 'PACKAGES', type } })).toBe(shown),
);

// The three rows cover a sale without an order, an order with a pending payment by text message,
// and an order whose failed payment doesn't count as pending, so that the general page is used.
test.each([
  [[], null, /payment-method.*checkout-sale-id=7/],
  [[{ status: 'pending_authorization', channel: 'SMS' }], '3', /order-payment\/3\/text-message/],
  [[{ status: 'failed' }], '3', /checkout-order-id=3/],
])('paying %o of order %s now', (payments, orderId, url) =>
  expect(getPayNowRedirectUrl(payments, { isPayNow: true, orderId, saleId: '7' })).toMatch(url),
);

test('the order of a refund’s items and methods', () => {
  // The input is deliberately out of order. Expected are the linked items first, group c0 before
  // c1, with the service ahead of its add-on B1 within c1, and then A, which has no link.
  const items = [
    { name: 'A' },
    { name: 'S1', type: 'SERVICE_PRICING_LEVEL', serviceAddOnCorrelationId: 'c1' },
    { name: 'B1', serviceAddOnCorrelationId: 'c1' },
    { name: 'S0', serviceAddOnCorrelationId: 'c0' },
  ];
  expect(sortRefundItems(items).map(({ name }) => name)).toEqual(['S0', 'S1', 'B1', 'A']);
  // The limits are the amounts that each method can take. CASH comes first here and last in the
  // result although its limit is 0, and GIFT_CARD is expected to drop out despite its limit of 5.
  const refundPaymentMethods = Object.entries({ CASH: 0, QUORVEL_PAY: 20, OTHER: 10, GIFT_CARD: 5 }).map(
    ([type, limit]) => ({ id: type, type, limit, originalPaymentMethod: type === 'OTHER' }),
  );
  expect(
    sortRefundPaymentMethods({ refundPaymentMethods, originalPaymentId: 'OTHER' }).map(({ id }) => id),
  ).toEqual(['QUORVEL_PAY', 'OTHER', 'CASH']);
});

test('a void reaches the sales list wherever it stands, and whatever type its ids have', () => {
  // An action made just for this test fills the real store, so the selectors and the void below
  // work on the state as the app would see it.
  const { fill } = bindDispatchers(
    store,
    createOrmActions({
      fill(session: Session) {
        // An empty report ahead of the sales list, so that the void can't simply take the first
        // table.
        session.put(ReportTable, { id: 'transactions', rows: [] });
        // The id is a number here, while the void below is called with the text '7'. The row has
        // no status cell yet.
        session.put(ReportTable, { id: 'sales_list', rows: [{ cells: { id: { value: 7 } } }] });
        session.put(Sale, {
          id: '7',
          invoiceDate: '2026-03-19',
          saleItems: [],
          originalSale: '6',
          totalGross: 0,
        });
        // The failed refund is stored before the pending one, so the expected 'processing' shows
        // that the order of statuses decides and not the order of the rows.
        for (const status of ['failed', 'pending_authorization'])
          session.put(SaleTransactions, {
            id: status,
            saleId: 7,
            status,
            source: 'post_tip',
            transactionType: 'refund',
          });
      },
    }),
  );
  // Has to run before the checks, which all read what it stores.
  fill();
  expect(saleSelectors.getProductSalesDict(store.getState())[7]).toMatchObject({
    status: 'exchange',
    invoiceDatePretty: expect.stringContaining('2026'),
  });
  expect(saleTransactionsSelectors.getPostTipRefundTransactionStatus(store.getState(), '7')).toBe(
    'processing',
  );
  // The checks above need the sale in the store, so the void comes after them.
  saleOrmActions.postDeleteSale('7');
  // A new session, because the state has been replaced since the rows were stored.
  expect(new Session(store.getState().orm).get(ReportTable, 'sales_list')!.rows[0]!.cells.status).toEqual({
    value: 'voided',
  });
  // The sale itself is gone from the store, while its row in the report stays and is marked as
  // voided.
  expect(saleSelectors.getSale(store.getState(), '7')).toBeNull();
});
