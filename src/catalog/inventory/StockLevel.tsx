/*
 * Adds up a product's stock over a set of locations and shows the number with at most one tag. The
 * danger tag goes by the total, the warning tag by any single place, and the danger tag wins.
 */
import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { isBelowReorderPoint } from './productMeasures.ts';
import { sumStockQuantities } from './stockFigures.ts';

const level = css({ display: 'inline-flex', alignItems: 'center', gap: '100', whiteSpace: 'nowrap' });

/** The stock at these locations, or everywhere if none are given, marked if it is too low. */
export function StockLevel({
  product,
  locationIds = [],
}: {
  product: InventoryProduct;
  locationIds?: readonly string[];
}) {
  if (product.unlimitedStock) return __('Unlimited');
  const places = locationIds.length
    ? locationIds
    : (product.quantities?.map(({ location }) => location) ?? []);
  // An id that is given twice is added twice.
  const quantity = places.reduce((sum, id) => sum + sumStockQuantities(product.quantities, id), 0);
  // One place below its reorder point is enough. With 5 pieces at one place and 0 at another the
  // total is 5, so only the warning can appear.
  const isLow = places.some((id) => isBelowReorderPoint(product, id));
  // Without any places the sum is 0 as well, but no tag is shown.
  return (
    <span className={level}>
      {quantity <= 0 && places.length > 0 ? (
        <Tag variant="danger">{__('Out of stock')}</Tag>
      ) : (
        isLow && <Tag variant="warning">{__('Low in stock')}</Tag>
      )}
      <bdi data-qa="stock-level">{formatNumber(quantity)}</bdi>
    </span>
  );
}
