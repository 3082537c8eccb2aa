/*
 * Serves a workspace's resources, the types they are grouped under and their availability by week
 * and by single day. Every mutation is built with `change`, which demands the right, runs the
 * given work and then publishes both tables. Deleting only marks a row, and the list helpers leave
 * marked rows out. Order is kept in `sortingId`, which moves rewrite from 0 upwards for the list
 * concerned.
 */
import { reachableRow } from '#sandbox/engines/access/sight.ts';
import { undeleted } from '#sandbox/http/sentFields.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Resource, ResourceType } from '#sandbox/model/catalog.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { RESOURCE_IS_BOOKED } from '#src/catalog/wire.ts';
import { resourcePreconditions, resourceTypePreconditions } from './preconditions.ts';
import {
  readName,
  readRanges,
  readWeek,
  releaseFromServices,
  saveResource,
  type SentDay,
  type SentResource,
  servicesUsing,
} from './saveResource.ts';

interface Wanted {
  resourceIds?: string[];
  locationIds?: string[];
  states?: string[];
}
interface SentType {
  name: string;
  icon: string;
  description?: string;
}
interface Id {
  id: string;
}
interface OneDay {
  resourceId: string;
  date: string;
}

/**
 * Pairs of a name and an icon, turned into objects for the query that suggests types.
 */
const SUGGESTED = [
  ['Treatment room', 'door'],
  ['Massage table', 'table-massage'],
  ['Styling chair', 'chair'],
  ['Barber chair', 'barber-chair'],
  ['Nail station', 'nail'],
  ['Sauna', 'steam'],
  ['Sunbed', 'sun-horizon'],
  ['Laser machine', 'lightning'],
].map(([name, icon]) => ({ name, icon }));

const bySortingId = (a: { sortingId: number }, b: { sortingId: number }) => a.sortingId - b.sortingId;
/**
 * An active resource has no state stored, which is why enabling one writes undefined.
 */
const stateOf = ({ state }: Resource) => state ?? 'ACTIVE';
/**
 * A missing list and an empty one both mean no filter.
 */
const allows = (list: string[] | undefined, value: string) => !list?.length || list.includes(value);

const typesOf = ({ tables, workspace }: Visit) =>
  tables.resourceTypes
    .where(({ businessId, isDeleted }) => businessId === workspace.id && !isDeleted)
    .toSorted(bySortingId);

/**
 * The default states are put in before `allows` is asked, since it would take an empty list to
 * mean any state and let deleted resources through. Those are returned only if `states` names
 * DELETED.
 */
const resourcesOf = ({ tables, workspace }: Visit, { resourceIds, locationIds, states }: Wanted = {}) =>
  tables.resources
    .where(
      (resource) =>
        resource.businessId === workspace.id &&
        allows(resourceIds, resource.id) &&
        allows(locationIds, resource.locationId) &&
        allows(states?.length ? states : ['ACTIVE', 'DISABLED'], stateOf(resource)),
    )
    .toSorted(bySortingId);

/** Every change here takes the same right. */
const change =
  <Input>(make: (input: Input, visit: Visit) => object | void) =>
  (_: unknown, { input }: { input: Input }, visit: Visit) => {
    // Comes before `make`, so nothing is written without the right.
    visit.demand('BUSINESS_SETTINGS');
    // Work that returns nothing is answered with a plain success.
    const answer = make(input, visit) ?? { success: true };
    // Reached only if `make` didn't throw, so a refused change isn't published. Both tables are
    // named whichever of them was changed.
    for (const table of ['resources', 'resourceTypes'] as const)
      visit.world.publish({ table, businessId: visit.workspace.id, ids: [] });
    return answer;
  };

/**
 * On an update the type itself is left out of the rows given to readName, so its own current name
 * isn't among them. On creation `id` is undefined and all types are passed.
 */
const readType = (visit: Visit, { name, icon, description }: SentType, id?: string) => ({
  name: readName(
    name,
    typesOf(visit).filter((type) => type.id !== id),
  ),
  icon,
  description,
});

