/*
 * Lets the user search, tick and apply products from a list that loads page by page. The pane
 * keeps the ticks in its own state and hands them out only when Apply is pressed. A selection is
 * either a list of chosen ids or, with `allSelected`, everything except the listed ids, so
 * products that haven't been loaded yet can be chosen too. The list below turns that into
 * checkboxes and reports each change as a whole new selection.
 */
import { memo, useState } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { SelectableRowsSkeleton } from '#src/catalog/lists/listSkeletons.tsx';
import { useProductPages } from '#src/catalog/products/useProductPages.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { VisibilityTracker } from '#src/core/components/VisibilityTracker.tsx';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { ProductPlaceholder } from '#src/shared-ui/page-frames/ProductPlaceholder.tsx';
import { WindowedRows } from '#src/shared-ui/scrolling/WindowedRows.tsx';
import { CheckboxRow } from '#src/shared-ui/select-services/GroupedCheckboxList.tsx';
import { OneTabStop } from '#src/shared-ui/scrolling/OneTabStop.tsx';
import type { InventoryProduct } from './InventoryProduct.ts';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { countSelected, type ProductSelection, simplified, toggleProduct } from './productSelection.ts';

/**
 * `WindowedRows` is told this height for each row, so a change to the row's layout that alters its
 * height must change this number too.
 */
const ROW_HEIGHT = 58;
const texts = css({ flex: '1', minWidth: '0' });

export interface ProductsPaneProps {
  initialSelected: ProductSelection;
  /**
   * The count comes along because `ids.length` can't replace it: with `allSelected`, `ids` names
   * the products that are not chosen.
   */
  onSubmit: (selection: ProductSelection & { selectedProductsCount: number }) => void;
  filterProductsByAvailableToSell?: boolean;
  /** Shows only products from this category. */
  categoryId?: string;
  hideSelectAll?: boolean;
  /** Shows the supplier's price instead of the price for clients. */
  showsSupplyPrice?: boolean;
}

/** Body and footer of a dialog in which products are chosen. */
export function ProductsPane({
  initialSelected,
  onSubmit,
  filterProductsByAvailableToSell = false,
  categoryId,
  hideSelectAll = false,
  showsSupplyPrice = false,
}: ProductsPaneProps) {
  const pages = useProductPages(filterProductsByAvailableToSell, categoryId);
  const { items, total, isLoading, hasFailed } = pages;
  // `initialSelected` is read on the first render only; a later change of the prop doesn't reset
  // the ticks.
  const [ticked, setTicked] = useState(initialSelected);
  // Derived at each render and not stored, since `total` can change while pages load. Where "All
  // products" is never offered, the ticks are used as they are.
  const selection = hideSelectAll ? ticked : simplified(ticked, total);
  const selectedProductsCount = countSelected(selection, total);

  // "All products" is also hidden during a search, because it selects without regard to the search
  // text and would reach beyond the matches shown. While loading, 7 placeholder rows fill an empty
  // pane, or 2 follow the rows already there. The tracker that loads the next page is absent
  // during loading and after a failure, so a failed page is requested again only through the
  // retry. Its key is the page, so it mounts anew after each page and can report again if it is
  // still in view.
  return (
    <>
      <Modal.Body css={{ height: '[560px]' }}>
        <Modal.Body.StickySection>
          <ListSearch
            qaType="search-field"
            label={__('Search by product name or SKU')}
            value={pages.search}
            onChange={pages.setSearch}
          />
        </Modal.Body.StickySection>
        <Modal.Body.Section>
          {items.length > 0 && (
            <SelectableProductList
              items={items}
              total={total}
              selection={selection}
              showsSupplyPrice={showsSupplyPrice}
              onChange={setTicked}
              hideSelectAll={hideSelectAll || pages.search !== '' || total === 0}
            />
          )}
          {isLoading && (
            <SelectableRowsSkeleton count={items.length ? 2 : 7} hasThumbnail={false} hasDescription />
          )}
          {hasFailed && (
            <LoadFailure
              isWhole
              headers={{ failed: __('The products couldn’t be loaded') }}
              onRetry={pages.loadNext}
            />
          )}
          {!isLoading && !hasFailed && !items.length && (
            <EmptyState about="notFound" isWhole qaType="placeholder" header={__('No products found')} />
          )}
          {!isLoading && !hasFailed && pages.hasMore && (
            <VisibilityTracker key={pages.page} onShow={() => void pages.loadNext()} />
          )}
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Flex direction="vertical" gap="150" css={{ flex: '1' }}>
          <Text as="output" color="neutralFaded">
            {n__(
              '%{selectedProductsCount} selected product',
              '%{selectedProductsCount} selected products',
              selectedProductsCount,
              { selectedProductsCount: formatNumber(selectedProductsCount) },
            )}
          </Text>
          <Button
            size="l"
            isFull
            qaType="save-button"
            onAction={() => onSubmit({ ...selection, selectedProductsCount })}
          >
            {__('Apply')}
          </Button>
        </Flex>
      </Modal.Footer>
    </>
  );
}

