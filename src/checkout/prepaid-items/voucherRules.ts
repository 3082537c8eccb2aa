// The name, price and validity of a voucher for certain services.
import { getAllOffers } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { servicesSettingsSelectors } from '#src/catalog/shared/voucherSelectors.ts';
import { __, n__ } from '#src/checkout/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { type Amount, compareAmounts, roundAmount } from '#src/localisation/money/money.ts';

/**
 * Gathers what the voucher form reads from the store; the object is new on each call, even if its
 * values are the same.
 */
export const selectVoucherFormData = (state: StoreState) => ({
  currencySymbol: providerSelectors.getCurrencySymbol(state),
  voucherDefaultExpiry: servicesSettingsSelectors.getVoucherDefaultExpiry(state),
  offerCatalog: getAllOffers(state),
});

export function getLowestServicePrice(
  selectedIds: readonly string[],
  offers: readonly { id: string; retailPrice: Amount }[],
) {
  // Offers priced at zero are left out, since Number("0.00") is falsy. For 12.5 and "9" the sorted
  // list starts with "9", which is returned as "9.00". toSorted works on a copy, so the offers
  // keep their order.
  const [lowest] = offers
    .filter(({ id, retailPrice }) => selectedIds.includes(id) && Number(retailPrice))
    .map(({ retailPrice }) => retailPrice)
    .toSorted(compareAmounts);
  // Undefined when nothing is selected or all selected services are free.
  return lowest === undefined ? undefined : roundAmount(lowest, 2);
}

export const formatVoucherServicesLabel = (isForAllServices: boolean, selectedCount: number) =>
  isForAllServices
    ? __('All services')
    : n__('%{selectedCount} service', '%{selectedCount} services', selectedCount, { selectedCount });

export function buildVoucherName(
  selectedIds: readonly string[],
  services: readonly { id: string; name: string }[],
  groups: readonly { name: string; items: readonly { id: string }[] }[],
) {
  const isSelected = ({ id }: { id: string }) => selectedIds.includes(id);
  // One selected id that isn't among the services falls through to "Gift voucher".
  const only = selectedIds.length === 1 && services.find(isSelected);
  if (only) return __('%{serviceName} voucher', { serviceName: only.name });
  // A group lends its name only if it holds exactly the selected services: the same length, and
  // each item selected. This relies on selectedIds having no duplicates. Selecting all services
  // skips the groups, so a group of everything doesn't name the voucher. Of several matching
  // groups, the last wins.
  const group =
    selectedIds.length > 1 &&
    !services.every(isSelected) &&
    groups.findLast(({ items }) => items.length === selectedIds.length && items.every(isSelected));
  return group ? __('%{serviceGroupName} voucher', { serviceGroupName: group.name }) : __('Gift voucher');
}

/** "3" for "months_3"; empty for "never". */
export const getExpiryPeriodNumber = (period: string) => period.split('_').at(-1)!.replaceAll(/\D/g, '');
