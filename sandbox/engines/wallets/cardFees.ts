// What the platform keeps of a card payment.
import type { Payment } from '#sandbox/model/orders.ts';
import { addAmounts, divideAmount, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';

/** Per cent of the amount, and some of the currency's smallest units on top. */
export const CARD_PRICES = [
  {
    id: 'payments_card_not_present',
    onlineTransactionFeePercentageRate: '1.4',
    onlineTransactionFeeFixedRate: 25,
    commissionBase: 10,
  },
  {
    id: 'payments_card_present',
    onlineTransactionFeePercentageRate: '1.2',
    onlineTransactionFeeFixedRate: 20,
  },
] as const;

const [ONLINE, IN_PERSON] = CARD_PRICES;

/** Refunds have no fee. */
export function cardFeeOf(
  { amount, paymentMethodType }: Pick<Payment, 'amount' | 'paymentMethodType'>,
  places: number,
): string {
  if (!isPositive(amount)) return roundAmount(0, places);
  const isInPerson = paymentMethodType === 'TERMINAL' || paymentMethodType === 'TAP_TO_PAY';
  const { onlineTransactionFeePercentageRate: rate, onlineTransactionFeeFixedRate: units } = isInPerson
    ? IN_PERSON
    : ONLINE;
  return roundAmount(
    addAmounts(divideAmount(multiplyAmount(amount, rate), 100), divideAmount(units, 10 ** places)),
    places,
  );
}
