/*
 * Answers the requests around links that are sent by mail: confirming an address, resetting a
 * password, and signing in with a magic link. Those that take a token check it first, then the
 * account behind it and what was typed, and spend it just before they act. So a refused request
 * doesn't use up the link. Whether an address is proven decides most cases, because only a proven
 * one leads from a token to an account in `holderOf`.
 */
import { accountOfEmail, openSession } from '#sandbox/domains/accounts/sign-in/sessions.ts';
import { isStrong } from '#sandbox/domains/accounts/sign-up/newAccount.ts';
import {
  checkToken,
  endTokensOf,
  mailLink,
  mayMailLink,
  spendToken,
} from '#sandbox/engines/access/accountTokens.ts';
import { hasProvenEmail, provenAccountOf } from '#sandbox/engines/messages/addresses.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, refusedForm } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { AccountToken } from '#sandbox/model/joining.ts';
import { ACCOUNT_ERRORS, SIGN_UP_ERRORS } from '#src/accounts/wire.ts';

/**
 * Only fixes the type argument; nothing is called yet.
 */
const textsOf = attributesOf<Record<string, string>>;

/**
 * Ended tokens can still be found, so the state is checked as well as the account. An unknown
 * token, an ended one and one without a proven account get the same error. `spend` is handed back
 * uncalled, so that the caller can check the rest of the form first.
 */
function holderOf(visit: Visit, purpose: AccountToken['purpose'], id: string | undefined) {
  const { state, token } = checkToken(visit.world, purpose, id);
  const account = token && provenAccountOf(visit.tables, token.email);
  if (state !== 'open' || !account) throw refusedForm([{ code: SIGN_UP_ERRORS.INVALID_TOKEN }]);
  return { account, spend: () => spendToken(visit.world, token) };
}

export default restDomain({
  'POST /user-email-verification-send-token-requests': (visit) => {
    const { accountHolder: person } = visit;
    // After a change of address the new one waits in `emailToConfirm`, and that is the one to
    // confirm. Otherwise it is the address from the sign-up.
    const email = person.emailToConfirm ?? person.email;
    if (!mayMailLink(visit.world, 'confirm-email', email))
      throw new Refusal(429, 'We’ve sent several links already. Please open the latest one.');
    mailLink(visit, 'confirm-email', person, email);
    return noContent();
  },

  /** Somebody else may read what was sent to a mistyped address, so the person has to be signed in, too. */
  'POST /verification-email-verify-requests': (visit) => {
    const { world, tables, person, session } = visit;
    const { state, token } = checkToken(world, 'confirm-email', textsOf(visit.body).verificationToken);
    // A session opened by PIN can't confirm an address. Ended tokens pass this line, because their
    // address is needed below.
    if (session.device?.isPinSession || !token) throw refusedForm([{ code: SIGN_UP_ERRORS.INVALID_TOKEN }]);
    const { email } = token;
    // Comes before the check of the state, so that opening a used link again says that the address
    // is confirmed, not that the link is invalid.
    if (email === person.email && hasProvenEmail(person))
      throw new Refusal(403, 'This email address has already been confirmed.');
    // A link that has ended may be the person's own, from before they corrected the address.
    if (state === 'open' && email !== (person.emailToConfirm ?? person.email))
      throw refusedForm([{ code: ACCOUNT_ERRORS.NOT_YOUR_LINK }]);
    // An address that is already proven for an account can't be proven for a second one.
    if (state !== 'open' || provenAccountOf(tables, email))
      throw refusedForm([{ code: SIGN_UP_ERRORS.INVALID_TOKEN }]);
    spendToken(world, token);
    // Without this, a reset link that went to the old address would outlive the change. It comes
    // before the change, while `person.email` is sure to be the old address.
    if (email !== person.email) endTokensOf(world, person.email);
    tables.accounts.change(person.id, {
      email,
      emailToConfirm: undefined,
      emailVerificationStatus: 'CONFIRMED',
    });
    return noContent();
  },

  /**
   * The answer doesn't tell whether the address has an account. Where nobody has proven it, whoever reads there can
   * only begin anew.
   */
  'POST /send-reset-password-instructions-requests': (visit) => {
    const account = accountOfEmail(visit, textsOf(visit.body).email);
    // A reset link would be useless for an unproven address, since `holderOf` finds only proven
    // accounts.
    const purpose = account && hasProvenEmail(account) ? 'reset-password' : 'magic-link';
    if (account && mayMailLink(visit.world, purpose, account.email))
      mailLink(visit, purpose, account, account.email);
    // Also after too many links. A 429 as above would give away that there is an account.
    return noContent();
  },

  'POST /reset-password-requests': (visit) => {
    const { password, passwordConfirmation, resetPasswordToken } = textsOf(visit.body);
    const { account, spend } = holderOf(visit, 'reset-password', resetPasswordToken);
    if (!isStrong(password)) throw refusedForm([{ code: 'invalid', field: 'password' }]);
    if (password !== passwordConfirmation)
      throw refusedForm([{ code: 'invalid', field: 'passwordConfirmation' }]);
    // Only now, so that a weak or mistyped password doesn't cost the person their link.
    spend();
    const identityProviders = [...new Set([...account.identityProviders, 'quorvel' as const])];
    // The sessions below aren't removed; they just lose their account. That includes this
    // reader's, if they were signed in.
    visit.tables.accounts.change(account.id, { password, identityProviders });
    // Signs out everybody who had signed in with the old password.
    for (const session of visit.world.sessions.values())
      if (session.accountId === account.id) session.accountId = null;
    return noContent();
  },

  /** Takes the token that `resolveMagicLink` has given. */
  'POST /magic-link-sign-in-requests': (visit) => {
    // The purpose is 'session'. The token from the mail was a 'magic-link' one, and has been spent
    // in exchange for this.
    const { account, spend } = holderOf(visit, 'session', textsOf(visit.body).signInToken);
    spend();
    return openSession(visit, account);
  },
});
