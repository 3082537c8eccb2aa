/*
 * Answers two calendar questions for a location: at which times a set of requested services can
 * start, and what stands in the way of services already placed on a day. Both resolvers pass admit
 * first and turn requests into a Plan through plan, which checks that the employee and resources
 * they name belong to the workspace. The slot search tries the allowed starts of each day with
 * offerAt, while the conflict check compares each item with the day and with the other items of
 * the same request.
 */
import { openDay, type Day, type Placed } from '#sandbox/engines/calendar/conflicts.ts';
import {
  lengthenMain,
  placeTogether,
  placeVisit,
  planWish,
  startsOfDay,
  teamAt,
  type Plan,
  type Wish,
} from '#sandbox/engines/calendar/freeTimes.ts';
import { seesCalendarOf, visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { daysBetween, readDay, toTimeText } from '#sandbox/world/wallClock.ts';

/**
 * In seconds. It is the lower bound for the caller's step and the step with which
 * Scheduling_conflicts looks for a free start. A requested step of 60 becomes 300, while 900 stays
 * 900.
 */
const SHORTEST_STEP = 300;

const MOST_DAYS = 100;

const MOST_ITEMS = 40;

type LevelInput = Omit<Wish, 'level' | 'employeeId'> & {
  servicePricingLevelId: string;
  requestedEmployeeId?: string | null;
};

interface OfferItemInput {
  position: number;
  servicePricingLevel?: LevelInput | null;
  package?: {
    packageId: string;
    requestedPerServiceEmployeeIds?: (string | null)[] | null;
    addOnsInSecondsPerService?: number[] | null;
  } | null;
}

interface SlotsInput {
  locationId: string;
  dateRange: { startDate: string; endDate: string };
  attendees: { offerItems: OfferItemInput[] }[];
  availabilityMode: 'UPCOMING' | 'UNRESTRICTED';
  startTimeWindows?: { start: number; end: number }[] | null;
  stepInSeconds: number;
  excludeAppointmentId?: string | null;
}

interface ConflictsInput {
  locationId: string;
  date: string;
  excludeAppointmentId?: string | null;
  items: (Placed & { key: string; servicePricingLevelId: string; addOnsInSeconds?: number | null })[];
}

/** A requested service with its position, and the fields that name it in the answer. */
type Asked = Plan & { position: number; names: object };

/**
 * The level is looked up by id alone, so ownership is checked on the service it belongs to. The
 * result of own is dropped because the call is made for that check.
 */
function levelOf({ tables, own }: Visit, id: string) {
  const level = tables.pricingLevels.need(id);
  own(tables.services, level.serviceId);
  return level;
}

function plan(visit: Visit, locationId: string, wish: Wish): Plan {
  const { tables, own } = visit;
  if (wish.employeeId) own(tables.employees, wish.employeeId);
  for (const id of wish.resourceIds ?? []) own(tables.resources, id);
  return planWish(tables, locationId, wish, (id) => seesCalendarOf(visit, id));
}

/**
 * Gives one Asked for a single service and one for each item of a package, all with the offer
 * item's position. When both kinds are filled in, the single service wins.
 */
function readOfferItem(visit: Visit, locationId: string, item: OfferItemInput): Asked[] {
  const { position, servicePricingLevel: single } = item;
  if (single) {
    const { servicePricingLevelId, requestedEmployeeId: employeeId } = single;
    const wish = { ...single, employeeId, level: levelOf(visit, servicePricingLevelId) };
    const names = { __typename: 'Scheduling_ServicePricingLevel', servicePricingLevelId };
    return [{ ...plan(visit, locationId, wish), position, names }];
  }
  // Employees and add-on times are matched to the package's items by index, so the caller must
  // list them in the order of bundle.items. In a PARALLEL package each item after the first starts
  // with the one before it.
  const bundle = visit.own(visit.tables.bundles, item.package?.packageId);
  return bundle.items.map(({ id, pricingLevelId }, index) => ({
    ...plan(visit, locationId, {
      level: levelOf(visit, pricingLevelId),
      employeeId: item.package?.requestedPerServiceEmployeeIds?.[index],
      addOnsInSeconds: item.package?.addOnsInSecondsPerService?.[index],
      startsWithPrevious: index > 0 && bundle.type === 'PARALLEL',
    }),
    position,
    names: { __typename: 'Scheduling_PackageItem', packageItemId: id },
  }));
}

/**
 * Returns no offer or exactly one in an array, so that the caller's flatMap drops starts at which
 * the group cannot be placed.
 */
function offerAt(day: Day, visits: Asked[][], start: number) {
  const together = placeTogether(day, visits, start);
  if (!together) return [];
  const attendees = together.map((placed, person) => ({
    offerItems: placed.map(({ startInSeconds, employeeId, resourceIds }, index) => {
      // Finds the request again by person and index, which relies on placeTogether keeping the
      // order in which it was given people and services.
      const { position, names } = visits[person]![index]!;
      return {
        offerItemPosition: position,
        startTime: toTimeText(startInSeconds),
        itemDetails: { ...names, employeeId, resourceIds, resourceId: resourceIds[0] ?? null },
      };
    }),
  }));
  return [{ startTime: toTimeText(start), attendees }];
}

/**
 * Offer items are counted before packages are opened, so a package of five services counts as one.
 */
function admit(visit: Visit, locationId: string, itemCount: number) {
  visit.demand('OWN_CALENDAR', 'ALL_CALENDARS', 'CAN_BOOK_APPOINTMENTS');
  visibleLocation(visit, locationId);
  if (!itemCount || itemCount > MOST_ITEMS) throw new Refusal(400, `Choose 1 to ${MOST_ITEMS} services.`);
}

export default {
  Query: {
    Scheduling_availableTimeSlots: (_, { input }: { input: SlotsInput }, visit) => {
      const { world, tables, workspace } = visit;
      const { locationId, dateRange, startTimeWindows: windows, excludeAppointmentId } = input;
      admit(visit, locationId, input.attendees.flatMap(({ offerItems }) => offerItems).length);
      const dates = daysBetween(dateRange.startDate, dateRange.endDate);
      if (dates.length > MOST_DAYS) throw new Refusal(400, `Choose no more than ${MOST_DAYS} days.`);
      // Sorting works on a copy and settles the order of placement. A package of two items at
      // position 0, followed by a service at position 1, becomes three entries with positions 0, 0
      // and 1.
      const visits = input.attendees.map(({ offerItems }) =>
        offerItems
          .toSorted((a, b) => a.position - b.position)
          .flatMap((item) => readOfferItem(visit, locationId, item)),
      );
      // Both ends of a window are included, so a window from 32400 to 36000 keeps a start at
      // exactly 36000. Only the start is tested, not the end of the visit. Without windows no
      // start is dropped.
      const starts = startsOfDay(Math.max(input.stepInSeconds, SHORTEST_STEP)).filter(
        (at) => !windows?.length || windows.some(({ start, end }) => start <= at && at <= end),
      );
      // Taken once, in the workspace's time zone, so that all dates are held against the same
      // moment. isAllowed compares it as text, which works because both sides run from year down
      // to time of day.
      const now = world.clock.now().toZonedDateTimeISO(workspace.timeZone).toPlainDateTime().toString();
      const isAllowed = (date: string, at: number) =>
        input.availabilityMode === 'UNRESTRICTED' || `${date}T${toTimeText(at)}` >= now;
      return {
        dailyAvailableTimeSlots: dates.map((date) => {
          const day = openDay(tables, { locationId, date, excludeAppointmentId });
          const possibleOffers = starts.flatMap((at) =>
            isAllowed(date, at) ? offerAt(day, visits, at) : [],
          );
          return { date, locationId, closed: day.closed, possibleOffers };
        }),
      };
    },

    Scheduling_conflicts: (_, { input }: { input: ConflictsInput }, visit) => {
      const { tables } = visit;
      const { locationId } = input;
      admit(visit, locationId, input.items.length);
      const day = openDay(tables, { ...input, date: readDay(input.date).toString() });
      const team = teamAt(tables, locationId).filter(({ id }) => seesCalendarOf(visit, id));
      // Add-on time is put into the segments of all items before any are compared, so that each
      // item also meets the full length of the others.
      const items = input.items.map((item) => ({
        ...item,
        segments: lengthenMain(item.segments, item.addOnsInSeconds),
      }));
      return items.map((item) => {
        // Compared by identity, so two items with equal contents still count as each other's
        // neighbours.
        const others = items.filter((other) => other !== item);
        const level = levelOf(visit, item.servicePricingLevelId);
        // The segments already contain the add-on time, hence the zero here.
        const wish = plan(visit, locationId, { ...item, level, addOnsInSeconds: 0 });
        const conflicts = day.conflictsOf(wish.service, item, others);
        // An item without conflicts fits as it stands. Otherwise the day is searched from its
        // first start for one that takes this service alone, without regard to the other items of
        // the request.
        return {
          key: item.key,
          conflicts: conflicts.map((conflictType) => ({ conflictType })),
          fitsThatDay:
            !conflicts.length || startsOfDay(SHORTEST_STEP).some((at) => placeVisit(day, [wish], at)),
          availableEmployeeIds: team.map(({ id }) => id).filter((id) => day.isPersonFree(id, item, others)),
          availableResourceIds: tables
            .resourcesAt(locationId)
            .map(({ id }) => id)
            .filter((id) => day.isResourceFree(id, item, others)),
        };
      });
    },
  },
} satisfies Resolvers;
