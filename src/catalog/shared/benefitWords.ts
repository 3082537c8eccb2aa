/*
 * Puts the contents of a package benefit into words: how many sessions or products it grants, and
 * which ones it covers.
 */
import { describeServices } from '#src/catalog/shared/ServicePickerField.tsx';
import type { ProductSelection } from '#src/catalog/shared/productSelection.ts';
import type { ServiceMenu } from '#src/catalog/shared/useServiceOptionGroups.ts';
import type { Benefit } from '#src/catalog/packages/packageForm.ts';
import { __, n__ } from '#src/catalog/texts.ts';

export function benefitTitle({ type, quantity }: Pick<Benefit, 'type' | 'quantity'>) {
  // A quantity of `null` means unlimited, while 0 is still a number and gets counted. Each type
  // other than "SERVICES" is worded as products.
  if (type === 'SERVICES')
    return quantity === null
      ? __('Unlimited sessions')
      : n__('%{count} session', '%{count} sessions', quantity);
  return quantity === null
    ? __('Unlimited products')
    : n__('%{count} product', '%{count} products', quantity);
}

/** The services or products of a benefit, in words; nothing while none are chosen. */
export function describeIncluded(
  { type, allSelected, ids }: Pick<Benefit, 'type' | 'allSelected' | 'ids'>,
  menu: ServiceMenu,
) {
  return type === 'SERVICES'
    ? describeServices(menu, allSelected ? 'all' : ids)
    : describeProducts({ allSelected, ids });
}

/** With `allSelected`, the ids are exceptions. */
export function describeProducts({ allSelected, ids }: ProductSelection) {
  if (!ids.length) return allSelected ? __('All products') : undefined;
  // The count is that of the ids, so three of them read "All products except 3" with `allSelected`
  // and "3 selected products" without.
  return allSelected
    ? n__('All products except %{count}', 'All products except %{count}', ids.length)
    : n__('%{count} selected product', '%{count} selected products', ids.length);
}
