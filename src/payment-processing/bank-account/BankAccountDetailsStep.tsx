/*
 * Two screens that collect a bank account and its proof: one for entering the account, one for
 * correcting it. Both draw the same pair of sections, so a change to those fields shows up on
 * both. The prefixes they pass in alter only the `qaType` values, while the proof is stored under
 * one shared field key.
 */
import { DocumentField } from '#src/payment-processing/documents/DocumentField.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { useVerification } from '#src/payment-processing/verification/VerificationContext.ts';
import { KycSectionFields } from '#src/payment-processing/verification/VerificationFormStep.tsx';
import { VerificationScreen } from '#src/payment-processing/verification/VerificationScreen.tsx';
import { BANK_ACCOUNT_FIELD_KEYS } from '#src/settings/wire.ts';
import { BankAccountVerificationCallout } from './BankAccountVerificationCallout.tsx';

/** The account's number and its proof. `name` is the beginning of its fields' names. */
const BankAccountFields = ({ name, details = name }: { name: string; details?: string }) => (
  <>
    <KycSectionFields section="BANK_ACCOUNT" qaType={`${details}-section`} />
    <KycSectionFields
      section="BANK_ACCOUNT_DOCUMENT"
      qaType={`${name}-upload-section`}
      title={__('Proof that the account is yours')}
      description={__(
        'A bank statement or a letter from the bank that shows the account holder and account number.',
      )}
      customFieldAtTop={
        <DocumentField
          isRequired
          name={BANK_ACCOUNT_FIELD_KEYS.PROOF}
          label={__('Bank statement')}
          qaType={`${name}-proof-upload`}
        />
      }
    />
  </>
);

/**
 * The separate `details` prefix gives the first section the `qaType`
 * "bank-account-details-section", while the upload parts keep the shorter one, as in
 * "bank-account-upload-section" and "bank-account-proof-upload".
 */
export const BankAccountDetailsStep = () => (
  <VerificationScreen
    name="bank-account-details"
    title={__('Where should your money go?')}
    subtitle={__('The account must be in the name of the business or its owner.')}
  >
    <BankAccountFields name="bank-account" details="bank-account-details" />
  </VerificationScreen>
);

/** Shown when the provider doubts an account: asks for another one, or for better proof. */
export function AdditionalDetailsStep() {
  // Takes the last account in the list, so the callout's status and problems depend on the list's
  // order. With an empty list this is undefined, and the optional chaining below then hands the
  // callout undefined for both, while the fields are still shown.
  const account = useVerification().legalEntity.bankAccounts.at(-1);
  return (
    <VerificationScreen
      name="additional-details"
      title={__('Check your bank account')}
      subtitle={__('Correct the details or use another account, then upload new proof.')}
    >
      <BankAccountVerificationCallout
        verificationStatus={account?.verificationStatus.status}
        adyenErrorList={account?.verificationProblems}
      />
      <BankAccountFields name="additional" details="additional-details" />
    </VerificationScreen>
  );
}
