/*
 * Adds, changes and deletes a blocked time. Saving passes through the rights, the question about
 * the scope if it repeats, and the check against bookings before anything is sent. The question
 * interrupts the save: its answer calls `save` again with a scope. Comparisons use the values last
 * read from the server, which are kept in `newest`. After a successful write the calendar's
 * follow-up runs and the drawer is left; a failed one keeps the form open with an error.
 */
import { useRef, useState } from 'react';
import { __ } from '#src/calendar/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { useAfterWorkingTimeChange } from '#src/calendar/data/workingTimeChanges.ts';
import { FormDrawer, useLeaveFormDrawer } from '#src/calendar/shifts/FormDrawer.tsx';
import { BLOCKED_TIME_UPDATE_SCOPE, type BlockedTimeUpdateScope } from '#src/calendar/wire.ts';
import { columnsOf, confirmOverBookings } from '#src/calendar/shifts/confirmOverBookings.ts';
import { blockedDates } from './blockedDates.ts';
import { BlockedTimeFields } from './BlockedTimeFields.tsx';
import { mayBlock } from './blockedTimeRights.ts';
import {
  type BlockedTime,
  type BlockedTimeInput,
  blockedTimeWrites,
  hasBlockedTime,
  isRepeating,
  readBlockedTime,
} from './blockedTimes.ts';
import type { BlockedTimeType } from './blockedTimeTypes.ts';
import {
  type BlockedTimeValues,
  toBlockedTimeInput,
  toBlockedTimeValues,
  toRepeatInput,
  validateBlockedTime,
} from './blockedTimeValues.ts';
import { BlockedTimeFormStateSync } from './drawerState.ts';
import { EVERY_SCOPE, ScopeQuestion } from './ScopeQuestion.tsx';

/**
 * What decides when and for whom time is blocked. The title and the note are left out, so changing
 * only those doesn't lead to the check against bookings.
 */
const timeOf = (values: BlockedTimeValues) => {
  const { startDate, startTime, endTime, employeeIds, resourceIds } = values;
  return { startDate, startTime, endTime, employeeIds, resourceIds, repeat: toRepeatInput(values) };
};

interface BlockedTimeFormProps {
  /** Missing for a new blocked time. */
  blockedTime?: BlockedTime;
  initialValues: BlockedTimeValues;
  isResource: boolean;
  locationId: string;
  types: readonly BlockedTimeType[];
}

