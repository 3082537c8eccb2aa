// What the salon's policy means for a client, on the public pages and with the receptionist, which speak English.
import { describeMoney, isPositive } from '#sandbox/engines/prices/amounts.ts';
import type { AppliedProtection } from '#sandbox/model/protection.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { ProtectionStrategy } from '#src/appointments/wire.ts';
import { policyOf } from './fees.ts';

type Fees = Pick<
  AppliedProtection,
  | 'depositAmount'
  | 'cancellationFeeAmount'
  | 'noShowFeeAmount'
  | 'lateCancellationAndRescheduleWindowInMinutes'
> & { strategy: ProtectionStrategy };

/** "24 hours", "3 days" */
function describeWindow(minutes: number) {
  const say = (count: number, unit: string) =>
    count.toLocaleString('en', { style: 'unit', unit, unitDisplay: 'long' });
  if (minutes % 60) return say(minutes, 'minute');
  return minutes > 2 * 1440 && minutes % 1440 === 0 ? say(minutes / 1440, 'day') : say(minutes / 60, 'hour');
}

const moneyOf = (tables: Tables, businessId: string) => (amount: string) =>
  describeMoney(amount, tables.businesses.need(businessId).currencyCode);

/** "pay a £6 deposit" */
export const describeRequest = (
  tables: Tables,
  businessId: string,
  { strategy, depositAmount }: Pick<Fees, 'strategy' | 'depositAmount'>,
) => (strategy === 'DEPOSIT' ? `pay a ${moneyOf(tables, businessId)(depositAmount)} deposit` : 'add a card');

/** What it costs to cancel, or to stay away. Until when a deposit is refunded may have passed already. */
export function describeTerms(tables: Tables, businessId: string, fees: Fees, isLate = false): string[] {
  const { strategy, cancellationFeeAmount, noShowFeeAmount } = fees;
  const { lateCancellationAndRescheduleWindowInMinutes: window } = fees;
  const money = moneyOf(tables, businessId);
  const span = window > 0 && describeWindow(window);
  const lines = [
    strategy === 'DEPOSIT' &&
      (span && !isLate
        ? `You’ll get your deposit back if you cancel at least ${span} before your appointment.`
        : 'Your deposit won’t be refunded if you cancel.'),
    isPositive(cancellationFeeAmount) &&
      `If you cancel${span ? ` less than ${span} before your appointment` : ''}, you’ll be charged ${money(cancellationFeeAmount)}.`,
    isPositive(noShowFeeAmount) && `If you don’t show up, you’ll be charged ${money(noShowFeeAmount)}.`,
  ];
  return lines.filter((line) => typeof line === 'string');
}

/** What everybody reads before they book. It doesn't depend on who they are, which they may not have said yet. */
export function describePolicy(tables: Tables, businessId: string, fees: Fees, isLate?: boolean): string[] {
  if (fees.strategy === 'NO_PROTECTION') return [];
  const request = describeRequest(tables, businessId, fees);
  const first = policyOf(tables, businessId).newClientsOnly
    ? `New clients ${request} to confirm their appointment.`
    : `To confirm your appointment, you ${request}.`;
  return [first, ...describeTerms(tables, businessId, fees, isLate)];
}
