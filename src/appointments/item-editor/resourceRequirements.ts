/*
 * Works out which resources a booking item needs and holds, and fills the needs with free
 * resources. resourceRowsOf matches the item's resources to the service's requirements; the fields
 * get these rows through useResourceRows, and automatic assignment uses them too. Assignment is
 * driven by the conflicts store: new answers trigger a pass, which updates at most one item and
 * leaves the rest to later passes. Items whose resources a person has chosen are left alone.
 */
import { useEffect, useEffectEvent } from 'react';
import { scheduleConflictsStore } from '#src/appointments/availability/scheduleConflictsStore.ts';
import { NO_RESOURCE_ID } from '#src/appointments/booking-items/appointmentInputs.ts';
import { appointments_serviceResourceRequirements } from '#src/appointments/booking-items/bookedTerms.graphql.ts';
import type { BookingItem, ResourceSelection } from '#src/appointments/booking-items/BookingItem.ts';
import { realResourceIds, withSelections } from '#src/appointments/booking-items/itemResources.ts';
import { getLevel, useHasLeftMenu } from '#src/appointments/booking-items/menu.ts';
import {
  appointmentChangeLogStore,
  BOOKING_ITEM_CHANGE_TRIGGERS,
} from '#src/appointments/edit-drawer/appointmentChangeLogStore.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import type { ResourceRequirement } from '#src/catalog/shared/catalogTerms.ts';
import { useResourcesList } from '#src/catalog/shared/locationResources.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';

type Resource = ReturnType<typeof useResourcesList>[number];

interface ResourceRow {
  selection: ResourceSelection;
  /** The resources that meet the requirement. */
  choices: readonly Resource[];
}

/** A row for each resource that the service needs here, and one for each that the item has besides. */
function resourceRowsOf(
  item: BookingItem,
  locationId: string,
  resources: readonly Resource[],
  needs: readonly ResourceRequirement[] = getLevel(item.servicePricingLevelId)?.resourceRequirements ?? [],
): ResourceRow[] {
  // Holds the item's resources that no row has claimed yet. Whatever is left after the
  // requirements becomes a row of its own.
  const spare = new Set(realResourceIds(item));
  // An empty row means "No resource" once a person has chosen. Before that it is null, which lets
  // the field show its placeholder.
  const unfilled = item.areResourcesChosen ? NO_RESOURCE_ID : null;
  const rows = needs
    .filter((need) => need.locationId === locationId)
    .map(({ id: requirementId, resourceIds, resourceTypeId, resourceTypeName }): ResourceRow => {
      // A requirement that lists resources accepts just those; with an empty list, any resource of
      // its type will do.
      const choices = resources.filter(({ id, resourceType }) =>
        resourceIds.length ? resourceIds.includes(id) : resourceType?.id === resourceTypeId,
      );
      // delete() returns true only if the id was still there, so this finds a match and claims it
      // in one step. If the item holds A and B and two requirements accept both in that order, the
      // first row gets A and the second B.
      const chosen = choices.find(({ id }) => spare.delete(id));
      const selection = { requirementId, resourceTypeId, resourceTypeName };
      return {
        choices,
        selection: { ...selection, resourceId: chosen?.id ?? unfilled, resourceName: chosen?.name ?? null },
      };
    });
  const others = [...spare].map((resourceId) => {
    // The name is taken from the item's stored selection, so it doesn't depend on the resource
    // still being in the location's list.
    const resourceName =
      item.resourceSelections?.find((one) => one.resourceId === resourceId)?.resourceName ?? null;
    return {
      choices: resources,
      selection: { requirementId: null, resourceTypeId: '', resourceId, resourceName },
    };
  });
  return [...rows, ...others];
}

export function useResourceRows(item: BookingItem) {
  const { locationId } = useAppointmentDrawer();
  const hasLeftMenu = useHasLeftMenu(item.servicePricingLevelId);
  const [{ data }] = useGatewayQuery({
    query: appointments_serviceResourceRequirements,
    variables: { id: item.serviceId ?? '' },
    pause: !hasLeftMenu,
  });
  // Undefined makes resourceRowsOf use its default, the requirements in the menu. That applies to
  // services on the menu, and to one that has left it until its query has data.
  const needs = hasLeftMenu ? data?.service?.serviceResourceRequirements : undefined;
  return resourceRowsOf(item, locationId, useResourcesList(locationId), needs);
}

const assign = appointmentChangeLogStore.updateBookingItem({
  operationType: 'updateSingle:resourcesWereAssigned',
  triggerComponent: `BookingDrawer:${BOOKING_ITEM_CHANGE_TRIGGERS.assignAvailableResources}`,
});

/** Assigns free resources to the items that need them, unless a person has chosen some. */
export function useAssignAvailableResources() {
  const { appointmentDetails, locationId } = useAppointmentDrawer();
  const resources = useResourcesList(locationId);
  const answers = scheduleConflictsStore(({ items }) => items);

  // As an effect event this sees the latest items and location without making them dependencies,
  // so an edit to an item doesn't start a pass by itself.
  const assignNext = useEffectEvent(() => {
    for (const item of appointmentDetails.bookingItems) {
      const free = scheduleConflictsStore.getState().items[item.key]?.availableResourceIds;
      // No answer yet means there is nothing to go by. An empty list is an answer and doesn't skip
      // the item.
      if (!free || item.areResourcesChosen) continue;
      // Starts with what the item already holds, so the search for a free resource doesn't give
      // one to two of its rows.
      const used = new Set(realResourceIds(item));
      const rows = resourceRowsOf(item, locationId, resources);
      const selections = rows.map(({ selection, choices }) => {
        // A resource that is still free stays. Returning the same object matters, as the identity
        // check below takes a new object for a change.
        if (free.includes(selection.resourceId ?? '')) return selection;
        // Take choices A, B and C. If A is held but only B and C are free, the row moves to B. If
        // none is free, a row that holds A keeps it, while an empty row gets A although it is
        // taken.
        const found =
          choices.find(({ id }) => free.includes(id) && !used.has(id)) ??
          (selection.resourceId ? undefined : choices[0]);
        if (found) used.add(found.id);
        return found ? { ...selection, resourceId: found.id, resourceName: found.name } : selection;
      });
      // Assigns one item at a time, so that the next one no longer gets the same resource.
      if (selections.some((selection, at) => selection !== rows[at]!.selection))
        return assign(item.key, withSelections(selections));
    }
    return undefined;
  });
  useEffect(() => assignNext(), [answers, resources]);
}
