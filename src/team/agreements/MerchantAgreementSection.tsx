/*
 * Shows the fields that decide whether a team member takes their own payments and who bears which
 * fees. The choices live in the surrounding form, while the stored agreement is loaded separately
 * and feeds only the tag and the notice. Fields appear step by step: the switch reveals the two
 * choices of payer, and choosing the team member for new client fees reveals their share.
 */
import { use } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSection } from '#src/team/form/FormSection.tsx';
import { TeamMemberFormContext } from '#src/team/form/TeamMemberFormContext.ts';
import type { TeamMemberValues } from '#src/team/form/teamMemberValues.ts';
import { __ } from '#src/team/texts.ts';
import { MERCHANT_AGREEMENT_STATES } from '#src/team/wire.ts';
import { useEmployeeAgreement } from './merchantAgreements.ts';

const Fields = FormBinding.of<TeamMemberValues>();

/**
 * The prefix of the field names, as in `merchantAgreement.active`. It has to match the property
 * that is read from the form's values below.
 */
const AGREEMENT = 'merchantAgreement';
const { INITIALIZED, SIGNED, KYC_COMPLETED, FULL_SETUP, TERMINATED } = MERCHANT_AGREEMENT_STATES;

/**
 * A function, so the texts are looked up on rendering and not once when the module loads. A state
 * without an entry leaves the tag empty.
 */
const stateTexts = (): Partial<Record<string, string>> => ({
  [INITIALIZED]: __('Waiting for signature'),
  [SIGNED]: __('Signed'),
  [KYC_COMPLETED]: __('Signed and verified'),
  [FULL_SETUP]: __('In effect'),
  [TERMINATED]: __('Ended'),
});

const StateTag = ({ state }: { state: string }) => (
  <Tag variant={state === FULL_SETUP ? 'positive' : state === TERMINATED ? 'neutral' : 'accent'}>
    {stateTexts()[state]}
  </Tag>
);

/** Lets somebody who works for themselves take their own payments. The form's "Save" sends the agreement. */
export default function MerchantAgreementSection() {
  const { person } = use(TeamMemberFormContext);
  // The form's current values, so the fields below follow the switch and the payers before
  // anything is saved.
  const { merchantAgreement, firstName } = Fields.useFormContext().values;
  const providerName = useSelector(providerSelectors.getProviderName) ?? '';
  // Null if there is no agreement and undefined without an answer. Both hide the tag and keep the
  // notice.
  const { data: stored } = useEmployeeAgreement(person?.id);
  // `true` means that the team member pays, so `newClientFees` can serve directly as the condition
  // for the share field.
  const payers = [
    { value: true, label: firstName || __('The team member') },
    { value: false, label: providerName },
  ];
  return (
    <FormSection
      title={__('Merchant agreement')}
      description={__('For self-employed team members')}
      suffix={stored && <StateTag state={stored.state} />}
    >
      <Fields.SwitchField
        name={`${AGREEMENT}.active`}
        label={__('Take their own payments')}
        description={__(
          'We’ll email them an agreement to sign. Then they can set up their merchant account.',
        )}
      />
      {merchantAgreement.active && (
        <>
          <Fields.RadioMultipleField
            name={`${AGREEMENT}.processingFees`}
            label={__('Who pays the card processing fees?')}
            options={payers}
          />
          <Fields.RadioMultipleField
            name={`${AGREEMENT}.newClientFees`}
            label={__('Who pays new client fees?')}
            options={payers}
          />
          {merchantAgreement.newClientFees && (
            <Fields.AmountField
              name={`${AGREEMENT}.newClientFeesCommission`}
              label={__('Their share of new client fees')}
              currencySymbol="%"
              onlyPositive
            />
          )}
          {!stored?.active && (
            <Callout
              description={__(
                'Payments will be processed through %{providerName} until %{employeeFirstName} accepts the invite and sets up their merchant account.',
                { providerName, employeeFirstName: firstName },
              )}
            />
          )}
        </>
      )}
    </FormSection>
  );
}
