/*
 * Confirms an email address with the token from the page's query, then goes to the start page
 * whether that worked or not. The token is read when the page mounts, and without one the page
 * redirects at once. The request belongs to a component inside `SignedInOnly`, because it needs
 * the session of the account's owner. The page itself shows only that it is waiting, so the
 * outcome is told by a toast.
 */
import { useState } from 'react';
import { userAccountActions } from '#src/accounts/access/userAccountActions.ts';
import { readQueryParameter } from '#src/accounts/auth-flow/address.ts';
import { firstErrorCode } from '#src/accounts/auth-flow/authErrors.ts';
import { useOncePerOpening } from '#src/accounts/auth-flow/useOncePerOpening.ts';
import { usersApi } from '#src/accounts/auth-flow/usersApi.ts';
import { AuthPage } from '#src/accounts/auth-layout/AuthPage.tsx';
import { AccountPageFrame } from '#src/accounts/auth-layout/pageFrames.tsx';
import { Waiting } from '#src/accounts/auth-layout/Waiting.tsx';
import { readSession } from '#src/accounts/session/sessionApi.ts';
import { SignedInOnly } from '#src/accounts/session/SignedInOnly.tsx';
import { __ } from '#src/accounts/texts.ts';
import { ACCOUNT_ERRORS } from '#src/accounts/wire.ts';
import { useIsMountedRef } from '#src/core/hooks/useIsMountedRef.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';

function describeProblem(error: unknown) {
  // Tested first, so a 403 gets this text even if it also carries a known error code.
  if (error instanceof ApiRequestError && error.status === 403)
    return __('Email address is already verified');
  if (firstErrorCode(error) === ACCOUNT_ERRORS.NOT_YOUR_LINK)
    return __('This link is for another account. Sign in to that one, then open the link again.');
  return __('Something went wrong and we could not confirm your email address');
}

function ConfirmEmail({ token }: { token: string }) {
  // The person may leave while the request is running; the ref tells whether the redirect at the
  // end still makes sense.
  const isOpen = useIsMountedRef();
  useOncePerOpening(async () => {
    try {
      // A failure jumps to the catch, so the account is marked as confirmed only after the request
      // has succeeded.
      await usersApi.createUserEmailVerificationStatus(token);
      userAccountActions.setEmailVerificationAsConfirmed();
      // The address may have replaced an earlier one. If reading the session fails, the next page reads it again.
      await readSession().catch(() => undefined);
      toastService.addSuccessToast(__('Your email address is confirmed'));
    } catch (error) {
      toastService.addErrorToast(describeProblem(error));
    }
    // Stands after the try statement, so it runs after success and failure alike.
    if (isOpen.current) redirectTo('/');
  });
  return <Waiting title={__('Confirming your email address')} />;
}

/** The link may be opened on any device, but counts only for the person whose account it is. */
export default function EmailVerificationPage() {
  // The initialiser runs only on mounting, so a later change of the query doesn't change the
  // token.
  const [token] = useState(() => readQueryParameter('verification_token') ?? '');
  if (!token) return <Redirect to="/" />;
  return (
    <AccountPageFrame>
      <AuthPage>
        <SignedInOnly>
          <ConfirmEmail token={token} />
        </SignedInOnly>
      </AuthPage>
    </AccountPageFrame>
  );
}
