/*
 * Creates, changes and deletes blocked times, for people and for rooms alike, and manages the
 * types they can have. A change or deletion goes through readPart, which finds the stored time and
 * narrows it to the day, member and scope that were sent. splitBlockedTime then yields the record
 * for just that part, and only this record is changed or removed. Creating and updating share
 * readFields, which lays the sent values over the known ones and checks the result.
 */
import { WEEKDAYS } from '#sandbox/domains/calendar/working-hours/occurrences.ts';
import { changed } from '#sandbox/http/changed.ts';
import { readDays, readRange } from '#sandbox/http/sentTimes.ts';
import { invalid, Refusal } from '#sandbox/http/answers.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import { keepDays, moveBlockedTime, splitBlockedTime } from '#sandbox/engines/work/splitBlockedTime.ts';
import { daysApart, isBlockedOn } from '#sandbox/engines/work/workingDays.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { BlockedTime, BlockedTimeType, Repeat } from '#sandbox/model/shifts.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { BLOCKED_TIME_UPDATE_SCOPE } from '#src/calendar/wire.ts';

type SentRepeat = Pick<Repeat, 'frequency' | 'interval'> & {
  weekDays: string[];
  count?: number | null;
  endDate?: string | null;
};

type Input = Partial<
  Pick<BlockedTime, 'id' | 'date' | 'locationId' | 'employeeIds' | 'resourceIds' | 'title' | 'note'> &
    Record<'scope' | 'onlyFor' | 'startDate' | 'startTime' | 'endTime', string> & {
      allowOnlineBooking: boolean;
      blockedTimeTypeId: string | null;
      repeat: SentRepeat | null;
    }
>;

interface Sent {
  id?: string;
  input: Input;
}

/** The right to block one's own time only covers blocked times that include nobody else. */
function demandBlocking({ demand, employee }: Visit, employeeIds: readonly string[]) {
  // An empty list, as for a blocked room, falls through to the stricter demand.
  if (employeeIds.length === 1 && employeeIds[0] === employee.id)
    demand('MANAGE_ALL_BLOCKED_TIMES', 'MANAGE_OWN_BLOCKED_TIMES');
  else demand('MANAGE_ALL_BLOCKED_TIMES');
}

function readRepeat(
  { frequency, interval, weekDays, count = null, endDate = null }: SentRepeat,
  first: string,
): Repeat {
  // Days sent twice count once. An unknown day becomes -1, which the next check refuses.
  const weekdays = [...new Set(weekDays)].map((day) => WEEKDAYS.indexOf(day));
  // A missing count is treated as 1 here, so it passes and is stored as null; a sent 0 is refused.
  if (interval < 1 || (count ?? 1) < 1 || weekdays.includes(-1))
    throw invalid('This isn’t a valid way to repeat.');
  readDays(first, endDate);
  return { frequency, interval, weekdays, count, until: endDate };
}

/** The stored blocked time with the sent changes, checked. The caller takes care of the days. */
function readFields(visit: Visit, input: Input, known: Partial<BlockedTime>) {
  const { tables, own } = visit;
  // A sent list replaces the known one as a whole. If neither exists, the set is simply empty, and
  // the check further down decides.
  const employeeIds = [...new Set(input.employeeIds ?? known.employeeIds)];
  const resourceIds = [...new Set(input.resourceIds ?? known.resourceIds)];
  demandBlocking(visit, employeeIds);
  // The location comes from the known values, never from the input, so an update can't move a
  // blocked time elsewhere. For a new one, create passes the sent location as known.
  const locationId = visibleLocation(visit, known.locationId).id;
  for (const id of employeeIds) own(tables.employees, id);
  for (const id of resourceIds) own(tables.resources, id);
  // The two sides are equal when both lists are empty or both are filled, so exactly one kind must
  // remain.
  if (!employeeIds.length === !resourceIds.length)
    throw invalid('Choose either people or resources, not both.');
  // Undefined means that the type wasn't sent and stays; null removes it. The ?? used for the
  // other fields would lose that difference.
  const typeId = input.blockedTimeTypeId === undefined ? known.typeId : input.blockedTimeTypeId;
  return {
    locationId,
    employeeIds,
    resourceIds,
    typeId: typeId ? own(tables.blockedTimeTypes, typeId).id : null,
    title: input.title ?? known.title ?? '',
    note: input.note ?? known.note ?? '',
    allowOnlineBooking: input.allowOnlineBooking ?? known.allowOnlineBooking ?? false,
    ...readRange({
      startTime: input.startTime ?? known.start ?? '',
      endTime: input.endTime ?? known.end ?? '',
    }),
  };
}

