import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

export interface Appointment {
  id: string;
  groupAppointment: string | null;
  /** The rest, as the appointment query gave it last. */
  lastRead?: AppointmentSummary;
}

export const Appointment = new ApiModel<Appointment>({
  modelName: 'Appointment',
  jsonApiType: 'appointments',
  fields: { groupAppointment: relation('group-appointments') },
});
