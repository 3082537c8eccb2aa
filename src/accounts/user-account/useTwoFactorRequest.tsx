import { useRef } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { isTwoFactorTokenInvalidError, useTwoFactorAuthHandling } from './useTwoFactorAuthHandling.ts';
import { LoadableTwoFactorAuth } from '#src/accounts/two-factor/LoadableTwoFactorAuth.ts';

/** Sends a command and, if the server asks for the second factor, sends it again with the run's token. */
export function useTwoFactorRequest() {
  const { twoFactorAuthToken, handleTwoFactorAuthError, handleTwoFactorAuthClose } =
    useTwoFactorAuthHandling();
  const answer = useRef<(passedToken?: string) => void>(null);

  /** False if the person cancelled or the run had ended, which they know already. The caller reports other failures. */
  async function withTwoFactor(
    send: (runToken?: string) => Promise<unknown>,
    runToken?: string,
  ): Promise<boolean> {
    try {
      await send(runToken);
      return true;
    } catch (error) {
      if (!handleTwoFactorAuthError(error)) throw error;
      if (isTwoFactorTokenInvalidError(error)) return false;
    }
    const passedToken = await new Promise<string | undefined>((resolve) => (answer.current = resolve));
    handleTwoFactorAuthClose();
    return passedToken !== undefined && withTwoFactor(send, passedToken);
  }

  const giveUp = () => answer.current?.();
  const twoFactorDialog = twoFactorAuthToken && (
    <AsideBoundary onFailure={giveUp}>
      <LoadableTwoFactorAuth
        token={twoFactorAuthToken}
        onSuccess={() => answer.current?.(twoFactorAuthToken)}
        onClose={giveUp}
      />
    </AsideBoundary>
  );
  return { withTwoFactor, twoFactorDialog };
}
