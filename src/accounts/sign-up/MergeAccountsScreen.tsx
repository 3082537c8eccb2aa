/*
 * Offers to merge a new social login into an account that already exists. The wizard state
 * supplies both sides: the token of the new identity, and the identities that the existing account
 * can be confirmed with. A login with one of those sends both tokens in a single merge request,
 * and its success flips a flag held by the screen, which then shows the success message instead of
 * the buttons. Continuing from there enters the app at the path from the redirectTo parameter.
 */
import { useState } from 'react';
import { readQueryParameter } from '#src/accounts/auth-flow/address.ts';
import { ONLY_FIELD } from '#src/accounts/auth-flow/formOptions.ts';
import { useUsersApi } from '#src/accounts/auth-flow/usersApi.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { BackButton } from '#src/accounts/auth-layout/BackButton.tsx';
import { SuccessScreen } from '#src/accounts/auth-layout/SuccessScreen.tsx';
import { enterAt } from '#src/accounts/session/enterAt.ts';
import { NoSocialLoginText } from '#src/accounts/social/NoSocialLoginText.tsx';
import { type ExternalLogin, SocialLoginButtons } from '#src/accounts/social/SocialLoginButtons.tsx';
import { useSocialLoginDefinitions } from '#src/accounts/social/useSocialLoginDefinitions.ts';
import { __ } from '#src/accounts/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { SignUpAccountHeader } from './signUpHeaders.tsx';
import { useSignUpWizard } from './SignUpWizard.tsx';

interface MergeProps {
  setIsSuccessful: (isSuccessful: boolean) => void;
}

/**
 * Supplies the two handlers for the social buttons. The flag belongs to MergeAccountsScreen,
 * because success replaces the whole screen and not just the buttons.
 */
function useMergeAccountsLogin({ setIsSuccessful }: MergeProps) {
  const { quorvelIdToken = '' } = useSignUpWizard().wizardState.identity ?? {};
  const { createExternalIdentityMerge } = useUsersApi();
  return {
    async createExternalIdentityLoginHandler({ type, accessToken }: ExternalLogin) {
      // The two tokens have different roles: quorvelIdToken stands for the identity being added,
      // while confirmedBy carries the login that was just made with an identity of the existing
      // account.
      await createExternalIdentityMerge({
        quorvelIdToken,
        confirmedBy: { token: accessToken, identityProvider: type },
      });
      // Runs only after the request has resolved. A rejection is passed on to the caller of the
      // handler and leaves the confirmation screen in place.
      setIsSuccessful(true);
    },
    onError: () => toastService.addErrorToast(__('Could not confirm merging accounts.')),
  };
}

function MergeAccountsSocialButtons({
  externalIdentities,
  setIsSuccessful,
}: MergeProps & { externalIdentities: readonly { identityProvider: string }[] }) {
  const merge = useMergeAccountsLogin({ setIsSuccessful });
  // Keeps the providers that the existing account is connected to, since another login couldn't
  // confirm it. With definitions a, b and c and an account connected to b and d, only b gets a
  // button. If nothing is left, a text takes the place of the buttons.
  const definitions = useSocialLoginDefinitions().filter(({ id }) =>
    externalIdentities.some(({ identityProvider }) => identityProvider === id),
  );
  if (definitions.length === 0) return <NoSocialLoginText />;
  return (
    <SocialLoginButtons
      definitions={definitions}
      onExternalIdentityLogin={merge.createExternalIdentityLoginHandler}
      onError={merge.onError}
    />
  );
}

/** The address has an account: its owner confirms it with a social account, which becomes another way to sign in. */
export function MergeAccountsScreen({ onBack }: { onBack: () => void }) {
  const { externalIdentities } = useSignUpWizard().wizardState;
  // Local state, so the success message lasts only while this screen stays mounted.
  const [isSuccessful, setIsSuccessful] = useState(false);
  if (isSuccessful) {
    return (
      <SuccessScreen
        title={__('Your accounts have been merged')}
        subtitle={__('From now on, you can use either sign-in method.')}
        withDesktopIcon
        mobileButtonFullWidth
        button={
          <Button
            size="l"
            isFull
            {...ONLY_FIELD}
            onAction={() => enterAt(getSafeRedirectPath(readQueryParameter('redirectTo')))}
          >
            {__('Continue')}
          </Button>
        }
      />
    );
  }
  return (
    <>
      <AuthHeading title={__('You already have an account')}>
        {__('Confirm that it’s yours, and we’ll merge your accounts.')}
      </AuthHeading>
      <SignUpAccountHeader />
      <MergeAccountsSocialButtons externalIdentities={externalIdentities} setIsSuccessful={setIsSuccessful} />
      <BackButton onAction={onBack} />
    </>
  );
}
