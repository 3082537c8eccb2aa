import { matcherOf } from '#src/core/values/foldText.ts';
import type { MenuCategory, MenuItem } from './MenuItem.ts';

export interface MenuFilters {
  search: string;
  locationId: string;
  status: string;
}

export const MENU_FILTER_KEYS: readonly string[] = ['search', 'locationId', 'status'];

export type ServiceMenuRow = { id: string; category: MenuCategory } & (
  | { type: 'category-header'; shown: readonly MenuItem[] }
  | { type: 'service-item'; item: MenuItem; shown: readonly MenuItem[] }
  | { type: 'category-footer'; archivedCount: number }
);

export const headerRowId = (categoryId: string) => `header-${categoryId}`;

/** The flat list: each category, its items that pass the filters, and how many of its items are archived. */
export function buildServiceMenuRows(
  categories: readonly MenuCategory[],
  { search, locationId, status }: MenuFilters,
): ServiceMenuRow[] {
  const matches = matcherOf(search.trim());
  const showsActive = status !== 'archived';
  const showsArchived = status === 'archived' || status === 'all';
  const isNarrowed = Boolean(search.trim() || locationId) || !showsActive;

  return categories.flatMap((category) => {
    // As in the pickers, the name of a category finds everything in it.
    const isNamed = matches(category.name);
    const shown = category.items.filter(
      (item) =>
        (item.archivedAt ? showsArchived : showsActive) &&
        (isNamed || matches(item.name)) &&
        (!locationId || item.locationIds.includes(locationId)),
    );
    const standsAlone = category.archivedAt ? showsArchived && isNamed : !isNarrowed;
    if (!shown.length && !standsAlone) return [];

    const rows: ServiceMenuRow[] = [
      { type: 'category-header', id: headerRowId(category.id), category, shown },
    ];
    for (const item of shown)
      rows.push({ type: 'service-item', id: item.catalogItemId, category, item, shown });
    const archivedCount =
      showsArchived || isNarrowed ? 0 : category.items.filter(({ archivedAt }) => archivedAt).length;
    if (archivedCount)
      rows.push({ type: 'category-footer', id: `footer-${category.id}`, category, archivedCount });
    return rows;
  });
}

/**
 * The item before which another one is placed when it moves by one among the visible rows. Hidden items stay where they
 * are.
 */
export function findNextPlace(
  { items }: Pick<MenuCategory, 'items'>,
  shown: readonly MenuItem[],
  item: MenuItem,
  by: -1 | 1,
): MenuItem | undefined {
  const neighbour = shown[shown.indexOf(item) + by]!;
  return by < 0 ? neighbour : items[items.indexOf(neighbour) + 1];
}
