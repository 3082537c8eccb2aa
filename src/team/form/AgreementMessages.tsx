/*
 * Tells the user which email went out after a change to somebody's merchant agreement. The flag
 * for a newly enabled agreement chooses between the set-up wording and the wording about changes,
 * and also adds a callout on how payments are processed until the person accepts.
 */
import type { ReactNode } from 'react';
import type { Employee } from '#src/core/entities/Employee.ts';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __, html__ } from '#src/team/texts.ts';
import type { getMerchantAgreementChanges } from './merchantAgreementValues.ts';

/**
 * Tells html__ how to render the strong tag inside the translated sentence, so translators can
 * move the emphasis with the words.
 */
const STRONG = { strong: (text: ReactNode) => <strong>{text}</strong> };

interface AgreementMessagesProps {
  person: Employee;
  /**
   * Taken from the function's return type, so the props follow any change to what it computes.
   */
  agreement: ReturnType<typeof getMerchantAgreementChanges>;
  workspaceName: string;
}

/** Says what has been sent because of somebody's merchant agreement. */
export function AgreementMessages({ person, agreement, workspaceName }: AgreementMessagesProps) {
  const { email, firstName } = person;
  // Without an address no email can be announced, so the callout is left out as well.
  if (!email) return null;
  return (
    <>
      <Flex alignItems="center" gap="200">
        <MailIcon size="l" color="accent" css={{ flex: 'none' }} />
        <Text font="body-m-medium" overflow="break">
          {agreement.hasMerchantAgreementBeenEnabled
            ? html__(
                'Email sent to <strong>%{email}</strong> to set up their merchant account',
                { email },
                STRONG,
              )
            : html__(
                'Email sent to <strong>%{email}</strong> informing them of the changes',
                { email },
                STRONG,
              )}
        </Text>
      </Flex>
      {agreement.hasMerchantAgreementBeenEnabled && (
        <Callout
          description={__(
            'Payments will be processed through %{providerName} until %{employeeFirstName} accepts the invite and sets up their merchant account.',
            { providerName: workspaceName, employeeFirstName: firstName },
          )}
        />
      )}
    </>
  );
}
