/*
 * Reads the token of a magic link from the address and asks the server what it is for. A refusal
 * reaches the caller as a ResolveMagicLinkError with a reason that can be shown.
 */
import { useState } from 'react';
import { readQueryParameter } from '#src/accounts/auth-flow/address.ts';
import { BEFORE_SESSION } from '#src/accounts/auth-flow/beforeSession.ts';
import { MAGIC_LINK_ERROR_REASONS, type MagicLinkOutcome } from '#src/accounts/wire.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { resolveMagicLink } from '#src/accounts/auth-flow/authFlow.graphql.ts';

export type MagicLinkReason = (typeof MAGIC_LINK_ERROR_REASONS)[number] | 'UNKNOWN';

export class ResolveMagicLinkError extends Error {
  override name = 'ResolveMagicLinkError';
  readonly reason: MagicLinkReason;

  constructor(reason: MagicLinkReason) {
    super(reason);
    this.reason = reason;
  }
}

/** The token that was in the address when the step opened. */
export function useMagicToken(): string | null {
  // The initializer runs only on mount, so the token survives its removal from the address. A
  // missing or blank value becomes null.
  const [token] = useState(() => readQueryParameter('magic_token')?.trim() || null);
  return token;
}

async function resolve(token: string): Promise<MagicLinkOutcome> {
  const { data, error } = await mainGraphqlClient.mutation(
    resolveMagicLink,
    { input: { token } },
    BEFORE_SESSION,
  );
  const result = data?.resolveMagicLink?.result;
  if (result && !error) return result as MagicLinkOutcome;
  // Reasons outside the known list, and errors without any GraphQL error, end up as UNKNOWN.
  const given = error?.graphQLErrors[0]?.extensions.reason;
  throw new ResolveMagicLinkError(MAGIC_LINK_ERROR_REASONS.find((reason) => reason === given) ?? 'UNKNOWN');
}

/**
 * Hands out the same function on every render.
 */
export const useResolveMagicLink = () => resolve;
