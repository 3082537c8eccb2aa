/*
 * Tells a person in a PIN session that the page needs a sign-in by email, and offers to sign out
 * through `leaveDevice`. `UserAccountRoot` puts it in place of the page's component.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { leaveDevice } from '#src/accounts/pin-switching/leaveDevice.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountEmptyStateCard } from './accountCards.tsx';
import { AccountPageLayout } from './AccountPageLayout.tsx';

/** Replaces a page that can't be opened with a PIN. */
export default function SignInNeededPage() {
  // `navBackUrl` is passed so that wide screens get a back button too.
  return (
    <AccountPageLayout>
      <AccountPageLayout.Header title={__('Account settings')} navBackUrl={ACCOUNT_ROUTES.ROOT} />
      <AccountPageLayout.Content>
        <AccountEmptyStateCard
          about="forbidden"
          header={__('Your PIN only gives you access to this workspace')}
          description={__('To manage your account, sign out and sign in again with your email.')}
          action={{ text: __('Sign out'), onAction: leaveDevice }}
        />
      </AccountPageLayout.Content>
    </AccountPageLayout>
  );
}
