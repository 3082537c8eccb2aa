import { dateFormatOf } from './dateFormatOf.ts';

/** Whether people there write the month before the day: "3/20" and not "20/3". */
export function isMonthFirst(countryCode: string | undefined): boolean {
  if (!countryCode) return false;
  const parts = dateFormatOf(countryCode)
    .formatToParts()
    .map(({ type }) => type);
  return parts.indexOf('month') < parts.indexOf('day');
}
