// Which sale items count towards points and tiers, as the form has them.
import { splitIncludedItemIds } from '#src/core/vocabulary/includedItemIds.ts';
import { levelItemId, packageItemId } from '#src/catalog/shared/OfferItem.ts';
import type { ServiceMenu } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { __, n__ } from '#src/clients/texts.ts';
import type { LoyaltySelection } from '#src/clients/wire.ts';
import type { settings_loyaltyWorkspaceSettingQuery } from '#src/core/graphql/types.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

/**
 * The setting without null, so callers have to deal with a missing program before they use the
 * functions here.
 */
export type WorkspaceSetting = NonNullable<settings_loyaltyWorkspaceSettingQuery['loyaltyWorkspaceSetting']>;

export interface SaleItemValues {
  /** Pricing levels and packages together, by their ids in the menu: "spl12", "p3". */
  services: LoyaltySelection;
  products: LoyaltySelection;
  memberships: LoyaltySelection;
  giftCardsEnabled: boolean;
  serviceChargeIncluded: boolean;
  serviceAddOnIncluded: boolean;
  taxesIncluded: boolean;
}

/** Every entry of the menu. */
export const menuKeys = ({ groups }: Pick<ServiceMenu, 'groups'>) =>
  groups.flatMap(({ values }) =>
    values.flatMap(({ service, spls }) => (spls.length ? spls : [service]).map(({ value }) => value)),
  );

/**
 * Keeps the order of `keys` and ignores entries of `others` that `keys` doesn't have.
 */
const without = (keys: readonly string[], others: readonly string[]) => {
  const excluded = new Set(others);
  return keys.filter((key) => !excluded.has(key));
};

/**
 * Resolves a selection to the items that count now: under `all` the full list minus the
 * exclusions, otherwise the ids as they are, even those missing from the full list.
 */
export const chosenKeys = ({ all, ids }: LoyaltySelection, everything: readonly string[]) =>
  all ? without(everything, ids) : ids;

/** Somebody who started with "all" excludes items, so that items added later count too. */
export function selectionOf(
  chosen: readonly string[] | 'all',
  before: LoyaltySelection,
  everything: readonly string[],
): LoyaltySelection {
  // If the menu couldn't be loaded, the selection stays as it is.
  if (!everything.length) return before;
  // Drops earlier exclusions, whatever the selection was before.
  if (chosen === 'all') return { all: true, ids: [] };
  // With nothing ticked, keeping `all` would exclude today's items but still count those added
  // later. An empty choice therefore becomes "none". A selection that began as a list stays one,
  // even if every item is ticked by hand.
  const all = before.all && chosen.length > 0;
  // For a menu of spl1, spl2 and p3 with only p3 ticked, this stores the exclusions spl1 and spl2
  // if `all` holds, and otherwise just p3.
  return { all, ids: all ? without(everything, chosen) : chosen };
}

/** The service keeps services and packages apart; one of them may count whole and the other in part. */
function servicesOf(setting: WorkspaceSetting, everything: readonly string[]): LoyaltySelection {
  const { allServicePricingLevelsSelected: allLevels, allPackagesSelected: allPackages } = setting;
  // Relies on the prefix of the menu keys: whatever doesn't start with "spl" is treated as a
  // package.
  const isPackage = (key: string) => !key.startsWith('spl');
  const excluded = [
    ...setting.excludedServicePricingLevelsIds.map(levelItemId),
    ...setting.excludedPackagesIds.map(packageItemId),
  ];
  // Both kinds count whole, so one `all` with the exclusions of both describes them exactly, and
  // the menu isn't needed.
  if (allLevels && allPackages) return { all: true, ids: excluded };
  const included = [
    ...setting.selectedServicePricingLevelsIds.map(levelItemId),
    ...setting.selectedPackagesIds.map(packageItemId),
  ];
  // A single `all` can't express that just one kind counts whole, so that kind is written out from
  // the menu. Take a menu of spl1, spl2, p3 and p4, all levels but spl2, and the package p3:
  // `included` is p3, `whole` is spl1 and spl2, and the result is the list p3, spl1.
  const whole = everything.filter((key) => (isPackage(key) ? allPackages : allLevels));
  return { all: false, ids: [...included, ...without(whole, excluded)] };
}

