/*
 * Provides the two forms for verifying a mobile number: one has a code sent, the other confirms
 * it. Both request codes through `useSendCode`, which stores the number and the resend time in the
 * shared context, so the code screen knows the number only within the same provider. Too many
 * attempts lead to the failure screen from either form, while other errors are shown where the
 * person is. After a confirmation the session is read again before the person leaves.
 */
import { useRef } from 'react';
import { useSelector } from 'react-redux';
import { describeFailure, firstErrorCode } from '#src/accounts/auth-flow/authErrors.ts';
import { ONLY_FIELD, QUIET_ON_BLUR } from '#src/accounts/auth-flow/formOptions.ts';
import {
  buildMobileConfirmationRequest,
  buildMobileVerificationRequest,
} from '#src/accounts/auth-flow/requestBodies.ts';
import { sendCommand } from '#src/accounts/auth-flow/usersApi.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { formRows, otherWays } from '#src/accounts/auth-layout/authLook.ts';
import { readSession } from '#src/accounts/session/sessionApi.ts';
import { MobileConsentDisclaimer, mobileNumberProps } from '#src/accounts/sign-up/mobileFields.tsx';
import { __, html__ } from '#src/accounts/texts.ts';
import { inSeconds } from '#src/accounts/two-factor/countdown.ts';
import { ResendButton } from '#src/accounts/two-factor/ResendButton.tsx';
import {
  codeProblemText,
  SubmitWhenComplete,
  VerificationCodeField,
} from '#src/accounts/two-factor/VerificationCodeField.tsx';
import { useTwoFactorRequest } from '#src/accounts/user-account/useTwoFactorRequest.tsx';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers, FormState } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { MOBILE_VERIFICATION_ROUTES, useMobileVerification } from './MobileVerificationContext.tsx';
import { useLeaveMobileVerification, useSkipMobileVerification } from './useSkipMobileVerification.ts';

const { NUMBER, CODE, FAILURE } = MOBILE_VERIFICATION_ROUTES;
/**
 * Keeps the query, so that parameters the page was opened with are still there on the next screen.
 */
const goTo = (path: string) => redirectTo(path, { keepQueryParams: true });

/**
 * A function, because the number is known only when the screen renders. The constant below can be
 * shared, as a code always starts out empty. The types of both forms' values are derived from
 * these two.
 */
const mobileNumberInitialValues = (mobileNumber = '') => ({ mobileNumber });
const confirmationCodeInitialValues = { confirmationCode: '' };
type NumberValues = ReturnType<typeof mobileNumberInitialValues>;
type CodeValues = typeof confirmationCodeInitialValues;

/**
 * Ties the field components to this form's values, so that the compiler can check them.
 */
const Fields = FormBinding.of<NumberValues>();

const isOver = (error: unknown) => firstErrorCode(error) === SIGN_IN_ERRORS.TOO_MANY_ATTEMPTS;

/**
 * Returns the function that requests a code and tells whether it was sent. A number that the person hasn't given us
 * before takes the second factor, for which there is a dialog.
 */
function useSendCode(onFailure: (message: string) => void) {
  const { setMobileNumber } = useMobileVerification();
  const { withTwoFactor, twoFactorDialog } = useTwoFactorRequest();
  // Resolves to the result of `withTwoFactor`, or to false after a failure. It doesn't throw for a
  // failed request, so callers only test the result.
  async function sendCode({ mobileNumber }: NumberValues) {
    try {
      // The `await` matters: without it, a rejection would bypass the catch below and reach the
      // caller.
      return await withTwoFactor(async (runToken) => {
        type Sent = JsonApiDocument<JsonApiResource<{ resendInSeconds: number }>>;
        // Throws if the request fails, so the context takes over a number only after a code has
        // been requested for it.
        const { body } = await sendCommand<Sent>(buildMobileVerificationRequest({ mobileNumber }, runToken));
        // Turns a duration into a moment: 30 sets the resend time 30 seconds from now. A missing
        // duration counts as 0, so there is nothing to wait for.
        setMobileNumber({ mobileNumber, resendAt: inSeconds(body.data.attributes?.resendInSeconds ?? 0) });
      });
    } catch (error) {
      // Trying again is pointless once the attempts are used up, so this replaces the form instead
      // of adding a message to it.
      if (isOver(error)) goTo(FAILURE);
      else onFailure(describeFailure(error));
      return false;
    }
  }
  return { sendCode, twoFactorDialog };
}

/**
 * The hook is called during rendering and returns the handler, which is why this is a component
 * and not a constant element.
 */
const SkipButton = () => (
  <Button variant="tertiary" css={{ justifySelf: 'center' }} onAction={useSkipMobileVerification()}>
    {__('Skip for now')}
  </Button>
);

/**
 * `minmax(0, 1fr)` lets the column become narrower than its content. A plain `1fr` would let a
 * wide field push past the edge.
 */
