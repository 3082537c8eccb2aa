/*
 * Asks the GraphQL API for the details behind a registration token and either returns them or
 * throws, so a caller never has to handle an empty result.
 */
import { __ } from '#src/accounts/texts.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { decodeExternalIdentityProfile as decode } from './authFlow.graphql.ts';
import { BEFORE_SESSION } from './beforeSession.ts';

/** A social account's details about a person who has no account here yet. */
export async function decodeExternalIdentityProfile(registrationToken: string, recaptchaToken?: string) {
  // `network-only` makes each call ask the server instead of answering from the cache.
  const { data, error } = await mainGraphqlClient.query(
    decode,
    { recaptchaToken, registrationToken },
    { ...BEFORE_SESSION, requestPolicy: 'network-only' },
  );
  if (error || !data) throw new Error(error?.message || 'Invalid token');
  if (!data.decodeExternalIdentityProfile) throw new Error(__('Missing data'));
  return data.decodeExternalIdentityProfile;
}
