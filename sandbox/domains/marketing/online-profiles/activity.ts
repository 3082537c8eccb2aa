// What has happened on the marketplace, counted from the salon's own books.
import { priceOfBooking } from '#sandbox/engines/prices/visitPrices.ts';
import { firstVisitOfNewClient } from '#sandbox/engines/platform/marketplaceFees.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import type { MarketplaceActivity } from '#src/marketing/wire.ts';

const DAYS_SHOWN = 30;

/**
 * Both the list of activities and the figures start from this one choice, so they speak of the
 * same visits. A visit without a channel is not counted as made online.
 */
function appointmentsOnline({ tables }: Visit, { id, businessId }: Location) {
  // The month that is shown is longer than the calendar that a new salon begins with.
  tables.visitHistories.all();
  return tables.appointments.where(
    ({ businessId: owner, locationId, channel }) =>
      owner === businessId && locationId === id && channel !== undefined,
  );
}

/** The newest first. */
export function activitiesOf(visit: Visit, location: Location): MarketplaceActivity[] {
  const { tables } = visit;
  const nameOf = clientNames(visit);
  // A visit may have no client, or one that can't be found; the activity then stays in the list
  // without a name.
  const clientName = (id: string | null) => {
    const client = tables.clients.get(id);
    return client ? nameOf(client) : null;
  };
  const online = appointmentsOnline(visit, location);
  // The three sources are put into one list, so each id gets a prefix of its own: a booking and an
  // event with the same id would otherwise clash.
  const bookings = online.map(({ id, clientId, createdAt }): MarketplaceActivity => {
    // Only the first booking of a visit is named, even if the visit has several services; without
    // any, the service is null.
    const [booking] = tables.bookingsOf(id);
    const service = tables.services.get(tables.pricingLevels.get(booking?.pricingLevelId)?.serviceId);
    return {
      id: `booked-${id}`,
      type: 'booked',
      at: createdAt,
      name: clientName(clientId),
      serviceName: service?.name ?? null,
    };
  });
  // Reviews are reached through the online visits, so a review of a visit that was booked another
  // way doesn't appear.
  const reviews = online.flatMap(({ id }) =>
    tables.reviewsOfAppointment(id).map((review): MarketplaceActivity => ({
      id: `reviewed-${review.id}`,
      type: 'reviewed',
      at: review.createdAt,
      name: clientName(review.clientId),
      rating: review.rating,
    })),
  );
  const events = tables
    .profileEventsAt(location.id)
    .map(({ id, type, at, employeeId }): MarketplaceActivity => {
      // The employee may no longer be found, and the event is then shown without a name.
      const employee = tables.employees.get(employeeId);
      return {
        id: `event-${id}`,
        type,
        at,
        name: employee ? fullNameOf(employee) : null,
      };
    });
  // Times are parsed and not compared as text, so fractions of a second or offsets written
  // differently can't upset the order.
  return [...bookings, ...reviews, ...events].toSorted((a, b) => Date.parse(b.at) - Date.parse(a.at));
}

/** Of the last 30 days. A booking counts on the day on which it was made, as in the list of activities. */
export function figuresOf(visit: Visit, location: Location) {
  const { world, tables } = visit;
  // An instant has no calendar and can't subtract days, so 30 days are written as 720 hours.
  const since = world.clock.now().subtract({ hours: 24 * DAYS_SHOWN }).epochMilliseconds;
  const isRecent = (at: string) => Date.parse(at) >= since;
  // Cancelled visits and no-shows are left out of the figures, though `activitiesOf` still lists
  // them as booked.
  const online = appointmentsOnline(visit, location).filter(
    ({ createdAt, status }) => isRecent(createdAt) && status !== 'CANCELLED' && status !== 'NO_SHOW',
  );
  // Compares the visit with the client's first one. A new client with three recent bookings is
  // counted once at most, and a visit without a client never.
  const isFirst = (clientId: string | null, appointmentId: string) =>
    clientId !== null && firstVisitOfNewClient(tables, clientId)?.id === appointmentId;
  // Sales add up every booking of each visit, not just the one that the list names.
  const prices = online
    .flatMap(({ id }) => tables.bookingsOf(id))
    .map((booking) => priceOfBooking(tables, booking));
  // A stored view without a count stands for one, so a row can hold a single view or many. The sum
  // of the prices is given the number of decimal places of the workspace's currency.
  return {
    id: location.id,
    views: tables
      .profileViewsAt(location.id)
      .reduce((sum, { at, count = 1 }) => (isRecent(at) ? sum + count : sum), 0),
    bookings: online.length,
    newClients: online.filter(({ id, clientId }) => isFirst(clientId, id)).length,
    sales: sumOf(prices, placesOf(visit.workspace.currencyCode)),
  };
}
