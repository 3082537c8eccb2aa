// What a client may book online, and with whom.
import { shownTeamAt } from '#sandbox/domains/marketing/online-profiles/profiles.ts';
import { canBeBookedOnline } from '#sandbox/engines/visits/freeTimes.ts';
import { isOfferedAt, offerOf } from '#sandbox/engines/prices/offers.ts';
import type { BundlePart } from '#sandbox/engines/prices/appointmentCart.ts';
import type { BookedAddOn } from '#sandbox/model/appointments.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { Bundle, PricingLevel, Service } from '#sandbox/model/catalog.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';

export interface OnlineOffer {
  service: Service;
  level: PricingLevel;
  /** The name of the service, with the variant's if there are several. */
  name: string;
  providers: Employee[];
  price: string;
  priceType: PricingLevel['priceType'];
  durationInSeconds: number;
}

export interface ChosenOffer extends OnlineOffer {
  bundle?: BundlePart;
  addOns?: readonly BookedAddOn[];
  /** Because another service suggests it. */
  percentOff?: number;
}

/** The services of a bundle, if clients can book all of them. */
export function partsOf(
  bundle: Bundle | undefined,
  offers: readonly OnlineOffer[],
  key: string,
): ChosenOffer[] {
  if (!bundle || bundle.archived || !bundle.onlineBookingEnabled) return [];
  const parts = bundle.items.flatMap(({ id: itemId, pricingLevelId }) => {
    const offer = offers.find(({ level }) => level.id === pricingLevelId);
    return offer ? { ...offer, bundle: { key, bundleId: bundle.id, itemId } } : [];
  });
  return parts.length === bundle.items.length ? parts : [];
}

/** What a service suggests is cheaper together with it. Nothing suggests what was chosen before. */
export const atSuggestedPrice = (chosen: readonly ChosenOffer[]): ChosenOffer[] =>
  chosen.map((offer, index) => {
    const suggestions = chosen
      .slice(0, index)
      .flatMap(({ service, bundle }) => (bundle ? [] : (service.upselling ?? [])))
      .filter(({ selectedServices }) => selectedServices.includes(offer.service.id));
    const percentOff = Math.max(0, ...suggestions.map(({ discountValue }) => Number(discountValue)));
    return percentOff && !offer.bundle ? { ...offer, percentOff } : offer;
  });

/**
 * The salon decides the order of some services. The others keep their places, and so does a bundle, which has an order
 * of its own.
 */
export function inBookingSequence(chosen: readonly ChosenOffer[]): ChosenOffer[] {
  const placeOf = ({ service, bundle }: ChosenOffer) => (bundle ? null : (service.bookingSortingId ?? null));
  const ordered = chosen
    .filter((offer) => placeOf(offer) !== null)
    .toSorted((a, b) => placeOf(a)! - placeOf(b)!);
  return chosen.map((offer) => (placeOf(offer) === null ? offer : ordered.shift()!));
}

/** In the order of the menu. */
export function offersAt(tables: Tables, location: Location, employeeId?: string | null): OnlineOffer[] {
  const team = shownTeamAt(tables, location).filter(({ id }) => !employeeId || id === employeeId);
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
      if (service.employeeRequired && !providers.length) return [];
      const levels = tables.pricingLevelsOf(service.id).filter(({ deletedAt }) => !deletedAt);
      return levels.map((level) => {
        const { price, priceType, durationInSeconds } = offerOf(level, {
          employeeId,
          locationId: location.id,
        });
        const name = levels.length > 1 ? `${service.name}, ${level.name}` : service.name;
        return { service, level, name, providers, price, priceType, durationInSeconds };
      });
    });
}

/** Counts only reviews of visits with this person. */
export function ratingOf(tables: Tables, { id }: Employee) {
  const visits = new Set(tables.bookingsOfEmployee(id).map(({ appointmentId }) => appointmentId));
  const ratings = [...visits].flatMap((visit) =>
    tables.reviewsOfAppointment(visit).map(({ rating }) => rating),
  );
  return ratings.length ? ratings.reduce((sum, rating) => sum + rating) / ratings.length : null;
}
