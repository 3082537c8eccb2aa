// The lines of an order, as they are sent.
import type { Words } from '#sandbox/engines/messages/words.ts';
import { hasQuantity, salePriceOf } from '#sandbox/engines/orders/editItem.ts';
import { usesLeftOf } from '#sandbox/engines/prices/packageState.ts';
import { MOST_PIECES, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { discountOptions, type DiscountOption } from '#sandbox/engines/prices/discounts.ts';
import { sessionsOf } from '#sandbox/engines/prices/ledgers.ts';
import { findBenefit, isSold } from '#sandbox/engines/prices/packageBenefits.ts';
import type { Hindrance } from '#sandbox/engines/prices/rewards.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Cart, Discount, GiftCardTerms, Item, Order, Portion } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem, TakenDiscount } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { multiplyAmount, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { clientOfLine } from '#sandbox/engines/sales/clientOfLine.ts';
import { nameLine } from '#sandbox/engines/prices/nameLine.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * Discounts and predefined increases both send their value in this form.
 */
export const valueOnWire = ({ valueType, value }: Portion) => ({ type: valueType, value });

/**
 * Number drops needless zeros, so a percentage of "10.00" reads "10% off", while a fixed value is
 * written as money of the salon.
 */
export const describePortion = ({ words, workspace }: Visit, { valueType, value }: Portion) =>
  words.say('$1 off', valueType === 'FIXED' ? words.money(value, workspace) : `${Number(value)}%`);

/** Why a discount or reward can't be used. */
export const explain = (
  { words, workspace }: Visit,
  { explanation, minimumPurchase, visitDate }: Hindrance,
) =>
  words.say(explanation, visitDate ? words.date(visitDate) : words.money(minimumPurchase ?? '0', workspace));

/**
 * On the wire `type` says how the value is counted, so the discount's own type moves to
 * `predefinedDiscountType`. It takes the words first, so that the result can be handed to a map.
 */
export const wholeDiscountOnWire = (words: Words) => (discount: TakenDiscount) => ({
  ...discount,
  name: words.sale(discount.name),
  type: discount.valueType,
  discountedAmount: discount.amount,
  includeServiceCharges: Boolean(discount.includeServiceCharges),
  predefinedDiscountType: discount.type,
});

/** On the wire a package's benefit reads like a reward that comes from a package. */
function benefitOnWire(tables: Tables, { id, type, name, boughtWith }: Discount) {
  if (type !== 'PACKAGE_BENEFIT') return undefined;
  // A benefit from a package in the same order has no sold package behind it yet. Its quantity and
  // kind then come from `boughtWith`, and it is sent as PROVISIONAL.
  const held = boughtWith && !isSold(tables, id) ? undefined : findBenefit(tables, id);
  // Where no held benefit is found, `boughtWith` has to be there, or this line throws.
  const { quantity, type: kind } = held?.benefit ?? boughtWith!;
  return {
    b2bLabel: { title: name, description: null },
    usageRemaining: quantity && held ? usesLeftOf(tables, held.sold, held.benefit) : quantity,
    usageQuantity: quantity,
    rewardOrigin: held ? 'PACKAGES' : 'PROVISIONAL',
    rewardType: kind === 'SERVICES' ? 'FREE_SERVICE' : 'FREE_PRODUCT',
  };
}

/**
 * The order of the spreads matters. The discount comes first, so that its plain value is replaced
 * by the pair of type and value. The package's fields come last, so that they win over label,
 * usage and origin; for other discounts they are undefined, which adds nothing.
 */
export function discountOnWire(visit: Visit, { discount, selected, hindrance }: DiscountOption) {
  const { tables } = visit;
  const membership = discount.type === 'PAID_PLAN_INSTANCE' ? tables.memberships.get(discount.id) : undefined;
  const reward = discount.type === 'REWARD' ? tables.rewards.get(discount.id) : undefined;
  const template = tables.rewardTemplates.get(reward?.templateId);
  // A membership whose `sessions` is null has no count, so `sessionsOf` isn't asked about it.
  const isCounted = membership !== undefined && membership.sessions !== null;
  // Only predefined discounts need this permission. One that is already selected stays selectable
  // without it, and despite a hindrance.
  const isAllowed = discount.type !== 'PREDEFINED' || visit.may('CAN_DISCOUNT_ORDER_ITEMS');
  return {
    ...discount,
    customName: null,
    value: valueOnWire(discount),
    b2bLabel: { title: discount.name, description: describePortion(visit, discount) },
    selected,
    selectable: selected || (!hindrance && isAllowed),
    unselectableReason: hindrance && {
      ...hindrance,
      explanation: explain(visit, hindrance),
      __typename: reasonTypeOf(hindrance.kind),
    },
    usageRemaining: isCounted ? sessionsOf(tables, membership) : (discount.boughtWith?.quantity ?? null),
    usageQuantity: membership?.sessions ?? discount.boughtWith?.quantity ?? null,
    rewardOrigin: template?.origin ?? null,
    rewardType: template?.type ?? null,
    ...benefitOnWire(tables, discount),
  };
}

/** Rewards have a reason that items lack, so the closest one is sent. */
const reasonTypeOf = (kind: string) =>
  `Checkout_DiscountNotSelectableReason${kind.includes('EligibleItems') ? 'DealNotValid' : kind}`;

/**
 * Gives an item and its add-ons one shared id. If item B has A as its parent, both get A's id; an
 * item with neither parent nor add-ons gets null.
 */
export const correlationIdOf = ({ id, parent }: Item, items: readonly Item[]) =>
  parent?.id ?? (items.some((other) => other.parent?.id === id) ? id : null);

/**
 * Without discounts the joined text is empty, and null is sent in its place.
 */
export const discountNameOf = ({ takenDiscounts }: SaleItem, words: Words) =>
  takenDiscounts.map(({ name }) => words.sale(name)).join(', ') || null;

function adjustmentOf({ manualPrice, increase, basePrice, listPrice }: SaleItem, places: number) {
  const amount = roundAmount(subtractAmounts(basePrice, listPrice), places);
  // A price set by hand goes before an increase, even if the line has both. With neither, the
  // line's empty `increase` is passed on as it is.
  if (manualPrice !== null) return { type: 'MANUAL', valueType: 'FIXED', value: amount, amount };
  return increase && { ...increase, type: 'SMART_INCREASE', amount };
}

/** What has been paid for a part of an order, and not given back. */
export function leftToRefund(
  tables: Tables,
  order: Order,
  paidIn: (sale: Sale) => (string | number)[],
): string {
  const sale = tables.sales.get(order.saleId);
  // An order that hasn't been sold gives an empty list. Voided sales and refunds are left out, so
  // voiding a refund makes its part refundable again.
  const sales = sale ? [sale, ...tables.refundsOf(sale.id)].filter(({ voidance }) => !voidance) : [];
  // Everything is added up, so `paidIn` has to give the parts of a refund as negative numbers for
  // the rest to shrink.
  return sumOf(sales.flatMap(paidIn), order.places);
}

function prepaidMetadataOf(tables: Tables, { saleId }: Order, { id, type, catalogId }: Item) {
  // Finds what the sale issued for this very line, by the line's id. Before the sale there is no
  // `saleId` to search with, and that empty value is returned.
  const issuedId = (ofSale: (saleId: string) => { id: string; saleItemId: string }[]) =>
    saleId && ofSale(saleId).find(({ saleItemId }) => saleItemId === id)?.id;
  if (type === 'GIFT_CARD') return { __typename: 'Checkout_GiftCardOrderItemMetadata' };
  if (type === 'VOUCHER')
    return {
      __typename: 'Checkout_VoucherOrderItemMetadata',
      voucherId: issuedId(tables.vouchersOfSale),
      voucherTemplateId: catalogId,
    };
  if (type === 'MEMBERSHIP')
    return {
      __typename: 'Checkout_MembershipInstanceOrderItemMetadata',
      membershipInstanceId: issuedId(tables.membershipsOfSale),
      membershipTemplateId: catalogId,
      recurring: tables.membershipTemplates.get(catalogId)?.type === 'recurring',
    };
  if (type !== 'PACKAGE') return null;
  // If the template isn't found, the package is sent without a theme and as not custom.
  const { theme = null, isCustom = false } = tables.packageTemplates.get(catalogId) ?? {};
  return {
    __typename: 'Checkout_PackageOrderItemMetadata',
    packageTemplateId: catalogId,
    version: null,
    theme,
    custom: isCustom,
  };
}

/**
 * Products and add-ons are answered first, then whatever `prepaidMetadataOf` knows, and services
 * last. Any other type gets null.
 */
export function metadataOf(tables: Tables, order: Order, item: Item) {
  // A line of a refund counts only if it has the id of the item. With 3 sold and a refund line of
  // -1, 2 are left to refund.
  const sold = ({ items }: Sale) => items.filter(({ id }) => id === item.id).map(({ quantity }) => quantity);
  const refunds = {
    toRefund: Number(leftToRefund(tables, order, sold)),
    refundInitialQuantity: item.quantity,
  };
  if (item.type === 'PRODUCT')
    return { __typename: 'Checkout_ProductOrderItemMetadata', productId: item.catalogId, ...refunds };
  if (item.type === 'SERVICE_ADD_ON')
    return {
      __typename: 'Checkout_ServiceAddOnOrderItemMetadata',
      serviceAddOnId: item.catalogId,
      ...refunds,
    };
  const prepaid = prepaidMetadataOf(tables, order, item);
  if (item.type !== 'SERVICE_PRICING_LEVEL') return prepaid && { ...prepaid, ...refunds };
  const appliedMembershipId = item.discounts.find(({ type }) => type === 'PAID_PLAN_INSTANCE')?.id ?? null;
  // `preapplied` needs both a membership among the item's discounts and an item that comes from a
  // booking.
  return {
    __typename: 'Checkout_ServicePricingLevelOrderItemMetadata',
    servicePricingLevelId: item.catalogId,
    appliedMembershipId,
    packageItemId: item.bundleItemId ?? null,
    preapplied: Boolean(appliedMembershipId && item.booked),
    ...refunds,
  };
}

/**
 * The prefix covers add-ons as well as services, whose description is a length such as "1 hr, 15
 * min". Other descriptions go through `prepaid`, which returns a text unchanged if it doesn't know
 * its pattern.
 */
export const describeLine = ({ type, description }: SaleItem, { words, workspace }: Visit) =>
  type.startsWith('SERVICE') ? words.length(description) : words.prepaid(description, workspace);

/**
 * The line is spread first, so that the name and description in the reader's language replace the
 * stored ones. The cart's items are needed too, since the correlation id depends on the other
 * lines. Three pieces at 12.50 have a total of 37.50 before discounts.
 */
export const lineOnWire = (line: SaleItem, { items, places }: Cart, visit: Visit) => ({
  ...line,
  name: nameLine(line, visit),
  description: describeLine(line, visit),
  appointmentId: line.booked?.appointmentId ?? null,
  bookingId: line.booked?.bookingId ?? null,
  customerName: clientOfLine(visit, items)(line),
  salePrice: salePriceOf(line, places),
  totalPriceBeforeDiscounts: roundAmount(multiplyAmount(line.basePrice, line.quantity), places),
  priceAdjustment: adjustmentOf(line, places),
  discountName: discountNameOf(line, visit.words),
  serviceAddOnCorrelationId: correlationIdOf(line, items),
  serviceAddOnDiscountInheritanceEnabled: Boolean(line.parent?.inherited.includes('PREDEFINED')),
});

export const optionsOnWire = (visit: Visit, cart: Cart, item: Item) =>
  discountOptions(authorOf(visit), cart, item).map((option) => discountOnWire(visit, option));

function giftCardOnWire(terms: GiftCardTerms) {
  // The unit comes first: "months_6" gives MONTHS and 6. A period without an underscore leaves
  // `count` undefined and is sent as NEVER_ENDING.
  const [unit, count] = terms.validityPeriod.split('_');
  return count
    ? { ...terms, validForType: 'LIMITED', validForUnit: unit!.toUpperCase(), validForValue: Number(count) }
    : { ...terms, validForType: 'NEVER_ENDING', validForUnit: null, validForValue: null };
}

/** The details that the editor of an item shows. */
export function detailsOnWire(visit: Visit, order: Order, line: SaleItem) {
  // Worked out once, as the selected discount, the full list, the available ones and
  // `canSelectDiscount` all come from it. Somebody without the permission can still choose if at
  // least one option is selectable.
  const discounts = optionsOnWire(visit, order, line);
  return {
    ...lineOnWire(line, order, visit),
    previewImageUrl: null,
    maxQuantity: hasQuantity(line) ? MOST_PIECES : 1,
    predefinedIncrease: line.increase && valueOnWire(line.increase),
    discount: discounts.find(({ selected }) => selected) ?? null,
    discounts,
    availableDiscounts: discounts.filter(({ selectable }) => selectable),
    canEditPrice: visit.may('CAN_EDIT_CHECKOUT_PRICES'),
    canEditQuantity: hasQuantity(line),
    canSelectDiscount:
      visit.may('CAN_DISCOUNT_ORDER_ITEMS') || discounts.some(({ selectable }) => selectable),
    canSelectEmployee: !line.parent,
    giftCard: line.giftCard && giftCardOnWire(line.giftCard),
  };
}
