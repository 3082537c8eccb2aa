/*
 * Connects a date field of three separate inputs to a form that holds the date as a single text.
 * The text is split for display, and each change joins the three parts again through `toDateText`.
 */
import type { ChangeEvent } from 'react';
import { DateOfBirthField } from '#src/design-system/fields/DateOfBirthField.tsx';
import type { TextFieldProps } from '#src/design-system/fields/TextField.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { type Bound, toFieldProps } from '#src/shared-ui/forms/toFieldProps.ts';
import { toDateText } from './legalEntityFields.ts';

/** Day, month and year as one text of the form: "1990-05-17". */
function DateControl({ value = '', onChange, ...props }: Bound<TextFieldProps>) {
  // "1990-05-17" gives 1990, 5 and 17. An empty text, or a part that is 0 or not a number, gives
  // undefined, so that input stays empty.
  const [year, month, day] = value.split('-').map((part) => Number(part) || undefined);
  const date = { year, month, day };
  // Replaces one part and keeps the other two, so a half-typed date survives in the form. A
  // cleared input counts as 0.
  const change =
    (part: keyof typeof date) =>
    ({ target }: ChangeEvent<HTMLInputElement | HTMLSelectElement>) =>
      onChange(toDateText({ ...date, [part]: Number(target.value) || 0 }));
  return (
    <DateOfBirthField
      {...toFieldProps(props)}
      dayValue={day}
      monthValue={month}
      yearValue={year}
      onDayChange={change('day')}
      onMonthChange={change('month')}
      onYearChange={change('year')}
    />
  );
}

export const DateOfBirthFormField = FormBinding.withFormField(DateControl);
