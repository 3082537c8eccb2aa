import type { PricingLevel, Segment, Service } from '#sandbox/model/catalog.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { DAY } from '#sandbox/world/wallClock.ts';
import type { Day, Placed } from './conflicts.ts';
import { offerOf } from '#sandbox/engines/menu/offers.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';

/**
 * One service that somebody would like. If the person or time is left open, anybody and anything that is free is
 * used.
 */
export interface Wish {
  level: PricingLevel;
  employeeId?: string | null;
  /** Who does it if they are free, when anybody can. */
  preferredId?: string | null;
  segments?: Segment[] | null;
  addOnsInSeconds?: number | null;
  resourceIds?: string[] | null;
  startsWithPrevious?: boolean | null;
  /** How many services of the same bundle come right before, and whether it has one resource for all of them. */
  inBundle?: { partsBefore: number; sharesResources: boolean };
}

export const lengthenMain = (segments: readonly Segment[], seconds?: number | null): Segment[] =>
  segments.map((segment) =>
    segment.isMainServicingTime
      ? { ...segment, durationInSeconds: segment.durationInSeconds + (seconds ?? 0) }
      : segment,
  );

/** The team members who take bookings at a location, in the calendar's order. */
export const teamAt = (tables: Tables, locationId: string) =>
  tables
    .employeesOf(tables.locations.need(locationId).businessId)
    .filter(
      (member) => member.providesServices && !member.deletedAt && member.locationIds.includes(locationId),
    )
    .toSorted((a, b) => a.sortingId - b.sortingId);

/** For each resource that a service needs at a location, the suitable ones. */
export const resourceChoices = (tables: Tables, { resourceNeeds }: Service, locationId: string) =>
  resourceNeeds
    .filter((need) => need.locationId === locationId)
    .map(({ resourceIds, resourceTypeId }) =>
      resourceIds.length
        ? resourceIds
        : tables.resourcesAt(locationId).flatMap(({ id, typeId }) => (typeId === resourceTypeId ? [id] : [])),
    );

/**
 * Adds the resources that the service still needs. If none is free, it takes the first suitable one, and the save
 * warns about it.
 */
export function assignResources(
  tables: Tables,
  day: Day,
  { service, line }: { service: Service; line: Placed },
  items: readonly { line: Placed }[],
) {
  const others = items.map((item) => item.line).filter((other) => other !== line);
  const needs = resourceChoices(tables, service, day.locationId);
  const types = service.resourceNeeds
    .filter(({ locationId }) => locationId === day.locationId)
    .map(({ resourceTypeId }) => resourceTypeId);
  // A room that has been disabled since gives way, too. What the service doesn't need was added by hand, and stays.
  const isNeeded = (id: string) => types.includes(tables.resources.need(id).typeId);
  line.resourceIds = line.resourceIds.filter((id) => !isNeeded(id) || day.isResourceFree(id, line, others));
  const spare = new Set(line.resourceIds);
  for (const choices of needs) {
    if (choices.some((id) => spare.delete(id))) continue;
    const open = choices.filter((id) => !line.resourceIds.includes(id));
    const chosen = open.find((id) => day.isResourceFree(id, line, others)) ?? open[0];
    if (chosen) line.resourceIds.push(chosen);
  }
}

/** Without a person or a room, nothing would limit how many clients book the same time. */
export const canBeBookedOnline = (tables: Tables, service: Service, locationId: string) => {
  const choices = resourceChoices(tables, service, locationId);
  return service.employeeRequired || (choices.length > 0 && choices.every((ids) => ids.length > 0));
};

