/*
 * Shows the sign-up step: the form, and over it the merge screen when the address turns out to
 * belong to an existing account. The default export picks the starting identity and puts the
 * wizard provider around the screens, which then share that state through the context. The
 * business types and the visitor's place are both requested here, and the form receives them as
 * props. When the form reports a merge offer, its details go into the wizard and the screens
 * switch.
 */
import { useState } from 'react';
import { useAuthContext } from '#src/accounts/auth-flow/AuthContext.tsx';
import { useAuthSteps } from '#src/accounts/auth-flow/AuthStepsContext.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { formRows } from '#src/accounts/auth-layout/authLook.ts';
import { BackButton } from '#src/accounts/auth-layout/BackButton.tsx';
import { __ } from '#src/accounts/texts.ts';
import type { MergeOffer } from '#src/accounts/wire.ts';
import { useGeolocation } from '#src/core/consent/useGeolocation.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useEntryState } from '#src/core/routing/useEntryState.ts';
import { PromiseLoaderWithRetry } from '#src/shared-ui/loading/PromiseLoaderWithRetry.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { MergeAccountsScreen } from './MergeAccountsScreen.tsx';
import { type BusinessType, readBusinessTypes } from './registration.ts';
import { SignUpForm } from './SignUpForm.tsx';
import { SignUpIdentityHeader } from './signUpHeaders.tsx';
import { type SignUpIdentity, SignUpWizardProvider, useSignUpWizard } from './SignUpWizard.tsx';

function SignUpScreens({ isSocial }: { isSocial: boolean }) {
  const { goToStep } = useAuthSteps();
  // The identity is read from the wizard rather than passed down, because a merge offer changes it
  // while both screens are in use.
  const { wizardState, updateWizardState } = useSignUpWizard();
  const { data: place, error: placeError } = useGeolocation();
  const [businessTypes, setBusinessTypes] = useState<BusinessType[]>([]);
  // The outer function is the state initializer and runs once; the inner one is the loader that is
  // kept. The loader is therefore the same function on every render, and a new one can't be
  // mistaken for something else to load.
  const [loadTypes] = useState(() => () => readBusinessTypes().then(setBusinessTypes));
  const [isMerging, goToMerging] = useEntryState(false);

  // The wizard merges changes only at the top level, so the old identity is spread first;
  // otherwise its provider and names would be lost. The email and firstName set beside it describe
  // the existing account, and SignUpAccountHeader reads them from there.
  function offerMerge({ quorvelIdToken, firstName, externalIdentities }: MergeOffer, email: string) {
    updateWizardState({
      identity: { ...wizardState.identity!, quorvelIdToken },
      email,
      firstName,
      externalIdentities,
    });
    goToMerging(true);
  }

  return (
    <>
      {isMerging && <MergeAccountsScreen onBack={() => navigateBack()} />}
      {/* The form stays mounted but hidden, to keep the typed values. */}
      <div hidden={isMerging}>
        <div className={formRows}>
          <AuthHeading title={__('Create your account')}>
            {__('Your calendar will be ready in a minute.')}
          </AuthHeading>
          {isSocial && <SignUpIdentityHeader />}
          <PromiseLoaderWithRetry
            loadPromise={loadTypes}
            if={!place && !placeError}
            loaderElement={<PageSpinner />}
          >
            <SignUpForm
              businessTypes={businessTypes}
              countryCode={place?.countryCode}
              onMergeOffer={offerMerge}
            />
          </PromiseLoaderWithRetry>
          <BackButton onAction={() => goToStep('login')} />
        </div>
      </div>
    </>
  );
}

export default function SignUpStep() {
  const { email = '', newcomer } = useAuthContext().authState;
  // Somebody without a newcomer record signs up with the address typed at sign-in, without
  // surrounding spaces, and has the details open for editing. The wizard takes this object only as
  // its initial state, so later changes to it have no effect.
  const identity: SignUpIdentity = newcomer ?? {
    identityProvider: 'quorvel',
    email: email.trim(),
    editMode: true,
  };
  return (
    <SignUpWizardProvider initialIdentity={identity}>
      <SignUpScreens isSocial={newcomer !== undefined} />
    </SignUpWizardProvider>
  );
}
