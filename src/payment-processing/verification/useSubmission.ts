import { useTwoFactorRequest } from '#src/accounts/user-account/useTwoFactorRequest.tsx';
import { twoFactorSessionStore } from '#src/core/session/twoFactorSession.ts';
import { type FieldError, submitVerification } from './session.ts';
import { useKycRequestContext } from './verificationAddress.ts';

/** Sends everything to the payments provider, behind the second factor. */
export function useSubmission(legalEntityId: string) {
  const context = useKycRequestContext();
  const { withTwoFactor, twoFactorDialog } = useTwoFactorRequest();

  /** Returns the refusals, or undefined if the person gives up. */
  async function submit(): Promise<readonly FieldError[] | undefined> {
    let errors: readonly FieldError[] = [];
    const { twoFactorRunToken: passedToken } = twoFactorSessionStore.getState();
    // One confirmation by second factor allows only one request.
    twoFactorSessionStore.clearSession();
    const hasPassed = await withTwoFactor(async (twoFactorRunToken) => {
      ({ errors } = await submitVerification({ legalEntityId, twoFactorRunToken }, context));
    }, passedToken);
    return hasPassed ? errors : undefined;
  }
  return { submit, twoFactorDialog };
}
