// The words that the older reports share with the reports service.
import type { ValueOf } from '#src/core/wire.ts';

export const LEGACY_REPORT_TYPES = {
  SALES: 'sales_list',
  TRANSACTIONS: 'payment_transactions',
  APPOINTMENTS: 'appointments_list',
  GIFT_CARDS: 'gift_cards_list',
  VOUCHERS: 'vouchers_list',
  PACKAGES: 'packages_list',
  STORE_ORDERS: 'store_orders_list',
} as const;
export type LegacyReportType = ValueOf<typeof LEGACY_REPORT_TYPES>;

export type InterlinkTarget =
  | 'CUSTOMER_DRAWER'
  | 'INVOICE_DRAWER'
  | 'APPOINTMENT_DRAWER'
  | 'TEAM_MEMBER_DRAWER'
  | 'PACKAGE_DRAWER';

export interface ReportCell {
  /** Money is decimal text, a moment ISO 8601, a length seconds. Null where the row has none. */
  value: string | number | null;
  interlink?: { id: string; target: InterlinkTarget };
  /** A record that has no target of its own: a gift card, a voucher, a draft sale, a store order. */
  type?: 'gift_card' | 'voucher' | 'draft_sale' | 'store_order';
  recordId?: string;
  /** A voucher that pays only for some services. */
  serviceVoucher?: boolean;
  /** The amount that no longer counts, such as a voided sale's. */
  struck?: string;
}

export interface ReportRow {
  /** Each row has an `id` cell beside those that are shown. */
  cells: Readonly<Partial<Record<string, ReportCell>>>;
}

/** What a report is asked with. An empty text doesn't filter. */
export type ReportQuery = Record<
  | 'search'
  | 'dateFrom'
  | 'dateTo'
  | 'locationId'
  | 'employeeId'
  | 'status'
  | 'type'
  | 'vouchers'
  | 'deposits'
  | 'amountFrom'
  | 'amountTo'
  | 'sortBy'
  | 'sortOrder',
  string
>;

export interface ReportAnswer {
  limit: number;
  /** The last page's, when a later one was asked for. */
  offset: number;
  sortBy: string;
  multipleLocations: boolean;
  /** The rows that pass the filters, and those that there are without any. */
  totalCount: number;
  totalEntries: number;
  rows: readonly ReportRow[];
  /** Of all rows that pass the filters, by column. */
  totals: Readonly<Partial<Record<string, string>>>;
}
