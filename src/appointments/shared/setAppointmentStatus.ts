import { appointmentOrmActions } from '#src/appointments/data/appointmentOrmActions.ts';
import { appointmentQueryStore } from '#src/appointments/data/appointmentQueryStore.ts';
import { __ } from '#src/appointments/texts.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { noop } from '#src/core/values/checks.ts';
import { setAppointmentStatusLabel } from '#src/settings/shared/statusLabels.graphql.ts';
import { afterAppointmentChange } from './appointmentChanges.ts';

/** Resolves once the server has answered. If it refuses, an error is shown here. */
export async function setAppointmentStatus(
  { appointmentId, bookingId }: { appointmentId: string; bookingId: string },
  labelId: string,
) {
  const { data, error } = await mainGraphqlClient
    .mutation(setAppointmentStatusLabel, { input: { appointmentId, statusLabelId: labelId } })
    .toPromise();
  if (data) {
    const { status, statusLabelId } = data.setAppointmentStatusLabel.appointment;
    appointmentQueryStore.receiveStatus(appointmentId, { status, statusLabelId });
    // Fails only if the booking isn't in the tables, or not any more.
    appointmentOrmActions.updateAppointmentSummaryStatus(bookingId, { status, statusLabelId }).catch(noop);
  } else {
    reportAndToastError(error, __('The status couldn’t be changed. Please try again.'), {
      area: 'appointments',
    });
  }
  // Also after a failure: the change may have been saved without an answer, or somebody else may have been quicker.
  void afterAppointmentChange(appointmentId);
}
