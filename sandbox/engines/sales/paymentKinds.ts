import type { Payment } from '#sandbox/model/orders.ts';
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

/** Payment types, cards and deposits count their ids apart. */
export const methodIdOf = ({
  paymentMethodType,
  paymentMethodId,
}: Pick<Payment, 'paymentMethodType' | 'paymentMethodId'>) => `${paymentMethodType}-${paymentMethodId}`;
