/*
 * Recognises JSON:API records by their type and reduces the social accounts among a document's
 * included records to a provider and a flag.
 */
import type { IdentityProvider } from '#src/accounts/wire.ts';
import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';

export interface ExternalIdentity {
  identityProvider: IdentityProvider;
  isActive: boolean;
}

export const isPlatformIdentity = (provider: string) => provider === 'quorvel';
export const isExternalIdentityRecord = ({ type }: { type: string }) => type === 'external-identities';
export const isUserAccountAvatarRecord = ({ type }: { type: string }) => type === 'user-account-avatars';

/**
 * A document without included records gives an empty list, and a missing `isActive` counts as
 * false.
 */
export const externalIdentitiesOf = (included: readonly JsonApiResource[] = []): ExternalIdentity[] =>
  included.filter(isExternalIdentityRecord).map(({ attributes }) => ({
    identityProvider: attributes?.identityProvider as IdentityProvider,
    isActive: Boolean(attributes?.isActive),
  }));
