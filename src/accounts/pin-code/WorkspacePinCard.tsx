/*
 * Lets people see, email or replace their own PIN for one workspace. The outer card asks whether
 * that workspace has a PIN for the employee and shows the rest only if so. The inner part moves
 * through steps: a password or a two-factor code first, then the PIN, with a single `viewing`
 * state deciding which modal is open.
 */
import { useState } from 'react';
import { describeFailure } from '#src/accounts/auth-flow/authErrors.ts';
import { DEFAULT_PIN_LENGTH } from '#src/accounts/pin-switching/pinSession.ts';
import { PIN_SWITCHING_FLAGS } from '#src/accounts/pin-switching/pinSwitchingFlags.ts';
import { usePinSwitching } from '#src/accounts/pin-switching/usePinSwitching.ts';
import { __ } from '#src/accounts/texts.ts';
import { TwoFactorAuth } from '#src/accounts/two-factor/TwoFactorAuth.tsx';
import { startTwoFactorRun } from '#src/accounts/two-factor/twoFactorRun.ts';
import { AccountTitledCard } from '#src/accounts/user-account/accountCards.tsx';
import type { WorkspaceCardProps } from '#src/accounts/user-account/accountPages.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { pinCode_ownConfiguration } from './pinCode.graphql.ts';
import { fetchOwnPinByTwoFactor, useSendPinByEmail } from './pinCode.ts';
import { PinCodeCard } from './PinCodeCard.tsx';
import { PinCodeModal, type PinOwner, PinPasswordModal, RegeneratePinModal } from './pinModals.tsx';
import { describePinViewFailure, PIN_VIEW_ERROR_MESSAGES } from './pinViewErrors.ts';

/**
 * Each step carries just what its modal needs, so a PIN exists in this state only during the last
 * step and is dropped when the step changes.
 */
type Viewing = { step: 'password' } | { step: 'code'; token: string } | { step: 'pin'; pin: string };

function OwnPin({ employeeId, pid }: PinOwner) {
  const { state, isLocked } = usePinSwitching();
  const asksForCode = useFlag('HESMAR_USE_OTP_FOR_STEP_UP_AUTHENTICATION');
  const sendPinByEmail = useSendPinByEmail(pid);
  // Undefined means that no modal is open. The reset below happens during rendering, so React
  // discards that output and renders again before the PIN modal could reach the screen behind the
  // lock.
  const [viewing, setViewing] = useState<Viewing>();
  // The PIN must not stay visible behind the lock screen.
  if (isLocked && viewing?.step === 'pin') setViewing(undefined);

  const close = () => setViewing(undefined);
  const show = (pin: string) => setViewing({ step: 'pin', pin });
  // `send` reports its own failure.
  const requestPin = () => sendPinByEmail(employeeId).catch(() => {});

  async function viewPin() {
    // The flag chooses the proof of identity: off asks for the password, on starts a two-factor
    // run.
    if (!asksForCode) return setViewing({ step: 'password' });
    // The second handler covers only a run that couldn't start. In that case `viewing` stays
    // undefined, so no modal opens and the toast is the only sign.
    await startTwoFactorRun().then(
      (token) => setViewing({ step: 'code', token }),
      (failure: unknown) => toastService.addErrorToast(describeFailure(failure)),
    );
  }

  // Runs after the two-factor code was accepted, and uses the token of that same run to fetch the
  // PIN.
  async function readPin(token: string) {
    try {
      const pin = await fetchOwnPinByTwoFactor(token, pid);
      // `show` replaces the code step with the PIN step. The return matters, because the `close`
      // at the end would otherwise remove the PIN at once.
      if (pin) return show(pin);
      toastService.addErrorToast(PIN_VIEW_ERROR_MESSAGES.no_pin());
    } catch (failure) {
      toastService.addErrorToast(describePinViewFailure(failure));
    }
    // Reached when there is no PIN or the request failed. The toast has told the reason, so the
    // code modal goes away.
    close();
  }

  return (
    <>
      <PinCodeCard
        pinLength={state?.pinLength ?? DEFAULT_PIN_LENGTH}
        onViewPin={viewPin}
        onRequestPin={requestPin}
        onRegeneratePin={async () => RegeneratePinModal.navigateTo()}
      />
      {viewing?.step === 'password' && (
        <PinPasswordModal employeeId={employeeId} pid={pid} onPin={show} onClose={close} />
      )}
      {viewing?.step === 'code' && (
        <TwoFactorAuth token={viewing.token} onSuccess={() => readPin(viewing.token)} onClose={close} />
      )}
      {viewing?.step === 'pin' && (
        <PinCodeModal pin={viewing.pin} onRequestPin={requestPin} onClose={close} />
      )}
    </>
  );
}

/** Only for people with a PIN in that workspace. */
export default function WorkspacePinCard({
  workspace: { employeeId, providerId },
  isOtherWorkspace,
}: WorkspaceCardProps) {
  // Every request below receives this value. Undefined leaves the current workspace as the target.
  const pid = isOtherWorkspace ? providerId : undefined;
  const isOffered = useFlag(PIN_SWITCHING_FLAGS.FANTROS_PIN_SWITCHING_ENABLED);
  // Skips the cache, so a PIN that was enabled or disabled meanwhile shows correctly. With the
  // flag off the query is paused, and without data nothing is drawn.
  const [{ data, error, fetching }, askAgain] = useGatewayQuery({
    query: pinCode_ownConfiguration,
    variables: { employeeId },
    context: { __pid: pid },
    requestPolicy: 'network-only',
    pause: !isOffered,
  });

  if (error) {
    return (
      <AccountTitledCard title={__('PIN code')} subtitle={describeFailure(error)}>
        <Button
          variant="secondary"
          isPending={fetching}
          css={{ alignSelf: 'flex-start' }}
          onAction={() => askAgain()}
        >
          {__('Try again')}
        </Button>
      </AccountTitledCard>
    );
  }
  // Undefined until the answer arrives, which counts as no PIN.
  const hasPin = data?.employee?.pinSwitchingConfiguration.enabled;
  // The modal's route is also mounted during the fetch, before it is known whether there is a PIN.
  // If the answer says there is none, the route goes away again.
  return (
    <>
      {hasPin && <OwnPin employeeId={employeeId} pid={pid} />}
      {(hasPin || fetching) && <RegeneratePinModal.Route employeeId={employeeId} pid={pid} />}
    </>
  );
}
