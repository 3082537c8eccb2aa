/*
 * Works out the figures shown for a product's stock: its quantity, its label and its worth at
 * three prices. The three worth getters share one calculation and differ in the price they read
 * and in how they treat a negative quantity.
 */
import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { multiplyAmount } from '#src/localisation/money/money.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

type Stocked =
  | Pick<
      InventoryProduct,
      'unlimitedStock' | 'totalQuantity' | 'costPrice' | 'averageCostPrice' | 'fullPrice'
    >
  | null
  | undefined;

/**
 * Without a location it adds up the quantities of all of them; without quantities it gives 0.
 */
export const sumStockQuantities = (quantities: InventoryProduct['quantities'] = [], locationId?: string) =>
  quantities.reduce(
    (sum, { location, quantity }) => (!locationId || location === locationId ? sum + quantity : sum),
    0,
  );

export function getProductStockLabel(product: Stocked) {
  if (!product) return '-';
  return product.unlimitedStock ? __('Unlimited') : formatNumber(product.totalQuantity);
}

/**
 * Gives null where no worth can be told: no product, unlimited stock, no price, or a price or
 * quantity that isn't a finite number. `least` is the lowest quantity that is counted.
 */
function worthOf(product: Stocked, price: 'costPrice' | 'averageCostPrice' | 'fullPrice', least: number) {
  const amount = product?.[price];
  if (
    !product ||
    product.unlimitedStock ||
    !amount ||
    !Number.isFinite(Number(amount) + product.totalQuantity)
  )
    return null;
  return Number(multiplyAmount(amount, Math.max(product.totalQuantity, least)));
}

/**
 * With -Infinity an oversold product keeps its negative worth: −3 at 10 gives −30. The two getters
 * below stop at 0.
 */
export const getAverageCostValue = (product: Stocked) => worthOf(product, 'averageCostPrice', -Infinity);
export const getTotalCostValue = (product: Stocked) => worthOf(product, 'costPrice', 0);
export const getTotalRetailValue = (product: Stocked) => worthOf(product, 'fullPrice', 0);

export const formatSignedNumber = (number: number) => formatNumber(number, { signDisplay: 'exceptZero' });
