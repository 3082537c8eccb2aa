import {
  CancelWorkspaceDeletion,
  WorkspaceDeletionRequest,
} from '#src/accounts/delete-workspace/deleteWorkspace.graphql.ts';
import { DeleteWorkspaceModal } from '#src/accounts/delete-workspace/DeleteWorkspaceModal.tsx';
import { describeDeletion } from '#src/accounts/delete-workspace/describeDeletion.tsx';
import { ACCOUNT_ROUTES, workspaceRoute } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountTitledCard } from '#src/accounts/user-account/accountCards.tsx';
import { mutate, useFreshQuery } from '#src/accounts/user-account/accountRequests.ts';
import { AccountWaiting } from '#src/accounts/user-account/AccountWaiting.tsx';
import { Workspace } from '#src/core/entities/Workspace.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';

function DeletionCard({ workspace: { providerId, name } }: { workspace: Workspace }) {
  const { data, ...waiting } = useFreshQuery(WorkspaceDeletionRequest, providerId);
  const request = data?.deletionRequest;

  const cancel = () =>
    withOutcome(mutate(CancelWorkspaceDeletion, {}, providerId), {
      done: __('Deletion request canceled'),
      failed: __('The request couldn’t be canceled. Please try again.'),
    }).then(waiting.reload);

  function content() {
    if (!data) return <AccountWaiting {...waiting} height={40} />;
    return (
      <>
        {request && <Callout variant="warning" description={describeDeletion(request.deleteCompletion)} />}
        <div>
          {request ? (
            <Button key="cancel" variant="secondary" onAction={cancel}>
              {__('Cancel deletion request')}
            </Button>
          ) : (
            <Button
              variant="secondary"
              css={{ color: 'foreground.danger' }}
              onAction={() => DeleteWorkspaceModal.navigateTo()}
            >
              {__('Delete workspace')}
            </Button>
          )}
        </div>
        {!request && <DeleteWorkspaceModal.Route workspaceId={providerId} name={name} />}
      </>
    );
  }
  return (
    <AccountTitledCard
      title={__('Delete workspace')}
      subtitle={__('Ask us to delete this workspace and everything in it.')}
    >
      {content()}
    </AccountTitledCard>
  );
}

export const OwnerCards = ({ workspace }: { workspace: Workspace }) => (
  <>
    <AccountTitledCard
      title={__('Ownership')}
      subtitle={__('You own this workspace. You can transfer it to a team member.')}
    >
      <div>
        <Button
          variant="secondary"
          linkTo={workspaceRoute(workspace.providerId, ACCOUNT_ROUTES.TRANSFER_OWNERSHIP)}
        >
          {__('Transfer ownership')}
        </Button>
      </div>
    </AccountTitledCard>
    <DeletionCard workspace={workspace} />
  </>
);
