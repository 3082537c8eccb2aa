/*
 * Checks, in seconds, how blocked time counts towards the total and the clients' time, for one
 * list and for several.
 */
import { expect, test } from 'vitest';
import { TIME_SEGMENT_TYPE } from '#src/catalog/wire.ts';
import { calculateDurationsOfLists, calculateSegmentDurations } from './serviceTimeSegments.ts';

const { BlockedTime, ServicingTime } = TIME_SEGMENT_TYPE;
const blocked = (durationInSeconds: number) => ({ durationType: BlockedTime, durationInSeconds });
const servicing = (durationInSeconds: number) => ({ durationType: ServicingTime, durationInSeconds });

test.each([
  ['blocked time at both ends', [blocked(600), servicing(1800), blocked(300)], 2700, 1800],
  ['blocked time in between', [servicing(1800), blocked(600), servicing(900)], 3300, 3300],
  ['only blocked time', [blocked(600), blocked(300)], 900, 0],
])('%s', (_, segments, totalTime, clientTime) => {
  expect(calculateSegmentDurations(segments)).toEqual({ totalTime, clientTime });
});

test('each list has its own ends', () => {
  // Each list gives 2400 and 1800. Joined into one, the first blocked 600 would lie in between and
  // make the clients' time 4200.
  const list = [servicing(1800), blocked(600)];
  expect(calculateDurationsOfLists([list, list])).toEqual({ totalTime: 4800, clientTime: 3600 });
});
