// The one place where amounts are calculated. It reads nothing but the cart.
import Big from 'big.js';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import type { Cart, Discount, Item, ItemType, Portion, ServiceCharge, Tax } from '#sandbox/model/orders.ts';
import type { SaleItem, SaleServiceCharge, TakenDiscount, TakenTax, Taxed } from '#sandbox/model/sales.ts';
import type { ChargedKind } from '#sandbox/model/sellingRules.ts';
import { addAmounts, multiplyAmount, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { sumOf } from './amounts.ts';

export type PricedCart = ReturnType<typeof priceCart>;

/** Something that is paid for, and what it costs after the discounts so far. */
interface Owed {
  id: string;
  amount: string;
  taxes: Tax[];
  pricesIncludeTax?: boolean;
}

/** `subtotal` + `totalServiceCharges` + `totalTaxes` = `total`, exactly. Tips are not included. */
export function priceCart(cart: Cart) {
  const sum = (amounts: string[]) => sumOf(amounts, cart.places);
  const lines = cart.items.map((item) => priceLine(item, cart));
  const owed = lines.map(({ id, totalPrice: amount, taxes, pricesIncludeTax }): Owed => ({
    id,
    amount,
    taxes,
    pricesIncludeTax,
  }));

  const before = cart.discounts.filter((discount) => !discount.includeServiceCharges);
  const after = cart.discounts.filter((discount) => discount.includeServiceCharges);
  const total = () => addAmounts(...owed.map(({ amount }) => amount));
  /**
   * The discount shown is what it takes off the items. Service charges are listed below, already reduced by their
   * share.
   */
  const takeOff = (discount: Discount, parts: Owed[]): TakenDiscount => {
    const earlier = total();
    spread(discount, parts, cart);
    return { ...discount, amount: roundAmount(subtractAmounts(earlier, total()), cart.places) };
  };
  const discounts = before.map((discount) => takeOff(discount, owed));
  const charged = cart.serviceCharges.map((charge) => chargeOn(charge, owed, cart));
  discounts.push(...after.map((discount) => takeOff(discount, [...owed, ...charged])));

  const items: SaleItem[] = lines.map((line, index) => ({ ...line, ...tax(owed[index]!, cart) }));
  const serviceCharges: SaleServiceCharge[] = cart.serviceCharges.map((charge, index) => ({
    ...charge,
    ...tax(charged[index]!, cart),
  }));
  const taxes = groupTaxes([...items, ...serviceCharges], cart.places);
  return {
    items,
    discounts,
    serviceCharges,
    taxes,
    totalBeforeDiscounts: sum(items.map(({ basePrice, quantity }) => multiplyAmount(basePrice, quantity))),
    subtotal: sum(items.map(({ net }) => net)),
    totalServiceCharges: sum(serviceCharges.map(({ net }) => net)),
    totalTaxes: sum(taxes.map(({ amount }) => amount)),
    total: sum([...items, ...serviceCharges].map(({ gross }) => gross)),
    totalTips: sum(cart.tips.map(({ amount }) => amount)),
    /** "From", as long as one of the prices may still rise. */
    priceType: items.some(mayRise) ? ('STARTS_AT' as const) : ('FIXED' as const),
  };
}

const mayRise = ({ priceType, manualPrice, totalPrice }: SaleItem) =>
  priceType === 'STARTS_AT' && manualPrice === null && Number(totalPrice) > 0;

const partOf = (amount: Big, { valueType, value }: Portion) =>
  valueType === 'FIXED' ? new Big(value) : amount.times(value).times('0.01');

const atMost = (amount: Big, most: Big) => (amount.gt(most) ? most : amount);

/** What one piece costs unless somebody types a price. */
export const offeredPriceOf = ({ listPrice, increase }: Item, places: number) =>
  new Big(listPrice).plus(increase ? partOf(new Big(listPrice), increase) : 0).toFixed(places);

function discountsOf({ discounts, parent, manualPrice }: Item, { items }: Cart): Discount[] {
  // A typed price applies at any time, so there is no off-peak discount.
  if (manualPrice !== null && !parent) return discounts.filter(({ type }) => type !== 'SMART_DECREASE');
  if (discounts.length || !parent) return discounts;
  const ofService = items.find(({ id }) => id === parent.id)?.discounts ?? [];
  return ofService.filter(
    ({ type, valueType }) => valueType === 'PERCENTAGE' && parent.inherited.includes(type),
  );
}

/** The line is rounded once, after all of its discounts; each is credited with its step of the rounded price. */
function priceLine(item: Item, cart: Cart) {
  const { places } = cart;
  const basePrice = item.manualPrice ?? offeredPriceOf(item, places);
  let left = new Big(basePrice).times(item.quantity);
  const takenDiscounts = discountsOf(item, cart).map((discount): TakenDiscount => {
    const earlier = left.toFixed(places);
    const offOne = partOf(left.div(item.quantity), discount);
    const isWholeLine = discount.valueType === 'PERCENTAGE' && !discount.isForOnePiece;
    const off = isWholeLine
      ? partOf(left, discount)
      : offOne.times(discount.isForOnePiece ? 1 : item.quantity);
    left = left.minus(atMost(off, left));
    return { ...discount, amount: roundAmount(subtractAmounts(earlier, left.toFixed(places)), places) };
  });
  return { ...item, basePrice, totalPrice: left.toFixed(places), takenDiscounts };
}

/** Spreads a discount on the whole cart over its parts, in proportion to their price. */
function spread(discount: Discount, parts: Owed[], { places }: Cart) {
  const sharing = parts.filter(({ id }) => discount.itemIds?.includes(id) ?? true);
  const amounts = sharing.map((part) => part.amount);
  const whole = new Big(addAmounts(...amounts));
  const rest = whole.minus(atMost(partOf(whole, discount), whole)).toFixed(places);
  const amount = whole.minus(rest).toFixed(places);
  for (const [index, share] of shareOut(amount, amounts, places).entries())
    sharing[index]!.amount = roundAmount(subtractAmounts(amounts[index]!, share), places);
}

const CHARGED_AS: Partial<Record<ItemType, ChargedKind>> = {
  SERVICE_PRICING_LEVEL: 'services',
  SERVICE_ADD_ON: 'serviceAddOns',
  PRODUCT: 'products',
  MEMBERSHIP: 'memberships',
  PACKAGE: 'packages',
  VOUCHER: 'vouchers',
  GIFT_CARD: 'giftCards',
};

function chargeOn({ id, taxes, kinds, ...charge }: ServiceCharge, owed: Owed[], cart: Cart): Owed {
  const bases = owed
    .filter((_, index) => !kinds || kinds.some((kind) => kind === CHARGED_AS[cart.items[index]!.type]))
    .map((part) => tax(part, cart)[charge.appliedToNetPrice ? 'net' : 'gross']);
  const amount = new Big(addAmounts(...bases))
    .times(charge.percentageRate)
    .times('0.01')
    .plus(bases.length ? charge.flatRate : 0);
  return { id, taxes, amount: amount.toFixed(cart.places) };
}

/** The taxes in an amount, or on top of it. */
export function taxesOn(amount: string | number, taxes: readonly Tax[], isIncluded: boolean): Big {
  const rate = new Big(addAmounts(...taxes.map((one) => one.rate)));
  const isOnNet = isIncluded && !taxes.some(({ isOnWholePrice }) => isOnWholePrice);
  return rate.times(amount).div(isOnNet ? rate.plus(100) : 100);
}

function tax({ amount, taxes, ...part }: Owed, { places, ...cart }: Cart): Taxed {
  const pricesIncludeTax = part.pricesIncludeTax ?? cart.pricesIncludeTax;
  const rates = taxes.map(({ rate }) => rate);
  const taken = taxesOn(amount, taxes, pricesIncludeTax).toFixed(places);
  const shares = shareOut(taken, rates, places);
  return {
    net: roundAmount(pricesIncludeTax ? subtractAmounts(amount, taken) : amount, places),
    gross: roundAmount(pricesIncludeTax ? amount : addAmounts(amount, taken), places),
    takenTaxes: taxes.map((one, index) => ({ ...one, amount: shares[index]! })),
  };
}

/** What was asked for a part of a cart, after all discounts: with its taxes, if its price included them. */
export const chargedFor = (
  part: Pick<Taxed, 'net' | 'gross'> & Pick<Item, 'pricesIncludeTax'>,
  cart: Pick<Cart, 'pricesIncludeTax'>,
) => ((part.pricesIncludeTax ?? cart.pricesIncludeTax) ? part.gross : part.net);

/** Adds up parts with the same key, in the order in which they first appear. */
export function addUpAlike<Part extends { amount: string }>(
  parts: readonly Part[],
  keyOf: (part: Part) => string,
  places: number,
): Part[] {
  return [...Map.groupBy(parts, keyOf).values()].map((alike) => ({
    ...alike[0]!,
    amount: sumOf(
      alike.map(({ amount }) => amount),
      places,
    ),
  }));
}

/** Without those that nothing was charged for. A rate of 0% is named. */
export const groupTaxes = (parts: readonly Taxed[], places: number): TakenTax[] =>
  addUpAlike(
    parts.flatMap(({ takenTaxes }) => takenTaxes),
    ({ id }) => id,
    places,
  ).filter(({ rate, amount }) => Number(amount) !== 0 || Number(rate) === 0);
