/*
 * Checks which of the two texts, if any, timesheetShiftWarningText gives for an edited day. Each
 * case overrides a few fields of one base day, so its name tells what differs from a 09:00 to
 * 17:00 shift cut to 13:00.
 */
import { expect, test } from 'vitest';
import { timesheetShiftWarningText } from './timesheetShiftWarningText.ts';

const TODAY = '2026-03-19';
/**
 * Without a clock-out time the date is null too, as for somebody still on shift.
 */
const clocked = (from: string | null, to: string | null = null) => ({
  roundedClockInTime: from,
  roundedClockOutDate: to && TODAY,
  roundedClockOutTime: to,
});
const day = {
  formIsDirty: true,
  scheduledShifts: [['09:00:00', '17:00:00']] as const,
  shiftDate: TODAY,
  today: TODAY,
  timesheets: [clocked('09:00:00', '12:00:00')],
  updatedShifts: [['09:00:00', '13:00:00']] as const,
};
const STAY = 'Recorded hours won’t change.';
const ALSO_OUTSIDE = 'Recorded hours won’t change, even those outside the new shifts.';

// For hours outside, 09:00 to 12:00 was worked as planned, but the new shift starts at 10:00, so
// the longer text is due.
test.each([
  ['hours within the new shift', {}, STAY],
  ['hours outside', { updatedShifts: [['10:00:00', '13:00:00']] as const }, ALSO_OUTSIDE],
  ['a shift that goes', { updatedShifts: [] }, ALSO_OUTSIDE],
  ['somebody who came early', { timesheets: [clocked('08:55:00', '12:00:00')] }, STAY],
  ['somebody on shift', { timesheets: [clocked('09:05:00')] }, STAY],
  ['nobody clocked in', { timesheets: [clocked(null)] }, undefined],
  ['nothing changed', { formIsDirty: false }, undefined],
  ['changed and changed back', { updatedShifts: day.scheduledShifts }, undefined],
  ['another day', { shiftDate: '2026-03-20' }, undefined],
])('%s', (_, changes, text) => expect(timesheetShiftWarningText({ ...day, ...changes })).toBe(text));
