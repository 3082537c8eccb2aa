/*
 * Serves what a client’s page tells about the past: statistics, sales with open drafts, activity,
 * booking notes and the log of marketing consent. The reading routes check the right to the
 * client’s details and fetch the client through one shared guard. The longer lists are built and
 * filtered in full, sorted newest first and then cut to the page that the query asks for. Removing
 * a booking note goes another way, through the check for changing an appointment, and announces
 * the change.
 */
import { newestFirst, pageOf } from '#sandbox/domains/clients/listing.ts';
import { reviseAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { totalSalesOf } from '#sandbox/engines/sales/clientSales.ts';
import { isUnpaidPurchase } from '#sandbox/engines/sales/purchases.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { seesOrder, seesSale } from '#sandbox/engines/orders/orders.ts';
import { owedOrdersOf } from '#sandbox/engines/orders/owed.ts';
import { changeableAppointment, seesAppointment } from '#sandbox/engines/access/sight.ts';
import { noContent } from '#sandbox/http/answers.ts';
import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Order } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { readDay, todayAt } from '#sandbox/world/wallClock.ts';
import { CLIENT_ACTIVITY_TOPICS, type CustomerSale } from '#src/clients/wire.ts';
import { ACTIVITY_SOURCES, totalOf } from './activity.ts';
import { nameLine } from '#sandbox/engines/prices/nameLine.ts';
import { authorOf } from '#sandbox/world/author.ts';

/** The client in the address, if the person may see their history. */
export function clientWithHistory({ tables, params, demand, own }: Visit & { params: { id?: string } }) {
  demand('CAN_SEE_CUSTOMER_DETAILS');
  return own(tables.clients, params.id);
}

/**
 * The order of the cases matters: a voided sale is voided whatever else it was. A sale that refers
 * to an original one is judged by its total, so -20 is a refund and 5, where the client paid more
 * on top, is an exchange. A total of 0 counts as refunded.
 */
function paymentStatusOf(sale: Sale) {
  if (sale.voidance) return 'VOIDED';
  if (!sale.originalSaleId) return sale.paymentStatus;
  return Number(totalOf(sale)) > 0 ? 'EXCHANGED' : 'REFUNDED';
}

const namesOf = (visit: Visit, { items }: Sale | Order) => items.map((item) => nameLine(item, visit));

/**
 * Brings sales and drafts into one shape, so that they can be filtered and sorted together. Sales
 * have no order status, and drafts no receipt number. A draft that already has a sale is left out,
 * or the same purchase would be listed twice.
 */
function salesAndDraftsOf(visit: Visit, clientId: string): CustomerSale[] {
  // Looked up once for all drafts. A draft that isn’t among the owed orders gets no payment
  // status.
  const owed = owedOrdersOf(visit.tables, clientId, todayAt(visit));
  return [
    ...visit.tables.salesOfClient(clientId).map((sale) => ({
      id: sale.id,
      orderStatus: null,
      paymentStatus: paymentStatusOf(sale),
      receiptNumber: sale.receiptNumber,
      createdAt: sale.createdAt,
      itemNames: namesOf(visit, sale),
      total: totalOf(sale),
      canBeOpened: seesSale(visit, sale),
    })),
    ...visit.tables
      .draftsOfClient(clientId)
      .filter(
        (order) => order.type === 'SALES_ORDER' && !order.saleId && !isUnpaidPurchase(visit.tables, order),
      )
      .map((draft) => ({ draft, prices: priceCart(draft) }))
      .map(({ draft, prices }) => ({
        id: draft.id,
        orderStatus: draft.status,
        paymentStatus: owed.find(({ order }) => order.id === draft.id)?.paymentStatus ?? null,
        receiptNumber: null,
        createdAt: draft.openedAt,
        itemNames: namesOf(visit, draft),
        total: sumOf([prices.total, prices.totalTips], draft.places),
        canBeOpened: seesOrder(visit, draft),
      })),
  ];
}

/** The start of a day that the query names, or of one some days later. */
function startOf({ query, workspace }: Visit, name: string, days = 0) {
  const day = query.get(name);
  // The days are added to the calendar day before it becomes a moment in the workspace’s time
  // zone. Adding 24 hours instead would miss midnight when the clocks change.
  return day ? readDay(day).add({ days }).toZonedDateTime(workspace.timeZone).epochMilliseconds : undefined;
}

