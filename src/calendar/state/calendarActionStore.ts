import { create } from 'zustand';
import type { CalendarSelectionState } from './CalendarState.ts';

/** The action that the route names, what is open beside the calendar, and which event has the focus. */
export const calendarActionStore = create<CalendarSelectionState>(() => ({
  calendarAction: undefined,
  calendarActionObjectId: null,
  selectedBookingId: null,
  selectedBlockedTimeId: null,
  selectedAppointmentId: null,
  selectedAppointmentGroupId: null,
  focusedCalendarEventId: undefined,
}));
