import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { roomsOf } from '#sandbox/engines/menu/menuOnWire.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Resource, Service } from '#sandbox/model/catalog.ts';
import type { TimeRange } from '#sandbox/model/shifts.ts';
import { fold } from '#sandbox/world/List.ts';
import type { Tables } from '#sandbox/world/tables.ts';

export interface SentDay {
  timeRanges: { startTime: string; endTime: string }[];
}

export interface SentResource {
  name: string;
  description: string;
  locationId: string;
  resourceTypeId: string;
  color: string;
  capacityAmount: number;
  linkedResourceIds: string[];
  serviceIds: string[];
  week?: SentDay[] | null;
}

const TIME = /^([01]\d|2[0-3]):[0-5]\d:[0-5]\d$/;

export function readRanges({ timeRanges }: SentDay): TimeRange[] {
  const ranges = timeRanges
    .map(({ startTime: start, endTime: end }) => ({ start, end }))
    .toSorted((a, b) => a.start.localeCompare(b.start));
  const isSound = ({ start, end }: TimeRange, index: number) =>
    TIME.test(start) && TIME.test(end) && start < end && start >= (ranges[index - 1]?.end ?? '');
  if (!ranges.every(isSound))
    throw new Refusal(422, 'Each time range has to end after it starts, and time ranges can’t overlap.');
  return ranges;
}

export function readWeek(week: SentDay[] | null | undefined) {
  if (week && week.length !== 7) throw new Refusal(422, 'Enter the times for all seven days.');
  return week?.map(readRanges);
}

export function readName(sent: string, others: readonly { name: string }[]) {
  const name = sent.trim();
  if (!name) throw new Refusal(422, 'Enter a name.');
  if (others.some((other) => fold(other.name) === fold(name)))
    throw new Refusal(409, `“${name}” already exists.`, { code: 'DUPLICATE_NAME' });
  return name;
}

export const servicesUsing = (tables: Tables, { id, businessId }: Resource) =>
  tables.servicesOf(businessId).filter((service) => roomsOf(tables, service).some((room) => room.id === id));

/** A service that is left without any resource of a type no longer needs one. */
function setUse(tables: Tables, service: Service, { id, locationId, typeId }: Resource, isUsed: boolean) {
  const others = roomsOf(tables, service)
    .filter((room) => room.id !== id && room.locationId === locationId && room.typeId === typeId)
    .map((room) => room.id);
  const resourceIds = isUsed ? [...others, id] : others;
  const resourceNeeds = [
    ...service.resourceNeeds.filter(
      (need) => need.locationId !== locationId || need.resourceTypeId !== typeId,
    ),
    ...(resourceIds.length ? [{ locationId, resourceTypeId: typeId, resourceIds }] : []),
  ];
  tables.services.change(service.id, { resourceNeeds });
}

function linkBothWays(tables: Tables, { id, businessId }: Resource, linkedIds: readonly string[]) {
  for (const other of tables.resources.where((room) => room.businessId === businessId && room.id !== id)) {
    const rest = (other.linkedResourceIds ?? []).filter((linked) => linked !== id);
    tables.resources.change(other.id, {
      linkedResourceIds: linkedIds.includes(other.id) ? [...rest, id] : rest,
    });
  }
}

/** Call it before the resource is deleted or moved. Services that take any resource of its type continue to do so. */
export function releaseFromServices(tables: Tables, resource: Resource) {
  for (const service of servicesUsing(tables, resource))
    if (service.resourceNeeds.some(({ resourceIds }) => resourceIds.includes(resource.id)))
      setUse(tables, service, resource, false);
}

export function saveResource(visit: Visit, sent: SentResource, before?: Resource) {
  const { tables, workspace, own } = visit;
  const locationId = visibleLocation(visit, sent.locationId).id;
  const typeId = own(tables.resourceTypes, sent.resourceTypeId).id;
  const neighbours = tables.resources.where(
    (room) => room.locationId === locationId && room.state !== 'DELETED' && room.id !== before?.id,
  );
  if (sent.capacityAmount < 1) throw new Refusal(422, 'A resource needs a capacity of at least 1.');
  const fields = {
    locationId,
    typeId,
    name: readName(sent.name, neighbours),
    description: sent.description,
    color: sent.color,
    capacity: sent.capacityAmount,
    linkedResourceIds: sent.linkedResourceIds.filter((id) => neighbours.some((room) => room.id === id)),
    week: readWeek(sent.week),
  };
  const wanted = new Set(sent.serviceIds.map((id) => own(tables.services, id).id));

  const hasStayed = before?.locationId === locationId && before.typeId === typeId;
  if (before && !hasStayed) releaseFromServices(tables, before);
  const id = before?.id ?? tables.resources.newId(workspace.id);
  const resource = before
    ? tables.resources.change(id, fields)
    : tables.resources.add({ ...fields, id, businessId: workspace.id, sortingId: tables.resources.size + 1 });

  linkBothWays(tables, resource, fields.linkedResourceIds);
  const using = new Set(servicesUsing(tables, resource).map((service) => service.id));
  for (const service of tables.servicesOf(workspace.id)) {
    const isWanted = wanted.has(service.id);
    // A service that takes any resource of the type takes a new one, too, though the form didn't name it.
    if (isWanted !== using.has(service.id) && (isWanted || hasStayed))
      setUse(tables, service, resource, isWanted);
  }
  return resource;
}
