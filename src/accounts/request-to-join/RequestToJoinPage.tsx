/*
 * Leads a signed-in person from choosing a business to sending it a message. The address
 * determines which business is meant: `useChosenBusiness` reads it, `AskToJoin` builds the steps
 * and the form's initial values from the result, and `submit` sends the request and leaves for the
 * workspaces. While a name is being looked up there are no steps, and the modal receives the error
 * and a way to retry instead.
 */
import { useSelector } from 'react-redux';
import { REQUESTS_TO_JOIN_PATHS, USER_ACCOUNT_PATHS, USER_PATHS } from '#src/accounts/paths.ts';
import { readSession } from '#src/accounts/session/sessionApi.ts';
import { SignedInOnly } from '#src/accounts/session/SignedInOnly.tsx';
import { __ } from '#src/accounts/texts.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { matchRoutePattern } from '#src/core/routing/patterns.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { WizardForm } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { BusinessToJoin } from './requestToJoin.graphql.ts';
import type { RequestToJoinForm } from './RequestToJoinProviderList.tsx';
import { ChooseBusinessStep, SendRequestToJoinStep } from './requestToJoinSteps.tsx';
import { useSendRequestToJoin } from './useSendRequestToJoin.ts';

/**
 * Both the wizard's base path and the start of the pattern that finds the id, so the two can't
 * drift apart.
 */
const { NEW } = REQUESTS_TO_JOIN_PATHS;

/** The business's id is in the address, its name in the history entry. If a link contains no name, it is looked up. */
function useChosenBusiness() {
  const { pathname, state } = useRouterLocation();
  const providerId = matchRoutePattern(`${NEW}/:providerId`, pathname)?.params.providerId;
  // The cast checks nothing at run time. The state can be `null`, for instance when a link is
  // opened directly, hence the optional access.
  const known = (state as { providerName?: string } | null)?.providerName;
  // Variables are given only for an id whose name isn't known from the history entry.
  const { data, error, retry } = useNewestQuery(
    BusinessToJoin,
    providerId && !known ? { id: providerId } : undefined,
  );
  return { providerId, providerName: known ?? data?.business.name, error, retry };
}

/**
 * A component of its own, so that its hooks run only once `SignedInOnly` renders its children.
 */
function AskToJoin() {
  const { providerId, providerName, error, retry } = useChosenBusiness();
  const workspaces = useSelector(userAccountSelectors.getUserAccountAccessibleWorkspaces);
  const send = useSendRequestToJoin();
  // Without an id there is nothing to wait for, and the choice of a business appears at once.
  const isWaiting = providerId !== undefined && providerName === undefined;
  // Someone who already has a workspace is sent to the workspaces, others to the choice of an
  // account type.
  const close = () =>
    navigateBack(workspaces?.length ? USER_ACCOUNT_PATHS.WORKSPACES : USER_PATHS.ACCOUNT_TYPE);

  async function submit(values: RequestToJoinForm, { resetForm }: FormHelpers<RequestToJoinForm>) {
    try {
      // The `!` relies on the message step being ready only when there is an id.
      await send({ providerId: providerId!, message: values.message });
    } catch {
      // The failure has been reported, and the message is still in the form.
      return;
    }
    toastService.addSuccessToast(__('Your request has been sent'));
    // Resets to the values just sent, not to empty ones, before the redirect leaves the form.
    resetForm({ values });
    // Updates the requests in the session. If this fails, the page reads them again itself.
    await readSession().catch(() => {});
    // Runs once the session has been read or that read has failed, so a failed refresh doesn't
    // hold the person here.
    redirectTo(USER_ACCOUNT_PATHS.WORKSPACES);
  }

  // The message step uses the chosen id as its url, so choosing a business and opening its link
  // lead to the same step. Until there is an id, the url is 'message' and the step isn't ready.
  return (
    <WizardModal
      title={__('Join a business')}
      basePath={NEW}
      waiting={isWaiting && { error, retry }}
      steps={
        isWaiting
          ? []
          : [
              { id: 'business', url: '', content: <ChooseBusinessStep /> },
              {
                id: 'message',
                url: providerId ?? 'message',
                isReady: providerId !== undefined,
                content: <SendRequestToJoinStep providerName={providerName ?? ''} />,
              },
            ]
      }
      onClose={close}
    >
      {(step) => (
        <WizardForm<RequestToJoinForm>
          hasAnswers
          initialValues={{ providerId: providerId ?? null, providerName: providerName ?? '', message: '' }}
          onSubmit={submit}
        >
          {step}
        </WizardForm>
      )}
    </WizardModal>
  );
}

/** The page where people ask a business to let them join. */
const RequestToJoinPage = () => (
  <SignedInOnly>
    <AskToJoin />
  </SignedInOnly>
);
export default RequestToJoinPage;
