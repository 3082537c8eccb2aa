import {
  PLATFORM_PAYMENT_METHOD as METHOD,
  type PlatformPaymentMethod,
} from '#src/payment-processing/wire.ts';

/** What is charged when the business pays with a method. */
export function getBalancePaymentSource(method: PlatformPaymentMethod) {
  if (method === METHOD.QUORVEL_WALLET) return 'balance';
  return method === METHOD.CREDITS ? 'credits' : 'card';
}
