/*
 * Checks the wheel's arithmetic without a page: where a release stops, how fast a drag was, and
 * which offset belongs to a value.
 */
import { expect, test, vi } from 'vitest';
import { createVelocityTracker, restingPlace } from './wheelMotion.ts';
import { createPickerSelection } from './withPickerSelection.tsx';

// Held at 130, the nearest row is 2, as 130 / 56 is about 2.3, so the target is 112. With a
// velocity of 2, 320 px are added: 450 / 56 is about 8, and row 8 is at 448.
test.each([
  ['held, it snaps to the nearest row', 130, 0, 5, { target: 112, duration: 0.3 }],
  ['a flick goes 320 px further', 130, 2, 20, { target: 448, duration: 0.8 }],
  ['never past the last row', 130, 2, 5, { target: 224, duration: 0.8 }],
  ['never above the first', -80, 0, 5, { target: 0, duration: 0.3 }],
  ['without items it stays at the top', 40, 0, 0, { target: 0, duration: 0.3 }],
])('%s', (_, offset, velocity, count, place) => expect(restingPlace(offset, velocity, count)).toEqual(place));

// Samples are pairs of offset and time. In the second case 80 px in 40 ms give 2, and the other
// sample is skipped because no time has passed since.
test.each([
  [
    'a steady drag',
    [
      [40, 20],
      [80, 40],
    ],
    45,
    2,
  ],
  [
    'two samples in one millisecond',
    [
      [80, 40],
      [90, 40],
    ],
    40,
    2,
  ],
  [
    'held before the release',
    [
      [40, 20],
      [80, 40],
    ],
    200,
    0,
  ],
  [
    'held, with a last sample that was no reference',
    [
      [80, 40],
      [90, 45],
    ],
    200,
    0,
  ],
])('velocity: %s', (_, samples, releasedAt, velocity) => {
  const tracker = createVelocityTracker({ offset: 0, time: 0 });
  for (const [offset, time] of samples) tracker.sample(offset!, time!);
  expect(tracker.read(samples.at(-1)![0]!, releasedAt)).toBe(velocity);
});

test('an unknown value shows the first row; without items nothing is reported', () => {
  const told = vi.fn();
  createPickerSelection([]).scrollingComplete(0, 56, told);
  createPickerSelection([]).select('a', 56, told);
  expect(told).not.toHaveBeenCalled();
  createPickerSelection([{ value: 'a' }, { value: 'b' }]).select('z', 56, told);
  expect(told).toHaveBeenCalledExactlyOnceWith(0);
});
