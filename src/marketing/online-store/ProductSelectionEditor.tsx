/*
 * Lets a business choose which products its store offers, by whole category or one by one. The
 * form's value maps a category id to a choice: either everything except the excluded products, or
 * nothing but the included ones. A checkbox in the list sets a whole category, while opening a row
 * shows ProductsPane, whose result replaces that category's entry. Counts come from the categories
 * themselves, so the list needs no products. Both ways end in change, and nothing is saved until
 * StoreEditor submits.
 */
import { useState } from 'react';
import type { ProductCategory } from '#src/catalog/shared/productCategories.ts';
import { ProductsPane } from '#src/catalog/shared/ProductsPane.tsx';
import type { PannockBackofficeShop } from '#src/checkout/shared/storeModels.ts';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { countOfCategory, countSelectedProducts, type ProductSelection } from './productSelection.ts';
import { readProductSelection, saveProductSelection } from './storeApi.ts';
import { StoreEditor } from './StoreEditor.tsx';

interface ProductSelectionEditorProps {
  shop: Pick<PannockBackofficeShop, 'id'>;
  /**
   * Their productsCount is what the counts and the checkboxes' states are worked out from.
   */
  categories: readonly ProductCategory[];
  stored: ProductSelection;
}

/**
 * Stands for a category that has no entry in the selection, and is the base from which a checkbox
 * builds a new entry with both lists empty.
 */
const NONE = { allSelected: false, included: [], excluded: [] } as const;

/** What the store offers, a category at a time. Products are asked for only once their category is opened. */
export function ProductSelectionEditor({
  shop,
  categories,
  stored,
  closeModal,
}: ProductSelectionEditorProps & RoutedModalProps) {
  // Holds just the id, with undefined for "none open". The category is looked up on each render,
  // so the pane goes away if its category leaves the list.
  const [openId, setOpenId] = useState<string>();
  const open = categories.find(({ id }) => id === openId);

  return (
    <StoreEditor
      title={__('Products in your store')}
      description={__('New products in the categories you select are added automatically.')}
      initialValues={stored}
      stored={{ read: () => readProductSelection(categories) }}
      summarize={(selection) =>
        n__(
          '%{count} selected product',
          '%{count} selected products',
          countSelectedProducts(selection, categories),
        )
      }
      onSave={(selection) => saveProductSelection(shop, selection, categories)}
      closeModal={closeModal}
    >
      {(selection, onChange) => {
        // Replaces one category's entry as a whole, so exceptions from an earlier choice don't
        // linger, and closes the pane. For a checkbox in the list no pane is open, and closing
        // changes nothing.
        function change(id: string, chosen: ProductSelection[string]) {
          onChange({ ...selection, [id]: chosen });
          setOpenId(undefined);
        }
        return (
          <>
            {categories.map((category) => {
              const { id, name, productsCount } = category;
              const chosen = countOfCategory(selection, category);
              // With 3 of 8 products chosen the box is indeterminate, and a click selects the
              // whole category. With 8 of 8 it is checked, and a click clears it. Either way,
              // products picked one by one are dropped from the entry.
              const isAll = chosen === productsCount;
              return (
                <ListItem
                  key={id}
                  aria-label={__('Choose products from %{name}', { name })}
                  onAction={() => setOpenId(id)}
                >
                  <ListItem.Prefix
                    leftSection={
                      <Checkbox
                        isLabelHidden
                        label={name}
                        isChecked={isAll}
                        isIndeterminate={!isAll && chosen > 0}
                        onChange={() => change(id, { ...NONE, allSelected: !isAll })}
                      />
                    }
                  />
                  <ListItem.Content>
                    <ListItem.Content.Label as="p" label={name} />
                    <ListItem.Content.Description
                      as="p"
                      font="body-xs-regular"
                      description={n__(
                        '%{chosen} of %{count} product',
                        '%{chosen} of %{count} products',
                        productsCount,
                        { chosen: formatNumber(chosen), count: formatNumber(productsCount) },
                      )}
                    />
                  </ListItem.Content>
                  <ListItem.Suffix rightSection={<ChevronRightIcon size="m" />} />
                </ListItem>
              );
            })}
            {open && (
              <Modal
                isOpen
                size="wide"
                mobileHeight="full"
                compactHeader
                title={open.name}
                onClose={() => setOpenId(undefined)}
              >
                <Modal.Header />
                <ProductsPane
                  filterProductsByAvailableToSell
                  categoryId={open.id}
                  initialSelected={toPaneSelection(selection[open.id])}
                  onSubmit={({ allSelected, ids }) =>
                    change(open.id, {
                      allSelected,
                      included: allSelected ? [] : ids,
                      excluded: allSelected ? ids : [],
                    })
                  }
                />
              </Modal>
            )}
          </>
        );
      }}
    </StoreEditor>
  );
}

/**
 * The pane knows a single list whose meaning depends on allSelected: with it, the ids are the
 * products left out; without it, the ones picked. So { allSelected: true, excluded: ["4"] } opens
 * with everything but 4 chosen. The pane's onSubmit above does the reverse and empties the list
 * that doesn't apply. A category without an entry falls back to NONE.
 */
const toPaneSelection = ({ allSelected, included, excluded }: ProductSelection[string] = NONE) => ({
  allSelected,
  ids: allSelected ? excluded : included,
});
