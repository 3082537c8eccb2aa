// What the team is owed and has been paid.
import type {
  finalizePayRunMutationVariables,
  payRunActivityQuery,
  payRunActivityQueryVariables,
  PayRunItemDetailsFragment,
  PayRunItemFieldsFragment,
  payRunItemQueryVariables,
  payRunItemsQueryVariables,
  updatePayRunAdjustmentsMutationVariables,
} from '#src/core/graphql/types.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { askStaffService, tellStaffService } from '#src/team/data/staffServices.ts';
import * as documents from './payRuns.graphql.ts';

/**
 * Other code uses these names instead of the GraphQL types, so a renamed fragment needs a change
 * only here.
 */
export type PayRunItem = PayRunItemFieldsFragment;
export type PayRunItemDetails = PayRunItemDetailsFragment;
/**
 * Taken from the detailed item, so it can have fields that the amounts of a PayRunItem lack.
 */
export type PayRunAmount = PayRunItemDetails['amounts'][number];
export type PayRunActivityItem = payRunActivityQuery['payRunActivity']['items'][number];

/** The tables whose changes can affect what somebody is owed. */
const TABLES = ['payRuns', 'payAdjustments', 'payProfiles', 'timesheets', 'sales', 'employees'] as const;
/**
 * Is handed over for the whole list of tables, not for sales alone.
 */
const WHILE_SALES_COME_IN = { pause: 500 };

/** The latest first, beginning with today's. */
export const usePayPeriods = () =>
  useNewestRead({}, async () => (await askStaffService('payruns', documents.payPeriods, {})).payPeriods);

/** Without a question nothing is asked. */
export function usePayRunItems(question: payRunItemsQueryVariables['input'] | undefined) {
  // The reader gets the question as an argument instead of using the outer variable, so an answer
  // belongs to the question that was really asked.
  const read = useNewestRead(question, async (input) => {
    const { payRunItems } = await askStaffService('payruns', documents.payRunItems, { input });
    return payRunItems;
  });
  // Also while a pay run is being made: somebody may just have been paid in another window.
  useTableChanges(TABLES, read.reload, WHILE_SALES_COME_IN);
  // Callers get the whole read, because they need `error`, `retry` and `lastData` as well as the
  // data.
  return read;
}

/**
 * Accepts a missing question like usePayRunItems, but doesn't watch the tables: a change made
 * elsewhere starts no reload from here.
 */
export function usePayRunItem(question: payRunItemQueryVariables['input'] | undefined) {
  return useNewestRead(question, async (input) => {
    const { payRunItem } = await askStaffService('payruns', documents.payRunItem, { input });
    return payRunItem;
  });
}

/**
 * The question is required here, and the tables aren't watched either.
 */
export function usePayRunActivity(question: payRunActivityQueryVariables['input']) {
  return useNewestRead(question, async (input) => {
    const { payRunActivity } = await askStaffService('payruns', documents.payRunActivity, { input });
    return payRunActivity;
  });
}

/**
 * A failure isn't caught here, so the caller has to handle the rejected promise.
 */
export const updatePayRunAdjustments = (input: updatePayRunAdjustmentsMutationVariables['input']) =>
  tellStaffService('payruns', documents.updatePayRunAdjustments, { input });

export type NewPayRun = finalizePayRunMutationVariables['input'];

/**
 * Reloads nothing itself. Lists that use usePayRunItems follow through the watched payRuns table.
 */
export const finalizePayRun = (input: NewPayRun) =>
  tellStaffService('payruns', documents.finalizePayRun, { input });
