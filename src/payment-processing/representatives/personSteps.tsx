/*
 * Holds the verification steps that ask for a person's details: those of the owner, of one
 * representative, and a home address. Each step is a screen filled with sections of fields, which
 * are chosen by a section key. The step for a representative also corrects the chosen roles
 * against the options that the current configuration offers.
 */
import { __ } from '#src/payment-processing/texts.ts';
import { useVerification } from '#src/payment-processing/verification/VerificationContext.ts';
import { KycSectionFields } from '#src/payment-processing/verification/VerificationFormStep.tsx';
import { VerificationScreen } from '#src/payment-processing/verification/VerificationScreen.tsx';

const asInPassport = () => __('Enter the name exactly as it appears on the passport or ID card.');

/** The owner's details, if the business is a person. */
export const ContactDetailsStep = () => (
  <VerificationScreen name="contact-details" title={__('Tell us about you')} subtitle={asInPassport()}>
    <KycSectionFields section="PERSONAL_DETAILS" qaType="contact-details-personal-details-section" />
    <KycSectionFields section="CONTACT" qaType="contact-details-contact-section" />
  </VerificationScreen>
);

/**
 * Just the part of the form values that getRoles reads. Both levels may be missing.
 */
interface Values {
  individual?: { roles?: string[] };
}

/** The details of one representative. */
export function PersonalDetailsStep() {
  const { fieldConfigurations } = useVerification();
  // Another type of business has other roles.
  const known = fieldConfigurations.find(({ key }) => key === 'individual.roles')?.options ?? [];
  // Keeps only roles that are still on offer: with the options A and B, the chosen roles A and C
  // become A. Missing values give an empty list, and so does a configuration without role options,
  // whatever was chosen before.
  const getRoles = ({ individual: { roles = [] } = {} }: Values) => ({
    roles: roles.filter((role) => known.some(({ value }) => value === role)),
  });
  return (
    <VerificationScreen
      name="add-personal-details"
      title={__('Tell us about this person')}
      subtitle={asInPassport()}
      getExtra={getRoles}
    >
      <KycSectionFields section="PERSONAL_DETAILS" qaType="add-personal-details-section" />
      <KycSectionFields section="CONTACT" qaType="add-personal-details-contact-section" />
      <KycSectionFields section="JOB_DETAILS" qaType="add-personal-details-job-details-section" />
    </VerificationScreen>
  );
}

export const HomeAddressStep = () => (
  <VerificationScreen name="address" titleName="add-address" title={__('Home address')}>
    <KycSectionFields section="RESIDENTIAL_ADDRESS" qaType="add-address-section" />
  </VerificationScreen>
);
