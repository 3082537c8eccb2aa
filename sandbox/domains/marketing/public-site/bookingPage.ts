// A client books: place, services, person, time, name.
import { bookingWindow } from '#sandbox/engines/calendar/clientsTimes.ts';
import { bookingPath } from '#sandbox/engines/calendar/bookingPath.ts';
import { onlineBookingOf, upsellingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import { offersAt, type OnlineOffer } from '#sandbox/engines/calendar/onlineOffers.ts';
import { shownTeamAt } from '#sandbox/engines/calendar/shownTeam.ts';
import { pageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Business, Location } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAnswer, chooseAddOns, hasAnswered, withAddOns } from './addOnsPage.ts';
import { type Answers, ANYBODY, type Choice, MOST_PEOPLE, namesOf, readAnswers } from './bookingChoice.ts';
import { choosePerson } from './choosePerson.ts';
import { chooseService } from './chooseService.ts';
import { chooseTime } from './chooseTime.ts';
import { confirmBooking } from './confirmBooking.ts';
import type { Wanted } from './freeDay.ts';
import type { Sent } from './guestForm.ts';
import { atSuggestedPrice, type ChosenOffer, inBookingSequence, partsOf } from './menu.ts';
import { button, heading, line, notHere, publishedLocations, rows, sitePage } from './sitePage.ts';
import { soldBeside } from './soldTargets.ts';
import { waitPage } from './waitPage.ts';

/**
 * A link names a service by the id of a variant ("spl_12"), or a bundle ("p_3"), which can only be booked as a whole.
 */
const chosenIn = (tables: Tables, offers: readonly OnlineOffer[], text: string | null | undefined) =>
  (text?.match(/(p_)?\d+/g) ?? []).flatMap((name, index): ChosenOffer | ChosenOffer[] =>
    name.startsWith('p_')
      ? partsOf(tables.bundles.get(name.slice(2)), offers, String(index))
      : (offers.find(({ level, service }) => level.id === name || service.id === name) ?? []),
  );

/**
 * Each button repeats the page's address with only `location` changed, so services or a person
 * that came with the link are still answered after the choice.
 */
function choosePlace(choice: Choice, places: readonly Location[]) {
  const { business, words, go } = choice;
  const items = places.map(
    ({ id, name, address, city }) =>
      `<div>${line(name)}${line(address, city)}</div>${button(go({ location: id }), words.say('Choose'), words.say('Choose $1', name))}`,
  );
  return sitePage(
    words,
    business.name,
    heading(words.say('Where would you like to go?')) +
      line(business.name) +
      rows(items) +
      soldBeside(choice),
  );
}

/** The next question that is open; with all of them answered, the booking itself. */
export function bookingPage(request: RestRequest, business: Business, isSent: boolean) {
  const { tables } = request;
  const answers = readAnswers(request);
  const words = pageWords(request, business.id);
  const choice: Choice = {
    request,
    business,
    answers,
    words,
    isSent,
    // The changes are laid over the answers, so a change wins, and a null such as `wait: null`
    // replaces what the address said.
    go: (changes) => bookingPath(business, { ...answers, ...changes }, request.params.target),
  };
  const places = publishedLocations(tables, business.id);
  if (!places.length)
    return notHere(words, words.say('$1 isn’t taking online bookings at the moment.', business.name));
  // An id that is no published place counts as unanswered. With a single place there is nothing to
  // ask, so that one is taken whatever the address says.
  const location =
    places.find(({ id }) => id === answers.location) ?? (places.length === 1 ? places[0] : undefined);

  // A link may name the person before the place.
  const asked = answers.staff && answers.staff !== ANYBODY ? answers.staff : null;
  if (!location) {
    // Say there are three places: if the person is shown at one, the question is skipped; if at
    // two, only those two are offered; if at none, all three are. With nobody asked for, every
    // place passes.
    const theirs = places.filter(
      (place) => !asked || shownTeamAt(tables, place).some(({ id }) => id === asked),
    );
    if (theirs.length !== 1) return choosePlace(choice, theirs.length ? theirs : places);
    return bookingPageAt(choice, theirs[0]!, asked);
  }
  return bookingPageAt(choice, location, asked);
}

/** The services with their add-ons, in the order and at the price in which they are booked. */
function readChosen(
  { request, business, answers, words }: Choice,
  location: Location,
  employeeId: string | null,
) {
  const { tables } = request;
  // The offers depend on place and person, so a service that isn't among them drops out without a
  // message. If nothing is left, `bookingPageAt` asks for the services again.
  const inOrder = chosenIn(tables, offersAt(tables, location, employeeId), answers.services);
  const { serviceUpsellingEnabled } = upsellingOf(tables, business.id);
  const priced = serviceUpsellingEnabled ? atSuggestedPrice(inOrder) : inOrder;
  return withAddOns(tables, inBookingSequence(priced), answers.addOns, words);
}

