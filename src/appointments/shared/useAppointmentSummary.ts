import { useEffect } from 'react';
import { useShallow } from 'zustand/shallow';
import {
  type AppointmentIds,
  appointmentQueryStore,
  readKeysOf,
} from '#src/appointments/data/appointmentQueryStore.ts';
import { useAppointmentGQLBasedSummaryStore } from '#src/appointments/data/appointmentSummaryStore.ts';
import { bookingAppointmentStore } from '#src/appointments/data/bookingAppointmentStore.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { noop } from '#src/core/values/checks.ts';

/**
 * An appointment by its own id or that of any of its bookings. It is loaded once for all who show it, and again when it
 * changes.
 */
export function useAppointmentSummary({
  bookingId,
  appointmentId,
  skipFetch = false,
}: AppointmentIds & { skipFetch?: boolean }) {
  const id = bookingAppointmentStore(({ appointmentIds }) =>
    bookingId ? appointmentIds[bookingId] : appointmentId,
  );
  const held = useAppointmentGQLBasedSummaryStore(({ summaries }) => (id ? summaries[id] : undefined));
  const [key] = readKeysOf({ bookingId, appointmentId });
  const { isFetching, error, staleRequest } = appointmentQueryStore(
    useShallow((state) => {
      const read = state.reads[key ?? ''];
      return { isFetching: read?.isFetching, error: read?.error, staleRequest: state.staleRequest };
    }),
  );
  const isWanted = key !== undefined && !skipFetch;

  useEffect(() => {
    // A failure comes back as `error`.
    if (isWanted) appointmentQueryStore.fetchByIds({ bookingId, appointmentId }).catch(noop);
  }, [isWanted, bookingId, appointmentId, staleRequest]);

  return {
    /** After a failed refresh the known appointment stays, unless it was deleted or the person may no longer see it. */
    appointmentSummary: refusalOf(error) ? undefined : held,
    isFetching: isFetching ?? isWanted,
    error,
    retry: () =>
      appointmentQueryStore.fetchByIds({ bookingId, appointmentId }, { skipCache: true }).catch(noop),
  };
}
