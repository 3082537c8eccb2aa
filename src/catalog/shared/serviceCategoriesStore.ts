/*
 * Creates the store of service categories by giving the shared factory a reader, which passes the
 * paging on to the query.
 */
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { catalog_serviceGroups } from './catalogItems.graphql.ts';
import type { OfferCategory } from './catalogTerms.ts';
import { createCategoriesStore } from './createCategoriesStore.ts';

export type ServiceCategory = OfferCategory & { description: string };

/** The menu's categories. */
export const serviceCategoriesStore = createCategoriesStore<ServiceCategory>(async (paging) => {
  const { data, error } = await queryAnew(catalog_serviceGroups, paging);
  // An error is returned, not thrown, and `data` may be undefined beside it.
  return { data: data?.serviceGroups, error };
});
