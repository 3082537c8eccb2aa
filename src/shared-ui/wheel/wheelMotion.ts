/**
 * Calculates the wheel's motion without touching the page: a tracker measures the speed during a
 * drag, and the offset and speed at its end give the resting row and the duration.
 */
export const ROW_HEIGHT = 56;
/** In seconds. */
export const SNAP_DURATION = 0.3;

const SAMPLE_MS = 30;
const PAUSE_MS = 100;

/** Measures the speed of a drag, in px per ms. */
export function createVelocityTracker(start: { offset: number; time: number }) {
  let reference = start;
  let movedAt = start.time;
  let velocity = 0;

  function sample(offset: number, time: number) {
    const elapsed = time - reference.time;
    if (elapsed <= 0) return;
    movedAt = time;
    velocity = elapsed > PAUSE_MS ? 0 : (offset - reference.offset) / elapsed;
    // Keeping the reference for at least 30 ms measures the speed over more than a tiny step.
    if (elapsed >= SAMPLE_MS) reference = { offset, time };
  }

  function read(offset: number, time: number) {
    if (time - movedAt > PAUSE_MS) return 0;
    if (offset !== reference.offset) sample(offset, time);
    return velocity;
  }

  return { sample, read };
}

/**
 * Without rows the upper limit is -56, and the outer `Math.max` turns it into 0.
 */
export const clampToRows = (offset: number, count: number) =>
  Math.max(0, Math.min(offset, (count - 1) * ROW_HEIGHT));

/** Where a released wheel stops, and after how many seconds. */
export function restingPlace(offset: number, velocity: number, count: number) {
  // A velocity of 2 gives a speed of 8: 320 px further in 0.8 s. The clamp shortens the way but
  // not the duration.
  const speed = 4 * velocity;
  const row = Math.round((offset + 40 * speed) / ROW_HEIGHT);
  return {
    target: clampToRows(row * ROW_HEIGHT, count),
    duration: Math.max(0.1 * Math.abs(speed), SNAP_DURATION),
  };
}
