/*
 * Draws the content of each step of the location wizard. StepView picks the view by step id, and
 * the views share Step, which supplies the frame, a form element and the way onward. Going on
 * validates the fields named by the view, then moves to the next step or, on the last one, submits
 * the whole form. The values live in the surrounding form, so they survive the change from one
 * step to another, and the billing views take their choices from the profiles passed in.
 */
import { type ReactNode, use } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import {
  type LegalEntityBankAccount,
  getBilledEntityName,
  type useLegalEntities,
} from '#src/settings/shared/legalEntities.ts';
import { LocationForm } from '#src/settings/shared/LocationForm.tsx';
import { readBusinessTypes } from '#src/settings/shared/locations.ts';
import { OpeningHoursFields } from '#src/settings/shared/OpeningHoursFields.tsx';
import { ServiceTypesForm } from '#src/settings/shared/ServiceTypesForm.tsx';
import { __ } from '#src/settings/texts.ts';
import { accountNumberOf } from '#src/settings/wire.ts';
import { FieldsGridWrapper } from '#src/shared-ui/forms/FieldsGridWrapper.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardStepFrame, type WizardStepFrameProps } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import {
  LocationWizardContext,
  type LocationWizardValues,
  useLocationWizardForm,
} from './locationWizardForm.ts';
import { LOCATION_WIZARD_STEPS_CONFIG, type LocationWizardStep } from './locationWizardSteps.ts';
import { useValidateWizardFields } from './useValidateWizardFields.ts';

/**
 * Ties the field components to the wizard's values, so that a mistyped field name fails the type
 * check.
 */
const Fields = FormBinding.of<LocationWizardValues>();

type Profiles = ReturnType<typeof useLegalEntities>;

interface StepProps extends Pick<WizardStepFrameProps, 'subtitle' | 'waiting' | 'goToNextButtonLabel'> {
  id: LocationWizardStep;
  /** The fields that must be valid before the wizard continues. */
  fields: readonly (keyof LocationWizardValues)[];
  children: ReactNode;
}

const form = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });

/**
 * Must be rendered inside both the wizard and its form, as it takes the navigation from one and
 * the submission from the other.
 */
function Step({ id, fields, children, ...frame }: StepProps) {
  const { goToNext, hasNext } = useWizardContext();
  const { submitForm, isSubmitting } = useLocationWizardForm();
  const validate = useValidateWizardFields(fields);
  async function goOn() {
    // On an error the person stays on this step, and the check has already led them to the field.
    if (!(await validate())) return;
    // Only a step without a successor submits. The earlier ones just move on, and nothing is sent
    // until the end.
    if (hasNext) goToNext();
    else await submitForm();
  }
  // There are two ways to go on, and both call goOn: the frame's own button and the form's submit
  // event. The hidden submit button is there for the Enter key, since browsers don't submit a form
  // with several text fields and no submit button.
  return (
    <WizardStepFrame
      {...frame}
      title={LOCATION_WIZARD_STEPS_CONFIG[id].title()}
      onSubmit={goOn}
      isPending={isSubmitting}
    >
      <form
        className={form}
        onSubmit={(event) => {
          // Without this the browser would send the form itself and reload the page, losing what
          // was filled in.
          event.preventDefault();
          // React events bubble through the component tree, even out of portals, so a form further
          // up could otherwise take this as its own submission.
          event.stopPropagation();
          void goOn();
        }}
      >
        <FormBinding.FormError />
        {children}
        <button type="submit" hidden>
          {__('Continue')}
        </button>
      </form>
    </WizardStepFrame>
  );
}

/**
 * Naming the whole locationBasicInfo group covers the errors of the fields inside it, such as
 * locationBasicInfo.name.
 */
const BasicInfo = () => (
  <Step
    id="BASIC_INFO"
    fields={['locationBasicInfo']}
    subtitle={__('Clients see this name and use these details to contact you.')}
  >
    <FieldsGridWrapper>
      <Fields.TextField
        name="locationBasicInfo.name"
        label={__('Location name')}
        maxLength={100}
        validate={formValidators.required()}
      />
      <Fields.PhoneNumberField
        name="locationBasicInfo.contactNumber"
        label={__('Phone number')}
        defaultCountry={useSelector(providerSelectors.getProviderCountryCode)}
      />
      <Fields.EmailField
        name="locationBasicInfo.email"
        label={__('Email address')}
        validate={formValidators.email}
      />
    </FieldsGridWrapper>
  </Step>
);

