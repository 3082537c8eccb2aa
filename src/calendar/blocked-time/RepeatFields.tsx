/*
 * Shows the fields that decide whether and how a blocked time repeats. They read and write the
 * form context around them, so RepeatFields must be rendered inside a form of BlockedTimeValues.
 * The choice in "repeats" controls the rest: "custom" adds an interval and a unit, a weekly
 * frequency adds the weekdays, and any repetition adds the ways to end. Values of fields that are
 * not shown need no clearing here, since toRepeatInput ignores those that don't apply.
 */
import { DayField, dayPair, fieldPair, useWeekDays } from '#src/calendar/shifts/dayAndTimeFields.tsx';
import { __, n__ } from '#src/calendar/texts.ts';
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import { ChoiceListChip } from '#src/design-system/choices/ChoiceListChip.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { type BlockedTimeValues, frequencyOf, type Frequency } from './blockedTimeValues.ts';

/**
 * Labels of the preset choices. They are asked for with 1, which gives the singular, such as
 * "Every week".
 */
const EVERY: Record<Frequency, (frequency: number) => string> = {
  DAILY: (frequency) => n__('Every day', 'Every %{count} days', frequency),
  WEEKLY: (frequency) => n__('Every week', 'Every %{count} weeks', frequency),
  MONTHLY: (frequency) => n__('Every month', 'Every %{count} months', frequency),
};

/**
 * Names the unit to match the interval beside it: 2 gives "Weeks". An interval that is empty or
 * not a number counts as 1, so the label stays readable while somebody is typing.
 */
const UNITS: Record<Frequency, (count: number) => string> = {
  DAILY: (count) => n__('Day', 'Days', count),
  WEEKLY: (count) => n__('Week', 'Weeks', count),
  MONTHLY: (count) => n__('Month', 'Months', count),
};

const Fields = FormBinding.of<BlockedTimeValues>();

/**
 * Sets the order of the options in both selects; "as const" keeps the values precise enough to
 * index EVERY and UNITS.
 */
const FREQUENCIES = ['DAILY', 'WEEKLY', 'MONTHLY'] as const;

export function RepeatFields() {
  const { values } = Fields.useFormContext();
  // The frequency in effect, whether preset or custom. The preset "WEEKLY" and "custom" with a
  // weekly unit both show the weekdays, and "none" gives undefined, which hides the ending as
  // well.
  const frequency = frequencyOf(values);
  return (
    <>
      <Fields.Select name="repeats" label={__('Repeats')}>
        <Select.Option value="none">{__('Doesn’t repeat')}</Select.Option>
        {FREQUENCIES.map((value) => (
          <Select.Option key={value} value={value}>
            {EVERY[value](1)}
          </Select.Option>
        ))}
        <Select.Option value="custom">{__('Custom')}</Select.Option>
      </Fields.Select>
      {values.repeats === 'custom' && (
        <div className={fieldPair}>
          <Fields.NumberField name="interval" label={__('Every')} inputMode="numeric" />
          <Fields.Select name="frequency" label={__('Unit')}>
            {FREQUENCIES.map((value) => (
              <Select.Option key={value} value={value}>
                {UNITS[value](Number(values.interval) || 1)}
              </Select.Option>
            ))}
          </Fields.Select>
        </div>
      )}
      {frequency === 'WEEKLY' && <WeekDaysField />}
      {frequency && (
        <div className={dayPair}>
          <Fields.Select name="ends" label={__('Ends')}>
            <Select.Option value="never">{__('Never')}</Select.Option>
            <Select.Option value="on_specific_date">{__('On a specific date')}</Select.Option>
            <Select.Option value="after_count">{__('After a set number of times')}</Select.Option>
          </Fields.Select>
          {values.ends === 'on_specific_date' && (
            <DayField<BlockedTimeValues> name="endDate" label={__('End date')} />
          )}
          {values.ends === 'after_count' && (
            <Fields.NumberField name="count" label={__('Times')} inputMode="numeric" />
          )}
        </div>
      )}
    </>
  );
}

/**
 * A component of its own because its hooks must run on every render, while RepeatFields shows the
 * weekdays only for a weekly frequency.
 */
function WeekDaysField() {
  // Holds lower-case day keys such as "monday"; toApiWeekDays turns them into the server's form.
  // The empty default keeps the list usable when the field has no value.
  const { value = [], error, setValue } = Fields.useFormField('weekDays');
  return (
    <ChoiceListChip
      choiceType="multiple"
      label={__('On')}
      value={value}
      error={error}
      onChange={(days) => setValue(days)}
    >
      {useWeekDays().map((day) => (
        <ChoiceListChip.Item key={day} value={day} size="s">
          {weekdayName(day, 'weekday-short')}
        </ChoiceListChip.Item>
      ))}
    </ChoiceListChip>
  );
}
