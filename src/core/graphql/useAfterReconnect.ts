import { useEffect } from 'react';
import { watchChannelSocketReconnect } from './liveCalendarSocket.ts';

/** Reads a query once more when the live connection returns, for what changed meanwhile: `useAfterReconnect(readAgain)`. */
export function useAfterReconnect(readAgain: (options: { requestPolicy: 'network-only' }) => void) {
  useEffect(
    () => watchChannelSocketReconnect(() => readAgain({ requestPolicy: 'network-only' })),
    [readAgain],
  );
}
