/*
 * Gives components the names of memberships, with the query fixed to those available online.
 */
import { readMembershipNames } from '#src/catalog/shared/membershipTemplatesApi.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';

/** Memberships that clients can buy online. */
export function useOnlineMemberships() {
  return useNewestRead({ onlyAvailableOnline: true }, (query) => readMembershipNames(query));
}
