/*
 * Builds the store of service categories, whose loader runs the service groups query for the
 * paging it is given.
 */
import { catalog_serviceGroups } from '#src/catalog/shared/catalogItems.graphql.ts';
import type { OfferCategory } from '#src/catalog/shared/catalogTerms.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { createCategoriesStore } from './createCategoriesStore.ts';

export type ServiceCategory = OfferCategory & { description: string };

/** The menu's categories. */
export const serviceCategoriesStore = createCategoriesStore<ServiceCategory>(async (paging) => {
  const { data, error } = await queryAnew(catalog_serviceGroups, paging);
  // The error travels beside the data; without data this is undefined, not an empty list.
  return { data: data?.serviceGroups, error };
});
