/*
 * Exchanges a social token for a login to the connected account and turns failures into toasts.
 * The login handler first registers the token as an external identity; the answer says whether an
 * account is connected, and only then does the real login follow. The error handler is a plain
 * function that recognises the error thrown here by its message.
 */
import { describeFailure } from '#src/accounts/auth-flow/authErrors.ts';
import { type SignInResponse, useUsersApi } from '#src/accounts/auth-flow/usersApi.ts';
import type { SignUpIdentity } from '#src/accounts/sign-up/SignUpWizard.tsx';
import { __ } from '#src/accounts/texts.ts';
import type { SocialProviderId } from '#src/accounts/wire.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { isCancelledLogin } from './signInServices.ts';
import type { ExternalLogin } from './SocialLoginButtons.tsx';
import { SOCIAL_PROVIDER_LABELS } from './useSocialLoginDefinitions.ts';

const NOT_CONNECTED = 'SocialAccountNotConnectedAPIError';

export function createExternalLoginErrorHandler(error: unknown, type: SocialProviderId) {
  // Closing the provider's window is a choice, not a failure, so it shows nothing.
  if (isCancelledLogin(error)) return;
  const { message, code } = (error ?? {}) as { message?: string; code?: string };
  const names = { provider: SOCIAL_PROVIDER_LABELS[type] };
  const tell = (text: string) => toastService.addErrorToast(text);

  if (message === NOT_CONNECTED)
    return tell(__('No Quorvel account is connected to this %{provider} account.', names));
  if (code === 'POPUP_BLOCKED') return tell(__('Allow pop-up windows to continue with %{provider}.', names));
  // An API error without a status counts as 500, so a request that got no answer is described like
  // a server failure, while a 422 falls through to the general text.
  if (error instanceof ApiRequestError && (error.status ?? 500) >= 500) return tell(describeFailure(error));
  // API errors are left out of the reports; only unexpected kinds are sent.
  if (!(error instanceof ApiRequestError)) reportError(error, names, { area: 'sign-in' });
  tell(__('We couldn’t sign you in with %{provider}. Please try again.', names));
}

/** Signs in with the account that is connected to a social account. */
export function useExternalLogin({
  onLoadProfile,
  onUnknownProfile,
}: {
  onLoadProfile: (response: SignInResponse) => unknown;
  /** Called if the social account isn't connected to any account; without it, that is an error. */
  onUnknownProfile?: (person: SignUpIdentity | undefined) => void;
}) {
  const { createExternalIdentityProfile, loginUserAndReadWorkspaces } = useUsersApi();

  async function createExternalLoginHandler({ type, accessToken, meta }: ExternalLogin) {
    const { body } = await createExternalIdentityProfile({ type, token: accessToken, meta });
    const { attributes } = body.data;
    // Missing attributes count as not connected, so the callback may receive undefined.
    if (!attributes?.accountConnected && onUnknownProfile) return onUnknownProfile(attributes);
    if (!attributes?.accountConnected) throw new Error(NOT_CONNECTED);
    // The login request names only the provider, so it has to come after the identity request that
    // carried the token. Awaiting onLoadProfile keeps the login running until the profile is
    // loaded, and passes its failures on.
    await onLoadProfile(
      await loginUserAndReadWorkspaces({ externalIdentityType: attributes.identityProvider }),
    );
  }
  return { createExternalLoginHandler, createExternalLoginErrorHandler };
}
