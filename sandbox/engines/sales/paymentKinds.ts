import type { Counter } from '#sandbox/engines/orders/counter.ts';
import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { OrderPaymentMethodType } from '#src/checkout/wire.ts';

/** The ways to pay in which a bank has moved the money. */
export const ELECTRONIC: Partial<Record<OrderPaymentMethodType, string>> = {
  QUORVEL_PAY: 'CARD_ON_FILE',
  TERMINAL: 'TERMINAL',
  TAP_TO_PAY: 'TAP_TO_PAY',
  IDEAL: 'IDEAL',
  PAY_BY_QR: 'CREDIT_CARD',
  PAY_BY_LINK: 'CREDIT_CARD',
  MANUAL_CARD_ENTRY: 'CREDIT_CARD',
};

type Way = Pick<Payment, 'paymentMethodType'>;

/** How money has moved. What a refund gives back of a deposit goes the way on which that came. */
export const wayOf = (
  tables: Tables,
  {
    paymentMethodType,
    paymentMethodId,
    amount,
  }: Pick<Payment, 'paymentMethodType' | 'paymentMethodId' | 'amount'>,
) =>
  paymentMethodType === 'DEPOSIT' && Number(amount) < 0
    ? tables.deposits.need(paymentMethodId).paymentMethodType
    : paymentMethodType;

/** Whether the bank takes back what it has moved. The seeds have none that refuses. */
export const canGoBack = ({ outside }: Pick<Counter, 'outside'>, { paymentMethodType }: Way) =>
  !(outside?.world.outside.cardRefundsFail && ELECTRONIC[paymentMethodType]);

/** Before anything is written: all goes back, or nothing does and it can be tried again. */
export function refuseUnlessAllGoBack(counter: Pick<Counter, 'outside'>, paid: readonly Way[]) {
  if (!paid.every((way) => canGoBack(counter, way)))
    throw refusedOrder('REFUND_REFUSED', 'The bank refused the refund.');
}

/** Payment types, cards and deposits count their ids apart. */
export const methodIdOf = ({
  paymentMethodType,
  paymentMethodId,
}: Pick<Payment, 'paymentMethodType' | 'paymentMethodId'>) => `${paymentMethodType}-${paymentMethodId}`;
