/*
 * Leads a person through one two-factor run. The run is loaded by its token, its state picks the
 * opening screen, and sending or submitting a code then moves `activeState` on until the server
 * accepts a code and `onSuccess` is called. Which screen is drawn follows from `failure`, `run`
 * and `activeState`, checked in that order. The screens reach back through a context, with which
 * they switch state or close the dialog. The exported component is keyed by token, so another
 * token starts with fresh state.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { describeFailure } from '#src/accounts/auth-flow/authErrors.ts';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __, html__ } from '#src/accounts/texts.ts';
import { tellTooEarly } from '#src/accounts/users/tellTooEarly.ts';
import type { CodeChannel } from '#src/accounts/wire.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ChannelChoice } from './ChannelChoice.tsx';
import { inSeconds } from './countdown.ts';
import { describeActiveChannel, redactedValueOf } from './describeActiveChannel.ts';
import { TooManyCodeRequestsModal, TooManyFailedAttemptsModal } from './limitModals.tsx';
import { ResendButton } from './ResendButton.tsx';
import { TwoFactorCodeForm } from './TwoFactorCodeForm.tsx';
import { TwoFactorLoadingModal, TwoFactorModal } from './TwoFactorModal.tsx';
import {
  getTwoFactorRun,
  sendTwoFactorCode,
  submitTwoFactorCode,
  type TwoFactorRun,
} from './twoFactorRun.ts';
import { type TwoFactorActiveState, TwoFactorAuthFlowContext } from './useTwoFactorAuthFlow.ts';

interface TwoFactorAuthProps {
  /** The token of the run that the server has opened. */
  token: string;
  /** Called when the request can be repeated with the token. */
  onSuccess: () => void;
  /**
   * Also called when the server reports the run as gone, not just when the person closes the
   * dialog.
   */
  onClose: () => void;
  /** What the code is for, shown on every screen. */
  purpose?: string;
  /** The title of the screen with the code. */
  title?: string;
}

/**
 * An exhausted run wins over anything in `activeState`. Otherwise a run whose challenge still
 * takes a code opens at code entry, so a code sent before the dialog was reopened remains usable;
 * a run without an active state starts at the choice of channel.
 */
function openingState({ failReason, activeState }: TwoFactorRun): TwoFactorActiveState {
  if (failReason === 'TOO_MANY_ATTEMPTS') return failReason;
  return activeState?.challengeCanSubmitCode ? 'CODE_ENTRY' : 'METHOD_SELECTION';
}

