// What a receptionist offers, books, moves and cancels. `replyTo.ts` decides which of it a client has asked for.
import type { Tables } from '#sandbox/world/tables.ts';
import { clientWords } from '#sandbox/engines/messages/clientWords.ts';
import { describeLength } from '#sandbox/engines/prices/items.ts';
import { cancelByClient } from '#sandbox/engines/protection/cancelByClient.ts';
import { feesFor } from '#sandbox/engines/protection/fees.ts';
import { describeStart } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { describeFee, describePolicy, describeRequest } from '#sandbox/engines/protection/terms.ts';
import { openForClients } from '#sandbox/engines/calendar/clientsTimes.ts';
import { changesOpenTo } from '#sandbox/engines/visits/changesOpenTo.ts';
import { claimInTalk } from '#sandbox/engines/visits/claims.ts';
import { moveByClient, priceChangeByMove, startsToMoveTo } from '#sandbox/engines/visits/moveByClient.ts';
import { offersAt, type OnlineOffer } from '#sandbox/engines/calendar/onlineOffers.ts';
import { spellFor } from '#sandbox/engines/messages/words.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { toTimeText } from '#sandbox/world/wallClock.ts';
import { CALL_OUTCOME } from '#src/communication/wire.ts';
import { type Amount, compareAmounts } from '#src/localisation/money/money.ts';
import type { Reply, Talk } from './talk.ts';
import {
  bookVisit,
  daysToSearch,
  freeDays,
  waitFor,
  priceAt,
  searchFor,
  visitOf,
  visitsOf,
} from './visits.ts';
import { askForWhom, personWithKey, replyAs } from './speaker.ts';

/** The way it is said aloud, with the choices. A price is only stated. */
export const spoken = ({ text, type, options = [] }: Reply) =>
  type === 'price_quote' || !options.length
    ? text
    : `${text} ${options.map(({ label }) => label).join(', ')}.`;

/**
 * Upper limits for the options in one reply. `times` also limits how many visits are listed when
 * the client is asked which one is meant.
 */
export const MOST = { services: 6, days: 5, times: 6 };

/** The receptionist speaks English. */
export const englishWords = (tables: Tables, businessId: string) =>
  clientWords(tables, businessId, { languageCode: 'en' });

/**
 * Turns "2026-04-11" into "Saturday 11 April". A plain date has no time zone, so the day can't
 * shift with the zone of the machine.
 */
export const sayDay = (date: string) =>
  Temporal.PlainDate.from(date).toLocaleString('en-GB', { weekday: 'long', day: 'numeric', month: 'long' });

/**
 * Starts are seconds since midnight, and come as text when they are taken from the id of a choice.
 * 54000 becomes "15:00".
 */
const sayTime = (start: number | string) => toTimeText(Number(start)).slice(0, 5);

/**
 * Ends the receptionist's part. Callers and tests recognize it by `isHandedOver`, which other
 * replies leave out.
 */
export const handOver = (text = 'My colleagues can help you with that.'): Reply => ({
  text,
  outcome: CALL_OUTCOME.TRANSFERRED,
  isHandedOver: true,
});

export const answer = (text: string): Reply => ({ text, outcome: CALL_OUTCOME.ANSWERED });

/** Picks this many items, evenly spread over the list. */
const spread = <Item>(items: readonly Item[], count: number) =>
  items.length <= count
    ? items
    : Array.from({ length: count }, (_, index) => items[Math.floor((index * items.length) / count)]!);

/** So many around that time, in their order. */
const nearest = (starts: readonly number[], time: number, count: number) =>
  starts
    .toSorted((a, b) => Math.abs(a - time) - Math.abs(b - time))
    .slice(0, count)
    .toSorted((a, b) => a - b);

const sayPrice = ({ world, agent }: Talk, price: Amount) =>
  englishWords(world.tables, agent.businessId).price(price);

/**
 * What stands beside a service, such as "£12.00, 15 min".
 */
export const priceOf = (talk: Talk, { price, durationInSeconds }: OnlineOffer) =>
  `${sayPrice(talk, price)}, ${describeLength(durationInSeconds)}`;

/**
 * Also the way back when a chosen id fits no current offer. The list is cut off after the first
 * six.
 */
