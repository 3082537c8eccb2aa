import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { StaffNotificationType } from '#src/engagement/wire.ts';

/** What happened, with ids instead of names, because not everybody may see the same names. */
export interface StaffNotification {
  id: string;
  businessId: string;
  type: StaffNotificationType;
  at: string;
  /** Whose work it concerns. */
  employeeIds: string[];
  /** Who did it; nobody where it was a client. */
  byEmployeeId: string | null;
  locationId: string;
  clientId?: string | null;
  appointmentId?: string | null;
  /** When the visit begins, as it was decided then. */
  startsAt?: string;
  amount?: string;
  reviewId?: string;
  /** Of the online store. */
  orderNumber?: string;
  saleId?: string;
  productId?: string;
}

/** How far a team member has read a group. Its id is "<employee>-<group>". */
export interface StaffNotificationReading {
  id: string;
  upTo: number;
}

export function createTables() {
  const staffNotifications = new Table<StaffNotification>('staffNotifications');
  return {
    staffNotifications,
    staffNotificationsOf: staffNotifications.by(ofBusiness),
    staffNotificationReadings: new Table<StaffNotificationReading>('staffNotificationReadings'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
