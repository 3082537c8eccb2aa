import { __ } from '#src/calendar/texts.ts';
import { BOOKING_STATUS, type BookingStatus } from '#src/core/wire.ts';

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

/** How far a visit has been paid, in words; nothing before it has been at the counter. */
export function describeSalePayment(sale: SaleState): string | undefined {
  const status = normaliseSalePaymentStatus(sale.salePaymentStatus);
  const isDraft = hasDraftSale(sale) && status !== CALENDAR_SALE_PAYMENT_STATUS.PART_PAID;
  return isDraft ? __('Draft sale') : salePaymentStatusLabel(status);
}

/** Whether the client went home and still owes something. */
export function isMoneyOwed({ status, ...sale }: SaleState & { status: BookingStatus }): boolean {
  const payment = normaliseSalePaymentStatus(sale.salePaymentStatus);
  return status === BOOKING_STATUS.COMPLETED && Boolean(payment) && !isSalePaid(payment);
}
