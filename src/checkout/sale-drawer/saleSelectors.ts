/*
 * Reads a sale and the rows linked to it from the client store and shapes them for display, and
 * makes the store changes that follow a void, an update or the removal of tips. Most selectors
 * take a sale id, fetch the `Sale` row and follow the ids it holds into other tables, so they
 * depend on those rows being in the store already. Dates go through one helper that applies the
 * provider's time zone, and tip sums rely on tips being sorted by age here first. The actions work
 * on the same tables, so what they delete disappears from the selectors too.
 */
import { __ } from '#src/checkout/texts.ts';
import { ELECTRONIC_PAYMENT_METHODS, PAYMENT_STATUSES, SALE_PAYMENT_STATUSES } from '#src/checkout/wire.ts';
import { Booking } from '#src/clients/shared/Booking.ts';
import { Sale, SaleItem } from '#src/clients/shared/Sale.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import type { ZonedDateTime } from '#src/core/dates/temporal.ts';
import { Customer } from '#src/core/entities/Customer.ts';
import { Employee } from '#src/core/entities/Employee.ts';
import { momentIn } from '#src/core/entities/momentIn.ts';
import { Provider } from '#src/core/entities/Provider.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { ReportTable } from '#src/reports/shared/ReportTable.ts';
import {
  BookingHistoryEntry,
  GiftCard,
  Payment,
  RefundableTransactions,
  SaleTip,
  SaleVoidance,
  SaleVoidanceWarning,
  VoucherCode,
} from './saleModels.ts';
import { getInitialTipsTotal, getTipsTotal, isPaidTip } from './tipTotals.ts';

type SaleId = string | number | null | undefined;

const { VOIDED, EXCHANGE, REFUND, PART_PAID, UNPAID } = SALE_PAYMENT_STATUSES;

/**
 * The moment is put into the provider's time zone before it is written, because the calendar day
 * can differ: 23:30 UTC on 1 March is already 2 March two hours further east. UTC stands in while
 * no provider row is loaded, and a missing or empty moment gives ''.
 */
const dayOf = (
  session: Session,
  moment: string | null | undefined,
  write = (day: ZonedDateTime) => formatDate(day),
) => (moment ? write(momentIn(session.first(Provider)?.timeZone ?? 'UTC', moment)) : '');
const byAge = (a: { createdAt: string }, b: { createdAt: string }) =>
  Date.parse(a.createdAt) - Date.parse(b.createdAt);

/**
 * Returns a copy with display fields, leaving the stored row untouched. `location` becomes a
 * string, so 7 turns into '7' and a missing one into ''. When the sale is not found, the falsy
 * result is passed on.
 */
function shownSale(session: Session, id: SaleId) {
  const sale = session.get(Sale, id);
  return (
    sale && {
      ...sale,
      location: String(sale.location ?? ''),
      formattedInvoiceDate: dayOf(session, sale.invoiceDate),
    }
  );
}

const itemsOf = (session: Session, id: SaleId) => session.many(SaleItem, session.get(Sale, id)?.saleItems);
export const paymentsOfSale = (session: Session, id: SaleId) =>
  session.many(Payment, session.get(Sale, id)?.payments);
/**
 * Oldest first. `getInitialTipsTotal` cuts the list at the first negative amount, so without this
 * order it could drop tips given before a refund.
 */
const tipsOf = (session: Session, id: SaleId) =>
  session.many(SaleTip, session.get(Sale, id)?.tips).toSorted(byAge);
const paidTipsOf = (session: Session, id: SaleId) => tipsOf(session, id).filter(isPaidTip);

/**
 * The order of the tests matters: a voided refund reads as voided. A sale without an original
 * keeps its payment status. With an original, the sign of the total decides: -20 is a refund,
 * while 0, 15 or a missing total is an exchange.
 */
function statusOf({ voided, originalSale, totalGross = 0, paymentStatus }: Sale) {
  if (voided) return VOIDED;
  if (!originalSale) return paymentStatus;
  return totalGross < 0 ? REFUND : EXCHANGE;
}

