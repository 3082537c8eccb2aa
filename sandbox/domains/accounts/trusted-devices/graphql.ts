/*
 * Lists the account holder's trusted devices and revokes one or all of them. Each operation goes
 * through devicesOf, so devices of other accounts, or those whose trust has run out, are neither
 * shown nor removed here.
 */
import { TRUST_HOLDS } from '#sandbox/engines/access/twoFactor.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { Visit } from '#sandbox/http/Visit.ts';

const momentOf = (milliseconds: number) => new Date(milliseconds).toISOString();

/**
 * Trust runs from trustedAt, and later use doesn't extend it. At exactly TRUST_HOLDS milliseconds
 * the device already drops out.
 */
const devicesOf = ({ tables, world, accountHolder }: Visit) =>
  tables.trustedDevices.where(
    ({ accountId, trustedAt }) =>
      accountId === accountHolder.id && world.clock.milliseconds - trustedAt < TRUST_HOLDS,
  );

export default {
  Query: {
    // A device without a lastUsedAt shows the moment it was trusted instead.
    Auth_twoFactorTrustedDevices: (_, _args, visit) =>
      devicesOf(visit).map(({ trustedAt, lastUsedAt = trustedAt, ...device }) => ({
        ...device,
        insertedAt: momentOf(trustedAt),
        expiresAt: momentOf(trustedAt + TRUST_HOLDS),
        lastUsedAt: momentOf(lastUsedAt),
      })),
  },
  Mutation: {
    Auth_twoFactorRevokeTrustedDevice: (_, { input }: { input: { id: string } }, visit) => {
      // One that is gone already needs no revoking.
      if (devicesOf(visit).some(({ id }) => id === input.id)) visit.tables.trustedDevices.remove(input.id);
      return { success: true };
    },
    Auth_twoFactorRevokeAllTrustedDevices: (_, { input }: { input: { userAccountId: string } }, visit) => {
      // The id in the input serves only for this check; which devices are removed follows from the
      // visit.
      if (input.userAccountId !== visit.person.id) throw new Refusal(403, 'These aren’t your devices.');
      for (const { id } of devicesOf(visit)) visit.tables.trustedDevices.remove(id);
      return { success: true };
    },
  },
} satisfies Resolvers;