function readPart(visit: Visit, { id, input }: Sent) {
  // A first check before the record is looked up. Whether the right to one's own time is enough is
  // decided below, once it is known who is concerned.
  visit.demand('MANAGE_ALL_BLOCKED_TIMES', 'MANAGE_OWN_BLOCKED_TIMES');
  const time = visit.own(visit.tables.blockedTimes, id ?? input.id);
  visibleLocation(visit, time.locationId);
  const { onlyFor, date = time.date } = input;
  const members = [...time.employeeIds, ...time.resourceIds];
  // The day must be one on which this time really occurs, and onlyFor must be one of its people or
  // rooms.
  if (!isBlockedOn(time, readDay(date).toString()) || (onlyFor && !members.includes(onlyFor)))
    throw new Refusal(404, 'This blocked time doesn’t exist.');
  const kept = (ids: string[]) => ids.filter((one) => !onlyFor || one === onlyFor);
  // With employees a and b and onlyFor a, only a is left here. Someone who may block just their
  // own time can thus change their share of a common one.
  const concerned = { ...time, employeeIds: kept(time.employeeIds), resourceIds: kept(time.resourceIds) };
  demandBlocking(visit, concerned.employeeIds);
  // An unknown scope is treated like a missing one: refused for a repeating time, and read as ALL
  // for a single one, where there is nothing to choose.
  const scope = Object.values(BLOCKED_TIME_UPDATE_SCOPE).find((one) => one === input.scope);
  if (time.repeat && !scope) throw invalid('Choose which of the repeating blocked times to change.');
  return { time, concerned, part: { date, onlyFor, scope: scope ?? BLOCKED_TIME_UPDATE_SCOPE.ALL } };
}

function create(_: unknown, { input }: Sent, visit: Visit) {
  const { tables, workspace } = visit;
  const fields = readFields(visit, input, { locationId: input.locationId });
  // The form may have been open since before the location closed.
  const locationId = presentPlaceOf(tables, fields.locationId);
  const date = readDay(input.startDate ?? '').toString();
  const repeat = input.repeat ? readRepeat(input.repeat, date) : null;
  const id = tables.blockedTimes.newId(workspace.id);
  const own = { id, businessId: workspace.id, locationId, date, repeat, skippedDates: [] };
  // The second spread must come last: its locationId, settled by presentPlaceOf, replaces the one
  // in fields.
  tables.blockedTimes.add({ ...fields, ...own });
  return changed(visit, 'blockedTimes', id);
}

function update(_: unknown, sent: Sent, visit: Visit) {
  const { time, concerned, part } = readPart(visit, sent);
  const { input } = sent;
  // All input is read and checked before the split below, so a refused request leaves the stored
  // series in one piece.
  const fields = readFields(visit, input, concerned);
  const date = readDay(input.startDate ?? part.date).toString();
  // Three outcomes matter below: undefined if no repeat was sent, null if the repeating should
  // end, or a new rule.
  const repeat = input.repeat && readRepeat(input.repeat, date);

  const split = splitBlockedTime(visit.tables, time, part);
  // The distance runs from the day that was opened, not from the start of the series: opening 10
  // March and choosing 12 March moves this part by two days.
  const moved = moveBlockedTime(split, daysApart(part.date, date));
  // Ending the repetition leaves a single day without skipped dates. Otherwise the moved days
  // stay, and a new rule is first combined with the moved one by keepDays.
  const days =
    repeat === null
      ? { date, repeat, skippedDates: [] }
      : { ...moved, repeat: repeat ? keepDays(repeat, moved.repeat) : moved.repeat };
  visit.tables.blockedTimes.change(split.id, { ...fields, ...days });
  // The split can give the part a record of its own, so both ids are reported.
  return changed(visit, 'blockedTimes', time.id, split.id);
}

function remove(_: unknown, sent: Sent, visit: Visit) {
  const { time, part } = readPart(visit, sent);
  // The split comes first, so that removing its record leaves the days and members outside the
  // chosen part alone.
  visit.tables.blockedTimes.remove(splitBlockedTime(visit.tables, time, part).id);
  return changed(visit, 'blockedTimes', time.id);
}

export default {
  Mutation: {
    createBlockedTime: create,
    updateBlockedTime: update,
    deleteBlockedTime: remove,
    Resources_createResourceBlockedTime: create,
    Resources_updateResourceBlockedTime: update,
    Resources_deleteResourceBlockedTime: remove,

    saveBlockedTimeType: (_, { id, input }: { id?: string | null; input: BlockedTimeType }, visit) => {
      visit.demand('MANAGE_BLOCKED_TIME_TYPES');
      const { blockedTimeTypes } = visit.tables;
      const { emoji, compensationType, duration } = input;
      // The fields are picked one by one, so an id or anything else in the input never reaches the
      // table.
      const fields = { name: input.name.trim(), emoji, compensationType, duration };
      if (!fields.name || duration <= 0 || !['PAID', 'UNPAID'].includes(compensationType))
        throw invalid('Enter a name and a duration, and choose whether the time is paid.');
      const businessId = visit.workspace.id;
      const type = id
        ? blockedTimeTypes.change(visit.own(blockedTimeTypes, id).id, fields)
        : blockedTimeTypes.add({ ...fields, businessId, id: blockedTimeTypes.newId(businessId) });
      changed(visit, 'blockedTimes');
      return type;
    },

    deleteBlockedTimeType: (_, { id }: { id: string }, visit) => {
      visit.demand('MANAGE_BLOCKED_TIME_TYPES');
      const { blockedTimes, blockedTimeTypes } = visit.tables;
      const { name } = visit.own(blockedTimeTypes, id);
      // Times of this type are kept and only lose their type. One without a title takes over the
      // type's name, so that it can still be recognised: an empty title under "Lunch" becomes
      // "Lunch".
      for (const time of blockedTimes.where(({ typeId }) => typeId === id))
        blockedTimes.change(time.id, { typeId: null, title: time.title || name });
      blockedTimeTypes.remove(id);
      return changed(visit, 'blockedTimes');
    },
  },
} satisfies Resolvers;