const oneColumn = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', rowGap: '200' });

function MobileNumberFields() {
  // Undefined until the profile is there; the field then gets no default country.
  const countryCode = useSelector(userAccountSelectors.getUserAccountProfile)?.countryCode;
  return (
    <div className={oneColumn}>
      <Fields.PhoneNumberField
        {...mobileNumberProps()}
        {...ONLY_FIELD}
        defaultCountry={countryCode ?? undefined}
      />
    </div>
  );
}

export function MobileNumberScreen() {
  const { mobileNumber } = useMobileVerification().getState();
  // `sendCode` reports errors through a callback that doesn't receive the form's helpers, so the
  // form is reached by a ref. The ref is null if the form has gone in the meantime, and the
  // message is then dropped.
  const form = useRef<FormState<NumberValues>>(null);
  const { sendCode, twoFactorDialog } = useSendCode((_error) => form.current?.setErrors({ _error }));

  async function submit(values: NumberValues) {
    // The code screen opens only after a code was sent. After a failure or a cancelled second
    // factor the person stays here with the number they typed.
    if (await sendCode(values)) goTo(CODE);
  }

  return (
    <>
      <AuthHeading title={__('Verify your mobile number')}>
        {__('We’ll text you a code to confirm that it’s yours.')}
      </AuthHeading>
      <FormBinding
        {...QUIET_ON_BLUR}
        innerRef={form}
        initialValues={mobileNumberInitialValues(mobileNumber)}
        onSubmit={submit}
      >
        <FormBinding.Form fullWidth className={formRows}>
          <MobileNumberFields />
          <FormBinding.FormError />
          <FormSubmitButton size="l" isFull>
            {__('Send code')}
          </FormSubmitButton>
          <MobileConsentDisclaimer />
        </FormBinding.Form>
      </FormBinding>
      {twoFactorDialog}
      <SkipButton />
    </>
  );
}

export function ConfirmationCodeScreen() {
  // `resendAt` is undefined if no code has been requested since the provider mounted, for example
  // when this address is opened directly.
  const { mobileNumber, resendAt } = useMobileVerification().getState();
  // A resend isn't a submission of this form, so its failure appears as a toast and leaves the
  // typed code alone.
  const { sendCode } = useSendCode(toastService.addErrorToast);
  const leave = useLeaveMobileVerification();

  async function submit({ confirmationCode }: CodeValues, { setErrors }: FormHelpers<CodeValues>) {
    try {
      // Only the code is sent, not the number.
      await sendCommand(buildMobileConfirmationRequest({ verificationCode: confirmationCode }));
    } catch (error) {
      // Tested before the texts below, because this error replaces the screen and needs no message
      // in the form.
      if (isOver(error)) return goTo(FAILURE);
      // If the error's code equals `SIGN_IN_ERRORS.CODE_EXPIRED`, `problem` is "CODE_EXPIRED" and
      // its text goes to the code field. For another code it is undefined, and the form shows a
      // general description.
      const problem = (['WRONG_CODE', 'CODE_EXPIRED'] as const).find(
        (name) => SIGN_IN_ERRORS[name] === firstErrorCode(error),
      );
      return setErrors(
        problem ? { confirmationCode: codeProblemText(problem) } : { _error: describeFailure(error) },
      );
    }
    // The number is confirmed, even if reading the session fails.
    await readSession().catch(() => undefined);
    // Reached only if the confirmation succeeded, since both ways through the catch above return.
    toastService.addSuccessToast(__('Your mobile number is confirmed'));
    leave();
  }

  // The form's key is the resend time. A resend that changes it mounts a new form, which drops the
  // digits and the error that belonged to the earlier code.
  return (
    <>
      <AuthHeading title={__('Enter your code')}>
        {html__('We texted it to %{number}.', {
          number: <bdi dir="ltr">{formatPhoneNumber(mobileNumber)}</bdi>,
        })}
      </AuthHeading>
      <FormBinding
        key={resendAt}
        {...QUIET_ON_BLUR}
        initialValues={confirmationCodeInitialValues}
        onSubmit={submit}
      >
        <FormBinding.Form fullWidth className={formRows}>
          <VerificationCodeField<CodeValues> name="confirmationCode" />
          <SubmitWhenComplete<CodeValues> name="confirmationCode" />
          <FormBinding.FormError />
          <FormSubmitButton size="l" isFull>
            {__('Continue')}
          </FormSubmitButton>
          <div className={otherWays}>
            <ResendButton availableAt={resendAt} onAction={() => sendCode({ mobileNumber })} />
            <LinkButton onAction={() => goTo(NUMBER)}>{__('Change number')}</LinkButton>
          </div>
        </FormBinding.Form>
      </FormBinding>
      <SkipButton />
    </>
  );
}
