/*
 * Checks numbers entered as text or as numbers, giving messages for errors and undefined if there
 * are none. Blank entries are an error for the percentage but are ignored in the search for
 * repeats.
 */
import { __ } from '#src/settings/texts.ts';

type Entry = string | number | null | undefined;

const isPresent = (value: Entry) => String(value ?? '').trim() !== '';

/** A whole number from 1 to 100. */
export function validatePercentValue(value: Entry) {
  // This has to come first: `Number` turns blank text into 0, which would get the message about
  // the range.
  if (!isPresent(value)) return __('This field is required');
  const number = Number(value);
  if (Number.isNaN(number)) return __('Please enter a valid number');
  if (!Number.isInteger(number)) return __('Please enter a whole number');
  return number < 1 || number > 100 ? __('Value must be between 1 and 100') : undefined;
}

/** Errors for numbers that the list contains more than once, by their index. */
export function validateUniqueValues(values: readonly Entry[]): Record<string, string> | undefined {
  // NaN keeps blanks and words from being marked, because `indexOf` and `lastIndexOf` both give -1
  // for it. In [10, 15, '10'] the number 10 is found first at 0 and last at 2, so both places are
  // marked.
  const numbers = values.map((value) => (isPresent(value) ? Number(value) : Number.NaN));
  const marks = numbers.flatMap((number, index) =>
    numbers.indexOf(number) === numbers.lastIndexOf(number)
      ? []
      : [[index, __('This value is already used')]],
  );
  return marks.length ? Object.fromEntries(marks) : undefined;
}
