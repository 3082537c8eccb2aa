/*
 * Runs a consultation form on a device that is in a client's hands. The session status and the
 * form id in the PIN session decide what appears: a signed-in device is first handed over, which
 * puts it into client mode, and a locked one with a form shows that form. A key in the address
 * leads to the linked form instead, unless the device is already locked on a form. After sending,
 * the client is asked to give the device back, and leaving goes through a confirmation.
 */
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { LockScreen } from '#src/accounts/pin-switching/LockScreenPlace.tsx';
import {
  closeClientForm,
  enterClientMode,
  leaveClientMode,
} from '#src/accounts/pin-switching/lockRequests.ts';
import { pinSessionStore } from '#src/accounts/pin-switching/pinSession.ts';
import { signOutHere, useSessionStatus } from '#src/accounts/session/session.ts';
import { CONSULTATION_FORM_ROUTES } from '#src/clients/shared/consultationFormRoutes.ts';
import { consultationFormsApi } from '#src/clients/shared/consultationFormsApi.ts';
import { __ } from '#src/clients/texts.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { useNavigationBlocker } from '#src/core/routing/useNavigationBlocker.ts';
import { useAddressParam, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { LockIcon } from '#src/design-icons/LockIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { FillForm } from './FillForm.tsx';
import { submitRequestAnswers } from './formFlow.ts';
import { isOpenRequest } from './formRequests.ts';
import { FormScreen, FormScreenWaiting, FormWaiting } from './FormScreen.tsx';
import { LinkedForm } from './LinkedForm.tsx';
import { useRequest } from './useRequest.ts';

/**
 * A client holds the device. The server keeps the screen locked with this form on it, so only a PIN or a new sign-in
 * leads anywhere else. With a key in the address, it is the client's own device, which nobody locks.
 */
export default function ClientModePage() {
  const { id = '' } = useRouteParams();
  const token = useAddressParam('key');
  const status = useSessionStatus();
  const formId = useStore(pinSessionStore, ({ state }) => state?.formId);
  const own = CONSULTATION_FORM_ROUTES.clientMode.build(id);
  useNavigationBlocker({
    id: 'client-mode',
    enabled: Boolean(formId),
    // The slash at the end of both sides makes whole path segments match. With a form id of 12,
    // the address ending in /12/ matches, but the one ending in /123/ doesn't.
    callback: ({ pathname }) => `${pathname}/`.startsWith(`${own}/`),
  });
  // A form id in the PIN session outweighs the key, so a device handed over by the team isn't
  // treated as the client's own.
  const isLinked = Boolean(token) && !formId;
  useEffect(() => {
    // A linked form works without a session, so being signed out is no reason to go to the sign-in
    // page there.
    if (status === 'signed-out' && !isLinked) redirectTo(USER_PATHS.SIGN_IN);
  }, [status, isLinked]);

  // Waits for the status, because `isLinked` can still turn false once the PIN session is known.
  // Until then the spinner at the end is shown.
  if (isLinked && status !== 'loading') return <LinkedForm formId={id} token={token!} />;
  if (status === 'failed') return <FormScreenWaiting error={status} retry={() => window.location.reload()} />;
  if (status === 'signed-in') return <HandOver id={id} />;
  // Locked without a form is the ordinary lock screen, which asks for a PIN.
  if (status === 'locked') return formId ? <ClientForm id={id} /> : <LockScreen />;
  return <PageSpinner />;
}

function HandOver({ id }: { id: string }) {
  // Success changes nothing here: the spinner stays until the page above gets another session
  // status and renders something else.
  const { error, retry } = useLoadOnMount(() => enterClientMode(id));
  return error ? (
    <FormScreenWaiting error={error} retry={retry} onClose={() => navigateBack()} />
  ) : (
    <PageSpinner />
  );
}

function leave() {
  // Read at the moment of pressing and not subscribed to. It decides the wording as well as the
  // action, so the two agree: lock the screen if PINs are enabled, otherwise sign out.
  const hasPin = pinSessionStore.getState().state?.isEnabled;
  void confirm({
    title: __('Leave client mode?'),
    content: hasPin
      ? __('A team member will have to enter their PIN.')
      : __('A team member will have to sign in again.'),
    ctaLabel: hasPin ? __('Lock the screen') : __('Sign out'),
    onConfirm: () => (hasPin ? leaveClientMode() : signOutHere()),
  });
}

/** Somebody has locked or unlocked the device in another tab. */
function useEndElsewhere() {
  useEffect(() => {
    // Browsers send `storage` events to the other tabs and not to the one that wrote the value, so
    // this tab's own locking doesn't set it off.
    const listener = ({ key }: StorageEvent) =>
      void (key === STORAGE_KEYS.pinSwitchingLocked && closeClientForm());
    window.addEventListener('storage', listener);
    return () => window.removeEventListener('storage', listener);
  }, []);
}

function ClientForm({ id }: { id: string }) {
  useEndElsewhere();
  const [isSent, setSent] = useState(false);
  const { data, ...reading } = useRequest(id, consultationFormsApi.readConsultationFormRequestForEdit);
  const exit = (
    <Button variant="tertiary" icon={LockIcon} isLabelHidden onAction={leave}>
      {__('Leave client mode')}
    </Button>
  );
  // Shared by the states below, so that the way out of client mode is there while the form loads,
  // and also if loading fails.
  const screen = { title: data?.request.name || __('Form'), headerAction: exit };
  if (!data)
    return (
      <FormScreen {...screen}>
        <FormWaiting {...reading} />
      </FormScreen>
    );

  const { request, client } = data;
  const { status, versionId } = request;
  // `isSent` ends the form at once, without waiting for the request to be read again. A request
  // that was already closed when it was opened ends up here too, and so does one without a
  // version, as sending needs it.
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
