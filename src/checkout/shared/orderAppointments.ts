// What orders and sales need from the appointments area. They can't import it, so it registers itself here.
import type { ComponentType, ReactNode } from 'react';

interface OrderAppointments {
  /** In the drawer of a draft sale. */
  Card?: ComponentType<{ appointmentId: string; fallback?: ReactNode }>;
  /** Goes on to the drawer of an appointment. */
  show: (appointmentId: string) => void;
  /** To be called after any change of the order or sale of these appointments. */
  catchUp: (appointmentIds: readonly string[]) => void;
  /** After a refund: asks whether to reopen the visits of which nothing is paid any more. */
  offerToReopen: (appointmentIds: readonly string[]) => void;
}

export const orderAppointments: OrderAppointments = {
  show: () => {},
  catchUp: () => {},
  offerToReopen: () => {},
};

export const registerOrderAppointments = (parts: OrderAppointments) =>
  void Object.assign(orderAppointments, parts);
