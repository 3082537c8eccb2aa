/*
 * Lays out the clock-in and clock-out selects, a line with the resulting length and the rows for
 * breaks. Values are shown from the props, which may hold suggestions, while changes are written
 * to the surrounding form, so these fields must be rendered inside a FormBinding. The optional
 * known timesheet helps to turn bare times into dated readings, both for the length and for
 * proposing a new break.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { TimeSelect } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { __ } from '#src/team/texts.ts';
import type { BreakType } from '#src/team/timesheets/breakTypes.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import { momentOf } from '#src/team/timesheets/timesheetMoments.ts';
import type { TimesheetDetails } from '#src/team/timesheets/timesheetRecords.ts';
import { describeDayShift } from '#src/team/timesheets/timesheetTexts.tsx';
import { BreakRows } from './BreakFields.tsx';
import { proposeBreak, readingsOf, type TimesheetValues } from './timesheetValues.ts';

/**
 * Typed for the two clock fields only, so that a wrong field name fails to compile.
 */
const Fields = FormBinding.of<Pick<TimesheetValues, 'clockIn' | 'clockOut'>>();

const pair = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
  alignItems: 'start',
  gap: '150',
});

interface ClockFieldProps {
  name: 'clockIn' | 'clockOut';
  label: string;
  noneLabel?: string;
  /** Shown instead of the form's value. */
  shown: string;
}

/**
 * The shown value is deliberately separate from the form's own: a suggestion can be visible
 * although the field itself hasn't been set. Only the error and the setter come from the form.
 */
function ClockField({ name, shown, ...rest }: ClockFieldProps) {
  const { error, setValue } = Fields.useFormField(name, {
    alwaysShowError: true,
    words: () => ({ label: rest.label }),
  });
  return <TimeSelect {...rest} value={shown} error={error} onChange={setValue} />;
}

/** The time between clocking in and out, if both are set. */
function lengthOf(values: TimesheetValues, known: TimesheetDetails | undefined, timeZone: string) {
  const { clockIn, clockOut } = readingsOf(values, known);
  // Milliseconds, or undefined where a reading is missing. The guard below relies on this to skip
  // an open shift.
  const [start, end] = [clockIn, clockOut].map((reading) => reading && momentOf(reading, timeZone));
  // An empty result hides the line. For 09:00 to 17:00 on one day the difference is 28,800,000 ms,
  // or eight hours; equal or reversed times give no text.
  if (!values.clockIn || !start || !end || end <= start) return '';
  const time = formatTimesheetDuration(end - start);
  const dayShift = describeDayShift(clockOut?.date, clockIn.date);
  return dayShift
    ? __('On shift for %{time}, until the next day', { time })
    : __('On shift for %{time}', { time });
}

interface TimesheetFieldsProps {
  /** The form's values, with suggestions where nothing has been chosen yet. */
  values: TimesheetValues;
  /**
   * Absent when the form adds a timesheet that isn't stored yet.
   */
  known?: TimesheetDetails;
  types: readonly BreakType[];
  onRetryTypes?: () => unknown;
  timeZone: string;
}

/** Times and breaks, in a form that adds or edits a timesheet. */
export function TimesheetFields({ values, known, types, onRetryTypes, timeZone }: TimesheetFieldsProps) {
  // The first type is the one proposed for a new break. With an empty list it is undefined, and
  // propose then returns undefined too.
  const [type] = types;
  const length = lengthOf(values, known, timeZone);
  return (
    <>
      <div className={pair}>
        <ClockField name="clockIn" label={__('Clock-in')} shown={values.clockIn} />
        <ClockField
          name="clockOut"
          label={__('Clock-out')}
          noneLabel={__('Still on shift')}
          shown={values.clockOut}
        />
      </div>
      {length && <Text color="neutralFaded">{length}</Text>}
      <BreakRows
        types={types}
        onRetryTypes={onRetryTypes}
        propose={() => type && proposeBreak(values, known, type, { timeZone })}
      />
    </>
  );
}
