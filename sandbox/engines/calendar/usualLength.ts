import { offerOf, type OfferedBy } from '#sandbox/engines/menu/offers.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Segment } from '#sandbox/model/catalog.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { withAddOnTime } from '#sandbox/engines/menu/segments.ts';

type Service = Pick<Booking, 'pricingLevelId' | 'employeeId' | 'locationId' | 'segments' | 'addOns'>;

const lengths = (segments: readonly Segment[]) => segments.map(({ durationInSeconds }) => durationInSeconds);

export const isSameLength = (these: readonly Segment[], those: readonly Segment[]) =>
  deepEqual(lengths(these), lengths(those));

const usualWith = (tables: Tables, { pricingLevelId, addOns }: Service, by: OfferedBy) =>
  withAddOnTime(offerOf(tables.pricingLevels.need(pricingLevelId), by).segments, addOns);

/** Whether a service takes as long as it always does with this person. Otherwise somebody has set its length. */
export const hasUsualLength = (tables: Tables, service: Service) =>
  isSameLength(service.segments, usualWith(tables, service, service));

/** How long a service takes with somebody else, or elsewhere: as long as they need, unless somebody has set its length. */
export function segmentsWith(
  tables: Tables,
  service: Service,
  { employeeId, locationId }: Pick<Booking, 'employeeId' | 'locationId'>,
): Segment[] {
  const isSame = employeeId === service.employeeId && locationId === service.locationId;
  return isSame || !hasUsualLength(tables, service)
    ? service.segments
    : usualWith(tables, service, { employeeId, locationId });
}
