// Gift cards, vouchers, memberships and packages as lines of a cart. They are worth nothing until the sale is made.
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import { isPositive, readAmount, refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import { PLAIN, taxesOfRate, type Wanted } from '#sandbox/engines/prices/items.ts';
import type { Cart, GiftCardTerms, Item } from '#sandbox/model/orders.ts';
import type { MembershipTemplate } from '#sandbox/model/prepaidTemplates.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { GIFT_CARD_VALIDITY_PERIODS } from '#src/catalog/wire.ts';
import { CUSTOM_GIFT_CARD, GIFT_CARD_CODE_PATTERN } from '#src/checkout/wire.ts';
import { compareAmounts, roundAmount } from '#src/localisation/money/money.ts';
import { coveredBy, hasNothingLeft } from '#sandbox/engines/menu/offMenu.ts';
import { findByCode } from './valuables.ts';

/**
 * The same answer goes out for an unknown, deleted or archived template and for one of another
 * business, so it doesn't reveal which it was.
 */
const notOnSale = () => refusedOrder('ITEM_UNAVAILABLE', 'This isn’t sold at this location.');

/** Undefined while gift cards aren't sold there: at the counter, or online. */
export function giftCardsOnSale(tables: Tables, businessId: string, isOnline = false) {
  // A business may have several settings, and the last one counts.
  const setting = tables.giftCardSettingsOf(businessId).at(-1);
  // Only the opposite channel rules a sale out: "in_store" stops online sales, "online" stops
  // those at the counter, and any other value allows both.
  return setting?.isActive && setting.saleChannel !== (isOnline ? 'in_store' : 'online')
    ? setting
    : undefined;
}

/** "1 month" */
function describePeriod(period: string) {
  // "months_3" becomes "3 months", and "months_1" loses its plural ending to become "1 month". A
  // period without a count, such as "never", gives undefined, which `describeValidity` turns into
  // "No expiry date".
  const [units = '', count] = period.split('_');
  return count && `${count} ${count === '1' ? units.slice(0, -1) : units}`;
}

function describeValidity(period: string) {
  const length = describePeriod(period);
  return length ? `Valid for ${length}` : 'No expiry date';
}

/** A recurring membership is paid for one period at a time. */
const describeTerms = ({ type, expirationPeriod }: MembershipTemplate) =>
  type === 'recurring'
    ? `For ${describePeriod(expirationPeriod)}, renewable`
    : describeValidity(expirationPeriod);

/** Carts and sales keep these texts in English; `prepaid` of the words translates them. */
const ENGLISH = wordsIn('en');

/**
 * Name, description and terms are made together, so that spreading the result over an item can't
 * leave a text that contradicts its terms.
 */
const asGiftCard = (tables: Tables, { businessId }: Cart, giftCard: GiftCardTerms) => ({
  name: `${ENGLISH.faceValue(giftCard.value, tables.businesses.need(businessId))} gift card`,
  description: describeValidity(giftCard.validityPeriod),
  giftCard,
});

/** Its `catalogId` is one of the business's values, or says that it is a custom one. */
export function giftCardItem(tables: Tables, cart: Cart, { id, catalogId, employeeId }: Wanted): Item {
  const setting = giftCardsOnSale(tables, cart.businessId, cart.isOnline);
  const isCustom = catalogId === CUSTOM_GIFT_CARD;
  // A custom card starts at zero, and `withGiftCardTerms` gives it its value later. If that
  // doesn't happen, `refuseWorthlessGiftCards` stops the cart.
  const value = readAmount(isCustom ? 0 : catalogId, cart.places);
  // `compareAmounts` gives 0 for equal amounts, so the negation finds the preset that matches. A
  // custom value needs no preset, but still needs gift cards to be on sale here.
  if (!setting || !(isCustom || setting.values.some((preset) => !compareAmounts(preset, value))))
    throw notOnSale();
  const { validityPeriod } = setting;
  const terms = { value, validityPeriod, customCode: null, claimByBuyer: true, shouldSendEmailToBuyer: true };
  return {
    ...PLAIN,
    id,
    catalogId,
    employeeId,
    ...asGiftCard(tables, cart, terms),
    type: 'GIFT_CARD',
    listPrice: value,
  };
}

/**
 * `value` is whatever the client sent, and becomes an amount only through `readAmount`. Unit and
 * number matter only if the type isn't "NEVER_ENDING".
 */
export interface SentGiftCard extends Pick<GiftCardTerms, 'claimByBuyer' | 'shouldSendEmailToBuyer'> {
  value: unknown;
  validForType: string;
  validForUnit?: string | null;
  validForValue?: number | null;
  customCode?: string | null;
}

export function withGiftCardTerms(tables: Tables, cart: Cart, item: Item, sent: SentGiftCard): Item {
  const { validForType, validForUnit, validForValue, claimByBuyer, shouldSendEmailToBuyer } = sent;
  // "MONTHS" and 3 become "months_3". A missing unit would give "undefined_3", so the check
  // against the known periods below is also what catches incomplete input.
  const validityPeriod =
    validForType === 'NEVER_ENDING' ? 'never' : `${validForUnit?.toLowerCase()}_${validForValue}`;
  // " abc1 " becomes "ABC1". A code of nothing but spaces becomes null, which means that the buyer
  // hasn't chosen one; `??` would keep it as a blank code.
  const customCode = sent.customCode?.trim().toUpperCase() || null;
  if (
    !item.giftCard ||
    !GIFT_CARD_VALIDITY_PERIODS.includes(validityPeriod) ||
    (customCode && !GIFT_CARD_CODE_PATTERN.test(customCode))
  )
    throw refusedOrder('INVALID_AMOUNT', 'Choose how long the gift card is valid, and check its code.');
  const value = readAmount(sent.value, cart.places);
  const terms = { value, validityPeriod, customCode, claimByBuyer, shouldSendEmailToBuyer };
  const changed = { ...item, ...asGiftCard(tables, cart, terms) };
  // Checked before the changed item is handed back, so a taken code never reaches the cart through
  // here.
  refuseTakenCode(tables, cart, changed);
  return changed;
}

export function refuseTakenCode(tables: Tables, { businessId, items }: Cart, { id, giftCard }: Item) {
  if (!giftCard?.customCode) return;
  // The item itself is left out by its id. Otherwise a card that is already in the cart with this
  // code would clash with itself when its terms are saved again.
  const inCart = items
    .filter((other) => other.id !== id)
    .map((other) => ({ code: other.giftCard?.customCode ?? '' }));
  // Cards already sold and those still in the cart are searched together, since two lines of one
  // cart could otherwise claim the same code.
  if (findByCode([...tables.giftCardsOf(businessId), ...inCart], giftCard.customCode))
    throw refusedOrder('CODE_TAKEN', `There’s already a gift card with the code ${giftCard.customCode}.`);
}

/**
 * Hands back the very cart it was given, with its own type, so the check can be wrapped around an
 * expression. Carts without gift cards pass.
 */
export function refuseWorthlessGiftCards<Given extends Cart>(cart: Given): Given {
  if (cart.items.some(({ giftCard }) => giftCard && !isPositive(giftCard.value)))
    throw refusedOrder('INVALID_AMOUNT', 'Enter a value above zero for the gift card.');
  return cart;
}

function onSale<Template extends { businessId: string; deletedAt: string | null }>(
  { businessId }: Cart,
  template: Template | undefined,
): Template {
  // A missing template fails the first comparison, as undefined is no business's id, so callers
  // get a template that exists. Archiving isn't looked at here; `packageItem` does that for
  // itself.
  if (template?.businessId !== businessId || template.deletedAt) throw notOnSale();
  return template;
}

/** Nobody pays for what can't be booked. */
function demandUse(tables: Tables, covered: readonly string[] | null) {
  if (hasNothingLeft(tables, covered)) throw notOnSale();
}

/**
 * The fields that voucher, membership and package lines share. `PLAIN` comes first so that the
 * others override its defaults, and callers add the type, the description and the template the
 * same way.
 */
const lineOf = ({ places }: Cart, { id, catalogId, employeeId }: Wanted, name: string, price: string) => ({
  ...PLAIN,
  id,
  catalogId,
  employeeId,
  name,
  listPrice: roundAmount(price, places),
});

function voucherItem(tables: Tables, cart: Cart, wanted: Wanted): Item {
  const template = onSale(cart, tables.voucherTemplates.get(wanted.catalogId));
  // The price and the worth are separate: a voucher sold for 80 with a value of 100 gets a list
  // price of 80 and a description that names 100.
  const { name, retailPrice, value, offerItemIds } = template;
  demandUse(tables, offerItemIds);
  const description = `Worth ${ENGLISH.money(value, tables.businesses.need(cart.businessId))}`;
  return { ...lineOf(cart, wanted, name, retailPrice), type: 'VOUCHER', description, voucher: template };
}

function membershipItem(tables: Tables, cart: Cart, wanted: Wanted): Item {
  // The template is looked up and checked first, because everything after it reads its fields.
  const template = onSale(cart, tables.membershipTemplates.get(wanted.catalogId));
  demandUse(tables, coveredBy(template));
  return {
    ...lineOf(cart, wanted, template.name, template.price),
    type: 'MEMBERSHIP',
    membership: template,
    description: describeTerms(template),
    taxes: taxesOfRate(tables, template.taxRateId),
  };
}

export function packageItem(tables: Tables, cart: Cart, wanted: Wanted): Item {
  const template = onSale(cart, tables.packageTemplates.get(wanted.catalogId));
  const { archivedAt, expirationUnit, expirationValue } = template;
  // An archived package isn't deleted, so it passes `onSale` and has to be refused here.
  if (archivedAt) throw notOnSale();
  // The unit and number are joined to the form that `describePeriod` splits again: "months" and 6
  // give "Valid for 6 months". `taxes` has to follow the spread, or the defaults from `PLAIN`
  // would replace the template's rate.
  return {
    ...lineOf(cart, wanted, template.name, template.price),
    type: 'PACKAGE',
    package: template,
    description: describeValidity(`${expirationUnit}_${expirationValue}`),
    taxes: taxesOfRate(tables, template.taxRateId),
  };
}

/** Each refuses what the business doesn't sell. */
export const PREPAID_ITEMS: Partial<Record<string, typeof packageItem>> = {
  GIFT_CARD: giftCardItem,
  VOUCHER: voucherItem,
  MEMBERSHIP: membershipItem,
  PACKAGE: packageItem,
};
