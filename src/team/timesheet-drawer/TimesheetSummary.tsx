/*
 * Compares the planned shift with the recorded times, lists the breaks and adds up the working
 * time. The summary puts the title and edit action on top, hands the figures to an inner component
 * with its own clock, and mounts the edit and break modals, which open through their routes. All
 * durations of a render are worked out from a single current time, so rows and totals agree with
 * each other. Editing actions and modal routes exist only while the timesheet is editable.
 */
import type { ReactNode } from 'react';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatTimeRange } from '#src/core/dates/formatRange.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { EmojiThumbnail } from '#src/design-system/thumbnail/EmojiThumbnail.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';
import { __ } from '#src/team/texts.ts';
import type { BreakType } from '#src/team/timesheets/breakTypes.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import { isClockedOut, isOnShift, type TimesheetBreak } from '#src/team/timesheets/Timesheet.ts';
import {
  getBreakDurationSeconds,
  momentOf,
  remainingShiftTime,
  workingTimeOf,
} from '#src/team/timesheets/timesheetMoments.ts';
import type { TimesheetPerson } from '#src/team/timesheets/timesheetPeople.ts';
import type { TimesheetDetails } from '#src/team/timesheets/timesheetRecords.ts';
import { dayOf, describeTime, EarlyOrLate } from '#src/team/timesheets/timesheetTexts.tsx';
import type { TimesheetWorkspace } from '#src/team/timesheets/timesheetWorkspace.ts';
import { useNow } from '#src/core/hooks/useNow.ts';
import { DrawerTitle } from './DrawerTitle.tsx';
import { AddBreakModal, EditTimesheetModal } from './timesheetModals.tsx';

/**
 * In milliseconds, the interval at which the figures are refreshed during a shift.
 */
const HALF_A_MINUTE = 30_000;

const list = css({ display: 'grid', gap: '150' });
const row = css({ display: 'flex', alignItems: 'flex-start', justifyContent: 'space-between', gap: '200' });
const atEnd = css({ display: 'grid', justifyItems: 'end', flex: 'none', textAlign: 'end' });
const breakRow = css({ display: 'flex', alignItems: 'center', gap: '150' });
const grow = css({ flexGrow: 1, minWidth: '0' });
// Leaves room for the drawer's close button in the same row.
const besideClose = css({ tablet: { marginInlineEnd: '600' } });

/**
 * Uses the first name only and falls back to a neutral title while the person is unknown. The
 * drawer takes its accessible name from here as well, so both stay the same.
 */
export const titleOf = (person: TimesheetPerson | undefined) =>
  person ? __('%{name}’s timesheet', { name: person.firstName }) : __('Timesheet');

interface LabelValueRowProps {
  label: ReactNode;
  value: ReactNode;
  bold?: boolean;
}

/**
 * Renders a term and its description, so it has to be placed inside a dl element. The value may
 * hold several pieces, which the end-aligned grid stacks below each other.
 */
const LabelValueRow = ({ label, value, bold }: LabelValueRowProps) => (
  <div className={row}>
    <Text as="dt" font={bold ? 'body-m-semibold' : 'body-s-regular'}>
      {label}
    </Text>
    <Text as="dd" font={bold ? 'body-m-semibold' : 'body-s-regular'} className={atEnd}>
      {value}
    </Text>
  </div>
);

/** "Unpaid • 30min" */
function describeBreakType({ compensationType, duration }: Pick<BreakType, 'compensationType' | 'duration'>) {
  // Any compensation type other than PAID is labelled as unpaid.
  const pay = compensationType === 'PAID' ? __('Paid') : __('Unpaid');
  // The type's duration is in seconds and the formatter takes milliseconds: 1800 becomes
  // 1,800,000, which is half an hour.
  return `${pay} • ${formatTimesheetDuration(duration * 1000)}`;
}

interface BreakRowProps extends Pick<TimesheetWorkspace, 'timeFormat' | 'timeZone'> {
  taken: TimesheetBreak;
  /** True if the shift has ended. */
  isOver: boolean;
  /**
   * The current time shared by all rows, from which the length of a running break is measured.
   */
  now: number;
}

