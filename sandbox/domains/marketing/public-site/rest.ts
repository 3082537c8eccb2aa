// The public pages on which clients find a salon and book. They follow the business's settings for online booking.
import { searchToMove } from '#sandbox/engines/visits/moveByClient.ts';
import { profileOf } from '#sandbox/engines/visits/shownTeam.ts';
import { onlineBookingOf } from '#sandbox/engines/visits/onlineBooking.ts';
import { visitsWithKey } from '#sandbox/engines/visits/clientsVisitPage.ts';
import { cancelByClient, keptByCancelling, warnOfKept } from '#sandbox/engines/protection/cancelByClient.ts';
import { clientWords } from '#sandbox/engines/messages/clientWords.ts';
import { isBeingPaid } from '#sandbox/engines/protection/endAppointment.ts';
import { describeDeadline, isAwaited, opensRequest } from '#sandbox/engines/protection/protect.ts';
import { describeStart, peopleIn, startOf } from '#sandbox/engines/protection/tellClient.ts';
import { describeRequest } from '#sandbox/engines/protection/terms.ts';
import { canMove } from '#sandbox/engines/visits/reschedule.ts';
import { spellFor } from '#sandbox/engines/messages/words.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { World } from '#sandbox/world/World.ts';
import { bookingPage } from './bookingPage.ts';
import { FRIENDS, friendPage } from './friendPage.ts';
import { homePage } from './homePage.ts';
import { movePage } from './movePage.ts';
import { salonPage } from './salonPage.ts';
import { businessWithSlug, button, heading, howToReach, line, notHere, sitePage } from './sitePage.ts';
import { messageForm, sendMessage } from './writeToSalon.ts';
import { isSoldTarget, soldPage } from './soldTargets.ts';

/** What a link can lead to, by the last word of its path. */
const TARGETS = ['services', 'all-offer'];

const book = (isSent: boolean) => (request: RestRequest) => {
  const { slug, target } = request.params;
  if (isSoldTarget(target))
    return soldPage(request.tables, businessWithSlug(request.tables, slug), target, request.query);
  if (target === FRIENDS)
    return friendPage(request, businessWithSlug(request.tables, slug), request.query.get('friend'));
  if (!TARGETS.includes(target!)) return notHere('This isn’t available online at the moment.');
  return bookingPage(request, businessWithSlug(request.tables, slug), isSent);
};

/** Asks for the deposit or the card, as the message does that the client gets. */
function askToConfirm(world: World, appointment: Appointment) {
  const { tables } = world;
  const asked = tables.appliedProtections.get(appointment.id);
  const isAsked = asked && canMove(appointment) && isAwaited(tables, asked) && opensRequest(tables, asked);
  if (!isAsked) return '';
  const { businessId, strategy, token } = asked;
  const words = clientWords(tables, businessId, { languageCode: 'en' });
  return (
    line(`Please ${describeRequest(tables, businessId, asked)} to confirm your appointment.`) +
    line(describeDeadline(world, asked, words)) +
    `<p>${button(`/confirm/${token}`, strategy === 'DEPOSIT' ? 'Pay deposit' : 'Add card', undefined, 'main')}</p>`
  );
}

/**
 * What the page says of a visit, how much of the deposit the client loses by canceling it, if they can, and where to
 * search for another time, if they can move it.
 */
function readVisit({ world, tables }: RestRequest, appointment: Appointment) {
  const { id, businessId, locationId } = appointment;
  const { advanceTimeInMinutes } = onlineBookingOf(tables, businessId);
  const latest = startOf(tables, appointment).subtract({ minutes: advanceTimeInMinutes });
  const isOpen = canMove(appointment) && !isBeingPaid(tables, appointment);
  const canCancel = isOpen && latest.epochMilliseconds > world.clock.milliseconds;
  const services = tables
    .bookingsOf(id)
    .map(
      ({ pricingLevelId }) => tables.services.need(tables.pricingLevels.need(pricingLevelId).serviceId).name,
    )
    .join(' + ');
  const people = peopleIn(tables, appointment);
  return {
    id,
    services,
    what: line(services, people > 1 && `${people} people`),
    when: line(describeStart(tables, appointment), tables.locations.need(locationId).name),
    kept: canCancel ? keptByCancelling(world, appointment) : undefined,
    // Near the start, the team decides about both.
    search: canCancel ? searchToMove(world, appointment) : undefined,
  };
}

/** Anyone who has the key of an appointment is treated as its client. */
function bookedPage(request: RestRequest, hasAnswered: boolean) {
  const { world, tables, params, query, body } = request;
  const visits = visitsWithKey(tables, params.key!);
  const [first] = visits;
  if (!first) return notHere();
  const { name, countryCode } = tables.businesses.need(first.businessId);
  const sent = Object(body) as Record<string, unknown>;
  if (hasAnswered && 'message' in sent) {
    sendMessage(world, first, sent);
    return { status: 303, headers: { Location: '?sent=1' } };
  }
  const spell = (text: string) => spellFor(countryCode, text);
  const chosen = visits.length > 1 ? visits.find(({ id }) => id === query.get('cancel')) : first;
  const moving = visits.find(({ id }) => id === query.get('move'));
  const search = moving && readVisit(request, moving).search;
  if (search) return movePage({ request, appointment: moving, search }, hasAnswered);
  const isCancelling = hasAnswered && !query.has('move');
  const { kept, when } = chosen ? readVisit(request, chosen) : {};
  if (chosen && kept !== undefined && isCancelling && Object(body).kept === kept)
    cancelByClient(world, chosen, kept);
  else if (chosen && kept !== undefined && (isCancelling || query.has('cancel')))
    return sitePage(
      name,
      heading('Cancel your appointment?') +
        when +
        line(warnOfKept(tables, chosen, kept)) +
        `<form method="post"><input type="hidden" name="kept" value="${escapeHtml(kept)}"><button>Cancel appointment</button></form>` +
        `<p>${button('?', 'Keep appointment')}</p>`,
    );
  const left = visits.filter(({ id }) => tables.appointments.need(id).status !== 'CANCELLED');
  if (!left.length || (chosen && !left.includes(chosen)))
    return sitePage(
      name,
      heading(spell('Canceled')) +
        line(spell('Your appointment has been canceled.')) +
        (left.length ? `<p>${button('?', 'View your other appointment')}</p>` : ''),
    );
  const shown = left.map((appointment) => {
    const { id, services, ...visit } = readVisit(request, appointment);
    const label = (verb: string) => (left.length > 1 ? `${verb} ${services}` : undefined);
    const way = howToReach(tables, tables.locations.need(appointment.locationId));
    return (
      visit.what +
      visit.when +
      askToConfirm(request.world, appointment) +
      (visit.search ? `<p>${button(`?move=${id}`, 'Change time', label('Move'))}</p>` : '') +
      (visit.kept !== undefined
        ? `<p>${button(`?cancel=${id}`, 'Cancel appointment', label('Cancel'))}</p>`
        : line(`Please ${way} if you can’t make it.`)) +
      (visit.search || visit.kept === undefined ? '' : line(`Please ${way} if you need another time.`))
    );
  });
  const isSent = query.has('sent');
  return sitePage(name, heading('You’re booked') + shown.join('<hr>') + messageForm(tables, first, isSent));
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
