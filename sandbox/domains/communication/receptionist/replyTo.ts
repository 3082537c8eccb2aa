// What a receptionist answers to one line of a client. What it isn’t sure of goes to the team.
import { addressLine } from '#sandbox/engines/messages/addressLine.ts';
import { offersAt, type OnlineOffer } from '#sandbox/engines/calendar/onlineOffers.ts';
import { describeVisit } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { openRangesOn } from '#sandbox/engines/work/workingDays.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { distinct } from '#sandbox/world/distinct.ts';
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
import { dayIn, daysIn, isFarDay, isOtherDay } from './namedDays.ts';
import { namedIn, names, severalIn } from './namedServices.ts';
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
  partsOf,
  personIn,
  wants,
  WEEKDAYS,
  wordsIn,
} from './understanding.ts';
import { freeDays, nextVisitsOf, peopleAt, searchFor, visitsOf } from './visits.ts';

/**
 * Days that a line names are counted from this date, which follows the time zone of the business
 * and not that of the machine.
 */
export const todayOf = ({ world, agent }: Talk) =>
  todayIn(world, world.tables.businesses.need(agent.businessId).timeZone);

/** "We’re open from 09:00 to 20:00 on Saturday and Sunday." */
function sayHours(talk: Talk, text = ''): Reply {
  const today = todayOf(talk);
  const named = daysIn(text, today);
  // “Opening hours” without a day means the seven days from today on. A line with neither gets the
  // hours of today alone.
  const isWeek = !named.length && /\bopening (hours|times)\b/i.test(text);
  const days = isWeek ? WEEKDAYS.map((_, index) => today.add({ days: index })) : named;
  const list = new Intl.ListFormat('en-GB');
  // A day without open ranges gives an empty text, which is how the lines below know that it is
  // closed. Cutting to five characters turns 09:00:00 into 09:00.
  const hoursOn = (day: Temporal.PlainDate) =>
    list.format(
      openRangesOn(talk.world.tables, talk.locationId, day.toString()).map(
        ({ start, end }) => `from ${start.slice(0, 5)} to ${end.slice(0, 5)}`,
      ),
    );
  const nameOf = (day: Temporal.PlainDate) => (day.equals(today) ? 'today' : `on ${sayDay(day.toString())}`);
  // Days are grouped by the text of their hours, so Saturday and Sunday with the same hours share
  // one sentence. Sentences come in the order of the first day in each group.
  const lines = [...Map.groupBy(days.length ? days : [today], hoursOn)].map(([hours, same]) => {
    const when = same.length === WEEKDAYS.length ? 'every day this week' : list.format(same.map(nameOf));
    return hours ? `We’re open ${when} ${hours}.` : `We’re closed ${when}.`;
  });
  return answer(lines.join(' '));
}

const forTeam = () => handOver('A colleague will need to answer that. I’ll let the team know.');

/** Somebody who reads this may need help now, so they learn how to reach the salon at once. */
function raiseAlarm({ world, locationId, isCall }: Talk): Reply {
  const { contactNumber } = world.tables.locations.need(locationId);
  // Somebody who is already on the phone isn’t told to call, and a location without a number adds
  // nothing.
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
  const day = dayIn(text, todayOf(talk));
  const question = day && `These times are available for ${offer.name} on ${sayDay(day)}:`;
  const named = timeNamedIn(text);
  const time = named ? toSeconds(named) : undefined;
  // The same reply as if the client had chosen this service from a list. It serves when no day is
  // named, when the number is shared, and when the named day has no times.
  const others = replyToChoice(talk, `service|${offer.level.id}`);
  if (!day || talk.isShared) return others;
  // The options of the general reply are kept in the fallback, so the client can still go on after
  // reading that the day has no times.
  return (
    timesOn(talk, offer, day, [...policyFor(talk, offer), question].join(' '), time) ?? {
      ...others,
      text: `I have no times for ${sayDay(day)}. ${others.text}`,
    }
  );
}

/**
 * Several prices can be quoted at once, but only the first offer can be booked from the quote. Its
 * type also matters: `forTeamUnlessAsked` lets a price quote through although it has options.
 */
