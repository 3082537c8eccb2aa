/*
 * Offers a new appointment in two places on the calendar: among the add items and among the quick
 * actions of a slot. Both entries spread one shared definition and differ in id and label.
 */
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import {
  addItems,
  type CalendarSlot,
  openOfferedDrawer,
  slotQuery,
  slotQuickActions,
} from '#src/calendar/shared/calendarOffers.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { CalendarAddFilledIcon } from '#src/design-icons/CalendarAddFilledIcon.tsx';
import { CalendarAddIcon } from '#src/design-icons/CalendarAddIcon.tsx';
import { APPOINTMENT_DRAWER_PATHS } from './shared/appointmentDrawerPaths.ts';
import { __ } from './shared/texts.ts';

const newAppointment = {
  order: 10,
  icon: CalendarAddIcon,
  filledIcon: CalendarAddFilledIcon,
  // A function, so the route and the permission are looked up when it is called and not at import,
  // when the route may not be registered yet.
  isOffered: () =>
    moduleRegistry.hasRoute(APPOINTMENT_DRAWER_PATHS.NEW) &&
    Boolean(getCurrentWorkspacePermissions().can_book_appointments),
  onAction: (slot: CalendarSlot) => openOfferedDrawer(APPOINTMENT_DRAWER_PATHS.NEW, slotQuery(slot)),
};

addItems.register({ ...newAppointment, id: 'add-appointment', label: () => __('Appointment') });
slotQuickActions.register({ ...newAppointment, id: 'quick-appointment', label: () => __('Add appointment') });
