/*
 * Names each item kind for the settings; the labels are functions, so a text is looked up when it
 * is shown and not when the module loads.
 */
import { __ } from '#src/settings/texts.ts';
import type { ItemKindFlag } from '#src/settings/wire.ts';

export const ITEM_KIND_LABELS: Record<ItemKindFlag, () => string> = {
  applyToServices: () => __('Services'),
  applyToServiceAddOns: () => __('Service add-ons'),
  applyToProducts: () => __('Products'),
  applyToMemberships: () => __('Memberships'),
  applyToPackages: () => __('Packages'),
  applyToVouchers: () => __('Vouchers'),
  applyToGiftCards: () => __('Gift cards'),
};
