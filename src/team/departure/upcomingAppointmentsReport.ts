/*
 * Builds the address of one person's appointments report; the hook passes in the current day, so
 * the function itself depends on no clock.
 */
import { useToday } from '#src/core/entities/today.ts';
import { reportPath } from '#src/reports/paths.ts';

/** A report of a person's appointments in the next year. */
export function buildUpcomingAppointmentsReportUrl(employeeId: string, today: Temporal.PlainDate) {
  // From 2028-02-29 the range ends on 2029-02-28, because Temporal falls back to the month's last
  // day.
  const query = new URLSearchParams({
    'report-employee-id': employeeId,
    'report-date-from': today.toString(),
    'report-date-to': today.add({ years: 1 }).toString(),
    'report-shortcut': 'custom',
  });
  return `${reportPath('appointments')}?${query}`;
}

export const useUpcomingAppointmentsReportUrl = (employeeId: string) =>
  buildUpcomingAppointmentsReportUrl(employeeId, useToday());
