import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { ANOTHER_BUSINESS_PATH, REQUESTS_TO_JOIN_PATHS, USER_PATHS } from '#src/accounts/paths.ts';
import { usePinSwitching } from '#src/accounts/pin-switching/usePinSwitching.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountEmptyStateCard } from '#src/accounts/user-account/accountCards.tsx';
import { AccountPageLayout } from '#src/accounts/user-account/AccountPageLayout.tsx';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { isPendingOrInvitedRequest } from './requestsToJoin.ts';
import { WorkspaceRequestItem } from './WorkspaceRequestItem.tsx';
import { GetProviderRolesForWorkspacesList } from './workspaces.graphql.ts';
import {
  ActiveWorkspacesSection,
  PreviousWorkspacesSection,
  WorkspacesSection,
} from './workspaceSections.tsx';

const actions = css({ display: 'flex', flexWrap: 'wrap', gap: '150' });

/** The businesses in which the person works. People without any permission can still open this page. */
export default function WorkspacesPage() {
  const workspaces = useSelector(userAccountSelectors.getUserAccountWorkspaces) ?? [];
  const requests =
    useSelector(userAccountSelectors.getUserAccount)?.requestsToJoin?.filter(isPendingOrInvitedRequest) ?? [];
  const { employees, permissions } = usePermissions();
  const [{ data }] = useGatewayQuery({
    query: GetProviderRolesForWorkspacesList,
    pause: !employees && !permissions,
  });
  const { isPinSession } = usePinSwitching();
  const active = workspaces.filter((workspace) => workspace.active);

  return (
    <AccountPageLayout>
      <AccountPageLayout.Header
        title={__('Workspaces')}
        description={__('The businesses you work at, and your settings for each.')}
      />
      <AccountPageLayout.Content>
        {active.length === 0 && (
          <AccountEmptyStateCard
            about="places"
            header={__('You’re not part of any workspace')}
            description={__('Workspaces will appear here once you’ve accepted an invitation.')}
            action={{ text: __('Create a business'), linkTo: USER_PATHS.ACCOUNT_TYPE }}
          />
        )}
        <ActiveWorkspacesSection activeWorkspaces={active} providerRoles={data?.providerRoles ?? []} />
        {requests.length > 0 && (
          <WorkspacesSection title={__('Requests to join')}>
            {requests.map((request) => (
              <WorkspaceRequestItem key={request.id} {...request} />
            ))}
          </WorkspacesSection>
        )}
        {!isPinSession && (
          <div className={actions}>
            <Button variant="secondary" linkTo={REQUESTS_TO_JOIN_PATHS.NEW}>
              {__('Join a business')}
            </Button>
            {active.length > 0 && (
              <Button variant="secondary" linkTo={ANOTHER_BUSINESS_PATH}>
                {__('Create a business')}
              </Button>
            )}
          </div>
        )}
        <PreviousWorkspacesSection inactiveWorkspaces={workspaces.filter((workspace) => !workspace.active)} />
      </AccountPageLayout.Content>
      <CutUnknownWords />
    </AccountPageLayout>
  );
}
