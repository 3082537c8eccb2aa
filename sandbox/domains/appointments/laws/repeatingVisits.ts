// Visits that repeat are booked, and one of them, those after it or all are changed.
import { timeOf, addDays, momentOf } from '#sandbox/laws/numbers.ts';
import type { Desk } from '#sandbox/laws/desk.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { daysOf, FREQUENCIES, moveBy, type Pace, REACHES } from './paces.ts';

/**
 * Merged into the `Known` of the step module, so that `salon.known.endless` has a type both here,
 * where it is filled, and in the law that reads it in the evening.
 */
declare module '#sandbox/laws/Step.ts' {
  interface Known {
    /** Series without an end that nobody has changed. */
    endless: { seriesId: string; first: string; pace: Pace }[];
  }
}

const [MAIN] = PLACES;
/**
 * Visits with these statuses are left out of every plan, so no action picks them or expects them
 * to move.
 */
const OVER = ['CANCELLED', 'NO_SHOW', 'COMPLETED'];
/** Each keeps a year of visits in the calendar. */
const MOST_ENDLESS = 8;

/**
 * A visit as it stood when it was read, taken from its first booking. `start` counts seconds into
 * the day, so 36000 is ten o'clock. Actions work out what they expect from these copies, which a
 * later change does not touch.
 */
interface Planned {
  id: string;
  date: string;
  start: number;
  employeeId: string | null;
}

/**
 * The actions share two lists. `series` holds those with an end, and only these are picked for
 * changes; `endless` holds the others, which no action here touches, because the evening law
 * expects them exactly as booked. An action that finds nothing suitable returns nothing. Otherwise
 * it hands back what should be there and what is, and the law compares the two.
 */
