/*
 * Reads the categories of the menu and their items from the store's tables, both ordered by
 * sorting id. The lists and menus build on one filter that drops deleted and nameless categories;
 * a lookup by id or for a colour skips that filter.
 */
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { OfferCatalogCategory, OfferCatalogItem, OfferCatalogMenuItem } from './OfferCatalogItem.ts';

/**
 * A record without a name doesn't count as a category, even if nothing marks it as deleted.
 */
export const isExistingCategory = ({ name, deletedAt }: Partial<OfferCatalogCategory>) =>
  Boolean(name) && !deletedAt;

const listCategories = (session: Session) =>
  session.all(OfferCatalogCategory).filter(isExistingCategory).toSorted(ORDER_BY_SORTING_ID);

const readMenu = (session: Session) =>
  listCategories(session).map((category) => ({
    ...category,
    items: session.many(OfferCatalogMenuItem, category.items).toSorted(ORDER_BY_SORTING_ID),
  }));

export const offerCatalogCategorySelectors = wrapSelectors({
  getOfferCatalogCategory: (session, id: string) => session.get(OfferCatalogCategory, id) ?? null,
  getOfferCatalogCategoryList: listCategories,
  getOfferCatalogCategoriesList: listCategories,
  getOfferCatalogMenu: readMenu,

  getOfferCatalogMenuWithServices: (session) =>
    readMenu(session)
      .map((category) => ({
        ...category,
        items: category.items.filter(({ item }) => item.type === 'service'),
      }))
      .filter(({ items }) => items.length),

  // Goes from the pricing level to its catalog entry and on to that entry's category. The result
  // is undefined if no entry has the level.
  getColorForServicePricingLevel(session, levelId: string) {
    const entry = session
      .all(OfferCatalogItem)
      .find((candidate) => candidate.servicePricingLevel === levelId);
    return session.get(OfferCatalogCategory, entry?.category)?.appointmentColor;
  },
});
