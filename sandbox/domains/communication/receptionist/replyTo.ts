// What a receptionist answers to one line of a client. What it isn’t sure of goes to the team.
import { addressLine } from '#sandbox/engines/messages/addressLine.ts';
import { offersAt, type OnlineOffer } from '#sandbox/engines/calendar/onlineOffers.ts';
import { describeVisit } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { openRangesOn } from '#sandbox/engines/work/workingDays.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { todayIn, toSeconds } from '#sandbox/world/wallClock.ts';
import { CALL_OUTCOME } from '#src/communication/wire.ts';
import { timeNamedIn } from './choosing.ts';
import { taught, written } from './knownAnswers.ts';
import {
  answer,
  englishWords,
  handOver,
  MOST,
  NOT_FOUND,
  offerServices,
  offerToCancel,
  offerToChange,
  offerToMove,
  policyFor,
  priceOf,
  replyToChoice,
  sayBooked,
  sayDay,
  timesOn,
} from './reply.ts';
import type { Reply, Talk } from './talk.ts';
import { isKey, keyOfPerson, personWithKey, replyAs } from './speaker.ts';
import {
  endsInWish,
  isAllKnown,
  isNegated,
  isNo,
  isOpening,
  isQuestion,
  isYes,
  personIn,
  wants,
  WEEKDAYS,
  wordsIn,
} from './understanding.ts';
import { freeDays, nextVisitsOf, peopleAt, searchFor } from './visits.ts';

const SMALL = new Set(['and', 'the', 'with', 'for', 'full', 'half']);
const wordsOfOffer = ({ name }: OnlineOffer) =>
  wordsIn(name).filter((word) => word.length > 2 && !SMALL.has(word));

/** "Haircut", "colored" and "blowdry" are meant for what is called "Cut", "Color" and "Blow-dry". */
const isFor = (said: string, word: string) => said.startsWith(word) || said.endsWith(word);

/** The services that a line names, whole or by one of their words, and what it says before. */
function namedIn(offers: readonly OnlineOffer[], text: string) {
  const line = text.toLowerCase();
  const [whole] = offers
    .filter(({ name }) => line.includes(name.toLowerCase()))
    .toSorted((a, b) => b.name.length - a.name.length);
  if (whole) return { named: [whole], before: text.slice(0, line.indexOf(whole.name.toLowerCase())) };
  const said = wordsIn(text);
  const named = offers.filter((offer) =>
    wordsOfOffer(offer).some((word) => said.some((one) => isFor(one, word))),
  );
  const first = wordsIn(text.replaceAll(/colour/gi, 'color')).find((one) =>
    named.some((offer) => wordsOfOffer(offer).some((word) => isFor(one, word))),
  );
  const at = first ? text.toLowerCase().replaceAll('colour', 'color').indexOf(first) : 0;
  return { named, before: text.replaceAll(/colour/gi, 'color').slice(0, at) };
}

/** The next day that the text names, if it names one. */
function dayIn(text: string, today: Temporal.PlainDate) {
  if (/\btoday\b/i.test(text)) return today;
  if (/\btomorrow\b/i.test(text)) return today.add({ days: 1 });
  const weekday = WEEKDAYS.findIndex((day) => new RegExp(`\\b${day}s?\\b`, 'i').test(text)) + 1;
  return weekday ? today.add({ days: (weekday - today.dayOfWeek + 7) % 7 }) : undefined;
}

/** Days that `dayIn` doesn’t know, or might take for another. */
const OTHER_DAY =
  /\b((before|after|by|until|except) (today|tomorrow|\w+day)|weekend|holidays?|christmas|easter|new year|next (week|month|\w+day)|(\d+(st|nd|rd|th)?( of)? )?(january|february|march|april|june|july|august|september|october|november|december)|\d+(st|nd|rd|th))\b/i;

const todayOf = ({ world, agent }: Talk) =>
  todayIn(world, world.tables.businesses.need(agent.businessId).timeZone);

function sayHours(talk: Talk, text = ''): Reply {
  const today = todayOf(talk);
  const day = dayIn(text, today) ?? today;
  const when = day.equals(today) ? 'today' : `on ${sayDay(day.toString())}`;
  const ranges = openRangesOn(talk.world.tables, talk.locationId, day.toString()).map(
    ({ start, end }) => `${start.slice(0, 5)} to ${end.slice(0, 5)}`,
  );
  return answer(ranges.length ? `We’re open ${when} from ${ranges.join(' and ')}.` : `We’re closed ${when}.`);
}

const forTeam = () => handOver('A colleague will need to answer that. I’ll let the team know.');

/** Somebody who reads this may need help now, so they learn how to reach the salon at once. */
function raiseAlarm({ world, locationId, isCall }: Talk): Reply {
  const { contactNumber } = world.tables.locations.need(locationId);
  const toCall = contactNumber && !isCall ? ` If it can’t wait, please call ${contactNumber}.` : '';
  return handOver(`I’ll let the team know right away.${toCall}`);
}

function sayVisits(talk: Talk): Reply {
  const { tables } = talk.world;
  const visits = nextVisitsOf(talk.world, talk);
  const words = englishWords(tables, talk.agent.businessId);
  const describe = (visit: Appointment) => describeVisit(tables, visit, words);
  return visits.length
    ? answer(visits.map((visit) => `${sayBooked(talk, visit)} ${describe(visit)}`).join(' '))
    : handOver(NOT_FOUND);
}

