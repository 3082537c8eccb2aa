/*
 * Guides the business through connecting to its tax office, with a sequence of steps that depends
 * on the regime. The regime supplies step ids, a table maps each id to a component, and the wizard
 * modal shows them in the given order. Billing steps move on only after their form has been saved.
 * The last action is either a one-time password or a direct registration, and success in either
 * one finishes the wizard.
 */
import { type ComponentType, useRef } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { OpenInNewIcon } from '#src/design-icons/OpenInNewIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { BillingFormHandle } from '#src/settings/shared/BillingInfoForm.tsx';
import { SendOnEnter } from '#src/settings/shared/SendOnEnter.tsx';
import { __ } from '#src/settings/texts.ts';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { EInvoicingBillingInfoStep } from './EInvoicingBillingInfoStep.tsx';
import {
  E_INVOICING_SETUP_PATH,
  finishEInvoicingWizard,
  leaveEInvoicingWizard,
  useOnboardEInvoicing,
} from './onboardEInvoicing.ts';
import { OneTimePasswordField, OneTimePasswordForm } from './OneTimePasswordForm.tsx';
import {
  type EInvoicingStep,
  useEInvoicingProviderName,
  useEInvoicingSteps,
  ZATCA_PORTAL_URL,
} from './regime.ts';

const numbered = css({
  display: 'grid',
  gap: '150',
  paddingInlineStart: '250',
  listStyle: '[decimal]',
  '& > li': { paddingInlineStart: '50' },
});

/**
 * Each instruction's text is also its React key, so the texts within one list must differ.
 */
const Instructions = ({ steps }: { steps: readonly string[] }) => (
  <ol className={numbered}>
    {steps.map((step) => (
      <Text key={step} as="li">
        {step}
      </Text>
    ))}
  </ol>
);

/**
 * Shared by both regimes, which differ only in the subtitle. The step owns the form's reference,
 * and the frame's submit and the Enter key both run the same save.
 */
function BillingDetailsStep({ subtitle }: { subtitle: string }) {
  const billingInfoFormRef = useRef<BillingFormHandle>(null);
  const { goToNext } = useWizardContext();
  async function save() {
    // Any result other than 'OK' keeps the user on this step. That includes undefined, which the
    // optional chaining gives while no form is attached to the reference.
    if ((await billingInfoFormRef.current?.submitForm()) === 'OK') goToNext();
  }
  return (
    <WizardStepFrame title={__('Check your billing details')} subtitle={subtitle} onSubmit={save}>
      <SendOnEnter onSend={save}>
        <EInvoicingBillingInfoStep billingInfoFormRef={billingInfoFormRef} />
      </SendOnEnter>
    </WizardStepFrame>
  );
}

const BillingInformation = () => (
  <BillingDetailsStep
    subtitle={__('These details appear on every invoice. ZATCA also requires the district.')}
  />
);

const NameAndNif = () => (
  <BillingDetailsStep subtitle={__('The company name and NIF must match the tax office’s records.')} />
);

/**
 * Passes no submit handler, since there is nothing to save here: the password is entered in the
 * next component. The portal button appears only if an address for it is set, and the written
 * instructions stand on their own without it.
 */
const GetPassword = () => (
  <WizardStepFrame
    title={__('Get a one-time password')}
    subtitle={__('Request the password in the ZATCA portal. It’s valid for one hour.')}
  >
    <Instructions
      steps={[
        __('Open the ZATCA portal and sign in with the business’s tax account.'),
        __('Select the option to connect a new device, then request a one-time password.'),
        __('Come back here and enter the password.'),
      ]}
    />
    {ZATCA_PORTAL_URL && (
      <div>
        <Button variant="secondary" icon={OpenInNewIcon} linkTo={ZATCA_PORTAL_URL} isExternal target="_blank">
          {__('Open the ZATCA portal')}
        </Button>
      </div>
    )}
  </WizardStepFrame>
);

/**
 * The form wraps the whole step, so the field and the step's own Connect button share one form.
 * The wizard finishes through onConnected and not through a handler on the step.
 */
const AddPassword = () => (
  <OneTimePasswordForm onConnected={finishEInvoicingWizard}>
    <WizardFormStep
      title={__('Enter the one-time password')}
      subtitle={__('ZATCA uses it to confirm that the invoices are yours.')}
      goToNextButtonLabel={__('Connect')}
    >
      <OneTimePasswordField />
    </WizardFormStep>
  </OneTimePasswordForm>
);

const Overview = () => (
  <WizardStepFrame
    title={__('Connect to VeriFactu')}
    subtitle={__(
      'Our partner Invopop sends your invoices to the tax office. Setting this up takes two steps.',
    )}
  >
    <Instructions
      steps={[
        __('Check the company name and the NIF.'),
        __('Let Invopop register your business with VeriFactu.'),
      ]}
    />
  </WizardStepFrame>
);

/**
 * Registers without a password: the request gets an empty object, because this flow has no field
 * for one.
 */
function ConnectToVeriFactu() {
  const onboard = useOnboardEInvoicing();
  async function connect() {
    try {
      await onboard({});
    } catch (error) {
      // Returning here keeps the wizard open after a failure, so the user can press Connect again.
      return reportAndToastError(error, __('Your business couldn’t be registered. Try again.'));
    }
    // Stands outside the try block, so an error while finishing isn't reported as a failed
    // registration.
    finishEInvoicingWizard();
  }
  return (
    <WizardStepFrame
      title={__('Register your business')}
      subtitle={__('From then on, every sale and refund is sent to VeriFactu automatically.')}
      goToNextButtonLabel={__('Connect')}
      onSubmit={connect}
    >
      <Text color="neutralFaded">
        {__('The tax office will respond in a few moments. You can keep selling in the meantime.')}
      </Text>
    </WizardStepFrame>
  );
}

/**
 * The Record type makes the compiler demand a component for every step id, so a new step can't be
 * added to the type without one here. The order of these entries has no effect, as the sequence
 * comes from useEInvoicingSteps.
 */
const E_INVOICING_STEP_COMPONENTS: Record<EInvoicingStep, ComponentType> = {
  'billing-information': BillingInformation,
  'get-otp': GetPassword,
  'add-otp': AddPassword,
  'invopop-onboarding-overview': Overview,
  'e-invoicing-billing-details': NameAndNif,
  'veri-factu-connection-overlay': ConnectToVeriFactu,
};

/** Connects the business to its country's tax office. Only for people who may change the billing details. */
export default function EInvoicingWizard() {
  // The flow named in the address is handed to the step selection; an absent parameter is passed
  // on as undefined instead of null.
  const steps = useEInvoicingSteps(useAddressParam('wz-flow') ?? undefined);
  const { provider = '' } = useEInvoicingProviderName();
  return (
    <PermissionGate keys="edit_billing_info" withPlaceholder>
      <WizardModal
        title={provider}
        basePath={E_INVOICING_SETUP_PATH}
        onClose={leaveEInvoicingWizard}
        steps={steps.map((id) => {
          // The capital letter is needed: JSX would read a lowercase name as an HTML element and
          // not as this variable.
          const Step = E_INVOICING_STEP_COMPONENTS[id];
          return { id, content: <Step /> };
        })}
      />
    </PermissionGate>
  );
}
