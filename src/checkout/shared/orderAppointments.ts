// What orders and sales need from the appointments area. They can't import it, so it registers itself here.
import type { ComponentType, ReactNode } from 'react';

interface OrderAppointments {
  /** In the drawer of a draft sale. */
  Card?: ComponentType<{ appointmentId: string; fallback?: ReactNode }>;
  /** To be called after any change of the order or sale of these appointments. */
  catchUp: (appointmentIds: readonly string[]) => void;
}

export const orderAppointments: OrderAppointments = { catchUp: () => {} };

export const registerOrderAppointments = (parts: OrderAppointments) =>
  void Object.assign(orderAppointments, parts);
