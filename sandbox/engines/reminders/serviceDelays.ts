// How long after each service its clients are asked to come back.
import type { Tables } from '#sandbox/world/tables.ts';
import { DELAY_UNIT, FIRST_SERVICE_DELAY, type ServiceDelayFields } from '#src/communication/wire.ts';

export function delayOf(tables: Tables, serviceId: string): ServiceDelayFields {
  const { enabled, delayValue, delayUnit } = tables.serviceDelays.get(serviceId) ?? FIRST_SERVICE_DELAY;
  return { enabled, delayValue, delayUnit };
}

const daysIn = ({ delayValue, delayUnit }: ServiceDelayFields) =>
  delayUnit === DELAY_UNIT.Weeks ? delayValue * 7 : delayValue;

/** The different ones that a business has, in days. */
export const delaysOf = (tables: Tables, businessId: string) => [
  ...new Set(
    tables
      .servicesOf(businessId)
      .map(({ id }) => delayOf(tables, id))
      .filter(({ enabled }) => enabled)
      .map(daysIn),
  ),
];

/** The services of a visit whose clients get a message after this many days, by name. */
export function bookedWithDelay(tables: Tables, appointmentId: string, days: number): string[] {
  const services = tables
    .bookingsOf(appointmentId)
    .map(({ pricingLevelId }) => tables.services.need(tables.pricingLevels.need(pricingLevelId).serviceId))
    .filter(({ id }) => {
      const delay = delayOf(tables, id);
      return delay.enabled && daysIn(delay) === days;
    });
  return [...new Set(services.map(({ name }) => name))];
}
