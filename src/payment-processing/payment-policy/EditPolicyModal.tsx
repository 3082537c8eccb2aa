/*
 * Edits the payment policy in a modal form and saves it with a GraphQL mutation. Submitting takes
 * one of two paths: a change from no protection to a charging strategy first goes through the fee
 * confirmation, which then submits this same form, and other changes have no such step. The
 * confirmation and service fee dialogs are mounted inside the form binding, so they work with the
 * values being edited. A successful save closes the form, while a refusal puts its message on the
 * form and leaves the confirmation.
 */
import { useState } from 'react';
import { getGraphqlErrorToastMessage } from '#src/core/graphql/getGraphqlErrorToastMessage.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import type { AppointmentProtectionSetting } from '#src/payment-processing/shared/PaymentPolicySummaryList.tsx';
import { __, html__ } from '#src/payment-processing/texts.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers, FormState } from '#src/shared-ui/forms/formState.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ConfirmFeesModal } from './ConfirmFeesModal.tsx';
import { learnMore } from './learnMore.tsx';
import { CardConfirmationSection, DepositSection, StrategySection } from './paymentPolicyFormSections.tsx';
import { setAppointmentProtectionSetting } from './policySettings.graphql.ts';
import { readPolicy } from './policySettings.ts';
import { type PolicyValues, toPolicyInput, toPolicyValues } from './policyValues.ts';
import { ServiceFeesModal } from './ServiceFeesModal.tsx';

interface FormModalProps {
  hasServiceFees: boolean;
  onClose: () => void;
  /**
   * Present only when the fees have to be confirmed first; it then takes over what the submit
   * button does.
   */
  onSubmitWithRequestConfirmation?: () => unknown;
}

const PaymentPolicyFormModal = ({
  hasServiceFees,
  onClose,
  onSubmitWithRequestConfirmation,
}: FormModalProps) => (
  <SettingsModalForm
    title={__('Payment policy')}
    description={html__(
      'Protect against no-shows and late cancellations by requiring a deposit, or holding a card to charge a fee. <a>Learn more</a>.',
      null,
      learnMore(HELP_CENTER_LINKS.PAYMENT_POLICY),
    )}
    isEdit
    hideOptions
    onClose={onClose}
    onSubmit={onSubmitWithRequestConfirmation}
  >
    <StrategySection />
    <CardConfirmationSection hasServiceFees={hasServiceFees} />
    <DepositSection />
  </SettingsModalForm>
);

/**
 * `validateForm` resolves to an object of errors, and no keys means the form is valid. Checking
 * first keeps the person from confirming fees for a policy that can't be submitted yet. The
 * confirmation goes on to call `submitForm` itself.
 */
async function askAboutFees({ validateForm, submitForm }: FormState<PolicyValues>) {
  // Sending an invalid form only shows what is wrong with it.
  if (Object.keys(await validateForm()).length) await submitForm();
  else ConfirmFeesModal.navigateTo();
}

interface EditPolicyProps {
  setting: AppointmentProtectionSetting;
  /**
   * Lets the page read the policy again, because the service counts in `setting` come from there.
   */
  onServicesChanged: () => void;
}

function EditPolicy({ setting, onServicesChanged, closeModal }: EditPolicyProps & RoutedModalProps) {
  // Goes from false to true and is never reset while this form is mounted.
  const [haveServicesChanged, setServicesChanged] = useState(false);
  // A policy without strategy settings counts as zero for both. With 2 services that have their
  // own fee and 0 with their own no-show rule, the sum is 2 and `hasServiceFees` is true; with 0
  // and 0 it stays false until a service is changed.
  const { customFeeServicesCount = 0, customNoShowServicesCount = 0 } = setting.strategySetting ?? {};
  // After a change to a service, only the server knows whether any fees are set.
  const hasServiceFees = haveServicesChanged || customFeeServicesCount + customNoShowServicesCount > 0;

  async function save(values: PolicyValues, { setErrors }: FormHelpers<PolicyValues>) {
    // `toPromise` turns the client's result into a promise that delivers failures as `error` in
    // the result, so the check below replaces a try/catch.
    const { error } = await mainGraphqlClient
      .mutation(setAppointmentProtectionSetting, { input: toPolicyInput(values) })
      .toPromise();
    if (!error) {
      toastService.addSuccessToast(__('Payment policy saved'));
      return closeModal();
    }
    // The two codes have messages that say what to do next; the fallback text is there for
    // failures without a message of their own.
    const { toastMessage } = getGraphqlErrorToastMessage({
      error,
      fallbackMessage: __('The payment policy couldn’t be saved. Please try again.'),
      codeMessages: {
        FEE_REQUIRED: __('Enter a late cancellation fee or a no-show fee'),
        PAYMENTS_DISABLED: __('To ask for deposits or cards, set up card payments for this business first.'),
      },
    });
    // The message belongs to the whole form and not to one field, hence the `_error` key. The
    // typed values stay as they are, so the person can correct them and submit again.
    setErrors({ _error: toastMessage });
    // The error is shown on the policy form, which lies behind the fee confirmation, so that
    // dialog has to go first.
    ConfirmFeesModal.navigateBack();
  }

  return (
    <FormBinding
      initialValues={toPolicyValues(setting)}
      stored={{ read: async () => toPolicyValues(await readPolicy()), tables: ['protectionSettings'] }}
      onSubmit={save}
    >
      {(form) => {
        // Compares the saved strategy with the one now selected. Going from `NO_PROTECTION` to
        // `DEPOSIT` asks for confirmation; editing a policy that is already `DEPOSIT`, or leaving
        // `NO_PROTECTION` selected, doesn't.
        const beginsToCharge =
          setting.strategy === 'NO_PROTECTION' && form.values.strategy !== 'NO_PROTECTION';
        // `form.submitForm` runs the same `save` whether or not the fees were confirmed, so there
        // is a single place that sends the policy. The service fees dialog receives the values
        // being edited, not the saved ones.
        return (
          <>
            <PaymentPolicyFormModal
              hasServiceFees={hasServiceFees}
              onClose={closeModal}
              onSubmitWithRequestConfirmation={beginsToCharge ? () => askAboutFees(form) : undefined}
            />
            <ConfirmFeesModal.Route onSubmit={form.submitForm} />
            <ServiceFeesModal.Route
              policy={form.values}
              onChanged={() => {
                // The flag takes effect at once, while the page's new read is still on its way.
                // The form therefore already treats service fees as possible in the meantime.
                setServicesChanged(true);
                onServicesChanged();
              }}
            />
          </>
        );
      }}
    </FormBinding>
  );
}

export const EditPolicyModal = createModalRoute(EditPolicy, 'edit');
