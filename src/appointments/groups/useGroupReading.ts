import { useEffect, useRef, useState } from 'react';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { useAppointmentGroupDrawerContext } from './AppointmentGroupDrawerContext.ts';
import { fetchAppointmentGroup, isGroupGone } from './groupRequests.ts';

/** Keeps the group in the context up to date. Changes made while it is paused are loaded afterwards. */
export function useGroupReading(groupId: string, isPaused: boolean) {
  const { setAppointmentGroup, setGroupId } = useAppointmentGroupDrawerContext();
  const [error, setError] = useState<unknown>();
  const isStale = useRef(true);
  const reading = useRef(Promise.resolve());
  useEffect(() => setGroupId(groupId), [groupId, setGroupId]);

  const read = useStableCallback(() => {
    isStale.current = false;
    // Requests run one after the other, because the GraphQL client would answer a new one with the result of one still
    // running.
    reading.current = reading.current
      .then(() => fetchAppointmentGroup(groupId))
      .then((group) => {
        setAppointmentGroup(group);
        setError(undefined);
      }, setError);
    return reading.current;
  });

  const isWanted = !isPaused && !isGroupGone(error);
  useEffect(() => {
    if (isWanted && isStale.current) void read();
  }, [isWanted, read]);
  useTableChanges(['bookings', 'appointments', 'clients'], () =>
    isWanted ? read() : (isStale.current = true),
  );

  return { error, setError, read };
}
