import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { AppointmentSummary } from './AppointmentSummary.ts';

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
