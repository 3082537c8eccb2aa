/*
 * Renders the products as a table for wide screens, with a selection column if the user may
 * select. ProductsPage passes in the loaded rows, the filtered locations and the selection, and
 * this code keeps no state of its own. Category and supplier names are looked up in the Redux
 * store by the ids on the product. RetailPrice is also used by the page's rows for phones, so both
 * layouts show prices alike.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import {
  productCategorySelectors,
  productSupplierSelectors,
} from '#src/catalog/inventory/inventorySelectors.ts';
import { ProductLine } from '#src/catalog/inventory/ProductLine.tsx';
import { StockLevel } from '#src/catalog/inventory/StockLevel.tsx';
import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { productDrawerUrl } from '#src/catalog/paths.ts';
import { __ } from '#src/catalog/texts.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { selectionColumn } from '#src/design-system/table/selectionColumn.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { MultiSelection } from '#src/shared-ui/row-selection/useMultiSelection.ts';
import { useTableRowSelection } from '#src/shared-ui/row-selection/useTableRowSelection.ts';

const NOTHING = '–';
/**
 * Rows are identified by product id, as in the rowIds of useBulkProducts, so a selection refers to
 * products and not to positions in the page.
 */
const getRowId = ({ id }: InventoryProduct) => id;

/**
 * Shows the name for a category or supplier id. An id without a record in the dictionary gives the
 * dash instead of an error, and the name takes its place once the store has the record.
 */
function Label({ kind, id }: { kind: 'category' | 'supplier'; id?: string | null }) {
  const labels = useSelector(
    kind === 'category'
      ? productCategorySelectors.getInventoryProductCategoriesDict
      : productSupplierSelectors.getInventoryProductSuppliersDict,
  );
  return <Text overflow="ellipsis">{labels[id ?? '']?.name ?? NOTHING}</Text>;
}

/**
 * A product that isn't enabled for sale shows the dash, even if its fullPrice is set.
 */
export function RetailPrice({ product }: { product: InventoryProduct }) {
  const { formatPrice } = usePriceFormatter();
  return product.salesEnabled ? formatPrice({ price: product.fullPrice }) : NOTHING;
}

/**
 * A function and not a constant, because the quantity cell needs the locations filtered by:
 * StockLevel gets them along with the product.
 */
const columnsAt = (locationIds: readonly string[]): TableColumnDef<InventoryProduct>[] => [
  {
    id: 'product',
    header: __('Product'),
    size: 280,
    cell: ({ row }) => <ProductLine product={row.original} />,
  },
  {
    id: 'category',
    header: __('Category'),
    size: 120,
    importance: 2,
    cell: ({ row }) => <Label kind="category" id={row.original.category} />,
  },
  {
    id: 'supplier',
    header: __('Supplier'),
    size: 180,
    importance: 1,
    cell: ({ row }) => <Label kind="supplier" id={row.original.supplier} />,
  },
  {
    id: 'quantity',
    header: __('Quantity'),
    size: 170,
    alignment: 'end',
    cell: ({ row }) => <StockLevel product={row.original} locationIds={locationIds} />,
  },
  {
    id: 'price',
    header: __('Retail price'),
    size: 120,
    alignment: 'end',
    cell: ({ row }) => <RetailPrice product={row.original} />,
  },
];

interface ProductTableProps {
  products: InventoryProduct[];
  locationIds: readonly string[];
  selection: MultiSelection;
  maySelect: boolean;
  isLoading: boolean;
}

export function ProductTable({ products, locationIds, selection, maySelect, isLoading }: ProductTableProps) {
  // Kept between renders, so that the column definitions change only with the permission or the
  // locations. Whatever else a column comes to depend on must be added to the dependencies, or its
  // cells will go on using the old value.
  const columns = useMemo(
    () => [
      ...(maySelect ? [selectionColumn<InventoryProduct>(({ name }) => name)] : []),
      ...columnsAt(locationIds),
    ],
    [maySelect, locationIds],
  );
  const { rowSelection, onRowSelectionChange } = useTableRowSelection(selection);
  const table = useTableModel({
    columns,
    data: products,
    getRowId,
    state: { rowSelection },
    onRowSelectionChange,
  });
  return (
    <Table
      aria-label={__('Products')}
      table={table}
      stickyHeader
      stickyHeaderMode="js"
      loading={isLoading}
      rowLink={({ id }) => productDrawerUrl(id)}
    />
  );
}
