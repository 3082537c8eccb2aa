/*
 * Provides the date and time fields of the shift forms, together with the day check and weekday
 * order they build on. The fields read their value and error from the form by name, and hand a
 * picked value both to the form and to an optional listener. Whatever depends on the business,
 * such as its current day or the start of its week, comes from the store through hooks, so these
 * helpers work only inside components.
 */
import { useSelector } from 'react-redux';
import { Temporal } from '#src/core/dates/temporal.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useToday } from '#src/core/entities/today.ts';
import { css } from '#src/design-system/foundations/css.ts';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { DateSelect } from '#src/shared-ui/pickers/DateSelect.tsx';
import { TimeSelect } from '#src/shared-ui/pickers/TimeSelect.tsx';

const Fields = FormBinding.of<Record<string, string>>();

export const fieldPair = css({
  display: 'grid',
  gridAutoFlow: 'column',
  gridAutoColumns: '[minmax(0, 1fr)]',
  alignItems: 'start',
  gap: '150',
});

/** Dates need more room, so on a phone these fields appear below each other. */
export const dayPair = css({
  display: 'grid',
  gridTemplateColumns: '[repeat(auto-fit, minmax(176px, 1fr))]',
  alignItems: 'start',
  gap: '[24px 12px]',
});

/**
 * Accepts only the plain form "2026-03-16". Comparing the result with the text matters because
 * PlainDate.from also reads longer forms: "2026-03-16T10:00" parses, but turns into "2026-03-16"
 * and so differs from the input.
 */
export function isDay(text: string | null | undefined): text is string {
  try {
    return Temporal.PlainDate.from(text ?? '').toString() === text;
  } catch {
    // PlainDate.from throws on text that is no date, such as "2026-02-30"; here that is an
    // ordinary answer, not a failure.
    return false;
  }
}

/** The day from the address, or the business's today if that isn't a valid day. */
export function useDayOrToday(text?: string | null) {
  // Read even if the text is a valid day, because hooks must run in the same order on every
  // render.
  const today = useToday().toString();
  return isDay(text) ? text : today;
}

/** The weekdays in the business's order, such as "monday" to "sunday". */
export function useWeekDays() {
  const first = useSelector(providerSelectors.getProviderFirstDayOfWeekIndex);
  // Rotates the list that begins with Sunday. A first day of 1 moves Sunday to the end; 0 leaves
  // the order as it is.
  return [...WEEK_DAYS.slice(first), ...WEEK_DAYS.slice(0, first)];
}

interface FieldProps<Values> {
  name: FieldName<Values>;
  label: string;
  /** Called with the new value, before the form has it. */
  onChange?: (value: string) => void;
}

/**
 * Calls useDayOrToday without a text, so the picker gets the business's today as its current date,
 * whatever day the field holds.
 */
export function DayField<Values>({ name, label, onChange }: FieldProps<Values>) {
  const { value, error, setValue } = Fields.useFormField<string>(name, { alwaysShowError: true });
  return (
    <DateSelect
      name={name}
      label={label}
      value={value}
      error={error}
      currentDate={useDayOrToday()}
      firstDayOfWeek={useSelector(providerSelectors.getProviderFirstDayOfWeekIndex)}
      onChange={(day) => {
        setValue(day);
        onChange?.(day);
      }}
    />
  );
}

export function TimeField<Values>({ name, label, onChange }: FieldProps<Values>) {
  const { value = '', error, setValue } = Fields.useFormField<string>(name, { alwaysShowError: true });
  return (
    <TimeSelect
      label={label}
      value={value}
      error={error}
      onChange={(time) => {
        setValue(time);
        onChange?.(time);
      }}
    />
  );
}