/** All locations share one order, but a resource changes its type only where the person has access. */
function orderResources(visit: Visit, typeId: string, resources: readonly Id[]) {
  const { tables, own } = visit;
  own(tables.resourceTypes, typeId);
  // `map` passes every id through `own` before the loop writes anything, so an id refused there
  // stops the whole order. Each resource then gets its index as `sortingId`.
  for (const [sortingId, resource] of resources.map(({ id }) => own(tables.resources, id)).entries()) {
    // Only a resource coming from another type is released from its services and needs to be
    // within the person's reach; one that stays merely gets a new place.
    if (resource.typeId !== typeId)
      releaseFromServices(tables, reachableRow(visit, tables.resources, resource.id));
    tables.resources.change(resource.id, { typeId, sortingId });
  }
}

const orderTypes = ({ tables, own }: Visit, types: readonly Id[]) =>
  types.forEach(({ id }, sortingId) =>
    tables.resourceTypes.change(own(tables.resourceTypes, id).id, { sortingId }),
  );

/**
 * `position` counts in the list without the row: moving a to 1 in a, b, c gives b, a, c. The row
 * needn't be in the list, which is how a resource arrives from another type.
 */
const movedTo = (rows: readonly Id[], id: string, position: number) =>
  rows.filter((row) => row.id !== id).toSpliced(position, 0, { id });

/** Nobody would look for the appointments of a room that is gone, or at another location. */
function refuseWhileBooked(visit: Visit, id: string) {
  // The first blocking precondition is enough to refuse, and its count goes into the answer.
  const booked = resourcePreconditions(visit, id).find(({ isBlocking }) => isBlocking);
  if (booked) throw refusedForm([{ code: RESOURCE_IS_BOOKED, meta: { count: booked.count } }], 409);
}

const setState = (state: 'DISABLED' | undefined) =>
  change(({ resourceIds }: { resourceIds: string[] }, visit) => {
    const { resources } = visit.tables;
    // All ids are resolved before the first change. Deleted resources are passed over without an
    // error, so enabling can't bring one back.
    for (const resource of resourceIds.map((id) => reachableRow(visit, resources, id)))
      if (resource.state !== 'DELETED') resources.change(resource.id, { state });
  });

