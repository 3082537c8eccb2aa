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
 * An appointment by its own id or by that of any of its bookings. However many ask, it is read once, and again
 * when somebody changes something.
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
    /** What is held outlasts a read that fails, but not the news that it is gone or no longer theirs to see. */
    appointmentSummary: refusalOf(error) ? undefined : held,
    isFetching: isFetching ?? isWanted,
    error,
    retry: () =>
      appointmentQueryStore.fetchByIds({ bookingId, appointmentId }, { skipCache: true }).catch(noop),
  };
}
