import { __ } from '#src/calendar/texts.ts';

export const CALENDAR_SALE_PAYMENT_STATUS = {
  PAID: 'paid',
  PART_PAID: 'part_paid',
  UNPAID: 'unpaid',
} as const;

type Status = string | null | undefined;

export const normaliseSalePaymentStatus = (status: Status) => status?.toLowerCase();

export const isSalePaid = (status: Status) => status === CALENDAR_SALE_PAYMENT_STATUS.PAID;

export function salePaymentStatusLabel(status: Status): string | undefined {
  if (status === CALENDAR_SALE_PAYMENT_STATUS.PAID) return __('Fully paid');
  if (status === CALENDAR_SALE_PAYMENT_STATUS.PART_PAID) return __('Part-paid sale');
  return status === CALENDAR_SALE_PAYMENT_STATUS.UNPAID ? __('Unpaid sale') : undefined;
}

interface SaleState {
  hasDraftSale?: boolean | null;
  hasSale?: boolean | null;
  saleOrderId?: string | null;
  salePaymentStatus?: Status;
}

/** Older answers don't say it: there a draft is an order that has not become a sale. */
export const hasDraftSale = (sale: SaleState): boolean =>
  sale.hasDraftSale ?? (!sale.hasSale && !sale.salePaymentStatus && Boolean(sale.saleOrderId));
