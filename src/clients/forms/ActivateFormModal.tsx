/*
 * Holds both directions of switching a consultation form's status. Activating goes through a
 * routed modal, which finds the form by the id in its address, offers an option for forms sent
 * before appointments, and then sends the new status. Deactivating needs no input, so a confirm
 * dialog is enough. A page that uses the status action must also render the modal's route, or
 * "Activate" will change the address without showing anything.
 */
import { useSelector } from 'react-redux';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { __ } from '#src/clients/texts.ts';
import { FORM_SENDING } from '#src/clients/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ConsultationFormDefinitions } from './ConsultationFormDefinitions.ts';
import { consultationFormSelectors } from './consultationFormSelectors.ts';

const Fields = FormBinding.of<ActivationValues>();

/**
 * The value must equal the key in `ActivationValues`, since the submitted values are spread into
 * the request under their field names.
 */
export const ACTIVATE_FORM_FIELDS = {
  CREATE_FUTURE_APPOINTMENT_REQUESTS: 'createFutureAppointmentRequests',
} as const;

interface ActivationValues {
  createFutureAppointmentRequests: boolean;
}

interface Activation {
  /** Called instead of closing the modal. */
  onActivated?: () => void;
}

function ActivateForm({ match, closeModal, onActivated }: Activation & RoutedModalProps) {
  const stored = useSelector((state: StoreState) =>
    consultationFormSelectors.getConsultationFormsDefinition(state, match.params.formId ?? ''),
  );
  // Without a record to show, the modal renders nothing. `closeModal` is handed over for the hook
  // to use.
  const form = useOpenedRecord(stored, closeModal);
  if (!form) return null;

  const activate = async (values: ActivationValues) => {
    // The checkbox starts as true and is only shown for automatic forms, so for other forms true
    // is sent along with the status.
    await consultationFormsApi.updateConsultationFormsDefinitionStatus(
      form.id,
      {},
      { status: 'active', ...values },
    );
    // A caller with its own next step replaces the toast as well as the closing. If the request
    // above fails, neither happens.
    if (onActivated) return onActivated();
    toastService.addSuccessToast(__('Form activated'));
    closeModal();
  };
  // Decides both the explanation and whether the checkbox is shown: only forms sent before an
  // appointment can concern clients who have already booked.
  const isAutomatic = form.requestType === FORM_SENDING.BEFORE_APPOINTMENT;
  return (
    <FormBinding initialValues={{ createFutureAppointmentRequests: true }} onSubmit={activate}>
      <FormDialog
        staysOpen
        title={__('Activate %{name}?', { name: form.name })}
        submitLabel={__('Activate')}
        onClose={() => closeModal()}
      >
        <Text color="neutralFaded">
          {isAutomatic
            ? __('Clients who book from now on will be asked to complete it.')
            : __('Team members will be able to add it to a client or an appointment.')}
        </Text>
        {isAutomatic && (
          <Fields.SingleCheckboxField
            name={ACTIVATE_FORM_FIELDS.CREATE_FUTURE_APPOINTMENT_REQUESTS}
            label={__('Also ask clients who have already booked')}
          />
        )}
      </FormDialog>
    </FormBinding>
  );
}

/**
 * The last argument names the route parameter that `ActivateForm` reads as `match.params.formId`,
 * so the two must stay the same.
 */
export const ActivateFormModal = createModalRoute<Activation>(ActivateForm, 'activate', 'formId');

/** The action that changes the form's status: "Deactivate" for an active form, otherwise "Activate". */
export const statusActionOf = ({ id, name, status }: ConsultationFormDefinitions) =>
  status === 'active'
    ? {
        label: __('Deactivate'),
        // `void` drops the promise of the dialog, as the outcome is handled in `onConfirm`.
        onAction: () =>
          void confirm({
            title: __('Deactivate %{name}?', { name }),
            content: __(
              'No one else will be asked to complete it. Existing requests and answers will be kept.',
            ),
            ctaLabel: __('Deactivate'),
            // Returns the promise of the request with a text for either outcome, so the caller has
            // nothing to report itself.
            onConfirm: () =>
              withOutcome(
                consultationFormsApi.updateConsultationFormsDefinitionStatus(id, {}, { status: 'inactive' }),
                {
                  done: __('Form deactivated'),
                  failed: __('The form couldn’t be deactivated. Please try again.'),
                },
              ),
          }),
      }
    : { label: __('Activate'), onAction: () => ActivateFormModal.navigateTo([id]) };
