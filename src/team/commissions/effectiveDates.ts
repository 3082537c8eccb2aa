import { Temporal } from '#src/core/dates/temporal.ts';
import type { ValueOf } from '#src/core/wire.ts';

export const EFFECTIVE_DATE_OPTIONS = {
  START: { LAST_START_DATE: 'last_start_date', TODAY: 'today', CHOOSE: 'choose' },
  END: { NEVER: 'never', CHOOSE: 'choose' },
} as const;

const { START } = EFFECTIVE_DATE_OPTIONS;
export type StartOption = ValueOf<typeof START>;
export type EndOption = ValueOf<typeof EFFECTIVE_DATE_OPTIONS.END>;

/** With `isLastStartDate` the commission keeps its start date. */
export function getInitialStartOption(
  startDate: string | null | undefined,
  today: string,
  isLastStartDate: boolean,
): StartOption {
  if (isLastStartDate) return START.LAST_START_DATE;
  return startDate && startDate !== today ? START.CHOOSE : START.TODAY;
}

/** The earliest start of a commission, which has to be later than that of the one before. */
export function getEarliestStartDate(
  lastStartDate: string | null | undefined,
  today: string,
  notBeforeToday = false,
): string {
  if (!lastStartDate) return today;
  const next = Temporal.PlainDate.from(lastStartDate).add({ days: 1 }).toString();
  return notBeforeToday && next < today ? today : next;
}
