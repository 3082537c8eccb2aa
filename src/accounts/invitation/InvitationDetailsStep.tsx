/*
 * Creates an account for someone who was invited and accepts the invitation along with it. The
 * identity in the wizard's state decides the route: a platform identity fills in the details and
 * then chooses a password, while a social one needs only the details. On the first route, the
 * server checks the details before the password step, and they are held in component state until
 * both parts are sent together. Both routes share one details form and show their failures in it
 * in the same way.
 */
import { type ReactNode, use, useState } from 'react';
import { useOwnPath } from '#src/accounts/auth-flow/address.ts';
import { isPlatformIdentity } from '#src/accounts/auth-flow/externalIdentities.ts';
import { QUIET_ON_BLUR } from '#src/accounts/auth-flow/formOptions.ts';
import { EXTERNAL_IDENTITY_REGISTER_TARGETS, usersApi } from '#src/accounts/auth-flow/usersApi.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { formRows } from '#src/accounts/auth-layout/authLook.ts';
import { BackButton } from '#src/accounts/auth-layout/BackButton.tsx';
import { DetailsReviewSection } from '#src/accounts/sign-up/DetailsReviewSection.tsx';
import { MobileConsentDisclaimer } from '#src/accounts/sign-up/mobileFields.tsx';
import { RegionFields } from '#src/accounts/sign-up/RegionFields.tsx';
import { describeSignUpFailure } from '#src/accounts/sign-up/signUpErrors.ts';
import { SignUpFormStateProvider, useSignUpFormState } from '#src/accounts/sign-up/SignUpFormState.tsx';
import { findDetailsErrors, type SignUpValues, valuesFor } from '#src/accounts/sign-up/signUpValues.ts';
import { useSignUpWizard } from '#src/accounts/sign-up/SignUpWizard.tsx';
import { TermsField } from '#src/accounts/sign-up/TermsField.tsx';
import { __, html__ } from '#src/accounts/texts.ts';
import { PasswordFormFields, passwordInitialValues } from '#src/accounts/users/PasswordFormFields.tsx';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { navigateToWithSearch, returnTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { getInvitationToken, INVITATION_PATHS } from './invitation.ts';
import { LocationInfoContext, useLocationInfo } from './LocationInfoContext.tsx';
import { useInvitationAcceptance } from './useInvitationAcceptance.ts';

const { BASE, DETAILS, PASSWORD } = INVITATION_PATHS;

/**
 * A long email address has no spaces to break at, so it may wrap anywhere rather than overflow a
 * narrow screen.
 */
const address = css({
  color: 'foreground.neutral',
  fontWeight: '[600]',
  whiteSpace: 'pre-line',
  overflowWrap: 'anywhere',
});
/**
 * Used in two ways: called directly to build a value for a sentence, and passed to html__ as the
 * renderer for the strong tag.
 */
const strong = (words: ReactNode) => <strong className={address}>{words}</strong>;

/**
 * Keeps the query parameters, just as the steps forward do with navigateToWithSearch, so going
 * back doesn't drop what the link brought along.
 */
const backTo = (path: string) => returnTo(buildAppUrl(path, { keepQueryParams: true }));

/** Wraps a submit function so that its failure appears in the form. */
const telling =
  <Given,>(submit: (values: Given) => Promise<void>) =>
  (values: Given, { setErrors }: FormHelpers<Given>) =>
    submit(values).catch((error: unknown) => setErrors(describeSignUpFailure(error, '_error')));

interface DetailsFormProps {
  subtitle: ReactNode;
  /**
   * Must reject when something fails, because only a rejection becomes an error in the form. If it
   * resolves, the form shows nothing.
   */
  onSubmit: (values: SignUpValues) => Promise<void>;
  /** The earlier entries, for people who return from the password. */
  initialValuesFromProps?: SignUpValues;
}

/**
 * The form for both kinds of identity, which differ only in the button's text and in what
 * submitting does. Failures that belong to no single field appear through FormError.
 */
function AccountDetailsForm({
  subtitle,
  onSubmit,
  initialValuesFromProps,
  buttonText,
}: DetailsFormProps & { buttonText: string }) {
  const { wizardState } = useSignUpWizard();
  // Comes from the invitation's location and may be undefined. It only helps to fill in the
  // initial values.
  const countryCode = useLocationInfo()?.countryCode;
  // Earlier entries take precedence over values derived from the identity, so returning from the
  // password step doesn't wipe out corrections. CountryProblem has to stay inside
  // SignUpFormStateProvider, because it reads whether the region fields should open.
  return (
    <>
      <AuthHeading title={__('Create your account')}>{subtitle}</AuthHeading>
      <FormBinding
        {...QUIET_ON_BLUR}
        initialValues={initialValuesFromProps ?? valuesFor(wizardState.identity, countryCode)}
        validate={findDetailsErrors}
        onSubmit={telling(onSubmit)}
      >
        <FormBinding.Form fullWidth className={formRows}>
          <SignUpFormStateProvider>
            <DetailsReviewSection />
            <CountryProblem />
          </SignUpFormStateProvider>
          <TermsField />
          <FormBinding.FormError />
          <FormSubmitButton size="l" isFull>
            {buttonText}
          </FormSubmitButton>
          <MobileConsentDisclaimer />
        </FormBinding.Form>
      </FormBinding>
      <BackButton onAction={() => backTo(BASE)} />
    </>
  );
}

/** Members work at the business's location, so the country appears only if the calling code's isn't supported. */
const CountryProblem = () => useSignUpFormState().isExpanded && <RegionFields />;

/**
 * Submitting here leads on to the password step and doesn't create the account yet, hence the
 * button's text.
 */
const InvitationEmailDetailsForm = (props: DetailsFormProps) => (
  <AccountDetailsForm {...props} buttonText={__('Continue')} />
);

/**
 * There is no password step here, so submitting registers and accepts at once. The form hands over
 * the values alone, which leaves the password argument undefined.
 */
function InvitationSocialDetailsForm({ subtitle }: { subtitle: ReactNode }) {
  const { registerAndAcceptInvitation } = useInvitationAcceptance();
  return (
    <AccountDetailsForm
      subtitle={subtitle}
      buttonText={__('Join Quorvel')}
      onSubmit={registerAndAcceptInvitation}
    />
  );
}

/**
 * Receives the details that have already been checked and sends them together with the password in
 * a single call, so there is no account without a password if someone stops here.
 */
function InvitationPasswordStep({ reviewFormValues }: { reviewFormValues: SignUpValues }) {
  const { registerAndAcceptInvitation } = useInvitationAcceptance();
  const submit = ({ password }: typeof passwordInitialValues) =>
    registerAndAcceptInvitation(reviewFormValues, password);
  // The hidden, read-only username field lets password managers store the new password under the
  // invited email address. The heading shows the address only as text, which they can't rely on.
  const actions = (
    <>
      <input hidden readOnly name="username" autoComplete="username" value={reviewFormValues.email} />
      <FormBinding.FormError />
      <FormSubmitButton size="l" isFull>
        {__('Accept invite')}
      </FormSubmitButton>
    </>
  );
  return (
    <>
      <AuthHeading title={__('Choose a password')}>
        {html__('To create a Quorvel account, please enter a password for %{email}', {
          email: strong(reviewFormValues.email),
        })}
      </AuthHeading>
      <FormBinding {...QUIET_ON_BLUR} initialValues={passwordInitialValues} onSubmit={telling(submit)}>
        <PasswordFormFields actionsButtons={actions} />
      </FormBinding>
      <BackButton onAction={() => backTo(DETAILS)} />
    </>
  );
}

/**
 * Holds the details while the address changes from one step to the other. It has to stay mounted
 * across both addresses, or the password step would find nothing to send.
 */
function InvitationEmailFlow({ subtitle }: { subtitle: ReactNode }) {
  const { noteProblem } = use(LocationInfoContext);
  // Stays undefined until the server has accepted the details. It lives in memory only, not in the
  // address or in storage.
  const [kept, keep] = useState<SignUpValues>();

  // The order matters: the details are checked, then kept, then the address changes. If the
  // address changed without kept details, the password step would redirect straight back.
  async function validate(values: SignUpValues) {
    try {
      // The provider and the token come after the spread, so they win over entries of the same
      // name in the values. The invitation's token is sent as the confirmation token.
      await usersApi.createExternalIdentityRegister(
        EXTERNAL_IDENTITY_REGISTER_TARGETS.VALIDATE_USER_ACCOUNT,
        {
          ...values,
          identityProvider: 'quorvel',
          confirmationToken: getInvitationToken(),
        },
      );
    } catch (error) {
      // A problem with the invitation itself is recorded in the shared context, and the page then
      // swaps to the matching screen, so the form has nothing to report. Other errors are thrown
      // again and end up in the form through telling.
      if (noteProblem(error)) return;
      throw error;
    }
    keep(values);
    navigateToWithSearch(PASSWORD);
  }

  // The form gets the kept details as its initial values, so people who come back from the
  // password step can correct them without starting over.
  if (useOwnPath() !== PASSWORD)
    return (
      <InvitationEmailDetailsForm subtitle={subtitle} initialValuesFromProps={kept} onSubmit={validate} />
    );
  // A reload has lost the details.
  return kept ? (
    <InvitationPasswordStep reviewFormValues={kept} />
  ) : (
    <Redirect to={DETAILS} keepQueryParams />
  );
}

/** Creates an account with the invited address and a password, or with a social account. */
export function InvitationDetailsStep() {
  // The assertion relies on the wizard's provider having been given an initial identity, which
  // InvitationPage does from the invitation's details.
  const { email, identityProvider } = useSignUpWizard().wizardState.identity!;
  // Built once here and passed down, so both routes name the same email address in the same words.
  const subtitle = html__(
    'You’re almost there! Create your new account for <strong>%{email}</strong> by completing these details',
    { email },
    { strong },
  );
  return isPlatformIdentity(identityProvider) ? (
    <InvitationEmailFlow subtitle={subtitle} />
  ) : (
    <InvitationSocialDetailsForm subtitle={subtitle} />
  );
}