export default restDomain({
  'GET /customers/:id/statistics': (visit) => {
    const { id } = clientWithHistory(visit);
    const visits = visit.tables.appointmentsOfClient(id);
    // Appointments with any other status count only towards the total, so the three counts needn’t
    // add up to it.
    const count = (wanted: string) => visits.filter(({ status }) => status === wanted).length;
    return jsonApi(
      resource('customer-statistics', {
        id,
        totalSales: String(totalSalesOf(visit.tables, id)),
        appointmentsCount: visits.length,
        completedCount: count('COMPLETED'),
        cancelledCount: count('CANCELLED'),
        noShowCount: count('NO_SHOW'),
      }),
    );
  },

  'GET /customers/:id/sales': (visit) => {
    const statuses = visit.query.get('statuses')?.split(',');
    // A row stays if either of its statuses is asked for, so one parameter serves both sales and
    // drafts. Empty statuses are skipped and never match.
    const sales = salesAndDraftsOf(visit, clientWithHistory(visit).id).filter(
      ({ orderStatus, paymentStatus }) =>
        !statuses || [orderStatus, paymentStatus].some((status) => status && statuses.includes(status)),
    );
    const { rows, meta } = pageOf(
      newestFirst(sales, ({ createdAt }) => createdAt),
      visit.query,
    );
    return jsonApi(
      rows.map((sale) => resource('customer-sales', sale)),
      { meta },
    );
  },

  'GET /customers/:id/activity': (visit) => {
    const { id } = clientWithHistory(visit);
    // A parameter that isn’t in the query stays undefined, which below means no filter.
    const [topics, doers] = ['topics', 'triggeredBy'].map((name) => visit.query.get(name)?.split(','));
    const from = startOf(visit, 'startDate') ?? -Infinity;
    // The end date itself is included: the limit is the start of the following day, and lines must
    // lie before it. With 5 May as the end, 23:59 on that day still counts. Without dates the
    // infinities let every time through.
    const until = startOf(visit, 'endDate', 1) ?? Infinity;
    // Goes through the known topics rather than the requested ones, so an unknown word in the
    // query selects nothing instead of failing. Each topic’s lines come in their own order, so
    // sorting has to wait until they are together.
    const lines = CLIENT_ACTIVITY_TOPICS.filter((topic) => !topics || topics.includes(topic))
      .flatMap((topic) => ACTIVITY_SOURCES[topic](visit, id).map((line) => ({ ...line, topic })))
      .filter(({ employeeId }) => !doers || doers.includes(employeeId ?? ''))
      .filter(({ at }) => Date.parse(at) >= from && Date.parse(at) < until);
    const { rows, meta } = pageOf(
      newestFirst(lines, ({ at }) => at),
      visit.query,
    );
    return jsonApi(
      rows.map((line) => resource('customer-activities', line)),
      { meta },
    );
  },

  'GET /customers/:id/booking-notes': (visit) => {
    const { tables, query, demand } = visit;
    demand('VIEW_NOTES');
    // Only appointments with a note are kept. Whoever may not see the appointment can still read
    // the note, but gets no booking to open.
    const notes = tables
      .appointmentsOfClient(clientWithHistory(visit).id)
      .filter(({ note }) => note)
      .map(({ id, note }) => {
        const { id: bookingId, date } = tables.bookingsOf(id)[0]!;
        return { id, body: note, bookingId: seesAppointment(visit, id) ? bookingId : null, date };
      });
    // This route is asked for a page number, while pageOf is handed a limit and an offset: page 3
    // with 20 per page gives offset (3 - 1) * 20 = 40. A missing, zero or unreadable number falls
    // back to 20 per page and to page 1.
    const limit = Number(query.get('perPage')) || 20;
    const offset = ((Number(query.get('page')) || 1) - 1) * limit;
    const page = new URLSearchParams({ limit: `${limit}`, offset: `${offset}` });
    const { rows, meta } = pageOf(
      newestFirst(notes, ({ date }) => date),
      page,
    );
    return jsonApi(
      rows.map((note) => resource('booking-notes', note)),
      { meta },
    );
  },

  /** The id is the appointment's. */
  'DELETE /booking-notes/:id': (visit) => {
    const { world, tables, params } = visit;
    const { id, businessId } = changeableAppointment(visit, params.id);
    // The note is a field of the appointment, so it is cleared by a revision and the appointment
    // stays. The event names the appointment’s bookings rather than the appointment.
    reviseAppointment(authorOf(visit), id, { note: '' });
    world.publish({ table: 'bookings', businessId, ids: tables.bookingsOf(id).map((booking) => booking.id) });
    return noContent();
  },

  'GET /customers/:id/marketing-consent-log': (visit) => {
    const { id } = clientWithHistory(visit);
    const type = 'customer-marketing-consent-logs';
    const changes = visit.tables.consentChangesOf(id);
    // The client only links to the changes, and their contents follow under included. Type and id
    // must be the same in both places, as JSON:API matches them by this pair.
    const log = { customerMarketingConsentLogV2: changes.map((change) => link(type, change.id)) };
    return jsonApi(resource('legacy-customers', { id }, log), {
      included: changes.map((change) =>
        resource(type, {
          id: change.id,
          ...change.consent,
          employeeId: change.employeeId,
          createdAt: change.at,
        }),
      ),
    });
  },
});
