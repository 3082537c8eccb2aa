// A client moves their visit: another time, then what changes. Each answer is in the address.
import { clientWords } from '#sandbox/engines/messages/clientWords.ts';
import { describeMoney } from '#sandbox/engines/prices/amounts.ts';
import { describeStart } from '#sandbox/engines/protection/tellClient.ts';
import { daysToBook, type Search } from '#sandbox/engines/visits/clientsTimes.ts';
import { moveByClient, priceChangeByMove, startsToMoveTo } from '#sandbox/engines/visits/moveByClient.ts';
import type { Answer } from '#sandbox/http/answers.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { readDay, toSeconds, toTimeText } from '#sandbox/world/wallClock.ts';
import { button, heading, line, section, sitePage } from './sitePage.ts';

const DAYS_A_PAGE = 7;

interface Move {
  request: RestRequest;
  appointment: Appointment;
  search: Search;
}

const addressWith = ({ appointment }: Move, answers: Record<string, string>) =>
  `?${new URLSearchParams({ move: appointment.id, ...answers })}`;

const wordsOf = ({ request: { tables }, appointment: { businessId } }: Move) =>
  clientWords(tables, businessId, { languageCode: 'en' });

const momentOf = (date: string, start: number) => Temporal.PlainDateTime.from(`${date}T${toTimeText(start)}`);

const otherStarts = ({ request: { world }, appointment, search }: Move, date: string) =>
  startsToMoveTo(world, appointment, search, date);

function chooseTime(move: Move, problem = '') {
  const { world, tables, query } = move.request;
  const { businessId, locationId } = move.appointment;
  const from = query.get('from');
  const dates = daysToBook(world, locationId, DAYS_A_PAGE + 1, from ? readDay(from).toString() : undefined);
  const days = dates.slice(0, DAYS_A_PAGE).map((date) => {
    const day = wordsOf(move).wholeDay(date);
    const times = otherStarts(move, date).map((start) => {
      const time = toTimeText(start).slice(0, 5);
      return button(addressWith(move, { date, time }), time, `${day}, ${time}`);
    });
    return section(
      day,
      times.length ? `<div class="times">${times.join('')}</div>` : line('No times available'),
    );
  });
  const next = dates[DAYS_A_PAGE];
  return sitePage(
    tables.businesses.need(businessId).name,
    [
      heading('When would you like to come instead?'),
      problem && `<p role="alert">${escapeHtml(problem)}</p>`,
      line(`You’re booked for ${describeStart(tables, move.appointment)}.`),
      `<p>${button('?', 'Keep this time')}</p>`,
      ...days,
      next ? `<p>${button(addressWith(move, { from: next }), 'Show later dates')}</p>` : '',
    ].join('\n'),
  );
}

/** `isSent`: the client has pressed "Move appointment". */
export function movePage(move: Move, isSent: boolean): Answer {
  const { world, tables, query, params, body } = move.request;
  const { appointment } = move;
  const [date, time] = [query.get('date'), query.get('time')];
  if (!date || !time) return chooseTime(move);
  const start = toSeconds(time);
  if (!otherStarts(move, readDay(date).toString()).includes(start))
    return chooseTime(move, 'This time isn’t available any more. Please choose another one.');

  const { name, currencyCode } = tables.businesses.need(appointment.businessId);
  const price = priceChangeByMove(world, appointment, { date, startInSeconds: start });
  const agreed = price?.to ?? '';
  if (isSent && Object(body).price === agreed && moveByClient(world, appointment, date, start))
    return { status: 303, headers: { Location: `/booked/${encodeURIComponent(params.key!)}` } };
  const money = (amount: string) => describeMoney(amount, currencyCode);
  return sitePage(
    name,
    [
      heading('Move your appointment?'),
      line(`From ${describeStart(tables, appointment)}`),
      line(`To ${wordsOf(move).start(momentOf(date, start))}`),
      `<p>${button(addressWith(move, {}), 'Choose another time')}</p>`,
      line(price && `It will cost ${money(price.to)} instead of ${money(price.from)}.`),
      `<form method="post"><input type="hidden" name="price" value="${escapeHtml(agreed)}"><button class="main">Move appointment</button></form>`,
    ].join('\n'),
  );
}
