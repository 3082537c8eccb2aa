/*
 * Converts between resource ids, selections and the text shown for them. A selection can name a
 * resource, leave it open with an empty id, or decline one with `NO_RESOURCE_ID`, and the
 * functions here have to keep these three cases apart. Names and states come from a dictionary by
 * id, which may lack an entry.
 */
import { n__, __ } from '#src/appointments/texts.ts';
import { getResourcesDict } from '#src/catalog/shared/locationResources.ts';
import { NO_RESOURCE_ID, resourceIdOrNothing } from './appointmentInputs.ts';
import type { BookingItem, ResourceSelection } from './BookingItem.ts';

type Resources = Readonly<Record<string, { name: string; state?: string } | undefined>>;
type Selections = readonly ResourceSelection[] | null | undefined;
type MaybeId = string | null | undefined;

/**
 * A room that isn't required gives null even if ids are present; otherwise the calendar's override
 * goes before the booking's own room.
 */
export const resolveBookingRoomId = (room: {
  isRoomRequired: boolean;
  calendarOverridesRoomId?: MaybeId;
  bookingRoomId?: MaybeId;
}) => (room.isRoomRequired ? (room.calendarOverridesRoomId ?? room.bookingRoomId ?? null) : null);

/**
 * No ids give undefined, not an empty list. A resource that isn't in the dictionary gets a null
 * name.
 */
export const toResourceSelections = (
  ids: readonly string[] | null | undefined,
  resources: Resources,
): ResourceSelection[] | undefined =>
  ids?.length
    ? ids.map((id) => ({
        requirementId: null,
        resourceTypeId: '',
        resourceId: id,
        resourceName: resources[id]?.name ?? null,
      }))
    : undefined;

export function getResourceIdsFromSelections(selections: Selections): string[] | undefined {
  // Open selections are dropped, but `NO_RESOURCE_ID` stays in, so use `realResourceIds` where
  // only actual resources may count.
  const ids = selections?.flatMap(({ resourceId }) => resourceId || []);
  return ids?.length ? ids : undefined;
}

/** The resource selections for a stored booking. */
export function mapResourcesToRequirementRows(booked: readonly { id: string }[]): ResourceSelection[] {
  if (!booked.length) return [];
  const resources = getResourcesDict();
  // A resource that is no longer in the dictionary still gets a row, with its id in place of the
  // name.
  return booked.map(({ id }) => ({
    requirementId: null,
    resourceTypeId: resources[id]?.resourceType?.id ?? '',
    resourceTypeName: resources[id]?.resourceType?.name,
    resourceId: id,
    resourceName: resources[id]?.name ?? id,
  }));
}

type WithResources = Pick<BookingItem, 'resourceId' | 'resourceSelections'>;

/** The ids of actual resources without duplicates; "no resource" and "any" don't count. */
export function realResourceIds({ resourceId, resourceSelections }: WithResources): string[] {
  const named = [resourceId, ...(getResourceIdsFromSelections(resourceSelections) ?? [])];
  return [...new Set(named.flatMap((id) => resourceIdOrNothing(id) ?? []))];
}

/** Keeps an item's two resource fields consistent. */
export const withSelections = (
  resourceSelections: readonly ResourceSelection[] | undefined,
): WithResources => ({
  resourceSelections,
  resourceId: resourceSelections?.find(({ resourceId }) => resourceId)?.resourceId ?? null,
});

/**
 * Either field can carry the refusal, so the item's own id is checked along with the selections.
 */
export const hasDeclinedResource = ({ resourceId, resourceSelections = [] }: WithResources) =>
  [{ resourceId }, ...resourceSelections].some((chosen) => chosen.resourceId === NO_RESOURCE_ID);

interface PackageWithRooms<Room> {
  package?: { items?: readonly { servicePricingLevel?: { rooms?: readonly Room[] } | null }[] } | null;
}

/** The rooms that every service of a bundle can use. */
export function getPackageRooms<Room extends { id: string }>(entry: PackageWithRooms<Room>): Room[] {
  // A service without rooms counts as an empty list, which leaves no common room at all. With
  // rooms A and B for one service and B and C for the next, only B remains. The order is that of
  // the first service.
  const [first = [], ...others] =
    entry.package?.items?.map((item) => item.servicePricingLevel?.rooms ?? []) ?? [];
  return first.filter(({ id }) => others.every((rooms) => rooms.some((room) => room.id === id)));
}

export const countDeletedResources = (resourceId: MaybeId, selections: Selections, resources: Resources) =>
  realResourceIds({ resourceId, resourceSelections: selections ?? [] }).filter(
    (id) => resources[id]?.state === 'DELETED',
  ).length;

interface Labelled extends WithResources {
  resourcesDict: Resources;
  resourceName?: string | null;
  showsTypeNames?: boolean;
}

/** The text about resources on an item's card, if any. */
export function getBookingItemResourceLabels({
  resourceSelections: selections = [],
  resourcesDict,
  resourceId,
  resourceName,
  showsTypeNames = false,
}: Labelled): string[] {
  // The dictionary's current name goes before the one stored with the item; a declined resource
  // has no name.
  const nameOf = (id: MaybeId, given: MaybeId) => {
    const name = id === NO_RESOURCE_ID ? undefined : (resourcesDict[id ?? '']?.name ?? given);
    return name ? [name] : [];
  };
  if (!selections.length) return nameOf(resourceId, resourceName);
  // An open selection counts only if type names are shown and it has one. Declined selections
  // don't count, so one named room beside a declined one is still called by its name.
  const counted = selections.filter(
    (selection) =>
      resourceIdOrNothing(selection.resourceId) ??
      (showsTypeNames && selection.resourceId !== NO_RESOURCE_ID && selection.resourceTypeName),
  );
  const [only] = counted;
  if (!only) return [];
  if (counted.length > 1) return [n__('%{count} resource', '%{count} resources', counted.length)];
  if (only.resourceId) return nameOf(only.resourceId, only.resourceName);
  // A selection without an id got this far only because it has a type name, hence the assertion.
  return [__('Any %{resourceTypeName}', { resourceTypeName: only.resourceTypeName! })];
}
