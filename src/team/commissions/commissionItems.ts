// The items that can have their own commission rate, in the catalog's groups.
import { useRef, useState } from 'react';
import { membershipTemplatesApi } from '#src/catalog/shared/membershipTemplatesApi.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { __ } from '#src/team/texts.ts';
import type { CommissionItemType } from '#src/team/wire.ts';
import * as documents from './commissionItems.graphql.ts';

export interface ListedItem {
  id: string;
  name: string;
  price: string;
  /** False if the catalog excludes the item from commission. */
  isEnabled: boolean;
}

export interface ItemGroup {
  id: string;
  name: string;
  items: readonly ListedItem[];
}

interface Question {
  itemType: CommissionItemType;
  /** The people whose services are listed; if empty, all services. */
  employeeIds: readonly string[];
  searchTerm: string;
}

/**
 * One reader's answer. The value of next is handed back to the same reader as its "after"; if it
 * is null or absent, there are no more pages.
 */
interface Page {
  groups: readonly ItemGroup[];
  next?: string | null;
}

/**
 * Services and add-ons are requested in a single page of this size, so their readers return no
 * next.
 */
const ALL = 99_999;
const PAGE = 50;

/**
 * An empty page gives no group at all, so no group without items is listed. The id is the same for
 * every page, which lets byGroup join the pages into one group.
 */
const inOneGroup = (items: readonly ListedItem[]): readonly ItemGroup[] =>
  items.length ? [{ id: '', name: '', items }] : [];

/**
 * Joins entries with the same group id, in the order in which the groups first appear: rows of A,
 * B, A give A with the items of both its rows, then B. Each step builds a new object and a new
 * array, so the pages kept by useCommissionItems are never altered.
 */
function byGroup<Row>(rows: readonly Row[], groupOf: (row: Row) => ItemGroup): ItemGroup[] {
  const groups = new Map<string, ItemGroup>();
  for (const row of rows) {
    const { items, ...group } = groupOf(row);
    groups.set(group.id, { ...group, items: [...(groups.get(group.id)?.items ?? []), ...items] });
  }
  return [...groups.values()];
}

/**
 * The form of "after" is each reader's own affair: a cursor for products and packages, an offset
 * written as text for memberships.
 */
