/*
 * Warns in a shift form that a team member already has timesheets for the day.
 * TimesheetShiftWarning takes the edited shifts and the dirty state from the surrounding form, so
 * it must be rendered inside one, and lets the caller's getWarning decide whether a warning is
 * due. TimesheetWarningText then puts the caller's text after a sentence with the number of
 * timesheets.
 */
import { n__ } from '#src/calendar/texts.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { EditedDay, EditedShift } from './shiftEditorNotices.ts';

interface Warning {
  warningText: string;
  hasManualTimestamps: boolean;
}

export function TimesheetWarningText({
  timesheets,
  warningText,
  hasManualTimestamps,
}: Warning & { timesheets: readonly unknown[] }) {
  // The number is used twice: to choose between singular and plural and to fill the placeholder.
  // With 3 timesheets the text says "has 3 timesheets".
  const numberOfTimesheet = timesheets.length;
  const values = { numberOfTimesheet, warningText };
  return hasManualTimestamps
    ? n__(
        'This team member has 1 timesheet for today with one or more manual entries. %{warningText}',
        'This team member has %{numberOfTimesheet} timesheets for today with one or more manual entries. %{warningText}',
        numberOfTimesheet,
        values,
      )
    : n__(
        'This team member has 1 timesheet for today. %{warningText}',
        'This team member has %{numberOfTimesheet} timesheets for today. %{warningText}',
        numberOfTimesheet,
        values,
      );
}

interface TimesheetShiftWarningProps<Timesheet> extends EditedDay {
  timesheets: readonly Timesheet[];
  /** Warns how the edited shifts affect timesheets, by the team area's rules. */
  getWarning: (
    edit: EditedDay & { timesheets: readonly Timesheet[]; isDirty: boolean; shifts: readonly EditedShift[] },
  ) => Warning | undefined;
}

/**
 * Generic in the timesheet type, because only getWarning looks inside a timesheet; this code just
 * counts them.
 */
export function TimesheetShiftWarning<Timesheet>({
  getWarning,
  ...day
}: TimesheetShiftWarningProps<Timesheet>) {
  const { dirty, values } = FormBinding.useFormContext<{ shifts: readonly EditedShift[] }>();
  // Without timesheets this is false and getWarning isn't called. False and an undefined warning
  // both render nothing.
  const warning = day.timesheets.length > 0 && getWarning({ ...day, isDirty: dirty, shifts: values.shifts });
  return (
    warning && (
      <Callout
        variant="warning"
        qaType="non-bookable-team-member-warning"
        description={<TimesheetWarningText timesheets={day.timesheets} {...warning} />}
      />
    )
  );
}