export function repeatingVisits(salon: Salon, random: Random, desk: Desk): Record<string, Action> {
  const { tables, world, today, bookings } = salon;
  const { pick, chance, below } = random;
  const endless: Salon['known']['endless'] = [];
  // The same array, not a copy: what is pushed to `endless` below is at once visible to the law.
  salon.known.endless = endless;
  const series: string[] = [];
  // The filter comes before the slice, so positions 10 to 49 are counted among the clients that
  // remain, at most 40 of them.
  const clients = tables
    .clientsOf(SALON)
    .filter(({ email, blocked, deletedAt }) => email && !blocked && !deletedAt)
    .slice(10, 50);

  const planOf = ({ id }: Appointment): Planned => {
    const { date, startInSeconds, employeeId } = bookings(id)[0]!;
    return { id, date, start: startInSeconds, employeeId };
  };
  // A visit that starts at this very moment has already begun.
  const hasBegun = ({ date, start }: Planned) =>
    momentOf(`${date}T${timeOf(start)}`) <= world.clock.milliseconds;
  // Sorted by date, which the change of pace relies on when it takes everything before the chosen
  // visit as earlier. Dates written as year, month and day sort correctly as text.
  const plansOf = (seriesId: string) =>
    tables
      .appointmentsOfSeries(seriesId)
      .filter(({ status }) => !OVER.includes(status))
      .map(planOf)
      .toSorted((a, b) => a.date.localeCompare(b.date));
  // Expected and actual visits are both written by this one function and compared as text. A visit
  // with the wrong time or person therefore shows up twice: its expected line is missing and its
  // actual line is too much.
  const lineOf = ({ id, date, start, employeeId }: Planned) =>
    `visit ${id}: ${date} ${timeOf(start)}, ${salon.nameOf(employeeId)}`;
  // Looks the same visits up again by id, not by series, so one that has moved to another series
  // is still found. A canceled one drops out and counts as missing if it was expected.
  const now = (plans: readonly Planned[]) =>
    plans
      .map(({ id }) => tables.appointments.need(id))
      .filter(({ status }) => status !== 'CANCELLED')
      .map((visit) => lineOf(planOf(visit)));

  /** One that is still to come, with all of its series. */
  function somePlan() {
    const seriesId = pick(series);
    const plans = seriesId ? plansOf(seriesId) : [];
    const plan = pick(plans.filter((one) => !hasBegun(one)));
    if (!plan) return undefined;
    const visit = tables.appointments.need(plan.id);
    return { plans, plan, visit, rule: tables.appointmentSeries.need(seriesId!) };
  }
  /** Those that a change to one of them concerns. */
  const isMeant = (plan: Planned, reach: (typeof REACHES)[number]) => (other: Planned) =>
    other.id === plan.id ||
    (reach !== 'on_date' && !hasBegun(other) && (reach === 'all' || other.date >= plan.date));

  // Every 2 to 10 days, or every 1 to 3 weeks or months: `below(9)` gives 0 to 8.
  const somePace = (): Pace => {
    const intervalBase = pick(FREQUENCIES);
    return { intervalBase, intervalMultiplier: intervalBase === 'DAILY' ? 2 + below(9) : 1 + below(3) };
  };

  return {
    async 'a series is booked'() {
      const who = pick(desk.team(MAIN));
      const level = pick(desk.menuOf(who, MAIN));
      if (!level) return;
      const pace = somePace();
      // From tomorrow up to ten days ahead, so that no visit of a new series has begun yet.
      const first = addDays(today(), 1 + below(10));
      const end = pick(['after some', 'on a day', 'never']);
      if (end === 'never' && endless.length === MOST_ENDLESS) return;
      // Either 3 to 8 visits, or an end 20 to 79 days after the first one. At most one of the two
      // is set; with neither, the series is endless.
      const occurrences = end === 'after some' ? 3 + below(6) : null;
      const endsAt = end === 'on a day' ? addDays(first, 20 + below(60)) : null;
      const { id } = await desk.book({
        place: MAIN,
        client: pick(clients).id,
        date: first,
        lines: [desk.line(level, who!.id, (9 + below(8)) * 3600)],
        recurrence: { ...pace, occurrences, endsAt },
      });
      const seriesId = tables.appointments.need(id).seriesId!;
      // An endless series has no outcome to compare now. Its dates are checked in the evening,
      // from the first day and pace kept here.
      if (end === 'never') {
        endless.push({ seriesId, first, pace });
        return { did: 'an endless series is booked' };
      }
      series.push(seriesId);
      // Only dates are compared, since the ids are not known before booking. Every two weeks with
      // three occurrences gives the first day and those 14 and 28 days after it.
      const should = daysOf(first, pace, { occurrences, endsAt });
      const is = plansOf(seriesId).map(({ date }) => date);
      return { did: 'a series is booked', series: { should, is, about: JSON.stringify(pace) } };
    },
    async 'a series is changed in the drawer'() {
      const found = somePlan();
      if (!found) return;
      const { plans, plan, visit, rule } = found;
      const reach = pick(REACHES);
      const days = moveBy(random, plan.date, rule.intervalBase);
      // Between an hour earlier and an hour later, in steps of half an hour. Zero is possible too,
      // and then each visit keeps its own start.
      const later = chance(0.6) ? (below(5) - 2) * 1800 : 0;
      const date = addDays(plan.date, days);
      if (date < today()) return;
      // Dates are shifted, but times are replaced. If the chosen visit moves from 10:00 to 10:30
      // and one day later, another that was at 11:00 also moves one day, but to 10:30. All this is
      // worked out before the change is sent.
      const reaches = isMeant(plan, reach);
      // They all get the new time, also those that had one of their own.
      const should = plans.map((one) =>
        lineOf(
          reaches(one)
            ? { ...one, date: addDays(one.date, days), start: later ? plan.start + later : one.start }
            : one,
        ),
      );
      // Every line of the visit shifts by the same amount, so its services keep their distance
      // from each other.
      const items = desk
        .linesOf(visit.id)
        .map((line) => ({ ...line, startInSeconds: line.startInSeconds + later }));
      await desk.change(visit, { date, items }, reach);
      const about = `visit ${visit.id} ${days} days and ${later / 60} minutes later`;
      return { did: `a series is changed: ${reach}`, series: { should, is: now(plans), about } };
    },
    async 'a series is dropped on another day'() {
      const found = somePlan();
      if (!found) return;
      const { plans, plan, visit, rule } = found;
      const reach = pick(REACHES);
      const days = moveBy(random, plan.date, rule.intervalBase);
      const date = addDays(plan.date, days);
      // Stricter than in the drawer, where today is still allowed: here the new day must come
      // after today.
      if (date <= today()) return;
      const reaches = isMeant(plan, reach);
      // Only the day shifts. A visit with a time of its own keeps it, because the drop below sends
      // the old start time.
      const should = plans.map((one) =>
        lineOf(reaches(one) ? { ...one, date: addDays(one.date, days) } : one),
      );
      await desk.drop(bookings(visit.id)[0]!, { start: `${date}T${timeOf(plan.start)}` }, { reach });
      const about = `visit ${visit.id} ${days} days later`;
      return { did: `a series is dropped: ${reach}`, series: { should, is: now(plans), about } };
    },
    async 'a series gets another pace'() {
      const found = somePlan();
      if (!found) return;
      const { plans, plan, visit, rule } = found;
      const pace = somePace();
      // The same pace again would be no change of pace, so the action is skipped.
      if (pace.intervalBase === rule.intervalBase && pace.intervalMultiplier === rule.intervalMultiplier)
        return;
      const occurrences = 2 + below(5);
      await desk.change(visit, { recurrence: { ...pace, occurrences, endsAt: null } }, 'future');
      // Read again after the change, because the visit may now belong to another series. That one
      // joins the list once, so later actions can pick it as well.
      const seriesId = tables.appointments.need(visit.id).seriesId!;
      if (!series.includes(seriesId)) series.push(seriesId);
      // Finds the chosen visit by identity, which works because it was picked out of this very
      // array.
      const earlier = plans.slice(0, plans.indexOf(plan)).map(({ date }) => date);
      // If the series has stayed the same, the set keeps its visits from being counted twice. When
      // the third visit gets a weekly pace with three occurrences, two earlier dates are expected,
      // then days 0, 7 and 14 from the chosen one.
      const is = [...new Set([rule.id, seriesId])].flatMap(plansOf).map(({ date }) => date);
      return {
        did: 'a series gets another pace',
        series: {
          should: [...earlier, ...daysOf(plan.date, pace, { occurrences })],
          is,
          about: `visit ${visit.id} on ${plan.date}, then ${JSON.stringify(pace)}`,
        },
      };
    },
    async 'a series is canceled from a day on'() {
      // In six of ten cases `found` is simply false and nothing is canceled, which leaves more
      // series for the other actions.
      const found = chance(0.4) && somePlan();
      if (!found) return;
      const { plans, plan } = found;
      await desk.cancel(plan.id, { cancelFutureBookings: true });
      // The chosen visit goes, and so does everything on a later date. Another visit of the series
      // on the same date is expected to stay.
      const should = plans.filter(({ id, date }) => id !== plan.id && date <= plan.date).map(lineOf);
      return {
        did: 'a series is canceled from a day on',
        series: { should, is: now(plans), about: `visit ${plan.id}` },
      };
    },
  };
}
