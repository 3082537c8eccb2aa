import { Temporal } from '#src/core/dates/temporal.ts';

/** Only a visit that has begun can be a no-show. */
export const hasBegun = (start: string, now: number) => Temporal.Instant.from(start).epochMilliseconds <= now;
