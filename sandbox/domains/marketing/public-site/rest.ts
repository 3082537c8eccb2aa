// The public pages on which clients find a salon and book. They follow the business's settings for online booking.
import { profileOf } from '#sandbox/domains/marketing/online-profiles/profiles.ts';
import { onlineBookingOf } from '#sandbox/engines/onlineBooking.ts';
import { counterFor } from '#sandbox/engines/orders/counter.ts';
import { endAppointment, isBeingPaid, tellOfEnding } from '#sandbox/engines/protection/endAppointment.ts';
import { describeStart, startOf } from '#sandbox/engines/protection/tellClient.ts';
import { canMove } from '#sandbox/engines/reschedule.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { bookingPage } from './bookingPage.ts';
import { FRIENDS, friendPage } from './friendPage.ts';
import { homePage } from './homePage.ts';
import { salonPage } from './salonPage.ts';
import { businessWithSlug, heading, howToReach, line, notHere, sitePage } from './sitePage.ts';
import { isSoldTarget, soldPage } from './soldTargets.ts';

/** What a link can lead to, by the last word of its path. */
const TARGETS = ['services', 'all-offer'];

const book = (isSent: boolean) => (request: RestRequest) => {
  const { slug, target } = request.params;
  if (isSoldTarget(target))
    return soldPage(request.tables, businessWithSlug(request.tables, slug), target, request.query);
  if (target === FRIENDS)
    return friendPage(request, businessWithSlug(request.tables, slug), request.query.get('friend'));
  if (!TARGETS.includes(target!)) return notHere('This can’t be bought online at the moment.');
  return bookingPage(request, businessWithSlug(request.tables, slug), isSent);
};

/** Friends who were booked along. They have no page of their own, so they are shown on this one. */
const companionsOf = (tables: Tables, { id, groupId }: Appointment) =>
  groupId === null
    ? []
    : tables
        .appointmentsOfGroup(groupId)
        .filter((other) => other.id !== id && other.channel && other.clientId === null);

/** Anyone who has the key of an appointment is treated as its client. */
function bookedPage({ world, tables, params }: RestRequest, isCancelling: boolean) {
  const appointment = tables.appointments.find(
    ({ saveKey, channel }) => Boolean(channel) && saveKey === params.key,
  );
  if (!appointment) return notHere();
  const { id, businessId } = appointment;
  const { advanceTimeInMinutes } = onlineBookingOf(tables, businessId);
  // When the policy may ask for a fee, the team decides.
  const feeWindow = tables.appliedProtections.get(id)?.lateCancellationAndRescheduleWindowInMinutes ?? 0;
  const latest = startOf(tables, appointment).subtract({
    minutes: Math.max(advanceTimeInMinutes, feeWindow),
  });
  const isOpen = (one: Appointment) => canMove(one) && !isBeingPaid(tables, one);
  const canCancel = isOpen(appointment) && latest.epochMilliseconds > world.clock.milliseconds;
  if (isCancelling && canCancel) {
    const ending = { status: 'CANCELLED', reason: null, sendNotification: true } as const;
    const outside = { world, addressOf: world.addressOf };
    const client = { ...counterFor(outside, businessId, null), isClient: true };
    for (const one of [appointment, ...companionsOf(tables, appointment).filter(isOpen)])
      endAppointment(client, one, ending);
    tellOfEnding(world, appointment, ending);
    const ids = tables.bookingsOf(id).map((booking) => booking.id);
    world.publish({ table: 'bookings', businessId, ids });
  }
  const { status } = tables.appointments.need(id);
  const { name } = tables.businesses.need(businessId);
  const location = tables.locations.need(appointment.locationId);
  if (status === 'CANCELLED')
    return sitePage(name, heading('Canceled') + line('Your appointment is canceled.'));
  const services = tables
    .bookingsOf(id)
    .map(
      ({ pricingLevelId }) => tables.services.need(tables.pricingLevels.need(pricingLevelId).serviceId).name,
    );
  return sitePage(
    name,
    heading('You’re booked') +
      line(services.join(' + ')) +
      line(describeStart(tables, appointment), location.name) +
      (canCancel
        ? '<form method="post"><button>Cancel appointment</button></form>'
        : line(`Please ${howToReach(tables, location)} if you can’t come.`)),
  );
}

export default restDomain(
  {
    'GET /': ({ tables }) => homePage(tables),
    'GET /a/:slug': (request) => {
      const { world, tables, params, query } = request;
      const location = tables.locations.find(({ slug, deletedAt }) => slug === params.slug && !deletedAt);
      if (!location) return notHere();
      const isPreview = !location.isOnline;
      if (isPreview && query.get('preview') !== profileOf(tables, location).previewToken) return notHere();
      if (!isPreview) {
        const { id: locationId, businessId } = location;
        const at = world.clock.now().toString();
        const id = `${locationId} ${at.slice(0, 13)}`;
        const known = tables.profileViews.get(id);
        if (known) tables.profileViews.change(id, { count: (known.count ?? 1) + 1 });
        else tables.profileViews.add({ id, businessId, locationId, at });
      }
      return salonPage(request, location, isPreview);
    },

    'GET /book-now/:slug/:target': book(false),
    'POST /book-now/:slug/:target': book(true),
    'GET /booked/:key': (request) => bookedPage(request, false),
    'POST /booked/:key': (request) => bookedPage(request, true),
  },
  '',
);
