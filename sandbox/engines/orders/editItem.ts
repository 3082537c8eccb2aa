/*
 * Applies the sent overrides to one order line and builds an order from the result. The stages run
 * in a fixed order: seller, quantity, gift card terms, list and base price, chosen discounts, and
 * last a typed sale price, because each works on the line the previous one left. The earlier line
 * stays at hand so that values merely sent again can be told from changes. Rights over prices and
 * discounts are demanded after all stages, by comparing the finished line with what it was.
 */
import { withGiftCardTerms, type SentGiftCard } from '#sandbox/engines/prepaid/prepaidItems.ts';
import { readAmount, readQuantity, refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import {
  chooseDiscounts,
  manualDiscount,
  withItem,
  type DiscountChoice,
} from '#sandbox/engines/prices/discounts.ts';
import { serviceItem } from '#sandbox/engines/prices/items.ts';
import { offeredPriceOf, priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { isPrepaidBenefit } from '#sandbox/engines/prices/setAside.ts';
import { isInForce } from '#sandbox/engines/wallets/merchants.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Item, Order } from '#sandbox/model/orders.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { compareAmounts, divideAmount, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { authorOf } from '#sandbox/world/author.ts';

/** What is left out stays as it is. */
export interface ItemOverrides {
  /**
   * Null takes the employee off the line, and likewise the merchant below. In the remaining fields
   * null means the same as left out.
   */
  employeeId?: string | null;
  merchantId?: string | null;
  quantity?: number | null;
  listPrice?: unknown;
  basePrice?: unknown;
  salePrice?: unknown;
  /**
   * An empty list is a choice too and goes through the discount step. Only null or undefined skips
   * it.
   */
  discounts?: DiscountChoice[] | null;
  giftCard?: SentGiftCard | null;
}

export function itemOf({ items }: Order, id: string): Item {
  const item = items.find((one) => one.id === id);
  if (!item) throw new Refusal(404, `Item ${id} isn’t in this order.`);
  return item;
}

export const hasQuantity = ({ type }: Item) => type === 'PRODUCT' || type === 'SERVICE_ADD_ON';

/** What one piece costs after the item's own discounts. */
export const salePriceOf = (
  { totalPrice, quantity }: { totalPrice: string; quantity: number },
  places: number,
) => roundAmount(divideAmount(totalPrice, quantity), places);

/**
 * Zero and an empty string count as given, so a price of 0 isn't mistaken for one left out.
 */
const isGiven = (value: unknown) => value !== undefined && value !== null;

/** The order with one item changed. Rights are asked for what really changes, not for what is merely sent again. */
export function editItem(visit: Visit, order: Order, id: string, overrides: ItemOverrides): Order {
  const earlier = itemOf(order, id);
  let item = withSeller(visit, order, earlier, overrides);

  // Sending the present quantity again passes, even for an item that can only be sold one at a
  // time.
  if (isGiven(overrides.quantity) && overrides.quantity !== item.quantity) {
    if (!hasQuantity(item))
      throw refusedOrder('INVALID_AMOUNT', `${item.name} can only be sold one at a time.`);
    item = { ...item, quantity: readQuantity(overrides.quantity!) };
  }
  // Taken after the seller and quantity but before any typed price, so a list price that moved
  // with the employee doesn't count as repricing below.
  const offered = item;
  if (overrides.giftCard) item = withGiftCardTerms(visit.tables, order, item, overrides.giftCard);
  item = withPrices(item, earlier, overrides, order.places);
  if (overrides.discounts) {
    item = chooseDiscounts(authorOf(visit), withItem(order, item), item, overrides.discounts);
    // Benefits that the new choice drops are noted by id. Those ids are among the terms that
    // followPrices compares before it takes a visit anew.
    const leftOut = earlier.discounts.filter(
      (one) => isPrepaidBenefit(one) && !item.discounts.some(({ id: kept }) => kept === one.id),
    );
    if (leftOut.length)
      item = { ...item, declined: [...(item.declined ?? []), ...leftOut.map((one) => one.id)] };
  }
  if (isGiven(overrides.salePrice))
    item = atSalePrice(order, item, readAmount(overrides.salePrice, order.places));

  // A custom gift card has no value until the seller gives it one. That is also its price.
  const isAtValue =
    offered.giftCard &&
    !Number(offered.giftCard.value) &&
    !item.manualPrice &&
    !compareAmounts(item.listPrice, item.giftCard!.value);
  // Example: a card worth 0 gets value 50 and list price 50. That is a change, but isAtValue
  // holds, so no price right is needed. With a manual price of 45 it would be.
  const isRepriced =
    item.listPrice !== offered.listPrice ||
    item.manualPrice !== offered.manualPrice ||
    item.giftCard?.value !== offered.giftCard?.value;
  if (isRepriced && !isAtValue) visit.demand('CAN_EDIT_CHECKOUT_PRICES');
  // The whole discount is compared, so one sent again under the same id with another value counts
  // as new.
  const isNew = (given: Item['discounts'][number]) =>
    !earlier.discounts.some((other) => deepEqual(other, given));
  if (item.discounts.some((given) => ['MANUAL', 'PREDEFINED'].includes(given.type) && isNew(given)))
    visit.demand('CAN_DISCOUNT_ORDER_ITEMS');

  // The person who does a service also does its add-ons.
  const follow = (other: Item) =>
    other.parent?.id === id ? { ...other, employeeId: item.employeeId } : other;
  return withItem({ ...order, items: order.items.map(follow) }, item);
}

function withSeller(visit: Visit, order: Order, item: Item, overrides: ItemOverrides): Item {
  const { tables, own } = visit;
  // Defaults replace only undefined, which is how a sent null gets through and clears the field.
  const { employeeId = item.employeeId, merchantId = item.merchantId } = overrides;
  // The merchant already on the line stays valid even if its agreement is no longer in force.
  const isKnownMerchant =
    !merchantId ||
    [order.businessId, item.merchantId].includes(merchantId) ||
    tables
      .merchantAgreementsOf(order.businessId)
      .some((agreement) => isInForce(agreement) && agreement.merchantProviderId === merchantId);
  if (!isKnownMerchant) throw new Refusal(404, `Merchant ${merchantId} doesn’t exist.`);
  // Returning here keeps the list price from being looked up again when only the merchant changes.
  if (employeeId === item.employeeId) return { ...item, merchantId };

  if (employeeId) own(tables.employees, employeeId);
  // What was booked, alone or in a bundle, keeps its price.
  const isOffered =
    item.type === 'SERVICE_PRICING_LEVEL' && (!item.booked || item.booked.isInstead) && !item.bundleItemId;
  const { listPrice, priceType, description } = isOffered
    ? serviceItem(tables, order, { ...item, employeeId })
    : item;
  return { ...item, employeeId, merchantId, listPrice, priceType, description };
}

function withPrices(item: Item, earlier: Item, overrides: ItemOverrides, places: number): Item {
  // Gives null for a price that is left out or equals the earlier one, so callers see only real
  // changes.
  const changed = (sent: unknown, was: string) => {
    const amount = isGiven(sent) ? readAmount(sent, places) : was;
    return compareAmounts(amount, was) ? amount : null;
  };
  // Compared with the earlier line, not the current one. If a new employee moves the price from 50
  // to 60 and the old 50 is sent along, it counts as unchanged and 60 stays.
  const listed = { ...item, listPrice: changed(overrides.listPrice, earlier.listPrice) ?? item.listPrice };
  const basePrice = changed(overrides.basePrice, earlier.manualPrice ?? offeredPriceOf(earlier, places));
  return basePrice ? atPrice(listed, basePrice, places) : listed;
}

/**
 * Typing the offered price again clears the manual price instead of storing a copy of it.
 */
const atPrice = (item: Item, price: string, places: number): Item => ({
  ...item,
  manualPrice: compareAmounts(price, offeredPriceOf(item, places)) ? price : null,
});

/** A typed price after discounts: below the item's price it is a manual discount, above it a new price. */
function atSalePrice(order: Order, item: Item, wanted: string): Item {
  const { places } = order;
  const line = priceCart(withItem(order, item)).items.find(({ id }) => id === item.id)!;
  if (!compareAmounts(salePriceOf(line, places), wanted)) return item;
  // With a base price of 40, a wanted 45 becomes the manual price and a wanted 30 a fixed discount
  // of 10. Either way the item's earlier discounts are replaced.
  if (compareAmounts(wanted, line.basePrice) >= 0) return { ...atPrice(item, wanted, places), discounts: [] };
  const value = roundAmount(subtractAmounts(line.basePrice, wanted), places);
  return { ...item, discounts: [manualDiscount({ valueType: 'FIXED', value })] };
}
