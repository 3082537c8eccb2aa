import { appointmentOrmActions } from '#src/appointments/data/appointmentOrmActions.ts';
import { appointmentQueryStore } from '#src/appointments/data/appointmentQueryStore.ts';
import { afterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { noop } from '#src/core/values/checks.ts';
import { setAppointmentStatusLabel } from '#src/settings/shared/statusLabels.graphql.ts';

/**
 * Returns a function that sets a label. Its promise resolves once the server has answered; if the server refuses, an
 * error is shown here.
 */
export function useSetAppointmentStatus({ appointmentId, primaryBooking }: AppointmentSummary) {
  return async (labelId: string) => {
    const { data, error } = await mainGraphqlClient
      .mutation(setAppointmentStatusLabel, { input: { appointmentId, statusLabelId: labelId } })
      .toPromise();
    if (data) {
      const { status, statusLabelId } = data.setAppointmentStatusLabel.appointment;
      appointmentQueryStore.receiveStatus(appointmentId, { status, statusLabelId });
      // Fails only if the booking has been removed from the tables in the meantime.
      appointmentOrmActions
        .updateAppointmentSummaryStatus(primaryBooking.id, { status, statusLabelId })
        .catch(noop);
    } else {
      reportAndToastError(error, __('The status couldn’t be changed. Please try again.'), {
        area: 'appointments',
      });
    }
    // Also after a failure: the change may have been saved without an answer, or somebody else may have been quicker.
    void afterAppointmentChange(appointmentId);
  };
}
