/*
 * Declares the stored row of an appointment, in which only the group is a relation and everything
 * else stays together in the summary last read.
 */
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

export interface Appointment {
  id: string;
  groupAppointment: string | null;
  /** Everything else, as last read from the server. */
  lastRead?: AppointmentSummary;
}

export const Appointment = new ApiModel<Appointment>({
  modelName: 'Appointment',
  jsonApiType: 'appointments',
  fields: { groupAppointment: relation('group-appointments') },
});
