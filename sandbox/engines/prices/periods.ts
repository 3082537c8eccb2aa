// The paid periods of a recurring membership: which of them counts, and when the next one can be paid.
import type { Membership, MembershipRenewal } from '#sandbox/model/memberships.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { lastDayOf, withdrawalOf } from './sold.ts';

/** The same as at every till, whose prices ask for periods. */
export interface Till {
  tables: Tables;
  today: string;
}

/** How long before the end of a period the client is asked to pay for the next one. */
const DAYS_AHEAD = 3;

export const addDays = (day: string, days: number) => Temporal.PlainDate.from(day).add({ days }).toString();

/** A membership that renews has a last day. */
export type Period = Membership & { validUntil: string };

/** The last one that was paid for. A refund ends the membership; after a voided sale, the one before counts again. */
export function latestPeriodOf(tables: Tables, { id }: Pick<MembershipRenewal, 'id'>): Period | undefined {
  const last = tables
    .membershipsOfRenewal(id)
    .toSorted((a, b) => Date.parse(a.soldAt) - Date.parse(b.soldAt))
    .findLast((one) => withdrawalOf(tables, one)?.reason !== 'voided');
  return last?.validUntil && !withdrawalOf(tables, last) ? (last as Period) : undefined;
}

/** Nothing once it has been canceled, or where it never renewed. */
export function renewalOf(tables: Tables, { renewalId }: Membership): MembershipRenewal | undefined {
  const renewal = tables.membershipRenewals.get(renewalId);
  return renewal && !renewal.endedAt && latestPeriodOf(tables, renewal) ? renewal : undefined;
}

/** Whether the next period can be paid by now. A pause stops it. */
export function isDue({ tables, today }: Till, renewal: MembershipRenewal): boolean {
  const period = latestPeriodOf(tables, renewal);
  return !renewal.endedAt && period?.status === 'ACTIVE' && addDays(period.validUntil, -DAYS_AHEAD) <= today;
}

/** The period that a client’s new membership continues, whoever sells it. Of several alike, one may be named. */
export const periodBefore = (
  till: Till,
  clientId: string,
  { templateId, renewsId }: Pick<Membership, 'templateId' | 'renewsId'>,
) =>
  [...new Set(till.tables.membershipsOfClient(clientId).flatMap((one) => renewalOf(till.tables, one) ?? []))]
    .filter((renewal) => isDue(till, renewal))
    .map((renewal) => latestPeriodOf(till.tables, renewal)!)
    .find((period) => (renewsId ? period.id === renewsId : period.templateId === templateId));

/** The day since which one period has followed the other without a gap. */
function beginningOf(tables: Tables, { renewsId, startsOn }: Membership): string {
  const before = tables.memberships.get(renewsId);
  const isNext = before?.validUntil && addDays(before.validUntil, 1) === startsOn;
  return isNext ? beginningOf(tables, before) : startsOn;
}

/** Months count from the first day: what has begun on the 31st ends there again after a shorter month. */
function lastDayAfter(tables: Tables, period: Period, expirationPeriod: string): string | null {
  const next = lastDayOf(period.validUntil, expirationPeriod);
  const last = Temporal.PlainDate.from(period.validUntil);
  const { day } = Temporal.PlainDate.from(beginningOf(tables, period));
  const isShorter =
    last.day === last.daysInMonth && last.day < day && /^(months|years)/.test(expirationPeriod);
  return next && isShorter ? Temporal.PlainDate.from(next).with({ day }).toString() : next;
}

/** From the day after the last one, or from today if it is paid later. */
export function daysAfter({ tables, today }: Till, period: Period, expirationPeriod: string) {
  return period.validUntil < today
    ? { startsOn: today, validUntil: lastDayOf(today, expirationPeriod) }
    : {
        startsOn: addDays(period.validUntil, 1),
        validUntil: lastDayAfter(tables, period, expirationPeriod),
      };
}
