/*
 * Collects everything needed for a new account and its business, and registers both. The person
 * comes from the wizard and is fixed on mount; it decides whether email and password are asked
 * for, and where an error is shown. Submitting registers the account first and the business
 * second, and remembers a finished account so that a retry repeats only the second request. If the
 * address already has an account that can be merged, the form hands over to its parent instead.
 * After both requests it clears the invitation flag and continues with mobile verification.
 */
import { useEffect, useState } from 'react';
import { isPlatformIdentity } from '#src/accounts/auth-flow/externalIdentities.ts';
import { QUIET_ON_BLUR } from '#src/accounts/auth-flow/formOptions.ts';
import {
  buildExternalIdentityRegisterRequest,
  providerRegistrationMetaOf,
} from '#src/accounts/auth-flow/requestBodies.ts';
import { EXTERNAL_IDENTITY_REGISTER_TARGETS } from '#src/accounts/auth-flow/usersApi.ts';
import { signUpStore } from '#src/accounts/auth-flow/signUpState.ts';
import { formRows } from '#src/accounts/auth-layout/authLook.ts';
import { useAcceptInvitationFlowFlag } from '#src/accounts/invitation/useAcceptInvitationFlowFlag.ts';
import { MOBILE_VERIFICATION_PATH } from '#src/accounts/paths.ts';
import { enterAt } from '#src/accounts/session/enterAt.ts';
import { __ } from '#src/accounts/texts.ts';
import { rulesOfNewPassword } from '#src/accounts/users/PasswordFormFields.tsx';
import { type MergeOffer, SIGN_UP_ERRORS } from '#src/accounts/wire.ts';
import { getApiErrorMeta } from '#src/core/json-api/formErrors.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { DetailsReviewSection } from './DetailsReviewSection.tsx';
import { MobileConsentDisclaimer, SmsConsentField } from './mobileFields.tsx';
import { RegionFields } from './RegionFields.tsx';
import { type BusinessType, registerAccount, useBusinessRegistration } from './registration.ts';
import { describeSignUpFailure } from './signUpErrors.ts';
import { SignUpFormStateProvider } from './SignUpFormState.tsx';
import { findDetailsErrors, SIGN_UP_FIELDS, type SignUpValues, valuesAgain } from './signUpValues.ts';
import { type SignUpIdentity, useSignUpWizard } from './SignUpWizard.tsx';
import { TermsField } from './TermsField.tsx';

const Fields = FormBinding.of<SignUpValues>();

const fields = css({ minWidth: '0' });

interface SignUpFormProps {
  businessTypes: readonly BusinessType[];
  /** The visitor's country, as far as their IP address shows it. */
  countryCode?: string;
  /** Called when the address belongs to an account with social identities. */
  onMergeOffer: (offer: MergeOffer, email: string) => void;
}

/**
 * Draws nothing; it is a component only because the form's values are available through context,
 * inside FormBinding. Every change copies them to signUpStore together with the person they belong
 * to, so they outlast this form.
 */
function KeepTyped({ person }: { person: SignUpIdentity }) {
  const { values } = Fields.useFormContext();
  useEffect(() => signUpStore.setState({ typed: { person, values } }), [person, values]);
  return null;
}