/**
 * Shows the break type on the left and the outcome on the right. What the right side says depends
 * on the kind of break, which describeBreak decides.
 */
function BreakRow({ taken, isOver, now, timeFormat, timeZone }: BreakRowProps) {
  const { name, emoji } = taken.breakType;
  // Has to be set before describeBreak is called. That function is hoisted and can be called from
  // above its definition, but this constant can't be read before its own line has run.
  const length = formatTimesheetDuration(getBreakDurationSeconds(taken, timeZone, now) * 1000);
  const [value, times] = describeBreak();
  return (
    <li className={breakRow}>
      {emoji && <EmojiThumbnail aria-hidden emoji={emoji} size="xl" shape="squareSoft" />}
      <div className={grow}>
        <Text font="body-s-semibold" overflow="break">
          {name}
        </Text>
        <Text font="body-s-regular" color="neutralFaded">
          {describeBreakType(taken.breakType)}
        </Text>
      </div>
      <div className={atEnd}>
        <Text font="body-s-medium">{value}</Text>
        {times && (
          <Text font="body-xs-regular" color="neutralFaded">
            {times}
          </Text>
        )}
      </div>
    </li>
  );

  // Returns the main value and, if there are clock times to show, a second line. The switch covers
  // each kind of the union, so a newly added kind makes the compiler complain about the missing
  // return.
  function describeBreak(): [value: string, times?: string] {
    switch (taken.__typename) {
      // Only a length was recorded, so there is no range for a second line.
      case 'DurationBreak':
        return [length];
      // Planned but never started. Once the shift is over it can't be taken any more, so the
      // wording changes while the planned range stays.
      case 'ScheduledBreak':
        return [
          isOver ? __('Not taken') : __('Planned'),
          formatTimeRange(taken.scheduledStartTime, taken.scheduledEndTime, { timeFormat }),
        ];
      // Has a start but no end yet, so the length grows with the current time and the second line
      // names only the start.
      case 'OngoingBreak':
        return [
          length,
          __('Since %{time}', { time: describeTime({ time: taken.roundedStartTime }, timeFormat) }),
        ];
      case 'TimeRangeBreak':
        return [length, formatTimeRange(taken.roundedStartTime, taken.roundedEndTime, { timeFormat })];
    }
  }
}

interface TimesheetSummaryProps {
  timesheet: TimesheetDetails;
  person: TimesheetPerson | undefined;
  locationName: string;
  workspace: TimesheetWorkspace;
  /**
   * Called by the modals after a successful save, so that the figures shown here can be loaded
   * again.
   */
  onSaved: () => unknown;
}

/** The time worked, compared with the plan. */
export function TimesheetSummary({ locationName, ...modal }: TimesheetSummaryProps) {
  // The rest object holds exactly what the two modals need besides their routing props, and is
  // spread into them below. The location name is taken out first because only the heading uses it.
  const { timesheet, person, workspace } = modal;
  // Can be missing, in which case the heading has no description.
  const day = dayOf(timesheet);
  return (
    <>
      <div className={besideClose}>
        <DrawerTitle
          description={
            day &&
            __('%{date} at %{locationName}', {
              date: formatDate(day, { format: 'longDateFormat' }),
              locationName,
            })
          }
          action={
            timesheet.isEditable && (
              <HeadButton
                variant="secondary"
                icon={EditIcon}
                qaType="edit-timesheet"
                onAction={() => EditTimesheetModal.navigateTo()}
              >
                {__('Edit')}
              </HeadButton>
            )
          }
        >
          {titleOf(person)}
        </DrawerTitle>
      </div>
      <Times key={timesheet.status} timesheet={timesheet} workspace={workspace} />
      {timesheet.isEditable && (
        <>
          <EditTimesheetModal.Route {...modal} />
          <AddBreakModal.Route {...modal} />
        </>
      )}
    </>
  );
}

