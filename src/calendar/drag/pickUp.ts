import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { hasGridTask } from '#src/calendar/picking/gridTaskStore.ts';
import { isDraggable } from '#src/calendar/rules/dragRules.ts';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { CalendarState } from '#src/calendar/state/CalendarState.ts';
import type { BoxEvent } from '#src/calendar/state/DraggedEvent.ts';
import { isDragInProgress, type DragStart } from '#src/calendar/state/dragStateActions.ts';
import { mayBlock } from '#src/calendar/blocked-time/blockedTimeRights.ts';
import { blockedTimeDrawerDirtyFlag } from '#src/calendar/shared/BlockedTimeDrawerContext.tsx';
import { calendarDragActions } from './calendarDragEngine.ts';
import { dragPermissionStore } from './dragPermissionStore.ts';

const isMovableBlockedTime = (event: CalendarEvent) =>
  event.type === 'blocked-time' &&
  !blockedTimeDrawerDirtyFlag.isDirty &&
  mayBlock('employeeId' in event.record ? event.record.employeeId : undefined);

/** Nothing can be picked up during another drag, or while a task waits for a pick. */
export const canPickUp = ({ drag }: CalendarState, event: CalendarEvent): event is BoxEvent =>
  dragPermissionStore.getState().allowDragAndDrop &&
  (isDraggable(event) || isMovableBlockedTime(event)) &&
  !isDragInProgress(drag.getState()) &&
  !hasGridTask();

/** Begins a drag and returns the dragged event. Clears the marks that the pointer has left on the grid. */
export function pickUp({ drag }: CalendarState, start: DragStart) {
  gridPointerStore.setState({ hovered: undefined, slot: undefined, nearby: '' });
  calendarDragActions.startDrag(start);
  return drag.getState().draggingEvent;
}
