/*
 * Reads the employee checklist and offers two ways to change it: marking one item and skipping the
 * whole list. Both writes pass through follow, which reloads after success, so the view shows what
 * the server holds and not a local guess. Changes announced through checklistChanges trigger the
 * same reload.
 */
import { useEffect } from 'react';
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { __ } from '#src/engagement/texts.ts';
import type { ChecklistItemType } from '#src/engagement/wire.ts';
import { checklistChanges } from '#src/shared-ui/onboarding/checklistChanges.ts';
import {
  onboarding_employeeChecklist,
  onboarding_skipEmployeeChecklist,
  onboarding_updateEmployeeChecklist,
} from './checklists.graphql.ts';

/** What a new team member still has to do. It is read whenever a view with it opens. */
export function useEmployeeOnboardingChecklist() {
  const { data, error, isLoading, reload, retry } = useNewestQuery(onboarding_employeeChecklist, {});
  // What on returns becomes the effect's cleanup, so the listener is removed on unmount or when
  // reload changes.
  useEffect(() => checklistChanges.on('changed', reload), [reload]);
  const [, update] = useGatewayMutation(onboarding_updateEmployeeChecklist);
  const [, skip] = useGatewayMutation(onboarding_skipEmployeeChecklist);

  // Failure is read from the resolved result's error field. After one, a notice appears and
  // nothing is reloaded, so the items stay as they were last read.
  async function follow(write: Promise<{ error?: unknown }>) {
    const outcome = await write;
    if (outcome.error)
      reportAndToastError(outcome.error, __('The checklist couldn’t be saved. Please try again.'));
    else await reload();
  }
  // State and items are undefined until data has arrived, so callers must handle that along with
  // isLoading and error.
  return {
    checklistState: data?.checklist.state,
    checklistItems: data?.checklist.items,
    refetchChecklist: retry,
    isLoading,
    error,
    updateChecklist: (itemType: ChecklistItemType, isCompleted: boolean) =>
      follow(update({ input: { itemType, isCompleted } })),
    skipChecklist: () => follow(skip({})),
  };
}
