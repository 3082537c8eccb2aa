import type { CombinedError } from '@urql/core';
import { __ } from '#src/catalog/texts.ts';
import { serviceMenuItemsStore } from './serviceMenuItemsStore.ts';

export function discountError(percentage: string | null | undefined) {
  if (!percentage) return __('Discount must be applied');
  if (Number(percentage) <= 0) return __('Percentage value must be larger than 0');
  return Number(percentage) >= 100 ? __('Percentage value must be lower than 100') : undefined;
}

/** What the server said with a refusal of this code. */
export const refusalWith = (error: CombinedError | undefined, code: string) =>
  error?.graphQLErrors.find(({ extensions }) => extensions.code === code)?.extensions;

export const copyName = (name: string) => __('%{name} (copy)', { name });

/** For a new entry: the category that the address names, else the first. */
export function startingCategoryId() {
  const active = serviceMenuItemsStore.getState().catalogItems.filter(({ archivedAt }) => !archivedAt);
  const named = new URLSearchParams(location.search).get('categoryId');
  return (active.find(({ id }) => id === named) ?? active[0])?.id ?? '';
}
