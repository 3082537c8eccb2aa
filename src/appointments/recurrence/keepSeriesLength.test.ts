/*
 * Checks that moving the start of a weekly series past its end date moves the end too, unless the
 * series has an id.
 */
import { expect, test } from 'vitest';
import { newAppointmentDetails } from '#src/appointments/edit-drawer/buildAppointmentDetails.ts';
import { keepSeriesLength } from './keepSeriesLength.ts';
import { toBookingSequence, toRecurrenceFormValues } from './recurrenceFormValues.ts';

// From 28 March to 11 April is 14 days, hence 9 May gives 23 May.
test.each([
  ['2026-04-10', '', '2026-04-11'],
  ['2026-05-09', '', '2026-05-23'],
  ['2026-05-09', 'stored', '2026-04-11'],
])('from 28 March to %s, a series "%s" ends on %s', (startDate, id, endDate) => {
  const until = { frequency: 'weekly', endType: 'by_date', endDate: '2026-04-11' } as const;
  const bookingSequence = toBookingSequence({ ...toRecurrenceFormValues(null), ...until }, id);
  const details = { ...newAppointmentDetails(startDate, null), bookingSequence };
  expect(keepSeriesLength(details, '2026-03-28').bookingSequence?.attributes.endDate).toBe(endDate);
});
