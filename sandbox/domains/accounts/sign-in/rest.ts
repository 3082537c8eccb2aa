/*
 * Answers the requests with which somebody signs in by password, one-time code or social account.
 * Each way first settles which account is meant and then ends in `openSession`, which answers with
 * the new cookie. Passwords and codes go through `passSecondFactor` before that. A social sign-in
 * takes two requests: the first marks the social token with the browser, and the second finds it
 * again by that mark.
 */
import { accountsClaiming, provenAccountOf } from '#sandbox/engines/messages/addresses.ts';
import { checkCode, spendCode } from '#sandbox/engines/access/oneTimeCodes.ts';
import { socialEmailOf } from '#sandbox/engines/access/socialAccounts.ts';
import { demandSecondFactor, isTrustedDevice } from '#sandbox/engines/access/twoFactor.ts';
import {
  countWrongPassword,
  demandPause,
  forgetWrongPasswords,
} from '#sandbox/engines/access/wrongPasswords.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { browserOf } from '#sandbox/http/cookies.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { signIn } from '#sandbox/http/signIn.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Account } from '#sandbox/model/people.ts';
import { isPassword } from '#sandbox/world/passwords.ts';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { accountOfEmail, connectedAccount, isFresh, openSession } from './sessions.ts';

/** Only the person themselves sees which social account it is. */
const identitiesOf = (account: Account, isOwn = false) =>
  account.identityProviders.map((identityProvider) =>
    resource('external-identities', {
      id: `${identityProvider}-${account.id}`,
      identityProvider,
      isActive: true,
      ...(isOwn && identityProvider !== 'quorvel' && { email: socialEmailOf(account, identityProvider) }),
    }),
  );

/**
 * Returns without a word if the account has no second factor or `isTrustedDevice` accepts this
 * browser. The callers go on to open a session as soon as this returns, so a demand has to throw
 * in order to stop them.
 */
function passSecondFactor(visit: Visit, account: Account, runToken: string | undefined) {
  if (account.twoFactor && !isTrustedDevice(visit, account))
    demandSecondFactor(visit.world, account, runToken);
}

