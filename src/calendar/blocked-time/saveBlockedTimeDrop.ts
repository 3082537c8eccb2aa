import { __ } from '#src/calendar/texts.ts';
import { secondsToHms } from '#src/core/dates/secondsOfDay.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { type Drop, getStartOf, isSameColumn } from '#src/calendar/rules/dragRules.ts';
import { blockedTimeScope } from '#src/calendar/rules/eventFacts.ts';
import { RESCHEDULE_ERROR_KIND, type RescheduleErrors } from '#src/calendar/rules/rescheduleErrors.ts';
import type { BlockedTimeEvent } from '#src/calendar/state/CalendarEvent.ts';
import { BOOKABLE_ASSET_TYPE, type BlockedTimeUpdateScope } from '#src/calendar/wire.ts';
import { columnsOf, confirmOverBookings } from '#src/calendar/shifts/confirmOverBookings.ts';
import { mayBlock } from './blockedTimeRights.ts';
import { blockedTimeWrites, isRepeating, membersOf } from './blockedTimes.ts';
import { endTimeAfter } from './blockedTimeValues.ts';

interface BlockedTimePart {
  scope?: BlockedTimeUpdateScope;
  /** The person or resource it moves for, when the others who share it keep their time. */
  onlyFor?: string;
}

/**
 * Saves a dropped blocked time. If it repeats or is shared, `part` says what to move; without it, the question to ask
 * is returned.
 */
export async function saveBlockedTimeDrop(
  event: BlockedTimeEvent,
  { from, to }: Drop,
  afterChange: () => Promise<void>,
  part?: BlockedTimePart,
): Promise<RescheduleErrors | void> {
  if (from.timeline.type !== to.timeline.type)
    return toastService.addErrorToast(__('You can’t move blocked time between team members and resources.'));
  if (!part && (isRepeating(event.record) || blockedTimeScope(event) === 'multiple'))
    return { type: RESCHEDULE_ERROR_KIND.BLOCKED_TIME, rawErrors: [] };

  const isResource = to.timeline.type === BOOKABLE_ASSET_TYPE.RESOURCE;
  const before = part?.onlyFor ? [part.onlyFor] : membersOf(event.record);
  const members = [...new Set(before.map((id) => (id === from.timeline.id ? to.timeline.id : id)))];
  if (!(isResource ? mayBlock() : mayBlock(...before) && mayBlock(...members)))
    return toastService.addPermissionToast();

  const { date: startDate, seconds } = getStartOf(to);
  const startTime = secondsToHms(seconds);
  const endTime = endTimeAfter(startTime, to.end - to.start);
  const mayCover = await confirmOverBookings({
    locations: [event.record.locationId],
    columns: columnsOf(isResource ? { resourceIds: members } : { employeeIds: members }),
    startDate,
    endDate: startDate,
    timesOn: () => [{ startTime, endTime }],
  });
  if (!mayCover) return;

  const input = {
    ...part,
    date: event.dayKey,
    startDate,
    startTime,
    endTime,
    ...(!isSameColumn(from.timeline, to.timeline) && {
      [isResource ? 'resourceIds' : 'employeeIds']: members,
    }),
    idempotencyKey: generateId(),
  };
  const send = () => blockedTimeWrites(isResource).update(event.id, input);
  try {
    // The server may have saved it and only the answer was lost. The request's key keeps a retry from moving it twice.
    await send().catch((error) => (error.networkError ? send() : Promise.reject(error)));
    toastService.addSuccessToast(__('Blocked time updated'));
  } catch {
    toastService.addErrorToast(__('The blocked time couldn’t be changed. Please try again.'));
    // The box goes back at once, but the change may have been saved: the calendar checks.
    return void afterChange();
  }
  await afterChange();
}
