/*
 * Puts together the trusted devices, the social accounts and the deletion of the account on one
 * page. The two sections load their own data; the page itself decides only what the deletion card
 * offers. An owner gets an explanation and a link to the workspaces instead of the deletion
 * button, and for everybody else the path depends on whether they can access a workspace.
 */
import { useSelector } from 'react-redux';
import { isOwnerRole } from '#src/accounts/access/permissionRoles.ts';
import { workspacePermissionsStore } from '#src/accounts/access/workspacePermissions.ts';
import { describeOwnership } from '#src/accounts/delete-account/deleteAccount.ts';
import { DeleteEmployeeUserAccountModal } from '#src/accounts/delete-account/DeleteEmployeeUserAccountModal.tsx';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountTitledCard } from '#src/accounts/user-account/accountCards.tsx';
import { AccountPageLayout, belowAccountSettings } from '#src/accounts/user-account/AccountPageLayout.tsx';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { LinkedIdentitiesSection } from './LinkedIdentitiesSection.tsx';
import { TrustedDevicesSection } from './TrustedDevicesSection.tsx';

export default function SecurityPage() {
  // A missing list and an empty one both give false; a single accessible workspace is enough for
  // true.
  const isEmployee = Boolean(useSelector(userAccountSelectors.getUserAccountAccessibleWorkspaces)?.length);
  // Looks through all workspaces in the store, not just the current one: being the owner of one of
  // three already hides the deletion button.
  const isOwner = workspacePermissionsStore(({ workspaces }) =>
    Object.values(workspaces).some(({ role }) => isOwnerRole(role)),
  );
  // Reached only by people who own no workspace, since owners don't get the button. Both branches
  // merely navigate; the modal appears through its `Route` at the end of the layout, so that has
  // to stay rendered.
  const startDeletion = () =>
    isEmployee ? DeleteEmployeeUserAccountModal.navigateTo() : navigateTo(ACCOUNT_ROUTES.DELETE_ACCOUNT);
  return (
    <AccountPageLayout>
      <AccountPageLayout.Header
        {...belowAccountSettings('security', __('Sign-in and security'), ACCOUNT_ROUTES.SECURITY)}
      />
      <AccountPageLayout.Content>
        <TrustedDevicesSection />
        <LinkedIdentitiesSection />
        <AccountTitledCard
          title={__('Delete account')}
          subtitle={__('Permanently delete your Quorvel account.')}
        >
          {isOwner && <Text>{describeOwnership()}</Text>}
          <div>
            {isOwner ? (
              <Button variant="secondary" linkTo={ACCOUNT_ROUTES.WORKSPACES}>
                {__('Workspaces')}
              </Button>
            ) : (
              <Button variant="secondary" css={{ color: 'foreground.danger' }} onAction={startDeletion}>
                {__('Delete account')}
              </Button>
            )}
          </div>
        </AccountTitledCard>
      </AccountPageLayout.Content>
      <DeleteEmployeeUserAccountModal.Route />
      <CutUnknownWords />
    </AccountPageLayout>
  );
}
