// Builds what the drawers send to the server from what they have read.
import { BOOKING_TIME_SEGMENT_TYPE } from '#src/appointments/wire.ts';
import type { TimeSegmentType } from '#src/catalog/wire.ts';
import { UnreachableCaseError } from '#src/core/values/checks.ts';
import type { AppointmentRecurrence } from '#src/appointments/shared/AppointmentSummary.ts';
import type { BookingSequence, BookingTimeSegment, SmartIncrease } from './BookingItem.ts';

/** The pickers' id for "no resource". */
export const NO_RESOURCE_ID = 'no-resource';

/**
 * Null, undefined, an empty id and the pickers' "no resource" all become undefined, so a result
 * that is set names a resource: "3" stays "3", "no-resource" doesn't. Comparing with the constant
 * is necessary because it is itself a non-empty string.
 */
export const resourceIdOrNothing = (id: string | null | undefined) =>
  id && id !== NO_RESOURCE_ID ? id : undefined;

type Rule = BookingSequence['attributes'];

/**
 * Keyed by any string, so a lookup can miss; the mapper below then uses weekly.
 */
const INTERVAL_BASES: Record<string, Rule['intervalBase']> = {
  DAILY: 'daily',
  WEEKLY: 'weekly',
  MONTHLY: 'monthly',
};

/**
 * Sets all three fields in each case, with null for those that don't apply. No end condition, or
 * one of another type, means that the series is ongoing.
 */
function toEnd(
  end: AppointmentRecurrence['endCondition'],
): Pick<Rule, 'endType' | 'endDate' | 'occurrences'> {
  if (end?.__typename === 'AppointmentsManager_RecurrenceEndByDate')
    return { endType: 'by_date', endDate: end.endsAt, occurrences: null };
  if (end?.__typename === 'AppointmentsManager_RecurrenceEndByOccurrences')
    return { endType: 'by_occurrences', endDate: null, occurrences: end.occurrences };
  return { endType: 'ongoing', endDate: null, occurrences: null };
}

export function mapRecurrenceToBookingSequence(
  recurrence: AppointmentRecurrence | null | undefined,
): BookingSequence | null {
  // No recurrence gives null, which is how `AppointmentDetails` holds an appointment without a
  // series.
  if (!recurrence) return null;
  const { id, intervalBase, intervalMultiplier, endCondition } = recurrence;
  return {
    id,
    type: 'booking-sequences',
    attributes: {
      intervalBase: INTERVAL_BASES[intervalBase] ?? 'weekly',
      intervalMultiplier,
      ...toEnd(endCondition),
    },
  };
}

/**
 * Tests for null and undefined rather than for truthiness, so any other value is passed on as it
 * is.
 */
export const mapPaidPlanInstance = ({ paidPlanInstanceId }: { paidPlanInstanceId?: string | null }) =>
  paidPlanInstanceId === undefined || paidPlanInstanceId === null ? undefined : { paidPlanInstanceId };

const VALUE_TYPES = { percentage: 'PERCENTAGE', fixed: 'FIXED' } as const;

export interface PriceAdjustment {
  id: string | number;
  amount: string | number;
  origin: string;
  originValue: string | number;
  originValueType: keyof typeof VALUE_TYPES;
  dealVersionId?: string | number | null;
}

/**
 * Throws for a key that the table lacks, because a value at run time may lie outside its type and
 * undefined would otherwise be sent on unnoticed. `Object.hasOwn` keeps inherited names such as
 * "toString" from counting as entries.
 */
function translate<Key extends string, Value>(table: Record<Key, Value>, key: Key): Value {
  if (!Object.hasOwn(table, key)) throw new UnreachableCaseError(key as never);
  return table[key];
}

/**
 * Anything but a smart increase gives undefined, as does a missing adjustment. `originValue`
 * becomes `value`, and the adjustment's own id stands in when `dealVersionId` is null or
 * undefined: id 7, amount 5 and a fixed value of 10 become "7", "5", "10" and `FIXED`.
 */
export function mapSmartIncreaseAdjustment(
  adjustment: PriceAdjustment | null | undefined,
): SmartIncrease | undefined {
  if (adjustment?.origin !== 'smart_increase') return undefined;
  return {
    value: String(adjustment.originValue),
    amount: String(adjustment.amount),
    dealVersionId: String(adjustment.dealVersionId ?? adjustment.id),
    origin: 'SMART_INCREASE',
    type: translate(VALUE_TYPES, adjustment.originValueType),
  };
}

interface ServiceDurationSegment {
  durationType: TimeSegmentType;
  minDurationInSeconds: number;
  sortingId: number;
  isMainServicingTime: boolean;
}

/**
 * The shortest length becomes the segment's duration, and `maxDurationInSeconds` stays unset. An
 * unknown type throws in `translate`.
 */
export const mapDurationSegment = (segment: ServiceDurationSegment): BookingTimeSegment => ({
  type: translate(BOOKING_TIME_SEGMENT_TYPE, segment.durationType),
  durationInSeconds: segment.minDurationInSeconds,
  sortingId: segment.sortingId,
  isMainServicingTime: segment.isMainServicingTime,
});
