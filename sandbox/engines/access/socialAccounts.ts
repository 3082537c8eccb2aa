import type { Account } from '#sandbox/model/people.ts';
import type { SocialProviderId } from '#src/accounts/wire.ts';

/** The address of the social account that signs this person in, if one is connected. */
export const socialEmailOf = (account: Account, provider: SocialProviderId) =>
  account.identityProviders.includes(provider)
    ? (account.socialEmails?.[provider] ?? account.email)
    : undefined;
