// What a receptionist answers to one line of a client. It knows prices, free times and what the business has taught it.
import type { Tables } from '#sandbox/world/tables.ts';
import { clientWords } from '#sandbox/engines/messages/clientWords.ts';
import { describeLength } from '#sandbox/engines/prices/items.ts';
import { cancelByClient, keptByCancelling, warnOfKept } from '#sandbox/engines/protection/cancelByClient.ts';
import { feesFor } from '#sandbox/engines/protection/fees.ts';
import { describeStart } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { describePolicy, describeRequest } from '#sandbox/engines/protection/terms.ts';
import { openForClients } from '#sandbox/engines/calendar/clientsTimes.ts';
import {
  moveByClient,
  priceChangeByMove,
  searchToMove,
  startsToMoveTo,
} from '#sandbox/engines/visits/moveByClient.ts';
import { offersAt, type OnlineOffer } from '#sandbox/engines/calendar/onlineOffers.ts';
import { openRangesOn } from '#sandbox/engines/work/workingDays.ts';
import { spellFor } from '#sandbox/engines/messages/words.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { World } from '#sandbox/world/World.ts';
import { todayIn, toTimeText } from '#sandbox/world/wallClock.ts';
import { CALL_OUTCOME, type BOOKING_FLOW_TYPES, type CallOutcome } from '#src/communication/wire.ts';
import { type Amount, compareAmounts } from '#src/localisation/money/money.ts';
import type { Receptionist } from './model.ts';
import {
  bookVisit,
  daysToSearch,
  freeDays,
  waitFor,
  nextVisitsOf,
  priceAt,
  searchFor,
  type Speaker,
  visitOf,
} from './visits.ts';
import { addressLine } from '#sandbox/engines/messages/addressLine.ts';

export interface Talk extends Speaker {
  world: World;
  agent: Receptionist;
  locationId: string;
}

export interface Choice {
  /** What choosing it means: "time|LEVEL|2026-03-19|36000". */
  id: string;
  label: string;
  detail?: string;
}

export interface Reply {
  text: string;
  /** The kind of options. */
  type?: (typeof BOOKING_FLOW_TYPES)[number];
  options?: readonly Choice[];
  outcome?: CallOutcome;
  appointmentId?: string;
  /** Whether the team takes over. */
  isHandedOver?: boolean;
}

/** The way it is said aloud, with the choices. A price is only stated. */
export const spoken = ({ text, type, options = [] }: Reply) =>
  type === 'price_quote' || !options.length
    ? text
    : `${text} ${options.map(({ label }) => label).join(', ')}.`;

const MOST = { services: 6, days: 5, times: 6 };

/** The receptionist speaks English. */
const englishWords = (tables: Tables, businessId: string) =>
  clientWords(tables, businessId, { languageCode: 'en' });

const sayDay = (date: string) =>
  Temporal.PlainDate.from(date).toLocaleString('en-GB', { weekday: 'long', day: 'numeric', month: 'long' });

const sayTime = (start: number | string) => toTimeText(Number(start)).slice(0, 5);

export const handOver = (text = 'My colleagues can help you with that.'): Reply => ({
  text,
  outcome: CALL_OUTCOME.TRANSFERRED,
  isHandedOver: true,
});

const answer = (text: string): Reply => ({ text, outcome: CALL_OUTCOME.ANSWERED });

/** Picks this many items, evenly spread over the list. */
const spread = <Item>(items: readonly Item[], count: number) =>
  items.length <= count
    ? items
    : Array.from({ length: count }, (_, index) => items[Math.floor((index * items.length) / count)]!);

const sayPrice = ({ world, agent }: Talk, price: Amount) =>
  englishWords(world.tables, agent.businessId).price(price);

const priceOf = (talk: Talk, { price, durationInSeconds }: OnlineOffer) =>
  `${sayPrice(talk, price)}, ${describeLength(durationInSeconds)}`;

