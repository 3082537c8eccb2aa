import { accountOfEmail } from '#sandbox/domains/accounts/sign-in/sessions.ts';
import { checkToken, issueToken, spendToken } from '#sandbox/engines/accountTokens.ts';
import { hasProvenEmail, redactedNumber } from '#sandbox/engines/addresses.ts';
import { secondsUntilResend, sendCode } from '#sandbox/engines/oneTimeCodes.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { MagicLinkOutcome } from '#src/accounts/wire.ts';

const REASONS = {
  unknown: 'INVALID_TOKEN',
  expired: 'TOKEN_EXPIRED',
  used: 'TOKEN_ALREADY_USED',
  replaced: 'NO_ACTIVE_FLOW',
};

/**
 * An email link alone isn't enough for an account with a second factor. Where the address was never confirmed, the
 * reader may be a stranger, who doesn't have the phone from the sign-up as well.
 */
function outcomeFor(visit: Visit, email: string): MagicLinkOutcome {
  const { world, tables } = visit;
  const account = accountOfEmail(visit, email);
  if (!account) return { nextStep: 'sign_up', email };
  if (account.twoFactor) return { nextStep: 'login', email };
  if (hasProvenEmail(account))
    return { nextStep: 'session', signInToken: issueToken(world, 'session', email) };

  const { mobileNumber } = account;
  if (!mobileNumber) return { nextStep: 'sign_up', email };
  const proves = { email, mobileNumber };
  const { id } = tables.otpFlows.add({ id: crypto.randomUUID(), accountId: account.id, proves });
  if (sendCode(world, account, id, 'SMS') !== 'SENT') return { nextStep: 'login', email };
  return {
    nextStep: 'verify_otp',
    mobileNumber: redactedNumber(mobileNumber),
    otpFlowId: id,
    resendInSeconds: secondsUntilResend(world, id),
  };
}

export default {
  Mutation: {
    resolveMagicLink: (_, { input }: { input: { token: string } }, visit) => {
      const { state, token } = checkToken(visit.world, 'magic-link', input.token);
      if (state !== 'open') throw new Refusal(400, `This link is ${state}.`, { reason: REASONS[state] });
      return { result: outcomeFor(visit, spendToken(visit.world, token).email) };
    },
  },
} satisfies Resolvers;
