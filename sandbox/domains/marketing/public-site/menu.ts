// What clients choose from the menu: in which order, at which price.
import type { BundlePart } from '#sandbox/engines/prices/appointmentCart.ts';
import type { OnlineOffer } from '#sandbox/engines/calendar/onlineOffers.ts';
import type { BookedAddOn } from '#sandbox/model/appointments.ts';
import type { Bundle } from '#sandbox/model/catalog.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';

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

/** Counts only reviews of visits with this person. */
export function ratingOf(tables: Tables, { id }: Employee) {
  const visits = new Set(tables.bookingsOfEmployee(id).map(({ appointmentId }) => appointmentId));
  const ratings = [...visits].flatMap((visit) =>
    tables.reviewsOfAppointment(visit).map(({ rating }) => rating),
  );
  return ratings.length ? ratings.reduce((sum, rating) => sum + rating) / ratings.length : null;
}
