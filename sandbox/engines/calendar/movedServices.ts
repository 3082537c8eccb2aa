import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import type { Booking } from '#sandbox/model/appointments.ts';

/** `start` counts from a day that all of them share. */
export interface Timed extends Pick<Booking, 'locationId' | 'segments'> {
  id: string;
  start: number;
}

/** When the client has to be there for each service: those that follow one another need only one arrival. */
function arrivalsIn(services: readonly Timed[]) {
  const arrivals = new Map<string, number>();
  let [arrival, end] = [0, -Infinity];
  for (const service of services.toSorted((a, b) => a.start - b.start)) {
    if (service.start > end) arrival = service.start;
    end = Math.max(end, service.start + lengthOf(service.segments));
    arrivals.set(service.id, arrival);
  }
  return arrivals;
}

const firstOf = (services: readonly Timed[]) => services.toSorted((a, b) => a.start - b.start)[0]!;

/**
 * What a save changes for a client who comes. `services` are the ids of those that move without the rest of the visit; a
 * service that only follows a longer one isn't among them.
 */
export function movedServices(before: readonly Timed[], after: readonly Timed[]) {
  const [first, former] = [firstOf(after), firstOf(before)];
  const startsElsewhen = first.start !== former.start || first.locationId !== former.locationId;
  const [arrivals, formerArrivals] = [arrivalsIn(after), arrivalsIn(before)];
  const kept = after.flatMap((now) => {
    const then = before.find(({ id }) => id === now.id);
    return then ? [{ now, then }] : [];
  });
  const moved = kept.filter(
    ({ now, then }) => now.start !== then.start && arrivals.get(now.id) !== formerArrivals.get(now.id),
  );
  const isOneArrival = new Set(arrivals.values()).size === 1;
  const isSameDistance = new Set(moved.map(({ now, then }) => now.start - then.start)).size === 1;
  const isWhole = moved.length === kept.length && (isOneArrival || isSameDistance);
  return {
    isMoved: startsElsewhen || moved.length > 0,
    services: isWhole ? [] : moved.map(({ now }) => now.id),
  };
}
