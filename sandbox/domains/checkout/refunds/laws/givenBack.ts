// What clients have got back so far, read from the rows apart from the functions that answer the questions.
import { wayBackOfDeposit } from '#sandbox/engines/payments/paymentKinds.ts';
import { creditLeftOf } from '#sandbox/engines/prepaid/paying.ts';
import { cents, sumOf, tally, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Deposit } from '#sandbox/model/orders.ts';
import type { ValueMovement } from '#sandbox/model/soldPrepaid.ts';

const PREPAID = ['GIFT_CARD', 'VOUCHER', 'QUORVEL_CREDIT'];

/** A deposit goes back as a deposit, whatever had paid it, or onto the gift card that had. */
export const kindOfWayBack = (way: string) => (PREPAID.includes(way) ? way : 'deposit');

export const kindOfDeposit = (deposit: Deposit) => kindOfWayBack(wayBackOfDeposit(deposit).paymentMethodType);

/** By how it was given back, in cents. */
export function givenBack({ tables }: Salon): ReadonlyMap<string, number> {
  const isBack = ({ reason }: ValueMovement) => reason !== 'sold';
  const paidOut = tables.payments.where(
    ({ businessId, status, amount }) => businessId === SALON && status === 'COMPLETED' && cents(amount) < 0,
  );
  const deposits = tables.deposits.where(({ businessId }) => businessId === SALON);
  return tally<string>([
    ...paidOut
      .map(({ paymentMethodType, paymentMethodId, amount }): [string, number] => [
        paymentMethodType === 'DEPOSIT'
          ? kindOfDeposit(tables.deposits.need(paymentMethodId))
          : paymentMethodType,
        -cents(amount),
      ])
      .filter(([way]) => !PREPAID.includes(way)),
    ...deposits
      .filter(({ refundedAt }) => refundedAt)
      .map((deposit): [string, number] => [kindOfDeposit(deposit), cents(deposit.amount)])
      .filter(([way]) => !PREPAID.includes(way)),
    ['GIFT_CARD', sumOf(tables.giftCardMovements.where(isBack))],
    ['VOUCHER', sumOf(tables.voucherMovements.where(isBack))],
    [
      'QUORVEL_CREDIT',
      total(tables.platformCreditsOf(SALON), (credit) => cents(creditLeftOf(tables, credit))),
    ],
  ]);
}
