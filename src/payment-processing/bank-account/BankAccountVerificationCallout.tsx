import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import type { LegalEntityBankAccount } from '#src/settings/shared/legalEntities.ts';

interface BankAccountVerificationCalloutProps {
  verificationStatus: string | undefined;
  /** The problems that the provider has found; undefined until they are known. */
  adyenErrorList?: LegalEntityBankAccount['verificationProblems'];
  /** A summary above the list of problems. */
  errorsSummary?: string;
}

/** The state of a bank account's verification, if there is something to say. */
export function BankAccountVerificationCallout({
  verificationStatus,
  adyenErrorList,
  errorsSummary,
}: BankAccountVerificationCalloutProps) {
  if (!adyenErrorList) return null;
  if (verificationStatus === 'INVALID' || verificationStatus === 'REJECTED')
    return (
      <Flex direction="vertical" gap="100">
        {adyenErrorList.map(({ code, message }) => (
          <Callout key={code} variant="warning" title={errorsSummary} description={message} />
        ))}
      </Flex>
    );
  if (verificationStatus !== 'PENDING' || errorsSummary) return null;
  return (
    <Callout
      variant="warning"
      title={__('Payout pending verification')}
      description={__(
        'Verification can take 2 hours to a couple of business days, we will notify you as soon as you can start paying out.',
      )}
    />
  );
}
