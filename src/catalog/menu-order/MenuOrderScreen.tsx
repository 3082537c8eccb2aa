import { useMemo, useState } from 'react';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { catalogApi } from '#src/catalog/services/catalogApi.ts';
import { returnToMenu } from '#src/catalog/services/menuFlows.ts';
import { categoryColor, type MenuCategory } from '#src/catalog/services/MenuItem.ts';
import { refetchServiceList, useMenuCategories } from '#src/catalog/services/serviceMenuItemsStore.ts';
import { __ } from '#src/catalog/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { GroupedSortableList } from './GroupedSortableList.tsx';
import { OrderScreen } from './OrderScreen.tsx';

const MENU_ORDER_VIEW_FILTERS = {
  CATEGORIES_AND_SERVICES: 'categories-and-services',
  CATEGORIES_ONLY: 'categories-only',
} as const;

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
  const stored = useMemo(() => toMenuOrderCategories(categories), [categories]);
  const [draft, setDraft] = useState<typeof stored>();
  const [view, setView] = useState<string>(MENU_ORDER_VIEW_FILTERS.CATEGORIES_AND_SERVICES);

  const save = () =>
    withOutcome(catalogApi.batchReorderOfferCatalogMenu(draft ?? stored), {
      done: __('Menu order saved'),
      failed: __('Failed to save the menu order'),
    }).then(refetchServiceList);

  return (
    <OrderScreen onClose={returnToMenu} title={__('Set menu order')} isDirty={Boolean(draft)} onSave={save}>
      <Select label={__('Show')} value={view} onChange={({ target }) => setView(target.value)}>
        <Select.Option value={MENU_ORDER_VIEW_FILTERS.CATEGORIES_AND_SERVICES}>
          {__('Categories and services')}
        </Select.Option>
        <Select.Option value={MENU_ORDER_VIEW_FILTERS.CATEGORIES_ONLY}>{__('Categories only')}</Select.Option>
      </Select>
      <GroupedSortableList
        groups={draft ?? stored}
        showItems={view === MENU_ORDER_VIEW_FILTERS.CATEGORIES_AND_SERVICES}
        onReorder={setDraft}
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
