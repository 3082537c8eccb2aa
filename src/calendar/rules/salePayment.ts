import { __ } from '#src/calendar/texts.ts';
import { BOOKING_STATUS, type BookingStatus } from '#src/core/wire.ts';

export const CALENDAR_SALE_PAYMENT_STATUS = {
  PAID: 'paid',
  PART_PAID: 'part_paid',
  UNPAID: 'unpaid',
} as const;

/** The whole visit has been refunded. It isn't a stage of its payment, so it has a text of its own. */
export const VISIT_REFUNDED = 'refunded';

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

/** Older answers lack this field: there, an order that isn't a sale yet is a draft. */
export const hasDraftSale = (sale: SaleState): boolean =>
  sale.hasDraftSale ?? (!sale.hasSale && !sale.salePaymentStatus && Boolean(sale.saleOrderId));

/** How much of a visit has been paid, in words; nothing until its checkout has begun. */
export function describeSalePayment(sale: SaleState): string | undefined {
  const status = normaliseSalePaymentStatus(sale.salePaymentStatus);
  if (status === VISIT_REFUNDED) return __('Refunded');
  const isDraft = hasDraftSale(sale) && status !== CALENDAR_SALE_PAYMENT_STATUS.PART_PAID;
  return isDraft ? __('Draft sale') : salePaymentStatusLabel(status);
}

/** Whether the client left without paying everything. */
export function isMoneyOwed({ status, ...sale }: SaleState & { status: BookingStatus }): boolean {
  const payment = normaliseSalePaymentStatus(sale.salePaymentStatus);
  const isOpen = Boolean(payment) && !isSalePaid(payment) && payment !== VISIT_REFUNDED;
  return status === BOOKING_STATUS.COMPLETED && isOpen;
}

/** Until the visit is sold, and again once that sale has been refunded. */
export const canBeCheckedOut = ({ status, ...sale }: SaleState & { status: BookingStatus }): boolean =>
  status !== BOOKING_STATUS.CANCELLED &&
  status !== BOOKING_STATUS.NO_SHOW &&
  (!sale.hasSale || normaliseSalePaymentStatus(sale.salePaymentStatus) === VISIT_REFUNDED);
