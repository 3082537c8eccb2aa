/*
 * Converts a reward between the shape the server uses and the shape the form edits, and checks it
 * before saving. Stored rewards pass through `toRewardValues` into the form, and `toTemplateInput`
 * makes the server's input from the result. The form keeps values for every kind of reward at
 * once, so both the check and the output first drop what the chosen kind can't have.
 */
import type { ProductSelection } from '#src/catalog/shared/productSelection.ts';
import type { ServiceSelection } from '#src/catalog/shared/ServicePickerField.tsx';
import { __ } from '#src/clients/texts.ts';
import {
  type LoyaltySelection,
  REWARD_EXPIRY_UNIT,
  REWARD_TYPE,
  REWARD_USAGE_LIMIT,
  type RewardOrigin,
  type RewardUsageLimit,
  type SupportedRewardType,
} from '#src/clients/wire.ts';
import type { RewardTemplateFieldsFragment } from '#src/core/graphql/types.ts';
import type { NumberWithUnit } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';

/**
 * Numbers are kept as text, as they are typed, and become numbers only in `toTemplateInput`.
 */
export interface RewardFormValues {
  type: SupportedRewardType;
  name: string;
  /** An amount of money, or a percentage. */
  value: string;
  /** The price in points. */
  basePoints: string;
  usageLimit: RewardUsageLimit;
  usageQuantity: string;
  minOrderAmount: string;
  /**
   * Kept apart from `expiry`, so that switching the expiry off doesn't lose the period.
   */
  hasExpiry: boolean;
  expiry: NumberWithUnit;
  services: ServiceSelection;
  products: ProductSelection;
  memberships: LoyaltySelection;
  allowStacking: boolean;
}

/**
 * `basePoints` is set just for a reward from the points store, where the price isn't part of the
 * template.
 */
export interface EditedReward {
  basePoints?: number;
  template: RewardTemplateFieldsFragment;
}

const NOTHING: LoyaltySelection = { all: false, ids: [] };

/**
 * Accepts different spellings of a type: "AMOUNT_DISCOUNT" and "amountDiscount" both become
 * "amountdiscount" and match, while "FREE_SERVICE" doesn't.
 */
export const isDiscountRewardType = (type: string) =>
  /^(amount|percentage)discount$/.test(type.toLowerCase().replaceAll('_', ''));

/**
 * The values of a new reward: a discount on all services, usable once. `toRewardValues` returns
 * this very object, so nobody may change it in place.
 */
const EMPTY: RewardFormValues = {
  type: REWARD_TYPE.AMOUNT_DISCOUNT,
  name: '',
  value: '',
  basePoints: '',
  usageLimit: REWARD_USAGE_LIMIT.SINGLE_USAGE,
  usageQuantity: '5',
  minOrderAmount: '',
  hasExpiry: false,
  expiry: { type: REWARD_EXPIRY_UNIT.MONTHS, number: '3' },
  services: { all: true, packageIds: [], serviceIds: [] },
  products: { allSelected: false, ids: [] },
  memberships: NOTHING,
  allowStacking: true,
};

/** A reward's terms. Fields that a kind of reward doesn't have start with the values for a new reward. */
export interface RewardTerms {
  /**
   * A template has an amount or a percentage, depending on its kind; the form has one `value` for
   * both.
   */
  amountValue?: string;
  percentageValue?: string;
  usageLimit?: string;
  usageQuantity?: number | null;
  minOrderAmount?: string | null;
  allowStacking?: boolean;
  expiryPeriod?: { unit: string; value: number } | null;
  allServicePricingLevelsSelected?: boolean;
  selectedServicePricingLevelIds?: readonly string[];
  allPackagesSelected?: boolean;
  selectedPackageIds?: readonly string[];
  allProductsSelected?: boolean;
  selectedProductIds?: readonly string[];
  excludedProductIds?: readonly string[];
  allMembershipsSelected?: boolean;
  selectedMembershipIds?: readonly string[];
}

/**
 * The result is complete for any kind of reward: what the template lacks comes from `EMPTY` or is
 * empty, so switching the kind in the form never meets an undefined field.
 */
