import { Table } from '#sandbox/world/Table.ts';
import type { SentMessage } from '#sandbox/world/World.ts';
import type { ActivityActor, AppointmentActivityType } from '#src/appointments/wire.ts';

/** Services and statuses go by their names: they may be renamed or deleted later. */
export interface ActivityDetails {
  previousStart?: string;
  start?: string;
  serviceName?: string;
  previousEmployeeId?: string | null;
  newEmployeeId?: string | null;
  addedServices?: string[];
  removedServices?: string[];
  statusName?: string;
  reason?: string | null;
}

/** One thing that happened to an appointment. */
export interface AppointmentActivity {
  id: string;
  businessId: string;
  appointmentId: string;
  type: AppointmentActivityType;
  at: string;
  triggeredBy: ActivityActor;
  employeeId: string | null;
  /** Whose appointment it was then. */
  clientId: string | null;
  locationId: string;
  details?: ActivityDetails;
  message?: Pick<SentMessage, 'kind' | 'to' | 'subject'>;
}

export function createTables() {
  const appointmentActivity = new Table<AppointmentActivity>('appointmentActivity');
  return {
    appointmentActivity,
    activityOfAppointment: appointmentActivity.by((entry) => entry.appointmentId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
