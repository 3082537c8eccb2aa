/*
 * Acts as a wizard step that only forwards: it obtains a verification session and redirects to the
 * address of that session's current step. Until then the frame shows the waiting state, or the
 * error with a retry.
 */
import { useEffect } from 'react';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { beginVerification } from '#src/payment-processing/verification/session.ts';
import { verificationStepPath } from '#src/payment-processing/verification/verificationAddress.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';

/** Continues the open verification, or begins one. */
export default function VerificationEntry({ mode }: { mode: string }) {
  // Decides both what the session is begun for and which title is shown while waiting.
  const changesBankAccount = mode === 'edit-account';
  const legalEntityId = useAddressParam('legalEntityId') ?? undefined;
  const begin = () => beginVerification({ changesBankAccount, legalEntityId });
  const { data: session, error, retry } = useLoadOnMount(begin);
  // Navigation is a side effect, so it waits for the effect phase; without a session nothing
  // happens.
  useEffect(() => {
    if (session)
      redirectTo(
        verificationStepPath(
          { rootLegalEntityId: session.legalEntityId },
          session.step,
          session.childEntityId,
        ),
      );
  }, [session]);
  return (
    <WizardStepFrame
      title={changesBankAccount ? __('Bank account') : __('Who runs your business?')}
      waiting={{ error, retry }}
    />
  );
}
