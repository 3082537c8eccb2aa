import type { MouseEvent } from 'react';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { dragPermissionStore } from '#src/calendar/drag/dragPermissionStore.ts';
import { clientName } from '#src/calendar/event-box/bookingName.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { canOpenNewAppointment } from '#src/calendar/picking/newAppointment.ts';
import { isDraggable } from '#src/calendar/rules/dragRules.ts';
import { eventQuickActions } from '#src/calendar/shared/calendarOffers.ts';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import { __ } from '#src/calendar/texts.ts';
import { CALENDAR_ACTION } from '#src/calendar/wire.ts';
import { navigateTo, navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { CalendarRefreshIcon } from '#src/design-icons/CalendarRefreshIcon.tsx';
import { openQuickActions, toQuickActions } from './quickActionsStore.ts';

eventQuickActions.register({
  id: 'quick-reschedule',
  order: 20,
  label: () => __('Reschedule'),
  icon: CalendarClockIcon,
  isOffered: (event) =>
    event.type === 'booking' && isDraggable(event) && dragPermissionStore.getState().allowDragAndDrop,
  onAction: ({ id }) =>
    navigateToWithSearch(`${CALENDAR_PATHS.ROOT}/${CALENDAR_ACTION.RESCHEDULE}/${encodeURIComponent(id)}`),
});

eventQuickActions.register({
  id: 'quick-rebook',
  order: 30,
  label: () => __('Rebook'),
  icon: CalendarRefreshIcon,
  isOffered: ({ type }) => type === 'booking' && canOpenNewAppointment(),
  onAction: ({ id }) => navigateTo(APPOINTMENT_DRAWER_PATHS.rebookUrl(window.location, id)),
});

const isPointInDrawer = (x: number, y: number) =>
  Boolean(document.elementFromPoint(x, y)?.closest('[data-qa*="drawer"]'));

/** Opens a box's quick actions instead of the browser's context menu, if it has any. */
export function offerForEvent(press: MouseEvent, event: CalendarEvent, box: Element) {
  const actions = toQuickActions(eventQuickActions.for(event), event);
  if (!actions.length) return;
  press.preventDefault();
  const { x, y, width, height } = box.getBoundingClientRect();
  // A box may extend under an open drawer; its mark ends at the drawer.
  let end = x + width;
  while (end > x && isPointInDrawer(end, press.clientY)) end -= 1;
  const title = event.type === 'booking' ? clientName(event) : event.title;
  openQuickActions({ title, actions }, { x, y, width: end > x ? end - x : width, height });
}