/** Settles what doesn't depend on the day: who could do each wish, how long they take, which resources will do. */
export function planWish(tables: Tables, locationId: string, wish: Wish, mayBook: (id: string) => boolean) {
  const service = tables.services.need(wish.level.serviceId);
  const team = teamAt(tables, locationId);
  const providers = () =>
    team.flatMap(({ id, serviceIds }) => (serviceIds.includes(service.id) && mayBook(id) ? [id] : []));
  // A service that needs a resource but no person isn't available where that resource is missing.
  const lacksResource =
    service.resourceNeeds.length > 0 && !resourceChoices(tables, service, locationId).length;
  const anybody = service.employeeRequired ? providers() : lacksResource ? [] : [null];
  // Somebody may have left since a client asked for them.
  const worksThere = (id: string) => team.some((member) => member.id === id);
  const isPreferred = (id: string | null) => Number(id === wish.preferredId);
  const people = wish.employeeId ? [wish.employeeId].filter(worksThere) : anybody;
  return {
    service,
    startsWithPrevious: Boolean(wish.startsWithPrevious),
    inBundle: wish.inBundle,
    resources: wish.resourceIds?.map((id) => [id]) ?? resourceChoices(tables, service, locationId),
    people: people
      .toSorted((a, b) => isPreferred(b) - isPreferred(a))
      .map((employeeId) => ({
        employeeId,
        segments: lengthenMain(
          wish.segments ?? offerOf(wish.level, { employeeId, locationId }).segments,
          wish.addOnsInSeconds,
        ),
      })),
  };
}

export type Plan = ReturnType<typeof planWish>;

/** With everybody who could do it, one after another. */
function* placesFor(day: Day, plan: Plan, startInSeconds: number, others: readonly Placed[]) {
  // The person who has just served the client continues, if they can.
  const last = others.at(-1)?.employeeId;
  const people = plan.people.toSorted(
    (a, b) => Number(b.employeeId === last) - Number(a.employeeId === last),
  );
  const { partsBefore = 0, sharesResources = false } = plan.inBundle ?? {};
  const usedBefore = others.slice(others.length - partsBefore).flatMap(({ resourceIds }) => resourceIds);
  const isUsed = (id: string) => usedBefore.includes(id);
  for (const person of people) {
    const item: Placed = { ...person, startInSeconds, resourceIds: [] };
    if (day.conflictsOf(plan.service, item, others).length) continue;
    for (const choices of plan.resources) {
      const free = choices
        .filter((id) => sharesResources || !isUsed(id))
        .toSorted((a, b) => Number(isUsed(b)) - Number(isUsed(a)))
        .find((id) => !item.resourceIds.includes(id) && day.isResourceFree(id, item, others));
      if (free) item.resourceIds.push(free);
    }
    if (item.resourceIds.length === plan.resources.length) yield item;
  }
}

function placeRest(
  day: Day,
  plans: readonly Plan[],
  end: number,
  others: readonly Placed[],
  placed: readonly Placed[],
): Placed[] | undefined {
  const plan = plans[placed.length];
  if (!plan) return [...placed];
  const start = (plan.startsWithPrevious ? placed.at(-1)?.startInSeconds : undefined) ?? end;
  if (start >= DAY) return undefined;
  for (const item of placesFor(day, plan, start, [...others, ...placed])) {
    const next = Math.max(end, start + lengthOf(item.segments));
    const all = placeRest(day, plans, next, others, [...placed, item]);
    // What is done at the same time may need this person, when somebody else can do this.
    if (all || !plans[placed.length + 1]?.startsWithPrevious) return all;
  }
  return undefined;
}

/** One client's services from a start on, or nothing when one of them doesn't fit. */
export const placeVisit = (
  day: Day,
  plans: readonly Plan[],
  start: number,
  others: readonly Placed[] = [],
): Placed[] | undefined => (day.hasTime(start) ? placeRest(day, plans, start, others, []) : undefined);

/** The visits of people who come together, one for each. They all begin at the same time. */
export function placeTogether(
  day: Day,
  visits: readonly (readonly Plan[])[],
  start: number,
): Placed[][] | undefined {
  const together: Placed[][] = [];
  for (const plans of visits) {
    const placed = placeVisit(day, plans, start, together.flat());
    if (!placed) return undefined;
    together.push(placed);
  }
  return together;
}

export const startsOfDay = (step: number) =>
  Array.from({ length: Math.ceil(DAY / step) }, (_, at) => at * step);
