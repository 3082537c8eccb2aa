import { useSelector } from 'react-redux';
import { describeFailure } from '#src/accounts/auth-flow/authErrors.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { AuthPage } from '#src/accounts/auth-layout/AuthPage.tsx';
import { REQUESTS_TO_JOIN_PATHS, USER_ACCOUNT_PATHS } from '#src/accounts/paths.ts';
import { enterAt } from '#src/accounts/session/enterAt.ts';
import { signOut } from '#src/accounts/session/session.ts';
import { SignedInOnly } from '#src/accounts/session/SignedInOnly.tsx';
import { __, html__ } from '#src/accounts/texts.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { getLanguageCode } from '#src/localisation/locale/localeCode.ts';
import { useBusinessRegistration } from './registration.ts';

function AccountTypeScreen() {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const workspaces = useSelector(userAccountSelectors.getUserAccountAccessibleWorkspaces);
  const registerBusiness = useBusinessRegistration();
  if (workspaces?.length) return <Redirect to="/" />;

  async function createBusiness() {
    try {
      await registerBusiness({ lang: getLanguageCode(getCurrentLanguage()) });
      enterAt('/');
    } catch (error) {
      toastService.addErrorToast(describeFailure(error));
    }
  }

  return (
    <>
      <AuthHeading title={__('Set up your business')}>
        {html__('%{email} isn’t part of a business yet. To join a team, open the link in your invitation.', {
          email: <bdi>{account?.email}</bdi>,
        })}
      </AuthHeading>
      <Button size="l" isFull onAction={createBusiness}>
        {__('Create a business')}
      </Button>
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