/**
 * The caller keys this component by the timesheet's status, so a change of status, such as
 * clocking out, mounts it again with a new clock. Keeping the clock in here also means that its
 * ticks don't render the heading and the modals again.
 */
function Times({ timesheet, workspace }: Pick<TimesheetSummaryProps, 'timesheet' | 'workspace'>) {
  const { timeFormat, timeZone } = workspace;
  // Only a running shift needs a ticking clock; otherwise null is passed instead of an interval.
  const now = useNow(isOnShift(timesheet) ? HALF_A_MINUTE : null);
  // Any of the three can be absent for a timesheet without a planned shift. The planned row then
  // reads "Not scheduled" unless both start and end are there.
  const { scheduledShiftDate: date, scheduledShiftStartTime: start, scheduledShiftEndTime: end } = timesheet;
  // The rounded times are used throughout, for the texts as well as for the comparison with the
  // plan. Clock-in is described relative to the planned date, and clock-out relative to the
  // clock-in date.
  const clockIn = { date: timesheet.roundedClockInDate, time: timesheet.roundedClockInTime };
  const clockOut = { date: timesheet.roundedClockOutDate, time: timesheet.roundedClockOutTime };
  const plannedEnd = momentOf({ date, time: end }, timeZone);
  // Without a result here, the totals card and the button for adding a break are both left out.
  const time = workingTimeOf(timesheet, timeZone, now);
  // Zero stands for nothing left to show: the shift isn't running or no remainder can be worked
  // out. The hint below appears only above zero, so a shift that runs past its planned end shows
  // none.
  const left = isOnShift(timesheet) ? (remainingShiftTime(timesheet, timeZone, now) ?? 0) : 0;

  return (
    <>
      <SettingsCard title={__('Shift')}>
        <dl className={list}>
          <LabelValueRow
            label={__('Planned')}
            value={start && end ? formatTimeRange(start, end, { timeFormat }) : __('Not scheduled')}
          />
          <LabelValueRow
            label={__('Clock-in')}
            value={
              <>
                {describeTime(clockIn, timeFormat, date)}
                <EarlyOrLate
                  planned={momentOf({ date, time: start }, timeZone)}
                  actual={momentOf(clockIn, timeZone)}
                />
              </>
            }
          />
          <LabelValueRow
            label={__('Clock-out')}
            value={
              <>
                {describeTime(clockOut, timeFormat, clockIn.date)}
                <EarlyOrLate planned={plannedEnd} actual={momentOf(clockOut, timeZone)} />
                {left > 0 && (
                  <Text font="body-xs-regular" color="neutralFaded">
                    {__('%{time} left in the shift', { time: formatTimesheetDuration(left) })}
                  </Text>
                )}
              </>
            }
          />
        </dl>
      </SettingsCard>
      <SettingsCard
        title={__('Breaks')}
        titleSuffix={
          timesheet.isEditable &&
          time && (
            <HeadButton
              variant="secondary"
              size="s"
              qaType="add-break"
              onAction={() => AddBreakModal.navigateTo()}
            >
              {__('Add break')}
            </HeadButton>
          )
        }
      >
        {timesheet.breaks.length ? (
          <ul className={list}>
            {timesheet.breaks.map((taken) => (
              <BreakRow
                key={taken.breakId}
                taken={taken}
                now={now}
                timeFormat={timeFormat}
                timeZone={timeZone}
                isOver={isClockedOut(timesheet)}
              />
            ))}
          </ul>
        ) : (
          <Text color="neutralFaded">{__('No breaks')}</Text>
        )}
      </SettingsCard>
      {time && (
        <SettingsCard title={__('Total')}>
          <dl className={list}>
            <LabelValueRow label={__('On shift')} value={formatTimesheetDuration(time.onShift)} />
            <LabelValueRow label={__('Unpaid breaks')} value={formatTimesheetDuration(time.unpaid)} />
            <LabelValueRow bold label={__('Working time')} value={formatTimesheetDuration(time.worked)} />
          </dl>
        </SettingsCard>
      )}
    </>
  );
}
