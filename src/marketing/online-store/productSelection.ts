/*
 * Converts between the product filters of the server, with one entry for each category, and the
 * selection that the editor works with, and counts what a selection covers. Product ids are text
 * in the selection and numbers in the filters.
 */
import { WITHOUT_LABEL } from '#src/catalog/wire.ts';
import type { CategoryOffers } from '#src/marketing/wire.ts';

interface CategorySelection {
  /** All products except the excluded ones, including products added later. */
  allSelected: boolean;
  /**
   * Matters only while `allSelected` is false; `excluded` only while it is true.
   */
  included: readonly string[];
  excluded: readonly string[];
}

/** By category; "none" holds the products without one. */
export type ProductSelection = Readonly<Record<string, CategorySelection>>;

interface CountedCategory {
  id: string;
  productsCount: number;
}

export const countOfCategory = (selection: ProductSelection, { id, productsCount }: CountedCategory) => {
  const chosen = selection[id];
  // A category that the selection doesn't mention offers nothing. Excluded ids are subtracted by
  // number alone, so they have to be distinct products of this category.
  if (!chosen) return 0;
  return chosen.allSelected ? productsCount - chosen.excluded.length : chosen.included.length;
};

export const countSelectedProducts = (selection: ProductSelection, categories: readonly CountedCategory[]) =>
  categories.reduce((sum, category) => sum + countOfCategory(selection, category), 0);

/** Without a selection, a store offers everything. */
export const toProductSelection = (
  filters: readonly CategoryOffers[] | null | undefined,
  categories: readonly CountedCategory[],
): ProductSelection =>
  Object.fromEntries(
    filters
      ? filters.map(({ categoryId, include, exclude = [] }) => [
          categoryId ?? WITHOUT_LABEL,
          {
            allSelected: !include,
            included: (include ?? []).map(String),
            excluded: exclude.map(String),
          },
        ])
      : categories.map(({ id }) => [id, { allSelected: true, included: [], excluded: [] }]),
  );

/**
 * Sends just the list that applies, because `toProductSelection` takes the presence of `include`,
 * even an empty one, to mean that not everything is selected.
 */
export const toCategoryOffers = (selection: ProductSelection): CategoryOffers[] =>
  Object.entries(selection).map(([key, { allSelected, included, excluded }]) => ({
    categoryId: key === WITHOUT_LABEL ? null : key,
    ...(allSelected ? { exclude: excluded.map(Number) } : { include: included.map(Number) }),
  }));
