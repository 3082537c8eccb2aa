// What the editor can change about an item, and which changes it sends.
import { __ } from '#src/checkout/texts.ts';
import { GIFT_CARD_CODE_PATTERN } from '#src/checkout/wire.ts';
import type {
  Checkout_DiscountChoiceInput,
  Checkout_OrderItemDetailsOverridesInput,
  OrderItemDetailsFragment,
} from '#src/core/graphql/types.ts';
import { roundAmount } from '#src/localisation/money/money.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

export type ItemDetails = OrderItemDetailsFragment;
export type ItemDiscount = ItemDetails['discounts'][number];

/**
 * The type name that GraphQL adds to answers is left out, because these terms are sent back as
 * input.
 */
export interface GiftCardOverrides extends Omit<NonNullable<ItemDetails['giftCard']>, '__typename'> {}

export interface DiscountChoice extends Pick<Checkout_DiscountChoiceInput, 'id' | 'type'> {
  value?: { type: 'FIXED' | 'PERCENTAGE'; value: string };
}

/** Amounts are kept as typed. */
export interface Overrides {
  employeeId?: string;
  merchantId?: string;
  quantity?: number;
  listPrice?: string;
  basePrice?: string;
  salePrice?: string;
  discounts?: DiscountChoice[];
  giftCard?: GiftCardOverrides;
  /** Until the price is edited, it follows the team member. */
  isBasePriceDirty?: boolean;
}

export const DEFAULT_OVERRIDES: Overrides = {};

export const NO_DISCOUNT = 'no-discount-select-value';
export const MANUAL_DISCOUNT = 'manual-discount-value';

/**
 * Used both as names of form fields and as keys in `findItemErrors`, so an error and its field
 * share one spelling.
 */
export const GIFT_CARD_ITEM_FIELDS = {
  VALUE: 'value',
  RETAIL_PRICE: 'retailPrice',
  PRICE: 'price',
  DISCOUNT_SELECT: 'discountSelect',
  DISCOUNT: 'discount',
  EXPIRATION_PERIOD: 'expirationPeriod',
  CUSTOM_CODE_ENABLED: 'customCodeEnabled',
  CUSTOM_CODE: 'customCode',
  IS_GIFT: 'claimGiftCardByBuyerDisabled',
  SHOULD_SEND_EMAIL_TO_BUYER: 'shouldSendEmailToBuyer',
  TEAM_MEMBER: 'teamMember',
} as const;

/** With two decimals, or three if three were typed, because some currencies have three. */
export const toPriceText = (value: unknown) =>
  roundAmount(Number.parseFloat(String(value)) || 0, 3).replace(/0$/, '');

/**
 * Without a record, the result still has every key, with undefined as its value.
 */
export const pickKeys = <Whole extends object, Key extends keyof Whole>(
  keys: readonly Key[],
  record?: Whole | null,
) => Object.fromEntries(keys.map((key) => [key, record?.[key]])) as Pick<Whole, Key>;

/**
 * Keeps the id and type only. The value is dropped, so it isn't sent back for a discount that
 * nobody touched.
 */
export const getSelectedDiscounts = (
  discounts?: readonly Pick<ItemDiscount, 'id' | 'type' | 'selected'>[] | null,
): DiscountChoice[] =>
  (discounts ?? []).filter(({ selected }) => selected).map(({ id, type }) => ({ id, type }));

const GIFT_CARD_KEYS = [
  'value',
  'validForType',
  'validForUnit',
  'validForValue',
  'customCode',
  'claimByBuyer',
  'shouldSendEmailToBuyer',
] as const;

/**
 * Picks the terms by name, which also drops `__typename`. Undefined means that the item isn't a
 * gift card.
 */
export const storedGiftCard = ({ giftCard }: ItemDetails): GiftCardOverrides | undefined =>
  giftCard ? pickKeys(GIFT_CARD_KEYS, giftCard) : undefined;

/**
 * Builds the starting point that later edits are compared with. A part that the item lacks is left
 * out instead of being set to an empty value: without a selected discount there is no `discounts`
 * key, whereas an empty list would be an override of its own.
 */
export function buildInitialOverrides(
  details: ItemDetails | undefined,
  withPrices: boolean,
): Overrides | undefined {
  if (!details) return undefined;
  const discounts = getSelectedDiscounts(details.discounts);
  const giftCard = storedGiftCard(details);
  return {
    ...DEFAULT_OVERRIDES,
    ...(discounts.length > 0 && { discounts }),
    ...(withPrices && pickKeys(['listPrice', 'basePrice'], details)),
    ...(giftCard && { giftCard }),
  };
}

