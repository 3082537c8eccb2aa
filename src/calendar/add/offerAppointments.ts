/*
 * Registers the ways to book an appointment: two entries for "Add" and one quick action for a
 * slot. It happens on import, so the offers exist once this module has been loaded.
 */
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { APPOINTMENT_DRAWER_PATHS, NEW_GROUP_ID } from '#src/appointments/paths.ts';
import {
  addItems,
  type CalendarSlot,
  openOfferedDrawer,
  slotQuery,
  slotQuickActions,
} from '#src/calendar/shared/calendarOffers.ts';
import { __ } from '#src/calendar/texts.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { CalendarAddFilledIcon } from '#src/design-icons/CalendarAddFilledIcon.tsx';
import { CalendarAddIcon } from '#src/design-icons/CalendarAddIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';

const newAppointment = {
  order: 10,
  icon: CalendarAddIcon,
  filledIcon: CalendarAddFilledIcon,
  // A function, so that the permissions are read when the offer is checked and not when it is
  // registered.
  isOffered: () => Boolean(getCurrentWorkspacePermissions().can_book_appointments),
  onAction: (slot: CalendarSlot) => openOfferedDrawer(APPOINTMENT_DRAWER_PATHS.NEW, slotQuery(slot)),
};

addItems.register({
  ...newAppointment,
  id: 'add-appointment',
  label: () => __('Appointment'),
  // "Add" has no slot yet and passes a function that finds one. The quick action below is given
  // its slot directly.
  onAction: async (findSlot) => newAppointment.onAction(await findSlot()),
});
addItems.register({
  id: 'add-group-appointment',
  order: 15,
  icon: UsersIcon,
  label: () => __('Group appointment'),
  isOffered: newAppointment.isOffered,
  // Opens with the id for a new group and leaves `findSlot` uncalled, so no slot is passed on.
  onAction: () => openOfferedDrawer(fillPattern(APPOINTMENT_DRAWER_PATHS.GROUP, { groupId: NEW_GROUP_ID })),
});
slotQuickActions.register({ ...newAppointment, id: 'quick-appointment', label: () => __('Add appointment') });
