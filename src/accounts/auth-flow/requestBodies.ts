/*
 * Builds the JSON:API bodies for signing in, registering, verifying contact details and resetting
 * a password, and leaves the sending to the caller. Most builders wrap their attributes with
 * `command`. Those that add meta about the page read its address and the attribution at the moment
 * of the call, so build them when sending and not ahead of time.
 */
import { getClientPlatform } from '#src/core/browser/deviceDetails.ts';
import { emptyStringsToNull } from '#src/core/values/records.ts';
import { DEFAULT_LOCALE } from '#src/localisation/languages/currentLanguage.ts';
import { getSelectedLocale } from '#src/localisation/languages/selectedLocale.ts';
import { getLanguageCode } from '#src/localisation/locale/localeCode.ts';
import { readAttribution, withoutTokens } from './attribution.ts';

/**
 * `sendCommand` also uses the type as the path, so renaming a type changes the address that is
 * called.
 */
export const command = <Attributes extends object>(type: string, attributes: Attributes) => ({
  data: { type, attributes },
});

export const buildSignInRequest = (
  email: string,
  password: string,
  runToken?: string,
  runId?: string,
  recaptchaToken?: string,
) => ({
  data: {
    id: null,
    type: 'sign-in-requests',
    attributes: { email, password, runToken, runId, recaptchaToken, platform: getClientPlatform() },
  },
  meta: signInMeta(),
});

/**
 * The login address and language come after the attribution, so they win over entries of the same
 * name. The address passes through `withoutTokens`, because a sign-in page may be opened with a
 * token in it.
 */
export const signInMeta = () => ({
  ...readAttribution(),
  'login-url': withoutTokens(location.href),
  lang: getLanguageCode(getSelectedLocale() ?? DEFAULT_LOCALE),
});

/**
 * These fields are spread into the attributes of the registration, so their names are part of the
 * request.
 */
export interface BusinessRegion {
  countryCode: string;
  currencyCode: string;
  timeZone: string;
}

/** Without a region, the business gets that of its owner's account. */
export const buildProviderRegistrationRequest = (
  input: { lang?: string; 'signup-url'?: string } = {},
  referralCode?: string,
  region?: BusinessRegion,
) => ({
  ...command('provider-registration-requests', { 'referral-code': referralCode, ...region }),
  meta: {
    ...readAttribution(),
    'provider-creation-url': withoutTokens(location.href),
    'signup-url': input['signup-url'] && withoutTokens(input['signup-url']),
    lang: input.lang,
    platform: getClientPlatform(),
    'show-on-boarding-wizard': true,
  },
});

/**
 * `languageCode` holds a whole locale here, such as `pt-BR`, and not just the language.
 */
export type AccountValues = { languageCode: string } & Record<string, unknown>;

/**
 * From `pt-BR` the request gets `languageCode` `pt` and `localeCode` `pt-BR`. The values are
 * spread first, so that the shortened code replaces the one passed in.
 */
export const buildExternalIdentityRegisterRequest = (values: AccountValues) =>
  command('external-identity-register-requests', {
    ...values,
    languageCode: getLanguageCode(values.languageCode),
    localeCode: values.languageCode,
    platform: getClientPlatform(),
  });

/**
 * Reads the platform and language from a body that is already built, so a business is registered
 * with the same ones as its owner's account.
 */
export const providerRegistrationMetaOf = ({
  data,
}: ReturnType<typeof buildExternalIdentityRegisterRequest>) => ({
  'show-on-boarding-wizard': true,
  platform: data.attributes.platform,
  lang: data.attributes.languageCode,
});

export interface ExternalIdentityInput {
  type: string;
  token: string;
  invitationToken?: string;
  invitationEmail?: string;
  confirmationToken?: string;
  confirmationEmail?: string;
  meta?: object;
}

/**
 * `type` is renamed because the command has a type of its own. Spreading an undefined `meta` adds
 * nothing, so the key is then left out entirely.
 */
export const buildExternalIdentityProfileRequest = ({ type, meta, ...tokens }: ExternalIdentityInput) =>
  command('external-identity-profile-requests', { identityProvider: type, ...tokens, ...(meta && { meta }) });

export const buildEmailVerificationRequest = (verificationToken: string) =>
  command('verification-email-verify-requests', { verificationToken });

/**
 * With an empty or missing run token, the attributes hold just the number.
 */
export const buildMobileVerificationRequest = (
  { mobileNumber }: { mobileNumber: string },
  twoFactorRunToken?: string,
) =>
  command('mobile-verifications-request', {
    'mobile-number': mobileNumber,
    ...(twoFactorRunToken && { twoFactorRunToken }),
  });

export const buildMobileConfirmationRequest = ({ verificationCode }: { verificationCode: string }) =>
  command('mobile-confirmation-request', { verificationCode });

export const buildResetPasswordInstructionsRequest = ({ email }: { email: string }) =>
  command('send-reset-password-instructions-requests', { email });

export function buildResetPasswordRequest(values: {
  password: string;
  passwordConfirmation: string;
  resetPasswordToken: string;
}) {
  const { password, passwordConfirmation, resetPasswordToken } = emptyStringsToNull(values);
  // These attribute names have hyphens, unlike the names in the form, so the fields are mapped one
  // by one.
  return command('reset-password-requests', {
    password,
    'password-confirmation': passwordConfirmation,
    'reset-password-token': resetPasswordToken,
  });
}
