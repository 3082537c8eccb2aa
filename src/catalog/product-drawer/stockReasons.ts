/*
 * Maps stock reasons to translated labels, looked up anew at each call; the Record type makes a
 * reason without a label a type error, so both must be extended together.
 */
import { __, p__ } from '#src/catalog/texts.ts';
import type { StockReason } from '#src/catalog/wire.ts';

export const getStockReasonLabels = (): Record<StockReason, string> => ({
  new_stock: __('New stock'),
  return: __('Return'),
  adjustment: __('Adjustment'),
  other: __('Other'),
  internal_use: __('Internal use'),
  damaged: __('Damaged'),
  out_of_date: p__('stock', 'Expired'),
  lost: __('Lost'),
  sale: __('Sale'),
  refund: __('Refund'),
  void: __('Voided sale'),
  stock_order: __('Stock order'),
  transfer: __('Transfer'),
  import: __('Imported'),
  stocktake: __('Stocktake'),
});
