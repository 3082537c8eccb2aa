import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { findBooking } from './findNextBooking.ts';

/** The name of a booking's client; nothing for a walk-in or a booking that isn't on these timelines. */
export function customerNameOfBooking(timelines: readonly Pick<Timeline, 'events'>[], bookingId: string) {
  const details = findBooking(timelines, bookingId)?.event.record.details;
  return (details?.customerId && details.customerName) || undefined;
}

/** Whether several people or resources share a blocked time. */
export function blockedTimeScope(event: CalendarEvent): 'single' | 'multiple' | undefined {
  if (event.type !== 'blocked-time') return undefined;
  const group = event.record.blockedTimeGroup;
  const ids = !group ? [] : 'employeeIds' in group ? group.employeeIds : group.resourceIds;
  return ids.length > 1 ? 'multiple' : 'single';
}
