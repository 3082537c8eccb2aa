import { FormModal } from '#src/appointments/actions/FormModal.tsx';
import type { AppointmentModalProps } from '#src/appointments/actions/modalRoutes.ts';
import { useAfterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { __ } from '#src/appointments/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { appointmentEnding, noShowAppointmentWithNoCharge } from './ending.graphql.ts';
import { describeEndingError } from './endingErrors.ts';
import { NoShowNotificationField } from './endingFields.tsx';
import { EndingWaiting, NoShowModalSkeleton } from './EndingWaiting.tsx';

export default function NoShowModal({
  appointment: { appointmentId, customer },
  closeModal,
}: AppointmentModalProps) {
  const [{ data, error }, retry] = useGatewayQuery({
    query: appointmentEnding,
    variables: { id: appointmentId },
    requestPolicy: 'network-only',
  });
  const afterChange = useAfterAppointmentChange();
  const facts = data?.appointment;
  const title = __('Mark as no-show');
  if (!facts)
    return (
      <EndingWaiting
        title={title}
        failure={error && describeEndingError(error)}
        onRetry={() => retry()}
        onClose={closeModal}
      >
        <NoShowModalSkeleton />
      </EndingWaiting>
    );
  return (
    <FormBinding
      initialValues={{ sendNotificationEnabled: facts.clientNotificationEnabled }}
      onSubmit={async (values, { setErrors }) => {
        const input = { appointmentId, sendNotification: values.sendNotificationEnabled };
        const result = await mainGraphqlClient.mutation(noShowAppointmentWithNoCharge, { input }).toPromise();
        if (!result.data) return setErrors({ _error: describeEndingError(result.error) });
        await afterChange(appointmentId);
        toastService.addSuccessToast(__('Marked as no-show'));
        closeModal();
      }}
    >
      <FormModal
        title={title}
        onClose={closeModal}
        footer={<FormSubmitButton variant="destructive">{title}</FormSubmitButton>}
      >
        {customer && <NoShowNotificationField {...facts} isFeeApplicable={false} activeDepositAmount={0} />}
      </FormModal>
    </FormBinding>
  );
}
