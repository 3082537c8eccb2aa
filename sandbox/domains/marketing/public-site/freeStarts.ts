// When a client can come, by the business's own rules.
import { shownTeamAt } from '#sandbox/domains/marketing/online-profiles/profiles.ts';
import { openDay, type Placed } from '#sandbox/engines/visits/conflicts.ts';
import { placeVisit, planWish, startsOfDay } from '#sandbox/engines/visits/freeTimes.ts';
import { onlineBookingOf } from '#sandbox/engines/visits/onlineBooking.ts';
import type { ClientsChoice } from '#sandbox/engines/prices/clientsCart.ts';
import { addOnTimeOf } from '#sandbox/engines/visits/segments.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { World } from '#sandbox/world/World.ts';
import { toTimeText } from '#sandbox/world/wallClock.ts';
import { makeRoom, type Move } from './makeRoom.ts';

const STEP = 900;
const STARTS = startsOfDay(STEP);

export interface Wanted extends Pick<
  ClientsChoice,
  'levels' | 'bundles' | 'addOns' | 'percentsOff' | 'code'
> {
  location: Location;
  employeeId: string | null;
  /** People who come together get the same service at the same time. */
  people: number;
  /** The key of a special offer, from the link that brought the client. */
  offer?: string | null;
}

/** The first and last moment that can be booked, on the business's clock. */
export function bookingWindow({ tables, clock }: World, businessId: string) {
  const { timeZone } = tables.businesses.need(businessId);
  const { advanceNoticeTimeInSeconds, widgetMaxAdvanceTimeInMonths } = onlineBookingOf(tables, businessId);
  const now = clock.now().toZonedDateTimeISO(timeZone);
  return {
    first: now.add({ seconds: advanceNoticeTimeInSeconds }).toPlainDateTime().toString(),
    last: now.add({ months: widgetMaxAdvanceTimeInMonths }).toPlainDate().toString(),
  };
}

export function freeDay(
  world: World,
  { location, levels, bundles, addOns, employeeId, people }: Wanted,
  date: string,
) {
  const { tables } = world;
  const { first, last } = bookingWindow(world, location.businessId);
  const team = shownTeamAt(tables, location);
  const isShown = (id: string) => team.some((member) => member.id === id);
  const planFor = (by: string | null) =>
    levels.map((level, index) => {
      const part = bundles?.[index];
      const bundle = tables.bundles.get(part?.bundleId);
      const isParallel = bundle?.type === 'PARALLEL';
      const inBundle = part && {
        partsBefore: bundles!.slice(0, index).filter((one) => one?.key === part.key).length,
        sharesResources: bundle?.resourceAllocation !== 'USE_SEPARATE_RESOURCES',
      };
      const startsWithPrevious = isParallel && part?.key === bundles?.[index - 1]?.key;
      const addOnsInSeconds = addOnTimeOf(addOns?.[index]);
      const whoever = isParallel ? null : by;
      const wish = { level, addOnsInSeconds, startsWithPrevious, inBundle, employeeId: whoever };
      const plan = planWish(tables, location.id, wish, isShown);
      // Nobody does two things at once, so colleagues help whoever was asked for.
      const people = plan.people.toSorted(
        (a, b) => Number(b.employeeId === by) - Number(a.employeeId === by),
      );
      return { ...plan, people };
    });
  const plans = planFor(employeeId);
  // Only one of them can have the person who was asked for.
  const plansOfOthers = people > 1 ? planFor(null) : plans;
  const asked = team.find(({ id }) => id === employeeId);
  const canServe = !employeeId || plans.every(({ service }) => asked?.serviceIds.includes(service.id));
  const isPossible = date <= last && plans.length > 0 && canServe;
  const day = openDay(tables, { locationId: location.id, date, isOnline: true });

  function placeAll(start: number) {
    const all: Placed[] = [];
    const visits: Placed[][] = [];
    for (let person = 0; person < people; person++) {
      const placed = placeVisit(day, person ? plansOfOthers : plans, start, all);
      const isServed = person > 0 || !employeeId || placed?.some((item) => item.employeeId === employeeId);
      if (!placed || !isServed) return undefined;
      all.push(...placed);
      visits.push(placed);
    }
    return visits;
  }

  /** What is booked at that time, and which bookings have to make room for it. */
  function at(start: number) {
    if (!isPossible || start % STEP || `${date}T${toTimeText(start)}` < first) return undefined;
    const visits = placeAll(start);
    if (visits) return { visits, moves: [] as Move[] };
    return people === 1 ? makeRoom(world, { location, date, plans, start }) : undefined;
  }
  return { at, starts: () => STARTS.filter((start) => at(start)) };
}
