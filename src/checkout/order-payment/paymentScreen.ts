import { hasSaleError } from '#src/checkout/shared/CheckoutOrder.ts';
import type { OrderPaymentStateFragment } from '#src/core/graphql/types.ts';
import { followedTransactionOf } from './useOrderPaymentData.ts';

export type PaymentScreen =
  | 'sold'
  | 'sale-failed'
  | 'received'
  | 'failed'
  | 'qr'
  | 'link'
  | 'code'
  | 'processing'
  | 'nothing';

const WAITING: Partial<Record<string, PaymentScreen>> = {
  PAY_BY_QR: 'qr',
  PAY_BY_LINK: 'link',
  QUORVEL_PAY: 'code',
};

/** The screen depends on the order and not on the address, because the order may have another payment by now. */
export function paymentScreenOf(
  order: Pick<OrderPaymentStateFragment, 'saleId' | 'status' | 'leftToPay' | 'orderSales' | 'transactions'>,
): PaymentScreen {
  if (order.saleId) return 'sold';
  if (order.status === 'CANCELLED') return 'nothing';
  // A visit that is paid ahead has no sale before its day.
  if (order.status === 'COMPLETED') return 'received';
  if (hasSaleError(order)) return 'sale-failed';
  const transaction = followedTransactionOf(order);
  if (!transaction || transaction.status === 'CANCELLED') return 'nothing';
  if (transaction.status === 'FAILED') return 'failed';
  if (transaction.status === 'PENDING_AUTHORIZATION')
    return WAITING[transaction.paymentMethodType] ?? 'processing';
  return transaction.status === 'COMPLETED' && Number(order.leftToPay) > 0 ? 'received' : 'processing';
}
