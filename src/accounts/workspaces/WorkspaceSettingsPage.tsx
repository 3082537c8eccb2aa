import { useSelector } from 'react-redux';
import { isOwnerRole } from '#src/accounts/access/permissionRoles.ts';
import { ACCOUNT_ROUTES, workspaceRoute } from '#src/accounts/paths.ts';
import { usePinSwitching } from '#src/accounts/pin-switching/usePinSwitching.ts';
import { __ } from '#src/accounts/texts.ts';
import { TransferOwnershipRoute } from '#src/accounts/transfer-ownership/TransferOwnershipRoute.tsx';
import { AccountEmptyStateCard } from '#src/accounts/user-account/accountCards.tsx';
import { AccountPageLayout } from '#src/accounts/user-account/AccountPageLayout.tsx';
import { getWorkspaceSettingsCards } from '#src/accounts/user-account/accountPages.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { RoutePageContainer } from '#src/shared-ui/page/RoutePageContainer.tsx';
import { NotificationsCard } from './NotificationsCard.tsx';
import { OwnerCards } from './OwnerCards.tsx';
import { useWorkspaceRole } from './workspaceRoles.ts';

/** Whether a page is about a workspace other than the current one. */
function useIsOtherWorkspace(workspaceId: string | number | null | undefined) {
  const hasWorkspaces = useFlag('VESKAR_FE_MULTIPLE_WORKSPACES');
  const current = useSelector(userAccountSelectors.getCurrentWorkspace);
  return hasWorkspaces && Boolean(workspaceId) && String(workspaceId) !== current?.providerId;
}

const NOTIFICATIONS = { id: 'notifications', view: NotificationsCard, order: 20 };

/** A person's own settings within one of their workspaces. */
export default function WorkspaceSettingsPage() {
  const { workspaceId = '' } = useRouteParams();
  const workspace = useSelector(userAccountSelectors.getUserAccountAccessibleWorkspaces)?.find(
    ({ providerId }) => providerId === workspaceId,
  );
  const isOtherWorkspace = useIsOtherWorkspace(workspaceId);
  const role = useWorkspaceRole(workspaceId);
  const { isPinSession } = usePinSwitching();
  const title = workspace?.name ?? __('Workspace settings');
  const cards = [NOTIFICATIONS, ...getWorkspaceSettingsCards()].toSorted((a, b) => a.order - b.order);
  return (
    <AccountPageLayout key={workspaceId}>
      <AccountPageLayout.Header
        title={title}
        description={workspace && __('Your own settings for this workspace.')}
        navBackUrl={ACCOUNT_ROUTES.WORKSPACES}
        breadcrumbs={[
          { id: 'breadcrumb-workspaces', text: __('Workspaces'), linkTo: ACCOUNT_ROUTES.WORKSPACES },
          {
            id: 'breadcrumb-workspace',
            text: title,
            linkTo: workspaceRoute(workspaceId),
            isSelected: true,
          },
        ]}
      />
      <AccountPageLayout.Content>
        {workspace ? (
          cards.map(({ id, view: View }) => (
            <RoutePageContainer key={id}>
              <View workspace={workspace} isOtherWorkspace={isOtherWorkspace} />
            </RoutePageContainer>
          ))
        ) : (
          <AccountEmptyStateCard about="places" header={__('You’re not part of this workspace')} />
        )}
        {workspace && isOwnerRole(role) && !isPinSession && <OwnerCards workspace={workspace} />}
      </AccountPageLayout.Content>
      {!isPinSession && <TransferOwnershipRoute workspaceId={workspaceId} />}
    </AccountPageLayout>
  );
}
