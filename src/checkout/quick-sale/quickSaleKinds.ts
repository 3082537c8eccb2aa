/*
 * Turns an item type into a translated word. The labels are functions, so they are translated at
 * each call; a type without an entry gives an empty string.
 */
import { __ } from '#src/checkout/texts.ts';
import type { QuickSaleItem } from './quickSaleStore.ts';

const KINDS: Partial<Record<QuickSaleItem['itemType'], () => string>> = {
  SERVICE_PRICING_LEVEL: () => __('Service'),
  SERVICE_PACKAGE: () => __('Bundle'),
  PRODUCT: () => __('Product'),
  MEMBERSHIP: () => __('Membership'),
  PACKAGE: () => __('Package'),
};

export const describeKind = ({ itemType }: Pick<QuickSaleItem, 'itemType'>) => KINDS[itemType]?.() ?? '';
