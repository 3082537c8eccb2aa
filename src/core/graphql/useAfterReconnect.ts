import { useEffect } from 'react';
import { watchChannelSocketReconnect } from './liveCalendarSocket.ts';

/** Reads a query again when the live connection returns, to catch up on changes: `useAfterReconnect(readAgain)`. */
export function useAfterReconnect(readAgain: (options: { requestPolicy: 'network-only' }) => void) {
  useEffect(
    () => watchChannelSocketReconnect(() => readAgain({ requestPolicy: 'network-only' })),
    [readAgain],
  );
}
