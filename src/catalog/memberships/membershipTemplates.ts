/*
 * Reads and changes memberships through the API, and keeps the copies in the local store in step
 * after a deletion or a new order. In both cases the store is changed only after the request
 * succeeds, so a failure leaves it as it was.
 */
import {
  type MembershipTemplatesQuery,
  membershipTemplatesApi,
} from '#src/catalog/shared/membershipTemplatesApi.ts';
import type { PaidPlan } from '#src/catalog/shared/prepaidModels.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import type { MembershipAttributes } from './membershipForm.ts';
import { paidPlanOrmActions } from './paidPlanSelectors.ts';

const TYPE = 'paid-plans';

/** Without a limit, the whole list. */
export async function readMemberships(query: MembershipTemplatesQuery = {}) {
  const { data, meta } = await membershipTemplatesApi.indexMembershipTemplates(query);
  // The id is spread last, so it wins over an attribute of the same name. Without totals in
  // `meta`, the number of rows received stands in for both.
  return {
    paidPlans: data.map(({ id, attributes }) => ({ ...attributes, id }) as PaidPlan),
    totalCount: Number(meta?.totalCount ?? data.length),
    totalEntries: Number(meta?.totalEntries ?? data.length),
  };
}

export async function deleteMembership(id: string) {
  await membershipTemplatesApi.deleteMembershipTemplate({ id });
  paidPlanOrmActions.deletePaidPlanFromORM(id);
}

export async function reorderMemberships(paidPlans: readonly PaidPlan[]) {
  const data = paidPlans.map(({ id }) => ({ id, type: TYPE }));
  await membershipTemplatesApi.sortMembershipTemplates({ body: { data } });
  paidPlanOrmActions.batchUpdatePaidPlanSortingIds(paidPlans);
}

/**
 * The search may also return similar names, hence the exact comparison.
 */
async function isListed(lost: MembershipAttributes) {
  const { paidPlans } = await readMemberships({ search: lost.name });
  return paidPlans.some(({ name }) => name === lost.name);
}

/** Without an id it makes a new one, and only one however often it is tried. */
export function useSaveMembership(id: string | undefined) {
  const withKey = useIdempotencyKey(isListed);
  return (typed: MembershipAttributes) => {
    const body = { data: { id, type: TYPE, attributes: typed } };
    // Repeating an update writes the same values again, but repeating a creation could add a
    // second membership, so only the creation carries a key.
    return id
      ? membershipTemplatesApi.updateMembershipTemplate({ id, body })
      : withKey(typed, (key) =>
          membershipTemplatesApi.createMembershipTemplate({ body }, { headers: { 'Idempotency-Key': key } }),
        );
  };
}