export function offerServices(talk: Talk, offers: readonly OnlineOffer[]): Reply {
  if (!offers.length) return handOver('I can’t book appointments here.');
  return {
    type: 'service_selection',
    text: 'What would you like?',
    options: offers.slice(0, MOST.services).map((offer) => ({
      id: `service|${offer.level.id}`,
      label: offer.name,
      detail: priceOf(talk, offer),
    })),
  };
}

/**
 * Has three ends: days to choose from, the waitlist if all of them are full, or a colleague if
 * there is nothing to search or nobody to put on the list.
 */
export function offerDays({ world, agent, locationId, client }: Talk, { level, name }: OnlineOffer): Reply {
  // Comes before the search for free days. Both cases would yield no days, but in a long closure
  // "fully booked" would be untrue and waiting pointless.
  if (!daysToSearch(world, locationId).length)
    return handOver('We’re closed for now, so I can’t book that for you.');
  const days = freeDays(world, searchFor(locationId, level), MOST.days);
  if (days.length)
    return {
      type: 'date_selection',
      text: `Which day would you like to come in for ${name}?`,
      options: days.map((date) => ({ id: `day|${level.id}|${date}`, label: sayDay(date) })),
    };
  const full = `We’re fully booked for ${name}.`;
  // The waitlist needs a client to write down, so a talk without one is handed over even if the
  // receptionist may use the list.
  if (!agent.canAddToWaitlist || !client) return handOver(full);
  return {
    type: 'confirmation',
    text: `${full} Would you like to join the waitlist?`,
    options: [{ id: `wait|${level.id}`, label: 'Yes, please' }],
  };
}

/** `time`: what the client has named. Whoever doesn’t find it there takes it for booked. */
function offerTimes(
  starts: readonly number[],
  idOf: (start: number) => string,
  text: string,
  time?: number,
): Reply {
  // Without a named time, the options are spread over the day: of twelve starts, those at 0, 2, 4,
  // 6, 8 and 10 are shown. With one, the six closest to it are shown, in the order of the day.
  const shown = time === undefined ? spread(starts, MOST.times) : nearest(starts, time, MOST.times);
  return {
    type: 'slot_selection',
    text,
    options: shown.map((start) => ({ id: idOf(start), label: sayTime(start) })),
  };
}

/** What clients have to know before they choose a time. */
export function policyFor({ world: { tables }, agent }: Talk, { level, price }: OnlineOffer) {
  // The fees are worked out as if this one service were booked at the price of the offer. A price
  // that differs at the chosen time isn't known yet at this point.
  const lines = [{ group: level.id, pricingLevelId: level.id, total: price }];
  return describePolicy(
    tables,
    agent.businessId,
    feesFor(tables, agent.businessId, null, lines),
    englishWords(tables, agent.businessId),
  );
}

/**
 * Gives `undefined` if the day has no free time, so each caller decides what to say instead. The
 * policy is part of the default text only, and a caller that passes its own text leaves it out.
 */
export function timesOn(
  talk: Talk,
  offer: OnlineOffer,
  date: string,
  text = [...policyFor(talk, offer), 'These times are available:'].join(' '),
  time?: number,
) {
  const { world, locationId } = talk;
  // Searched anew on each call, so a time that has been taken since the last reply is no longer
  // offered.
  const starts = openForClients(world, searchFor(locationId, offer.level), date).starts();
  return starts.length
    ? offerTimes(starts, (start) => `time|${offer.level.id}|${date}|${start}`, text, time)
    : undefined;
}

