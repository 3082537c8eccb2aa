/*
 * Edits a birthday as separate day, month and year fields, with a calendar as another way to fill
 * them. The fields live in the surrounding form, so this must be rendered inside a FormBinding
 * whose values include BirthdayValues. Day and month depend on each other: once any part is given,
 * both are required, and together they must form a real date. The same date check also prepares
 * the day that the calendar shows as selected, and a pick there is written back as text.
 */
import { useSelector } from 'react-redux';
import { clientFormValidators } from '#src/clients/form/clientFormRules.ts';
import { __ } from '#src/clients/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { isMonthFirst } from '#src/localisation/dates/isMonthFirst.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { BirthDayPickerModal } from './BirthDayPickerModal.tsx';
import { LEAP_YEAR } from './clientWords.ts';

const Fields = FormBinding.of<BirthdayValues>();

const { Option } = Fields.Select;

/** Numbers as text; empty if unknown. */
export interface BirthdayValues {
  birthdayDay: string;
  birthdayMonth: string;
  birthdayYear: string;
}

const grid = css({
  display: 'grid',
  gridTemplateColumns: '[1fr 1fr]',
  alignItems: 'start',
  columnGap: '200',
  rowGap: '300',
  tablet: { gridTemplateColumns: '[1fr 1.5fr 1fr auto]' },
});

/**
 * Counts from 1: upTo(3) gives 1, 2, 3.
 */
const upTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);

/** Returns nothing if the year doesn't have that day. */
function dayIn(year: number, { birthdayDay, birthdayMonth }: BirthdayValues) {
  if (!birthdayDay || !birthdayMonth) return undefined;
  // By default, Temporal moves a day that is too large to the last one of the month instead of
  // throwing. 30 February 2023 becomes the 28th, and the comparison below notices that 28 is not
  // 30.
  const date = Temporal.PlainDate.from({ year, month: Number(birthdayMonth), day: Number(birthdayDay) });
  return date.day === Number(birthdayDay) ? date.toString() : undefined;
}

/** Day and month in the order of the country, with an optional year. */
export function BirthdayFields() {
  const { values, setValues } = Fields.useFormContext();
  const monthComesFirst = isMonthFirst(useSelector(providerSelectors.getProviderCountryCode));
  const thisYear = Number(useBusinessFormats().today().slice(0, 4));
  const checkYear = (text: string) => clientFormValidators.YEAR(text, __('Enter a valid year'));
  // 0 means that there is no usable year. Both an invalid text and an empty one end up here as 0,
  // since Number('') is 0 too.
  const year = checkYear(values.birthdayYear) ? 0 : Number(values.birthdayYear);
  // An invalid year doesn't count as a beginning, so it shows its own error without also demanding
  // a day and a month.
  const isBegun = Boolean(values.birthdayDay || values.birthdayMonth || year);

  const checkMonth = (month: string) => (isBegun && !month ? __('Select a month') : undefined);
  function checkDay(day: string) {
    if (isBegun && !day) return __('Select a day');
    // Without a usable year, LEAP_YEAR takes its place, so that 29 February isn't refused merely
    // because the year is unknown. With the year 2023 it is refused, and 31 April is refused in
    // any year. Until a month is chosen there is nothing to check.
    return day && values.birthdayMonth && !dayIn(year || LEAP_YEAR, values)
      ? __('This date doesn’t exist')
      : undefined;
  }

  function take(picked: string) {
    const date = Temporal.PlainDate.from(picked);
    // The calendar has to show some year, but the person may not have given one. Its year is
    // therefore taken only if a usable one was already entered; otherwise the text in the field
    // stays as it was. The spread below keeps the form's other values.
    const birthdayYear = year ? String(date.year) : values.birthdayYear;
    void setValues({
      ...values,
      birthdayDay: String(date.day),
      birthdayMonth: String(date.month),
      birthdayYear,
    });
  }

  // The label "Birthday" goes to whichever of the two fields comes first, and the second gets the
  // more specific one. The keys are needed because both are rendered from an array.
  const dayField = (
    <Fields.Select
      name="birthdayDay"
      key="day"
      label={monthComesFirst ? __('Day of birth') : __('Birthday')}
      validate={checkDay}
    >
      <Option value="">{__('Day')}</Option>
      {upTo(31).map((day) => (
        <Option key={day} value={day}>
          {formatNumber(day)}
        </Option>
      ))}
    </Fields.Select>
  );
  const monthField = (
    <Fields.Select
      name="birthdayMonth"
      key="month"
      label={monthComesFirst ? __('Birthday') : __('Month of birth')}
      validate={checkMonth}
    >
      <Option value="">{__('Month')}</Option>
      {upTo(12).map((month) => (
        <Option key={month} value={month}>
          {formatDate(Temporal.PlainDate.from({ year: LEAP_YEAR, month, day: 1 }), {
            format: 'month-long',
          })}
        </Option>
      ))}
    </Fields.Select>
  );

  // The calendar needs a full date, so a missing year is replaced by the current one. If the day
  // doesn't exist in it, the last year divisible by four is tried: for 29 February in 2026, the
  // first attempt gives nothing and 2026 - 2 = 2024 gives "2024-02-29". Without a day or a month,
  // both give undefined and nothing is selected.
  return (
    <div className={grid}>
      {monthComesFirst ? [monthField, dayField] : [dayField, monthField]}
      <Fields.TextField
        name="birthdayYear"
        label={__('Year of birth')}
        placeholder={__('Optional')}
        inputMode="numeric"
        autoComplete="off"
        validate={checkYear}
      />
      <Button
        variant="secondary"
        size="l"
        icon={CalendarIcon}
        isLabelHidden
        css={{ justifySelf: 'start', marginBlockStart: '[28px]' }}
        onAction={() => BirthDayPickerModal.navigateTo()}
      >
        {__('Choose the birthday on a calendar')}
      </Button>
      <BirthDayPickerModal.Route
        birthday={dayIn(year || thisYear, values) ?? dayIn(thisYear - (thisYear % 4), values)}
        onDayClick={take}
      />
    </div>
  );
}
