import { checkToken, issueToken, spendToken } from '#sandbox/engines/access/accountTokens.ts';
import { accountsClaiming, hasProvenEmail, redactedNumber } from '#sandbox/engines/messages/addresses.ts';
import { secondsUntilResend, sendCode } from '#sandbox/engines/access/oneTimeCodes.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Account } from '#sandbox/model/people.ts';
import type { MagicLinkOutcome } from '#src/accounts/wire.ts';

const REASONS = {
  unknown: 'INVALID_TOKEN',
  expired: 'TOKEN_EXPIRED',
  used: 'TOKEN_ALREADY_USED',
  replaced: 'NO_ACTIVE_FLOW',
};

/** A code for the number with which somebody has signed up. Nothing if they have asked for too many. */
function codeFor({ world, tables }: Visit, { id: accountId, email, mobileNumber }: Account) {
  const proves = { email, mobileNumber };
  const flow = tables.otpFlows.add({ id: crypto.randomUUID(), accountId, proves });
  const isSent = sendCode(world, tables.accounts.need(accountId), flow.id, 'SMS') === 'SENT';
  return isSent ? [{ id: flow.id, mobileNumber: redactedNumber(mobileNumber) }] : [];
}

/**
 * An email link alone isn't enough for an account with a second factor. Where the address was never confirmed, the
 * reader may be a stranger, who doesn't have the phone from the sign-up as well. Or a stranger has signed up with the
 * reader's address: so each of them gets a code, and the one that is entered decides.
 */
function outcomeFor(visit: Visit, email: string): MagicLinkOutcome {
  const { world, tables } = visit;
  const claimants = accountsClaiming(tables, email);
  const [account] = claimants;
  if (!account) return { nextStep: 'sign_up', email };
  if (hasProvenEmail(account))
    return account.twoFactor
      ? { nextStep: 'login', email }
      : { nextStep: 'session', signInToken: issueToken(world, 'session', email) };

  const reachable = claimants.filter(({ mobileNumber }) => mobileNumber);
  if (!reachable.length) return { nextStep: 'sign_up', email };
  const byNumber = Map.groupBy(
    reachable.filter(({ twoFactor }) => !twoFactor),
    ({ mobileNumber }) => mobileNumber,
  );
  const [code, ...others] = [...byNumber.values()].flatMap(([holder]) => codeFor(visit, holder!));
  if (!code) return { nextStep: 'login', email };
  tables.otpFlows.change(code.id, { others: others.map(({ id }) => id) });
  return {
    nextStep: 'verify_otp',
    mobileNumber: [code, ...others].map(({ mobileNumber }) => mobileNumber).join(', '),
    otpFlowId: code.id,
    resendInSeconds: secondsUntilResend(world, code.id),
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
