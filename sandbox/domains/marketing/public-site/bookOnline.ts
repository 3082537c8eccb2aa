import { randomUUID } from 'node:crypto';
import { confirmAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import { hasOnlyTypedNumber } from '#sandbox/engines/automatedMessages/fewMessages.ts';
import { readerOf } from '#sandbox/engines/calendar/companions.ts';
import { isByEarlierStranger, ownAddressesOf } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { changeMarketingConsent } from '#sandbox/engines/messages/marketingConsent.ts';
import { noteActivity } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { bookForClient, cartOfPerson } from '#sandbox/engines/visits/bookForClient.ts';
import { hasBookedAllDay, hasBookedTooOften } from '#sandbox/engines/visits/claims.ts';
import { welcomeReferred } from '#sandbox/engines/loyalty/earning.ts';
import { isSameAddress, stillReaches } from '#sandbox/engines/messages/addresses.ts';
import {
  claimOffer,
  hasEnded,
  type Offer,
  offerLeft,
  offerWith,
} from '#sandbox/engines/rewards/giveOffer.ts';
import { onlineBookingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import { doubtSharing } from '#sandbox/engines/clients/doubtSharing.ts';
import { clientsReachedBy, whoIsNamed } from '#sandbox/engines/clients/duplicates.ts';
import { followTeamMember } from '#sandbox/engines/orders/followAppointment.ts';
import { rewardIdsIn } from '#sandbox/engines/prices/ledgers.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { isWithin } from '#sandbox/engines/protection/cancelByClient.ts';
import { policyOf } from '#sandbox/engines/protection/fees.ts';
import { feesOfCart } from '#sandbox/engines/protection/protect.ts';
import { describePolicy } from '#sandbox/engines/protection/terms.ts';
import { pageWords, type PageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Location } from '#sandbox/model/business.ts';
import { type Client, digitsOf, newClient } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { momentText } from '#sandbox/world/wallClock.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { freeDay, type Wanted } from './freeDay.ts';
import type { Guest } from './guestForm.ts';
import { mailBooking } from './mailTeam.ts';
import { withContact } from './sitePage.ts';
import { tellTeamOfVisit } from '#sandbox/engines/calendar/tellTeamOfVisit.ts';
import { authorFor, writerOf } from '#sandbox/world/author.ts';

export interface Request extends Wanted {
  date: string;
  start: number;
  channel: Appointment['channel'];
  guest: Guest;
  /** The key of the client who has passed on the link. */
  friend?: string | null;
  note: string;
  /** What the page has told the client to pay. */
  agreedPrice?: string;
  /** The form’s. Sent twice for the same person, it books once. */
  key: string;
  /** Marks the browser. */
  browser?: string;
}

/** For a price that the client hasn't seen yet, the page has to ask once more. */
type Outcome = { appointment: Appointment } | { problem: string; quote?: Quote };

export type Quote = NonNullable<ReturnType<typeof quoteFor>>;

function addClient({ world, tables }: Visit, businessId: string, guest: Guest, friend: Request['friend']) {
  const { firstName, lastName, email, mobileNumber } = guest;
  const referrer = tables.clients.get(tables.friendLinks.get(friend)?.clientId);
  const typedNumber = mobileNumber ? formatPhoneNumber(mobileNumber) : undefined;
  const client = tables.clients.add(
    newClient({
      firstName,
      lastName,
      email,
      id: tables.clients.newId(businessId),
      businessId,
      mobileNumber: typedNumber ?? null,
      typedNumber,
      unprovenEmail: email,
      referrerId: referrer?.businessId === businessId && !referrer.deletedAt ? referrer.id : null,
      createdAt: world.clock.now().toString(),
    }),
  );
  doubtSharing(tables, client);
  world.publish({ table: 'clients', businessId, ids: [client.id] });
  if (client.referrerId) welcomeReferred(writerOf(world), client.id);
  return client;
}

/**
 * Whether this is surely who has typed these. Somebody may have been first to book with another’s number or address, so that
 * what its owner books later reaches them.
 */
function isSurely(tables: Tables, client: Client, { email, mobileNumber }: Guest): boolean {
  const isByMail = isSameAddress(client.email ?? '', email);
  const isByNumber = digitsOf(client.mobileNumber) === digitsOf(mobileNumber);
  const own = ownAddressesOf(tables, client);
  return (
    (isByMail && (isByNumber || !client.mobileNumber || own.email !== null)) ||
    (isByNumber && !hasOnlyTypedNumber(tables, client))
  );
}

/** Whom the salon knows by these details, and which of them has typed them. */
function recognise({ tables }: Visit, businessId: string, guest: Guest) {
  const reached = clientsReachedBy(tables, { businessId, ...guest });
  const sure = reached.filter((one) => isSurely(tables, one, guest));
  const known = whoIsNamed(sure, guest);
  // A stranger may have misbehaved under the number of a client whom the salon knows.
  const isBlocked = (known ? sure : reached).some(({ blocked }) => blocked);
  return { known, isKnown: reached.length > 0, isBlocked };
}

/** Only for the address and the number that they typed. */
function newsFor({ email, mobileNumber }: Client, guest: Guest) {
  if (!guest.wantsNews) return undefined;
  const mayMail = email?.toLowerCase() === guest.email.toLowerCase();
  const mayText = digitsOf(mobileNumber) !== '' && digitsOf(mobileNumber) === digitsOf(guest.mobileNumber);
  return { ...(mayMail && { email: true }), ...(mayText && { sms: true }) };
}

/** A new client, with what they have agreed to. */
function welcome(visit: Visit, businessId: string, guest: Guest, friend: Request['friend']) {
  const client = addClient(visit, businessId, guest, friend);
  // What is another client’s, too, may be theirs alone: then nobody else agrees for them.
  const { clientsWithEmail, clientsWithNumber } = visit.tables;
  const sharing = {
    email: clientsWithEmail(businessId, client.email),
    sms: clientsWithNumber(businessId, client.mobileNumber),
  };
  const news = Object.entries(newsFor(client, guest) ?? {}).filter(
    ([way]) => sharing[way as keyof typeof sharing].length < 2,
  );
  if (news.length) changeMarketingConsent(visit.world, client.id, Object.fromEntries(news), null);
  return client;
}

/** An address that isn't the one which the salon has written down. */
export const newAddressOf = ({ email }: Client, guest: Guest) =>
  isSameAddress(email ?? '', guest.email) ? undefined : guest.email;

/** Nothing for somebody who can't book online. Anybody can type a client’s name, so nothing of a known one changes. */
export function clientFor(visit: Visit, businessId: string, guest: Guest, friend: Request['friend']) {
  const { known, isBlocked } = recognise(visit, businessId, guest);
  if (isBlocked) return undefined;
  return known ?? welcome(visit, businessId, guest, friend);
}

export const notOnline = (tables: Tables, location: Location, words: PageWords) =>
  withContact(
    tables,
    location,
    words.say('This visit can’t be booked online. Please contact the salon.'),
    words,
  );

/**
 * The person who last served the client, if the salon's clients stay with the same person. Messages name them, so nobody
 * is asked for who reads these at another address than the client's own.
 */
function lastServedBy({ tables }: Visit, { id, businessId }: Client) {
  if (onlineBookingOf(tables, businessId).stickyBookingSetting === 'anybody') return undefined;
  return tables
    .appointmentsOfClient(id)
    .filter(({ status }) => status === 'COMPLETED')
    .flatMap((appointment) => tables.bookingsOf(appointment.id))
    .toSorted((a, b) => a.date.localeCompare(b.date))
    .findLast(({ employeeId }) => employeeId)?.employeeId;
}

const choiceIn = ({ location, levels, bundles, addOns, percentsOff, code }: Wanted) => ({
  locationId: location.id,
  levels,
  bundles,
  addOns,
  percentsOff,
  code,
});

/** Why the offer of a link doesn't make a visit on that day cheaper. */
function whyNot(visit: Visit, offer: Offer, date: string) {
  const { world, tables } = visit;
  const { businessId, expiresAt } = offer.reward;
  const { say, shortDay } = pageWords(visit, businessId);
  if (hasEnded(world, offer)) return say('Your offer has ended.');
  const { timeZone } = tables.businesses.need(businessId);
  const lastDay =
    expiresAt && Temporal.Instant.from(expiresAt).toZonedDateTimeISO(timeZone).toPlainDate().toString();
  if (lastDay && date > lastDay) return say('Your offer is for visits until $1.', shortDay(lastDay));
  return offerLeft(tables, undefined, offer)
    ? say('Your offer doesn’t apply to this visit.')
    : say('Your offer has already been used.');
}

/**
 * Who serves the client at that time, the price with the deals in it, and what everybody is asked to pay beforehand.
 * Without a client, the price is that for somebody new. Nothing if the time has been taken. `usualId` is the person whom
 * the client knows.
 */
export function quoteFor(
  visit: Visit,
  wanted: Wanted,
  date: string,
  start: number,
  client?: Client,
  usualId?: string | null,
) {
  const { location } = wanted;
  const words = pageWords(visit, location.businessId);
  const author = authorFor(visit.world, location.businessId, null);
  const anybody = freeDay(visit.world, wanted, date).at(start);
  if (!anybody) return undefined;
  const withUsual =
    usualId && !wanted.employeeId
      ? freeDay(visit.world, { ...wanted, employeeId: usualId }, date).at(start)
      : undefined;
  const offer = offerWith(visit.tables, location.businessId, wanted.offer);
  const reward = offer && offerLeft(visit.tables, client?.id, offer, date);
  const isClaimed = client !== undefined;
  const quoted = { ...choiceIn(wanted), date, clientId: client?.id ?? null, isClaimed, reward };
  const cartsOf = ({ visits }: typeof anybody) =>
    visits.map((_, person) => cartOfPerson(author, { ...quoted, visits }, person));
  const totalOf = (one: typeof anybody) => addAmounts(...cartsOf(one).map((cart) => priceCart(cart).total));
  // Another price would tell whoever has typed the name who serves the client.
  const found = withUsual && totalOf(withUsual) === totalOf(anybody) ? withUsual : anybody;
  const carts = cartsOf(found);
  const discounts = carts.flatMap(({ items }) => items.flatMap((item) => item.discounts));
  // Friends who come along aren't asked for anything.
  const fees = feesOfCart(visit.tables, carts[0]!, null);
  const { timeZone } = visit.tables.businesses.need(location.businessId);
  const startsAt = Temporal.ZonedDateTime.from(momentText(date, start, timeZone));
  const terms =
    fees.strategy === 'DEPOSIT' ? policyOf(visit.tables, location.businessId).depositTermsAndConditions : '';
  const isTooLate = isWithin(visit.world, fees.lateCancellationAndRescheduleWindowInMinutes, startsAt);
  const dealIds = new Set(discounts.flatMap(({ id, type }) => (type === 'PREDEFINED' ? id : [])));
  return {
    found,
    total: totalOf(found),
    deals: [...dealIds].map((id) => visit.tables.deals.need(id)),
    /** What is cheaper because of another service. */
    together: carts[0]!.items.flatMap(({ name, discounts: own }) =>
      own.flatMap(({ type, value }) =>
        type === 'MANUAL' ? words.say('$1 off: $2', words.percent(value), name) : [],
      ),
    ),
    policy: [...describePolicy(visit.tables, location.businessId, fees, words, isTooLate), terms],
    offer: carts.some((cart) => rewardIdsIn(cart).length) ? offer?.template : undefined,
    whyNoOffer: offer && whyNot(visit, offer, date),
  };
}

/** Whether the same browser asks for the visit that it has: the first answer may have been lost with the connection. */
function isSameAgain(
  tables: Tables,
  { id, locationId, browser: earlier }: Appointment,
  { browser, location, levels, date, start }: Request,
) {
  if (!browser || earlier !== browser || locationId !== location.id) return false;
  const bookings = tables.bookingsOf(id);
  const chosen = levels.map((level) => level.id);
  return (
    bookings.some((one) => one.date === date && one.startInSeconds === start) &&
    bookings.length === chosen.length &&
    bookings.every(({ pricingLevelId }) => chosen.includes(pricingLevelId))
  );
}

/**
 * What the same form has booked before for the same person: they see the visit that they have. Whoever goes back and
 * books for their daughter, or again after a cancellation, gets a new one.
 */
const bookedBefore = (tables: Tables, request: Request) =>
  tables.appointments.find((one) => {
    const isSent = one.businessId === request.location.businessId && one.sentKey === request.key;
    if (one.status === 'CANCELLED' || !(isSent || isSameAgain(tables, one, request))) return false;
    const client = tables.clients.get(one.clientId);
    return client !== undefined && whoIsNamed([client], request.guest) !== undefined;
  });

/** Nobody needs more attempts to type their own address. */
const MOST_ADDRESSES = 4;

/** Who goes back to correct their address gets the confirmation there. */
function followTypedAddress({ world, tables }: Visit, appointment: Appointment, { email }: Guest) {
  if (stillReaches(readerOf(tables, appointment), email)) return;
  const told = tables.activityOfAppointment(appointment.id).flatMap(({ message }) => message?.to ?? []);
  if (new Set(told).size >= MOST_ADDRESSES) return;
  const isClaimed = appointment.isClaimed || isByEarlierStranger(tables, appointment) || undefined;
  tables.appointments.change(appointment.id, { typedEmail: email, isClaimed });
  confirmAppointment(world, appointment.id, { isAnew: true });
}

/** Books if the time is still free. */
export function bookOnline(visit: Visit, request: Request): Outcome {
  const { world, tables } = visit;
  const { location, date, start, guest } = request;
  const { businessId } = location;
  const words = pageWords(visit, businessId);
  const done = bookedBefore(tables, request);
  if (done) {
    followTypedAddress(visit, done, guest);
    return { appointment: tables.appointments.need(done.id) };
  }

  const { email, mobileNumber } = guest;
  const booker = { email, mobileNumber, connection: visit.connection };
  if (hasBookedTooOften(world, booker)) {
    const sentence = words.say(
      'Several visits that were booked here haven’t been confirmed yet. Please open the link in the message about one of them, and confirm that it’s you.',
    );
    return { problem: withContact(tables, location, sentence, words) };
  }
  const { known, isKnown, isBlocked } = recognise(visit, businessId, guest);
  const isAtOwnAddress = known && isSameAddress(ownAddressesOf(tables, known).email ?? '', email);
  const usualId = isAtOwnAddress ? lastServedBy(visit, known) : undefined;
  const quote = quoteFor(visit, request, date, start, known, usualId);
  if (!quote) return { problem: words.say('Someone has just booked that time. Please choose another one.') };
  if (isBlocked || (known && hasBookedAllDay(world, known)))
    return { problem: notOnline(tables, location, words) };
  if (request.agreedPrice !== undefined && request.agreedPrice !== quote.total) {
    // No reason for it: whoever types a client's address would learn something about them.
    return {
      quote,
      problem: words.say(
        'Your price for this visit is $1. Press “Book” to confirm.',
        words.price(quote.total),
      ),
    };
  }
  const client = known ?? welcome(visit, businessId, guest, request.friend);
  const { found } = quote;

  const author = authorFor(visit.world, businessId, null);
  for (const { bookingId, employeeId, segments } of found.moves) {
    const earlier = tables.bookings.need(bookingId);
    const { appointmentId, pricingLevelId, employeeId: previousEmployeeId } = earlier;
    tables.bookings.change(bookingId, { employeeId, segments });
    // A new version, so that nobody who has the appointment open can save it back to its old place.
    const { version } = tables.appointments.need(appointmentId);
    tables.appointments.change(appointmentId, { version: version + 1 });
    followTeamMember(author, earlier);
    const serviceName = tables.services.need(tables.pricingLevels.need(pricingLevelId).serviceId).name;
    const happening = {
      type: 'dynamically_reassigned',
      details: { serviceName, previousEmployeeId, newEmployeeId: employeeId },
    } as const;
    noteActivity(author, appointmentId, happening);
    tellTeamOfVisit(tables, author.tellTeam, appointmentId, [happening]);
  }
  const { employeeId, channel, note } = request;
  const offer = offerWith(tables, businessId, request.offer);
  const appointment = bookForClient(visit.world, {
    ...choiceIn(request),
    clientId: client.id,
    channel,
    date,
    employeeId,
    reward: offer && claimOffer(world, client.id, offer, date),
    note,
    isOfKnownClient: isKnown,
    typedEmail: newAddressOf(client, guest),
    ...(known && { isClaimed: true, typedName: guest.firstName, wantsNews: newsFor(known, guest) }),
    booker,
    browser: request.browser,
    visits: found.visits,
    saveKey: randomUUID(),
    sentKey: request.key,
  });
  mailBooking(world, appointment);
  world.publish({ table: 'bookings', businessId, ids: found.moves.map(({ bookingId }) => bookingId) });
  return { appointment };
}
