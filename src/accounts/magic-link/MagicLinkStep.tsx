/*
 * Signs someone in from an emailed link, after a press on Continue. The press exchanges the token
 * for an outcome, and the outcome either creates a session or stores what the next step needs and
 * goes there. A failure sets a reason, which replaces the button with an explanation and other
 * ways on. What is shown follows from `reason` and `isPressed` alone.
 */
import { useRef, useState } from 'react';
import { dropQueryParameter } from '#src/accounts/auth-flow/address.ts';
import { useAuthContext } from '#src/accounts/auth-flow/AuthContext.tsx';
import { firstErrorCode } from '#src/accounts/auth-flow/authErrors.ts';
import { useAuthSteps } from '#src/accounts/auth-flow/AuthStepsContext.ts';
import { ONLY_FIELD } from '#src/accounts/auth-flow/formOptions.ts';
import { usersApi } from '#src/accounts/auth-flow/usersApi.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { Waiting } from '#src/accounts/auth-layout/Waiting.tsx';
import { __ } from '#src/accounts/texts.ts';
import { inSeconds } from '#src/accounts/two-factor/countdown.ts';
import { type MagicLinkOutcome, SIGN_UP_ERRORS } from '#src/accounts/wire.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import {
  type MagicLinkReason,
  ResolveMagicLinkError,
  useMagicToken,
  useResolveMagicLink,
} from './useResolveMagicLink.ts';

/**
 * The record is built on each call, so the texts are in the language of that moment.
 */
const explain = (reason: MagicLinkReason): [title: string, words: string] =>
  ({
    INVALID_TOKEN: [__('This link isn’t valid'), __('Make sure you opened the full link from the email.')],
    TOKEN_EXPIRED: [__('This link has expired'), __('For your security, links only work for a short time.')],
    TOKEN_ALREADY_USED: [
      __('This link has already been used'),
      __('For your security, each link only works once.'),
    ],
    NO_ACTIVE_FLOW: [
      __('This sign-in has expired'),
      __('If we’ve sent you a newer link, open that one instead.'),
    ],
    UNKNOWN: [__('We couldn’t check this link'), __('Check your connection and try again.')],
  })[reason] as [string, string];

/**
 * Asks once what the link is for, and continues with the matching step. Mail scanners open the page, too, and run its
 * scripts, so it takes a press.
 */
export default function MagicLinkStep() {
  const token = useMagicToken();
  const resolveMagicLink = useResolveMagicLink();
  const { updateAuthState } = useAuthContext();
  const { goToStep, onSignedIn } = useAuthSteps();
  const [isPressed, setIsPressed] = useState(false);
  // Without a token there is nothing to ask the server, so the step opens with the explanation.
  const [reason, setReason] = useState<MagicLinkReason | undefined>(token ? undefined : 'INVALID_TOKEN');
  // The token works only once: if just the session failed, the next attempt continues from here.
  const outcome = useRef<MagicLinkOutcome>(undefined);

  // A session outcome ends in onSignedIn and never reaches goToStep. The other outcomes store
  // their data first, so that it's there when the next step opens; the wait before another code is
  // turned into a point in time for that.
  async function follow(next: MagicLinkOutcome) {
    if (next.nextStep === 'session') return onSignedIn(await usersApi.signInWithMagicLink(next.signInToken));
    if (next.nextStep === 'verify_otp') {
      const { mobileNumber, otpFlowId, resendInSeconds } = next;
      updateAuthState({ mobileNumber, otpFlowId, otpResendAt: inSeconds(resendInSeconds) });
    } else updateAuthState({ email: next.email, identifierType: 'email' });
    goToStep(next.nextStep);
  }

  async function open() {
    if (!token) return;
    setIsPressed(true);
    setReason(undefined);
    // The token leaves the address, but useMagicToken still holds it, so another attempt in this
    // step works.
    dropQueryParameter('magic_token');
    try {
      // If resolving fails, nothing is stored and the next press asks again. If only `follow`
      // fails, the stored outcome is used and the server isn't asked about the token twice.
      outcome.current ??= await resolveMagicLink(token);
      await follow(outcome.current);
    } catch (error) {
      // A ResolveMagicLinkError carries its own reason. An INVALID_TOKEN code on another error,
      // such as a refused sign-in token, is shown as an expired link, and the rest as UNKNOWN.
      const isTooLate = firstErrorCode(error) === SIGN_UP_ERRORS.INVALID_TOKEN;
      setReason(
        error instanceof ResolveMagicLinkError ? error.reason : isTooLate ? 'TOKEN_EXPIRED' : 'UNKNOWN',
      );
    }
  }

  // After success isPressed stays on, so this remains until the app moves to another step.
  if (!reason && isPressed) return <Waiting title={__('Signing you in')} />;
  if (!reason)
    return (
      <>
        <AuthHeading title={__('Sign in')} />
        <Button size="l" isFull onAction={open} {...ONLY_FIELD}>
          {__('Continue')}
        </Button>
      </>
    );
  const [title, words] = explain(reason);
  // Only an unknown failure may pass, so only then is there a button to try again, and the way
  // back to login becomes secondary.
  const isPassing = reason === 'UNKNOWN';
  return (
    <>
      <AuthHeading title={title}>{words}</AuthHeading>
      {isPassing && (
        <Button size="l" isFull onAction={open} {...ONLY_FIELD}>
          {__('Try again')}
        </Button>
      )}
      <Button
        size="l"
        isFull
        variant={isPassing ? 'secondary' : 'primary'}
        onAction={() => goToStep('login')}
      >
        {__('Sign in another way')}
      </Button>
    </>
  );
}
