import { describeServices } from '#src/catalog/shared/ServicePickerField.tsx';
import type { ServiceMenu } from '#src/catalog/shared/useServiceOptionGroups.ts';
import type { Benefit } from '#src/catalog/packages/packageForm.ts';
import { __, n__ } from '#src/catalog/texts.ts';

export function benefitTitle({ type, quantity }: Pick<Benefit, 'type' | 'quantity'>) {
  if (type === 'SERVICES')
    return quantity === null
      ? __('Unlimited sessions')
      : n__('%{count} session', '%{count} sessions', quantity);
  return quantity === null
    ? __('Unlimited products')
    : n__('%{count} product', '%{count} products', quantity);
}

/** What it can be spent on; nothing while none is chosen. */
export function describeIncluded(
  { type, allSelected, ids }: Pick<Benefit, 'type' | 'allSelected' | 'ids'>,
  menu: ServiceMenu,
) {
  if (type === 'SERVICES') return describeServices(menu, allSelected ? 'all' : ids);
  if (!ids.length) return allSelected ? __('All products') : undefined;
  return allSelected
    ? n__('All products but %{count}', 'All products but %{count}', ids.length)
    : n__('%{count} selected product', '%{count} selected products', ids.length);
}
