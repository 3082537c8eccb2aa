/*
 * Offers the free times of one week, day by day, as buttons that carry both date and time. The
 * week starts at the date in the answers, kept within the booking window, and a link leads to the
 * next one while the window lasts. Changing the number of people leads back through the same
 * answers, and freeDay then works out the times for that number.
 */
import { bookingWindow } from '#sandbox/engines/calendar/clientsTimes.ts';
import { onlineBookingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import { nextDay, toTimeText } from '#sandbox/world/wallClock.ts';
import { type Choice, MOST_PEOPLE, namesOf, sayPeople } from './bookingChoice.ts';
import { freeDay, type Wanted } from './freeDay.ts';
import type { ChosenOffer } from './menu.ts';
import { button, heading, line, namesOfPlace, section, sitePage } from './sitePage.ts';
import { suggestions } from './suggestions.ts';

const DAYS_A_PAGE = 7;

export function chooseTime(choice: Choice, wanted: Wanted, chosen: readonly ChosenOffer[]) {
  const { request, business, answers, words, go } = choice;
  const { say, shortDay } = words;
  const { world, tables } = request;
  const { first, last } = bookingWindow(world, business.id);
  const today = first.slice(0, 10);
  // Dates written year first compare correctly as text. A missing or past date starts the list
  // today.
  const from = answers.from && answers.from > today ? answers.from : today;
  // If the list starts on the 1st and the window ends on the 4th, four days remain, and the link
  // to the 8th is left out below.
  const dates = Array.from({ length: DAYS_A_PAGE }, (_, index) => nextDay(from, index)).filter(
    (date) => date <= last,
  );
  const days = dates.map((date) => {
    const times = freeDay(world, wanted, date)
      .starts()
      .map((start) => {
        const time = toTimeText(start).slice(0, 5);
        return button(go({ date, time }), time, `${shortDay(date)}, ${time}`);
      });
    return section(
      shortDay(date),
      times.length ? `<div class="times">${times.join('')}</div>` : line(say('No times available')),
    );
  });
  const next = nextDay(from, DAYS_A_PAGE);
  const hasGroups = onlineBookingOf(tables, business.id).groupAppointmentsEnabledOnline;
  // Without group bookings the list is empty, and the whole question about people disappears.
  const people = Array.from({ length: hasGroups ? MOST_PEOPLE : 0 }, (_, index) => String(index + 1));
  // The number that applies now is plain text, since choosing it again would change nothing.
  const count = people.map((number) =>
    Number(number) === wanted.people
      ? `<strong aria-current="true">${number}</strong>`
      : button(go({ people: number }), number, sayPeople(Number(number), words)),
  );
  return sitePage(
    words,
    business.name,
    [
      heading(say('When would you like to come?')),
      line(namesOf(chosen), ...namesOfPlace(business, wanted.location)),
      suggestions(choice, wanted, chosen),
      count.length
        ? section(say('How many people are coming?'), `<div class="times">${count.join('')}</div>`)
        : '',
      ...days,
      next <= last ? `<p>${button(go({ from: next }), say('Show later dates'))}</p>` : '',
      tables.waitlistSettingsOf(business.id).marketplaceEnabled
        ? section(
            say('No time that suits you?'),
            `<p>${button(go({ wait: 'yes' }), say('Join the waitlist'))}</p>`,
          )
        : '',
    ].join('\n'),
  );
}
