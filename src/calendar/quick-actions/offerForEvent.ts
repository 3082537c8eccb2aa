/*
 * Registers the quick actions for a booking and opens them for a box on the grid. Registration
 * happens once, as the module loads, while isOffered and the labels are functions that read
 * permissions and stores when called. offerForEvent collects the actions that apply to the event
 * and passes them to the quick actions store with the rectangle to mark. Every action here is for
 * bookings only, so other events have a menu only if something else registers for them.
 */
import type { MouseEvent } from 'react';
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { checkoutUrlOf } from '#src/appointments/shared/checkoutUrlOf.ts';
import { setAppointmentStatus } from '#src/appointments/shared/setAppointmentStatus.ts';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { dragPermissionStore } from '#src/calendar/drag/dragPermissionStore.ts';
import { clientName } from '#src/calendar/event-box/bookingName.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { canOpenNewAppointment } from '#src/calendar/picking/newAppointment.ts';
import { isDraggable } from '#src/calendar/rules/dragRules.ts';
import { canBeCheckedOut, hasDraftSale } from '#src/calendar/rules/salePayment.ts';
import { eventQuickActions } from '#src/calendar/shared/calendarOffers.ts';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import { __ } from '#src/calendar/texts.ts';
import { CALENDAR_ACTION } from '#src/calendar/wire.ts';
import { businessToday } from '#src/core/entities/today.ts';
import { navigateTo, navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { bookingStatusLabels } from '#src/core/vocabulary/bookingStatusLabels.ts';
import type { BookingStatus } from '#src/core/wire.ts';
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { CalendarRefreshIcon } from '#src/design-icons/CalendarRefreshIcon.tsx';
import { CartIcon } from '#src/design-icons/CartIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { DoorIcon } from '#src/design-icons/DoorIcon.tsx';
import { PlayCircleIcon } from '#src/design-icons/PlayCircleIcon.tsx';
import { appointmentStatusLabelListStore } from '#src/settings/shared/statusLabels.ts';
import { openQuickActions, toQuickActions } from './quickActionsStore.ts';

/** Somebody who comes in without having confirmed has arrived all the same. */
const NEXT_STATUSES: Partial<Record<BookingStatus, readonly BookingStatus[]>> = {
  UNCONFIRMED: ['CONFIRMED', 'ARRIVED'],
  CONFIRMED: ['ARRIVED'],
  ARRIVED: ['STARTED'],
};

/**
 * Undefined if the list has no label for the status, or hasn't got it yet. The status actions are
 * then not offered, which is what lets onAction rely on a label.
 */
const labelOf = (status: BookingStatus) =>
  appointmentStatusLabelListStore
    .getState()
    .appointmentStatusLabels.find(({ systemStatus }) => systemStatus === status);

const STATUS_ACTIONS = [
  ['CONFIRMED', CheckIcon],
  ['ARRIVED', DoorIcon],
  ['STARTED', PlayCircleIcon],
] as const;

// The three share one order value, below those of checkout, rescheduling and rebooking.
for (const [status, icon] of STATUS_ACTIONS)
  eventQuickActions.register({
    id: `quick-${status.toLowerCase()}`,
    order: 0,
    label: () => bookingStatusLabels(status).short,
    icon,
    // A booking can be confirmed ahead of its day, but nobody can arrive or start before it. So an
    // unconfirmed booking for tomorrow offers only confirming, while today it offers confirming
    // and arriving. The days are compared as text, so both must be written in the same sortable
    // form.
    isOffered: (event) =>
      event.type === 'booking' &&
      Boolean(getCurrentWorkspacePermissions().can_book_appointments && labelOf(status)) &&
      (status === 'CONFIRMED' || event.dayKey <= businessToday().toString()) &&
      Boolean(NEXT_STATUSES[event.status]?.includes(status)),
    // The request takes the id of the business's label, not the system status. The type check is
    // repeated because TypeScript doesn't carry it over from isOffered.
    onAction: (event) =>
      event.type === 'booking' &&
      setAppointmentStatus(
        { appointmentId: event.record.details.appointmentId, bookingId: event.id },
        labelOf(status)!.id,
      ),
  });

eventQuickActions.register({
  id: 'quick-checkout',
  order: 10,
  label: () => __('Checkout'),
  icon: CartIcon,
  isOffered: (event) =>
    event.type === 'booking' &&
    Boolean(getCurrentWorkspacePermissions().can_checkout_sales) &&
    canBeCheckedOut(event.record.details),
  onAction: (event) => {
    if (event.type !== 'booking') return;
    // A draft sale's order id goes into the checkout address; in any other case null is passed,
    // even if the booking has an order id.
    const { appointmentId, saleOrderId, ...sale } = event.record.details;
    navigateTo(checkoutUrlOf(appointmentId, hasDraftSale(sale) ? saleOrderId : null));
  },
});

eventQuickActions.register({
  id: 'quick-reschedule',
  order: 20,
  label: () => __('Reschedule'),
  icon: CalendarClockIcon,
  // Follows the same rule as dragging, since RescheduleTask ends in a drag and gives up on an
  // event that isn't draggable.
  isOffered: (event) =>
    event.type === 'booking' && isDraggable(event) && dragPermissionStore.getState().allowDragAndDrop,
  // Only changes the address. OpenTask then finds the action and the id there and starts the task.
  // The id is encoded so that it stays a single path segment.
  onAction: ({ id }) =>
    navigateToWithSearch(`${CALENDAR_PATHS.ROOT}/${CALENDAR_ACTION.RESCHEDULE}/${encodeURIComponent(id)}`),
});

eventQuickActions.register({
  id: 'quick-rebook',
  order: 30,
  label: () => __('Rebook'),
  icon: CalendarRefreshIcon,
  // Rebooking makes a new appointment, so it needs that permission and not the one for dragging.
  isOffered: ({ type }) => type === 'booking' && canOpenNewAppointment(),
  onAction: ({ id }) => navigateTo(APPOINTMENT_DRAWER_PATHS.rebookUrl(window.location, id)),
});

/**
 * False for a point outside the window, where elementFromPoint finds nothing.
 */
const isPointInDrawer = (x: number, y: number) =>
  Boolean(document.elementFromPoint(x, y)?.closest('[data-qa*="drawer"]'));

/** Opens a box's quick actions instead of the browser's context menu, if it has any. */
export function offerForEvent(press: MouseEvent, event: CalendarEvent, box: Element) {
  const actions = toQuickActions(eventQuickActions.for(event), event);
  // Returning before preventDefault leaves the browser's own menu in place for events without
  // actions.
  if (!actions.length) return;
  press.preventDefault();
  const { x, y, width, height } = box.getBoundingClientRect();
  // A box may extend under an open drawer; its mark ends at the drawer.
  let end = x + width;
  // Steps left one pixel at a time, at the height of the press. A box from 600 to 900 under a
  // drawer that starts at 800 ends at 799, so its mark is 199 wide.
  while (end > x && isPointInDrawer(end, press.clientY)) end -= 1;
  const title = event.type === 'booking' ? clientName(event) : event.title;
  // If the drawer covers the box right to its left edge, end has come down to x. The full width is
  // used then, as a mark of no width couldn't be seen.
  openQuickActions({ title, actions }, { x, y, width: end > x ? end - x : width, height });
}
