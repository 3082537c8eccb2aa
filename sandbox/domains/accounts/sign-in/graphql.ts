import { hasProvenNumber } from '#sandbox/engines/messages/addresses.ts';
import { latestCode, secondsUntilResend, sendCode } from '#sandbox/engines/access/oneTimeCodes.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { OtpFlow } from '#sandbox/model/signIn.ts';
import type { World } from '#sandbox/world/World.ts';
import type { CodeChannel } from '#src/accounts/wire.ts';

/** The zero that is dialled within a country is no part of the number. */
const digitsOf = (number: string) => number.replace(/^(\+\d+ +)0/, '$1').replace(/\D/g, '');

function sendOtp(world: World, { id, accountId, others = [] }: OtpFlow, channel: CodeChannel) {
  for (const other of others) sendOtp(world, world.tables.otpFlows.need(other), channel);
  const status = sendCode(world, world.tables.accounts.need(accountId), id, channel);
  return {
    status,
    flowId: id,
    channel: latestCode(world, id)?.channel ?? channel,
    resendInSeconds: secondsUntilResend(world, id),
  };
}

export default {
  Query: {
    decodeExternalIdentityProfile: (_, { registrationToken }: { registrationToken: string }, { tables }) => {
      const social = tables.socialTokens.need(registrationToken);
      return { ...social, identityProvider: social.provider };
    },
  },
  Mutation: {
    requestOtp: (_, { input }: { input: { mobileNumber: string } }, { world, tables, browser }) => {
      const digits = digitsOf(input.mobileNumber);
      // Numbers are given to new people. Whoever confirmed it last has it now.
      const [account] = tables.accounts
        .where((one) => digitsOf(one.mobileNumber) === digits && hasProvenNumber(one))
        .toSorted((a, b) => (b.numberConfirmedAt ?? '').localeCompare(a.numberConfirmedAt ?? ''));
      if (!account) return null;
      // Asking for a new code by phone number doesn't shorten the waiting time. Each browser has a code of its own, so
      // that nobody else's guesses use up the owner's.
      const flow =
        tables.otpFlows.find(
          (one) => one.accountId === account.id && browser !== undefined && one.browser === browser,
        ) ?? tables.otpFlows.add({ id: crypto.randomUUID(), accountId: account.id, browser });
      return sendOtp(world, flow, 'SMS');
    },

    resendOtp: (_, { input }: { input: { flowId: string; channel: CodeChannel } }, { world, tables }) => {
      if (input.channel === 'EMAIL')
        throw new Refusal(400, 'To sign in with a phone number, use the code sent to that phone.');
      return sendOtp(world, tables.otpFlows.need(input.flowId), input.channel);
    },
  },
} satisfies Resolvers;