// "45" and "45." ask for the same preview as "45.00".
const toSent = (typed: string) => (typed ? toPriceText(typed) : '0');

/** An emptied price is previewed as 0. That is never saved: see `findItemErrors`. */
export function toOverridesWithPrices(
  overrides: Overrides,
  doesListPriceCount: boolean,
): Checkout_OrderItemDetailsOverridesInput {
  const { salePrice, basePrice, listPrice, discounts, giftCard } = overrides;
  // The copy keeps the caller's overrides intact when the flag is deleted. The flag only matters
  // inside the editor and isn't sent.
  const sent = { ...overrides };
  delete sent.isBasePriceDirty;
  // The spread comes first, so that the converted amounts replace the typed ones. A price that was
  // never set stays absent and isn't sent as 0. A list price that doesn't count is passed on as
  // typed. A base price of '12.' becomes '12.00', and an emptied discount becomes '0'.
  return {
    ...sent,
    ...(salePrice !== undefined && { salePrice: toSent(salePrice) }),
    ...(basePrice !== undefined && { basePrice: toSent(basePrice) }),
    ...(listPrice !== undefined && doesListPriceCount && { listPrice: toSent(listPrice) }),
    ...(discounts && {
      discounts: discounts.map(({ value, ...choice }) =>
        value ? { ...choice, value: { type: value.type, value: toSent(value.value) } } : choice,
      ),
    }),
    ...(giftCard && { giftCard: { ...giftCard, value: toSent(giftCard.value) } }),
  };
}

/**
 * A custom gift card can be priced by anyone. Other items need the right to edit prices, and their
 * field is also locked while the item is being changed.
 */
export const isPriceFieldDisabled = (
  field: Record<'canEditPrice' | 'isChangingItem' | 'isCustomGiftCard', boolean>,
) => !field.isCustomGiftCard && (!field.canEditPrice || field.isChangingItem);

/**
 * An untouched price, undefined, is fine, and so is '0'. Only text without a digit is refused,
 * such as '' or '.'.
 */
const hasNoFigure = (typed: string | undefined) => typed !== undefined && !/\d/.test(typed);

/**
 * Looks at the first discount that has a value; one chosen by id alone has nothing to check. Empty
 * text and '0' both convert to 0 and are refused. A percentage may be 100 but not 100.01, and a
 * fixed amount has no upper limit here.
 */
function findDiscountError({ discounts }: Overrides) {
  const typed = discounts?.find(({ value }) => value)?.value;
  if (typed && !Number(typed.value)) return __('Enter a discount');
  return typed?.type === 'PERCENTAGE' && Number(typed.value) > 100
    ? __('The discount can’t be more than %{amount}', { amount: '100%' })
    : undefined;
}

const { VALUE, RETAIL_PRICE, PRICE, DISCOUNT, CUSTOM_CODE } = GIFT_CARD_ITEM_FIELDS;

/** Errors by field, in the order of the form. */
export function findItemErrors(overrides: Overrides, { maxQuantity }: Pick<ItemDetails, 'maxQuantity'>) {
  // An untouched quantity is checked as 1.
  const { giftCard, listPrice, basePrice, quantity = 1 } = overrides;
  const code = giftCard?.customCode ?? null;
  // Gives the error if the condition holds, and undefined otherwise.
  const unless = (isWrong: unknown, error: string) => (isWrong ? error : undefined);
  // The keys are there even when nothing is wrong, so callers must look at the values. A gift card
  // is checked by its value and list price, and other items by their base price, so RETAIL_PRICE
  // and PRICE never both have an error.
  return {
    [VALUE]: unless(giftCard && !Number(giftCard.value), __('Enter an amount above 0')),
    [RETAIL_PRICE]: unless(giftCard && hasNoFigure(listPrice), __('Enter a price')),
    [PRICE]: unless(!giftCard && hasNoFigure(basePrice), __('Enter a price')),
    quantity: unless(
      quantity > maxQuantity,
      __('Enter a whole number from %{least} to %{most}', { least: 1, most: formatNumber(maxQuantity) }),
    ),
    [DISCOUNT]: findDiscountError(overrides),
    [CUSTOM_CODE]: unless(
      code !== null && !GIFT_CARD_CODE_PATTERN.test(code),
      __('Use 4 to 20 letters, digits or dashes'),
    ),
  };
}

export type ItemErrors = Partial<ReturnType<typeof findItemErrors>>;