const READERS: Record<CommissionItemType, (question: Question, after?: string) => Promise<Page>> = {
  async SERVICES({ employeeIds, searchTerm }) {
    const { catalogItems } = await readOrThrow(documents.staff_teamMembersForm_getCommissionsCatalogItems, {
      first: ALL,
      employeeIds: [...employeeIds],
      searchTerm,
    });
    // Entries without a service are dropped, as there would be nothing to list.
    const rows = catalogItems.edges.flatMap(({ node: { service, serviceGroup } }) =>
      service ? { service, serviceGroup } : [],
    );
    // Each pricing level is an item of its own, with the level's id, so levels of one service can
    // have different rates. The level's name is added only if there are several: a single level is
    // listed under the service's name alone.
    return {
      groups: byGroup(rows, ({ service, serviceGroup: { id, name } }) => ({
        id,
        name,
        items: service.servicePricingLevels.map((level) => ({
          id: level.id,
          name:
            service.servicePricingLevels.length > 1 && level.name
              ? __('%{service}, %{variant}', { service: service.name, variant: level.name })
              : service.name,
          price: level.retailPrice,
          isEnabled: service.commissionEnabled,
        })),
      })),
    };
  },

  async SERVICE_ADD_ONS({ employeeIds, searchTerm }) {
    const { serviceAddOns } = await readOrThrow(documents.staff_teamMembersForm_getCommissionsServiceAddOns, {
      first: ALL,
      employeeIds: [...employeeIds],
      searchTerm,
    });
    // The switch belongs to the add-on's group and so applies to all add-ons in it. Only an
    // explicit false disables them; a missing value counts as enabled.
    return {
      groups: byGroup(
        serviceAddOns.edges.map(({ node }) => node),
        ({ id, name, price, serviceAddOnGroup: group }) => ({
          id: group.id,
          name: group.name,
          items: [{ id, name, price, isEnabled: group.commissionEnabled !== false }],
        }),
      ),
    };
  },

  async PRODUCTS({ searchTerm }, after) {
    const { products } = await readOrThrow(documents.staff_teamMembersForm_getCommissionProducts, {
      first: PAGE,
      after,
      search: searchTerm,
    });
    const items = products.edges.map(({ node: { commissionEnabled: isEnabled, ...product } }) => ({
      ...product,
      isEnabled,
    }));
    // The decision rests on hasNextPage, because a last page can have an end cursor as well.
    return {
      groups: inOneGroup(items),
      next: products.pageInfo.hasNextPage ? products.pageInfo.endCursor : null,
    };
  },

  async PACKAGES({ searchTerm }, after) {
    const { packages } = await readOrThrow(documents.staff_teamMembersForm_getCommissionPackages, {
      first: PAGE,
      after,
      searchTerm,
    });
    // The template's id becomes the item's id, and so the one by which a rate refers to the
    // package.
    const items = packages.edges.map(
      ({ node: { templateId: id, name, price, commissionEnabled: isEnabled } }) => ({
        id,
        name,
        price,
        isEnabled,
      }),
    );
    return {
      groups: inOneGroup(items),
      next: packages.pageInfo.hasNextPage ? packages.pageInfo.endCursor : null,
    };
  },

  async MEMBERSHIPS({ searchTerm }, after = '0') {
    const offset = Number(after);
    // An empty search term adds no search parameter.
    const { data, meta } = await membershipTemplatesApi.indexMembershipTemplates({
      ...(searchTerm && { search: searchTerm }),
      limit: PAGE,
      offset,
    });
    const items = data.map(({ id, attributes }) => ({
      id,
      name: attributes?.name ?? '',
      price: String(attributes?.price ?? 0),
      isEnabled: true,
    }));
    // With 120 templates the offsets are 0, 50 and 100, and then 150 is past the total and ends
    // the list. With exactly 100 it ends after the second page. A missing total counts as 0, which
    // ends it after the first.
    const next = offset + PAGE;
    return { groups: inOneGroup(items), next: next < Number(meta?.totalCount ?? 0) ? String(next) : null };
  },
};

/** Loads the items page by page. When the search changes, the previous results stay until the new ones arrive. */
export function useCommissionItems(question: Question) {
  // As text, questions are compared by content, so a caller may build a new object on each render.
  const key = JSON.stringify(question);
  // The number of pages wanted belongs to one question. Once the key differs, the count falls back
  // to 1 without an effect to reset it.
  const [wish, setWish] = useState({ key, count: 1 });
  const count = wish.key === key ? wish.count : 1;
  // Pages already loaded for the current question, so that asking for more fetches only what is
  // missing.
  const known = useRef({ key: '', pages: [] as Page[] });

  const { data, lastData, error, isLoading, retry } = useNewestRead({ key, count }, async () => {
    // Works on a copy that is stored only when all pages are there. If a page fails, the known
    // ones stay as they were and a retry goes on from them.
    const pages = known.current.key === key ? [...known.current.pages] : [];
    // One after the other, because each request needs the next of the page before.
    while (pages.length < count)
      pages.push(await READERS[question.itemType](question, pages.at(-1)?.next ?? undefined));
    known.current = { key, pages };
    return pages;
  });
  // Earlier pages may fill in for the groups, but hasMore looks at data alone, so it stays false
  // until the current question has an answer.
  const pages = data ?? lastData;
  return {
    groups:
      pages &&
      byGroup(
        pages.flatMap(({ groups }) => groups),
        (group) => group,
      ),
    error,
    isLoading,
    retry,
    hasMore: Boolean(data?.at(-1)?.next),
    // Call this only while hasMore is true: after the last page there is no next, and the reader
    // would begin again at the first. Two calls from the same render ask for the same count and so
    // add one page.
    loadMore: () => setWish({ key, count: count + 1 }),
  };
}
