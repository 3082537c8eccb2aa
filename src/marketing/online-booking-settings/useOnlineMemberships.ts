import { readMembershipNames } from '#src/catalog/shared/membershipTemplatesApi.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';

/** Memberships that clients can buy online. */
export function useOnlineMemberships() {
  const answer = useNewestRead({ onlyAvailableOnline: true }, (query) => readMembershipNames(query));
  useTableChanges(['membershipTemplates'], answer.reload);
  return answer;
}
