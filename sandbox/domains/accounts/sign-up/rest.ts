/*
 * Answers the requests that lead to an account and a first business. Registration stores the
 * account and opens its first session; for an invited employee it also accepts the invitation. A
 * later provider request opens a business for the account holder and signs them in to it. The
 * merge request adds a further way of signing in to an existing account, once two separate tokens
 * point to that same account.
 */
import { providerResource } from '#sandbox/engines/onWire/providerResource.ts';
import {
  connectedAccount,
  isFresh,
  openFirstSession,
  openSession,
} from '#sandbox/domains/accounts/sign-in/sessions.ts';
import { employeeResource } from '#sandbox/engines/onWire/employeeResource.ts';
import { checkToken, mailLink, mayMailLink, spendToken } from '#sandbox/engines/access/accountTokens.ts';
import { provenAccountOf } from '#sandbox/engines/messages/addresses.ts';
import { acceptInvitation, invitedEmployee } from '#sandbox/engines/access/invitations.ts';
import { noteReferral } from '#sandbox/engines/platform/referrals.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { signIn } from '#sandbox/http/signIn.ts';
import { openOwnBusiness } from '#sandbox/salons/signedUp.ts';
import { SIGN_UP_ERRORS } from '#src/accounts/wire.ts';
import { businessTypes } from '#sandbox/engines/locations/businessTypes.ts';
import { readNewAccount, readRegion, type Region } from './newAccount.ts';

/**
 * The targets that begin with validate run the same checks as their namesakes but store nothing.
 * The list also supplies the wording of the 404.
 */
const TARGETS = ['provider', 'employee', 'user-account', 'validate-employee', 'validate-user-account'];

/**
 * The first token carries the identity that is to be added; the token in confirmedBy leads to the
 * account that receives it.
 */
interface Merge {
  quorvelIdToken: string;
  confirmedBy: { token: string; identityProvider: string };
}

export default restDomain({
  'GET /new-business-types': ({ headers }) =>
    jsonApi(
      businessTypes(headers['quorvel-language'] as string | undefined).map((type) =>
        resource('business-types', type),
      ),
    ),

  'POST /external-identity-register-requests/:target': (visit) => {
    const { world, tables, params, body } = visit;
    const { target = '' } = params;
    if (!TARGETS.includes(target)) throw new Refusal(404, `Choose one of these: ${TARGETS.join(', ')}.`);
    const { confirmationToken = '' } = attributesOf<Record<string, string>>(body);
    // The ending matches both employee and validate-employee, so the invitation is looked up
    // before the form is read and before anything is stored.
    if (target.endsWith('employee')) invitedEmployee(world, confirmationToken);
    const account = readNewAccount(visit, target);
    if (target.startsWith('validate')) return noContent();

    tables.accounts.add(account);
    if (account.emailVerificationStatus === 'REQUIRED' && mayMailLink(world, 'confirm-email', account.email))
      mailLink(visit, 'confirm-email', account, account.email);
    // By now the account is in the table. For the other targets businessId is null, so their first
    // session starts without a business.
    const businessId = target === 'employee' ? acceptInvitation(world, confirmationToken, account) : null;
    return openFirstSession(visit, account, businessId);
  },

  /** Unless the person chooses others, country, currency and time zone are those that they signed up with. */
  'POST /provider-registration-requests': (visit) => {
    const { world, tables, accountHolder: person, body } = visit;
    const { referralCode, ...sent } = attributesOf<Partial<Region> & { referralCode: string }>(body);
    // The country decides whether the sent region counts: a currency or time zone sent without
    // countryCode is ignored, and the person's own values stay. Otherwise the result of readRegion
    // is spread last and overrides them.
    const region = sent.countryCode === undefined ? {} : readRegion(sent);
    const employee = openOwnBusiness(world, { ...person, ...region });
    noteReferral(world, referralCode, employee.businessId);
    // The session has to name the new business, so the sign-in comes after openOwnBusiness. Its
    // headers are merged into the answer at the end and win where both set the same one.
    const { headers } = signIn(visit, { accountId: person.id, businessId: employee.businessId });
    const provider = providerResource(tables, tables.businesses.need(employee.businessId));
    const answer = jsonApi(provider, { included: [employeeResource(visit, employee)] }, 201);
    return { ...answer, headers: { ...answer.headers, ...headers } };
  },

  'POST /external-identity-merge-requests': (visit) => {
    const { world, tables, body } = visit;
    const { quorvelIdToken, confirmedBy } = attributesOf<Merge>(body);
    const { state, token } = checkToken(world, 'merge', quorvelIdToken);
    const social = tables.socialTokens.get(confirmedBy?.token);
    const account = social && isFresh(visit, social) ? connectedAccount(visit, social) : undefined;
    // Both tokens must lead to the same account record: one through its email address, the other
    // through the connected social identity. Whichever check fails, the error is the same
    // INVALID_TOKEN.
    if (state !== 'open' || !account || account !== provenAccountOf(tables, token.email))
      throw refusedForm([{ code: SIGN_UP_ERRORS.INVALID_TOKEN }]);

    // Reached only when all checks have passed, so a refused request doesn't spend the merge token
    // or remove the social one.
    const { provider, password } = spendToken(world, token).identity!;
    tables.socialTokens.remove(social!.id);
    // The Set keeps a provider that is already connected from being listed twice. A merge token
    // without a password leaves the account's password as it was.
    tables.accounts.change(account.id, {
      identityProviders: [...new Set([...account.identityProviders, provider])],
      password: password ?? account.password,
    });
    return openSession(visit, account);
  },
});
