import { liveCalendarSocket, type SocketMessage } from '#src/core/graphql/liveCalendarSocket.ts';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { SOCKET_EVENT } from '#src/core/wire.ts';
import { CALENDAR_TABLES } from '#src/calendar/wire.ts';
import { calendarProviderSettingsStore } from '#src/calendar/data/calendarProviderSettingsStore.ts';
import { forgetClosedDates } from '#src/calendar/data/closedDatesStore.ts';

/** One change rarely comes alone: a single look at the server serves all of them. */
const PAUSE = 500;

/**
 * On a first visit the connection often opens a moment after the day was asked for. Little can have happened in that
 * moment, and the line is busy with the first screen: catching up can wait.
 */
const FIRST_GAP = { shortUpTo: 3000, closedAfter: 30_000 };

/** From 50 to 79 seconds, so that not every calendar of a salon comes back to the server at once. */
const drawThreshold = () => (Math.floor(Math.random() * 30) + 50) * 1000;

/**
 * Tells a silence on the live connection. Each "ok" message is compared with the one before: after a longer gap
 * something may have been missed.
 */
export function createHeartbeatWatch(now: () => number = Date.now) {
  let last: number | undefined;
  return ({ payload }: Pick<SocketMessage, 'payload'>): boolean => {
    if (payload.status !== 'ok') return false;
    const before = last;
    last = now();
    return before !== undefined && last - before > drawThreshold();
  };
}

const isChange = ({ event, payload }: SocketMessage) =>
  event === SOCKET_EVENT.CHANGED && (!payload.table || CALENDAR_TABLES.includes(payload.table));

/** Calls `refresh` when something on the calendar has changed elsewhere, or may have. Gives the function that ends it. */
export function followLiveChanges(refresh: () => void): () => void {
  const hasMissedBeats = createHeartbeatWatch();
  const startedAt = Date.now();
  let catchingUp: ReturnType<typeof setTimeout> | undefined;
  const refreshSoon = rateLimit(
    () => {
      clearTimeout(catchingUp);
      refresh();
    },
    { interval: PAUSE, eager: true },
  );
  let wasOpen = false;
  let isFollowing = false;
  const stops = [
    // What changed while nobody was connected is told to nobody.
    liveCalendarSocket.whileOpen(() => {
      const isShortGap = !wasOpen && Date.now() - startedAt <= FIRST_GAP.shortUpTo;
      wasOpen = true;
      if (isFollowing && isShortGap) catchingUp = setTimeout(refreshSoon, FIRST_GAP.closedAfter);
      else if (isFollowing) refreshSoon();
      return () => {};
    }),
    liveCalendarSocket.onMessage((message) => {
      const isLate = hasMissedBeats(message);
      if (message.payload.table === 'businesses') calendarProviderSettingsStore.invalidateCache();
      if (message.payload.table === 'closedDates') forgetClosedDates();
      if (isLate || isChange(message)) refreshSoon();
    }),
  ];
  isFollowing = true;
  return () => {
    clearTimeout(catchingUp);
    refreshSoon.abort();
    stops.forEach((stop) => stop());
  };
}
