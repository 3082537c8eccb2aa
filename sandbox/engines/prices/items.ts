// From the catalog to the lines of a cart.
import { isOfferedAt, offerOf, offersOfBundle } from '#sandbox/engines/menu/offers.ts';
import type { BookedAddOn } from '#sandbox/model/appointments.ts';
import type { Bundle } from '#sandbox/model/catalog.ts';
import type { Scope } from '#sandbox/model/deals.ts';
import type { Cart, Discount, Item, Tax } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { rulesIn } from '#src/localisation/places/placeRules.ts';
import { isPositive, readQuantity, refusedOrder } from './amounts.ts';
import { isPaidAhead } from './ledgers.ts';

/**
 * A business without selling settings counts as one whose prices include tax.
 */
const pricesIncludeTaxIn = (tables: Tables, businessId: string): boolean =>
  tables.sellingSettings.get(businessId)?.pricesIncludeTax ?? true;

/**
 * A cart without an id or lines. The currency's decimal places are fixed here, and the item
 * builders round list prices to them.
 */
export function emptyCart(tables: Tables, locationId: string, clientId: string | null = null): Cart {
  const { businessId } = tables.locations.need(locationId);
  return {
    id: null,
    businessId,
    locationId,
    clientId,
    places: placesOf(tables.businesses.need(businessId).currencyCode),
    pricesIncludeTax: pricesIncludeTaxIn(tables, businessId),
    items: [],
    discounts: [],
    serviceCharges: [],
    tips: [],
  };
}

/** A single rate, or the members of a group. */
export function taxesOfRate(tables: Tables, taxRateId: string | null | undefined): Tax[] {
  const found = tables.taxRates.get(taxRateId);
  // No rate, or one that isn't found, means no taxes.
  if (!found) return [];
  const { id, name, rate, memberIds, businessId } = found;
  // An entry without a name or a rate of its own is a group. Its members are resolved the same
  // way, so groups within groups end up in one flat list.
  if (!name || !rate) return memberIds.flatMap((member) => taxesOfRate(tables, member));
  // Needs both: prices that include tax, and a country whose rules put the tax on the whole price.
  // Otherwise the field is left out altogether instead of being false.
  const isOnWholePrice =
    pricesIncludeTaxIn(tables, businessId) &&
    rulesIn(tables.businesses.need(businessId).countryCode).isTaxOnWholePrice;
  return [{ id, name, rate, ...(isOnWholePrice && { isOnWholePrice }) }];
}

function taxesOf(tables: Tables, { locationId, items }: Cart, item: Item): Tax[] {
  const selling = tables.locationSelling.get(locationId);
  // `in` tells an entry of null from no entry. A location that is set to null has no tax, while a
  // location that isn't listed falls back to the usual rate.
  const at = (own: Record<string, string | null>, usual: string | null | undefined) =>
    taxesOfRate(tables, locationId in own ? own[locationId] : usual);
  if (item.type === 'PRODUCT')
    return at(tables.products.need(item.catalogId).taxRateIds, selling?.defaultProductTaxRateId);
  // An entry for this location decides even if its rate is null: the add-on then has no tax and
  // doesn't follow its service.
  const ownRate =
    item.type === 'SERVICE_ADD_ON' &&
    tables.addOns.get(item.catalogId)?.itemLocationTaxRates?.find((rate) => rate.locationId === locationId);
  if (ownRate) return taxesOfRate(tables, ownRate.taxRateId);
  // An add-on without a tax of its own is taxed as its service is.
  const sold = items.find(({ id }) => id === item.parent?.id) ?? item;
  // Other types keep the taxes that they came with. So does an add-on whose service isn't among
  // the items, as it then stands for itself here.
  if (sold.type !== 'SERVICE_PRICING_LEVEL') return item.taxes;
  const service = tables.services.need(tables.pricingLevels.need(sold.catalogId).serviceId);
  return at(service.taxRateIds, selling?.defaultServiceTaxRateId);
}

/** Applies the current taxes to a cart. Visits that are paid ahead keep theirs. */
export const withTaxes = <Given extends Cart>(tables: Tables, cart: Given): Given => ({
  ...cart,
  pricesIncludeTax: pricesIncludeTaxIn(tables, cart.businessId),
  items: cart.items.map((item) =>
    item.booked && isPaidAhead(tables, item.booked.appointmentId)
      ? item
      : { ...item, taxes: taxesOf(tables, cart, item) },
  ),
});

/** Ids are only unique among things of the same type. */
export const isSameItem = (
  a: Pick<Item, 'type' | 'catalogId'>,
  b: Pick<Item, 'type' | 'catalogId'>,
): boolean => a.type === b.type && a.catalogId === b.catalogId;