/**
 * For products and memberships, `all` decides which of the two stored lists is read, because `ids`
 * means exclusions in one case and inclusions in the other.
 */
export const toSaleItems = (setting: WorkspaceSetting, everything: readonly string[]): SaleItemValues => ({
  services: servicesOf(setting, everything),
  products: {
    all: setting.allProductsSelected,
    ids: setting.allProductsSelected ? setting.excludedProductsIds : setting.selectedProductsIds,
  },
  memberships: {
    all: setting.allMembershipsSelected,
    ids: setting.allMembershipsSelected ? setting.excludedMembershipsIds : setting.selectedMembershipsIds,
  },
  giftCardsEnabled: setting.giftCardsEnabled,
  serviceChargeIncluded: setting.serviceChargeIncluded,
  serviceAddOnIncluded: setting.serviceAddOnIncluded,
  taxesIncluded: setting.taxesIncluded,
});

/**
 * Copies the ids, since a selection's list is readonly and the input gets an array of its own.
 */
const sent = ({ all, ids }: LoyaltySelection) => ({ all, ids: [...ids] });

/**
 * Reverses the merging of services and packages: the ids are split by kind again, and both parts
 * get the same `all`. With `all` true and the ids spl2 and p3, the level goes to `services` and
 * the package to `packages`, each as an exclusion, despite the "included" in the names.
 */
export function toSaleItemsInput({ services, products, memberships, ...switches }: SaleItemValues) {
  const { all, ids } = services;
  const { includedServicePricingLevelIds, includedPackageIds } = splitIncludedItemIds(ids);
  return {
    ...switches,
    products: sent(products),
    memberships: sent(memberships),
    services: { all, ids: includedServicePricingLevelIds },
    packages: { all, ids: includedPackageIds },
  };
}

interface Selected {
  allSelected: boolean;
  /** If `allSelected` is true, these are the excluded ones. */
  selectedIds: readonly string[];
  /** Null while unknown. */
  totalCount: number | null;
}

/**
 * The number of items that count, or null if it would have to be worked out from an unknown total.
 * It stops at 0, as there can be more exclusions than items: 45 exclusions from a total of 40 give
 * 0, not -5.
 */
const countOf = ({ allSelected, selectedIds, totalCount }: Selected) => {
  if (!allSelected) return selectedIds.length;
  return totalCount === null ? null : Math.max(0, totalCount - selectedIds.length);
};

export function formatProductsSelection(selected: Selected): string {
  // Checked before counting, so "All products" can be shown even while the total is unknown.
  if (!selected.selectedIds.length) return selected.allSelected ? __('All products') : __('No products');
  const count = countOf(selected);
  if (count === null) return __('Selected products');
  return n__('Selected product (%{count})', 'Selected products (%{count})', count, {
    count: formatNumber(count),
  });
}

/**
 * Follows the same steps as the products, but as whole sentences of its own, which can be
 * translated separately.
 */
export function formatServicesSelection(selected: Selected): string {
  if (!selected.selectedIds.length) return selected.allSelected ? __('All services') : __('No services');
  const count = countOf(selected);
  if (count === null) return __('Selected services');
  return n__('Selected service (%{count})', 'Selected services (%{count})', count, {
    count: formatNumber(count),
  });
}

/**
 * Gets no total, so under `all` it names the number of exclusions and not the number that count.
 */
export function formatMembershipsSelection({ all, ids }: LoyaltySelection): string {
  if (!ids.length) return all ? __('All memberships') : __('No memberships');
  return all
    ? n__('All memberships except %{count}', 'All memberships except %{count}', ids.length)
    : n__('Selected membership (%{count})', 'Selected memberships (%{count})', ids.length);
}
