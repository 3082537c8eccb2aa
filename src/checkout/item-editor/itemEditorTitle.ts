/*
 * Chooses the editor's title from the item's type and name. A custom gift card comes first, then
 * an item without a name, then the table of types.
 */
import { __ } from '#src/checkout/texts.ts';

/**
 * Functions, so that a text is looked up when the title is needed.
 */
const TITLES: Partial<Record<string, () => string>> = {
  APPOINTMENT_CANCELLATION: () => __('Edit cancellation fee'),
  APPOINTMENT_NO_SHOW: () => __('Edit no show fee'),
  GIFT_CARD: () => __('Edit gift card'),
  VOUCHER: () => __('Edit voucher'),
  SERVICE_ADD_ON: () => __('Edit service add-on'),
};

interface Titled {
  orderItemType: string;
  orderItemName?: string;
  isCustomGiftCard: boolean;
}

export function getItemEditorTitle({ orderItemType, orderItemName, isCustomGiftCard }: Titled) {
  if (isCustomGiftCard) return __('Add gift card');
  if (!orderItemName) return __('Edit item');
  // The ending is cut before the lookup: 'APPOINTMENT_NO_SHOW_FEE' finds APPOINTMENT_NO_SHOW.
  return TITLES[orderItemType.replace(/_FEE$/, '')]?.() ?? __('Edit %{orderItemName}', { orderItemName });
}
