import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { changeItem, startItemsAt } from '#src/appointments/booking-items/itemChanges.ts';
import {
  realResourceIds,
  toResourceSelections,
  withSelections,
} from '#src/appointments/booking-items/itemResources.ts';
import { changesForEmployee, type Member } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { getResourcesDict } from '#src/calendar/shared/locationResources.ts';
import type { PickedSlot } from './AppointmentDrawerContext.ts';

export const inResource = (resourceId: string): Partial<BookingItem> => ({
  ...withSelections(toResourceSelections([resourceId], getResourcesDict())),
  areResourcesChosen: true,
});

/** The services of whoever has the first one go to the column that was pressed. Rooms stay at their location. */
export function moveToSlot(
  items: readonly BookingItem[],
  slot: PickedSlot,
  member: Member,
  locationId: string,
) {
  const resources = getResourcesDict();
  let moved = items;
  for (const [index, item] of items.entries()) {
    const losesRooms = realResourceIds(item).some(
      (id) => resources[id] && resources[id].locationId !== locationId,
    );
    moved = changeItem(moved, item.key, {
      ...(member && item.employeeId === items[0]!.employeeId && changesForEmployee(item, member, locationId)),
      ...(losesRooms && { ...withSelections(undefined), areResourcesChosen: false }),
      ...(slot.resourceId && index === 0 && inResource(slot.resourceId)),
    });
  }
  return startItemsAt(moved, slot.startInSeconds!);
}
