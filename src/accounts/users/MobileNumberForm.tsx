/*
 * Requests a one-time code for a mobile number and moves on to the step that verifies it. The
 * outcome of the request decides where the answer appears: a failed request in the form's general
 * error, an unknown number at the field, a reached limit in a modal. On success, the number and
 * the code's state go into the shared auth state for the next step.
 */
import { useState } from 'react';
import { useAuthContext } from '#src/accounts/auth-flow/AuthContext.tsx';
import { ONLY_FIELD, QUIET_ON_BLUR } from '#src/accounts/auth-flow/formOptions.ts';
import { describeFailure } from '#src/accounts/auth-flow/authErrors.ts';
import { requestOtp } from '#src/accounts/auth-flow/authFlow.graphql.ts';
import { useAuthSteps } from '#src/accounts/auth-flow/AuthStepsContext.ts';
import { BEFORE_SESSION } from '#src/accounts/auth-flow/beforeSession.ts';
import { formRows } from '#src/accounts/auth-layout/authLook.ts';
import { __ } from '#src/accounts/texts.ts';
import { CodeLimitModal } from '#src/accounts/two-factor/limitModals.tsx';
import { useGeolocation } from '#src/core/consent/useGeolocation.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { recaptchaService } from '#src/core/session/recaptchaService.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { VerifyOtpStep } from './onDemand.tsx';
import { otpStateOf } from './useResendOtp.ts';

const Fields = FormBinding.of<Values>();

interface Values {
  mobileNumber: string;
}

export default function MobileNumberForm() {
  const { authState, updateAuthState } = useAuthContext();
  const { goToStep } = useAuthSteps();
  // Until the lookup settles, both values are empty and the field gets no default country. 'US' is
  // the fallback after a failed lookup, not a value to start with.
  const { data: place, error: placeError } = useGeolocation();
  const [isAtLimit, setAtLimit] = useState(false);

  async function askForCode({ mobileNumber }: Values, { setErrors }: FormHelpers<Values>) {
    // Not awaited: the next step's code loads while the request is under way.
    void VerifyOtpStep.preload();
    const input = { mobileNumber, recaptchaToken: await recaptchaService.getToken('login') };
    const { data, error } = await mainGraphqlClient.mutation(requestOtp, { input }, BEFORE_SESSION);
    // Has to come before the check for a missing `otp`. A failed request may bring no data either,
    // and would then be reported as an unknown number.
    if (error) return setErrors({ _error: describeFailure(error) });
    const otp = data?.requestOtp;
    if (!otp) return setErrors({ mobileNumber: __('We couldn’t find an account with this mobile number.') });
    // The limit arrives as a status in the data, not as an error. Without this return, the person
    // would be sent on to verify a code.
    if (otp.status === 'TOO_MANY_REQUESTS') return setAtLimit(true);
    // Stored before the step changes, so that the next step finds it. `identifierType` also keeps
    // the mobile number tab selected if `SignInScreen` is shown again.
    updateAuthState({ mobileNumber, identifierType: 'phone', ...otpStateOf(otp) });
    goToStep('verify_otp');
  }

  return (
    <FormBinding
      {...QUIET_ON_BLUR}
      initialValues={{ mobileNumber: authState.mobileNumber ?? '' }}
      onSubmit={askForCode}
    >
      <FormBinding.Form fullWidth className={formRows}>
        <Fields.PhoneNumberField
          name="mobileNumber"
          label={__('Mobile number')}
          autoComplete="tel-national"
          enterKeyHint="next"
          {...ONLY_FIELD}
          defaultCountry={place?.countryCode ?? (placeError ? 'US' : undefined)}
          validate={formValidators.requiredPhoneNumber(__('Mobile number'))}
        />
        <FormBinding.FormError />
        <FormSubmitButton size="l" isFull>
          {__('Continue')}
        </FormSubmitButton>
      </FormBinding.Form>
      {isAtLimit && <CodeLimitModal limit="TOO_MANY_REQUESTS" onClose={() => setAtLimit(false)} />}
    </FormBinding>
  );
}
