// Sales as the business API returns them: in lower case, with ids instead of the related records.
import type { TipSettingsAttributes } from '#src/checkout/wire.ts';
import { Sale, SaleItem } from '#src/clients/shared/Sale.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { Row } from '#src/core/store/resourceRows.ts';

type Id = string | null;

export interface SaleTip {
  id: string;
  /** Negative for a refunded item. */
  amount: number;
  paid: boolean;
  createdAt: string;
  employee?: Id;
}

export interface Payment {
  id: string;
  status: string;
  createdAt: string;
  paymentMethod?: Id;
  paymentMethodMetadata?: unknown;
  voucherCode?: Id;
  giftCard?: Id;
  terminal?: Id;
  electronicPaymentMethod?: string | null;
  quorvelPay?: unknown;
}

export interface SaleTransactions {
  id: string;
  saleId: number;
  status: string;
  source: string;
  transactionType: string;
  creditCardBrand?: string | null;
  creditCardLast4?: string | null;
}

export interface GiftCard {
  id: string;
  code: string;
  customCode?: string | null;
  giftCardImageId?: string | number | null;
}

const model = <R extends Row>(modelName: string, jsonApiType: string) =>
  new ApiModel<R>({ modelName, jsonApiType });

export const SaleTip = model<SaleTip>('SaleTip', 'tips');
export const Payment = model<Payment>('Payment', 'payments');
export const SaleVoidance = model<Row & { voidedAt: string; voidedBy: Id }>('SaleVoidance', 'sale-voidances');
export const SaleVoidanceWarning = model<Row & { warningType: string; metadata: { date: string } }>(
  'SaleVoidanceWarning',
  'sale-voidance-warnings',
);
export const BookingHistoryEntry = model<Row>('BookingHistoryEntry', 'history-entries');
export const VoucherCode = model<Row & { voucher: string }>('VoucherCode', 'voucher-codes');
/** Uses the payment's id. */
export const RefundableTransactions = model<Row>('RefundableTransactions', 'refundable-transactions');
export const SaleTransactions = model<SaleTransactions>('SaleTransactions', 'sale-transactions');
export const GiftCard = model<GiftCard>('GiftCard', 'gift-cards');
export const GiftCardImage = model<Row>('GiftCardImage', 'gift-card-images');
export const CheckoutPaymentMethod = model<Row & { name: string; paymentChannel: string }>(
  'CheckoutPaymentMethod',
  'checkout-payment-methods',
);

/**
 * The tip settings that apply at a location, whether they are its own or the workspace's. The record has the location's
 * id.
 */
export interface TipSettingsData extends Row, TipSettingsAttributes {
  locationId?: string | number | null;
  enabledInNotifications: boolean;
  isWorkspaceDefaults: boolean;
}
export const TipSettingsData = model<TipSettingsData>('TipSettingsData', 'tip-settings-data');
/** Uses the business's id. A location may have the same id, so this is a separate table. */
export const WorkspaceTipSettings = model<Row & TipSettingsAttributes>(
  'WorkspaceTipSettings',
  'provider-tip-settings-data',
);

export const SALE_MODELS = [
  Sale,
  SaleItem,
  SaleTip,
  Payment,
  SaleVoidance,
  SaleVoidanceWarning,
  BookingHistoryEntry,
  VoucherCode,
  RefundableTransactions,
  SaleTransactions,
  GiftCard,
  GiftCardImage,
  CheckoutPaymentMethod,
  TipSettingsData,
  WorkspaceTipSettings,
];