export function toRewardValues(edited: EditedReward | undefined): RewardFormValues {
  if (!edited) return EMPTY;
  const { template, basePoints } = edited;
  const terms = template as RewardTerms;
  // This flag also decides what the product ids mean. If all products are selected, they are the
  // exceptions, otherwise they are the selection.
  const { expiryPeriod, allProductsSelected = false } = terms;
  // The form has one "all" for services and packages together, so it is on only if both flags are.
  // An expiry period of 6 months switches `hasExpiry` on and becomes the text "6" with its unit;
  // without a period the default one waits behind the switch.
  return {
    ...EMPTY,
    type: template.type as SupportedRewardType,
    name: template.name,
    value: terms.amountValue ?? terms.percentageValue ?? '',
    basePoints: String(basePoints ?? ''),
    usageLimit: (terms.usageLimit as RewardUsageLimit | undefined) ?? EMPTY.usageLimit,
    usageQuantity: String(terms.usageQuantity ?? EMPTY.usageQuantity),
    minOrderAmount: terms.minOrderAmount ?? '',
    hasExpiry: Boolean(expiryPeriod),
    expiry: expiryPeriod ? { type: expiryPeriod.unit, number: String(expiryPeriod.value) } : EMPTY.expiry,
    services: {
      all: Boolean(terms.allServicePricingLevelsSelected && terms.allPackagesSelected),
      serviceIds: terms.selectedServicePricingLevelIds ?? [],
      packageIds: terms.selectedPackageIds ?? [],
    },
    products: {
      allSelected: allProductsSelected,
      ids: (allProductsSelected ? terms.excludedProductIds : terms.selectedProductIds) ?? [],
    },
    memberships: { all: terms.allMembershipsSelected ?? false, ids: terms.selectedMembershipIds ?? [] },
    allowStacking: terms.allowStacking ?? true,
  };
}

/**
 * Discounts can apply to all three kinds of items, a free service only to services and a free
 * product only to products. Nothing but a discount covers memberships.
 */
const covers = (kind: 'services' | 'products' | 'memberships', type: SupportedRewardType) =>
  isDiscountRewardType(type) ||
  (kind === 'services' && type === REWARD_TYPE.FREE_SERVICE) ||
  (kind === 'products' && type === REWARD_TYPE.FREE_PRODUCT);

/** Leaves out what doesn't belong to this kind of reward, even if it was chosen before the kind was changed. */
function chosenItems({ type, services, products, memberships }: RewardFormValues) {
  // Packages belong to the services: they are kept or dropped with them and share their "all"
  // flag.
  const { all, serviceIds, packageIds } = covers('services', type)
    ? services
    : { ...NOTHING, serviceIds: [], packageIds: [] };
  const chosenProducts = covers('products', type) ? products : { allSelected: false, ids: [] };
  const chosenMemberships = covers('memberships', type) ? memberships : NOTHING;
  return {
    services: { all, ids: [...serviceIds] },
    packages: { all, ids: [...packageIds] },
    products: { all: chosenProducts.allSelected, ids: [...chosenProducts.ids] },
    memberships: { all: chosenMemberships.all, ids: [...chosenMemberships.ids] },
  };
}

/** A reward has to apply to something. The error appears at the first field for choosing items. */
export function checkReward(values: RewardFormValues) {
  // Looks at what would be sent, not at what the form holds. A free product with no product chosen
  // fails, even though "all services" is still switched on from the defaults.
  const chosen = Object.values(chosenItems(values)).some(({ all, ids }) => all || ids.length > 0);
  if (chosen) return {};
  // Discounts show the services first, so their error goes there too.
  const field = values.type === REWARD_TYPE.FREE_PRODUCT ? 'products' : 'services';
  return { [field]: __('Select at least one item') };
}

/**
 * Fields that don't apply are sent as null, not with what the form still holds. A single-use
 * discount sends no quantity although the form holds "5", and a free service has neither a value
 * nor a limit other than a single use. For the price in points, "100" becomes 100 and an empty
 * text null.
 */
export function toTemplateInput(values: RewardFormValues, origin: RewardOrigin, templateId?: string) {
  const { type, name, value, basePoints, usageLimit, usageQuantity, expiry } = values;
  const isDiscount = isDiscountRewardType(type);
  return {
    id: templateId,
    type,
    origin,
    allowStacking: values.allowStacking,
    name: name.trim(),
    value: isDiscount ? value : null,
    basePoints: basePoints ? Number(basePoints) : null,
    minOrderAmount: values.minOrderAmount || null,
    usageLimit: isDiscount ? usageLimit : REWARD_USAGE_LIMIT.SINGLE_USAGE,
    usageQuantity:
      isDiscount && usageLimit === REWARD_USAGE_LIMIT.QUANTITY_LIMIT ? Number(usageQuantity) : null,
    expiryPeriod: values.hasExpiry ? { unit: expiry.type, value: Number(expiry.number) } : null,
    ...chosenItems(values),
  };
}
