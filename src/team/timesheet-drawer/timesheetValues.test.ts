/*
 * Checks how edited values become the changes to send, and which field gets an error. Each case
 * lays a few edited fields over valuesOf, so whatever it doesn't name stays as recorded. The first
 * table runs toChanges, the last runs validateTimesheet at a fixed moment, and the test between
 * them runs both on a shift that ends on the next day.
 */
import { expect, test } from 'vitest';
import type { TimesheetDetails } from '#src/team/timesheets/timesheetRecords.ts';
import { toChanges, type TimesheetValues, validateTimesheet, valuesOf } from './timesheetValues.ts';

const DAY = '2026-03-19';
const breakType = {
  breakTypeId: '1',
  name: 'Lunch',
  emoji: '🥪',
  duration: 1800,
  compensationType: 'UNPAID',
};

/**
 * The planned break never gets into the values, so it isn't among the removed ones even when no
 * breaks are left. The finished break has raw times with seconds, but valuesOf reads the rounded
 * ones.
 */
const timesheet = {
  timesheetId: '3-1-20260319',
  roundedClockInDate: DAY,
  roundedClockInTime: '09:02:00',
  roundedClockOutDate: DAY,
  roundedClockOutTime: '17:00:00',
  breaks: [
    { __typename: 'DurationBreak', breakId: 'length', duration: 1800, breakType },
    {
      __typename: 'TimeRangeBreak',
      breakId: 'finished',
      startDate: DAY,
      startTime: '12:00:20',
      endDate: DAY,
      endTime: '12:31:10',
      roundedStartDate: DAY,
      roundedStartTime: '12:00:00',
      roundedEndDate: DAY,
      roundedEndTime: '12:31:00',
      breakType,
    },
    {
      __typename: 'ScheduledBreak',
      breakId: 'planned',
      externalSourceId: '7',
      scheduledStartDate: DAY,
      scheduledStartTime: '15:00:00',
      scheduledEndDate: DAY,
      scheduledEndTime: '15:15:00',
      breakType,
    },
  ],
} as unknown as TimesheetDetails;

/**
 * toEqual treats a missing key like undefined but not like null, so a removed clock-out has to
 * arrive as null.
 */
const NO_CHANGE = { timesheetId: timesheet.timesheetId, breaks: [], removedBreakIds: [] };
const at = (time: string, date = DAY) => ({ date, time });

test.each<[string, Partial<TimesheetValues>, object]>([
  ['nothing', {}, {}],
  ['the clock-out', { clockOut: '17:30:00' }, { clockOut: at('17:30:00') }],
  ['a clock-out past midnight', { clockOut: '01:00:00' }, { clockOut: at('01:00:00', '2026-03-20') }],
  ['no clock-out any more', { clockOut: '' }, { clockOut: null }],
  ['no breaks any more', { breaks: [] }, { removedBreakIds: ['length', 'finished'] }],
  [
    'the length of one break and the end of another',
    {
      breaks: [
        { breakId: 'length', breakTypeId: '1', start: '', end: '', duration: 900 },
        { breakId: 'finished', breakTypeId: '1', start: '12:00:00', end: '12:45:00' },
      ],
    },
    {
      breaks: [
        { breakId: 'length', breakTypeId: '1', duration: 900 },
        { breakId: 'finished', breakTypeId: '1', end: at('12:45:00') },
      ],
    },
  ],
])('%s is sent, and all else keeps its seconds', (_, changes, sent) => {
  expect(toChanges({ ...valuesOf(timesheet), ...changes }, timesheet)).toEqual({ ...NO_CHANGE, ...sent });
});

test('a clock-out that was forgotten overnight stays on its day until somebody corrects it', () => {
  // If the date of the 10:00 clock-out were worked out anew from the 09:30 clock-in, it would be
  // the 19th. The 12:00 break would then lie after the shift, and the validation below would
  // report it.
  const forgotten = { ...timesheet, roundedClockOutDate: '2026-03-20', roundedClockOutTime: '10:00:00' };
  const clock = { timeZone: 'Europe/London', now: Date.parse('2026-03-21T12:00:00Z') };
  const values = { ...valuesOf(forgotten), clockIn: '09:30:00' };
  expect(toChanges(values, forgotten)).toEqual({ ...NO_CHANGE, clockIn: at('09:30:00') });
  expect(validateTimesheet(values, forgotten, clock)).toEqual({});
  // An edited time gives up its recorded date: 17:00 is later than 09:30, so it falls on the 19th.
  expect(toChanges({ ...values, clockOut: '17:00:00' }, forgotten)).toMatchObject({
    clockOut: at('17:00:00'),
  });
});

const pause = (start: string, end: string) => ({ breakTypeId: '1', start, end });

// A 17:30 clock-in is an error because the untouched 17:00 clock-out keeps its day instead of
// moving to the next. The last two breaks are given in reverse order and touch at 13:00, which is
// allowed.
test.each<[string, Partial<TimesheetValues>, string | undefined]>([
  ['as it is', {}, undefined],
  ['no clock-in', { clockIn: '' }, 'clockIn'],
  ['a clock-in still to come', { clockIn: '18:05:00', clockOut: '' }, 'clockIn'],
  ['a clock-out still to come', { clockOut: '18:05:00' }, 'clockOut'],
  ['a clock-in after the clock-out', { clockIn: '17:30:00' }, 'clockOut'],
  ['a break after the shift', { breaks: [pause('17:00:00', '17:05:00')] }, 'breaks'],
  [
    'breaks that overlap',
    { breaks: [pause('12:00:00', '13:00:00'), pause('12:30:00', '13:30:00')] },
    'breaks',
  ],
  [
    'breaks one after another',
    { breaks: [pause('13:00:00', '13:30:00'), pause('12:30:00', '13:00:00')] },
    undefined,
  ],
])('%s', (_, changes, wrong) => {
  // London is on UTC on this day, so 18:05 is five minutes ahead.
  const clock = { timeZone: 'Europe/London', now: Date.parse('2026-03-19T18:00:00Z') };
  const errors = validateTimesheet({ ...valuesOf(timesheet), ...changes }, timesheet, clock);
  expect(Object.keys(errors)).toEqual(wrong ? [wrong] : []);
});
