/*
 * Checks a date typed as three texts and returns one message, for the first part found wrong, or
 * undefined. Mistyped characters are looked for in all parts before any range is checked.
 */
import { __ } from '#src/core/texts.ts';
import type { Validator } from './formValidators.ts';

/** As typed into three fields; each may be empty. */
interface DayMonthYear {
  day: string;
  month: string;
  year: string;
}

const isBetween = (value: number, lowest: number, highest: number) => value >= lowest && value <= highest;

/**
 * Day 0 of the following month is the last day of this one: 2 and 2023 give 28. While month or
 * year is unknown, 31 days are allowed.
 */
function daysIn(month: number, year: number): number {
  return month && year ? new Date(year, month, 0).getDate() : 31;
}

/** Accepts an empty date, or a complete one at most `maxAge` years ago. */
export function dayMonthYearValidator({ maxAge = 200 }: { maxAge?: number } = {}): Validator<DayMonthYear> {
  return (value) => {
    const messages = {
      day: __('Enter a valid day'),
      month: __('Enter a valid month'),
      year: __('Enter a valid year'),
    };
    const parts = ['day', 'month', 'year'] as const;
    const mistyped = parts.find((part) => /\D/.test(value[part]));
    if (mistyped) return messages[mistyped];

    const [day, month, year] = [Number(value.day), Number(value.month), Number(value.year)];
    if (!day && !month && !year) return undefined;
    const thisYear = new Date().getFullYear();
    // Month 13 rolls over to January with its 31 days, so the next check can still report the
    // month.
    if (!isBetween(day, 1, daysIn(month, year))) return messages.day;
    if (!isBetween(month, 1, 12)) return messages.month;
    // In 2026 the default accepts 1826 to 2026, both included.
    return isBetween(year, thisYear - maxAge, thisYear) ? undefined : messages.year;
  };
}
