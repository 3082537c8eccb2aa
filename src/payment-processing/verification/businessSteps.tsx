// What each kind of business tells of itself.
import { useState } from 'react';
import { DocumentPages, useDocument } from '#src/payment-processing/documents/DocumentPages.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { LegalEntityFormSectionContainer } from '#src/settings/shared/LegalEntityFormSection.tsx';
import type { LegalEntitySection } from '#src/settings/wire.ts';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { valueAt } from '#src/shared-ui/forms/formState.tsx';
import { useVerification } from './VerificationContext.ts';
import { KycSectionFields } from './VerificationFormStep.tsx';
import { VerificationScreen } from './VerificationScreen.tsx';

/**
 * A function, so that the text is translated when a step renders and not when the module loads.
 */
const asInRegister = () =>
  __(
    'Enter everything exactly as it appears in your business registration so the payments provider can find you.',
  );

/**
 * The steps for a company, a partnership and a trust share the section BUSINESS_DETAILS. Which
 * fields appear depends on the configurations loaded for the type of business, so only the texts
 * and test names differ here.
 */
export const BusinessDetailsStep = () => (
  <VerificationScreen
    name="business-details"
    title={__('Tell us about the company')}
    subtitle={asInRegister()}
  >
    <KycSectionFields section="BUSINESS_DETAILS" qaType="business-details-company-section" />
  </VerificationScreen>
);

export const PartnershipDetailsStep = () => (
  <VerificationScreen
    name="partnership-details"
    title={__('Tell us about the partnership')}
    subtitle={asInRegister()}
  >
    <KycSectionFields section="BUSINESS_DETAILS" qaType="partnership-details-section" />
  </VerificationScreen>
);

export const TrustDetailsStep = () => (
  <VerificationScreen name="trust-details" title={__('Tell us about the trust')} subtitle={asInRegister()}>
    <KycSectionFields section="BUSINESS_DETAILS" qaType="trust-details-section" />
  </VerificationScreen>
);

/**
 * Puts the address on the same screen as the details, where the other kinds of business have
 * AddressStep for it.
 */
export const SoleProprietorshipStep = () => (
  <VerificationScreen name="sole-prop-header" title={__('Tell us about your business')}>
    <KycSectionFields section="BUSINESS_DETAILS" qaType="sole-prop-form-section" />
    <KycSectionFields section="ADDRESS" qaType="sole-prop-address-form-section" />
  </VerificationScreen>
);

/**
 * `titleName` differs from `name` here, so the title is marked `add-address-title` and the button
 * `add-address-wizard-next-button`.
 */
export const AddressStep = () => (
  <VerificationScreen
    name="add-address-wizard"
    titleName="add-address"
    title={__('Where is the business registered?')}
  >
    <KycSectionFields section="ADDRESS" qaType="add-address-section" />
    <PrincipalAddress />
  </VerificationScreen>
);

/**
 * Makes a test for `some`, because a field can belong to several sections.
 */
const isOf =
  (section: LegalEntitySection) =>
  ({ sectionType }: { sectionType: string }) =>
    sectionType === section;

const PRINCIPAL: LegalEntitySection = 'PRINCIPAL_ADDRESS';

/** Shown only if the business works at another address. */
function PrincipalAddress() {
  const { fieldConfigurations, countryCode } = useVerification();
  const { values, setFieldValue } = FormBinding.useFormContext();
  // Selected here and not by KycSectionFields, since the fields are also needed for clearing and
  // get their own `isRequired` below.
  const fields = fieldConfigurations.filter(({ sections }) => sections.some(isOf(PRINCIPAL)));
  // Starts switched on if a street has been saved or typed before. Afterwards only the switch
  // decides, so emptying the street while typing doesn't hide the fields.
  const [isOther, setOther] = useState(() =>
    fields.some(({ key }) => key.endsWith('.street') && valueAt(values, key)),
  );
  // No switch either if this type of business isn't asked for a second address.
  if (!fields.length) return null;

  // Switching off empties each field of the address. Hidden values would otherwise stay in the
  // form and be sent with the step.
  function change(isOn: boolean) {
    setOther(isOn);
    if (!isOn) for (const { key } of fields) void setFieldValue(key, '');
  }
  // The pattern replaces the configured `isRequired` for each field: a key that ends in `.city`
  // becomes required, one that ends in `.line2` optional. This matters only while the switch is
  // on, since the fields aren't rendered otherwise.
  return (
    <>
      <Switch
        label={__('The business operates at a different address')}
        isSelected={isOther}
        onChange={({ target }) => change(target.checked)}
        qaType="business-details-toggle-address"
      />
      {isOther && (
        <LegalEntityFormSectionContainer
          section={PRINCIPAL}
          countryCode={countryCode}
          // A second address is optional, but it has to be complete.
          fieldConfigurations={fields.map((field) => ({
            ...field,
            isRequired: /\.(street|city|postalCode)$/.test(field.key),
          }))}
          title={__('Where the business operates')}
          qaType="business-details-principal-address-section"
        />
      )}
    </>
  );
}

interface ProofProps {
  /**
   * Also the start of the test names: `proof-of-trust` gives `proof-of-trust-dropzone`.
   */
  name: string;
  title: string;
  subtitle: string;
  /**
   * Finds the field that asks for the document, and goes to useDocument along with that field's
   * key.
   */
  section: LegalEntitySection;
}

/** A document that says what the business is. */
function ProofOfBusiness({ name, title, subtitle, section }: ProofProps) {
  const { fieldConfigurations } = useVerification();
  // The first field of the section is used, so a section is expected to ask for one document.
  const asked = fieldConfigurations.find(({ sections }) => sections.some(isOf(section)));
  // `getDocuments` goes to the screen as `getExtra`, so that Continue sends the documents together
  // with the step. The remaining properties drive the upload fields.
  const { getDocuments, ...document } = useDocument(section, asked?.key ?? '');
  return (
    <VerificationScreen name={name} title={title} subtitle={subtitle} getExtra={getDocuments}>
      <DocumentPages
        {...document}
        pages={[
          { label: __('Document'), qaType: `${name}-dropzone` },
          { label: __('More pages (optional)'), isOptional: true },
        ]}
      />
    </VerificationScreen>
  );
}

/**
 * This step and the two below differ only in section, texts and test name. The section must match
 * one in the field configurations, or no field is found for the document.
 */
export const ConstitutionalDocumentStep = () => (
  <ProofOfBusiness
    name="ird-document-upload"
    section="ORGANIZATION_CONSTITUTIONAL_DOCUMENT_UPLOAD"
    title={__('Upload the formation document')}
    subtitle={__('Your constitution, bylaws or articles of incorporation, as filed.')}
  />
);

export const ProofOfPartnershipStep = () => (
  <ProofOfBusiness
    name="proof-of-partnership"
    section="PROOF_OF_PARTNERSHIP"
    title={__('Upload the partnership agreement')}
    subtitle={__('The agreement must name all partners and be signed by them.')}
  />
);

export const ProofOfTrustStep = () => (
  <ProofOfBusiness
    name="proof-of-trust"
    section="PROOF_OF_TRUST"
    title={__('Upload the trust deed')}
    subtitle={__('The trust deed must name the trustees and be signed by them.')}
  />
);
