/** The length of a day on the clock, which stays the same when the clocks change. */
export const DAY_SECONDS = 86_400;
/** Events move and grow in steps of five minutes. */
export const MINIMUM_TIME_STEP = 300;
/** The longest that a booking can be extended to. */
export const MAXIMUM_BOOKING_EXTEND = 43_200;

/** The slots of a day: one row each in the grid. */
export const getDayIntervals = (timelineInterval: number) =>
  Array.from({ length: Math.ceil(DAY_SECONDS / timelineInterval) }, (_, index) => {
    const seconds = index * timelineInterval;
    return { seconds, hourStart: seconds % 3600 === 0 };
  });

/** The position of a time of day as a fraction of the day: 14:00 is 14/24, even on the day of a clock change. */
export const getDayFraction = (secondsOfDay: number) => secondsOfDay / DAY_SECONDS;

/** The time at that position, in seconds after midnight. */
export const dayFractionToTime = (fraction: number) => Math.round(fraction * DAY_SECONDS);

/**
 * The step that contains a fraction: a click takes the slot under the pointer. Dragged events go to the nearest step
 * instead.
 */
export function snapDayFraction(fraction: number, step: number, { toNearest = false } = {}): number {
  const steps = (fraction * DAY_SECONDS) / step;
  // Allows for rounding errors, so that a fraction made from a whole step gives that step again.
  return getDayFraction((toNearest ? Math.round(steps) : Math.floor(steps + 1e-6)) * step);
}

/** 23:55. */
export const BLOCKED_TIME_LATEST_END = DAY_SECONDS - MINIMUM_TIME_STEP;
