import { accountOfEmail, openSession } from '#sandbox/domains/accounts/sign-in/sessions.ts';
import { isStrong } from '#sandbox/domains/accounts/sign-up/newAccount.ts';
import { checkToken, mailLink, spendToken } from '#sandbox/engines/accountTokens.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, refusedForm } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { AccountToken } from '#sandbox/model/joining.ts';
import { SIGN_UP_ERRORS } from '#src/accounts/wire.ts';

const textsOf = attributesOf<Record<string, string>>;

function holderOf(visit: Visit, purpose: AccountToken['purpose'], id: string | undefined) {
  const { state, token } = checkToken(visit.world, purpose, id);
  const account = token && accountOfEmail(visit, token.email);
  if (state !== 'open' || !account) throw refusedForm([{ code: SIGN_UP_ERRORS.INVALID_TOKEN }]);
  return { account, spend: () => spendToken(visit.world, token) };
}

export default restDomain({
  'POST /user-email-verification-send-token-requests': (visit) => {
    mailLink(visit, 'confirm-email', visit.person.email);
    return noContent();
  },

  'POST /verification-email-verify-requests': (visit) => {
    const { verificationToken } = textsOf(visit.body);
    const { token } = checkToken(visit.world, 'confirm-email', verificationToken);
    const known = token && accountOfEmail(visit, token.email);
    if (known && known.emailVerificationStatus !== 'REQUIRED')
      throw new Refusal(403, 'This address has been confirmed before.');
    const { account, spend } = holderOf(visit, 'confirm-email', verificationToken);
    spend();
    visit.tables.accounts.change(account.id, { emailVerificationStatus: 'CONFIRMED' });
    return noContent();
  },

  /** The answer doesn't tell whether the address has an account. */
  'POST /send-reset-password-instructions-requests': (visit) => {
    const account = accountOfEmail(visit, textsOf(visit.body).email);
    if (account) mailLink(visit, 'reset-password', account.email);
    return noContent();
  },

  'POST /reset-password-requests': (visit) => {
    const { password, passwordConfirmation, resetPasswordToken } = textsOf(visit.body);
    const { account, spend } = holderOf(visit, 'reset-password', resetPasswordToken);
    if (!isStrong(password)) throw refusedForm([{ code: 'invalid', field: 'password' }]);
    if (password !== passwordConfirmation)
      throw refusedForm([{ code: 'invalid', field: 'passwordConfirmation' }]);
    spend();
    const identityProviders = [...new Set([...account.identityProviders, 'quorvel' as const])];
    visit.tables.accounts.change(account.id, { password, identityProviders });
    // Signs out everybody who had signed in with the old password.
    for (const session of visit.world.sessions.values())
      if (session.accountId === account.id) session.accountId = null;
    return noContent();
  },

  /** Takes the token that `resolveMagicLink` has given. */
  'POST /magic-link-sign-in-requests': (visit) => {
    const { account, spend } = holderOf(visit, 'session', textsOf(visit.body).signInToken);
    spend();
    return openSession(visit, account);
  },
});
