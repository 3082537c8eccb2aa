/*
 * Shows a single request to join in a modal over the team's list. The id from the route is used to
 * read the request, and its status decides the content: a pending one gets the card with its
 * answers, any other a note on how it was answered. Declining opens a second dialog for the
 * message, and closing returns to the team.
 */
import { Provider } from 'urql';
import { REQUEST_TO_JOIN_STATUS } from '#src/accounts/request-to-join/wire.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import { AddMessageModal } from './AddMessageModal.tsx';
import { type RequestAnswer, RequestToJoinCard } from './RequestToJoinCard.tsx';
import { acceptRequest, declineRequest, type TeamRequestToJoin, useRequestToJoin } from './requestsToJoin.ts';

/**
 * Shared by the modal, the "Done" button and a successful decline, so all of them leave in the
 * same way.
 */
const close = () => navigateBack(TEAM_PATHS.ROOT, { strict: true });

/**
 * PENDING is missing because such a request gets the card instead. The texts are functions, so
 * they are looked up when shown.
 */
const ANSWERED: Record<string, () => string> = {
  [REQUEST_TO_JOIN_STATUS.ACCEPTED]: () => __('They’re on your team.'),
  [REQUEST_TO_JOIN_STATUS.INVITED]: () => __('Their invitation is pending.'),
  [REQUEST_TO_JOIN_STATUS.DECLINED]: () => __('The request was declined.'),
  [REQUEST_TO_JOIN_STATUS.CANCELLED]: () => __('They withdrew their request.'),
};

function OpenRequest({ request }: { request: TeamRequestToJoin }) {
  async function answer(chosen: RequestAnswer) {
    // Only opens the dialog whose route is rendered below. Nothing is sent until its form is
    // submitted.
    if (chosen === 'decline') return AddMessageModal.navigateTo();
    // An error has been shown.
    await acceptRequest(request.id, { isOverList: true }).catch(() => {});
  }
  return (
    <>
      <RequestToJoinCard {...request} onAction={answer} />
      <AddMessageModal.Route
        firstName={request.userAccount.firstName}
        onSubmit={(message: string) => declineRequest(request.id, message)}
        onDone={close}
      />
    </>
  );
}

function RequestToJoinView() {
  const { id = '' } = useRouteParams();
  const { request, error, retry } = useRequestToJoin(id);

  // The request is checked before the error, so a failed reload doesn't replace a request that is
  // already on screen. Without either, it is still loading.
  function content() {
    if (!request)
      return error ? (
        <LoadFailure error={error} headers={{ gone: __('This request no longer exists') }} onRetry={retry} />
      ) : (
        <Skeleton height={160} />
      );
    if (request.status === 'PENDING') return <OpenRequest request={request} />;
    // A status without a text leaves the description out, and the header still says that the
    // request was answered.
    return (
      <EmptyState
        about="done"
        header={__('This request has been answered')}
        description={ANSWERED[request.status]?.()}
        action={{ text: __('Done'), onAction: close }}
      />
    );
  }
  // The modal surrounds every state, so it can also be closed while loading or after a failure.
  return (
    <Modal isOpen title={__('Request to join')} qaType="request-to-join-modal" onClose={close}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>{content()}</Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/** One request over the team's list, opened by the link in its email. */
const RequestsToJoinRoot = () => (
  <Provider value={mainGraphqlClient}>
    <RequestToJoinView />
  </Provider>
);
export default RequestsToJoinRoot;