/**
 * `onChange` takes the complete next selection, not a difference.
 */
interface SelectableProductListProps {
  items: readonly InventoryProduct[];
  total: number;
  selection: ProductSelection;
  onChange: (selection: ProductSelection) => void;
  hideSelectAll: boolean;
  showsSupplyPrice: boolean;
}

function SelectableProductList({
  items,
  total,
  selection,
  onChange,
  hideSelectAll,
  showsSupplyPrice,
}: SelectableProductListProps) {
  // The ids that deviate from the default: chosen ones normally, excluded ones with `allSelected`.
  // Any of them puts "All products" in its indeterminate state. Pressing it then selects
  // everything and forgets the ids; pressing it when all are selected clears the selection.
  const named = new Set(selection.ids);
  const isAll = selection.allSelected && named.size === 0;
  // Keeps one identity while `selection` changes, so the memoised rows don't all render again
  // after each tick.
  const toggle = useStableCallback((id: string) => onChange(toggleProduct(selection, id)));
  return (
    <OneTabStop>
      {!hideSelectAll && (
        <CheckboxRow
          label={__('All products')}
          isChecked={isAll}
          isIndeterminate={named.size > 0}
          onChange={() => onChange({ allSelected: !isAll, ids: [] })}
        >
          <Text font="body-m-semibold">{__('All products')}</Text>
          <Badge emphasis="low" value={total} maxCount={999_999} />
        </CheckboxRow>
      )}
      <WindowedRows rows={items} rowHeight={ROW_HEIGHT} keyOf={({ id }) => id}>
        {(product) => (
          <ProductRow
            product={product}
            price={showsSupplyPrice ? product.costPrice : product.fullPrice}
            isChecked={named.has(product.id) !== selection.allSelected}
            onToggle={toggle}
          />
        )}
      </WindowedRows>
    </OneTabStop>
  );
}

/**
 * A row is ticked when being named differs from `allSelected`. With `allSelected` and ids ["7"],
 * product 7 is unticked and product 8 ticked; without `allSelected` it is the other way round.
 * After a tick, only rows whose props changed need to render.
 */
const ProductRow = memo(function ProductRow({
  product: { id, name, sku },
  price,
  isChecked,
  onToggle,
}: {
  product: InventoryProduct;
  /**
   * The client's or the supplier's price, already picked by the list, so the row needn't know
   * which one it shows.
   */
  price: string;
  isChecked: boolean;
  onToggle: (id: string) => void;
}) {
  const { formatPrice } = usePriceFormatter();
  return (
    <CheckboxRow qaType="product-row" label={name} isChecked={isChecked} onChange={() => onToggle(id)}>
      <ProductPlaceholder size={40} aria-hidden />
      <div className={texts}>
        <Text>{name}</Text>
        <Text font="body-xs-regular" color="neutralFaded">
          {sku && __('SKU: %{sku}', { sku })}
        </Text>
      </div>
      <Text noWrap tabularDigits>
        {formatPrice({ price })}
      </Text>
    </CheckboxRow>
  );
});
