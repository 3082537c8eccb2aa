/*
 * Converts a bundle between the server's shape and the form's, and checks the form's values.
 * `toBundleValues` works out `pricingType` from the stored price and discount; `toBundleInput`
 * drops it again and lets it decide which of those amounts is sent. Loaded bundles are laid over
 * `getBundleFormDefaults`, so a field that isn't taken from the query keeps its default.
 */
import { discountError } from '#src/catalog/services/formRules.ts';
import { __ } from '#src/catalog/texts.ts';
import type { Catalog_SavePackageInput, services_packageQuery } from '#src/core/graphql/types.ts';

type BundlePricing = 'CATALOG_PRICE' | 'CUSTOM_PRICE' | 'PERCENTAGE_DISCOUNT' | 'FREE';

export type BundleValues = Omit<Catalog_SavePackageInput, 'items'> & {
  pricingType: BundlePricing;
  items: readonly { id: string; pricingLevelId: string }[];
};

export const getBundleFormDefaults = (categoryId = ''): BundleValues => ({
  categoryId,
  gender: 'EVERYONE',
  items: [],
  name: '',
  onlineBookingEnabled: true,
  pricingType: 'CATALOG_PRICE',
  type: 'SEQUENTIAL',
  description: '',
  percentageDiscount: null,
  retailPrice: null,
  confirmOfflineLocationProfiles: false,
  resourceAllocation: 'USE_SAME_RESOURCES',
});

export function toBundleValues({
  groupId,
  gender,
  resourceAllocation,
  currentVersion,
}: services_packageQuery['bundle']): BundleValues {
  const {
    name,
    description,
    onlineBookingEnabled,
    type,
    customPrice: retailPrice,
    percentageDiscount,
    items,
  } = currentVersion;
  const defaults = getBundleFormDefaults(groupId);
  // A stored '0.00' is a non-empty string, so it reaches this choice, where `Number` makes it 0
  // and the result FREE; '25.00' gives CUSTOM_PRICE. Without a price this value goes unused and
  // the discount decides.
  const ownPrice = Number(retailPrice) ? 'CUSTOM_PRICE' : 'FREE';
  return {
    ...defaults,
    name,
    description,
    onlineBookingEnabled,
    type,
    retailPrice,
    percentageDiscount,
    gender: gender ?? defaults.gender,
    resourceAllocation: resourceAllocation ?? defaults.resourceAllocation,
    pricingType: retailPrice ? ownPrice : percentageDiscount ? 'PERCENTAGE_DISCOUNT' : 'CATALOG_PRICE',
    items: items.flatMap(({ id, servicePricingLevel: level }) =>
      level ? { id, pricingLevelId: level.id } : [],
    ),
  };
}

/**
 * Amounts left over from another way of pricing are sent as null: with PERCENTAGE_DISCOUNT, a
 * typed price of '25.00' is dropped. FREE is sent as '0.00', which `toBundleValues` reads back as
 * FREE.
 */
export const toBundleInput = ({
  pricingType,
  items,
  retailPrice,
  percentageDiscount,
  ...values
}: BundleValues): Catalog_SavePackageInput => ({
  ...values,
  items: [...items],
  retailPrice: pricingType === 'FREE' ? '0.00' : pricingType === 'CUSTOM_PRICE' ? retailPrice : null,
  percentageDiscount: pricingType === 'PERCENTAGE_DISCOUNT' ? percentageDiscount : null,
});

/**
 * Gives a message or undefined for each field. A name of spaces counts as empty, and an amount is
 * checked just for the pricing type that uses it.
 */
export const validateBundle = ({
  name,
  items,
  pricingType,
  retailPrice,
  percentageDiscount,
}: BundleValues) => ({
  name: name.trim() ? undefined : __('Bundle name is required'),
  items: items.length ? undefined : __('At least one service must be selected'),
  retailPrice: pricingType === 'CUSTOM_PRICE' && !retailPrice ? __('Price is required') : undefined,
  percentageDiscount: pricingType === 'PERCENTAGE_DISCOUNT' ? discountError(percentageDiscount) : undefined,
});
