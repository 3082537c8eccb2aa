/*
 * Turns the registration token in the address into the starting data of a sign-up. The token is
 * read and removed from the address, then decoded together with a reCAPTCHA token while a waiting
 * screen shows. The profile goes into the auth state before the step changes to sign-up; any
 * failure on the way leads to the login step with a toast.
 */
import { dropQueryParameter, readQueryParameter } from '#src/accounts/auth-flow/address.ts';
import { useAuthContext } from '#src/accounts/auth-flow/AuthContext.tsx';
import { useAuthSteps } from '#src/accounts/auth-flow/AuthStepsContext.ts';
import { decodeExternalIdentityProfile } from '#src/accounts/auth-flow/decodeExternalIdentityProfile.ts';
import { REGISTRATION_TOKEN } from '#src/accounts/auth-flow/flowTypes.ts';
import { useOncePerOpening } from '#src/accounts/auth-flow/useOncePerOpening.ts';
import { Waiting } from '#src/accounts/auth-layout/Waiting.tsx';
import { __ } from '#src/accounts/texts.ts';
import type { IdentityProvider } from '#src/accounts/wire.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { recaptchaService } from '#src/core/session/recaptchaService.ts';

/** The token belongs to a social account that isn't connected yet: the sign-up starts with its details. */
export default function RegistrationTokenStep() {
  const { updateAuthState } = useAuthContext();
  const { goToStep } = useAuthSteps();

  useOncePerOpening(async () => {
    // This step must be opened only with the parameter present, as the assertion relies on it.
    // Reading has to come before dropping it on the next line.
    const quorvelIdToken = readQueryParameter(REGISTRATION_TOKEN)!.trim();
    dropQueryParameter(REGISTRATION_TOKEN);
    try {
      const { identityProvider, email, firstName, lastName } = await decodeExternalIdentityProfile(
        quorvelIdToken,
        await recaptchaService.getToken('decodeToken'),
      );
      // Set before goToStep, so the details are handed over before the next step is asked for. The
      // token travels along, because the registration needs it again.
      updateAuthState({
        newcomer: {
          identityProvider: identityProvider as IdentityProvider,
          email,
          firstName: firstName ?? undefined,
          lastName,
          quorvelIdToken,
        },
      });
      goToStep('sign_up');
    } catch {
      toastService.addErrorToast(__('This sign-up link no longer works. Please start over here.'));
      goToStep('login');
    }
  });
  return <Waiting title={__('Checking your sign-up link')} />;
}
