import type { BookedAddOn } from '#sandbox/model/appointments.ts';
import type { Segment } from '#sandbox/model/catalog.ts';

/** How long a booking, or a part of it, takes in seconds. */
export const lengthOf = (segments: readonly Segment[]) =>
  segments.reduce((sum, segment) => sum + segment.durationInSeconds, 0);

export const addOnTimeOf = (addOns: readonly BookedAddOn[] = []) =>
  addOns.reduce((sum, { durationInSeconds, quantity }) => sum + durationInSeconds * quantity, 0);

/** Add-ons are done in the main servicing time. */
export const withAddOnTime = (segments: readonly Segment[], addOns?: readonly BookedAddOn[]): Segment[] =>
  segments.map((segment) =>
    segment.isMainServicingTime
      ? { ...segment, durationInSeconds: segment.durationInSeconds + addOnTimeOf(addOns) }
      : segment,
  );
