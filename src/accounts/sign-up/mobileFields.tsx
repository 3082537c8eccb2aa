/*
 * Provides the phone number field and the texts and consent that go with it. While the country
 * fields are hidden, a new calling code also changes country, currency and time zone in the form's
 * values. The consent checkbox reads the same country, so it can appear or disappear as the
 * calling code changes.
 */
import { __ } from '#src/accounts/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { PhoneCountry } from '#src/localisation/phones/phoneCountries.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useSignUpFormState } from './SignUpFormState.tsx';
import { regionOf, SIGN_UP_FIELDS, type SignUpValues } from './signUpValues.ts';

const Fields = FormBinding.of<SignUpValues>();

/** Properties shared by the number fields of the sign-up and the verification. */
export const mobileNumberProps = () => ({
  name: 'mobileNumber' as const,
  label: __('Mobile number'),
  placeholder: __('Enter your mobile number'),
  qaType: 'mobile-number-input',
  autoComplete: 'tel-national',
  validate: formValidators.requiredPhoneNumber(__('Mobile number')),
});

/** The calling code also sets country, currency and time zone. */
export function SignUpMobileNumberField(focus: { autoFocus?: boolean }) {
  const { values, setFieldValue } = Fields.useFormContext();
  const { isExpanded, isLoading } = useSignUpFormState();

  function follow({ alpha2 }: PhoneCountry) {
    // Once the country fields are shown, the person's own choice must not be overwritten by the
    // calling code. While a submission runs, the values stay as they were sent.
    if (isExpanded || isLoading) return;
    // For CZ this sets countryCode to CZ, currencyCode to CZK and a matching timeZone. A country
    // that regionOf doesn't know yields an empty list, so the earlier values stay.
    for (const [name, value] of Object.entries(regionOf(alpha2) ?? {})) void setFieldValue(name, value);
  }

  return (
    <Fields.PhoneNumberField
      {...mobileNumberProps()}
      {...focus}
      defaultCountry={values.countryCode}
      onPrefixChange={follow}
    />
  );
}

export function SmsConsentField() {
  if (Fields.useFormContext().values.countryCode !== 'US') return null;
  return (
    <Fields.SingleCheckboxField
      name={SIGN_UP_FIELDS.ONBOARDING_SMS_CONSENT}
      qaType="sms-policy-input"
      label={__(
        'I agree to receive outreach texts about onboarding from Quorvel. Message frequency varies and message & data rates may apply. Reply STOP to unsubscribe or HELP for help.',
      )}
    />
  );
}

export const MobileConsentDisclaimer = () => (
  <Text
    as="p"
    font="body-xs-regular"
    color="neutralFaded"
    css={{ textAlign: 'center' }}
    qaType="disclaimer-paragraph"
  >
    {__(
      'By providing your mobile number, you consent to receiving text messages from Quorvel about your sign-up. You can opt out by replying STOP. Message frequency varies. Message and data rates may apply.',
    )}
  </Text>
);