function TwoFactorScreens({
  token,
  onSuccess,
  onClose,
  purpose,
  title = __('Enter verification code'),
}: TwoFactorAuthProps) {
  const [run, setRun] = useState<TwoFactorRun>();
  // Holds loading errors only. Failed sends become toasts, and failed submits are shown in the
  // form.
  const [failure, setFailure] = useState<string>();
  const [activeState, setActiveState] = useState<TwoFactorActiveState>('METHOD_SELECTION');
  // An ISO time, set by a send in this dialog. It stays undefined when a loaded run opens directly
  // at code entry.
  const [resendAt, setResendAt] = useState<string>();

  /** Ends the flow if the run is over; the caller reports any other failure. */
  function closeIfOver(error: unknown): undefined {
    // Rethrowing keeps other failures moving down the caller's promise chain. For a run that is
    // gone the chain resolves with undefined instead, which `sendCode` and `submitCode` both treat
    // as nothing left to do.
    if (refusalOf(error) !== 'gone') throw error;
    toastService.addErrorToast(__('Two-factor authentication token expired. Please try again.'));
    onClose();
  }

  // An effect event sees the latest `onSuccess` without being a dependency. If the callbacks were
  // dependencies, a parent passing inline functions would make the run load again with each of its
  // renders.
  const begin = useEffectEvent((loaded: TwoFactorRun) => {
    // A run that was already passed needs no code, so no screen is prepared.
    if (loaded.state === 'SUCCEEDED') return onSuccess();
    setRun(loaded);
    setActiveState(openingState(loaded));
  });
  const fail = useEffectEvent(closeIfOver);
  useEffect(() => {
    // `failure` is a dependency, so setting it runs the effect again; this return prevents an
    // endless loop of failing requests. "Try again" clears it, and that change starts the next
    // load.
    if (failure) return;
    let isWanted = true;
    // `fail` is the second argument of `then`, so what it rethrows reaches the `catch` below and
    // becomes the failure text. An unwanted answer is dropped before either handler acts.
    getTwoFactorRun(token)
      .then(
        (loaded) => isWanted && begin(loaded),
        (error: unknown) => isWanted && fail(error),
      )
      .catch((error: unknown) => setFailure(describeFailure(error)));
    // Runs on unmount and before a reload, so a late answer can neither set state nor call
    // `onSuccess` for an abandoned load.
    return () => void (isWanted = false);
  }, [token, failure]);

  async function sendCode(channel: CodeChannel) {
    // The order of the two catches matters: the first closes the dialog if the run is gone, the
    // second reports what the first rethrew. Swapped, an expired run would be toasted as an
    // ordinary error and the dialog would stay open.
    const sent = await sendTwoFactorCode(token, channel)
      .catch(closeIfOver)
      .catch((error: unknown) => toastService.addErrorToast(describeFailure(error)));
    if (!sent) return;
    if (sent.status === 'TOO_MANY_REQUESTS') return setActiveState(sent.status);
    // There is no return here: asking too early still leads to code entry, with the countdown set
    // from the server's remaining wait.
    if (sent.status === 'TOO_EARLY') tellTooEarly(sent.resendInSeconds);
    setRun(sent.run);
    // The new time is also the form's `key`, so each such send remounts the form with an empty
    // code and a restarted countdown.
    setResendAt(inSeconds(sent.resendInSeconds));
    setActiveState('CODE_ENTRY');
  }

  // Returns the problem for the form to show, or undefined when there is none to show. Errors
  // other than a run that is gone reject, and the form catches them.
  async function submitCode(code: string, trustsDevice: boolean) {
    const status = await submitTwoFactorCode(token, code, trustsDevice).catch(closeIfOver);
    if (status === 'ACCEPTED') return onSuccess();
    // Too many attempts replaces the whole screen, so the form gets undefined; a wrong or expired
    // code is returned and stays in the form.
    return status === 'TOO_MANY_ATTEMPTS' ? setActiveState(status) : status;
  }

  function drawScreen() {
    // Must come before the check for `run`: after a failed load `run` is still undefined, and the
    // loading screen would hide the error.
    if (failure) {
      return (
        <TwoFactorModal title={__('We couldn’t send you a code')} description={failure}>
          <Button size="l" isFull onAction={() => setFailure(undefined)}>
            {__('Try again')}
          </Button>
        </TwoFactorModal>
      );
    }
    if (!run) return <TwoFactorLoadingModal />;
    if (activeState === 'TOO_MANY_ATTEMPTS') return <TooManyFailedAttemptsModal />;
    if (activeState === 'TOO_MANY_REQUESTS') return <TooManyCodeRequestsModal />;

    // The active state can be absent; the defaults then lead to the screen without channels.
    const { availableChannels = [], currentChallengeChannel } = run.activeState ?? {};
    const { activeChannel, redactedValue } = describeActiveChannel(
      availableChannels,
      currentChallengeChannel,
    );
    // Without a confirmed address there is nowhere to send a code, so the only action offered is a
    // link to the personal details.
    if (!availableChannels.length)
      return (
        <TwoFactorModal
          title={__('Confirm your email address first')}
          description={__(
            'We only send codes to confirmed email addresses and phone numbers. You can confirm yours under Personal details.',
          )}
        >
          <Button size="l" isFull linkTo={ACCOUNT_ROUTES.PERSONAL_DETAILS}>
            {__('Go to personal details')}
          </Button>
        </TwoFactorModal>
      );
    // The second condition covers code entry when the current channel is missing from the
    // available ones. It also guarantees that `activeChannel` exists for the resend button below.
    if (activeState === 'METHOD_SELECTION' || !activeChannel) {
      const channels = availableChannels.map((channel) => ({
        type: channel.type,
        address: redactedValueOf(channel) ?? '',
      }));
      return (
        <TwoFactorModal
          title={__('Confirm it’s you')}
          description={__('Choose how you want to receive your code.')}
        >
          <ChannelChoice channels={channels} onChoose={sendCode} />
        </TwoFactorModal>
      );
    }
    // Isolated as left-to-right, so that a phone number or masked address keeps its order inside
    // right-to-left text.
    const address = <bdi dir="ltr">{redactedValue}</bdi>;
    return (
      <TwoFactorModal title={title} description={html__('We sent a code to %{address}.', { address })}>
        <TwoFactorCodeForm
          key={resendAt}
          canTrustDevice={run.canTrustDevice}
          resendButton={<ResendButton availableAt={resendAt} onAction={() => sendCode(activeChannel.type)} />}
          onSubmit={submitCode}
        />
      </TwoFactorModal>
    );
  }

  return (
    <TwoFactorAuthFlowContext value={{ purpose, setActiveState, closeTwoFactorAuth: onClose }}>
      {drawScreen()}
    </TwoFactorAuthFlowContext>
  );
}

/** The dialog for the second factor. Open while mounted. */
export const TwoFactorAuth = (props: TwoFactorAuthProps) => <TwoFactorScreens key={props.token} {...props} />;
