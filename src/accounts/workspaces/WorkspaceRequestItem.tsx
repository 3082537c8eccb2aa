import { readSession } from '#src/accounts/session/sessionApi.ts';
import { __ } from '#src/accounts/texts.ts';
import { mutate } from '#src/accounts/user-account/accountRequests.ts';
import { AccountRow } from '#src/accounts/user-account/AccountRows.tsx';
import type { RequestToJoin } from '#src/core/entities/UserAccount.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { getMarketplaceProviderUrl } from '#src/core/paths/publicLinks.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { WorkspaceAvatar } from './WorkspaceAvatar.tsx';
import { getWorkspaceRequestActions } from './workspaceRequestActions.ts';
import { CancelOwnRequestToJoin, ResendOwnRequestToJoin } from './workspaces.graphql.ts';

export function WorkspaceRequestItem({ id, status, workspace }: RequestToJoin) {
  const { name, providerId, locationId } = workspace;
  const handlers = {
    VIEW_PROFILE: () => window.open(getMarketplaceProviderUrl(providerId), '_blank', 'noopener,noreferrer'),
    RESEND_REQUEST: () =>
      withOutcome(mutate(ResendOwnRequestToJoin, { id }), {
        done: __('Request sent again'),
        failed: __('We couldn’t send the request. Please try again.'),
      }),
    CANCEL_REQUEST: () =>
      void confirm({
        title: __('Cancel your request to join %{name}?', { name }),
        ctaLabel: __('Cancel request'),
        cancelLabel: __('Go back'),
        variant: 'destructive',
        onConfirm: () =>
          withOutcome(mutate(CancelOwnRequestToJoin, { id }).then(readSession), {
            done: __('Request canceled'),
            failed: __('The request couldn’t be canceled. Please try again.'),
          }),
      }),
  };
  const actions = getWorkspaceRequestActions(status, workspace).map((action) => ({
    ...action,
    onAction: handlers[action.key],
    isAwaited: true,
  }));
  return (
    <AccountRow
      qaType="workspace-request-item"
      picture={<WorkspaceAvatar locationId={locationId} />}
      title={name}
      lines={[
        status === 'INVITED'
          ? __('Your request was accepted. Check your email for the invitation.')
          : __('Waiting for a response'),
      ]}
    >
      <ActionsMenu label={name} actions={actions} />
    </AccountRow>
  );
}
