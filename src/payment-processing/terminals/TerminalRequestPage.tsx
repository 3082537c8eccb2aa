/*
 * Sends a request for a card terminal to the team, as an alternative to buying one. The step in
 * the route decides between the wizard with the form and the closing screen. A business with
 * several locations first picks one, and the choice is written into the form's description as a
 * sentence. Both steps share one form, so what the first writes is there in the second. After a
 * successful send the address is replaced by that of the closing screen.
 */
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { composeValidators, formValidators } from '#src/core/validators/formValidators.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { TERMINAL_ALREADY_REQUESTED } from '#src/payment-processing/wire.ts';
import { CARD_TERMINAL_STEPS as STEP, cardTerminalsPath, SETTINGS_PATHS } from '#src/settings/paths.ts';
import { LocationChoice } from '#src/settings/shared/LocationChoice.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardForm, WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import {
  BLANK_TERMINAL_REQUEST,
  type TerminalRequestValues,
  toTerminalInquiryRequest,
  TRANSACTION_VOLUMES,
} from './terminalRequest.ts';
import { createTerminalInquiry } from './terminalsApi.ts';

const Fields = FormBinding.of<TerminalRequestValues>();

const leave = () => navigateBack(SETTINGS_PATHS.CARD_TERMINALS, { strict: true });

/**
 * Either of the two permissions is enough here. Any step other than the completed one leads to
 * TerminalRequest, whose wizard sorts out the rest.
 */
export default function TerminalRequestPage() {
  const { step } = useRouteParams();
  return (
    <PermissionGate keys={['payments', 'edit_billing_info']} any withPlaceholder>
      {step === STEP.COMPLETE ? <TerminalRequestCompleted /> : <TerminalRequest />}
    </PermissionGate>
  );
}

function TerminalRequest() {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const account = useSelector(userAccountSelectors.getUserAccountProfile);

  // Used as the submit handler of the form around both steps, so it receives the values of the
  // whole wizard.
  async function send(values: TerminalRequestValues) {
    try {
      await createTerminalInquiry(toTerminalInquiryRequest(values));
    } catch (error) {
      // Returning here leaves the form open with its answers. An earlier request gets a message of
      // its own; for other errors undefined is passed, which leaves the wording to
      // reportAndToastError.
      return reportAndToastError(
        error,
        hasApiErrorCode(error, TERMINAL_ALREADY_REQUESTED)
          ? __('You’ve already requested a terminal. We’ll be in touch.')
          : undefined,
      );
    }
    // Replaces the address, so Back doesn't return to a form that has already been sent.
    redirectTo(cardTerminalsPath(STEP.COMPLETE));
  }

  // With one location or none there is nothing to choose, so the location step is left out and the
  // request comes first. The step is rendered inside WizardForm, which is how LocationStep and
  // TerminalRequestForm reach the same values. The account's details are spread after the blank
  // request so that they win, with empty text where the account has none.
  return (
    <WizardModal
      title={__('Request a terminal')}
      basePath={SETTINGS_PATHS.CARD_TERMINALS}
      onClose={leave}
      steps={[
        ...(locations.length > 1
          ? [{ id: STEP.LOCATION, content: <LocationStep locations={locations} /> }]
          : []),
        { id: STEP.REQUEST, content: <TerminalRequestForm /> },
      ]}
    >
      {(step) => (
        <WizardForm
          hasAnswers
          initialValues={{
            ...BLANK_TERMINAL_REQUEST,
            firstName: account?.firstName ?? '',
            lastName: account?.lastName ?? '',
            phoneNumber: account?.mobileNumber ?? '',
            email: account?.email ?? '',
          }}
          onSubmit={send}
        >
          {step}
        </WizardForm>
      )}
    </WizardModal>
  );
}

