import { createContext, use } from 'react';
import type { AppointmentDetails } from '#src/appointments/booking-items/BookingItem.ts';
import type { BookingStatus } from '#src/core/wire.ts';

export interface PatchTestCallout {
  status?: string | null;
  confirmationRequired?: boolean;
}

/** The slot that was pressed on the calendar: the first service starts with its values. */
export interface PickedSlot {
  startInSeconds?: number;
  employeeId?: string;
  resourceId?: string;
  /** Nobody chose the time, so the first service may move it to when somebody is free for that service. */
  isProposed?: boolean;
}

export interface AppointmentDrawerValue {
  appointmentDetails: AppointmentDetails;
  locationId: string;
  /** Both are missing for a new appointment. */
  appointmentId?: string;
  bookingStatus?: BookingStatus;
  /** The version of the stored appointment that the draft is based on. */
  version?: number;
  /** The parts that somebody else has changed differently, so that the person has to choose. */
  clashes: readonly string[];
  stored: AppointmentDetails;
  /** Records the person's choice: of the `settled` parts, those in `taken` get their stored value. */
  settleClashes: (settled: readonly string[], taken: readonly string[]) => void;
  slot: PickedSlot;
  isDirty: boolean;
  changeDetails: (
    changes: Partial<Omit<AppointmentDetails, 'bookingItems' | 'completeBookingItems'>>,
  ) => void;
  /** The client's latest patch test. */
  patchTest: PatchTestCallout | null;
  isPatchTestFetching: boolean;
}

/** Empty while no appointment is being edited. */
export const AppointmentDrawerContext = createContext<Partial<AppointmentDrawerValue>>({});

export function useAppointmentDrawer(): AppointmentDrawerValue {
  const drawer = use(AppointmentDrawerContext);
  if (!drawer.appointmentDetails) throw new Error('No appointment is under edit here.');
  return drawer as AppointmentDrawerValue;
}

export const useBookingItem = (key: string | null | undefined) =>
  useAppointmentDrawer().appointmentDetails.bookingItems.find((item) => item.key === key);