/** Two requests: for the account, then for its business. Another attempt continues where the last one failed. */
export function SignUpForm({ businessTypes, countryCode, onMergeOffer }: SignUpFormProps) {
  const { wizardState } = useSignUpWizard();
  // Cancelling a merge must not change who is signing up.
  const [person] = useState(wizardState.identity!);
  // Fixed on mount like the person, so a countryCode that arrives or changes later doesn't alter
  // the form's starting values.
  const [initialValues] = useState(() => valuesAgain(person, countryCode));
  const { identityProvider, quorvelIdToken } = person;
  // Someone signing up with the platform's own identity needs an email and a password field; for
  // other providers the email comes with the identity and there is no password.
  const hasPassword = isPlatformIdentity(identityProvider);
  const registerBusiness = useBusinessRegistration();
  const { clearAcceptInvitationFlowFlag } = useAcceptInvitationFlowFlag();
  // True once the account exists but its business doesn't. It locks the fields, changes the button
  // to "Try again" and makes submit skip the first request.
  const [hasAccount, setHasAccount] = useState(false);

  async function submit(values: SignUpValues, { setErrors }: FormHelpers<SignUpValues>) {
    const email = values.email!.trim();
    // Consent counts only for the US. If somebody ticks the box and then changes the country to
    // DE, the form value may still be true, but false is sent.
    const onboardingSmsConsent = values.countryCode === 'US' && values.onboardingSmsConsent;
    // The trimmed email and the limited consent come after the spread, so they override the raw
    // form values. Both requests are built from this one object.
    const account = { ...values, email, onboardingSmsConsent, identityProvider, quorvelIdToken };
    try {
      // An account can't be registered twice, so a retry after a failed business goes straight to
      // the second request.
      if (!hasAccount) await registerAccount(EXTERNAL_IDENTITY_REGISTER_TARGETS.PROVIDER, account);
    } catch (error) {
      // A merge offer in the error isn't a failure to show: the parent takes over with the trimmed
      // email. Other errors are set on the form, with the email field as the fallback place when
      // it is shown, and the general form error otherwise.
      const offer = getApiErrorMeta<MergeOffer>(error, SIGN_UP_ERRORS.MERGE_REQUIRED);
      return offer
        ? onMergeOffer(offer, email)
        : setErrors(describeSignUpFailure(error, hasPassword ? 'email' : '_error'));
    }
    try {
      await registerBusiness(providerRegistrationMetaOf(buildExternalIdentityRegisterRequest(account)));
    } catch {
      // Example: the account succeeds and the business fails, so this becomes true and the fields
      // lock. The next submit leaves out registerAccount and sends the same values to
      // registerBusiness. Each further failure ends here again, until one attempt succeeds.
      setHasAccount(true);
      return setErrors({
        _error: __('Your account is ready, but your business couldn’t be set up. Please try again.'),
      });
    }
    // Only reached after both requests have succeeded, since each catch block returns. A failed
    // attempt therefore keeps the invitation flag.
    clearAcceptInvitationFlowFlag();
    enterAt(MOBILE_VERIFICATION_PATH);
  }

  return (
    <FormBinding
      {...QUIET_ON_BLUR}
      initialValues={initialValues}
      validate={findDetailsErrors}
      onSubmit={submit}
    >
      <KeepTyped person={person} />
      <SignUpFormStateProvider countryCode={countryCode}>
        <FormBinding.Form fullWidth className={formRows}>
          {/* Once the account has these values, changing them here would have no effect. */}
          <fieldset className={cx(formRows, fields)} disabled={hasAccount}>
            <DetailsReviewSection asksForEmail={hasPassword} />
            {hasPassword && (
              <Fields.PasswordField
                name="password"
                label={__('Password')}
                autoComplete="new-password"
                qaType="password-input"
                {...rulesOfNewPassword()}
              />
            )}
            <Fields.Select
              name={SIGN_UP_FIELDS.BUSINESS_TYPE}
              label={__('Business type')}
              placeholder={__('Choose a type')}
              validate={formValidators.isNotEmpty(__('Business type'))}
            >
              {businessTypes.map(({ id, name }) => (
                <Fields.Select.Option key={id} value={id}>
                  {name}
                </Fields.Select.Option>
              ))}
            </Fields.Select>
            <RegionFields />
            <TermsField />
            <SmsConsentField />
          </fieldset>
          <FormBinding.FormError />
          <FormSubmitButton size="l" isFull>
            {hasAccount ? __('Try again') : __('Create account')}
          </FormSubmitButton>
          <MobileConsentDisclaimer />
        </FormBinding.Form>
      </SignUpFormStateProvider>
    </FormBinding>
  );
}
