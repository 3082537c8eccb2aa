/*
 * Turns the form of a registration into an account, or throws the refusal that the form deserves.
 * The address is settled first, since an invitation or a social token can replace what was typed.
 * Then all fields are checked together, and last comes the question whether somebody has already
 * proven the address. `readRegion` uses the same checks for a further business of an existing
 * owner.
 */
import { isFresh } from '#sandbox/domains/accounts/sign-in/sessions.ts';
import { issueToken } from '#sandbox/engines/access/accountTokens.ts';
import { provenAccountOf } from '#sandbox/engines/messages/addresses.ts';
import { invitedEmployee, isInvited } from '#sandbox/engines/access/invitations.ts';
import { attributesOf, type FieldError, refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Account } from '#sandbox/model/people.ts';
import { newAccountId } from '#sandbox/salons/people.ts';
import { evenIfRefused } from '#sandbox/world/footprint.ts';
import { isTimeZone } from '#sandbox/world/wallClock.ts';
import { fitsNumberPlan, formatPhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import { type IdentityProvider, type MergeOffer, SIGN_UP_ERRORS } from '#src/accounts/wire.ts';
import { businessTypes } from '#sandbox/engines/locations/businessTypes.ts';

/**
 * A promise by type alone: at run time any field may be missing, which is why the checks below use
 * defaults and optional chaining.
 */
interface Sent extends Omit<Account, 'lastName'> {
  lastName: string | null;
  identityProvider: IdentityProvider;
  quorvelIdToken: string;
  /** An invitation's token: it vouches for the invited address. */
  confirmationToken: string;
  termsOfServiceAccepted: boolean;
}

/**
 * Without a code of its own, a failed check is reported as "invalid".
 */
type Check = [isWrong: boolean, field: string, code?: string];

/**
 * Capitals in the domain don't match, so a typed address has to be lowercased before it gets here.
 * Accented letters are refused on both sides of the @.
 */
const PLAIN_EMAIL = /^[\w.+'-]+@[a-z\d.-]+$/;

/**
 * Letters of every script count, but digits are just 0 to 9. "scissors42" passes; "12345678" has
 * no letter and fails.
 */
export const isStrong = (password: unknown): password is string =>
  typeof password === 'string' && password.length >= 8 && /\p{L}/u.test(password) && /\d/.test(password);

export type Region = Required<Pick<Account, 'countryCode' | 'currencyCode' | 'timeZone'>>;

/**
 * A missing country or currency becomes an empty text, which fails its pattern. Both are checked
 * for their form alone, so "XX" passes as a country.
 */
const regionChecks = ({ countryCode = '', currencyCode = '', timeZone }: Partial<Region>) =>
  [
    [!/^[A-Z]{2}$/.test(countryCode), 'countryCode'],
    [!/^[A-Z]{3}$/.test(currencyCode), 'currencyCode'],
    [!isTimeZone(timeZone), 'timeZone'],
  ] satisfies Check[];

/**
 * Gathers every failed check before it throws, so that one answer names all the wrong fields.
 */
const refuseWrong = (checks: readonly Check[]) => {
  const errors = checks.flatMap(([isWrong, field, code = 'invalid']): FieldError[] =>
    isWrong ? [{ code, field }] : [],
  );
  if (errors.length) throw refusedForm(errors);
};

/** Where a business is, if its owner names another place than their own. */
export function readRegion(sent: Partial<Region>): Region {
  refuseWrong(regionChecks(sent));
  // The cast holds because the line above throws if one of the three is missing. Picking them by
  // name keeps other fields of the form out of the result.
  const { countryCode, currencyCode, timeZone } = sent as Region;
  return { countryCode, currencyCode, timeZone };
}

/** With a social account or an invitation, the address is proven; otherwise it is only claimed. */
function addressOf(visit: Visit, sent: Partial<Sent>) {
  const { identityProvider = 'quorvel', quorvelIdToken, confirmationToken } = sent;
  const invited = confirmationToken ? invitedEmployee(visit.world, confirmationToken) : undefined;
  if (identityProvider === 'quorvel') {
    // The invited address takes precedence over a typed one. Otherwise, an invitation could prove
    // an address that it was never sent to.
    const email = invited?.email ?? String(sent.email ?? '');
    return { email: email.trim().toLowerCase(), isProven: Boolean(invited) };
  }
  // An unknown token has no provider, so the first condition covers it too. The browser must be
  // the one that confirmed the token, within the last 60 minutes.
  const social = visit.tables.socialTokens.get(quorvelIdToken);
  if (
    social?.provider !== identityProvider ||
    social.confirmedBy !== visit.browser ||
    !isFresh(visit, social, 60)
  )
    throw refusedForm([{ code: SIGN_UP_ERRORS.INVALID_TOKEN }]);
  return { email: social.email, isProven: true };
}

/**
 * Returns the refusal for the caller to throw. An account with Google gets an offer to merge when
 * somebody registers its address with a password or with Apple. If it has just a password, or
 * already has the provider in question, the address is simply taken.
 */
function refuseKnownAddress(
  visit: Visit,
  known: Account,
  provider: IdentityProvider,
  password: string | null,
) {
  const socials = known.identityProviders.filter((name) => name !== 'quorvel');
  if (!socials.length || known.identityProviders.includes(provider))
    return refusedForm([{ code: SIGN_UP_ERRORS.EMAIL_TAKEN, field: 'email' }]);
  // The request fails, but the token in the offer is needed afterwards, so it is issued under
  // `evenIfRefused`.
  const offer: MergeOffer = {
    quorvelIdToken: evenIfRefused(() =>
      issueToken(visit.world, 'merge', known.email, { provider, password }),
    ),
    firstName: known.firstName,
    externalIdentities: socials.map((identityProvider) => ({ identityProvider })),
  };
  return refusedForm([{ code: SIGN_UP_ERRORS.MERGE_REQUIRED, field: 'email', meta: { ...offer } }]);
}

/** The account that a registration describes, not stored yet. Throws what is wrong with it. */
export function readNewAccount(visit: Visit & { body?: unknown }, target: string): Account {
  const { world, tables } = visit;
  const sent = attributesOf<Sent>(visit.body);
  const { identityProvider: provider = 'quorvel', countryCode, currencyCode, timeZone } = sent;
  const { email, isProven } = addressOf(visit, sent);
  // A password sent along with a social account is dropped.
  const password = provider === 'quorvel' ? (sent.password ?? null) : null;

  // The target decides what is required: one that starts with "validate" needs no password yet,
  // and just "provider" needs a business type. An invited address is refused unless the form
  // brings an invitation's token.
  refuseWrong([
    [!PLAIN_EMAIL.test(email), 'email', SIGN_UP_ERRORS.INVALID_EMAIL_CHARACTERS],
    [!sent.confirmationToken && isInvited(world, email), 'email', SIGN_UP_ERRORS.EMAIL_ALREADY_INVITED],
    [!sent.firstName?.trim(), 'firstName'],
    [!fitsNumberPlan(sent.mobileNumber ?? ''), 'mobileNumber'],
    [provider === 'quorvel' && !target.startsWith('validate') && !isStrong(password), 'password'],
    ...regionChecks(sent),
    [
      target === 'provider' && !businessTypes().some(({ id }) => id === sent.primaryBusinessTypeId),
      'primaryBusinessTypeId',
    ],
    [!sent.termsOfServiceAccepted, 'termsOfServiceAccepted'],
  ]);
  // Who has only mistyped this address doesn't keep its holder out.
  const known = provenAccountOf(tables, email);
  // Comes after the field checks, so a merge token is issued just for a form that is otherwise
  // complete.
  if (known) throw refuseKnownAddress(visit, known, provider, password);

  const id = newAccountId(tables);
  const now = world.clock.now().toString();
  // First name and phone number can be read without a check here, because `refuseWrong` has thrown
  // if they were missing. A proven address is confirmed at once, whereas the phone number has to
  // be confirmed in any case.
  return {
    id,
    key: `newcomer-${id}`,
    firstName: sent.firstName!.trim(),
    lastName: sent.lastName?.trim() ?? '',
    email,
    mobileNumber: formatPhoneNumber(sent.mobileNumber!),
    password,
    localeCode: sent.localeCode || 'en-US',
    identityProviders: [provider],
    twoFactor: false,
    // Earlier announcements don't show as new.
    alertsReadAt: now,
    featureAnnouncements: [],
    signedUpAt: now,
    countryCode,
    currencyCode,
    timeZone,
    primaryBusinessTypeId: sent.primaryBusinessTypeId || undefined,
    onboardingSmsConsent: Boolean(sent.onboardingSmsConsent),
    emailVerificationStatus: isProven ? 'CONFIRMED' : 'REQUIRED',
    mobileVerificationStatus: 'REQUIRED',
  };
}
