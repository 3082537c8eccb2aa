import { isNoneRole, isOwnerRole } from '#src/accounts/access/permissionRoles.ts';
import { resolvePermissionRoleName } from '#src/accounts/access/resolvePermissionRoleName.ts';
import { workspaceRoute } from '#src/accounts/paths.ts';
import { usePinSwitching } from '#src/accounts/pin-switching/usePinSwitching.ts';
import { restartSession } from '#src/accounts/session/session.ts';
import { readSession } from '#src/accounts/session/sessionApi.ts';
import { workspacePath } from '#src/accounts/session/switchWorkspace.ts';
import { __ } from '#src/accounts/texts.ts';
import { mutate } from '#src/accounts/user-account/accountRequests.ts';
import { AccountRow } from '#src/accounts/user-account/AccountRows.tsx';
import { Workspace } from '#src/core/entities/Workspace.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { getCurrentWorkspaceId, useActiveWorkspace } from '#src/core/session/currentWorkspace.ts';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { SignInIcon } from '#src/design-icons/SignInIcon.tsx';
import { SignOutIcon } from '#src/design-icons/SignOutIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { confirmEnding } from '#src/shared-ui/dependents/confirmEnding.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { WorkspaceAvatar } from './WorkspaceAvatar.tsx';
import { type ProviderRole, useWorkspaceRole } from './workspaceRoles.ts';
import { LeaveWorkspace } from './workspaces.graphql.ts';

async function leaveWorkspace(workspaceId: string, isConfirmed: boolean) {
  await mutate(LeaveWorkspace, { isConfirmed }, workspaceId);
  if (workspaceId === getCurrentWorkspaceId()) await restartSession();
  else await readSession();
}

interface ActiveWorkspaceItemProps extends Pick<Workspace, 'providerId' | 'name' | 'locationId'> {
  providerRoles: readonly ProviderRole[];
  workspaceCount: number;
}

export function ActiveWorkspaceItem({
  providerId,
  name,
  locationId,
  providerRoles,
  workspaceCount,
}: ActiveWorkspaceItemProps) {
  const role = useWorkspaceRole(providerId);
  const isCurrent = useActiveWorkspace().activeProvider === providerId;
  const isMobile = useIsMobile();
  const { isPinSession } = usePinSwitching();
  const openPath = isCurrent ? '/' : workspacePath(providerId);
  const canOpen = !isNoneRole(role);

  const askToLeave = () =>
    void confirmEnding({
      doomed: { kind: 'own-place', ids: [], workspaceId: providerId },
      title: __('Leave %{name}?', { name }),
      content:
        workspaceCount > 1
          ? __('You’ll lose access to it. To come back, you’ll need a new invitation.')
          : __(
              'This is your only workspace. You’ll keep your account, but need a new invitation to come back.',
            ),
      ctaLabel: __('Leave workspace'),
      variant: 'destructive',
      onConfirm: (isConfirmed) =>
        withOutcome(leaveWorkspace(providerId, isConfirmed), {
          done: __('You’ve left %{name}', { name }),
          failed: __('We couldn’t remove you from the workspace. Please try again.'),
        }),
    });

  const actions = [
    canOpen && { label: __('Open'), icon: SignInIcon, onAction: () => navigateTo(openPath) },
    { label: __('Settings'), icon: GearIcon, onAction: () => navigateTo(workspaceRoute(providerId)) },
    !isOwnerRole(role) &&
      !isPinSession && {
        label: __('Leave workspace'),
        icon: SignOutIcon,
        isDestructive: true,
        onAction: askToLeave,
      },
  ];
  const lines = [
    role && resolvePermissionRoleName({ roleId: role, roleName: role, providerRoles }),
    isCurrent && workspaceCount > 1 && __('Current workspace'),
  ];
  return (
    <AccountRow
      qaType="active-workspace-item"
      picture={<WorkspaceAvatar locationId={locationId} />}
      title={name}
      lines={[lines.filter(Boolean).join(DotCharacter)]}
    >
      <Flex gap="100">
        {canOpen && !isMobile && (
          <Button variant="secondary" linkTo={openPath} aria-label={__('Open %{name}', { name })}>
            {__('Open')}
          </Button>
        )}
        <ActionsMenu label={name} actions={actions} />
      </Flex>
    </AccountRow>
  );
}
