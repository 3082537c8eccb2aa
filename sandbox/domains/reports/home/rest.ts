/*
 * Supplies the home page with best sellers, this week's sales, the next appointments and the
 * latest bookings. Each request demands `HOME` first. The sales figures go through the report
 * calculation with a filter made by `filtersIn`, while both lists of appointments start from
 * `seenBookings`, which keeps only what the person may see. Lists are sorted before they are cut,
 * so that the cut keeps the right entries.
 */
import { priceOfBooking } from '#sandbox/engines/prices/visitPrices.ts';
import { sales } from '#sandbox/domains/reports/figures/sales.ts';
import { statsOf } from '#sandbox/domains/reports/figures/stats.ts';
import { topTeamMembers } from '#sandbox/domains/reports/figures/topTeamMembers.ts';
import { spanOf } from '#sandbox/domains/reports/insights/spans.ts';
import { serviceOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { clientNames, seesBooking } from '#sandbox/engines/access/sight.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import { momentText, nextDay, todayAt } from '#sandbox/world/wallClock.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import type { ReportPeriod } from '#src/reports/wire.ts';

/**
 * How many entries a list has, unless the activity list is asked for another number.
 */
const MOST_ROWS = 5;

/** A location that is asked for, and that the person sees. */
function filtersIn({ query }: RestRequest) {
  // Without a location there is no filter at all, rather than one with an empty value.
  const value = query.get('locationId');
  return value ? [{ id: 'location_id', value }] : [];
}

/**
 * The text ends with the time zone in brackets, which is cut off so that `Date.parse` can read the
 * rest. `later` is in seconds and gives the end when it is the booking's length.
 */
const startOf = ({ workspace }: Visit, { date, startInSeconds }: Booking, later = 0) =>
  momentText(date, startInSeconds, workspace.timeZone, later).split('[')[0]!;

const personName = ({ tables }: Visit, id: string | null) => fullNameOf(tables.employees.get(id));

function clientOf(visit: Visit, { appointmentId }: Booking) {
  const { clientId } = visit.tables.appointments.need(appointmentId);
  return visit.tables.clients.get(clientId);
}

/** What this person sees in the calendars, at the location that is asked for. */
function seenBookings(request: RestRequest) {
  // Compares the location here, because these bookings don't pass through the report's filters.
  // Each one is paired with its appointment, which holds the status, note and time of creation.
  const { tables, workspace, query } = request;
  const locationId = query.get('locationId');
  return tables.bookings
    .where(({ businessId }) => businessId === workspace.id)
    .filter((booking) => !locationId || booking.locationId === locationId)
    .filter((booking) => seesBooking(request, booking))
    .map((booking) => ({ booking, appointment: tables.appointments.need(booking.appointmentId) }));
}

export default restDomain(
  {
    /** The best sellers of this week. */
    'GET /services/reporting/v1/reports/top_employees': (request) => {
      request.demand('HOME');
      // `topTeamMembers` returns people in falling order of sales, so the cut below keeps the
      // best.
      const team = topTeamMembers(request, { ...spanOf(request, 'week'), filters: filtersIn(request) });
      return jsonApi(team.slice(0, MOST_ROWS).map((member) => resource('top-employees', member)));
    },

    /** This week's sales, and the whole week before for comparison. The change only compares the same days. */
    'GET /api/dashboard-chart-data': (request) => {
      request.demand('HOME');
      const source = sales(request);
      const { period, compareTo } = spanOf(request, 'week');
      const filters = filtersIn(request);
      // The seven days before the week begins: a week from the 16th is set beside the 9th to the
      // 15th.
      const before = { dateFrom: nextDay(period.dateFrom, -7), dateTo: nextDay(period.dateFrom, -1) };
      // Only this question has `compareTo`, because its total supplies the change. The one for the
      // week before just needs amounts.
      const now = statsOf(request, source, { period, compareTo, filters, groupBy: 'day' });
      const earlier = statsOf(request, source, { period: before, filters, groupBy: 'day' });
      const refunds = {
        ...source,
        // A sale that refers to an original one is a refund. Narrowing `rows` leaves the measures
        // as they are, so refunds are added up the same way as sales.
        rows: (days: ReportPeriod | null) => source.rows(days).filter(({ sale }) => sale.originalSaleId),
      };
      // Refunds are added up over both weeks together, unlike the two separate totals beside them.
      const bothWeeks = { dateFrom: before.dateFrom, dateTo: period.dateTo };
      const refunded = statsOf(request, refunds, { period: bothWeeks, filters, groupBy: 'day' });
      // A day without sales has no row and counts as 0.
      const amountOn = ({ rows }: typeof now, day: string) =>
        rows.find(({ id }) => id === day)?.stats.total!.value ?? 0;
      const today = todayAt(request);
      return jsonApi([
        resource('dashboard-chart-data', {
          id: ['sales_this_week', ...filters.map(({ value }) => value)].join('-'),
          period,
          totals: {
            current: now.total.total!.value ?? 0,
            previous: earlier.total.total!.value ?? 0,
            refunded: refunded.total.total!.value ?? 0,
          },
          change: now.total.total!.diff,
          points: Array.from({ length: 7 }, (_, index) => {
            // Seven points are made even where there are no rows. Days still to come are null
            // rather than 0, which sets them apart from days without sales.
            const date = nextDay(period.dateFrom, index);
            return {
              date,
              current: date > today ? null : amountOn(now, date),
              previous: amountOn(earlier, nextDay(date, -7)),
            };
          }),
        }),
      ]);
    },

    /** The next appointments from now. */
    'GET /api/booking-summary-entries': (request) => {
      const { demand, world, may, tables } = request;
      demand('HOME');
      const today = todayAt(request);
      const now = world.clock.now().epochMilliseconds;
      const nameOf = clientNames(request);
      // The day is compared first, so a start is only put together for bookings from today on. The
      // exact moment then removes those that began earlier today.
      const entries = seenBookings(request)
        .filter(
          ({ booking, appointment }) => booking.date >= today && !isFinalBookingStatus(appointment.status),
        )
        .map(({ booking }) => ({ booking, start: startOf(request, booking) }))
        .filter(({ start }) => Date.parse(start) >= now)
        .toSorted((a, b) => Date.parse(a.start) - Date.parse(b.start))
        .slice(0, MOST_ROWS);
      return jsonApi(
        entries.map(({ booking, start }) => {
          const client = clientOf(request, booking);
          const customerName = client ? nameOf(client) : null;
          return resource('booking-summary-entries', {
            id: booking.id,
            start,
            customerName,
            ...(!may('CAN_SEE_CUSTOMER_FULL_NAME') && { obfuscatedCustomerName: customerName }),
            serviceName: serviceOf(tables, booking.pricingLevelId).service.name,
            employeeName: personName(request, booking.employeeId),
          });
        }),
      );
    },

    /** The last that were booked come first. */
    'GET /api/appointments-activity': (request) => {
      const { demand, tables, query } = request;
      demand('HOME');
      const nameOf = clientNames(request);
      // Bookings of one appointment share its time of creation, so the higher id decides, which
      // keeps their order the same from one request to the next.
      const all = seenBookings(request).toSorted(
        (a, b) =>
          Date.parse(b.appointment.createdAt) - Date.parse(a.appointment.createdAt) ||
          Number(b.booking.id) - Number(a.booking.id),
      );
      // A missing, zero or unreadable limit becomes 5, and 200 becomes 50.
      const limit = Math.min(Number(query.get('limit')) || MOST_ROWS, 50);
      const rows = all.slice(0, limit).map(({ booking, appointment }) => {
        const client = clientOf(request, booking);
        const { service, level } = serviceOf(tables, booking.pricingLevelId);
        return resource('appointments-activity', {
          id: booking.id,
          start: startOf(request, booking),
          end: startOf(request, booking, lengthOf(booking.segments)),
          price: priceOfBooking(tables, booking),
          priceType: level.priceType,
          employeeName: personName(request, booking.employeeId),
          employeeIsRequested: booking.employeeRequested,
          customerName: client ? nameOf(client) : null,
          serviceName: service.name,
          status: appointment.status,
          statusLabelId: appointment.statusLabelId,
          notes: appointment.note,
        });
      });
      // Counts what the person sees before the limit is applied, so it can exceed the number of
      // entries sent.
      return jsonApi(rows, { meta: { bookingsCount: all.length } });
    },
  },
  '',
);
