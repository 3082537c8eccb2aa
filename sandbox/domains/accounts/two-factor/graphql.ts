/*
 * Takes a two-factor run from its first code to success. The run's token ties everything together:
 * it finds the run, and codes are sent, checked and spent under it. Sending leaves the run's state
 * alone, while an accepted code sets it to SUCCEEDED and can also make the browser a trusted
 * device. What a client sees of a run is worked out anew from its state and its latest code.
 */
import { codeChannelsOf, redactedNumber } from '#sandbox/engines/messages/addresses.ts';
import {
  checkCode,
  expiryOf,
  isGuessedOut,
  latestCode,
  secondsUntilResend,
  sendCode,
  spendCode,
} from '#sandbox/engines/access/oneTimeCodes.ts';
import { findRun } from '#sandbox/engines/access/twoFactor.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Account } from '#sandbox/model/people.ts';
import type { DeviceDescription, TwoFactorRun } from '#sandbox/model/signIn.ts';
import type { CodeChannel } from '#src/accounts/wire.ts';

function needRun({ world }: Visit, token: string) {
  const run = findRun(world, token);
  if (!run) throw new Refusal(404, 'This two-factor check has ended. Please start again.');
  return run;
}

function channelsOf(account: Account) {
  const { email, mobileNumber } = account;
  const number = redactedNumber(mobileNumber);
  const all = [
    {
      __typename: 'Auth_TwoFactorChannelInfoEmail',
      type: 'EMAIL' as const,
      redactedEmail: email.replace(/^(.)[^@]*/, '$1•••'),
    },
    { __typename: 'Auth_TwoFactorChannelInfoSms', type: 'SMS' as const, redactedNumber: number },
    { __typename: 'Auth_TwoFactorChannelInfoWhatsapp', type: 'WHATSAPP' as const, redactedNumber: number },
  ];
  // Auth_sendTwoFactorCode checks against the same list, so the channels offered here are the ones
  // it accepts.
  const open = codeChannelsOf(account);
  return all.filter(({ type }) => open.includes(type));
}

function describeRun({ world, tables, browser }: Visit, { token, state, accountId }: TwoFactorRun) {
  // Before the first code is sent this is undefined: no code can be submitted, and expiry and
  // channel are null.
  const code = latestCode(world, token);
  const isOut = code !== undefined && isGuessedOut(code);
  // Too many wrong guesses set failReason but don't end the run. While it is PENDING, activeState
  // still lists the channels, though challengeCanSubmitCode is false.
  return {
    state,
    canTrustDevice: browser !== undefined,
    failReason: isOut ? 'TOO_MANY_ATTEMPTS' : null,
    activeState:
      state !== 'PENDING'
        ? null
        : {
            availableChannels: channelsOf(tables.accounts.need(accountId)),
            challengeCanSubmitCode: code !== undefined && !isOut && world.clock.milliseconds < expiryOf(code),
            challengeExpiresAt: code ? new Date(expiryOf(code)).toISOString() : null,
            currentChallengeChannel: code?.channel ?? null,
          },
  };
}

interface CodeInput {
  token: string;
  code: string;
  trustedDevice?: DeviceDescription | null;
}

export default {
  Query: {
    Auth_twoFactorRun: (_, { token }: { token: string }, visit) => describeRun(visit, needRun(visit, token)),
  },
  Mutation: {
    Auth_sendTwoFactorCode: (_, { input }: { input: { token: string; channel: CodeChannel } }, visit) => {
      const { world, tables } = visit;
      const run = needRun(visit, input.token);
      const account = tables.accounts.need(run.accountId);
      if (!codeChannelsOf(account).includes(input.channel))
        throw new Refusal(422, 'Codes can only be sent to a confirmed email address or phone number.');
      // The code is sent before describeRun is called, so that the returned run already describes
      // the new challenge.
      const status = sendCode(world, account, run.token, input.channel);
      return { status, resendInSeconds: secondsUntilResend(world, run.token), run: describeRun(visit, run) };
    },

    Auth_submitTwoFactorCode: (_, { input }: { input: CodeInput }, visit) => {
      const { world, tables, browser } = visit;
      const { id, token, accountId, state } = needRun(visit, input.token);
      // The code was accepted before: the person repeats it because the answer was lost.
      if (state === 'SUCCEEDED') return { status: 'ACCEPTED' };
      const status = checkCode(world, token, input.code);
      // A wrong or expired code is an ordinary answer with its status, not a Refusal, and the run
      // stays as it is.
      if (status !== 'ACCEPTED') return { status };

      // From here on a repeated submission ends at the SUCCEEDED check above and no longer needs
      // the spent code.
      spendCode(world, token);
      tables.twoFactorRuns.change(id, { state: 'SUCCEEDED' });
      // Without a known browser the code is still accepted, but no device is stored. Earlier
      // entries for the same account and browser go first, so a renewed trust replaces the old one
      // and its period starts again.
      if (input.trustedDevice && browser) {
        const trustedAt = world.clock.milliseconds;
        for (const earlier of tables.trustedDevices.where(
          (one) => one.accountId === accountId && one.browser === browser,
        ))
          tables.trustedDevices.remove(earlier.id);
        // The description is spread first, so it can't override the id, account, browser or time
        // set here.
        tables.trustedDevices.add({
          ...input.trustedDevice,
          id: crypto.randomUUID(),
          accountId,
          browser,
          trustedAt,
        });
      }
      return { status };
    },
  },
} satisfies Resolvers;
