import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { receptionist_callerAvatar } from './calls.graphql.ts';

/** A client's picture; null for unknown callers and clients without one. */
export const useCustomerAvatarUrl = (clientId: string | null): string | null =>
  useNewestRead(
    clientId ?? undefined,
    async (id) => (await readOrThrow(receptionist_callerAvatar, { id })).client?.avatar?.thumbUrl ?? null,
  ).data ?? null;
