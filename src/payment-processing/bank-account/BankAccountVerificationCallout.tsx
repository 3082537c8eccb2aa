import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import type { LegalEntityBankAccount } from '#src/settings/shared/legalEntities.ts';

interface BankAccountVerificationCalloutProps {
  verificationStatus: string | undefined;
  /** What the provider finds wrong; nothing while that isn't known. */
  adyenErrorList?: LegalEntityBankAccount['verificationProblems'];
  /** What the problems have in common, over them. */
  errorsSummary?: string;
}

/** How far the provider is with a bank account, where there is something to say. */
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
