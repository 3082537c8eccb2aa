/*
 * Shows the extra terms of a deposit policy on a card and opens a routed dialog to edit them. Card
 * and editor both get the text through the same helper, which gives an empty text for policies
 * without a deposit. The editor starts from the setting it is handed, can read the stored policy
 * anew through the form binding, and sends its values to the server as they are.
 */
import { DEPOSIT_TERMS_MAX_LENGTH } from '#src/appointments/wire.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { AppointmentProtectionSetting } from '#src/payment-processing/shared/PaymentPolicySummaryList.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { readPolicy } from './policySettings.ts';
import { setDepositTerms } from './policySettings.graphql.ts';

interface DepositTerms {
  /**
   * The name does three jobs: it is the form field, the key of the stored value and the field of
   * the mutation's input. Renaming it here alone would break saving.
   */
  depositTermsAndConditions: string;
}

const Fields = FormBinding.of<DepositTerms>();

/**
 * Only the deposit variant of the setting carries terms, so the type name has to be checked before
 * the field can be read.
 */
const termsOf = ({ strategySetting: setting }: AppointmentProtectionSetting) =>
  setting?.__typename === 'AppointmentProtection_DepositStrategySetting'
    ? setting.depositTermsAndConditions
    : '';

/**
 * The client reports failure in its result. Throwing turns that into a rejection, without which a
 * failed save would look like a successful one.
 */
async function save(input: DepositTerms) {
  const { error } = await mainGraphqlClient.mutation(setDepositTerms, { input }).toPromise();
  if (error) throw error;
}

const DepositTermsEditor = ({
  setting,
  closeModal,
}: RoutedModalProps & { setting: AppointmentProtectionSetting }) => (
  <FormBinding
    initialValues={{ depositTermsAndConditions: termsOf(setting) }}
    stored={{
      // Reads the policy again instead of using the setting from the props, which may be older
      // than what is stored. It must return the same shape as the initial values to be comparable.
      read: async () => ({ depositTermsAndConditions: termsOf(await readPolicy()) }),
      tables: ['protectionSettings'],
    }}
    onSubmit={saveAndClose({ save, done: __('Terms and conditions saved'), close: closeModal })}
  >
    <SettingsModalForm
      title={__('Additional terms and conditions')}
      description={__('Clients will see these terms before they pay a deposit.')}
      width="medium"
      onClose={closeModal}
    >
      <Fields.TextArea
        name="depositTermsAndConditions"
        label={__('Terms and conditions')}
        rows={8}
        maxLength={DEPOSIT_TERMS_MAX_LENGTH}
        dir="auto"
      />
    </SettingsModalForm>
  </FormBinding>
);

export const DepositTermsModal = createModalRoute(DepositTermsEditor, 'deposit-terms');

export function DepositTermsCard({
  appointmentProtectionSetting,
}: {
  appointmentProtectionSetting: AppointmentProtectionSetting;
}) {
  // An empty text decides two things below: the placeholder sentence replaces the terms, and the
  // button says "Add" instead of "Edit".
  const terms = termsOf(appointmentProtectionSetting);
  return (
    <Callout
      hasIcon={false}
      title={__('Additional terms and conditions')}
      description={
        <Text as="span" preWrap overflow="break" dir="auto">
          {terms || __('No additional policy has been added')}
        </Text>
      }
      suffix={
        <Button
          variant="secondary"
          shape="pill"
          size="m"
          icon={EditIcon}
          iconPosition="left"
          onAction={() => DepositTermsModal.navigateTo()}
        >
          {terms ? __('Edit') : __('Add')}
        </Button>
      }
    />
  );
}
