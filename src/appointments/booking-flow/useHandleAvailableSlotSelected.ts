/*
 * Turns a chosen free time into changes to the drawer. The returned function takes the items as
 * they were asked about, pairs each with its offer, and builds new items with a start and, where
 * still open, a team member and resources. It then sets the day and hands over the new items as
 * the whole list, so adjustments already made in `asked` are kept too.
 */
import { useSelector } from 'react-redux';
import type { Slot } from '#src/appointments/availability/availableSlots.ts';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import {
  hasDeclinedResource,
  toResourceSelections,
  withSelections,
} from '#src/appointments/booking-items/itemResources.ts';
import { changesForEmployee } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { appointmentChangeLogStore } from '#src/appointments/edit-drawer/appointmentChangeLogStore.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { getResourcesDict } from '#src/catalog/shared/locationResources.ts';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';

/** Copies the times, team members and resources of a free time to the items. */
export function useHandleAvailableSlotSelected() {
  const { locationId, changeDetails } = useAppointmentDrawer();
  const team = useSelector(employeeSelectors.getEmployeeDict);

  return (startDate: string, slot: Slot, asked: readonly BookingItem[]) => {
    const offered = slot.attendees?.[0]?.offerItems ?? [];
    // Positions count from 1, so the item at index 0 takes the offer at position 1. `asked` must
    // therefore keep the order it had in the query.
    const placed = asked.map((item, index) => {
      const { startTime, itemDetails } = offered.find(
        ({ offerItemPosition }) => offerItemPosition === index + 1,
      )!;
      const { employeeId, resourceIds } = itemDetails;
      // Later spreads win over the item. An offered team member fills a gap but doesn't replace
      // one already set, and offered resources are skipped for an item that declined them.
      return {
        ...item,
        ...(employeeId && !item.employeeId && changesForEmployee(item, team[employeeId] ?? null, locationId)),
        ...(resourceIds.length > 0 &&
          !hasDeclinedResource(item) &&
          withSelections(toResourceSelections(resourceIds, getResourcesDict()))),
        startInSeconds: hmsToSeconds(startTime),
      };
    });
    changeDetails({ startDate });
    appointmentChangeLogStore.changeBookingItems(
      {
        operationType: 'updateAll:slotWasSelected',
        triggerComponent: 'FindTime:useHandleAvailableSlotSelected',
      },
      () => placed,
    );
  };
}
