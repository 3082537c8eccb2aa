import type { CombinedError } from '@urql/core';
import { __ } from '#src/catalog/texts.ts';
import { serviceMenuItemsStore } from './serviceMenuItemsStore.ts';

export function discountError(percentage: string | null | undefined) {
  if (!percentage) return __('Discount must be applied');
  if (Number(percentage) <= 0) return __('Percentage value must be larger than 0');
  return Number(percentage) >= 100 ? __('Percentage value must be lower than 100') : undefined;
}

/** The details of a server error with this code. */
export const refusalWith = (error: CombinedError | undefined, code: string) =>
  error?.graphQLErrors.find(({ extensions }) => extensions.code === code)?.extensions;

export const copyName = (name: string) => __('%{name} (copy)', { name });

/** The initial category of a new entry: the one in the address, otherwise the first. */
export function startingCategoryId() {
  const active = serviceMenuItemsStore.getState().catalogItems.filter(({ archivedAt }) => !archivedAt);
  const named = new URLSearchParams(location.search).get('categoryId');
  return (active.find(({ id }) => id === named) ?? active[0])?.id ?? '';
}