/** `agreed` is the price that the client has accepted, if it isn't the usual one. */
function bookAt(talk: Talk, offer: OnlineOffer, date: string, start: number, agreed = offer.price): Reply {
  const { world, locationId, client, agent } = talk;
  const when = `${sayDay(date)} at ${sayTime(start)}`;
  // Without a client this is a rehearsal. It has to return before anything below, as booking would
  // write to the tables.
  if (!client)
    return answer(
      `I’d now book ${offer.name} for you on ${when}. This is only a test, so nothing has been booked.`,
    );
  const wanted = { locationId, client, level: offer.level, date, start };
  // The price at that very time, which may differ from the offer's.
  const price = priceAt(world, wanted);
  // Asks only if it costs more; a lower price is booked without a question. If £12.00 was agreed
  // and the time costs £20.00, the option's id ends in the new price. Chosen, it comes back as
  // `agreed`, the two are equal, and the visit is booked. Should the price have risen again
  // meanwhile, the client is asked again.
  if (price && compareAmounts(price, agreed) > 0)
    return {
      type: 'confirmation',
      text: `${offer.name} on ${when} costs ${sayPrice(talk, price)}. Would you like me to book it?`,
      options: [{ id: `time|${offer.level.id}|${date}|${start}|${price}`, label: 'Yes, book it' }],
    };
  const appointment = bookVisit(world, wanted);
  // The time may have gone since it was offered. Then the closest ones on the same day are shown,
  // and if there are none, other days.
  if (!appointment)
    return (
      timesOn(talk, offer, date, 'That time isn’t available. These are:', start) ?? offerDays(talk, offer)
    );
  const name = agent.canAddressClientsByName && client.firstName ? `, ${client.firstName}` : '';
  // Looked up after booking, under the id of the new appointment. If nothing is found, no payment
  // is mentioned.
  const asked = world.tables.appliedProtections.get(appointment.id);
  const request = asked && describeRequest(asked, englishWords(world.tables, agent.businessId));
  return {
    text: `You’re booked${name}: ${offer.name}, ${when}. ${request ? `${request} We’ve sent you a link.` : 'See you then!'}`,
    outcome: CALL_OUTCOME.BOOKED,
    appointmentId: appointment.id,
  };
}

export const NOT_FOUND = 'I can’t find an upcoming appointment for you. A colleague will look into it.';
const forTeam = () => handOver('One of my colleagues will need to look into that.');

/** The visit that is meant, or what to say if that isn't clear. `step` goes on with the one that the client chooses. */
function whichVisit(talk: Talk, step: string, id: string): Appointment | Reply {
  const { world } = talk;
  // An id comes from an earlier choice, so it is looked up again through the talk and not straight
  // from the table. If that finds nothing, the team takes over.
  if (id) return visitOf(world, talk, id) ?? forTeam();
  const [next, ...others] = visitsOf(world, talk);
  if (!next) return handOver(NOT_FOUND);
  // With a single visit there is nothing to ask. With several, each option leads back through
  // `step`, this time with an id.
  if (!others.length) return next;
  return {
    type: 'slot_selection',
    text: 'Which appointment do you mean?',
    options: [next, ...others].slice(0, MOST.times).map((one) => ({
      id: `${step}|${one.id}`,
      label: `${world.tables.clients.need(one.clientId).firstName}, ${describeStart(world.tables, one)}`,
    })),
  };
}

/**
 * Tells the two apart by the key `text` alone, so an `Appointment` must not get a field of that
 * name.
 */
const isReply = (found: Appointment | Reply): found is Reply => 'text' in found;

/** "You’re booked for …", or "Leo is booked for …". */
export function sayBooked({ world, client }: Talk, appointment: Appointment) {
  const start = describeStart(world.tables, appointment);
  const { id, firstName } = world.tables.clients.need(appointment.clientId);
  // Without a client in the talk no id matches, so the visit is described by first name.
  return id === client?.id ? `You’re booked for ${start}.` : `${firstName} is booked for ${start}.`;
}

/**
 * Only asks; nothing is canceled before the option is chosen. An empty `id` means that the client
 * hasn't said which visit.
 */
export function offerToCancel(talk: Talk, id = ''): Reply {
  const { world, agent } = talk;
  if (!agent.canCancel) return handOver('One of my colleagues can cancel that for you.');
  const found = whichVisit(talk, 'cancel-one', id);
  if (isReply(found)) return found;
  const { kept } = changesOpenTo(world, found);
  // `kept` is what the client would still have to pay. `undefined` means that the visit can't be
  // canceled here, so it is compared with that and not merely tested for being empty.
  if (kept === undefined) return forTeam();
  const lines = [
    sayBooked(talk, found),
    describeFee({ kept }, englishWords(world.tables, agent.businessId)),
    'Would you like me to cancel it?',
  ];
  // The amount goes into the id, so that `cancel` can tell whether it is still the one the client
  // has agreed to.
  return {
    type: 'confirmation',
    text: lines.filter(Boolean).join(' '),
    options: [{ id: `cancel|${found.id}|${kept}`, label: 'Yes, cancel it' }],
  };
}

