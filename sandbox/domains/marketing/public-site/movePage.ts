// A client moves their visit: another time, then what changes. Each answer is in the address.
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import { describeService, describeStart } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { daysToBook, type Search } from '#sandbox/engines/calendar/clientsTimes.ts';
import { openTo } from '#sandbox/engines/calendar/openTo.ts';
import {
  moveByClient,
  placeToMoveTo,
  priceChangeByMove,
  startsToMoveTo,
} from '#sandbox/engines/visits/moveByClient.ts';
import type { Answer } from '#sandbox/http/answers.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { readDay, toSeconds, toTimeText } from '#sandbox/world/wallClock.ts';
import { upperCaseFirstLetter } from '#src/core/values/letterCase.ts';
import { mailMove, servingTeam } from './mailTeam.ts';
import { button, heading, line, section, sitePage } from './sitePage.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';

/**
 * Days shown at once. One more is fetched, to know where the next page starts.
 */
const DAYS_A_PAGE = 7;

interface Move {
  request: RestRequest;
  appointment: Appointment;
  search: Search;
  words: PageWords;
}

/**
 * Replaces the whole query, so whatever isn't passed is forgotten: with no answers at all the
 * client is back at the choice of a time.
 */
const addressWith = ({ appointment }: Move, answers: Record<string, string>) =>
  `?${new URLSearchParams({ move: appointment.id, ...answers })}`;

const momentOf = (date: string, start: number) => Temporal.PlainDateTime.from(`${date}T${toTimeText(start)}`);

const otherStarts = ({ request: { world }, appointment, search }: Move, date: string) =>
  startsToMoveTo(world, appointment, search, date);

function chooseTime(move: Move, problem = '') {
  const { world, tables, query } = move.request;
  const { businessId, locationId } = move.appointment;
  const { say, wholeDay } = move.words;
  const from = query.get('from');
  // With 7 days a page this asks for 8 dates. The eighth isn't shown but becomes "from" in the
  // link to later dates, and if it is missing there is no such link.
  const dates = daysToBook(world, locationId, DAYS_A_PAGE + 1, from ? readDay(from).toString() : undefined);
  const days = dates.slice(0, DAYS_A_PAGE).map((date) => {
    const day = upperCaseFirstLetter(wholeDay(date));
    const times = otherStarts(move, date).map((start) => {
      // From 10:15:00 the address and the button keep 10:15, which movePage turns back into
      // seconds.
      const time = toTimeText(start).slice(0, 5);
      return button(addressWith(move, { date, time }), time, `${day}, ${time}`);
    });
    return section(
      day,
      times.length ? `<div class="times">${times.join('')}</div>` : line(say('No times available')),
    );
  });
  const next = dates[DAYS_A_PAGE];
  return sitePage(
    move.words,
    tables.businesses.need(businessId).name,
    [
      heading(say('When would you like to come instead?')),
      problem && `<p role="alert">${escapeHtml(problem)}</p>`,
      line(say('You’re booked for $1.', describeStart(tables, move.appointment, move.words))),
      `<p>${button('?', say('Keep this time'))}</p>`,
      ...days,
      next ? `<p>${button(addressWith(move, { from: next }), say('Show later dates'))}</p>` : '',
    ].join('\n'),
  );
}

/** `isSent`: the client has pressed "Move appointment". */
export function movePage(move: Move, isSent: boolean): Answer {
  // The steps have an order: without a date and time there is a choice to make, then comes the
  // form that was sent twice, then a time that has gone, and only then the price and the move.
  const { world, tables, query, params, body } = move.request;
  const { appointment, words } = move;
  const { say } = words;
  const [date, time] = [query.get('date'), query.get('time')];
  if (!date || !time) return chooseTime(move);
  const start = toSeconds(time);
  // A redirect with 303 makes the browser load the visit by GET, so reloading doesn't send the
  // form again. The check below has to come before the one for free times, as the visit already
  // stands at that time after the first press.
  const seen = { status: 303, headers: { Location: `/booked/${encodeURIComponent(params.key!)}` } };
  // Pressed twice.
  if (isSent && momentOf(date, start).equals(startOf(tables, appointment).toPlainDateTime())) return seen;
  // The page may have been open for long, or the address typed, so the time is looked up again
  // before anything is changed.
  if (!otherStarts(move, readDay(date).toString()).includes(start))
    return chooseTime(move, say('This time isn’t available any more. Please choose another one.'));

  const { name } = tables.businesses.need(appointment.businessId);
  // Where the visit's page shows no price, none is compared either, and the form then carries an
  // empty one.
  const price = openTo(tables, appointment, { page: params.key! }).price
    ? priceChangeByMove(world, appointment, { date, startInSeconds: start })
    : undefined;
  const [booking] = tables.bookingsOf(appointment.id);
  const employeeId = placeToMoveTo(world, appointment, date, start)?.employeeId ?? null;
  const agreed = price?.to ?? '';
  // Taken down before the move, which changes the very bookings that these are read from.
  const before = {
    start: startOf(tables, appointment).toPlainDateTime(),
    team: servingTeam(tables, appointment),
  };
  // Moves only at the price that the client has seen. If the form says nothing while the new price
  // is 12.00, or the move itself fails, the page below comes up with the current price instead.
  if (isSent && Object(body).price === agreed && moveByClient(world, appointment, date, start)) {
    mailMove(world, appointment, before);
    return seen;
  }
  // The colleague is named only if somebody else than before would serve the client.
  return sitePage(
    move.words,
    name,
    [
      heading(say('Move your appointment?')),
      line(say('Old time: $1', describeStart(tables, appointment, words))),
      line(say('New time: $1', words.start(momentOf(date, start)))),
      line(employeeId !== booking!.employeeId && describeService(tables, { ...booking!, employeeId }, words)),
      `<p>${button(addressWith(move, {}), say('Choose another time'))}</p>`,
      line(price && say('It will cost $1 instead of $2.', words.price(price.to), words.price(price.from))),
      `<form method="post"><input type="hidden" name="price" value="${escapeHtml(agreed)}"><button class="main">${say('Move appointment')}</button></form>`,
    ].join('\n'),
  );
}
