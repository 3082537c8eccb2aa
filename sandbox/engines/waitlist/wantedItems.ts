// What an entry asks for, as the menu has it today.
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import { teamAt } from '#sandbox/engines/calendar/freeTimes.ts';
import { describePlace, describeService } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { isOfferedAt, offerOf, offersOfBundle } from '#sandbox/engines/menu/offers.ts';
import { isEmployedOn } from '#sandbox/engines/work/employment.ts';
import type { WaitlistEntry, WantedItem } from '#sandbox/model/waitlist.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { addAmounts, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';

/**
 * Turns what a waitlist entry asks for into current menu lines with prices and add-ons, and tells
 * which items can no longer be booked. currentItemsOf first drops the wish for employees who
 * aren't there on the preferred dates; resolveItem then fits the remaining wishes to the bundle's
 * present services and looks up levels, offers and add-ons. The bookable items, the client's text
 * and the entry's value build on that result, so an item marked as deleted disappears from all
 * three. Nothing is stored: each call reads the tables again.
 */
const LONG_AGO = new Date(0).toISOString();

/** A bundle may have other services by now: those that have stayed keep their wishes. */
function servicesOf(tables: Tables, { bundleId, services }: WantedItem) {
  // A copy, because splice takes each match out. If a bundle holds the same level twice, the first
  // takes the first wish and the second the next one, while the entry itself stays as it is.
  const left = [...services];
  return (
    tables.bundles.get(bundleId)?.items.map(({ pricingLevelId }) => {
      const at = left.findIndex((service) => service.pricingLevelId === pricingLevelId);
      return at < 0 ? { pricingLevelId, employeeId: null, addOns: [] } : left.splice(at, 1)[0]!;
    }) ?? services
  );
}

export function resolveItem(tables: Tables, item: WantedItem, locationId: string) {
  const bundle = tables.bundles.get(item.bundleId);
  const wanted = servicesOf(tables, item);
  const employeeIds = wanted.map(({ employeeId }) => employeeId);
  // The shares are read back by index below, so the employees must stay in the order of the wanted
  // services.
  const shares = bundle && offersOfBundle(tables, bundle, { employeeIds, locationId });
  const lines = wanted.map(({ pricingLevelId, employeeId, addOns }, index) => {
    const level = tables.pricingLevels.need(pricingLevelId);
    const service = tables.services.need(level.serviceId);
    const offer = offerOf(level, { employeeId, locationId });
    const hasLeftMenu = bundle?.archived || !isOfferedAt(service, locationId);
    // The level's own date comes first. An archived bundle marks all its lines, even if their
    // services are still offered; LONG_AGO only fills in when the service has no date.
    return {
      level,
      service,
      employeeId,
      offer,
      price: shares?.[index]!.price ?? offer.price,
      deletedAt: level.deletedAt ?? (hasLeftMenu ? (service.archivedAt ?? LONG_AGO) : null),
      addOns: addOns
        .map(({ id, quantity }) => ({ ...tables.addOns.need(id), quantity }))
        .filter(({ isDeleted, groupId }) => !isDeleted && service.addOnGroupIds.includes(groupId)),
    };
  });
  // One deleted line is enough: a bundle of three services with one gone isn't bookable.
  return { bundle, lines, isDeleted: lines.some(({ deletedAt }) => deletedAt) };
}

export type ResolvedItem = ReturnType<typeof resolveItem>;

/** Whoever asked for somebody who has left, or works elsewhere by now, is offered the times of the others. */
export function currentItemsOf(tables: Tables, { items, locationId, preferredTimes }: WaitlistEntry) {
  // Being employed on one of the preferred dates is enough. Without any dates the team is empty,
  // and nobody's wish for a person is kept.
  const team = teamAt(tables, locationId).filter(({ id }) =>
    preferredTimes.some(({ date }) => isEmployedOn(tables, id, date)),
  );
  const stillThere = (asked: string | null) => team.find(({ id }) => id === asked)?.id ?? null;
  return items.map(({ bundleId, services }) => {
    const wanted = services.map((one) => ({ ...one, employeeId: stillThere(one.employeeId) }));
    return resolveItem(tables, { bundleId, services: wanted }, locationId);
  });
}

export const bookableItemsOf = (tables: Tables, entry: WaitlistEntry) =>
  currentItemsOf(tables, entry).filter(({ isDeleted }) => !isDeleted);

/** What the client waits for, with whom and where. */
export function describeWish(tables: Tables, entry: WaitlistEntry, words: ClientWords): string {
  const services = bookableItemsOf(tables, entry)
    .flatMap(({ lines }) => lines)
    .map(({ level, employeeId }) => describeService(tables, { pricingLevelId: level.id, employeeId }, words));
  return [services.length > 0 && `${services.join(', ')}.`, describePlace(tables, entry.locationId)]
    .filter(Boolean)
    .join(' ');
}

/**
 * Rounded only once, after the sum: a price of 30 and two add-ons at 5 make 40.
 */
export const valueOf = (tables: Tables, entry: WaitlistEntry) =>
  roundAmount(
    addAmounts(
      ...bookableItemsOf(tables, entry)
        .flatMap(({ lines }) => lines)
        .flatMap(({ price, addOns }) => [
          price,
          ...addOns.map((addOn) => multiplyAmount(addOn.price, addOn.quantity)),
        ]),
    ),
    placesOf(tables.businesses.need(entry.businessId).currencyCode),
  );