function sayPrices(talk: Talk, offers: readonly OnlineOffer[]): Reply {
  return {
    type: 'price_quote',
    text: offers
      .slice(0, MOST.services)
      .map((offer) => `${offer.name}: ${priceOf(talk, offer)}.`)
      .join(' '),
    options: offers.slice(0, 1).map(({ level }) => ({ id: `service|${level.id}`, label: 'Book it' })),
    outcome: CALL_OUTCOME.ANSWERED,
  };
}

/** “With Jonas”, “with him”. It only knows when somebody of the team is free, not who. */
function namesColleague({ world, agent }: Talk, text: string, isKnown: (word: string) => boolean) {
  // The name of the person who comes is taken out first. Otherwise “This is Jonas” would count as
  // a wish for a colleague called Jonas.
  const said = wordsIn(text.replace(personIn(text)?.name ?? '', ''));
  const team = world.tables.employeesOf(agent.businessId).map(({ firstName }) => firstName.toLowerCase());
  // Takes the word after “with”, unless it is one like “you” or “the”. A word from the name of a
  // wished service is no person, so a service that is called something “with” something can still
  // be booked.
  const [, company] = /\bwith (?!(?:you|an?|the|my|some)\b)([\p{L}’-]+)/iu.exec(text) ?? [];
  const isPerson = company !== undefined && !wordsIn(company).every(isKnown);
  return isPerson || wants(text, 'theUsual') || said.some((word) => team.includes(word));
}

function replyToWish(talk: Talk, text: string): Reply | undefined {
  const { tables } = talk.world;
  const offers = offersAt(tables, tables.locations.need(talk.locationId));
  // “How long” is no wish for what is for long hair.
  const { named, before } = namedIn(offers, text.replaceAll(/\bhow long\b/gi, 'how much'));
  const isKnown = (word: string) => names(named, word);
  const several = severalIn(offers, text);
  if (wants(text, 'aPrice') && named.length) {
    const quote = sayPrices(talk, several.length ? several : named);
    // Only a line about a single service that also asks to book goes on to times. In that case the
    // options are those of the booking, and the price just stands before its text.
    if (named.length > 1 || several.length || !wants(text, 'toBook')) return quote;
    const next = book(talk, named[0]!, text);
    return { ...next, text: `${quote.text} ${next.text}` };
  }
  if (wants(text, 'hours') && !isOtherDay(text)) return sayHours(talk, text);
  if (wants(text, 'thePlace')) return answer(addressLine(tables, tables.locations.need(talk.locationId)));

  // Undefined means that no wish was understood, not that the team takes over yet: `replyToLine`
  // still tries the written answers and the courtesies.
  if (wants(text, 'advice') || wants(text, 'forSeveral') || several.length || isFarDay(text))
    return undefined;
  if (namesColleague(talk, text, isKnown)) return undefined;
  if (named.length) {
    const isWish = endsInWish(before) || (isOpening(before) && isAllKnown(text, isKnown));
    if (!isWish) return undefined;
    return named.length === 1 ? book(talk, named[0]!, text) : offerServices(talk, named);
  }
  const wantsOffer = wants(text, 'toBook') || wants(text, 'aPrice');
  return wantsOffer && isAllKnown(text, () => false) ? offerServices(talk, offers) : undefined;
}

/** The visit on the day that the line names, if there is only one. */
function visitNamedIn(talk: Talk, text: string): string {
  const day = dayIn(text, todayOf(talk));
  const { tables } = talk.world;
  const [visit, ...others] = visitsOf(talk.world, talk).filter(
    ({ id }) => tables.bookingsOf(id)[0]!.date === day,
  );
  // Two visits on that day give no id, so that neither is picked by chance.
  return visit && !others.length ? visit.id : '';
}

/**
 * The first match wins, so the order of these tests is a rule. Requests for a person and signs of
 * harm come before the taught answers, so that none of those can stand in for the team.
 */