function offerServices(talk: Talk, offers: readonly OnlineOffer[]): Reply {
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

function offerDays({ world, agent, locationId, client }: Talk, { level, name }: OnlineOffer): Reply {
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
  if (!agent.canAddToWaitlist || !client) return handOver(full);
  return {
    type: 'confirmation',
    text: `${full} Would you like to join the waitlist?`,
    options: [{ id: `wait|${level.id}`, label: 'Yes, please' }],
  };
}

function offerTimes(starts: readonly number[], idOf: (start: number) => string, text: string): Reply {
  return {
    type: 'slot_selection',
    text,
    options: spread(starts, MOST.times).map((start) => ({ id: idOf(start), label: sayTime(start) })),
  };
}

/** What clients have to know before they choose a time. */
function policyFor({ world: { tables }, agent }: Talk, { level, price }: OnlineOffer) {
  const lines = [{ group: level.id, pricingLevelId: level.id, total: price }];
  return describePolicy(
    tables,
    agent.businessId,
    feesFor(tables, agent.businessId, null, lines),
    englishWords(tables, agent.businessId),
  );
}

function timesOn(
  talk: Talk,
  offer: OnlineOffer,
  date: string,
  text = [...policyFor(talk, offer), 'These times are available:'].join(' '),
) {
  const { world, locationId } = talk;
  const starts = openForClients(world, searchFor(locationId, offer.level), date).starts();
  return starts.length
    ? offerTimes(starts, (start) => `time|${offer.level.id}|${date}|${start}`, text)
    : undefined;
}

/** `agreed` is the price that the client has accepted, if it isn't the usual one. */
function bookAt(talk: Talk, offer: OnlineOffer, date: string, start: number, agreed = offer.price): Reply {
  const { world, locationId, client, agent } = talk;
  const when = `${sayDay(date)} at ${sayTime(start)}`;
  if (!client)
    return answer(
      `I’d now book ${offer.name} for you on ${when}. This is only a test, so nothing has been booked.`,
    );
  const wanted = { locationId, client, level: offer.level, date, start };
  const price = priceAt(world, wanted);
  if (price && compareAmounts(price, agreed) > 0)
    return {
      type: 'confirmation',
      text: `${offer.name} on ${when} costs ${sayPrice(talk, price)}. Would you like me to book it?`,
      options: [{ id: `time|${offer.level.id}|${date}|${start}|${price}`, label: 'Yes, book it' }],
    };
  const appointment = bookVisit(world, wanted);
  if (!appointment)
    return (
      timesOn(talk, offer, date, 'Someone has just booked that time. These are still available:') ??
      offerDays(talk, offer)
    );
  const name = agent.canAddressClientsByName && client.firstName ? `, ${client.firstName}` : '';
  const asked = world.tables.appliedProtections.get(appointment.id);
  const request = asked && describeRequest(asked, englishWords(world.tables, agent.businessId));
  return {
    text: `You’re booked${name}: ${offer.name}, ${when}. ${request ? `${request} We’ve sent you a link.` : 'See you then!'}`,
    outcome: CALL_OUTCOME.BOOKED,
    appointmentId: appointment.id,
  };
}

const NOT_FOUND = 'I can’t find an upcoming appointment for you. A colleague will look into it.';

/** The visit that is meant, or what to say if that isn't clear. `step` goes on with the one that the client chooses. */
function whichVisit(talk: Talk, step: string, id: string): Appointment | Reply {
  const { world } = talk;
  if (id) return visitOf(world, talk, id) ?? handOver('One of my colleagues will need to look into that.');
  const [next, ...others] = nextVisitsOf(world, talk);
  if (!next) return handOver(NOT_FOUND);
  if (!others.length) return next;
  return {
    type: 'slot_selection',
    text: 'Which appointment do you mean?',
    options: [next, ...others].map((one) => ({
      id: `${step}|${one.id}`,
      label: `${world.tables.clients.need(one.clientId).firstName}, ${describeStart(world.tables, one)}`,
    })),
  };
}

const isReply = (found: Appointment | Reply): found is Reply => 'text' in found;

/** "You’re booked for …", or "Leo is booked for …". */
function sayBooked({ world, client }: Talk, appointment: Appointment) {
  const start = describeStart(world.tables, appointment);
  const { id, firstName } = world.tables.clients.need(appointment.clientId);
  return id === client?.id ? `You’re booked for ${start}.` : `${firstName} is booked for ${start}.`;
}

function offerToCancel(talk: Talk, id = ''): Reply {
  const { world, agent } = talk;
  if (!agent.canCancel) return handOver('One of my colleagues can cancel that for you.');
  const found = whichVisit(talk, 'cancel-one', id);
  if (isReply(found)) return found;
  const kept = keptByCancelling(world, found);
  if (kept === undefined) return handOver('One of my colleagues will need to look into that.');
  const lines = [
    sayBooked(talk, found),
    warnOfKept(kept, englishWords(world.tables, agent.businessId)),
    'Would you like me to cancel it?',
  ];
  return {
    type: 'confirmation',
    text: lines.filter(Boolean).join(' '),
    options: [{ id: `cancel|${found.id}|${kept}`, label: 'Yes, cancel it' }],
  };
}

function cancel(talk: Talk, appointmentId: string, agreed: string): Reply {
  const { world, agent } = talk;
  const appointment = visitOf(world, talk, appointmentId);
  if (!appointment) return handOver('One of my colleagues will need to look into that.');
  if (keptByCancelling(world, appointment) !== agreed) return offerToCancel(talk, appointmentId);
  cancelByClient(world, appointment, agreed);
  const { countryCode } = world.tables.businesses.need(agent.businessId);
  return {
    text: `Your appointment on ${describeStart(world.tables, appointment)} ${spellFor(countryCode, 'has been canceled')}.`,
    outcome: CALL_OUTCOME.CANCELLED,
    appointmentId,
  };
}

function offerToMove(talk: Talk, id = ''): Reply {
  const { world, agent } = talk;
  if (!agent.canReschedule) return handOver('One of my colleagues can move that for you.');
  const found = whichVisit(talk, 'move-one', id);
  if (isReply(found)) return found;
  const search = searchToMove(world, found);
  const days = search
    ? freeDays(world, search, MOST.days).filter((date) => startsToMoveTo(world, found, search, date).length)
    : [];
  if (!days.length) return handOver('One of my colleagues will need to look into that.');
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
  const search = appointment && searchToMove(world, appointment);
  if (!appointment || !search) return handOver('One of my colleagues will need to look into that.');
  const price = start && priceChangeByMove(world, appointment, { date, startInSeconds: Number(start) });
  if (price && price.to !== agreed && compareAmounts(price.to, price.from) > 0) {
    const [to, from] = [price.to, price.from].map((amount) => sayPrice(talk, amount));
    return {
      type: 'confirmation',
      text: `At that time, your appointment costs ${to} instead of ${from}. Would you like me to move it?`,
      options: [{ id: `move-time|${appointmentId}|${date}|${start}|${price.to}`, label: 'Yes, move it' }],
    };
  }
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

/** Goes on from what the client has chosen. */
export function replyToChoice(talk: Talk, choiceId: string): Reply {
  const { world, agent, locationId, client } = talk;
  const [step = '', id = '', date = '', start = '', price] = choiceId.split('|');
  if (step === 'cancel-one') return offerToCancel(talk, id);
  if (step === 'move-one') return offerToMove(talk, id);
  if (step === 'cancel' && agent.canCancel) return cancel(talk, id, date);
  if (step === 'move-day' && agent.canReschedule) return moveTo(talk, id, date);
  if (step === 'move-time' && agent.canReschedule) return moveTo(talk, id, date, start, price);
  const offers = offersAt(world.tables, world.tables.locations.need(locationId));
  const offer = offers.find(({ level }) => level.id === id);
  if (!offer) return offerServices(talk, offers);
  if (step === 'day') return timesOn(talk, offer, date) ?? offerDays(talk, offer);
  if (step === 'time') return bookAt(talk, offer, date, Number(start), price);
  if (step === 'wait' && agent.canAddToWaitlist && client && daysToSearch(world, locationId).length) {
    waitFor(world, { locationId, client, level: offer.level });
    return {
      text: 'You’re on the waitlist. We’ll message you as soon as a time opens up.',
      outcome: CALL_OUTCOME.WAITLISTED,
    };
  }
  return offerDays(talk, offer);
}

const LITTLE = new Set(
  'what your have with does that this which when there could would please about like'.split(' '),
);

const wordsOf = (text: string) =>
  new Set(
    text
      .toLowerCase()
      .split(/[^\p{L}\p{N}]+/u)
      .filter((word) => word.length > 3 && !LITTLE.has(word)),
  );

/** The answer to the taught question that shares most of its words with the text. */
function taught({ world, agent }: Talk, text: string): string | undefined {
  const said = wordsOf(text);
  const rated = world.tables.knowledgeQuestionsOf(agent.businessId).map(({ question, answer: known }) => {
    const words = [...wordsOf(question)];
    return { known, share: words.filter((word) => said.has(word)).length / (words.length || 1) };
  });
  return rated.toSorted((a, b) => b.share - a.share).find(({ share }) => share >= 0.6)?.known;
}

/**
 * The line of an uploaded text that shares most words with the question. The sandbox can't read other kinds of files.
 */
function written({ world, agent }: Talk, text: string): string | undefined {
  const { tables } = world;
  const said = [...wordsOf(text)];
  if (!said.length) return undefined;
  const isText = (id: string) => tables.files.get(id)?.type.startsWith('text/');
  return tables
    .knowledgeFilesOf(agent.businessId)
    .filter(({ id }) => isText(id))
    .flatMap(({ id }) => String(tables.files.get(id)!.bytes).split(/\r?\n/))
    .map((line) => ({ line, known: wordsOf(line) }))
    .map(({ line, known }) => ({ line, share: said.filter((word) => known.has(word)).length / said.length }))
    .toSorted((a, b) => b.share - a.share)
    .find(({ share }) => share >= 0.5)?.line;
}

/** Services that the text names: whole, or by one of their words. */
function namedIn(offers: readonly OnlineOffer[], text: string): OnlineOffer[] {
  const whole = offers.filter(({ name }) => text.toLowerCase().includes(name.toLowerCase()));
  if (whole.length) return [whole.toSorted((a, b) => b.name.length - a.name.length)[0]!];
  const said = wordsOf(text);
  return offers.filter(({ name }) => [...wordsOf(name)].some((word) => said.has(word)));
}

const WEEKDAYS = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'];

/** The next day that the text names; today if it names none. */
function dayIn(text: string, today: Temporal.PlainDate) {
  if (/\btomorrow\b/i.test(text)) return today.add({ days: 1 });
  const weekday = WEEKDAYS.findIndex((day) => new RegExp(`\\b${day}s?\\b`, 'i').test(text)) + 1;
  return weekday ? today.add({ days: (weekday - today.dayOfWeek + 7) % 7 }) : today;
}

function sayHours({ world, agent, locationId }: Talk, text = ''): Reply {
  const { tables, clock } = world;
  const { timeZone } = tables.businesses.need(agent.businessId);
  const today = todayIn({ clock }, timeZone);
  const day = dayIn(text, today);
  const when = day.equals(today) ? 'today' : `on ${sayDay(day.toString())}`;
  const ranges = openRangesOn(tables, locationId, day.toString()).map(
    ({ start, end }) => `${start.slice(0, 5)} to ${end.slice(0, 5)}`,
  );
  return answer(ranges.length ? `We’re open ${when} from ${ranges.join(' and ')}.` : `We’re closed ${when}.`);
}

const WANTS = {
  somebody: /\b((speak|talk) (to|with)|somebody|someone|human|real person|colleague|manager)\b/i,
  toCancel: /\bcancel\b/i,
  toMove: /\b(reschedule|move my|change my|another time)\b/i,
  aPrice: /\b(prices?|costs?|how much|charge)\b/i,
  hours: /\b(open|closed?|opening hours)\b/i,
  thePlace: /\b(where|address|directions)\b/i,
  toBook:
    /\b(book|booking|appointment|come in|slot|(like|want|need) an?|(free|available) (times?|on|at|today|tomorrow|this|next)|(times?|something|anything|you) (are |is )?(free|available))\b/i,
};

export function replyTo(talk: Talk, text: string): Reply {
  const { tables } = talk.world;
  const wants = (name: keyof typeof WANTS) => WANTS[name].test(text);
  if (wants('somebody')) return handOver('Of course. One of my colleagues will help you.');
  const known = taught(talk, text);
  if (known) return answer(known);
  if (wants('toCancel')) return offerToCancel(talk);
  if (wants('toMove')) return offerToMove(talk);

  const offers = offersAt(tables, tables.locations.need(talk.locationId));
  const named = namedIn(offers, text);
  if (wants('aPrice') && named.length)
    return {
      type: 'price_quote',
      text: named
        .slice(0, MOST.services)
        .map((offer) => `${offer.name}: ${priceOf(talk, offer)}.`)
        .join(' '),
      options: named.slice(0, 1).map(({ level }) => ({ id: `service|${level.id}`, label: 'Book it' })),
      outcome: CALL_OUTCOME.ANSWERED,
    };
  if (wants('hours')) return sayHours(talk, text);
  if (wants('thePlace')) return answer(addressLine(tables, tables.locations.need(talk.locationId)));
  const wantsOffer = wants('toBook') || wants('aPrice');
  const line = wantsOffer ? undefined : written(talk, text);
  if (line) return answer(line);
  if (named.length === 1) return offerDays(talk, named[0]!);
  if (named.length || wantsOffer) return offerServices(talk, named.length ? named : offers);
  return text.trim().split(/\s+/).length < 4
    ? {
        text: 'How can I help? I can tell you about prices and opening hours, or book an appointment for you.',
      }
    : handOver('A colleague will need to answer that. I’ll let the team know.');
}

/**
 * For somebody whose words can't be understood: a price, the next free day, what it was taught, then from the
 * beginning.
 */
export function replyInTurn(talk: Talk, turn: number): string {
  const { world, agent, locationId } = talk;
  const [offer] = offersAt(world.tables, world.tables.locations.need(locationId));
  const [day] = offer ? freeDays(world, searchFor(locationId, offer.level), 1) : [];
  const lines = [
    offer && `${offer.name} costs ${priceOf(talk, offer).replace(', ', ' and takes ')}.`,
    offer && day && `The next available day is ${sayDay(day)}.`,
    ...world.tables.knowledgeQuestionsOf(agent.businessId).map(({ answer: known }) => known),
    sayHours(talk).text,
  ].filter((line) => typeof line === 'string');
  return lines[turn % lines.length]!;
}
