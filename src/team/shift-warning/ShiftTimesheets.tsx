/*
 * Supplies the shift editor with a notice about hours already recorded for one employee on one
 * day. Permissions and the current employee decide whether timesheets are requested; the result is
 * narrowed to the edited location and handed to TimesheetShiftWarning. That component calls back
 * with the form's state, and timesheetShiftWarningText decides whether there is anything to say.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { ShiftEditorNotice } from '#src/calendar/shared/shiftEditorNotices.ts';
import { TimesheetShiftWarning } from '#src/calendar/shared/TimesheetShiftWarning.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useToday } from '#src/core/entities/today.ts';
import { useTimesheets } from '#src/team/timesheets/timesheetRecords.ts';
import { timesheetShiftWarningText } from './timesheetShiftWarningText.ts';

/**
 * Warns in the editor of a day's shifts that somebody has already clocked in. If that can't be loaded, there is no
 * warning.
 */
const ShiftTimesheets: ShiftEditorNotice = ({ employeeId, locationId, ...day }) => {
  const { editOtherTeamMemberTimesheets } = usePermissions();
  const isOwn = useSelector(employeeSelectors.getCurrentEmployee)?.id === employeeId;
  const today = useToday().toString();
  const { shiftDate } = day;
  // Your own timesheets need no permission here; somebody else's need
  // editOtherTeamMemberTimesheets. Any date but today asks for nothing.
  const isAsked = shiftDate === today && (isOwn || editOtherTeamMemberTimesheets);
  const { data } = useTimesheets(isAsked ? { from: today, to: today, employeeId } : undefined);
  // Without data the list is empty, which makes timesheetShiftWarningText return undefined.
  const timesheets = data?.filter((timesheet) => timesheet.locationId === locationId) ?? [];
  return (
    <TimesheetShiftWarning
      {...day}
      timesheets={timesheets}
      getWarning={({ isDirty, scheduleDay, shifts }) => {
        const warningText = timesheetShiftWarningText({
          today,
          shiftDate,
          timesheets,
          formIsDirty: isDirty,
          scheduledShifts: scheduleDay,
          updatedShifts: shifts,
        });
        return warningText
          ? { warningText, hasManualTimestamps: timesheets.some(({ isManual }) => isManual) }
          : undefined;
      }}
    />
  );
};
export default ShiftTimesheets;
