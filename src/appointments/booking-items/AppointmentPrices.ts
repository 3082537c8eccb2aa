/*
 * Works out a price for each item and add-on of the appointment in the drawer, and one total over
 * them. For an item, the price agreed at booking comes first, then the menu's offer; a part of a
 * bundle gets its share of the bundle's price instead. A line whose price can't be found stays in
 * `lines` as undefined and withholds the total, so that a partial sum isn't returned as the whole.
 */
import { useAppointmentDrawer } from '#src/appointments/shared/AppointmentDrawerContext.ts';
import type { BookingItem } from '#src/appointments/shared/BookingItem.ts';
import { PRICE_TYPE, type PriceType } from '#src/core/wire.ts';
import { addAmounts, multiplyAmount } from '#src/localisation/money/money.ts';
import { getBundlePrices, getOffer, useMenu } from './menu.ts';
import { getBookingItemAddOnRef } from './serviceAddOns.ts';

export interface LinePrice {
  price: string;
  priceType: PriceType;
  strikeThroughPrice?: string;
}

/** All that the drawer's views know of money, wherever it is calculated. */
export interface AppointmentPrices {
  /** By an item's key or an add-on's reference; missing while it isn't known. */
  lines: Readonly<Record<string, LinePrice | undefined>>;
  total?: LinePrice;
}

/**
 * A missing employee counts as null here. Without `booked` the left side is undefined, which isn't
 * null, so a new item doesn't match even when it has no employee.
 */
const isAsBooked = ({ booked, employeeId, packageInstanceId }: BookingItem) =>
  booked?.employeeId === (employeeId ?? null) && booked.isInPackage === Boolean(packageInstanceId);

function priceOf(
  item: BookingItem,
  items: readonly BookingItem[],
  locationId: string,
): LinePrice | undefined {
  const { packageInstanceId, packageVersionId, booked } = item;
  const parts = packageInstanceId
    ? items.filter((part) => part.packageInstanceId === packageInstanceId)
    : [item];
  // One changed part of a bundle fails this check for all its parts, so the bundle is priced anew
  // as a whole and doesn't mix agreed shares with current ones.
  if (booked && parts.every(isAsBooked)) return { price: booked.price, priceType: booked.priceType };
  const offer = getOffer(item.servicePricingLevelId, { employeeId: item.employeeId, locationId });
  if (!offer) return undefined;
  const { price, priceType } = offer;
  if (!packageVersionId) return { price, priceType };
  const employeeOf = (id: string) => parts.find(({ packageItemId }) => packageItemId === id)?.employeeId;
  const share = getBundlePrices(packageVersionId, employeeOf, locationId)[item.packageItemId!];
  return share === undefined ? undefined : { price: share, priceType, strikeThroughPrice: price };
}

/** The catalog's prices, and for what is booked already those that were agreed. */
export function useAppointmentPrices(): AppointmentPrices {
  const { appointmentDetails, locationId } = useAppointmentDrawer();
  const items = appointmentDetails.bookingItems;
  useMenu();
  const entries = items.flatMap((item) => [
    [item.key, priceOf(item, items, locationId)] as const,
    ...(item.serviceAddOns ?? []).map(({ id, price, quantity }) => {
      // `price` is for one unit, so an add-on of 5.00 taken twice makes a line of 10.
      const line: LinePrice = { price: multiplyAmount(price, quantity), priceType: PRICE_TYPE.FIXED };
      return [getBookingItemAddOnRef(item.key, id), line] as const;
    }),
  ]);
  // Lines without a price drop out here, so `known` being shorter than `entries` is the sign that
  // something is missing.
  const known = entries.flatMap(([, line]) => line ?? []);
  // A single "starts at" line makes the total one too, since the sum can be no firmer than its
  // parts.
  const mayRise = known.some(({ priceType }) => priceType === PRICE_TYPE.STARTS_AT);
  const total = {
    price: addAmounts(...known.map(({ price }) => price)),
    priceType: mayRise ? PRICE_TYPE.STARTS_AT : PRICE_TYPE.FIXED,
  };
  return { lines: Object.fromEntries(entries), total: known.length === entries.length ? total : undefined };
}
