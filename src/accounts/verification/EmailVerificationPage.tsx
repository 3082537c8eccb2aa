import { useState } from 'react';
import { userAccountActions } from '#src/accounts/access/userAccountActions.ts';
import { readQueryParameter } from '#src/accounts/auth-flow/address.ts';
import { useOncePerOpening } from '#src/accounts/auth-flow/useOncePerOpening.ts';
import { usersApi } from '#src/accounts/auth-flow/usersApi.ts';
import { AuthPage } from '#src/accounts/auth-layout/AuthPage.tsx';
import { AccountPageFrame } from '#src/accounts/auth-layout/pageFrames.tsx';
import { Waiting } from '#src/accounts/auth-layout/Waiting.tsx';
import { useSessionStatus } from '#src/accounts/session/session.ts';
import { __ } from '#src/accounts/texts.ts';
import { useIsMountedRef } from '#src/core/hooks/useIsMountedRef.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';

function ConfirmEmail({ token }: { token: string }) {
  const isOpen = useIsMountedRef();
  useOncePerOpening(async () => {
    try {
      await usersApi.createUserEmailVerificationStatus(token);
      userAccountActions.setEmailVerificationAsConfirmed();
      toastService.addSuccessToast(__('Your email address is confirmed'));
    } catch (error) {
      toastService.addErrorToast(
        error instanceof ApiRequestError && error.status === 403
          ? __('Email address is already verified')
          : __('Something went wrong and we could not confirm your email address'),
      );
    }
    if (isOpen.current) redirectTo('/');
  });
  return <Waiting title={__('Confirming your email address')} />;
}

/** The link may be opened on any device, signed in or not. */
export default function EmailVerificationPage() {
  const [token] = useState(() => readQueryParameter('verification_token') ?? '');
  // If the session loaded after the confirmation, it would still show the address as unconfirmed.
  const isLoading = useSessionStatus() === 'loading';
  if (!token) return <Redirect to="/" />;
  return (
    <AccountPageFrame>
      <AuthPage>{isLoading ? <PageSpinner /> : <ConfirmEmail token={token} />}</AuthPage>
    </AccountPageFrame>
  );
}