export function BlockedTimeForm({ blockedTime, initialValues, ...fields }: BlockedTimeFormProps) {
  const { isResource, locationId } = fields;
  const writes = blockedTimeWrites(isResource);
  // The group's id, which updating and deleting use. Reading takes the blocked time's own id
  // instead, so the two mustn't be swapped.
  const id = blockedTime?.blockedTimeGroup.id;
  const date = initialValues.startDate;
  const repeats = blockedTime !== undefined && isRepeating(blockedTime);
  const afterChange = useAfterWorkingTimeChange();
  const { leave, isLeaving } = useLeaveFormDrawer();
  const withKey = useIdempotencyKey<BlockedTimeInput>((lost) => !id && hasBlockedTime(lost));
  // The open question and the scopes it offers; undefined while none is open.
  const [asking, setAsking] = useState<{
    to: 'update' | 'delete';
    scopes: readonly BlockedTimeUpdateScope[];
  }>();
  // For an existing one, the rights must cover the people it had when the form opened, whoever is
  // selected now.
  const mayChange = !id || mayBlock(...initialValues.employeeIds);
  // The last values known to be stored. Every reading replaces them, so changes are measured
  // against the server's state and not against what the form opened with. A ref, as nothing has to
  // be rendered again for it.
  const newest = useRef(initialValues);
  const hasNewRepeat = (values: BlockedTimeValues) =>
    !deepEqual(toRepeatInput(values), toRepeatInput(newest.current));
  async function readStored() {
    newest.current = toBlockedTimeValues(await readBlockedTime(isResource, blockedTime!.id, date), date);
    return newest.current;
  }

  // Closes the question too, so that the error in the form behind it can be seen. The values stay
  // for another try.
  const fail = ({ setErrors }: FormHelpers<BlockedTimeValues>) => {
    setAsking(undefined);
    setErrors({ _error: __('Your changes couldn’t be saved. Check your connection and try again.') });
  };

  /** Only a new blocked time can cover existing bookings. */
  async function confirmTime(values: BlockedTimeValues, scope?: BlockedTimeUpdateScope) {
    // For a single day the repetition is switched off on both sides. Otherwise the whole series
    // would be compared and checked, though only one day changes.
    const isOnce = scope === BLOCKED_TIME_UPDATE_SCOPE.ON_DATE;
    const [next, before] = [values, newest.current].map((time): BlockedTimeValues =>
      isOnce ? { ...time, repeats: 'none' } : time,
    );
    // Nothing about the time, the people or the repetition has changed, so there is nothing to
    // ask.
    if (id && deepEqual(timeOf(next!), timeOf(before!))) return true;
    const dates = blockedDates(next!);
    return confirmOverBookings({
      locations: [locationId],
      columns: columnsOf(
        isResource ? { resourceIds: values.resourceIds } : { employeeIds: values.employeeIds },
      ),
      startDate: dates[0] ?? values.startDate,
      endDate: dates.at(-1) ?? values.startDate,
      // The range runs from the first date to the last and can contain days that aren't blocked.
      // For a weekly one on the 3rd and the 10th, the days from the 4th to the 9th give no times.
      timesOn: (day) => (dates.includes(day) ? [values] : []),
    });
  }

  async function send(write: Promise<void>, done: string, form: FormHelpers<BlockedTimeValues>) {
    try {
      // Nothing below runs unless the write succeeded, so a failed one shows no success and
      // doesn't close the drawer.
      await write;
    } catch {
      return fail(form);
    }
    await afterChange();
    toastService.addSuccessToast(done);
    leave();
  }

  async function save(
    values: BlockedTimeValues,
    form: FormHelpers<BlockedTimeValues>,
    scope?: BlockedTimeUpdateScope,
  ) {
    // Both sets of people are checked: those it had and those selected now. One check alone would
    // let somebody move blocked time away from, or over to, a person they have no rights for.
    if (!mayChange || !mayBlock(...values.employeeIds)) return toastService.addPermissionToast();
    // The first pass of a repeating one ends here. Confirming the question brings the same values
    // back with a scope, which gets past this line.
    if (repeats && !scope) return setAsking({ to: 'update', scopes: scopesFor(values) });
    try {
      // If the person decides against covering bookings, the question closes and nothing is sent,
      // but the form keeps its values.
      if (!(await confirmTime(values, scope))) return setAsking(undefined);
    } catch {
      return fail(form);
    }
    // An existing one is sent with the date it has on the server, which may differ from the one in
    // the form: if it moves from the 3rd to the 5th, `date` is still the 3rd. The location is sent
    // only for a new one, and the repeat rule only if it differs from the stored one.
    const input = {
      ...toBlockedTimeInput(values, isResource),
      ...(id ? { date: newest.current.startDate, scope } : { locationId }),
      ...(hasNewRepeat(values) && { repeat: toRepeatInput(values) }),
    };
    const write = withKey(input, (idempotencyKey) =>
      id ? writes.update(id, { ...input, idempotencyKey }) : writes.create({ ...input, idempotencyKey }),
    );
    return send(write, id ? __('Blocked time updated') : __('Blocked time added'), form);
  }

  // Runs only from the delete question, which is asked for a single blocked time as well, just
  // without scopes to choose from.
  function remove(form: FormHelpers<BlockedTimeValues>, scope?: BlockedTimeUpdateScope) {
    // The stored date, because a date changed in the form but not saved mustn't decide which day
    // is deleted.
    const { startDate: date } = newest.current;
    const write = withKey({ date, scope }, (idempotencyKey) =>
      writes.remove(id!, { date, scope, idempotencyKey }),
    );
    return send(write, __('Blocked time deleted'), form);
  }

  /**
   * A new repeat rule can't apply to a single day. Moving to another date changes the weekday too, but is no new rule.
   */
  const scopesFor = (values: BlockedTimeValues) =>
    hasNewRepeat(values.startDate === date ? values : { ...values, weekDays: newest.current.weekDays })
      ? [BLOCKED_TIME_UPDATE_SCOPE.FUTURE, BLOCKED_TIME_UPDATE_SCOPE.ALL]
      : EVERY_SCOPE;

  return (
    <FormBinding
      initialValues={initialValues}
      stored={blockedTime && { read: readStored, tables: ['blockedTimes'] }}
      validate={(values) => validateBlockedTime(values, isResource)}
      onSubmit={(values, form) => save(values, form)}
    >
      {(form) => (
        <FormDrawer
          title={id ? __('Edit blocked time') : __('Add blocked time')}
          isLeaving={isLeaving}
          onDelete={
            id && mayChange
              ? () => setAsking({ to: 'delete', scopes: repeats ? EVERY_SCOPE : [] })
              : undefined
          }
        >
          <BlockedTimeFields {...fields} />
          <BlockedTimeFormStateSync />
          {asking?.to === 'update' && (
            <ScopeQuestion
              title={__('Update repeating blocked time')}
              scopes={asking.scopes}
              onConfirm={(scope) => save(form.values, form, scope)}
              onClose={() => setAsking(undefined)}
            />
          )}
          {asking?.to === 'delete' && (
            <ScopeQuestion
              isDeleting
              title={__('Delete blocked time')}
              description={__('This time will be available to book again.')}
              scopes={asking.scopes}
              onConfirm={(scope) => remove(form, scope)}
              onClose={() => setAsking(undefined)}
            />
          )}
        </FormDrawer>
      )}
    </FormBinding>
  );
}
