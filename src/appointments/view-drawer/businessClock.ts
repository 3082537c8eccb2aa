import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { Temporal, type TimeFormat } from '#src/core/dates/temporal.ts';

/** Reads an appointment's moments on the clock of its business, wherever the device is. */
export const businessClock = ({ provider }: Pick<AppointmentSummary, 'provider'>) => ({
  at: (moment: string) => Temporal.Instant.from(moment).toZonedDateTimeISO(provider.timeZone),
  timeFormat: provider.timeFormat as TimeFormat,
});
