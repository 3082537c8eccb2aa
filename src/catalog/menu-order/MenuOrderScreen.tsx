/*
 * Lets the user drag categories, and services within and between them, into the order of the menu.
 * The stored menu is reduced to its unarchived part and held as a draft, which the grouped list
 * shows and edits. Saving applies the draft to a menu read for the write, and refetches the
 * service list afterwards.
 */
import { useMemo, useState } from 'react';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { catalogApi } from '#src/catalog/services/catalogApi.ts';
import { returnToMenu } from '#src/catalog/services/menuFlows.ts';
import { categoryColor, type MenuCategory } from '#src/catalog/services/MenuItem.ts';
import {
  readMenu,
  refetchServiceList,
  useMenuCategories,
} from '#src/catalog/services/serviceMenuItemsStore.ts';
import { __ } from '#src/catalog/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { writeJoined } from '#src/core/rest/joinedWrites.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { GroupedSortableList } from './GroupedSortableList.tsx';
import { OrderScreen } from './OrderScreen.tsx';
import { useOrderDraft } from './useOrderDraft.ts';

/**
 * The choice only affects what is drawn. The draft holds the services in both views, so saving
 * from the view with categories only still sends them.
 */
const MENU_ORDER_VIEW_FILTERS = {
  CATEGORIES_AND_SERVICES: 'categories-and-services',
  CATEGORIES_ONLY: 'categories-only',
} as const;

/**
 * Used for the menu on screen as well as for the one read while saving, so that the draft is
 * joined with rows of the same shape. An archived category is left out together with its services.
 * Items get their catalogItemId as id, while a category keeps its other fields, which its color is
 * taken from.
 */
const toMenuOrderCategories = (categories: readonly MenuCategory[]) =>
  categories
    .filter(({ archivedAt }) => !archivedAt)
    .map((category) => ({
      ...category,
      items: category.items
        .filter(({ archivedAt }) => !archivedAt)
        .map(({ catalogItemId, name }) => ({ id: catalogItemId, name })),
    }));

export default function MenuOrderScreen() {
  const categories = useMenuCategories();
  // Memoized so that the draft gets the same rows object until the menu changes, and not a new one
  // after each drag or change of view.
  const order = useOrderDraft(useMemo(() => toMenuOrderCategories(categories), [categories]));
  const [view, setView] = useState<string>(MENU_ORDER_VIEW_FILTERS.CATEGORIES_AND_SERVICES);

  // Sends the whole joined order, not just the moved row. Archived entries are filtered out of
  // this menu too, so they aren't part of the request.
  const send = () =>
    writeJoined(readMenu, (menu) =>
      catalogApi.batchReorderOfferCatalogMenu(order.joinWith(toMenuOrderCategories(menu))),
    );
  // The promise covers the write, its notice and then the refetch; OrderScreen closes only after
  // it resolves.
  const save = () =>
    withOutcome(send(), {
      done: __('Menu order saved'),
      failed: __('The menu order couldn’t be saved. Please try again.'),
    }).then(refetchServiceList);

  return (
    <OrderScreen onClose={returnToMenu} title={__('Set menu order')} isDirty={order.isDirty} onSave={save}>
      <Select label={__('Show')} value={view} onChange={({ target }) => setView(target.value)}>
        <Select.Option value={MENU_ORDER_VIEW_FILTERS.CATEGORIES_AND_SERVICES}>
          {__('Categories and services')}
        </Select.Option>
        <Select.Option value={MENU_ORDER_VIEW_FILTERS.CATEGORIES_ONLY}>{__('Categories only')}</Select.Option>
      </Select>
      <GroupedSortableList
        groups={order.rows}
        showItems={view === MENU_ORDER_VIEW_FILTERS.CATEGORIES_AND_SERVICES}
        onReorder={order.setRows}
        renderGroup={({ name }) => (
          <Text as="h2" font="header-xs-semibold">
            {name}
          </Text>
        )}
        renderItem={({ name }, category, handle) => (
          <RecordRow title={name} color={categoryColor(category)} prefix={handle} />
        )}
      />
    </OrderScreen>
  );
}
