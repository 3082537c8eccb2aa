/*
 * Records events on a sale and tells the sale's whole history. The history is not stored as such:
 * activityOf puts it together on each call from the sale, its payments, its refunds, its stored
 * events and its voiding, gives all entries one common shape and sorts them by time.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Sale, SaleEvent } from '#sandbox/model/sales.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { saleOnWire } from './saleOnWire.ts';
import { authorOf } from '#sandbox/world/author.ts';

export function addEvent(
  visit: Visit,
  { id: saleId, businessId }: Sale,
  event: Pick<SaleEvent, 'kind' | 'text' | 'reassigned'>,
) {
  const { tables, world, employee } = visit;
  const id = tables.saleEvents.newId(businessId);
  // The event is spread first, so the id, sale, author and time set here cannot be overridden by
  // it.
  const added = tables.saleEvents.add({
    ...event,
    id,
    businessId,
    saleId,
    employeeId: employee.id,
    at: authorOf(visit).now,
  });
  world.publish({ table: 'sales', businessId, ids: [saleId] });
  return added;
}

/**
 * Gives each entry every field, so that the different kinds share one shape and fill in only what
 * they need.
 */
const BLANK = {
  date: null,
  status: null,
  payment: null,
  refundSale: null,
  saleItems: null,
  emailAddress: null,
  text: null,
};

/** The latest first. */
export function activityOf(visit: Visit, sale: Sale) {
  const { tables } = visit;
  const entry = (id: string, kind: string, originalCreatedAt: string, employeeId: string | null) => ({
    ...BLANK,
    id,
    kind,
    originalCreatedAt,
    employeeId,
  });
  const nameOf = (id: string | null) => {
    const employee = tables.employees.get(id);
    return employee && fullNameOf(employee);
  };
  // Payments that are neither completed nor failed are left out. The id is prefixed because
  // entries from different tables share one list.
  const paymentsOf = ({ id }: Sale) =>
    tables
      .paymentsOfSale(id)
      .filter(({ status }) => status === 'COMPLETED' || status === 'FAILED')
      .map((payment) => ({
        ...entry(`payment-${payment.id}`, 'PAYMENT', payment.createdAt, payment.employeeId),
        payment,
      }));

  // A refund with any item quantity counts as returned items, otherwise as an amount. The payments
  // of a voided refund are dropped, though the refund itself stays. Email addresses are masked for
  // staff who may not see client details.
  const story = [
    {
      ...entry(`created-${sale.id}`, 'CREATED', sale.createdAt, sale.employeeId),
      status: sale.paymentStatus,
    },
    ...paymentsOf(sale),
    ...[sale, ...tables.refundsOf(sale.id)]
      .filter(({ isReported }) => isReported)
      .map(({ id, createdAt }) => entry(`e-invoice-${id}`, 'E_INVOICE_GENERATED', createdAt, null)),
    ...tables.refundsOf(sale.id).flatMap((refund) => [
      {
        ...entry(
          `refund-${refund.id}`,
          refund.items.some(({ quantity }) => quantity) ? 'ITEMS_RETURNED' : 'AMOUNT_REFUNDED',
          refund.createdAt,
          refund.employeeId,
        ),
        refundSale: saleOnWire(visit, refund),
      },
      ...(refund.voidance ? [] : paymentsOf(refund)),
    ]),
    ...tables.eventsOfSale(sale.id).map(({ id, kind, at, employeeId, text, reassigned }) => ({
      ...entry(id, kind, at, employeeId),
      ...(kind === 'EMAIL_SENT'
        ? { emailAddress: visit.may('CAN_SEE_CUSTOMER_DETAILS') ? text : '•••' }
        : { text }),
      saleItems: reassigned?.map((item) => ({
        ...item,
        previousEmployeeName: nameOf(item.previousEmployeeId),
        newEmployeeName: nameOf(item.newEmployeeId),
      })),
    })),
    ...(sale.voidance
      ? [entry(`voided-${sale.id}`, 'VOIDED', sale.voidance.at, sale.voidance.employeeId)]
      : []),
  ];
  // Sorting upwards and then reversing also turns round entries of the same moment: a payment made
  // at the instant of the sale stands above its creation. A plain downward sort would keep them
  // the other way.
  return story
    .toSorted((a, b) => Date.parse(a.originalCreatedAt) - Date.parse(b.originalCreatedAt))
    .toReversed();
}
