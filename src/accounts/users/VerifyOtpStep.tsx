/*
 * Signs a person in with the code sent to their phone. The flow id, channel and resend time come
 * from the shared auth state, so a code must have been requested before this step can succeed. A
 * submitted code goes through `withSecondFactor`, which may send the sign-in twice, and the
 * response then goes to `onSignedIn`. A resend writes its details into the same auth state, and a
 * new resend time changes the form's key, which mounts an empty form. Only the choice of channel
 * and the reached limit are kept locally.
 */
import { use, useState } from 'react';
import { useAuthContext } from '#src/accounts/auth-flow/AuthContext.tsx';
import { QUIET_ON_BLUR } from '#src/accounts/auth-flow/formOptions.ts';
import { describeFailure, firstErrorCode } from '#src/accounts/auth-flow/authErrors.ts';
import { useAuthSteps } from '#src/accounts/auth-flow/AuthStepsContext.ts';
import { useUsersApi } from '#src/accounts/auth-flow/usersApi.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { formRows, otherWays } from '#src/accounts/auth-layout/authLook.ts';
import { BackButton } from '#src/accounts/auth-layout/BackButton.tsx';
import { __, html__ } from '#src/accounts/texts.ts';
import { ChannelChoice } from '#src/accounts/two-factor/ChannelChoice.tsx';
import { CodeLimitModal } from '#src/accounts/two-factor/limitModals.tsx';
import { ResendButton } from '#src/accounts/two-factor/ResendButton.tsx';
import type { CodeLimit } from '#src/accounts/two-factor/useTwoFactorAuthFlow.ts';
import {
  codeProblemText,
  SubmitWhenComplete,
  VerificationCodeField,
} from '#src/accounts/two-factor/VerificationCodeField.tsx';
import { type CodeChannel, SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { LoginSourceContext } from '#src/core/phone/LoginSourceContext.ts';
import { recaptchaService } from '#src/core/session/recaptchaService.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { tellTooEarly } from './tellTooEarly.ts';
import { otpStateOf, useResendOtp } from './useResendOtp.ts';
import { useSecondFactor } from './useSecondFactor.tsx';

interface Values {
  verificationCode: string;
}

/**
 * `as const` keeps the literal types, so that each entry can be passed on as a channel and not as
 * a plain string.
 */
const CHANNELS = ['SMS', 'WHATSAPP'] as const;

export default function VerifyOtpStep() {
  const { authState, updateAuthState } = useAuthContext();
  // Without a stored channel, SMS decides both the wording above the form and the channel that the
  // resend button uses.
  const { otpFlowId: flowId, otpChannel = 'SMS', otpResendAt } = authState;
  const mobileNumber = formatPhoneNumber(authState.mobileNumber ?? '');
  const { goToStep, onSignedIn } = useAuthSteps();
  const { signInWithOtp } = useUsersApi();
  const resendOtp = useResendOtp();
  const { withSecondFactor, secondFactorDialog } = useSecondFactor();
  const { setLoginSource } = use(LoginSourceContext);
  // While this is true, the choice of channel replaces the form. The form unmounts, so a
  // half-typed code is gone when the person comes back.
  const [isChoosing, setChoosing] = useState(false);
  // Set by a refused resend or by too many wrong attempts. The dialog lies over whichever of the
  // two views is showing.
  const [limit, setLimit] = useState<CodeLimit>();

  async function resend(channel: CodeChannel) {
    // `resendOtp` has already reported its failure.
    const otp = await resendOtp(channel).catch(() => undefined);
    // After a failure the state and the view stay as they are, so the person can choose a channel
    // again.
    if (!otp) return;
    // Returns before the update below, so the earlier flow id and resend time stay in place.
    if (otp.status === 'TOO_MANY_REQUESTS') return setLimit(otp.status);
    // Not a reason to stop: with 20 seconds left, the toast says 20 and the update below sets the
    // resend time from the same 20.
    if (otp.status === 'TOO_EARLY') tellTooEarly(otp.resendInSeconds);
    updateAuthState(otpStateOf(otp));
    setChoosing(false);
  }

  async function submit({ verificationCode: code }: Values, { setErrors }: FormHelpers<Values>) {
    try {
      // The first sending has no `run`, and spreading undefined adds nothing; the second adds the
      // run's token and id. The reCAPTCHA token is requested inside the callback because such a
      // token can be verified only once, so each sending needs its own.
      const response = await withSecondFactor(async (run) =>
        signInWithOtp({ flowId, code, ...run, recaptchaToken: await recaptchaService.getToken('login') }),
      );
      // The second factor was cancelled or had expired. The form stays as it is, without an error.
      if (!response) return;
      setLoginSource('phone');
      onSignedIn(response);
    } catch (error) {
      const reason = firstErrorCode(error);
      if (reason === SIGN_IN_ERRORS.TOO_MANY_ATTEMPTS) return setLimit('TOO_MANY_ATTEMPTS');
      // Finds the name whose wire code equals the reason. A match puts its text at the code field;
      // for another reason `problem` is undefined and the message belongs to the whole form.
      const problem = (['WRONG_CODE', 'CODE_EXPIRED'] as const).find(
        (name) => SIGN_IN_ERRORS[name] === reason,
      );
      setErrors(
        problem ? { verificationCode: codeProblemText(problem) } : { _error: describeFailure(error) },
      );
    }
  }

  // Both changes are needed: with the limit still set, the dialog would cover the choice that it
  // has just opened.
  function chooseAgain() {
    setLimit(undefined);
    setChoosing(true);
  }

  const leave = () => goToStep('login');
  // The isolated left-to-right run keeps the digits and the plus sign in order within a
  // right-to-left sentence.
  const number = { number: <bdi dir="ltr">{mobileNumber}</bdi> };
  return (
    <>
      {isChoosing ? (
        <>
          <AuthHeading title={__('Get a new code')}>
            {__('Choose how you want to receive your code.')}
          </AuthHeading>
          <ChannelChoice
            channels={CHANNELS.map((type) => ({ type, address: mobileNumber }))}
            onChoose={resend}
          />
          <BackButton onAction={() => setChoosing(false)} />
        </>
      ) : (
        <>
          <AuthHeading title={__('Enter your code')}>
            {otpChannel === 'WHATSAPP'
              ? html__('We sent it to %{number} on WhatsApp.', number)
              : html__('We texted it to %{number}.', number)}
          </AuthHeading>
          <FormBinding
            key={otpResendAt}
            {...QUIET_ON_BLUR}
            initialValues={{ verificationCode: '' }}
            onSubmit={submit}
          >
            <FormBinding.Form fullWidth className={formRows}>
              <VerificationCodeField<Values> name="verificationCode" />
              <SubmitWhenComplete<Values> name="verificationCode" />
              <FormBinding.FormError />
              <FormSubmitButton size="l" isFull>
                {__('Sign in')}
              </FormSubmitButton>
              <div className={otherWays}>
                <ResendButton availableAt={otpResendAt} onAction={() => resend(otpChannel)} />
                <LinkButton onAction={() => setChoosing(true)}>{__('Send it another way')}</LinkButton>
              </div>
            </FormBinding.Form>
          </FormBinding>
          <BackButton onAction={leave} />
        </>
      )}
      {limit && <CodeLimitModal limit={limit} onChooseChannel={chooseAgain} onClose={leave} />}
      {secondFactorDialog}
    </>
  );
}
