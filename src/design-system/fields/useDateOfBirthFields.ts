/*
 * Holds day, month and year in one state object and hands out a value and a change handler for
 * each part. A change builds the merged date, stores it and passes that same object to `onChange`,
 * so the caller doesn't wait for the next render.
 */
import { useState } from 'react';

export interface DateOfBirth {
  day?: number;
  month?: number;
  year?: number;
}

interface DateOfBirthOptions {
  initialDay?: number;
  initialMonth?: number;
  initialYear?: number;
  onChange?: (date: DateOfBirth) => void;
  onBlur?: (date: DateOfBirth) => void;
}

/** Stores the three numbers of a `DateOfBirthField` and reports them together, unchecked. */
export function useDateOfBirthFields({
  initialDay,
  initialMonth,
  initialYear,
  onChange,
  onBlur,
}: DateOfBirthOptions) {
  const [date, setDate] = useState<DateOfBirth>({ day: initialDay, month: initialMonth, year: initialYear });

  const change =
    (part: keyof DateOfBirth) =>
    ({ target }: { target: { value: string } }) => {
      // An emptied input becomes `undefined`, not the 0 that `Number('')` gives. "07" becomes 7,
      // and text that isn't a number becomes NaN.
      const next = { ...date, [part]: target.value === '' ? undefined : Number(target.value) };
      setDate(next);
      onChange?.(next);
    };

  return {
    dayValue: date.day,
    onDayChange: change('day'),
    monthValue: date.month,
    onMonthChange: change('month'),
    yearValue: date.year,
    onYearChange: change('year'),
    onBlur: onBlur && (() => onBlur(date)),
  };
}
