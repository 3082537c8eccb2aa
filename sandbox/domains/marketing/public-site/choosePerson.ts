/*
 * Asks the client whom they would like to see, and puts the answer into the link of each button.
 * The team shown at the location is narrowed to those who can do every chosen offer and who have
 * shifts there within the booking window. One of them may be moved to the top as recommended, and
 * the choice of anyone stands before them all.
 */
import { bookingWindow } from '#sandbox/engines/calendar/clientsTimes.ts';
import { onlineBookingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import type { OnlineOffer } from '#sandbox/engines/calendar/onlineOffers.ts';
import { shownTeamAt } from '#sandbox/engines/calendar/shownTeam.ts';
import { hasShiftsWithin } from '#sandbox/engines/work/workingDays.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { ANYBODY, type Choice } from './bookingChoice.ts';
import { ratingOf } from './menu.ts';
import { button, heading, line, namesOfPlace, rows, sitePage } from './sitePage.ts';

export function choosePerson(
  { request, business, words: { say, ...words }, go }: Choice,
  location: Location,
  offers: readonly OnlineOffer[],
) {
  const { world, tables } = request;
  const { first, last } = bookingWindow(world, business.id);
  const isThere = ({ id: employeeId }: Employee) =>
    hasShiftsWithin(tables, { employeeId, locationId: location.id, from: first.slice(0, 10), until: last });
  const { showStaffRatings, displayRecommendedTeamMembers } = onlineBookingOf(tables, business.id);
  const team = shownTeamAt(tables, location)
    .filter(({ id }) => offers.every(({ providers }) => providers.some((one) => one.id === id)))
    .filter(isThere)
    .map((member) => ({ ...member, rating: ratingOf(tables, member) }));
  // Sorts a copy, so the others keep their usual order. Ratings of 4.2, none and 4.9 recommend the
  // third person; if nobody has a rating, nobody is recommended.
  const best = displayRecommendedTeamMembers
    ? team.toSorted((a, b) => (b.rating ?? 0) - (a.rating ?? 0)).find(({ rating }) => rating)
    : undefined;
  const ordered = best ? [best, ...team.filter((member) => member !== best)] : team;
  const items = ordered.map((member) => {
    // A setting of its own: somebody can be recommended for a rating that isn't shown. A 4.86
    // reads as 4.9.
    const rating = showStaffRatings && member.rating !== null && `★ ${member.rating.toFixed(1)}`;
    const text = line(member.firstName) + line(member === best && say('Recommended'), member.title, rating);
    return `<div>${text}</div>${button(go({ staff: member.id }), say('Choose'), say('Choose $1', member.firstName))}`;
  });
  const anybody = `<div>${line(say('Anyone'))}${line(say('More times to choose from'))}</div>${button(go({ staff: ANYBODY }), say('Choose'), say('Choose anyone'))}`;
  return sitePage(
    words,
    business.name,
    heading(say('Who would you like to see?')) +
      line(...namesOfPlace(business, location)) +
      rows([anybody, ...items]),
  );
}
