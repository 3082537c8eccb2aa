// What the salon's policy means for a client, on the public pages and with the receptionist.
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import type { AppliedProtection } from '#sandbox/model/protection.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { ProtectionStrategy } from '#src/appointments/wire.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';
import { policyOf } from './fees.ts';

type Fees = Pick<
  AppliedProtection,
  | 'depositAmount'
  | 'cancellationFeeAmount'
  | 'noShowFeeAmount'
  | 'lateCancellationAndRescheduleWindowInMinutes'
> & { strategy: ProtectionStrategy };

/** "24 hours", "3 days" */
function describeWindow(minutes: number, { span }: ClientWords) {
  if (minutes % 60) return span(minutes, 'minute');
  return minutes > 2 * 1440 && minutes % 1440 === 0
    ? span(minutes / 1440, 'day')
    : span(minutes / 60, 'hour');
}

/** What the client has to do so that the visit is confirmed. */
export const describeRequest = (
  { strategy, depositAmount }: Pick<Fees, 'strategy' | 'depositAmount'>,
  { say, price }: ClientWords,
) =>
  strategy === 'DEPOSIT'
    ? say('Please pay a deposit of $1 to confirm your appointment.', price(depositAmount))
    : say('Please add a card to confirm your appointment.');

/** What it costs to cancel, or to stay away. Until when a deposit is refunded may have passed already. */
export function describeTerms(fees: Fees, words: ClientWords, isLate = false): string[] {
  const { strategy, depositAmount, cancellationFeeAmount, noShowFeeAmount } = fees;
  const { lateCancellationAndRescheduleWindowInMinutes: window } = fees;
  const { say, price } = words;
  const span = window > 0 && describeWindow(window, words);
  const beyondDeposit = subtractAmounts(noShowFeeAmount, depositAmount);
  const lines = [
    strategy === 'DEPOSIT' &&
      (span && !isLate
        ? say('You’ll get your deposit back if you cancel at least $1 before your appointment.', span)
        : say('Your deposit won’t be refunded if you cancel.')),
    isPositive(cancellationFeeAmount) &&
      (span
        ? say(
            'If you cancel less than $1 before your appointment, you’ll be charged $2.',
            span,
            price(cancellationFeeAmount),
          )
        : say('If you cancel, you’ll be charged $1.', price(cancellationFeeAmount))),
    isPositive(beyondDeposit) &&
      (strategy === 'DEPOSIT'
        ? say(
            'If you don’t show up, your deposit won’t be refunded, and you’ll be charged another $1.',
            price(beyondDeposit),
          )
        : say('If you don’t show up, you’ll be charged $1.', price(beyondDeposit))),
  ];
  return lines.filter((line) => typeof line === 'string');
}

/** What a client loses with a visit that is canceled or missed: a part of the deposit, and what is charged beyond it. */
export const describeFee = (
  { kept, charged = '0' }: { kept: string; charged?: string },
  { say, price }: ClientWords,
): string =>
  [
    isPositive(kept) && say('$1 of your deposit won’t be refunded.', price(kept)),
    isPositive(charged) && say('A fee of $1 has been charged.', price(charged)),
  ]
    .filter(Boolean)
    .join(' ');

/** What everybody reads before they book. It doesn't depend on who they are, which they may not have said yet. */
export function describePolicy(
  tables: Tables,
  businessId: string,
  fees: Fees,
  words: ClientWords,
  isLate?: boolean,
): string[] {
  if (fees.strategy === 'NO_PROTECTION') return [];
  const { say, price } = words;
  const deposit = fees.strategy === 'DEPOSIT' && price(fees.depositAmount);
  const forNewClients = deposit
    ? say('New clients pay a deposit of $1 to confirm their appointment.', deposit)
    : say('New clients add a card to confirm their appointment.');
  const forEverybody = deposit
    ? say('To confirm your appointment, you pay a deposit of $1.', deposit)
    : say('To confirm your appointment, you add a card.');
  const first = policyOf(tables, businessId).newClientsOnly ? forNewClients : forEverybody;
  return [first, ...describeTerms(fees, words, isLate)];
}
