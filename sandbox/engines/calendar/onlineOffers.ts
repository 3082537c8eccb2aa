// What clients can book without asking the team, and with whom.
import { isOfferedAt, offerOf } from '#sandbox/engines/menu/offers.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { PricingLevel, Service } from '#sandbox/model/catalog.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { canBeBookedOnline } from './freeTimes.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { shownTeamAt } from './shownTeam.ts';

/**
 * One entry stands for one pricing level, so a service with three levels that aren't deleted gives
 * three offers with the same `service` and `providers`.
 */
export interface OnlineOffer {
  service: Service;
  level: PricingLevel;
  /** The name of the service, with the variant's if there are several. */
  name: string;
  /**
   * Empty only for a service that doesn't require an employee.
   */
  providers: Employee[];
  price: string;
  priceType: PricingLevel['priceType'];
  /** Without blocked time, which clients don't see. */
  durationInSeconds: number;
}

/** In the order of the menu. */
export function offersAt(tables: Tables, location: Location, employeeId?: string | null): OnlineOffer[] {
  // Null, undefined and an empty id all keep the whole team.
  const team = shownTeamAt(tables, location).filter(({ id }) => !employeeId || id === employeeId);
  // Maps each group to its place in the menu. A service whose group isn't found sorts as if that
  // place were 0.
  const groups = new Map(
    tables.serviceGroupsOf(location.businessId).map((group) => [group.id, group.sortingId]),
  );
  return tables
    .servicesOf(location.businessId)
    .filter(
      (service) =>
        service.onlineBookingEnabled &&
        !service.isDeleted &&
        isOfferedAt(service, location.id) &&
        canBeBookedOnline(tables, service, location.id),
    )
    .toSorted(
      (a, b) => (groups.get(a.groupId) ?? 0) - (groups.get(b.groupId) ?? 0) || a.sortingId - b.sortingId,
    )
    .flatMap((service) => {
      const providers = team.filter(({ serviceIds }) => serviceIds.includes(service.id));
      // With an `employeeId` this also drops what that person doesn't provide, as `team` then
      // holds nobody else.
      if (service.employeeRequired && !providers.length) return [];
      const levels = tables.pricingLevelsOf(service.id).filter(({ deletedAt }) => !deletedAt);
      return levels.map((level) => {
        // The same employee and location decide price and length, so the two belong to one
        // another.
        const { price, priceType, segments } = offerOf(level, {
          employeeId,
          locationId: location.id,
        });
        // Deleted levels are already gone here, so a service with one remaining level goes by its
        // own name alone.
        const name = levels.length > 1 ? `${service.name}, ${level.name}` : service.name;
        const durationInSeconds = lengthOf(segments.filter(({ type }) => type !== 'BLOCKED'));
        return { service, level, name, providers, price, priceType, durationInSeconds };
      });
    });
}