const BusinessType = () => (
  <Step
    id="PRIMARY_BUSINESS_TYPE"
    fields={['partnerServiceTypes']}
    subtitle={__('Choose your primary and up to 3 related service types')}
  >
    <ServiceTypesForm makeApiCalls={readBusinessTypes} />
  </Step>
);

const Address = () => (
  <Step id="ADDRESS" fields={['locationAddress']}>
    {/* A French location sells only once its billing details are complete. */}
    <LocationForm renderBillingDetails={useSelector(providerSelectors.getProviderCountryCode) === 'FR'} />
  </Step>
);

/**
 * Gives false as soon as there is data, even an empty list, so a later error doesn't hide profiles
 * already loaded.
 */
const waitingFor = ({ data, error, retry }: Profiles) => !data && { error, retry };

function BillingProfile({ profiles }: { profiles: Profiles }) {
  // Needed to clear the bank account when another profile is picked. If the new profile has no
  // accounts, the bank account step is left out, and the old account would otherwise be sent along
  // with the wrong profile.
  const { setFieldValue } = useLocationWizardForm();
  // Stays undefined until the profiles are loaded and is an empty array if there are none. Both
  // lead to the empty state below, but the first also sets waiting.
  const options = profiles.data?.map((entity) => ({
    value: entity.id,
    label: getBilledEntityName(entity),
  }));
  // A profile is required only if there is one to choose. With an empty list no field is checked,
  // the person can go on, and billingProfileId stays empty, so the wizard assigns nothing.
  return (
    <Step
      id="BILLING_PROFILE"
      fields={options?.length ? ['billingProfileId'] : []}
      subtitle={__('Who runs this location and receives its payments')}
      waiting={waitingFor(profiles)}
    >
      {options?.length ? (
        <Fields.RadioMultipleField
          name="billingProfileId"
          label={__('Billing profile')}
          isLabelHidden
          options={options}
          validate={formValidators.requiredText(__('Select a billing profile'))}
          // The accounts are those of the other profile.
          onChange={() => void setFieldValue('bankAccountId', '')}
        />
      ) : (
        <EmptyState
          about="documents"
          header={__('No billing profile yet')}
          description={__('You can add a billing profile later, when you set up card payments.')}
        />
      )}
    </Step>
  );
}

/**
 * Shows just the end of the number: 12345678 becomes 5678. A number of four characters or fewer
 * appears whole.
 */
const accountName = (account: LegalEntityBankAccount) =>
  __('Account ending in %{digits}', { digits: accountNumberOf(account).slice(-4) });

/**
 * The accounts are those of the chosen profile, and the step is listed only if that profile has
 * some, so a choice can be required here.
 */
function BankAccount({ accounts }: { accounts: readonly LegalEntityBankAccount[] }) {
  return (
    <Step
      id="BANK_ACCOUNT"
      fields={['bankAccountId']}
      subtitle={__('Choose where this location’s payouts go')}
    >
      <Fields.RadioMultipleField
        name="bankAccountId"
        label={__('Bank account')}
        isLabelHidden
        options={accounts.map((account) => ({ value: account.id, label: accountName(account) }))}
        validate={formValidators.requiredText(__('Select a bank account'))}
      />
    </Step>
  );
}

/**
 * The last step in either list, so its button submits the form and is labelled accordingly.
 */
const WorkingHours = () => (
  <Step
    id="WORKING_HOURS"
    fields={['locationWorkingHoursRanges']}
    subtitle={__('You’ll be on this location’s calendar during its opening hours.')}
    goToNextButtonLabel={__('Add location')}
  >
    <OpeningHoursFields />
  </Step>
);

export function StepView({ id, profiles }: { id: LocationWizardStep; profiles: Profiles }) {
  const { showBillingSteps } = use(LocationWizardContext);
  const { values } = useLocationWizardForm();
  // Looked up anew on each render from the chosen id. While the profiles are loading, or with
  // nothing chosen, the list is empty.
  const accounts = profiles.data?.find((entity) => entity.id === values.billingProfileId)?.bankAccounts ?? [];
  switch (id) {
    case 'BASIC_INFO':
      return <BasicInfo />;
    case 'PRIMARY_BUSINESS_TYPE':
      return <BusinessType />;
    case 'ADDRESS':
      return <Address />;
    case 'BILLING_PROFILE':
      // Renders nothing when the billing steps are hidden.
      return showBillingSteps && <BillingProfile profiles={profiles} />;
    case 'BANK_ACCOUNT':
      return <BankAccount accounts={accounts} />;
    // Stands for WORKING_HOURS. A step added to LocationWizardStep without a case of its own would
    // also end up here, and the type check wouldn't point it out.
    default:
      return <WorkingHours />;
  }
}
