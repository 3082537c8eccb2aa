import { Temporal } from '#src/core/dates/temporal.ts';
import type { ValueOf } from '#src/core/wire.ts';

export const EFFECTIVE_DATE_OPTIONS = {
  START: { LAST_START_DATE: 'last_start_date', TODAY: 'today', CHOOSE: 'choose' },
  END: { NEVER: 'never', CHOOSE: 'choose' },
} as const;

const { START } = EFFECTIVE_DATE_OPTIONS;
export type StartOption = ValueOf<typeof START>;
export type EndOption = ValueOf<typeof EFFECTIVE_DATE_OPTIONS.END>;

/** With `isLastStartDate` the commission keeps the day on which it begins. */
export function getInitialStartOption(
  startDate: string | null | undefined,
  today: string,
  isLastStartDate: boolean,
): StartOption {
  if (isLastStartDate) return START.LAST_START_DATE;
  return startDate && startDate !== today ? START.CHOOSE : START.TODAY;
}

/** One commission follows the other, so it begins on a later day. */
export function getEarliestStartDate(
  lastStartDate: string | null | undefined,
  today: string,
  notBeforeToday = false,
): string {
  if (!lastStartDate) return today;
  const next = Temporal.PlainDate.from(lastStartDate).add({ days: 1 }).toString();
  return notBeforeToday && next < today ? today : next;
}