export const saleSelectors = wrapSelectors({
  getSale: (session, id: SaleId) => shownSale(session, id) ?? null,
  // `voidedBy` holds an employee id in the stored row and is replaced here by the employee row
  // itself.
  getSaleVoidance(session, id: SaleId) {
    const voidance = session.get(SaleVoidance, session.get(Sale, id)?.saleVoidance);
    return (
      voidance && {
        ...voidance,
        formattedVoidedAt: dayOf(session, voidance.voidedAt),
        voidedBy: session.get(Employee, voidance.voidedBy),
      }
    );
  },
  // Gives an object from warning type to a list of warning metadata. A type without warnings has
  // no key at all, so callers need a fallback before they read its first entry.
  getSaleVoidanceWarnings(session, id: SaleId) {
    const warnings = session.many(SaleVoidanceWarning, session.get(Sale, id)?.saleVoidanceWarnings);
    return Object.fromEntries(
      [...Map.groupBy(warnings, ({ warningType }) => warningType)].map(([type, alike]) => [
        type,
        alike.map(({ metadata }) => ({ ...metadata, formattedDate: dayOf(session, metadata.date) })),
      ]),
    );
  },
  getSaleCustomer: (session, id: SaleId) => session.get(Customer, session.get(Sale, id)?.customer),
  getSaleItems: itemsOf,
  getAppliedServiceCharges: (session, id: SaleId) => session.get(Sale, id)?.appliedServiceCharges ?? [],
  getGroupedTaxes: (session, id: SaleId) => session.get(Sale, id)?.groupedTaxes ?? [],
  // Items without a voucher, or whose voucher has no title, drop out. Ids are compared as strings
  // so that 12 matches '12'. The first matching code is taken, and `voucherCode` is undefined when
  // none matches.
  getSaleVouchers: (session, id: SaleId) =>
    itemsOf(session, id).flatMap(({ voucher }) =>
      voucher?.title
        ? {
            ...voucher,
            voucherCode: session.all(VoucherCode).find((code) => String(code.voucher) === String(voucher.id)),
          }
        : [],
    ),
  // Items without a gift card, and gift cards that are not in the store, are left out rather than
  // appearing as gaps.
  getSaleGiftCards: (session, id: SaleId) =>
    itemsOf(session, id).flatMap(({ giftCard }) => session.get(GiftCard, giftCard) ?? []),

  getSalePaymentList: paymentsOfSale,
  getSaleCompletedPaymentsList: (session, id: SaleId) =>
    paymentsOfSale(session, id).filter(({ status }) => status === PAYMENT_STATUSES.COMPLETED),
  // A payment counts as refundable when a `RefundableTransactions` row shares its id. Until those
  // rows are loaded the list is therefore empty.
  getSaleRefundablePaymentList: (session, id: SaleId) =>
    paymentsOfSale(session, id).filter((payment) => session.get(RefundableTransactions, payment.id)),
  getRefundableTransactionsIds: (session) => session.all(RefundableTransactions).map(({ id }) => id),
  // The newest payment that has both a terminal and the terminal method, or undefined if there is
  // none. Sorting by age is what makes the last element the newest.
  getSaleTerminalPayment: (session, id: SaleId) =>
    paymentsOfSale(session, id)
      .filter(
        ({ terminal, electronicPaymentMethod }) =>
          terminal && electronicPaymentMethod === ELECTRONIC_PAYMENT_METHODS.TERMINAL,
      )
      .toSorted(byAge)
      .at(-1),

  getSaleBookingId: (session, id: SaleId) => session.get(Sale, id)?.booking,
  isMultiAppointments: (session, id: SaleId) => (session.get(Sale, id)?.appointments?.length ?? 0) > 1,
  getSaleRefundSale: (session, id: SaleId) => shownSale(session, session.get(Sale, id)?.refundSale),
  // Returns the row of the original sale, not a boolean.
  getSaleIsOriginalSale: (session, id: SaleId) => session.get(Sale, session.get(Sale, id)?.originalSale),
  // Null means the sale or its flag is not there, which callers can tell apart from a plain false.
  canEdit: (session, id: SaleId) => session.get(Sale, id)?.canEdit ?? null,
  notFullyPaidRefund(session, id: SaleId) {
    const { originalSale, paymentStatus } = session.get(Sale, id) ?? {};
    return Boolean(originalSale) && (paymentStatus === PART_PAID || paymentStatus === UNPAID);
  },

  hasTips: (session, id: SaleId) => tipsOf(session, id).length > 0,
  getSalePaidTipsList: paidTipsOf,
  // For paid tips of 5, -2 and 3, oldest first, this gives 8, the refunded sum gives -2 and the
  // initial sum gives 5.
  getSalePaidTipsSum: (session, id: SaleId) => getTipsTotal({ tips: tipsOf(session, id) }),
  getSaleRefundedTipsSum: (session, id: SaleId) => getTipsTotal({ tips: tipsOf(session, id) }, true),
  getSaleInitialTipsSum: (session, id: SaleId) => getInitialTipsTotal({ tips: tipsOf(session, id) }),
  // Tips whose employee is not found or has no first name are skipped. An employee with two paid
  // tips is named twice.
  getTipsEmployeesFirstNames: (session, id: SaleId) =>
    paidTipsOf(session, id).flatMap(({ employee }) => session.get(Employee, employee)?.firstName || []),

  getProductSalesDict: (session) =>
    Object.fromEntries(
      session.all(Sale).map((sale) => {
        const { id, receiptNumber, locationName, totalGross } = sale;
        const date = dayOf(session, sale.invoiceDate, (day) => formatDate(day));
        const invoiceDatePretty = __('Created on %{date}', { date });
        return [
          id,
          { id, receiptNumber, invoiceDatePretty, locationName, totalGross, status: statusOf(sale) },
        ];
      }),
    ),
});

