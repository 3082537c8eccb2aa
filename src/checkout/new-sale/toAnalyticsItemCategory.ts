/**
 * Groups order item types for analytics: APPOINTMENT_NO_SHOW counts as 'appointment', and a type
 * that isn't listed counts as 'product'.
 */
const CATEGORIES: Partial<Record<string, string>> = {
  APPOINTMENT: 'appointment',
  APPOINTMENT_CANCELLATION: 'appointment',
  APPOINTMENT_NO_SHOW: 'appointment',
  GIFT_CARD: 'gift_card',
  MEMBERSHIP: 'membership',
  ONE_OFF_VOUCHER: 'voucher',
  VOUCHER: 'voucher',
  SERVICE_PACKAGE: 'service',
  SERVICE_PRICING_LEVEL: 'service',
};

export const toAnalyticsItemCategory = (orderItemType: string) => CATEGORIES[orderItemType] ?? 'product';
