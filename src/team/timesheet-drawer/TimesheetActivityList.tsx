/*
 * Turns the raw activity of a timesheet into a timeline of translated messages with relative
 * times. Each entry first passes through a lookup by kind, and entries without a message are
 * dropped before rendering, so the choice between timeline and empty state depends on what can be
 * shown and not on what was received. The time zone and time format come from the workspace.
 */
import { formatRelativeDateTime } from '#src/core/dates/shortDates.ts';
import { momentIn } from '#src/core/entities/momentIn.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Timeline } from '#src/design-system/timeline/Timeline.tsx';
import { __ } from '#src/team/texts.ts';
import type { TimesheetActivity } from '#src/team/timesheets/timesheetRecords.ts';
import type { TimesheetWorkspace } from '#src/team/timesheets/timesheetWorkspace.ts';
import { TIMESHEET_ACTIVITY_KINDS, type TimesheetActivityKind } from '#src/team/wire.ts';
import { DrawerTitle } from './DrawerTitle.tsx';

/** The text for each kind of entry and, if it can fail, the text for a failed attempt. */
const TIMESHEET_ACTIVITY_MESSAGES: Record<
  TimesheetActivityKind,
  { success: () => string; failure?: () => string }
> = {
  TIMESHEET_CLOCKED_IN: { success: () => __('Clocked in'), failure: () => __('Unable to clock in') },
  TIMESHEET_CLOCKED_OUT: { success: () => __('Clocked out'), failure: () => __('Unable to clock out') },
  TIMESHEET_BREAK_STARTED: { success: () => __('Break started'), failure: () => __('Unable to start break') },
  TIMESHEET_BREAK_ENDED: { success: () => __('Break ended'), failure: () => __('Unable to end break') },
  TIMESHEET_PAID_OUT: { success: () => __('Included in pay run') },
  TIMESHEET_UPDATED: { success: () => __('Timesheet edited') },
  UNSCHEDULED_TIMESHEET_CREATED: { success: () => __('Timesheet created') },
};

/**
 * Narrows a plain string to a known kind. The cast only widens the list's type, because includes
 * would otherwise refuse an arbitrary string.
 */
const isKnown = (kind: string): kind is TimesheetActivityKind =>
  (TIMESHEET_ACTIVITY_KINDS as readonly string[]).includes(kind);

function messageOf({ kind, hasFailed }: TimesheetActivity) {
  // Without this check, an unlisted kind would find no entry in the table and the destructuring
  // below would throw.
  if (!isKnown(kind)) return undefined;
  const { success, failure } = TIMESHEET_ACTIVITY_MESSAGES[kind];
  // A failed attempt of a kind without a failure text, such as TIMESHEET_UPDATED, gives undefined
  // and so disappears from the list.
  return hasFailed ? failure?.() : success();
}

interface TimesheetActivityListProps {
  activity: readonly TimesheetActivity[];
  workspace: TimesheetWorkspace;
}

/** A timesheet's history, newest last. */
export function TimesheetActivityList({ activity, workspace }: TimesheetActivityListProps) {
  const { timeZone, timeFormat } = workspace;
  // Read once per render, so that all entries are described relative to the same moment.
  const now = momentIn(timeZone);
  // Returning an empty array from flatMap removes the entry. Filtering here keeps the isLast index
  // below in step with the rows that are really shown.
  const entries = activity.flatMap((entry) => {
    const message = messageOf(entry);
    return message ? { ...entry, message } : [];
  });
  return (
    <>
      <DrawerTitle>{__('Activity')}</DrawerTitle>
      {entries.length ? (
        <Timeline>
          {entries.map(({ message, at, employeeName }, index) => {
            const time = formatRelativeDateTime(now, momentIn(timeZone, at), {}, timeFormat);
            return (
              <Timeline.Item key={index} isLast={index === entries.length - 1} hasTerminalLine={false}>
                <Text font="body-s-semibold">{message}</Text>
                <Text font="body-xs-regular" color="neutralFaded">
                  {employeeName ? __('%{time} by %{name}', { time, name: employeeName }) : time}
                </Text>
              </Timeline.Item>
            );
          })}
        </Timeline>
      ) : (
        <EmptyState about="activity" header={__('No activity')} />
      )}
    </>
  );
}
