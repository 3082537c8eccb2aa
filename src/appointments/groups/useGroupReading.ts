import { useEffect, useRef, useState } from 'react';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { useAppointmentGroupDrawerContext } from './AppointmentGroupDrawerContext.ts';
import { fetchAppointmentGroup, isGroupGone } from './groupRequests.ts';

/** Keeps the context's group up to date. What changes while it is paused is read afterwards. */
export function useGroupReading(groupId: string, isPaused: boolean) {
  const { setAppointmentGroup, setGroupId } = useAppointmentGroupDrawerContext();
  const [error, setError] = useState<unknown>();
  const isStale = useRef(true);
  const reading = useRef(Promise.resolve());
  useEffect(() => setGroupId(groupId), [groupId, setGroupId]);

  const read = useStableCallback(() => {
    isStale.current = false;
    // One after the other: the client would hand a question the answer to one that is still under way.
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
