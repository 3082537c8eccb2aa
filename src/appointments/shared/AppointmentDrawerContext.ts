import { createContext } from 'react';
import type { AppointmentDetails } from './BookingItem.ts';

interface AppointmentDrawerValue {
  /** Missing while no appointment is under edit. */
  appointmentDetails?: AppointmentDetails;
}

export const AppointmentDrawerContext = createContext<AppointmentDrawerValue>({});
