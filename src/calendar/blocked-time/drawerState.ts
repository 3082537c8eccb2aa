/*
 * Passes what the blocked time drawer knows up to BlockedTimeDrawerContext, so that components
 * outside the drawer can read it. One part publishes the selected group and date, the other the
 * form's state. Both write in effects and clear what they published on cleanup.
 */
import { use, useEffect } from 'react';
import { useDeepMemo } from '#src/core/hooks/useDeepMemo.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { BlockedTimeDrawerContext } from '#src/calendar/shared/BlockedTimeDrawerContext.tsx';
import type { BlockedTime } from './blockedTimes.ts';

/** Tells the calendar which boxes to mark. */
export function useSyncSelectedBlockedTime(blockedTime: BlockedTime | undefined, date: string) {
  const { setSelectedBlockedTimeGroupId, setSelectedBlockedTimeDate } = use(BlockedTimeDrawerContext);
  const groupId = blockedTime?.blockedTimeGroup.id;
  useEffect(() => {
    // Until the record has loaded there is no group to mark, so nothing is set and nothing needs
    // clearing.
    if (!groupId) return undefined;
    setSelectedBlockedTimeGroupId(groupId);
    setSelectedBlockedTimeDate(date);
    // Also runs when the group or date changes, so the old mark is cleared before the new one is
    // set.
    return () => {
      setSelectedBlockedTimeGroupId(undefined);
      setSelectedBlockedTimeDate(undefined);
    };
  }, [groupId, date, setSelectedBlockedTimeGroupId, setSelectedBlockedTimeDate]);
}

/** Mirrors the form round it for readers outside. */
export function BlockedTimeFormStateSync() {
  const { values, dirty, isValid, errors: found } = FormBinding.useFormContext();
  // Keeps the same object while the errors are equal in content. Otherwise a new but equal object
  // would rerun the effect and write to the context again.
  const errors = useDeepMemo(found);
  const { setFormValues, setIsDirty, setIsValid, setErrors } = use(BlockedTimeDrawerContext);
  useEffect(() => {
    setFormValues(values);
    setIsDirty(dirty);
    setIsValid(isValid);
    setErrors(errors);
    return () => {
      setFormValues(undefined);
      setIsDirty(false);
      setErrors(undefined);
    };
  }, [values, dirty, isValid, errors, setFormValues, setIsDirty, setIsValid, setErrors]);
  return null;
}