function replyToLine(talk: Talk, text: string): Reply {
  const is = (name: Parameters<typeof wants>[1]) => wants(text, name);
  if (is('somebody')) return handOver('Of course. One of my colleagues will help you.');
  if (is('harm')) return raiseAlarm(talk);
  const isNews = is('tellLate') || is('teamOnly');
  const known = isNews && !isQuestion(text) ? undefined : taught(talk, text);
  if (known) return answer(known);
  if (is('tellLate')) return handOver('Thank you for telling us. I’ll let the team know.');
  // This has to come before the test for cancelling, because “Please don’t cancel my appointment”
  // contains “cancel” too.
  if (is('teamOnly') || is('denied')) return forTeam();

  // “Did you cancel my appointment?” would otherwise be taken as a request to cancel it.
  if (is('whetherChanged')) return sayVisits(talk);
  if (is('toMove') || is('toStayAway') || is('toCancel')) {
    if (is('theRules') || is('somethingElse')) return forTeam();
    // The day in a request to move is handed on as a day. It isn’t used to find the visit, as it
    // is for cancelling below.
    if (is('toMove')) return offerToMove(talk, '', dayIn(text, todayOf(talk)));
    const id = visitNamedIn(talk, text);
    return is('toStayAway') ? offerToChange(talk, id) : offerToCancel(talk, id);
  }
  if (is('theirVisit')) return sayVisits(talk);
  // Comes before the test for negation, which a bare “don’t” would also meet, and then it would go
  // to the team.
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

/** Each question gets its answer, or the whole line goes to the team. */
function replyToAll(talk: Talk, text: string): Reply {
  // The line is first answered as a whole. That reply stands if it is handed over, if the line has
  // one part, or if no part is a question.
  const reply = replyToLine(talk, text);
  const parts = partsOf(text);
  const questions = parts.filter(isQuestion);
  if (reply.isHandedOver || parts.length < 2 || !questions.length) return reply;
  // A question of ordinary words alone has no subject of its own. In “How much are highlights? How
  // long does it take?” the second is dropped, one reply remains, and the reply to the whole line
  // is used.
  const replies = questions
    .filter((part) => !isAllKnown(part, () => false))
    .map((part) => replyToLine(talk, part));
  if (replies.some(({ isHandedOver }) => isHandedOver)) return forTeam();
  // Texts are joined only when there are at least two and each is a finished answer. A reply that
  // still offers steps to take would lose its options here, since only those of the first are
  // kept.
  const isInformed = replies.length > 1 && replies.every(({ outcome }) => outcome === CALL_OUTCOME.ANSWERED);
  return isInformed
    ? { ...replies[0]!, text: distinct(replies.map((one) => one.text.replace(/\w$/, '$&.'))).join(' ') }
    : reply;
}

export function replyTo(talk: Talk, text: string): Reply {
  const { world, client } = talk;
  const person = client && personIn(text);
  if (!person) return replyToAll(talk, text);
  // "For my daughter": one of those who share the number, or somebody whose name isn’t known.
  if (!person.name)
    return peopleAt(world, talk).length > 1
      ? replyToAll({ ...talk, isShared: true }, text)
      : forTeamUnlessAsked(talk, text);
  // The key is the id of somebody who shares the number, or a plus sign and the name. “It’s
  // Friday” gives “+Friday”, which is neither a record nor certain, so the line is answered as
  // usual.
  const key = keyOfPerson(talk, person.name);
  const named = isKey(key) || person.isCertain ? personWithKey(talk, key) : undefined;
  // Clients who name themselves need no special reply, unless the number is shared and the name
  // settles who speaks. A new name for a nameless record keeps that record’s id, so the key is
  // checked too: its choices must carry the name.
  if (!named || (named.id === client.id && !talk.isShared && isKey(key))) return replyToAll(talk, text);
  return replyAs(talk, key, named, (as) => replyToAll(as, text));
}

/** What is asked about somebody is answered, but nothing is booked for them without their name. */
function forTeamUnlessAsked(talk: Talk, text: string): Reply {
  // Options other than those of a quote lead on to a booking or a change, so such a reply is
  // replaced. Replies without options pass as they are.
  const reply = replyToAll(talk, text);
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
  // Lines without an offer, or without a free day, are filtered out. The hours of today remain in
  // each case, so the list is never empty.
  const lines = [
    offer && `${offer.name} costs ${priceOf(talk, offer).replace(', ', ' and takes ')}.`,
    offer && day && `The next available day is ${sayDay(day)}.`,
    ...world.tables.knowledgeQuestionsOf(agent.businessId).map(({ answer: known }) => known),
    sayHours(talk).text,
  ].filter((line) => typeof line === 'string');
  // Starts again after the last line: with four lines, turn 5 gives the second.
  return lines[turn % lines.length]!;
}
