/*
 * Rewrites a list of booking items for a picked slot. Each item is changed by its key in a running
 * copy, and the finished list then gets the slot's start, so the slot must have one.
 */
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { changeItem, startItemsAt } from '#src/appointments/booking-items/itemChanges.ts';
import {
  realResourceIds,
  toResourceSelections,
  withSelections,
} from '#src/appointments/booking-items/itemResources.ts';
import { changesForEmployee, type Member } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { getResourcesDict } from '#src/catalog/shared/locationResources.ts';
import type { PickedSlot } from './AppointmentDrawerContext.ts';

export const inResource = (resourceId: string): Partial<BookingItem> => ({
  ...withSelections(toResourceSelections([resourceId], getResourcesDict())),
  areResourcesChosen: true,
});

/** All services of the first one's team member move to the pressed column. Rooms of another location are dropped. */
export function moveToSlot(
  items: readonly BookingItem[],
  slot: PickedSlot,
  member: Member,
  locationId: string,
) {
  const resources = getResourcesDict();
  let moved = items;
  // Reads the untouched list while the changes gather in moved, so the comparison with the first
  // item's team member still holds after that item has changed.
  for (const [index, item] of items.entries()) {
    const losesRooms = realResourceIds(item).some(
      (id) => resources[id] && resources[id].locationId !== locationId,
    );
    // Later spreads win: the first item may lose its rooms and still get the pressed one.
    moved = changeItem(moved, item.key, {
      ...(member && item.employeeId === items[0]!.employeeId && changesForEmployee(item, member, locationId)),
      ...(losesRooms && { ...withSelections(undefined), areResourcesChosen: false }),
      ...(slot.resourceId && index === 0 && inResource(slot.resourceId)),
    });
  }
  return startItemsAt(moved, slot.startInSeconds!);
}