/** On the day that they have named, if there is a free time. */
function book(talk: Talk, offer: OnlineOffer, text: string): Reply {
  const day = OTHER_DAY.test(text) ? undefined : dayIn(text, todayOf(talk))?.toString();
  const question = day && `These times are available on ${sayDay(day)}:`;
  const named = timeNamedIn(text);
  const time = named ? toSeconds(named) : undefined;
  const times =
    day && !talk.isShared
      ? timesOn(talk, offer, day, [...policyFor(talk, offer), question].join(' '), time)
      : undefined;
  return times ?? replyToChoice(talk, `service|${offer.level.id}`);
}

function replyToWish(talk: Talk, text: string): Reply | undefined {
  const { tables } = talk.world;
  const offers = offersAt(tables, tables.locations.need(talk.locationId));
  // “How long” is no wish for what is for long hair.
  const { named, before } = namedIn(offers, text.replaceAll(/\bhow long\b/gi, 'how much'));
  const isKnown = (word: string) =>
    named.some((offer) => wordsOfOffer(offer).some((one) => isFor(word, one)));
  if (wants(text, 'aPrice') && named.length)
    return {
      type: 'price_quote',
      text: named
        .slice(0, MOST.services)
        .map((offer) => `${offer.name}: ${priceOf(talk, offer)}.`)
        .join(' '),
      options: named.slice(0, 1).map(({ level }) => ({ id: `service|${level.id}`, label: 'Book it' })),
      outcome: CALL_OUTCOME.ANSWERED,
    };
  if (wants(text, 'hours') && !OTHER_DAY.test(text)) return sayHours(talk, text);
  if (wants(text, 'thePlace')) return answer(addressLine(tables, tables.locations.need(talk.locationId)));

  if (wants(text, 'advice') || wants(text, 'forSeveral')) return undefined;
  // It only knows when somebody of the team is free, not who.
  const said = wordsIn(text.replace(personIn(text)?.name ?? '', ''));
  const team = tables.employeesOf(talk.agent.businessId).map(({ firstName }) => firstName.toLowerCase());
  if (said.some((word) => team.includes(word))) return undefined;
  if (named.length) {
    const isWish = endsInWish(before) || (isOpening(before) && isAllKnown(text, isKnown));
    if (!isWish) return undefined;
    return named.length === 1 ? book(talk, named[0]!, text) : offerServices(talk, named);
  }
  const wantsOffer = wants(text, 'toBook') || wants(text, 'aPrice');
  return wantsOffer && isAllKnown(text, () => false) ? offerServices(talk, offers) : undefined;
}

function replyToLine(talk: Talk, text: string): Reply {
  const is = (name: Parameters<typeof wants>[1]) => wants(text, name);
  if (is('somebody')) return handOver('Of course. One of my colleagues will help you.');
  if (is('harm')) return raiseAlarm(talk);
  const isNews = is('tellLate') || is('teamOnly');
  const known = isNews && !isQuestion(text) ? undefined : taught(talk, text);
  if (known) return answer(known);
  if (is('tellLate')) return handOver('Thank you for telling us. I’ll let the team know.');
  if (is('teamOnly') || is('denied')) return forTeam();

  if (is('whetherChanged')) return sayVisits(talk);
  if (is('toMove') || is('toStayAway') || is('toCancel')) {
    if (is('theRules') || is('somethingElse')) return forTeam();
    if (is('toMove')) return offerToMove(talk);
    return is('toStayAway') ? offerToChange(talk) : offerToCancel(talk);
  }
  if (is('theirVisit')) return sayVisits(talk);
  if (isNo(text)) return answer('All right. Just write if you need anything else.');
  if (isNegated(text)) return forTeam();

  const reply = replyToWish(talk, text);
  if (reply) return reply;
  const line = isQuestion(text) ? written(talk, text) : undefined;
  if (line) return answer(line);
  if (is('toThank'))
    return answer(
      `${/thank|cheers/i.test(text) ? 'You’re welcome' : 'All right'}. Just write if you need anything else.`,
    );
  if (is('toGreet') || isYes(text))
    return {
      text: 'How can I help? I can tell you about prices and opening hours, or book an appointment for you.',
    };
  return forTeam();
}

export function replyTo(talk: Talk, text: string): Reply {
  const { world, client } = talk;
  const person = client && personIn(text);
  if (!person) return replyToLine(talk, text);
  // "For my daughter": one of those who share the number, or somebody whose name isn’t known.
  if (!person.name)
    return peopleAt(world, talk).length > 1
      ? replyToLine({ ...talk, isShared: true }, text)
      : forTeamUnlessAsked(talk, text);
  const key = keyOfPerson(talk, person.name);
  const named = isKey(key) || person.isCertain ? personWithKey(talk, key) : undefined;
  if (!named || (named.id === client.id && !talk.isShared && isKey(key))) return replyToLine(talk, text);
  return replyAs(talk, key, named, (as) => replyToLine(as, text));
}

/** What is asked about somebody is answered, but nothing is booked for them without their name. */
function forTeamUnlessAsked(talk: Talk, text: string): Reply {
  const reply = replyToLine(talk, text);
  return reply.options && reply.type !== 'price_quote' ? forTeam() : reply;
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
