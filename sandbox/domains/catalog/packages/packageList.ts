/*
 * Finds a workspace's package templates and categories for the resolvers, and refuses ids that are
 * malformed, unknown or from another workspace. The default category is made on demand by both
 * categoriesOf and categoryIdOf, so even these reads can add a row.
 */
import { ownersWords } from '#sandbox/engines/messages/ownersWords.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { PackageTemplate } from '#sandbox/model/prepaidTemplates.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** The default category is created when it is first needed. */
function defaultCategoryOf(tables: Tables, businessId: string) {
  // At 0 it comes before the categories added later, which are numbered upwards from the last one.
  const { packageCategories, packageCategoriesOf } = tables;
  return (
    packageCategoriesOf(businessId).find(({ isDefault }) => isDefault) ??
    packageCategories.add({
      id: packageCategories.newId(businessId),
      businessId,
      name: ownersWords(tables, businessId).say('General'),
      sortingId: 0,
      isDefault: true,
    })
  );
}

export function categoriesOf(tables: Tables, businessId: string) {
  // Called for its effect: it must run before the list is read, so that the result holds at least
  // one category, which creating a category relies on.
  defaultCategoryOf(tables, businessId);
  return tables.packageCategoriesOf(businessId).toSorted((a, b) => a.sortingId - b.sortingId);
}

export const categoryIdOf = (tables: Tables, { categoryId, businessId }: PackageTemplate) =>
  categoryId ?? defaultCategoryOf(tables, businessId).id;

/** The packages of the list, in its order. */
export const packagesOf = (tables: Tables, businessId: string) =>
  tables.packageTemplateList(businessId, { where: ({ isCustom }) => !isCustom }).rows;

/**
 * Runs before the lookup, so "five" is answered with INVALID_UUID, and a well-formed but unknown
 * number with a not-found code.
 */
function demandId(id: string) {
  if (!/^\d+$/.test(id)) throw new Refusal(404, 'This ID isn’t valid.', { code: 'INVALID_UUID' });
}

export function findTemplate({ tables, workspace }: Visit, id: string) {
  demandId(id);
  const template = tables.packageTemplates.get(id);
  // Archived templates are still found, otherwise they couldn't be restored. One of another
  // workspace gets the same answer as one that doesn't exist.
  if (template?.businessId === workspace.id && !template.deletedAt) return template;
  throw new Refusal(404, 'This package doesn’t exist.', { code: 'PACKAGE_TEMPLATES_NOT_FOUND' });
}

export function findCategory({ tables, workspace }: Visit, id: string) {
  demandId(id);
  const category = tables.packageCategories.get(id);
  if (category?.businessId === workspace.id) return category;
  throw new Refusal(404, 'This category doesn’t exist.', { code: 'PACKAGE_TEMPLATE_CATEGORIES_NOT_FOUND' });
}