/**
 * Both shows the question and takes its answer. `addTo` must name this very variant; a request
 * without a body becomes an empty object and gets the question. The 303 makes the browser fetch
 * the next page with GET, by which time the answer is in the address.
 */
function askForAddOns({ request, business, answers, words, go }: Choice, offer: ChosenOffer) {
  const sent = Object(request.body) as Sent;
  if (sent.addTo !== offer.level.id)
    return chooseAddOns(request.tables, business, offer, words, hasAnswered(answers.addOns, offer));
  return { status: 303, headers: { Location: go({ addOns: addAnswer(answers.addOns, offer, sent) }) } };
}

function readPeople({ request, business, answers }: Choice) {
  const hasGroups = onlineBookingOf(request.tables, business.id).groupAppointmentsEnabledOnline;
  // "2.9" gives 2 and "7" gives 3, while "0", "-2", "abc" or a missing answer give 1.
  return hasGroups ? Math.min(Math.max(Math.trunc(Number(answers.people)) || 1, 1), MOST_PEOPLE) : 1;
}

function joinWaitlist(
  { request, business, answers, words, isSent, go }: Choice,
  wanted: Wanted,
  services: string,
) {
  // Days are compared as text, which works because year, month and day stand in that order. A
  // missing or earlier `from` gives way to the first day of the window.
  const today = bookingWindow(request.world, business.id).first.slice(0, 10);
  return waitPage(request, {
    business,
    wanted,
    services,
    from: answers.from && answers.from > today ? answers.from : today,
    friend: answers.friend,
    sent: isSent ? (Object(request.body) as Sent) : undefined,
    words,
    backTo: go({ wait: null }),
  });
}

/**
 * Only the shape counts: "09:30" passes, "9:30" doesn't, and a missing answer becomes an empty
 * text that fails. `startIn` relies on this shape when it adds the seconds.
 */
const hasTime = ({ date, time }: Answers) =>
  /^\d{4}-\d\d-\d\d$/.test(date ?? '') && /^\d\d:\d\d$/.test(time ?? '');

/**
 * The order of the returns is the order of the questions: services, add-ons, person, then waitlist
 * or time. Each step may assume that the ones above it are answered.
 */
function bookingPageAt(choice: Choice, location: Location, employeeId: string | null) {
  const { request, business, answers, go } = choice;
  const { tables } = request;
  // The place may have been worked out rather than answered, so it is written into every further
  // address. A change that names another location still wins, as it is spread last.
  const at: Choice = { ...choice, go: (changes) => go({ location: location.id, ...changes }) };
  // An old link may name somebody whom clients can't book any more.
  const asked = shownTeamAt(tables, location).find(({ id }) => id === employeeId)?.id ?? null;
  const chosen = readChosen(at, location, asked);
  if (!chosen.length) return chooseService(at, location, offersAt(tables, location, asked));

  // One service is asked about at a time. The redirect from `askForAddOns` leads back here, where
  // the next one without `addOns` is found.
  const open = chosen.find(({ addOns }) => !addOns);
  if (open) return askForAddOns(at, open);

  const { widgetAllowsEmployeeSelection } = onlineBookingOf(tables, business.id);
  const needsPerson = chosen.some(({ service }) => service.employeeRequired);
  // `asked` is null for "anybody" too, so the answer itself is compared; otherwise that choice
  // would bring up the same question again.
  if (needsPerson && !asked && answers.staff !== ANYBODY && widgetAllowsEmployeeSelection)
    return choosePerson(at, location, chosen);

  // The lists run side by side: the same index in levels, bundles, add-ons and percentages means
  // the same chosen service. Filtering or sorting just one of them would mix the services up.
  const wanted: Wanted = {
    location,
    employeeId: asked,
    people: readPeople(at),
    levels: chosen.map(({ level }) => level),
    bundles: chosen.map(({ bundle }) => bundle),
    addOns: chosen.map(({ addOns }) => addOns),
    percentsOff: chosen.map(({ percentOff }) => percentOff),
    code: answers.code,
    offer: answers.offer,
  };
  // This comes before the time, so a date and time in the address don't matter to somebody who
  // wants to wait. With the waitlist switched off, `wait` is ignored.
  if (answers.wait && tables.waitlistSettingsOf(business.id).marketplaceEnabled)
    return joinWaitlist(at, wanted, namesOf(chosen));
  return hasTime(answers) ? confirmBooking(at, wanted, chosen) : chooseTime(at, wanted, chosen);
}
