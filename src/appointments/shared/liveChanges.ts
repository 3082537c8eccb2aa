import { liveCalendarSocket, type SocketMessage } from '#src/core/graphql/liveCalendarSocket.ts';
import { followTables } from '#src/core/graphql/followTables.ts';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { CALENDAR_TABLES } from '#src/calendar/wire.ts';

/** Changes usually come in groups, so one refresh serves all of them. */
const PAUSE = 500;

/** Between 50 and 79 seconds, so that a salon's calendars don't all send requests at the same moment. */
const drawThreshold = () => (Math.floor(Math.random() * 30) + 50) * 1000;

/** Detects a gap in the live connection: if two "ok" messages are too far apart, changes may have been missed. */
export function createHeartbeatWatch(now: () => number = Date.now) {
  let last: number | undefined;
  return ({ payload }: Pick<SocketMessage, 'payload'>): boolean => {
    if (payload.status !== 'ok') return false;
    const before = last;
    last = now();
    return before !== undefined && last - before > drawThreshold();
  };
}

/** Calls `refresh` when something on the calendar has changed elsewhere, or may have. Gives the function that ends it. */
export function followLiveChanges(refresh: () => void): () => void {
  const hasMissedBeats = createHeartbeatWatch();
  const refreshSoon = rateLimit(refresh, { interval: PAUSE, eager: true });
  const stops = [
    liveCalendarSocket.onMessage((message) => hasMissedBeats(message) && refreshSoon()),
    followTables(CALENDAR_TABLES, () => refreshSoon()),
  ];
  return () => {
    refreshSoon.abort();
    stops.forEach((stop) => stop());
  };
}