export default {
  Query: {
    // The filter is put on each type because the `resources` resolver below sees only its parent
    // row, not the arguments of this query.
    Resources_resourceTypes: (_, { input }: { input?: Wanted }, visit) =>
      typesOf(visit).map((type) => ({ ...type, wanted: input ?? undefined })),
    Resources_resources: (_, { input }: { input: Wanted }, visit) => resourcesOf(visit, input),
    Resources_resourceAvailability: (_, { resourceId }: { resourceId: string }, { tables, own }) => ({
      week: own(tables.resources, resourceId).week?.map((ranges) => ({
        timeRanges: ranges.map(({ start, end }) => ({ startTime: start, endTime: end })),
      })),
    }),
    resourcePreconditions: (_, { input }: { input: Id }, visit) => resourcePreconditions(visit, input.id),
    resourceTypePreconditions: (_, { input }: { input: Id }, visit) =>
      resourceTypePreconditions(visit, input.id),
    Resources_suggestedResourceTypes: (_, _args, visit) => visit.admit() && SUGGESTED,
  },
  Resources_ResourceType: {
    description: ({ description }: ResourceType) => description ?? '',
    // Uses the filter attached by the types query. A type that came from elsewhere has none and
    // gets all its active and disabled resources.
    resources: ({ id, wanted }: ResourceType & { wanted?: Wanted }, _args, visit) =>
      resourcesOf(visit, wanted).filter(({ typeId }) => typeId === id),
  },
  Resources_Resource: {
    state: stateOf,
    description: ({ description }: Resource) => description ?? '',
    // A resource with no capacity stored takes one.
    capacityAmount: ({ capacity }: Resource) => capacity ?? 1,
    linkedResourceIds: ({ linkedResourceIds }: Resource) => linkedResourceIds ?? [],
    resourceType: ({ typeId }: Resource, _args, { tables }) => tables.resourceTypes.need(typeId),
    serviceIds: (resource: Resource, _args, { tables }) =>
      servicesUsing(tables, resource).map(({ id }) => id),
  },
  Mutation: {
    Resources_createResourceType: change((input: SentType, visit) => {
      const { resourceTypes } = visit.tables;
      const { id: businessId } = visit.workspace;
      // The size counts deleted types too, as their rows stay in the table: with 8 rows the new
      // type gets 9.
      const fields = { ...readType(visit, input), businessId, sortingId: resourceTypes.size + 1 };
      return { resourceType: resourceTypes.add({ ...fields, id: resourceTypes.newId(businessId) }) };
    }),
    Resources_updateResourceType: change((input: SentType & Id, visit) => {
      const { id } = undeleted(visit.own(visit.tables.resourceTypes, input.id));
      return { resourceType: visit.tables.resourceTypes.change(id, readType(visit, input, id)) };
    }),
    Resources_deleteResourceType: change((input: Id, visit) => {
      const { id } = visit.own(visit.tables.resourceTypes, input.id);
      // Called without a filter, resourcesOf leaves out deleted resources, so they don't hold a
      // type back, while disabled ones do.
      if (resourcesOf(visit).some(({ typeId }) => typeId === id))
        throw new Refusal(409, 'This category still has resources.');
      // The row stays, so deleted resources that still carry this typeId can resolve their type.
      return { resourceType: visit.tables.resourceTypes.change(id, { isDeleted: true }) };
    }),

    Resources_createResource: change((input: SentResource, visit) => ({
      resource: saveResource(visit, input),
    })),
    Resources_updateResource: change((input: SentResource & Id, visit) => {
      const before = reachableRow(visit, visit.tables.resources, input.id);
      if (before.state === 'DELETED') throw new Refusal(404, 'This has been deleted.');
      // Bookings matter only when the location changes; other edits go through while appointments
      // exist.
      if (input.locationId !== before.locationId) refuseWhileBooked(visit, before.id);
      return { resource: saveResource(visit, input, before) };
    }),
    Resources_deleteResource: change(({ id }: Id, visit) => {
      const { tables } = visit;
      const resource = reachableRow(visit, tables.resources, id);
      // Has to come before the release: a refusal afterwards would leave the resource in place but
      // already taken from its services.
      refuseWhileBooked(visit, id);
      releaseFromServices(tables, resource);
      return { resource: tables.resources.change(id, { state: 'DELETED' }) };
    }),
    Resources_enableResources: setState(undefined),
    Resources_disableResources: setState('DISABLED'),

    Resources_moveResource: change((input: Id & { resourceTypeId: string; position: number }, visit) => {
      // The neighbours are all active and disabled resources of the target type, at every
      // location, so `position` counts across locations. If the resource comes from another type,
      // orderResources also changes its type.
      const ofType = resourcesOf(visit).filter(({ typeId }) => typeId === input.resourceTypeId);
      orderResources(visit, input.resourceTypeId, movedTo(ofType, input.id, input.position));
    }),
    Resources_moveResourceType: change(({ id, position }: Id & { position: number }, visit) =>
      orderTypes(visit, movedTo(typesOf(visit), id, position)),
    ),
    Resources_reorderResourceTypes: change(
      (input: { resourceTypes: (Id & { resources: Id[] })[] }, visit) => {
        // Types are ordered first, then the resources within each. A resource listed under a type
        // other than its own moves there.
        orderTypes(visit, input.resourceTypes);
        for (const { id, resources } of input.resourceTypes) orderResources(visit, id, resources);
      },
    ),

    Resources_updateResourceAvailability: change((input: { resourceId: string; week?: SentDay[] }, visit) => {
      const { id } = reachableRow(visit, visit.tables.resources, input.resourceId);
      // Replaces the whole week rather than merging single days into it.
      visit.tables.resources.change(id, { week: readWeek(input.week) });
    }),
    Resources_setResourceAvailabilityOverride: change((input: OneDay & SentDay, visit) => {
      // The other days are kept by the spread, and an override already stored for this day is
      // replaced. The key is the parsed day turned back into text, so it has one form however the
      // date was sent.
      const { id, ownDays } = reachableRow(visit, visit.tables.resources, input.resourceId);
      visit.tables.resources.change(id, {
        ownDays: { ...ownDays, [readDay(input.date).toString()]: readRanges(input) },
      });
    }),
    Resources_deleteResourceAvailabilityOverride: change(({ resourceId, date }: OneDay, visit) => {
      const { ownDays } = reachableRow(visit, visit.tables.resources, resourceId);
      // A date without an override leaves the remaining days as they were, and a resource that
      // never had any ends up with an empty object.
      const others = Object.entries(ownDays ?? {}).filter(([day]) => day !== date);
      visit.tables.resources.change(resourceId, { ownDays: Object.fromEntries(others) });
    }),
  },
} satisfies Resolvers;