function LocationStep({ locations }: { locations: readonly { id: string; name: string }[] }) {
  const { goToNext } = useWizardContext();
  const { setFieldValue } = Fields.useFormContext();
  // The request has no field for the location, so the choice travels as text that can still be
  // edited in the next step. Choosing “Centro” sets the description to “The terminal is for
  // Centro.” It replaces the description, so choosing again doesn't add a second sentence.
  async function choose(id: string) {
    // The id comes from the same list that LocationChoice was given, so a match exists.
    const location = locations.find((one) => one.id === id)!.name;
    // Awaited so that the description is set before the next step shows it.
    await setFieldValue('description', __('The terminal is for %{location}.', { location }));
    goToNext();
  }
  return (
    <WizardStepFrame title={__('Where will you use the terminal?')} nextButton={null}>
      <LocationChoice locations={locations} onChoose={(id) => void choose(id)} />
    </WizardStepFrame>
  );
}

function TerminalRequestForm() {
  const { values } = Fields.useFormContext();
  const { formatPrice } = usePriceFormatter();
  // The bands are shown without decimals.
  const format = (price: number) => formatPrice({ price, precision: 0 });
  const required = formValidators.requiredText(__('This field is required'));
  // Each option's value is the lower bound of its band as text, so no two bands may start at the
  // same amount. The last band is open: in a list of four, the first three read “from … to …” and
  // the fourth “More than …”, without using its upper bound. The bands therefore have to stay in
  // ascending order. The question about the current terminal appears only after a yes and may be
  // left empty.
  return (
    <WizardFormStep
      title={__('Tell us about your business')}
      subtitle={__('Our team reviews every request and will get in touch.')}
      goToNextButtonLabel={__('Send request')}
    >
      <Fields.TextField
        name="firstName"
        label={__('First name')}
        autoComplete="given-name"
        validate={required}
      />
      <Fields.TextField
        name="lastName"
        label={__('Last name')}
        autoComplete="family-name"
        validate={required}
      />
      <Fields.PhoneNumberField name="phoneNumber" label={__('Phone number')} validate={required} />
      <Fields.EmailField
        name="email"
        label={__('Email')}
        validate={composeValidators(required, formValidators.email)}
      />
      <Fields.Select
        name="transactionVolume"
        label={__('Monthly card payments')}
        placeholder={__('Select an amount')}
        validate={required}
      >
        {TRANSACTION_VOLUMES.map(({ from, to }, index) => (
          <Fields.Select.Option key={from} value={String(from)}>
            {index === TRANSACTION_VOLUMES.length - 1
              ? __('More than %{amount}', { amount: format(from) })
              : __('%{from} to %{to}', { from: format(from), to: format(to) })}
          </Fields.Select.Option>
        ))}
      </Fields.Select>
      <Fields.RadioMultipleField
        name="usingTerminal"
        label={__('Do you currently use a card terminal?')}
        options={[
          { value: 'yes', label: __('Yes') },
          { value: 'no', label: __('No') },
        ]}
        validate={required}
      />
      {values.usingTerminal === 'yes' && (
        <Fields.TextField
          name="currentlyUsedPaymentSolution"
          label={__('Which terminal do you use? (optional)')}
          maxLength={100}
        />
      )}
      <Fields.TextArea
        name="description"
        label={__('Anything else we should know? (optional)')}
        maxLength={1000}
      />
    </WizardFormStep>
  );
}

/**
 * A wizard of its own with a single result step and no form around it, so it can be opened
 * straight from its address.
 */
const TerminalRequestCompleted = () => (
  <WizardModal
    title={__('Request a terminal')}
    basePath={SETTINGS_PATHS.CARD_TERMINALS}
    onClose={leave}
    steps={[
      {
        id: STEP.COMPLETE,
        isResult: true,
        content: (
          <WizardStepFrame
            isSuccess
            title={__('You’ve requested a card terminal!')}
            subtitle={__(
              'Thank you, our team are looking into your request for an in-store card payment terminal. We’ll be in touch with you once it has been reviewed',
            )}
            goToNextButtonLabel={__('Ok, got it')}
          />
        ),
      },
    ]}
  />
);