/**
 * A list that is null sets no limit, while an empty one matches nothing. Add-ons aren't listed in
 * a scope, so they count only when `pricingLevelIds` is null. Types other than products, add-ons
 * and services are never in scope.
 */
export function isInScope(
  { pricingLevelIds, productIds }: Scope,
  { type, catalogId }: Pick<Item, 'type' | 'catalogId'>,
): boolean {
  if (type === 'PRODUCT') return productIds?.includes(catalogId) ?? true;
  if (type === 'SERVICE_ADD_ON') return pricingLevelIds === null;
  return type === 'SERVICE_PRICING_LEVEL' && (pricingLevelIds?.includes(catalogId) ?? true);
}

/** The bundle of the menu that a service was taken with. */
export const bundleIdOf = (
  tables: Tables,
  { businessId }: Pick<Cart, 'businessId'>,
  { bundleItemId }: Pick<Item, 'bundleItemId'>,
) => tables.bundlesOf(businessId).find(({ items }) => items.some(({ id }) => id === bundleItemId))?.id ?? '';

/**
 * What the lines built here start from. Spreading it copies only references, so new lines share
 * the two arrays: replace `discounts` and `taxes`, and don't push to them.
 */
export const PLAIN = {
  description: '',
  color: null,
  quantity: 1,
  merchantId: null,
  priceType: 'FIXED',
  increase: null,
  manualPrice: null,
  discounts: [],
  taxes: [],
} satisfies Partial<Item>;

export interface Wanted {
  /** The id that the line gets. */
  id: string;
  /**
   * The id of a pricing level, an add-on or a product, depending on which function gets it.
   */
  catalogId: string;
  employeeId: string | null;
  /**
   * One if left out or null. `serviceItem` doesn't read it: a service line has a quantity of 1.
   */
  quantity?: number | null;
}

const notOnSale = (name: string) => refusedOrder('ITEM_UNAVAILABLE', `${name} isn’t sold at this location.`);

export function serviceItem(tables: Tables, cart: Cart, { id, catalogId, employeeId }: Wanted): Item {
  const level = tables.pricingLevels.need(catalogId);
  const service = tables.services.need(level.serviceId);
  // Catalog ids are looked up across businesses, so the owner has to be compared with the cart's
  // business.
  if (service.businessId !== cart.businessId) throw notOnSale(catalogId);
  const { price, priceType, durationInSeconds } = offerOf(level, { employeeId, locationId: cart.locationId });
  // A level named "Long" of the service "Cut" becomes "Cut - Long". A level without a name, or
  // with the service's name, adds nothing.
  const hasOwnName = level.name && level.name !== service.name;
  return {
    ...PLAIN,
    id,
    type: 'SERVICE_PRICING_LEVEL',
    catalogId,
    name: hasOwnName ? `${service.name} - ${level.name}` : service.name,
    description: describeLength(durationInSeconds),
    color: tables.serviceGroups.need(service.groupId).appointmentColor,
    employeeId,
    listPrice: roundAmount(price, cart.places),
    priceType,
  };
}

export function describeLength(seconds: number): string {
  // 5400 seconds give 1 hour and 1800 / 60 = 30 minutes, so "1 hr, 30 min". Parts that are 0 drop
  // out: 3600 gives "1 hr", and 0 gives an empty text.
  const [hours, minutes] = [Math.floor(seconds / 3600), Math.round((seconds % 3600) / 60)];
  return [hours && `${hours} hr`, minutes && `${minutes} min`].filter(Boolean).join(', ');
}

export function addOnItem(
  tables: Tables,
  cart: Cart,
  service: Item,
  wanted: Omit<Wanted, 'employeeId'>,
): Item {
  const addOn = tables.addOns.need(wanted.catalogId);
  if (addOn.businessId !== cart.businessId) throw notOnSale(wanted.catalogId);
  // Hands the catalog's current name, price and duration to the function that also builds booked
  // add-ons, so both kinds of line look alike.
  return bookedAddOnItem(tables, cart, service, wanted.id, { ...addOn, quantity: wanted.quantity ?? 1 });
}

