import type { Segment } from '#sandbox/model/catalog.ts';

/** How long a booking, or a part of it, takes in seconds. */
export const lengthOf = (segments: readonly Segment[]) =>
  segments.reduce((sum, segment) => sum + segment.durationInSeconds, 0);
