/*
 * Shows when an appointment was canceled, with the date in the given time zone. An automatic
 * cancellation gets a fixed explanation, and a reason that comes with it isn't shown.
 */
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { CANCELLATION_KIND } from '#src/appointments/wire.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';

export function CancellationNotice({
  cancelledAt,
  reason,
  kind,
  timeZone,
}: NonNullable<AppointmentSummary['cancellation']> & { timeZone: string }) {
  const isAutomatic = kind === CANCELLATION_KIND.AUTO_CANCELLATION;
  const date = formatDate(cancelledAt, { displayTimeZone: timeZone });
  return (
    <Callout
      qaType="cancellation-notice"
      title={
        isAutomatic ? __('Canceled automatically on %{date}', { date }) : __('Canceled on %{date}', { date })
      }
      description={isAutomatic ? __('The client didn’t confirm in time.') : reason}
    />
  );
}