/**
 * `agreed` is the amount that was named in the question, as it stood in the option's id.
 */
function cancel(talk: Talk, appointmentId: string, agreed: string): Reply {
  const { world, agent } = talk;
  const appointment = visitOf(world, talk, appointmentId);
  if (!appointment) return forTeam();
  // The fee may change between question and answer. If 0.00 was agreed and 6.00 would be kept now,
  // the client is asked again with the new amount. If canceling is no longer possible at all,
  // `offerToCancel` hands over.
  if (changesOpenTo(world, appointment).kept !== agreed) return offerToCancel(talk, appointmentId);
  cancelByClient(world, appointment, agreed);
  // "Canceled" is spelled as is usual in the country of the business.
  const { countryCode } = world.tables.businesses.need(agent.businessId);
  return {
    text: `Your appointment on ${describeStart(world.tables, appointment)} ${spellFor(countryCode, 'has been canceled')}.`,
    outcome: CALL_OUTCOME.CANCELLED,
    appointmentId,
  };
}

/** `date`: when the client would like to come, unless that is the day of the visit. */
export function offerToMove(talk: Talk, id = '', date?: string): Reply {
  const { world, agent } = talk;
  if (!agent.canReschedule) return handOver('One of my colleagues can move that for you.');
  const found = whichVisit(talk, 'move-one', id);
  if (isReply(found)) return found;
  const { search } = changesOpenTo(world, found);
  // Whoever "can't make it on Friday" names the day of the visit itself, and wants any day but
  // that one. Only a different day counts as a wish.
  const isNew = date !== undefined && world.tables.bookingsOf(found.id)[0]!.date !== date;
  // Stays empty if no other day is named, if that day is full or if the visit can't be moved. The
  // last two then go on to the list of days or to the team.
  const starts = search && isNew ? startsToMoveTo(world, found, search, date) : [];
  if (starts.length)
    return offerTimes(
      starts,
      (start) => `move-time|${found.id}|${date}|${start}`,
      `${sayBooked(talk, found)} These times are available on ${sayDay(date!)}:`,
    );
  // A day can be free in general and still have no start for this visit. The filter runs after the
  // limit, so fewer than five days may be left.
  const days = search
    ? freeDays(world, search, MOST.days).filter((date) => startsToMoveTo(world, found, search, date).length)
    : [];
  if (!days.length) return forTeam();
  return {
    type: 'date_selection',
    text: `${sayBooked(talk, found)} Which day would work better for you?`,
    options: days.map((date) => ({ id: `move-day|${found.id}|${date}`, label: sayDay(date) })),
  };
}

/** `agreed` is the price that the client has accepted, if the visit costs more at its new time. */
function moveTo(talk: Talk, appointmentId: string, date: string, start?: string, agreed?: string): Reply {
  const { world } = talk;
  const appointment = visitOf(world, talk, appointmentId);
  // Checked again for each choice, since the visit may have become too close to move after the
  // days were offered.
  const search = appointment && changesOpenTo(world, appointment).search;
  if (!appointment || !search) return forTeam();
  // Without a `start` only a day has been chosen. Then neither price nor move is looked at, and
  // the times of that day follow at the end.
  const price = start && priceChangeByMove(world, appointment, { date, startInSeconds: Number(start) });
  // The same rule as for booking: only a higher price that hasn't been accepted needs a question.
  // From £12.00 to £20.00 it is asked once, and the id then brings 20.00 back as `agreed`.
  if (price && price.to !== agreed && compareAmounts(price.to, price.from) > 0) {
    const [to, from] = [price.to, price.from].map((amount) => sayPrice(talk, amount));
    return {
      type: 'confirmation',
      text: `At that time, your appointment costs ${to} instead of ${from}. Would you like me to move it?`,
      options: [{ id: `move-time|${appointmentId}|${date}|${start}|${price.to}`, label: 'Yes, move it' }],
    };
  }
  // On the page of a visit, it may be whoever has booked it in the client’s name.
  if (start !== undefined && !talk.about) claimInTalk(world, appointment);
  // If the move doesn't succeed, nothing is confirmed and the code goes on to the times that are
  // left on that day.
  if (start !== undefined && moveByClient(world, appointment, date, Number(start)))
    return {
      text: `All done. See you on ${sayDay(date)} at ${sayTime(start)}!`,
      outcome: CALL_OUTCOME.MOVED,
      appointmentId,
    };
  const starts = startsToMoveTo(world, appointment, search, date);
  if (!starts.length) return handOver('That day is fully booked now.');
  return offerTimes(starts, (at) => `move-time|${appointmentId}|${date}|${at}`, 'These times are available:');
}

