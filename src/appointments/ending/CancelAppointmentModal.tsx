import { use } from 'react';
import { FormModal } from '#src/appointments/actions/FormModal.tsx';
import type { AppointmentModalProps } from '#src/appointments/actions/modalRoutes.ts';
import { useAfterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { __ } from '#src/appointments/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { appointmentEnding, cancelAppointmentWithNoCharge } from './ending.graphql.ts';
import { describeEndingError } from './endingErrors.ts';
import {
  CancelFutureBookingsField,
  CancellationNotificationField,
  CancellationReasonField,
} from './endingFields.tsx';
import { CancelAppointmentModalSkeleton, EndingWaiting } from './EndingWaiting.tsx';

export default function CancelAppointmentModal({
  appointment: { appointmentId, customer },
  closeModal,
}: AppointmentModalProps) {
  const [{ data, error }, retry] = useGatewayQuery({
    query: appointmentEnding,
    variables: { id: appointmentId },
    requestPolicy: 'network-only',
  });
  const afterChange = useAfterAppointmentChange();
  const { closeDrawer } = use(DrawerContext);
  const facts = data?.appointment;
  const title = __('Cancel appointment');
  if (!facts)
    return (
      <EndingWaiting
        title={title}
        failure={error && describeEndingError(error)}
        onRetry={() => retry()}
        onClose={closeModal}
      >
        <CancelAppointmentModalSkeleton />
      </EndingWaiting>
    );
  return (
    <FormBinding
      initialValues={{
        sendNotificationEnabled: facts.clientNotificationEnabled,
        cancelFutureBookingsEnabled: false,
        cancellationReason: '',
      }}
      onSubmit={async (values, { setErrors }) => {
        const input = {
          appointmentId,
          sendNotification: values.sendNotificationEnabled,
          cancelFutureBookings: values.cancelFutureBookingsEnabled,
          cancellationReasonId: values.cancellationReason || null,
        };
        const result = await mainGraphqlClient.mutation(cancelAppointmentWithNoCharge, { input }).toPromise();
        if (!result.data) return setErrors({ _error: describeEndingError(result.error) });
        await afterChange(appointmentId);
        toastService.addSuccessToast(__('Appointment canceled'));
        closeDrawer();
      }}
    >
      <FormModal
        title={title}
        onClose={closeModal}
        footer={<FormSubmitButton variant="destructive">{title}</FormSubmitButton>}
      >
        <CancellationReasonField />
        {customer && (
          <CancellationNotificationField {...facts} isFeeApplicable={false} activeDepositAmount={0} />
        )}
        {facts.futureBookingsCount > 0 && (
          <CancelFutureBookingsField futureBookingsCount={facts.futureBookingsCount} />
        )}
      </FormModal>
    </FormBinding>
  );
}