/** The catalog may have lost it since. */
export function bookedAddOnItem(
  tables: Tables,
  cart: Cart,
  service: Item,
  id: string,
  addOn: BookedAddOn,
): Item {
  // Only these two switches come from the catalog. If the add-on or its group is gone, the line is
  // still built from `addOn`, but inherits nothing from its service.
  const { discountEnabled, membershipEnabled } =
    tables.addOnGroups.get(tables.addOns.get(addOn.id)?.groupId) ?? {};
  // Color and employee follow the service. `parent.id` has to match the service's line in the
  // cart, since `taxesOf` and `refuseUnlessOnSale` find the service through it.
  return {
    ...PLAIN,
    id,
    type: 'SERVICE_ADD_ON',
    catalogId: addOn.id,
    name: addOn.name,
    description: describeLength(addOn.durationInSeconds),
    color: service.color,
    quantity: readQuantity(addOn.quantity),
    employeeId: service.employeeId,
    listPrice: roundAmount(addOn.price, cart.places),
    parent: {
      id: service.id,
      inherited: [
        ...(discountEnabled ? (['PREDEFINED'] as const) : []),
        ...(membershipEnabled ? (['PAID_PLAN_INSTANCE'] as const) : []),
      ],
    },
  };
}

export function productItem(
  tables: Tables,
  cart: Cart,
  { id, catalogId, employeeId, quantity }: Wanted,
): Item {
  const product = tables.products.need(catalogId);
  if (product.businessId !== cart.businessId) throw notOnSale(catalogId);
  // The quantity is 1 if none is given, and a product whose brand isn't found gets an empty
  // description.
  return {
    ...PLAIN,
    id,
    type: 'PRODUCT',
    catalogId,
    name: product.name,
    description: tables.productBrands.get(product.brandId)?.name ?? '',
    quantity: readQuantity(quantity ?? 1),
    employeeId,
    listPrice: roundAmount(product.retailPrice, cart.places),
  };
}

/** For what is added now. What was booked is sold even when the menu has lost it since. */
export function refuseUnlessOnSale(tables: Tables, { locationId, items }: Cart, item: Item) {
  const serviceOf = ({ catalogId }: Item) =>
    tables.services.need(tables.pricingLevels.need(catalogId).serviceId);
  // Each type is settled by its own rule, and what reaches the end is treated as a service. An
  // add-on therefore needs its service in the cart first: without it, its id would be looked up as
  // a pricing level.
  const isOnSale = () => {
    if (item.type === 'PACKAGE') {
      const { locationIds } = tables.packageTemplates.need(item.catalogId);
      // An empty list of locations means that the package is sold at all of them.
      return !locationIds.length || locationIds.includes(locationId);
    }
    if (['GIFT_CARD', 'VOUCHER', 'MEMBERSHIP'].includes(item.type)) return true;
    if (item.type === 'PRODUCT') {
      const { salesEnabled, deletedAt } = tables.products.need(item.catalogId);
      return salesEnabled && !deletedAt;
    }
    const parent = items.find(({ id }) => id === item.parent?.id);
    // An add-on is on sale if its group is among those of the service it goes with.
    if (parent) return serviceOf(parent).addOnGroupIds.includes(tables.addOns.need(item.catalogId).groupId);
    return !tables.pricingLevels.need(item.catalogId).deletedAt && isOfferedAt(serviceOf(item), locationId);
  };
  if (!isOnSale()) throw notOnSale(item.name);
}

/** A service at its share of a bundle's price: the difference to its own price is a discount. */
export function inBundle(
  item: Item,
  bundle: Pick<Bundle, 'id' | 'name'>,
  share: string,
  places: number,
): Item {
  // With a list price of 50 and a share of 40, the line stays at 50 and gets a discount of 10.
  const value = roundAmount(subtractAmounts(item.listPrice, share), places);
  // A share that isn't below the list price leaves nothing to take off. With 30 and a share of 35,
  // the difference is -5, so the line is simply listed at 35.
  if (!isPositive(value)) return { ...item, listPrice: roundAmount(share, places) };
  const discount: Discount = { id: bundle.id, type: 'BUNDLE', name: bundle.name, valueType: 'FIXED', value };
  return { ...item, discounts: [discount] };
}

/** `wanted` has the same order as the bundle's items. */
export function bundleItems(
  tables: Tables,
  cart: Cart,
  bundle: Bundle,
  wanted: readonly Omit<Wanted, 'catalogId'>[],
): Item[] {
  const { locationId, places } = cart;
  const employeeIds = wanted.map(({ employeeId }) => employeeId);
  // Offers and `wanted` are matched by position, so `wanted` needs an entry for each offer. The
  // employees go along in that same order.
  return offersOfBundle(tables, bundle, { employeeIds, locationId }).map((offer, index) => {
    // Built as a normal service first, at its own price, which `inBundle` then needs to work out
    // the difference.
    const item = serviceItem(tables, cart, { ...wanted[index]!, catalogId: offer.pricingLevelId });
    return {
      ...inBundle(item, bundle, offer.price, places),
      bundleItemId: offer.bundleItemId,
      bundleKey: wanted[0]!.id,
    };
  });
}
