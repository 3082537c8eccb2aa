import { useEffect, useState } from 'react';
import { Provider as GraphqlProvider } from 'urql';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { LockScreen } from '#src/accounts/pin-switching/LockScreenPlace.tsx';
import { PinSwitchingProvider } from '#src/accounts/pin-switching/PinSwitchingProvider.tsx';
import { signOut, useSessionStatus } from '#src/accounts/session/session.ts';
import { CONSULTATION_FORM_ROUTES } from '#src/clients/shared/consultationFormRoutes.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { __ } from '#src/clients/texts.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useNavigationBlocker } from '#src/core/routing/useNavigationBlocker.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { FillForm } from './FillForm.tsx';
import { submitRequestAnswers } from './formFlow.ts';
import { isOpenRequest } from './formRequests.ts';
import { FormScreen, FormScreenWaiting, FormWaiting } from './FormScreen.tsx';
import { useRequest } from './useRequest.ts';

/** A client holds the device, so the page has no navigation, and can only be left by signing in again. */
export default function ClientModePage() {
  const { id = '' } = useRouteParams();
  const status = useSessionStatus();
  const own = CONSULTATION_FORM_ROUTES.clientMode.build(id);
  useNavigationBlocker({
    id: 'client-mode',
    enabled: status !== 'signed-out',
    callback: ({ pathname }) => `${pathname}/`.startsWith(`${own}/`) || pathname === USER_PATHS.SIGN_IN,
  });
  useEffect(() => {
    if (status === 'signed-out') redirectTo(USER_PATHS.SIGN_IN);
  }, [status]);

  if (status === 'failed') return <FormScreenWaiting error={status} retry={() => window.location.reload()} />;
  if (status === 'locked') return <LockScreen />;
  if (status !== 'signed-in') return <PageSpinner />;
  // On a shared device the screen lock must also notice the client's typing.
  return (
    <GraphqlProvider value={mainGraphqlClient}>
      <PinSwitchingProvider>
        <ClientForm id={id} />
      </PinSwitchingProvider>
    </GraphqlProvider>
  );
}

const leave = () =>
  void confirm({
    title: __('Leave client mode?'),
    content: __('A team member will have to sign in again.'),
    ctaLabel: __('Sign out'),
    onConfirm: () => signOut(),
  });

function ClientForm({ id }: { id: string }) {
  const [isSent, setSent] = useState(false);
  const { data, ...reading } = useRequest(id, consultationFormsApi.readConsultationFormRequestForEdit);
  const exit = (
    <Button variant="tertiary" icon={LockIcon} isLabelHidden onAction={leave}>
      {__('Leave client mode')}
    </Button>
  );
  const screen = { title: data?.request.name || __('Form'), headerAction: exit };
  if (!data)
    return (
      <FormScreen {...screen}>
        <FormWaiting {...reading} />
      </FormScreen>
    );

  const { request, client } = data;
  const { status, versionId } = request;
  if (isSent || !isOpenRequest(request) || !versionId)
    return (
      <FormScreen {...screen}>
        <EmptyState
          isWhole
          about={status === 'expired' ? 'documents' : 'done'}
          header={status === 'expired' ? __('This form has expired.') : __('Thank you')}
          description={__('Please hand the device back to a team member.')}
        />
      </FormScreen>
    );
  return (
    <FillForm
      isClientMode
      form={request}
      client={client}
      isPrefilled={status !== 'draft'}
      headerAction={exit}
      onSend={(filled) => submitRequestAnswers(id, versionId, filled, 'client')}
      onSent={() => setSent(true)}
    />
  );
}