export default restDomain({
  /** How the person behind an address signs in; no data when there is none. */
  'POST /identity-lookup-requests': (visit) => {
    const account = accountOfEmail(visit, attributesOf<{ email: string }>(visit.body).email);
    if (!account) return jsonApi(null);
    const identity = resource('user-account-identities', { id: account.id, email: account.email });
    return jsonApi(identity, { included: identitiesOf(account) });
  },

  'POST /sign-in-requests': (visit) => {
    const { email, password, runToken } = attributesOf<Record<string, string>>(visit.body);
    // Several accounts may claim one address, so the password decides which of them is meant. An
    // account without a password, such as one made with a social account, is passed over.
    const claiming = accountsClaiming(visit.tables, email);
    // This must come before the comparison: during a pause, even the right password is refused,
    // and the answer doesn't tell whether a guess was right.
    demandPause(visit, claiming);
    const account = claiming.find((one) => one.password && isPassword(one.password, password));
    if (!account) {
      countWrongPassword(visit, claiming);
      throw refusedForm([{ code: SIGN_IN_ERRORS.WRONG_PASSWORD, field: 'password' }]);
    }
    // The count is cleared for the account that matched, not for all who claim the address.
    forgetWrongPasswords(visit, account);
    passSecondFactor(visit, account, runToken);
    return openSession(visit, account);
  },

  'POST /otp-sign-in-requests': (visit) => {
    const { world, tables, body } = visit;
    const { flowId: asked = '', code, runToken } = attributesOf<Record<string, string>>(body);
    // A flow may name others that were sent codes along with it, and the typed code may belong to
    // any of them. If A is asked with B as its other and just B accepts, everything below goes on
    // with B's flow and B's account.
    const outcomes = [asked, ...(tables.otpFlows.get(asked)?.others ?? [])].map((flowId) => ({
      flowId,
      outcome: checkCode(world, flowId, code),
    }));
    // When no flow accepts the code, the person sees the outcome of the flow they asked for.
    const { flowId, outcome } = outcomes.find((one) => one.outcome === 'ACCEPTED') ?? outcomes[0]!;
    if (outcome !== 'ACCEPTED') throw refusedForm([{ code: SIGN_IN_ERRORS[outcome], field: 'code' }]);
    const { accountId, proves } = tables.otpFlows.need(flowId);
    // A flow with `proves` remembers the address and number as they were when it began, and both
    // must still be the account's. The holder of the address is compared by object identity, so
    // `provenAccountOf` has to return the same row object as `need` does here. If nobody has
    // proven the address, `?? account` lets it pass.
    const account = tables.accounts.need(accountId);
    // Since then, the person may have corrected one of them, or somebody else may have proven the address.
    const isOutdated =
      proves &&
      (proves.email !== account.email ||
        proves.mobileNumber !== account.mobileNumber ||
        (provenAccountOf(tables, account.email) ?? account) !== account);
    if (isOutdated) throw refusedForm([{ code: SIGN_IN_ERRORS.CODE_EXPIRED, field: 'code' }]);
    passSecondFactor(visit, account, runToken);
    // Spent after the second factor: if that is demanded and throws, the code hasn't been used up
    // by this request.
    spendCode(world, flowId);
    // One code confirms address and number together. `requestOtp` sorts by `numberConfirmedAt`, so
    // this moment also decides who gets the codes for a number that several people have confirmed.
    if (proves)
      tables.accounts.change(accountId, {
        emailVerificationStatus: 'CONFIRMED',
        mobileVerificationStatus: 'CONFIRMED',
        numberConfirmedAt: world.clock.now().toString(),
      });
    return openSession(visit, account);
  },

  'POST /external-identity-profile-requests': (visit) => {
    const { identityProvider, token } = attributesOf<Record<string, string>>(visit.body);
    const social = visit.tables.socialTokens.get(token);
    // An unknown token, another provider's token and one that is ten minutes old or more all get
    // the same answer.
    if (!social || social.provider !== identityProvider || !isFresh(visit, social))
      throw refusedForm([{ code: 'invalid-token', field: 'token' }]);
    // A browser without a cookie gets one now, so that the next request is recognised.
    const { headers } = signIn(visit, visit.session);
    // Takes the value between the first "=" and the next ";", so "name=abc; Path=/" gives "abc".
    // The browser is read from the new cookie and not from the visit, because the next request
    // will come with this one.
    const confirmedBy = browserOf(/=([^;]+)/.exec(headers!['Set-Cookie']!)![1]!);
    // Sign-in and registration both compare this mark with the browser that calls them.
    visit.tables.socialTokens.change(social.id, { confirmedBy });
    const accountConnected = connectedAccount(visit, social) !== undefined;
    const { id: quorvelIdToken, email, firstName, lastName } = social;
    const profile = { identityProvider, accountConnected, quorvelIdToken, email, firstName, lastName };
    const answer = jsonApi(resource('external-identity-profiles', { id: email, ...profile }));
    return { ...answer, headers: { ...answer.headers, ...headers } };
  },

  'POST /external-identity-sign-in-requests': (visit) => {
    const { externalIdentityType } = attributesOf<Record<string, string>>(visit.body);
    // The request names just a provider, no token. If several tokens match, the last row wins.
    const social = visit.tables.socialTokens
      .where(
        (row) =>
          row.confirmedBy === visit.browser && row.provider === externalIdentityType && isFresh(visit, row),
      )
      .at(-1);
    const account = social && connectedAccount(visit, social);
    if (!account) throw new Refusal(401, 'Sign in with your Google, Facebook or Apple account first.');
    // A token opens one session; afterwards, it can't be found again.
    visit.tables.socialTokens.remove(social.id);
    return openSession(visit, account);
  },

  'GET /external-identities': ({ person }) => jsonApi(identitiesOf(person, true)),

  /** An identity's id is its provider's name and its account's id: "google-6". */
  'GET /external-identity-disconnect-statuses/:type': ({ tables, params, query }) => {
    const id = query.get('external-identity-id') ?? '';
    // The whole id is compared instead of being split at the hyphen. With the type "google",
    // "google-6" finds account 6, while a type that differs from the id's own finds nobody.
    const account = tables.accounts.find((row) => id === `${params.type}-${row.id}`);
    if (!account) throw new Refusal(404, 'This account isn’t connected.');
    // The id stays valid after the provider has been removed: the account is still found, and the
    // answer is then true rather than a 404.
    const isDisconnected = !account.identityProviders.some((provider) => provider === params.type);
    return jsonApi(resource('external-identity-disconnect-statuses', { id, isDisconnected }));
  },
});
