/*
 * Shows a product's stock, prices and basic details as three blocks of rows. The product holds
 * only ids for its brand, category and supplier, so their names are looked up in the store, while
 * the stock totals come from shared calculations on the product itself. All values are derived on
 * render, so the tab keeps no state and follows whatever product it is given.
 */
import { useSelector } from 'react-redux';
import {
  DetailBlock,
  DetailLinkRow,
  DetailRow,
  ExpandableTextRow,
  PriceRow,
} from '#src/catalog/inventory/detailRows.tsx';
import {
  productBrandSelectors,
  productCategorySelectors,
  productSupplierSelectors,
} from '#src/catalog/inventory/inventorySelectors.ts';
import { formatMeasure } from '#src/catalog/inventory/productMeasures.ts';
import {
  getAverageCostValue,
  getProductStockLabel,
  getTotalCostValue,
  getTotalRetailValue,
} from '#src/catalog/inventory/stockFigures.ts';
import { StockLevel } from '#src/catalog/inventory/StockLevel.tsx';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { supplierDrawerUrl } from '#src/catalog/paths.ts';
import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';

export function DetailsTab({ product }: { product: InventoryProduct }) {
  // The three lookups may find nothing, for example when the product has no brand. The rows below
  // therefore read the names with `?.` and pass on undefined instead of throwing.
  const brand = useSelector(productBrandSelectors.getInventoryProductBrandsDict)[product.brand ?? ''];
  const category = useSelector(productCategorySelectors.getInventoryProductCategoriesDict)[
    product.category ?? ''
  ];
  const supplier = useSelector(productSupplierSelectors.getInventoryProductSuppliersDict)[
    product.supplier ?? ''
  ];
  // Gives one row to each location that has an entry in the product's quantities. Only the
  // presence of the entry is tested, so a location with a quantity of 0 keeps its row. With
  // locations A, B and C and entries for A and C, the rows are A and C, in the order of the
  // location list. A product with unlimited stock gets no location rows, only the total.
  const stocked = useStockLocations().filter(
    ({ id }) => !product.unlimitedStock && product.quantities?.some(({ location }) => location === id),
  );
  return (
    <Flex direction="vertical" gap="200">
      <DetailBlock title={__('Stock')}>
        <DetailRow
          qaType="total-stock"
          label={__('In stock')}
          value={<bdi>{getProductStockLabel(product)}</bdi>}
        />
        {stocked.map(({ id, name }) => (
          <DetailRow
            key={id}
            qaType={`stock-at-${id}`}
            label={name}
            value={<StockLevel product={product} locationIds={[id]} />}
          />
        ))}
        <PriceRow qaType="total-cost" label={__('Total cost')} value={getTotalCostValue(product)} />
        <PriceRow
          qaType="average-cost-value"
          label={__('Value at average cost')}
          value={getAverageCostValue(product)}
        />
        <PriceRow
          qaType="total-retail-value"
          label={__('Total retail value')}
          value={getTotalRetailValue(product)}
        />
      </DetailBlock>
      <DetailBlock title={__('Pricing')}>
        <PriceRow
          label={__('Retail price')}
          value={product.salesEnabled ? Number(product.fullPrice) : null}
        />
        <PriceRow label={__('Supply price')} value={Number(product.costPrice)} />
        <PriceRow qaType="average-cost" label={__('Average cost')} value={Number(product.averageCostPrice)} />
      </DetailBlock>
      <DetailBlock title={__('Basic details')}>
        <DetailRow label={__('Barcode')} value={product.barcode} />
        <DetailRow label={__('SKU')} value={product.sku} />
        <DetailRow label={__('Brand')} value={brand?.name} />
        <DetailRow label={__('Category')} value={category?.name} />
        <DetailLinkRow
          qaType="supplier"
          label={__('Supplier')}
          linkText={supplier?.name}
          linkTo={supplier && supplierDrawerUrl(location, supplier.id)}
        />
        <DetailRow label={__('Measure')} value={formatMeasure(product.measureType, product.measureValue)} />
        <ExpandableTextRow label={__('Description')} value={product.description} />
      </DetailBlock>
    </Flex>
  );
}
