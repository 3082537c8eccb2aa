/*
 * Lets a business drag its categories into order and choose how products are sorted, overall and
 * in each category. The form's value is an arrangement: the category ids in order, plus a map from
 * id to sort key. Each control passes a complete new arrangement to change, and nothing is sent
 * until StoreEditor calls onSave. Sorts travel as the text keys that sortKeyOf makes, because a
 * select holds text, and are matched to their labels by comparing those keys.
 */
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
import { sortKeyOf, toArrangement } from './categorySorting.ts';
import { readArrangement, saveCategoryOrderAndSorting } from './storeApi.ts';
import { StoreEditor } from './StoreEditor.tsx';

/**
 * A function rather than a constant, so that labels are translated at the time of use. Field and
 * direction together identify an option, so each pair may appear only once: sortKeyOf also
 * supplies the React key.
 */
const getSortOptions = (): (StoreSort & { label: string })[] => [
  { sortBy: 'name', sortOrder: 'asc', label: __('Name (A-Z)') },
  { sortBy: 'name', sortOrder: 'desc', label: __('Name (Z-A)') },
  { sortBy: 'retail_price', sortOrder: 'asc', label: __('Lowest price first') },
  { sortBy: 'retail_price', sortOrder: 'desc', label: __('Highest price first') },
  { sortBy: 'created_at', sortOrder: 'desc', label: __('Newest first') },
  { sortBy: 'created_at', sortOrder: 'asc', label: __('Oldest first') },
];

/**
 * Shares the sorting map with the category ids, so it must never equal one of them, and the
 * arrangement has to use this same key.
 */
const ALL_PRODUCTS = 'allProducts';

const row = css({ display: 'flex', alignItems: 'center', gap: '100', paddingBlock: '50' });
/**
 * Without a minimum width of 0, a flex item won't shrink below its content, and a long name would
 * push the select out of the row.
 */
const grow = css({ flex: '1', minWidth: '0', overflowWrap: 'anywhere' });
/**
 * Takes the smaller of the two: 180px in a row of 360px, but 220px in one of 600px.
 */
const narrow = css({ width: '[min(220px, 50%)]', flex: 'none' });

interface SortSelectProps {
  label: string;
  value: string | undefined;
  onChange: (sortKey: string) => void;
}

/**
 * A category without a sort of its own shows the default. That is display only: the arrangement
 * gets an entry once the user picks something.
 */
const SortSelect = ({ label, value = sortKeyOf(DEFAULT_STORE_SORT), onChange }: SortSelectProps) => (
  <Select label={label} isLabelHidden value={value} onChange={({ target }) => onChange(target.value)}>
    {getSortOptions().map((option) => (
      <Select.Option key={sortKeyOf(option)} value={sortKeyOf(option)}>
        {option.label}
      </Select.Option>
    ))}
  </Select>
);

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
  // Falls back to empty text when an id in the order has no matching category in the list.
  const nameOf = (id: string) => categories.find((category) => category.id === id)?.name ?? '';
  const labelOf = (id: string) =>
    id === ALL_PRODUCTS
      ? __('Sort order for all products')
      : __('Sort order for products in %{name}', { name: nameOf(id) });

  return (
    <StoreEditor
      title={__('Sort order')}
      description={__('Clients see categories and products in this order.')}
      initialValues={toArrangement(shop, categories)}
      stored={{
        read: () => readArrangement(categories),
        // The last part of a dotted field name is the key in the sorting map:
        // "sorting.allProducts" leads to the label for all products. A sort key that matches no
        // option leaves words undefined.
        describe: (name, value) => ({
          label: labelOf(name.split('.').at(-1)!),
          words: getSortOptions().find((option) => sortKeyOf(option) === value)?.label,
        }),
      }}
      onSave={(arrangement) => saveCategoryOrderAndSorting(shop, arrangement, categories)}
      closeModal={closeModal}
    >
      {({ categoryIds, sorting }, change) => {
        // Makes a handler for one key. It copies the map and replaces that entry, leaving the
        // other sorts and the order of categories alone. Reordering does the reverse and passes
        // sorting on untouched.
        const sort = (id: string) => (key: string) =>
          change({ categoryIds, sorting: { ...sorting, [id]: key } });
        return (
          <>
            <div className={row}>
              <Text font="body-m-semibold" className={grow}>
                {__('All products')}
              </Text>
              <div className={narrow}>
                <SortSelect
                  label={labelOf(ALL_PRODUCTS)}
                  value={sorting[ALL_PRODUCTS]}
                  onChange={sort(ALL_PRODUCTS)}
                />
              </div>
            </div>
            <SortableArea
              layout="list"
              ids={[...categoryIds]}
              getLabel={nameOf}
              onReorder={(ids) => change({ categoryIds: ids, sorting })}
            >
              {categoryIds.map((id) => (
                <SortableItem key={id} id={id}>
                  <div className={row}>
                    <DragHandle name={nameOf(id)} />
                    <Text className={grow}>{nameOf(id)}</Text>
                    <div className={narrow}>
                      <SortSelect label={labelOf(id)} value={sorting[id]} onChange={sort(id)} />
                    </div>
                  </div>
                </SortableItem>
              ))}
            </SortableArea>
          </>
        );
      }}
    </StoreEditor>
  );
}
