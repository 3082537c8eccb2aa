// Breaks and other blocked times, once or repeating, for one or more people.
import { isBlockedOn } from '#sandbox/engines/work/workingDays.ts';
import type { Desk } from '#sandbox/laws/desk.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { BlockedTime } from '#sandbox/model/shifts.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { daysBetween, FREQUENCIES, moveBy, REACHES } from './paces.ts';

/**
 * Starts with Monday to match `dayOfWeek`, which runs from 1 for Monday to 7 for Sunday, hence the
 * minus 1 where it is used.
 */
const WEEKDAYS = ['MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY', 'SUNDAY'];
const CREATE = 'mutation ($input: BlockedTimeInput!) { createBlockedTime(input: $input) { __typename } }';
const withId = (field: string) =>
  `mutation ($id: IID!, $input: BlockedTimeInput!) { ${field}(id: $id, input: $input) { __typename } }`;

/** How far ahead is compared. */
const DAYS = 70;

/**
 * One blocked time on one day for one person. A time for two people that falls on three days makes
 * six of these, so a change can be followed for each person and day.
 */
type Block = Pick<BlockedTime, 'title' | 'start' | 'end'> & { date: string; employeeId: string };

/**
 * Offers two random actions: one blocks a time, the other changes or removes one. The second works
 * out for itself what should be left and returns that beside what the tables hold. `titles` is
 * shared by both, so only times made here are changed.
 */
export function blockingTimes(salon: Salon, random: Random, desk: Desk): Record<string, Action> {
  const { tables, graphql, today, nameOf } = salon;
  const { pick, chance, below } = random;
  const titles = new Set<string>();

  const blocksOf = (time: BlockedTime): Block[] =>
    daysBetween(addDays(today(), -5), addDays(today(), DAYS))
      .filter((date) => isBlockedOn(time, date))
      .flatMap((date) => time.employeeIds.map((employeeId) => ({ ...time, date, employeeId })));
  const all = () => tables.blockedTimes.where(({ businessId }) => businessId === SALON).flatMap(blocksOf);
  /** Without the first and last days, from which something may have been moved. */
  const linesOf = (blocks: readonly Block[]) =>
    blocks
      .filter(({ date }) => date > addDays(today(), -3) && date < addDays(today(), DAYS - 3))
      .map(
        ({ title, date, start, end, employeeId }) =>
          `${title}: ${date} ${start} to ${end}, ${nameOf(employeeId)}`,
      );
  // The slot lasts one hour: with 12 drawn and minutes of 30, it runs from 12:30:00 to 13:30:00.
  const someHour = (minutes: string) => {
    const hour = 9 + below(8);
    const at = (one: number) => `${String(one).padStart(2, '0')}:${minutes}:00`;
    return { startTime: at(hour), endTime: at(hour + 1) };
  };

  return {
    async 'time is blocked'() {
      const startDate = addDays(today(), below(8));
      const frequency = pick([...FREQUENCIES, undefined]);
      // The weekday of the start date is always among the days chosen, so the first day fits the
      // pattern. The set drops repeats, which leaves one to three days.
      const weekDays = new Set(
        frequency === 'WEEKLY' && chance(0.5)
          ? [WEEKDAYS[Temporal.PlainDate.from(startDate).dayOfWeek - 1]!, pick(WEEKDAYS), pick(WEEKDAYS)]
          : [],
      );
      // At most one limit is set: a count, an end date, or neither for a repeat that goes on.
      const end = pick(['never', 'after some', 'on a day']);
      const repeat = frequency && {
        frequency,
        interval: 1 + below(3),
        weekDays: [...weekDays],
        count: end === 'after some' ? 2 + below(8) : null,
        endDate: end === 'on a day' ? addDays(today(), 20 + below(30)) : null,
      };
      const title = `Break ${titles.size + 1}`;
      const team = desk.team(PLACES[0]);
      // Two draws that may hit the same person, so the time is for one or two people.
      const employeeIds = [...new Set([pick(team).id, pick(team).id])];
      const input = { locationId: PLACES[0], employeeIds, title, note: '', startDate, repeat };
      await graphql(CREATE, { input: { ...input, ...someHour('00'), allowOnlineBooking: false } });
      // Added after the request, so a time whose creation threw isn't picked later. The next title
      // is numbered from the size of this set.
      titles.add(title);
      return { did: 'time is blocked' };
    },
    async 'a blocked time is changed'() {
      const time = pick(tables.blockedTimes.where(({ title }) => titles.has(title)));
      const date = time && pick(blocksOf(time).filter((one) => one.date >= today()))?.date;
      // Nothing has been blocked yet, or the time has no day left from today on, so there is
      // nothing to change.
      if (!date) return;
      const reach = time.repeat ? pick(REACHES) : 'on_date';
      const onlyFor = chance(0.3) ? pick(time.employeeIds) : undefined;
      const isRemoved = chance(0.3);
      const days = moveBy(random, date, time.repeat?.frequency);
      // New times start at half past, while created ones start on the hour, so a first change
      // always shows in the lines.
      const hour = someHour('30');

      // For a repeat picked on its third day, `on_date` means that day, `future` that day and the
      // later ones, and `all` the earlier ones too. `onlyFor` narrows each of these to one person.
      const isMeant = (one: Block) =>
        (!onlyFor || one.employeeId === onlyFor) &&
        (reach === 'all' || one.date === date || (reach === 'future' && one.date > date));
      const others = tables.blockedTimes.where(
        ({ id, businessId }) => businessId === SALON && id !== time.id,
      );
      const own = blocksOf(time);
      const moved = own.filter(isMeant).map((one) => ({
        ...one,
        date: addDays(one.date, days),
        start: hour.startTime,
        end: hour.endTime,
      }));
      // Worked out before the request is sent, as the tables hold the new state afterwards. If one
      // person's single day is moved out of six blocks, five stay as they were and one is added at
      // its new place; a removal leaves just the five.
      const should = linesOf([
        ...others.flatMap(blocksOf),
        ...own.filter((one) => !isMeant(one)),
        ...(isRemoved ? [] : moved),
      ]);
      const field = isRemoved ? 'deleteBlockedTime' : 'updateBlockedTime';
      const changes = isRemoved ? {} : { startDate: addDays(date, days), ...hour };
      // A time that doesn't repeat is sent without a scope.
      const scope = time.repeat ? reach : undefined;
      await graphql(withId(field), { id: time.id, input: { id: time.id, date, scope, onlyFor, ...changes } });
      const about = `${time.title} of ${time.date}, ${JSON.stringify(time.repeat)}: ${date} ${days} days later`;
      return {
        did: `a blocked time is ${isRemoved ? 'removed' : 'changed'}: ${reach}`,
        blockedTimes: { should, is: linesOf(all()), about },
      };
    },
  };
}
