/*
 * Loads the appointment of a booking, answering from the cache first while it asks the server, and
 * reads it again from the network whenever a live change is announced.
 */
import { useEffect } from 'react';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import type { calendar_bookedAppointmentQuery } from '#src/core/graphql/types.ts';
import { followLiveChanges } from '#src/calendar/data/liveChanges.ts';
import { calendar_bookedAppointment } from './bookedAppointment.graphql.ts';

export type BookedAppointment = NonNullable<calendar_bookedAppointmentQuery['appointment']>;

/** The whole appointment that a booking belongs to. It follows what others change. */
export function useBookedAppointment(bookingId: string) {
  const [{ data, error, fetching }, read] = useGatewayQuery({
    query: calendar_bookedAppointment,
    variables: { bookingId },
    requestPolicy: 'cache-and-network',
  });
  const retry = () => read({ requestPolicy: 'network-only' });
  // The value that `followLiveChanges` returns serves as the effect's cleanup, which ends the
  // subscription on unmount.
  useEffect(() => followLiveChanges(() => read({ requestPolicy: 'network-only' })), [read]);
  // Null means that the server knows no such booking; undefined only means that no answer has come
  // yet. A missing booking is turned into an error so that the drawer doesn't wait forever.
  const isMissing = !fetching && data?.appointment === null;
  return {
    data: data?.appointment,
    error: error ?? (isMissing ? new Error('No such booking') : undefined),
    retry,
  };
}
