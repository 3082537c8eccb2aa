/*
 * Decides how a loan's status looks and which date goes with it. Both answers come from tables
 * with one entry for each known status, and the types demand a new entry when LoanStatus grows.
 * Statuses arrive as plain strings, so isKnown checks them before a lookup. Moments become
 * calendar days in the time zone passed in, and all counting is done on those days.
 */
import type { ComponentProps } from 'react';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import type { Tag } from '#src/design-system/badges/Tag.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import type { LoanStatus } from '#src/payment-processing/wallet/wire.ts';

interface Loan {
  status: string;
  createdAt?: string | null;
  activatedAt?: string | null;
  repaidAt?: string | null;
  repaymentMaxDays: number;
}

interface StatusLook {
  variant: ComponentProps<typeof Tag>['variant'];
  text: string;
}

/**
 * The entries are functions, so the texts are translated when a tag is drawn and not once when the
 * module loads.
 */
const LOOKS: Record<LoanStatus, () => StatusLook> = {
  REQUESTED: () => ({ variant: 'accent', text: __('Submitted') }),
  ACTIVE: () => ({ variant: 'positive', text: __('Active') }),
  FAILED: () => ({ variant: 'danger', text: __('Failed') }),
  REPAID: () => ({ variant: 'positive', text: __('Fully repaid') }),
  REVOKED: () => ({ variant: 'neutral', text: __('Revoked') }),
  WRITTEN_OFF: () => ({ variant: 'warning', text: __('Written Off') }),
};

/**
 * Looks at own keys only; with the in operator a status such as 'toString' would count as known.
 */
const isKnown = (status: string): status is LoanStatus => Object.hasOwn(LOOKS, status);

/**
 * An unknown status looks active, yet getLoanKeyDate gives no date for it.
 */
export const getLoanStatusTag = (status: string) => LOOKS[isKnown(status) ? status : 'ACTIVE']();

/** The day by which everything has to be paid back. */
export const getRepaymentDeadline = (
  { activatedAt, repaymentMaxDays }: Pick<Loan, 'activatedAt' | 'repaymentMaxDays'>,
  timeZone: string,
) =>
  activatedAt
    ? Temporal.Instant.from(activatedAt)
        .toZonedDateTimeISO(timeZone)
        .toPlainDate()
        .add({ days: repaymentMaxDays })
    : undefined;

/** The day that matters: for an active loan its end, for any other the day on which it got its status. */
export function getLoanKeyDate(loan: Loan, timeZone: string): string | undefined {
  const { status, createdAt, activatedAt, repaidAt } = loan;
  // The time zone is applied before the time of day is dropped, since the same moment can fall on
  // different days.
  const dayOf = (moment: string | null | undefined) =>
    moment ? Temporal.Instant.from(moment).toZonedDateTimeISO(timeZone).toPlainDate() : undefined;
  // Functions again, so only the moment that the status needs is parsed.
  const days: Record<LoanStatus, () => ReturnType<typeof dayOf>> = {
    REQUESTED: () => dayOf(createdAt),
    // The only date that is calculated: the day of activation plus repaymentMaxDays, so 90 days
    // from Mar 1 is May 30.
    ACTIVE: () => getRepaymentDeadline(loan, timeZone),
    // There is no field for the moment of failure, so the day of the request is shown.
    FAILED: () => dayOf(createdAt),
    REPAID: () => dayOf(repaidAt),
    // Neither a revocation nor a write-off has a field of its own here, so both show the day of
    // activation.
    REVOKED: () => dayOf(activatedAt),
    WRITTEN_OFF: () => dayOf(activatedAt),
  };
  const day = isKnown(status) ? days[status]() : undefined;
  // A missing day is passed on as undefined and never reaches formatDate.
  return day && formatDate(day);
}