export const saleOrmActions = bindDispatchers(
  store,
  createOrmActions({
    // The cached sales report keeps the row and shows it as voided, while the sale itself leaves
    // the store. The booking's history entries are found through the sale, so the sale has to be
    // deleted last.
    postDeleteSale(session: Session, saleId: string | number) {
      const rows = session
        .get(ReportTable, 'sales_list')
        ?.rows.map((row) =>
          String(row.cells.id?.value) === String(saleId)
            ? { ...row, cells: { ...row.cells, status: { ...row.cells.status, value: VOIDED } } }
            : row,
        );
      // Without a loaded `sales_list` table there is nothing to patch, and the other deletions
      // still go ahead.
      if (rows) session.update(ReportTable, 'sales_list', { rows });
      session.delete(
        BookingHistoryEntry,
        ...(session.get(Booking, session.get(Sale, saleId)?.booking)?.historyEntries ?? []),
      );
      session.delete(Sale, String(saleId));
    },
    // Drops the stored row instead of patching it, so `getSale` gives null until the sale is put
    // into the store again.
    postUpdateSale: (session: Session, saleId: string | number) => session.delete(Sale, String(saleId)),
    deleteSaleTips: (session: Session, saleId: string | number) =>
      session.delete(SaleTip, ...(session.get(Sale, saleId)?.tips ?? [])),
  }),
);

/**
 * The dots belong to the inserted values, not to the translated pattern, so they appear even when
 * the date or business name is empty.
 */
export const formatSaleTitle = ({
  receiptNumber,
  formattedInvoiceDate,
  businessName,
}: Record<'receiptNumber' | 'formattedInvoiceDate' | 'businessName', string>) =>
  __('Sale #%{saleId}%{formattedInvoiceDate}%{businessName}', {
    saleId: receiptNumber,
    formattedInvoiceDate: DotCharacter + formattedInvoiceDate,
    businessName: DotCharacter + businessName,
  });
