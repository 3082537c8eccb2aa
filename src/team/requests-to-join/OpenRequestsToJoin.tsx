/*
 * Lists the open requests to join as cards and handles their answers. Accepting happens right here
 * through acceptRequest, while declining leads to the request's own path with the message dialog
 * on top, where the view of that single request sends the answer.
 */
import { teamRequestToJoinPath } from '#src/accounts/paths.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { __ } from '#src/team/texts.ts';
import { AddMessageModal } from './AddMessageModal.tsx';
import { type RequestAnswer, RequestToJoinCard } from './RequestToJoinCard.tsx';
import { acceptRequest, type TeamRequestToJoin, type useOpenRequestsToJoin } from './requestsToJoin.ts';

const list = css({
  display: 'grid',
  gap: '200',
  marginBlockEnd: '300',
  '&:last-child': { marginBlockStart: '300' },
});

/**
 * Makes one handler per request, so the card needs to report no more than the chosen answer.
 */
const answerTo = (request: TeamRequestToJoin) => async (answer: RequestAnswer) => {
  if (answer === 'decline')
    return AddMessageModal.navigateToWithBasePathV2(teamRequestToJoinPath(request.id), [], {
      keepQueryParams: true,
    });
  // An error has been shown, and the card is still there.
  await acceptRequest(request.id).catch(() => {});
};

type Read = ReturnType<typeof useOpenRequestsToJoin>;
/**
 * A caller that has only the requests can leave out the other two; an error without `retry` isn't
 * shown.
 */
type OpenRequestsToJoinProps = Pick<Read, 'requests'> & Partial<Pick<Read, 'error' | 'retry'>>;

/** Requests stay in the list until they have been answered. */
export function OpenRequestsToJoin({ requests, error, retry }: OpenRequestsToJoinProps) {
  // Comes before the check for an empty list, since a failed read also gives an empty list and
  // would otherwise look like no requests.
  if (error && retry) return <ReloadFailure onRetry={retry} />;
  if (!requests.length) return null;
  return (
    <section aria-label={__('Requests to join')} className={list}>
      {requests.map((request) => (
        <RequestToJoinCard key={request.id} {...request} onAction={answerTo(request)} />
      ))}
    </section>
  );
}