/** For somebody who can’t come, and hasn’t said whether they’d like another time. */
export function offerToChange(talk: Talk, id = ''): Reply {
  const { world, agent } = talk;
  const found = whichVisit(talk, 'change-one', id);
  if (isReply(found)) return found;
  const { kept, search } = changesOpenTo(world, found);
  // Offers only what both the receptionist may do and the visit still allows. The options lead to
  // `offerToMove` and `offerToCancel`, which check this again.
  const options = [
    agent.canReschedule && search && { id: `move-one|${found.id}`, label: 'Move it' },
    agent.canCancel && kept !== undefined && { id: `cancel-one|${found.id}`, label: 'Cancel it' },
  ].filter((option) => option !== false && option !== undefined);
  if (!options.length) return forTeam();
  return {
    type: 'confirmation',
    text: `${sayBooked(talk, found)} Would you like another time, or should I cancel it?`,
    options,
  };
}

/** Goes on from what the client has chosen. */
export function replyToChoice(talk: Talk, choiceId: string): Reply {
  const { world, agent, locationId, client } = talk;
  // The parts are step, id, date, start and price, but `cancel` has the agreed amount in third
  // place. `price` has no default on purpose: only `undefined` lets `bookAt` fall back to the
  // price of the offer, an empty text would not.
  const [step = '', id = '', date = '', start = '', price] = choiceId.split('|');
  // Has to come first, as it wraps another choice: from "as|key|cancel-one|visit", the rest
  // "cancel-one|visit" is answered in the name of the person with that key.
  if (step === 'as') {
    const person = personWithKey(talk, id);
    const next = choiceId.split('|').slice(2).join('|');
    return person ? replyAs(talk, id, person, (as) => replyToChoice(as, next)) : forTeam();
  }
  if (step === 'change-one') return offerToChange(talk, id);
  if (step === 'cancel-one') return offerToCancel(talk, id);
  if (step === 'move-one') return offerToMove(talk, id);
  // `cancel` and `moveTo` don't look at what the receptionist may do, so it is checked here. The
  // steps above check it themselves.
  if (step === 'cancel' && agent.canCancel) return cancel(talk, id, date);
  if (step === 'move-day' && agent.canReschedule) return moveTo(talk, id, date);
  if (step === 'move-time' && agent.canReschedule) return moveTo(talk, id, date, start, price);
  const offers = offersAt(world.tables, world.tables.locations.need(locationId));
  const offer = offers.find(({ level }) => level.id === id);
  // From here on, `id` has to be that of a level on offer. A service that is no longer offered
  // leads back to the list.
  if (!offer) return offerServices(talk, offers);
  // Stands after the steps about existing visits, which are already tied to a client. A new
  // booking has to know whom it is for, and the choice is passed on so that it can continue from
  // there.
  if (talk.isShared) return askForWhom(talk, choiceId);
  if (step === 'day') return timesOn(talk, offer, date) ?? offerDays(talk, offer);
  if (step === 'time') return bookAt(talk, offer, date, Number(start), price);
  // Checks again what `offerDays` checked before offering the waitlist, as the choice may come
  // later, when a closure covers all the days.
  if (step === 'wait' && agent.canAddToWaitlist && client && daysToSearch(world, locationId).length) {
    waitFor(world, { locationId, client, level: offer.level });
    return {
      text: 'You’re on the waitlist. We’ll message you as soon as a time opens up.',
      outcome: CALL_OUTCOME.WAITLISTED,
    };
  }
  // The usual way for `service`, which has no branch of its own. A `wait` that is no longer
  // possible ends here too and gets the current days.
  return offerDays(talk, offer);
}
