/*
 * Reads and creates package categories and keeps them in a store shared by the whole module.
 * Reading returns an error as a value, as the store's reader, while writing throws it. A new
 * category goes to the server first and to the store after that, so a failed write leaves the
 * store as it was.
 */
import type { AnyVariables, TypedDocumentNode } from '@urql/core';
import { createCategoriesStore } from '#src/catalog/services/createCategoriesStore.ts';
import { packages_packageTemplateCategories } from '#src/catalog/shared/packageTemplates.graphql.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { packages_createCategory } from './packageCategories.graphql.ts';

export interface PackageCategory {
  id: string;
  name: string;
  isDefault: boolean;
  /** Only the active categories. */
  templatesCount: number;
  archivedTemplatesCount: number;
}

/**
 * Lifts the categories out of the query's answer. On failure `data` may be undefined, and the
 * caller has to look at `error`.
 */
export async function readPackageCategories(paging: { first: number; after: string | null }) {
  const { data, error } = await queryAnew(packages_packageTemplateCategories, paging);
  return { data: data?.packageTemplateCategories, error };
}

export const packageCategoriesStore = createCategoriesStore<PackageCategory>(readPackageCategories);
export const usePackageCategoriesStore = packageCategoriesStore;

/** Rejects with the write's error. */
export async function sendPackageWrite<Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
) {
  // Success is judged by `data`, so the caller gets a value that is present or an exception.
  const { data, error } = await mainGraphqlClient.mutation(document, variables).toPromise();
  if (!data) throw error;
  return data;
}

/** Gives the new category's id. */
export async function createPackageCategory(name: string, idempotencyKey: string) {
  // The caller supplies the key and should keep it when it repeats the same attempt, so that the
  // server can recognise the repetition.
  const { category } = await sendPackageWrite(packages_createCategory, { input: { name, idempotencyKey } });
  packageCategoriesStore.addCategory(category);
  return category.id;
}
