import type { AnyVariables, OperationContext, TypedDocumentNode } from '@urql/core';
import { use } from 'react';
import { create } from 'zustand';
import { availableTimeSlotsStore } from '#src/appointments/shared/availableTimeSlotsStore.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { BlockedTimeDrawerContext } from '#src/calendar/shared/BlockedTimeDrawerContext.tsx';
import { workingDaysStore } from './workingDaysStore.ts';

/** Sends a mutation, and rejects when it has no answer. */
export async function tellServer<Data, Variables extends AnyVariables>(
  document: TypedDocumentNode<Data, Variables>,
  variables: Variables,
  context?: Partial<OperationContext>,
): Promise<Data> {
  return dataOf(
    await mainGraphqlClient.mutation(document, variables, context).toPromise(),
    'Mutation returned no data',
  );
}

/** Counts the changes of shifts, time off, blocked times and closed days. Views that show them reload when it rises. */
export const workingTimeStore = create(() => ({ version: 0 }));

/** Everything loaded earlier is out of date, including the days loaded in advance. */
export function forgetWorkingTime() {
  workingDaysStore.invalidateCache();
  availableTimeSlotsStore.clearCache();
  workingTimeStore.setState(({ version }) => ({ version: version + 1 }));
}

/**
 * Returns the function to call after any such change. Its promise resolves once an open calendar shows the change, and
 * never rejects.
 */
export function useAfterWorkingTimeChange() {
  const { refreshEmployeeBlockedTimesList, refreshResourceBlockedTimesList, setIsAwaitingBlockedTimeUpdate } =
    use(BlockedTimeDrawerContext);
  return async () => {
    forgetWorkingTime();
    setIsAwaitingBlockedTimeUpdate(true);
    const refreshes = new Set([
      refreshEmployeeBlockedTimesList.current,
      refreshResourceBlockedTimesList.current,
    ]);
    await Promise.all([...refreshes].map(async (refresh) => refresh?.()));
    setIsAwaitingBlockedTimeUpdate(false);
  };
}
