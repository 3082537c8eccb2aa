import { useState } from 'react';
import type { ProductCategory } from '#src/catalog/shared/productCategories.ts';
import type { PannockBackofficeShop } from '#src/checkout/shared/storeModels.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { SortableArea } from '#src/design-system/sortable/SortableArea.tsx';
import { DragHandle, SortableItem } from '#src/design-system/sortable/SortableItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import { DEFAULT_STORE_SORT, type StoreSort } from '#src/marketing/wire.ts';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { type CategorySortConfig, inStoreOrder, toCategorySortConfig } from './categorySorting.ts';
import { saveCategoryOrderAndSorting } from './storeApi.ts';
import { StoreEditor } from './StoreEditor.tsx';

const getSortOptions = (): (StoreSort & { label: string })[] => [
  { sortBy: 'name', sortOrder: 'asc', label: __('Name (A-Z)') },
  { sortBy: 'name', sortOrder: 'desc', label: __('Name (Z-A)') },
  { sortBy: 'retail_price', sortOrder: 'asc', label: __('Lowest price first') },
  { sortBy: 'retail_price', sortOrder: 'desc', label: __('Highest price first') },
  { sortBy: 'created_at', sortOrder: 'desc', label: __('Newest first') },
  { sortBy: 'created_at', sortOrder: 'asc', label: __('Oldest first') },
];
const keyOf = ({ sortBy, sortOrder }: StoreSort) => `${sortBy}-${sortOrder}`;

const row = css({ display: 'flex', alignItems: 'center', gap: '100', paddingBlock: '50' });
const grow = css({ flex: '1', minWidth: '0', overflowWrap: 'anywhere' });
const narrow = css({ width: '[min(220px, 50%)]', flex: 'none' });

interface SortSelectProps {
  label: string;
  value: StoreSort | undefined;
  onChange: (sort: StoreSort) => void;
}

function SortSelect({ label, value = DEFAULT_STORE_SORT, onChange }: SortSelectProps) {
  const options = getSortOptions();
  return (
    <Select
      label={label}
      isLabelHidden
      value={keyOf(value)}
      onChange={({ target }) => {
        const { sortBy, sortOrder } = options.find((option) => keyOf(option) === target.value)!;
        onChange({ sortBy, sortOrder });
      }}
    >
      {options.map((option) => (
        <Select.Option key={keyOf(option)} value={keyOf(option)}>
          {option.label}
        </Select.Option>
      ))}
    </Select>
  );
}

interface CategorySortingEditorProps {
  shop: Pick<PannockBackofficeShop, 'id' | 'categoryIds' | 'defaultSort'>;
  categories: readonly ProductCategory[];
}

/** How categories follow each other, and the products in each. */
export function CategorySortingEditor({
  shop,
  categories,
  closeModal,
}: CategorySortingEditorProps & RoutedModalProps) {
  const [ids, setIds] = useState<readonly string[]>();
  const [sorting, setSorting] = useState<CategorySortConfig>();
  const shownIds = ids ?? inStoreOrder(categories, shop.categoryIds).map(({ id }) => id);
  const config = sorting ?? (shop.defaultSort ? toCategorySortConfig(shop.defaultSort) : {});
  const nameOf = (id: string) => categories.find((category) => category.id === id)?.name ?? '';
  const sort = (key: string) => (value: StoreSort) => setSorting({ ...config, [key]: value });

  return (
    <StoreEditor
      title={__('Order and sorting')}
      description={__('Clients see categories and products in this order.')}
      isDirty={ids !== undefined || sorting !== undefined}
      onSave={() =>
        saveCategoryOrderAndSorting(shop, { rearrangedIds: ids, categoryIds: shownIds, sorting: config })
      }
      closeModal={closeModal}
    >
      <div className={row}>
        <Text font="body-m-semibold" className={grow}>
          {__('All products')}
        </Text>
        <div className={narrow}>
          <SortSelect
            label={__('Sorting of all products')}
            value={config.allProducts}
            onChange={sort('allProducts')}
          />
        </div>
      </div>
      <SortableArea layout="list" ids={[...shownIds]} getLabel={nameOf} onReorder={setIds}>
        {shownIds.map((id) => (
          <SortableItem key={id} id={id}>
            <div className={row}>
              <DragHandle name={nameOf(id)} />
              <Text className={grow}>{nameOf(id)}</Text>
              <div className={narrow}>
                <SortSelect
                  label={__('Sorting of %{name}', { name: nameOf(id) })}
                  value={config[id]}
                  onChange={sort(id)}
                />
              </div>
            </div>
          </SortableItem>
        ))}
      </SortableArea>
    </StoreEditor>
  );
}
