/*
 * Checks the bodies that the formatters build: which values become attributes, which become
 * relationships, and how the payments of a refund travel in a list beside it.
 */
import { expect, test } from 'vitest';
import { formatters } from './requestFormatters.ts';

/**
 * Builds the wrapped pointer that a relationship holds: to('sales', '3') gives { data: { type:
 * 'sales', id: '3' } }.
 */
const to = (type: string, id: string) => ({ data: { type, id } });

test('a blocked client stands among the relationships', () => {
  expect(formatters.customerBlockRequest({ customerId: '4', blockNote: 'Rude' })).toEqual({
    data: {
      type: 'block-customer-requests',
      attributes: { blockNote: 'Rude' },
      relationships: { customer: to('customers', '4') },
    },
  });
});

test('the payments of a refund stand beside it', () => {
  // The inputs differ in form on purpose: the flag 1 must become true, the terminal is a record
  // and the payment method a bare number, and the absent voucher must still be sent as null.
  const payment = { amount: '5.00', quorvelPay: 1, terminal: { id: '9' }, checkoutPaymentMethod: 2 };
  const request = formatters.paymentRefundsCreateRequest({
    employee: { id: '7' },
    saleId: '3',
    orderedPayments: [payment],
  });
  expect(request.data.attributes).toEqual({ refundTips: [] });
  expect(request.data.relationships).toMatchObject({
    employee: to('employees', '7'),
    sale: to('sales', '3'),
    payments: { data: [{ type: 'payment-create-requests', id: '1' }] },
  });
  expect(request.included).toEqual([
    {
      type: 'payment-create-requests',
      id: '1',
      attributes: { amount: '5.00', quorvelPay: true, payByApp: false },
      relationships: {
        terminal: to('terminals', '9'),
        checkoutPaymentMethod: to('checkout-payment-methods', '2'),
        voucherCode: { data: null },
      },
    },
  ]);
});
