// Which tips are offered where, and what they are a share of.
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { priceCart, type PricedCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Cart, ItemType } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { isPartOfPrice } from '#src/appointments/wire.ts';
import type { TipCalculationAttributes, TipSettingsAttributes } from '#src/checkout/wire.ts';

/**
 * Stands in for whatever a business has not set: tips are offered nowhere, but once they are,
 * everything counts towards them.
 */
const USUAL: TipSettingsAttributes = {
  percentageValues: [10, 15, 20],
  enabledAfterCheckout: false,
  enabledDuringCheckout: false,
  enabledInPointOfSale: false,
  includeServices: true,
  includeServiceAddOns: true,
  includeProducts: true,
  includeMemberships: true,
  includePackages: true,
  includeGiftCards: true,
  includeServiceCharges: true,
  includeDiscounts: true,
  includeTaxes: true,
};

/**
 * Stored settings win key by key. A business that has none gets the usual ones, as spreading
 * undefined adds nothing.
 */
export const workspaceTipSettings = (tables: Tables, businessId: string): TipSettingsAttributes => ({
  ...USUAL,
  ...tables.sellingSettings.get(businessId)?.tipping,
});

/**
 * A location's settings replace those of the workspace as a whole. They are not merged, so what is
 * stored for a location has to be complete.
 */
export const tipSettingsAt = (tables: Tables, place: Pick<Cart, 'businessId' | 'locationId'>) =>
  tables.locationSelling.get(place.locationId)?.tipping ?? workspaceTipSettings(tables, place.businessId);

/** Nobody tips on a fee. */
const COUNTED_BY: Partial<Record<ItemType, keyof TipCalculationAttributes>> = {
  SERVICE_PRICING_LEVEL: 'includeServices',
  SERVICE_ADD_ON: 'includeServiceAddOns',
  PRODUCT: 'includeProducts',
  MEMBERSHIP: 'includeMemberships',
  PACKAGE: 'includePackages',
  VOUCHER: 'includeGiftCards',
  GIFT_CARD: 'includeGiftCards',
};

/** A bundle's price is its own, though its services carry the difference as a discount. */
const withoutDiscounts = (cart: Cart): Cart => ({
  ...cart,
  discounts: [],
  items: cart.items.map((item) => ({
    ...item,
    discounts: item.discounts.filter(({ type }) => isPartOfPrice(type)),
  })),
});

/**
 * Whoever has priced the cart already can hand in the result, which must belong to this same cart.
 */
export function tipBaseOf(rules: TipCalculationAttributes, cart: Cart, prices: PricedCart = priceCart(cart)) {
  // Without discounts the cart is priced anew, and the prices handed in are not used.
  const { items, serviceCharges } = rules.includeDiscounts ? prices : priceCart(withoutDiscounts(cart));
  // The choice is made after pricing, so leaving out products changes neither the other items nor
  // the charges. A type that is missing from COUNTED_BY drops out whatever the rules say.
  const counted = [
    ...items.filter(({ type }) => COUNTED_BY[type] && rules[COUNTED_BY[type]]),
    ...(rules.includeServiceCharges ? serviceCharges : []),
  ];
  return sumOf(
    counted.map(({ gross, net }) => (rules.includeTaxes ? gross : net)),
    cart.places,
  );
}
