/*
 * Shows separate controls for day, month and year inside one field frame and leaves their values
 * to the caller, with one change handler for each. `useField` divides the remaining properties
 * between the frame and the control. The day input takes the control's properties whole, including
 * the main id, while month and year get a chosen few and ids of their own.
 */
import type { ChangeEventHandler, FocusEventHandler } from 'react';
import { getQaId, getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import type { StyleObject } from '#src/design-system/foundations/css.ts';
import { coveringControl, SelectStructure } from '#src/design-system/select/SelectStructure.tsx';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { FieldFrame } from './FieldFrame.tsx';
import { InputStructure } from './InputStructure.tsx';
import type { TextFieldProps } from './TextField.tsx';
import { useField } from './useField.ts';

interface DateOfBirthFieldProps extends Omit<TextFieldProps, 'value' | 'onChange' | 'onBlur' | 'onFocus'> {
  dayValue?: number;
  /** January is 1. */
  monthValue?: number;
  yearValue?: number;
  /**
   * The change handlers get the DOM event, not a number, so the caller has to read and convert the
   * value.
   */
  onDayChange?: ChangeEventHandler<HTMLInputElement>;
  onMonthChange?: ChangeEventHandler<HTMLSelectElement>;
  onYearChange?: ChangeEventHandler<HTMLInputElement>;
  onBlur?: FocusEventHandler;
  onFocus?: FocusEventHandler;
}

/**
 * In calendar order, as month n is looked up at index n - 1: 9 finds "september" at index 8. The
 * entries are also the keys of the translated names.
 */
const MONTHS = [
  'january',
  'february',
  'march',
  'april',
  'may',
  'june',
  'july',
  'august',
  'september',
  'october',
  'november',
  'december',
] as const;

/**
 * With a basis of zero, a cell's content doesn't count towards its starting width in the row.
 */
const CELL: StyleObject = { flexBasis: '0' };
// On a phone, a third of the width is too narrow for "September".
const MONTH_CELL: StyleObject = { ...CELL, minWidth: '[152px]' };

/** Day, month and year as typed; the screen has to check whether they form a date. See `useDateOfBirthFields`. */
export function DateOfBirthField({
  dayValue,
  monthValue,
  yearValue,
  onDayChange,
  onMonthChange,
  onYearChange,
  ...rest
}: DateOfBirthFieldProps) {
  const { placeholder, months } = useDSTexts().DateOfBirthField;
  const { frame, control } = useField(rest);
  const { id, isError, isSuccess, size, disabled, onBlur, onFocus, lang } = control;
  // Repeats for month and year what the day gets through `control`, so that the three boxes show
  // the same state.
  const look = { isError, isSuccess, size };
  // All three parts use the same focus and blur handlers, so moving from day to month fires a blur
  // and then a focus, although the user is still within the field.
  const shared = { disabled, onBlur, onFocus, 'aria-describedby': control['aria-describedby'] };
  // Spread after `control` in the day input, so these values win over properties of the same name
  // there.
  const figure = { type: 'number', inputMode: 'numeric', inputDir: 'ltr', css: CELL } as const;
  const monthNames = MONTHS.map((month) => months[month]);
  const qaOf = (part: string) => getQaId(`${part}-${frame.qaType}`, frame.qaType);

  // The visible month is a text hidden from screen readers; the native select next to it carries
  // the name, the value and the error state. A missing day or year becomes an empty string,
  // because with undefined React would treat the input as uncontrolled and leave the old digits
  // standing.
  return (
    <FieldFrame {...frame}>
      <InputStructure
        {...control}
        {...figure}
        qaType={qaOf('day-input')}
        value={dayValue?.toString() ?? ''}
        onChange={onDayChange}
        placeholder={placeholder.day}
        min={1}
        max={31}
      />
      <SelectStructure {...look} isDisabled={disabled} isPlaceholder={!monthValue} css={MONTH_CELL}>
        <SelectStructure.Value aria-hidden>
          {monthValue ? monthNames[monthValue - 1] : placeholder.month}
        </SelectStructure.Value>
        <select
          {...shared}
          {...getQaProps(qaOf('month-select'))}
          id={`month-select-${id}`}
          className={coveringControl()}
          aria-label={placeholder.month}
          aria-invalid={isError || undefined}
          value={monthValue ?? ''}
          onChange={onMonthChange}
        >
          <option value="">{placeholder.month}</option>
          {monthNames.map((name, index) => (
            <option key={name} value={index + 1}>
              {name}
            </option>
          ))}
        </select>
        <SelectStructure.Chevron />
      </SelectStructure>
      <InputStructure
        {...look}
        {...shared}
        {...figure}
        id={`year-input-${id}`}
        qaType={qaOf('year-input')}
        name={placeholder.year}
        aria-label={placeholder.year}
        lang={lang}
        value={yearValue?.toString() ?? ''}
        onChange={onYearChange}
        placeholder={placeholder.year}
        maxLength={4}
        min={1900}
      />
    </FieldFrame>
  );
}
DateOfBirthField.displayName = 'Quorvel.DesignSystem.DateOfBirthField';
