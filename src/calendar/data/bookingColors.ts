/*
 * Reads the chosen colour source once and returns a function that colours bookings by it. That
 * function keeps the team or labels as they were when it was made, so after a change a new one is
 * needed.
 */
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { appointmentStatusLabelListStore } from '#src/settings/shared/statusLabels.ts';
import {
  APPOINTMENT_COLOR_KEYS,
  type AppointmentColor,
  type AppointmentColorKey,
} from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import { bookingServiceOf, type BookingRecord } from './bookingsQuery.ts';
import { calendarProviderSettingsStore } from './calendarProviderSettingsStore.ts';

/**
 * The cast only satisfies the compiler: a missing or unknown colour finds no key and becomes blue.
 */
const toKey = (color: string | undefined): AppointmentColorKey =>
  APPOINTMENT_COLOR_KEYS[color as AppointmentColor] ?? 'blue';

/** Gives each booking its colour: by service, by team member or by status, as the business has chosen. */
export function createBookingColors(): (booking: BookingRecord) => AppointmentColorKey {
  switch (calendarProviderSettingsStore.getState().appointmentColorSource) {
    case 'EMPLOYEE': {
      const team = employeeSelectors.getEmployeeDict(store.getState());
      return ({ details }) => toKey(team[details.employeeId ?? '']?.appointmentColor);
    }
    case 'STATUS': {
      const { appointmentStatusLabels } = appointmentStatusLabelListStore.getState();
      // The map is built once, so that a day with many bookings doesn't search the label list for
      // each of them.
      const colors = new Map(appointmentStatusLabels.map(({ id, color }) => [id, color]));
      return ({ details }) => toKey(colors.get(details.statusLabelId));
    }
    default:
      return ({ details }) => toKey(bookingServiceOf(details).serviceGroup?.appointmentColor);
  }
}
