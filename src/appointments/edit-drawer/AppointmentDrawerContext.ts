import { createContext, use } from 'react';
import type { AppointmentDetails } from '#src/appointments/booking-items/BookingItem.ts';
import type { BookingStatus } from '#src/core/wire.ts';

export interface PatchTestCallout {
  status?: string | null;
  confirmationRequired?: boolean;
}

/** Where the calendar was pressed: what the first service starts with. */
export interface PickedSlot {
  startInSeconds?: number;
  employeeId?: string;
  resourceId?: string;
}

export interface AppointmentDrawerValue {
  appointmentDetails: AppointmentDetails;
  locationId: string;
  /** Both are missing while the appointment is new. */
  appointmentId?: string;
  bookingStatus?: BookingStatus;
  /** The stored appointment that the draft has followed so far. */
  version?: number;
  /** The parts that somebody else has changed, too, as stored: the person has to choose. */
  clashes: readonly string[];
  stored: AppointmentDetails;
  /** The person has chosen: of the `settled` parts, the draft gets those that are `taken` as stored. */
  settleClashes: (settled: readonly string[], taken: readonly string[]) => void;
  slot: PickedSlot;
  isDirty: boolean;
  changeDetails: (
    changes: Partial<Omit<AppointmentDetails, 'bookingItems' | 'completeBookingItems'>>,
  ) => void;
  /** The client's latest one. */
  patchTest: PatchTestCallout | null;
  isPatchTestFetching: boolean;
}

/** Empty while no appointment is under edit. */
export const AppointmentDrawerContext = createContext<Partial<AppointmentDrawerValue>>({});

export function useAppointmentDrawer(): AppointmentDrawerValue {
  const drawer = use(AppointmentDrawerContext);
  if (!drawer.appointmentDetails) throw new Error('No appointment is under edit here.');
  return drawer as AppointmentDrawerValue;
}

export const useBookingItem = (key: string | null | undefined) =>
  useAppointmentDrawer().appointmentDetails.bookingItems.find((item) => item.key === key);
