import type { AnyVariables, OperationContext, TypedDocumentNode } from '@urql/core';
import { use } from 'react';
import { create } from 'zustand';
import { availableTimeSlotsStore } from '#src/appointments/shared/availableTimeSlotsStore.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { BlockedTimeDrawerContext } from '#src/calendar/shared/BlockedTimeDrawerContext.tsx';
import { workingDaysStore } from './workingDaysStore.ts';

/** Sends a write, and fails when it has no answer. */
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

/** Counts the changes of shifts, time off, blocked times and closed days. Whoever shows them reads anew. */
export const workingTimeStore = create(() => ({ version: 0 }));

/** Everything that was read before is out of date, also the days that were read ahead. */
export function forgetWorkingTime() {
  workingDaysStore.invalidateCache();
  availableTimeSlotsStore.clearCache();
  workingTimeStore.setState(({ version }) => ({ version: version + 1 }));
}

/** Gives the function to call after any such change. It settles once an open calendar shows it, and never fails. */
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
