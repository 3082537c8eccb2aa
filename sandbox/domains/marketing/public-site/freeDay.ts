// The times that the booking page offers.
import type { ClientsChoice } from '#sandbox/engines/prices/clientsCart.ts';
import { CLIENTS_STARTS, openForClients } from '#sandbox/engines/calendar/clientsTimes.ts';
import type { Wish } from '#sandbox/engines/calendar/freeTimes.ts';
import { addOnTimeOf } from '#sandbox/engines/menu/segments.ts';
import { shownTeamAt } from '#sandbox/engines/calendar/shownTeam.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { makeRoom, type Move } from './makeRoom.ts';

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

const wishesFor = (tables: Tables, { levels, bundles, addOns }: Wanted, by: string | null) =>
  levels.map((level, index): Wish => {
    const part = bundles?.[index];
    const bundle = tables.bundles.get(part?.bundleId);
    const isParallel = bundle?.type === 'PARALLEL';
    return {
      level,
      addOnsInSeconds: addOnTimeOf(addOns?.[index]),
      startsWithPrevious: isParallel && part?.key === bundles?.[index - 1]?.key,
      inBundle: part && {
        partsBefore: bundles!.slice(0, index).filter((one) => one?.key === part.key).length,
        sharesResources: bundle?.resourceAllocation !== 'USE_SEPARATE_RESOURCES',
      },
      // Nobody does two things at once, so colleagues help whoever was asked for.
      employeeId: isParallel ? null : by,
      preferredId: by,
    };
  });

/** Whether clients can book all of it with this person. */
const canServe = (tables: Tables, { location, levels }: Wanted, employeeId: string) =>
  shownTeamAt(tables, location).some(
    ({ id, serviceIds }) =>
      id === employeeId && levels.every(({ serviceId }) => serviceIds.includes(serviceId)),
  );

export function freeDay(world: World, wanted: Wanted, date: string) {
  const { tables } = world;
  const { location, employeeId, people } = wanted;
  // Only one of them can have the person who was asked for.
  const visits = Array.from({ length: people }, (_, person) =>
    wishesFor(tables, wanted, person ? null : employeeId),
  );
  const day = openForClients(world, { locationId: location.id, visits }, date);
  const isPossible = !employeeId || canServe(tables, wanted, employeeId);

  /** What is booked at that time, and which bookings have to make room for it. */
  function at(start: number) {
    if (!isPossible || !day.isOffered(start)) return undefined;
    const placed = day.at(start);
    if (placed && (!employeeId || placed[0]!.some((item) => item.employeeId === employeeId)))
      return { visits: placed, moves: [] as Move[] };
    return people === 1 ? makeRoom(world, { location, date, plans: day.plans[0]!, start }) : undefined;
  }
  return { at, starts: () => CLIENTS_STARTS.filter((start) => at(start)) };
}
