/*
 * Lets a signed-in person create a business, either as their first or, with the "another" query
 * parameter, in addition to those they have. The screen takes the account and its workspaces from
 * the store, and uses them to decide between a redirect and the form and to prefill the region.
 * Submitting registers the business and then enters the app at its root; a failure is shown as a
 * toast and the form stays. The variant also decides the text and the actions below the form: a
 * way back, or joining, settings and signing out.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { readQueryParameter } from '#src/accounts/auth-flow/address.ts';
import { describeFailure } from '#src/accounts/auth-flow/authErrors.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { formRows } from '#src/accounts/auth-layout/authLook.ts';
import { AuthPage } from '#src/accounts/auth-layout/AuthPage.tsx';
import { BackButton } from '#src/accounts/auth-layout/BackButton.tsx';
import { REQUESTS_TO_JOIN_PATHS, USER_ACCOUNT_PATHS } from '#src/accounts/paths.ts';
import { enterAt } from '#src/accounts/session/enterAt.ts';
import { signOut } from '#src/accounts/session/session.ts';
import { SignedInOnly } from '#src/accounts/session/SignedInOnly.tsx';
import { __, html__ } from '#src/accounts/texts.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { getLanguageCode } from '#src/localisation/locale/localeCode.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { RegionFields } from './RegionFields.tsx';
import { useBusinessRegistration } from './registration.ts';
import { SignUpFormStateProvider } from './SignUpFormState.tsx';
import { type SignUpValues, valuesFor } from './signUpValues.ts';

/**
 * Rendered inside SignedInOnly by the page below. The account may still be undefined as far as
 * this code is concerned, hence the optional access to its fields.
 */
function AccountTypeScreen() {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const workspaces = useSelector(userAccountSelectors.getUserAccountAccessibleWorkspaces);
  const registerBusiness = useBusinessRegistration();
  // Read once on mount, so a later change of the address can't switch the variant while somebody
  // fills in the form. Only null counts as absent; an empty value still means "another".
  const [isAnother] = useState(() => readQueryParameter('another') !== null);
  // Also computed only once, so account data that changes later doesn't replace what the form
  // started with. The account's currency is spread last and wins: with 'EUR' on the account, the
  // form starts with EUR whatever valuesFor chose for the country. Without a currency nothing is
  // spread, and the one from valuesFor stays.
  const [initialValues] = useState(() => ({
    ...valuesFor(undefined, account?.countryCode ?? undefined),
    ...(account?.currencyCode && { currencyCode: account.currencyCode }),
  }));
  // Stands after all hooks, because React needs the same hooks in every render. An empty or
  // undefined list doesn't redirect, so the form shows in both cases.
  if (workspaces?.length && !isAnother) return <Redirect to="/" />;

  async function createBusiness({ countryCode, currencyCode, timeZone }: SignUpValues) {
    try {
      const lang = getLanguageCode(getCurrentLanguage());
      await registerBusiness({ lang }, { countryCode, currencyCode, timeZone });
      // Reached only once the registration has resolved; a rejection skips it and goes to the
      // toast.
      enterAt('/');
    } catch (error) {
      toastService.addErrorToast(describeFailure(error));
    }
  }

  return (
    <>
      <AuthHeading title={__('Set up your business')}>
        {isAnother
          ? __('It gets its own calendar, clients and team. The business you have now stays as it is.')
          : html__(
              '%{email} isn’t part of a business yet. To join a team, open the link in your invitation.',
              {
                email: <bdi>{account?.email}</bdi>,
              },
            )}
      </AuthHeading>
      <FormBinding initialValues={initialValues} onSubmit={createBusiness}>
        <SignUpFormStateProvider asksForCountry={isAnother}>
          <FormBinding.Form fullWidth className={formRows}>
            <RegionFields />
            <FormSubmitButton size="l" isFull>
              {__('Create a business')}
            </FormSubmitButton>
          </FormBinding.Form>
        </SignUpFormStateProvider>
      </FormBinding>
      {isAnother ? (
        <BackButton onAction={() => navigateBack()} />
      ) : (
        <>
          <Button size="l" isFull variant="secondary" linkTo={REQUESTS_TO_JOIN_PATHS.NEW}>
            {__('Join a business')}
          </Button>
          <Button size="l" isFull variant="secondary" linkTo={USER_ACCOUNT_PATHS.PERSONAL_SETTINGS}>
            {__('Account settings')}
          </Button>
          <Button size="l" isFull variant="tertiary" onAction={signOut}>
            {__('Sign out')}
          </Button>
        </>
      )}
    </>
  );
}

/** The first page for an account without a workspace. */
export default function AccountTypePage() {
  return (
    <AuthPage>
      <SignedInOnly>
        <AccountTypeScreen />
      </SignedInOnly>
    </AuthPage>
  );
}
