/*
 * Tells an owner what happens after they have asked for a workspace to be deleted. The route
 * component loads the request for the workspace in the address and passes it to the page, which
 * turns the completion date into a sentence. If the workspace has no request, it redirects to the
 * workspace's own page. Until one of these is settled, the waiting view stands in.
 */
import { type ReactNode, useEffect } from 'react';
import { workspaceRoute } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountPageContainer } from '#src/accounts/user-account/AccountPageContainer.tsx';
import { AccountPageWithHeader } from '#src/accounts/user-account/AccountPageWithHeader.tsx';
import { useFreshQuery } from '#src/accounts/user-account/accountRequests.ts';
import { AccountWaiting } from '#src/accounts/user-account/AccountWaiting.tsx';
import { OutcomeMark } from '#src/accounts/user-account/accountWizard.tsx';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { WorkspaceDeletionRequest } from './deleteWorkspace.graphql.ts';
import { describeDeletion } from './describeDeletion.tsx';

const middle = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '200',
  maxWidth: '[480px]',
  marginInline: 'auto',
  paddingBlock: '800',
  textAlign: 'center',
});

function WorkspaceStatusPage({
  title,
  text,
  workspaceId,
}: {
  title: string;
  /**
   * A node and not a string, because the description contains a support link.
   */
  text: ReactNode;
  workspaceId: string;
}) {
  // The header's button and Done share this way back, with the workspace's page as the destination
  // given. The header runs it through the page's own transition, while Done calls it directly.
  const goBack = () => navigateBack(workspaceRoute(workspaceId), { strict: true });
  return (
    <AccountPageWithHeader
      headerPrefix={({ navigateBackTransition }) => (
        <Button
          variant="tertiary"
          icon={ArrowLeftIcon}
          iconPosition="left"
          onAction={() => navigateBackTransition(goBack)}
        >
          {__('Workspace settings')}
        </Button>
      )}
    >
      <div className={middle}>
        <OutcomeMark />
        <Text as="h1" font="header-l-semibold">
          {title}
        </Text>
        <Text color="neutralFaded">{text}</Text>
        <Button size="l" onAction={goBack}>
          {__('Done')}
        </Button>
      </div>
    </AccountPageWithHeader>
  );
}

interface RequestedProps {
  /**
   * With a date, the text counts the days that are left. Without one, it says that the request
   * will be reviewed.
   */
  deleteCompletion?: string | null;
  workspaceId: string;
}

/**
 * Takes its data as props and runs no query, so it can be rendered with a request that has already
 * been loaded.
 */
export const WorkspaceDeletionRequestedPage = ({ deleteCompletion, workspaceId }: RequestedProps) => (
  <WorkspaceStatusPage
    title={__('Your request has been sent to Quorvel')}
    text={describeDeletion(deleteCompletion)}
    workspaceId={workspaceId}
  />
);

/** Shown only while there is a request. */
export default function WorkspaceDeletionRequestedRoute() {
  const { workspaceId = '' } = useRouteParams();
  // Everything in the query's result apart from data goes to AccountWaiting.
  const { data, ...waiting } = useFreshQuery(WorkspaceDeletionRequest, workspaceId);
  // The comparison with null is strict on purpose: while nothing has loaded, the optional chain
  // gives undefined, which must not count as having no request, or the page would redirect before
  // the answer arrives.
  const hasNone = data?.deletionRequest === null;
  // Redirecting is a side effect, so it runs after rendering. It depends on the boolean and not on
  // data, so a repeated answer with the same outcome doesn't redirect again.
  useEffect(() => {
    if (hasNone) redirectTo(workspaceRoute(workspaceId));
  }, [hasNone, workspaceId]);

  // When there turns out to be no request, this keeps showing the waiting view until the redirect
  // takes effect.
  return data?.deletionRequest ? (
    <WorkspaceDeletionRequestedPage {...data.deletionRequest} workspaceId={workspaceId} />
  ) : (
    <AccountPageContainer background>
      <AccountWaiting {...waiting} height={240} />
    </AccountPageContainer>
  );
}
