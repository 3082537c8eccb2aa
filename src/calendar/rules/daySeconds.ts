/** The length of the clock's day, whatever the clocks do in it. */
export const DAY_SECONDS = 86_400;
/** Events move and grow in steps of five minutes. */
export const MINIMUM_TIME_STEP = 300;
/** The longest that a booking can be drawn out to. */
export const MAXIMUM_BOOKING_EXTEND = 43_200;

/** The slots of a day: one row each in the grid. */
export const getDayIntervals = (timelineInterval: number) =>
  Array.from({ length: Math.ceil(DAY_SECONDS / timelineInterval) }, (_, index) => {
    const seconds = index * timelineInterval;
    return { seconds, hourStart: seconds % 3600 === 0 };
  });

/** How far down the day a reading of the business's clock lies: 14:00 is 14/24, on the days of a clock change, too. */
export const getDayFraction = (secondsOfDay: number) => secondsOfDay / DAY_SECONDS;

/** The clock's reading there, in seconds after midnight. */
export const dayFractionToTime = (fraction: number) => Math.round(fraction * DAY_SECONDS);

/** The step in which a fraction lies: a click takes the slot under the pointer. What is moved goes to the nearest one. */
export function snapDayFraction(fraction: number, step: number, { toNearest = false } = {}): number {
  const steps = (fraction * DAY_SECONDS) / step;
  // A fraction that was a whole step before may have lost a little on the way.
  return getDayFraction((toNearest ? Math.round(steps) : Math.floor(steps + 1e-6)) * step);
}

/** 23:55. */
export const BLOCKED_TIME_LATEST_END = DAY_SECONDS - MINIMUM_TIME_STEP;
