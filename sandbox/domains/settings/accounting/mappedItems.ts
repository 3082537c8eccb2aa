// What an account can be chosen for in the rows for the business's own catalog.
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { fold } from '#sandbox/world/List.ts';
import type { CatalogRowId } from '#src/settings/accounting/wire.ts';

export interface MappedCategory {
  id: string;
  /** Empty for items without a category, and in rows without categories. */
  label: string;
}

export interface MappedItem {
  id: string;
  label: string;
  /**
   * Must be the id of a category in the same row: mappedCategories walks the categories and never
   * reaches items grouped under another id.
   */
  categoryId: string;
  /**
   * Set just for services that have a pricing level which isn't deleted.
   */
  durationInSeconds?: number;
}

interface MappedRow {
  categories: MappedCategory[];
  items: MappedItem[];
}

/**
 * Serves both as a category's id and as an item's categoryId, so that items without a category
 * still have a group to appear in.
 */
export const NO_CATEGORY = 'none';

const inOneList = (rows: readonly { id: string; name: string }[]): MappedRow => ({
  categories: [{ id: NO_CATEGORY, label: '' }],
  items: rows.map(({ id, name }) => ({ id, label: name, categoryId: NO_CATEGORY })),
});

const labelled = ({ id, name }: { id: string; name: string }) => ({ id, label: name });

/**
 * A missing or null field counts as not archived or not deleted, so records that lack one of the
 * two fields pass too.
 */
const isThere = ({ archivedAt, isDeleted }: { archivedAt?: string | null; isDeleted?: boolean }) =>
  !archivedAt && !isDeleted;

const ROWS: Record<CatalogRowId, (tables: Tables, businessId: string) => MappedRow> = {
  services: (tables, businessId) => ({
    categories: tables
      .serviceGroupsOf(businessId)
      .filter(isThere)
      .toSorted((a, b) => a.sortingId - b.sortingId)
      .map(labelled),
    items: tables
      .servicesOf(businessId)
      .filter((service) => !service.archived && isThere(service))
      .toSorted((a, b) => a.sortingId - b.sortingId)
      .map(({ id, name, groupId }) => {
        // The first level that isn't deleted gives the duration. Without one, the key is left out
        // of the item.
        const [level] = tables.pricingLevelsOf(id).filter(({ deletedAt }) => !deletedAt);
        return {
          id,
          label: name,
          categoryId: groupId,
          ...(level && { durationInSeconds: lengthOf(level.segments) }),
        };
      }),
  }),
  // The nameless category is added after the sort, which keeps it last; its empty label would
  // otherwise sort first.
  products: (tables, businessId) => ({
    categories: [
      ...tables
        .productCategoriesOf(businessId)
        .map(labelled)
        .toSorted((a, b) => a.label.localeCompare(b.label)),
      { id: NO_CATEGORY, label: '' },
    ],
    items: tables
      .productList(businessId, { orderBy: 'name' })
      .rows.map(({ id, name, categoryId }) => ({ id, label: name, categoryId: categoryId ?? NO_CATEGORY })),
  }),
  packages: (tables, businessId) => {
    const categories = tables.packageCategoriesOf(businessId).toSorted((a, b) => a.sortingId - b.sortingId);
    // Templates without a category go under the default one. If there are no categories at all,
    // this is the id of the single nameless category returned below.
    const usual = categories.find(({ isDefault }) => isDefault)?.id ?? NO_CATEGORY;
    const { rows } = tables.packageTemplateList(businessId, {
      where: ({ isCustom, archivedAt }) => !isCustom && !archivedAt,
    });
    return {
      categories: categories.length ? categories.map(labelled) : [{ id: NO_CATEGORY, label: '' }],
      items: rows.map(({ id, name, categoryId }) => ({ id, label: name, categoryId: categoryId ?? usual })),
    };
  },
  memberships: (tables, businessId) => inOneList(tables.membershipTemplateList(businessId).rows),
  vouchers: (tables, businessId) => inOneList(tables.voucherTemplateList(businessId).rows),
  service_charges: (tables, businessId) => inOneList(tables.serviceChargeTemplatesOf(businessId)),
};

/** With a search, a category that matches shows all its items, the others only those that match. */
export function mappedCategories(tables: Tables, businessId: string, row: CatalogRowId, search = '') {
  const { categories, items } = ROWS[row](tables, businessId);
  const ofCategory = Map.groupBy(items, ({ categoryId }) => categoryId);
  const searched = fold(search.trim());
  return categories.flatMap((category) => {
    const all = ofCategory.get(category.id) ?? [];
    // With the search `gel`, a category `gel nails` keeps all its items, while `hands` keeps only
    // items such as `gel polish`. A nameless category can't match by its label, so its items are
    // searched one by one.
    const found =
      !searched || fold(category.label).includes(searched)
        ? all
        : all.filter(({ label }) => fold(label).includes(searched));
    // Categories with nothing to show are dropped, with or without a search.
    return found.length ? [{ ...category, found }] : [];
  });
}
