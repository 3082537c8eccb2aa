import { useEffect } from 'react';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { liveCalendarSocket, watchChannelSocketReconnect } from '#src/core/graphql/liveCalendarSocket.ts';
import { SOCKET_EVENT } from '#src/core/wire.ts';
import { readOrderInTurn } from './checkoutMutations.ts';

/** A run of changes needs one look at the server. */
const PAUSE = 400;

/** Keeps an order up to date with what other windows do, and with a payment that outlived a reload. */
export function useFollowOrder(orderId: string | null | undefined) {
  useEffect(() => {
    if (!orderId) return undefined;
    const readSoon = rateLimit(() => void readOrderInTurn(orderId), { interval: PAUSE, debounce: true });
    const stops = [
      watchChannelSocketReconnect(() => readSoon()),
      liveCalendarSocket.onMessage(({ event, payload }) => {
        if (
          event === SOCKET_EVENT.CHANGED &&
          payload.table === 'orders' &&
          [payload.ids].flat().includes(orderId)
        )
          readSoon();
      }),
    ];
    return () => {
      readSoon.abort();
      for (const stop of stops) stop();
    };
  }, [orderId]);
}
