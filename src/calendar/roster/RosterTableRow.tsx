/*
 * Renders one row of the week roster as a header cell with a name, totals and a menu, followed by
 * one cell for each date. The row's data arrives complete through props, and this component
 * derives labels and two kinds of menu actions from it. Row actions sit in the header and start
 * from one chosen date, while day actions are built for each date and handed to RosterCell. Both
 * kinds depend on the same right to edit the employee. They end in shared editors, deletions or
 * navigation, so nothing here changes the row itself.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { mayBlock } from '#src/calendar/blocked-time/blockedTimeRights.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import { openNewBlockedTime, openNewTimeOff } from '#src/calendar/shared/workingTimeDrawers.ts';
import { useDayOrToday } from '#src/calendar/shifts/dayAndTimeFields.tsx';
import { openDayShifts, openRepeatingShifts } from '#src/calendar/shifts/openShiftEditors.ts';
import { useShiftDeletions } from '#src/calendar/shifts/shiftDeletions.ts';
import { useRosterRights } from '#src/calendar/shifts/useRosterRights.ts';
import { __, n__ } from '#src/calendar/texts.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { ActionMenu, type RosterAction } from './ActionMenu.tsx';
import { RosterCell } from './RosterCell.tsx';
import { rosterHours } from './rosterHours.ts';
import type { RosterVariant } from './rosterSorting.ts';
import type { RosterRow } from './rosterWeek.ts';

const head = css({ display: 'flex', alignItems: 'center', gap: '100' });
/**
 * A flex child doesn't shrink below its content by default. The zero minimum lets a long name be
 * cut by lineLimit instead of pushing the menu out of the cell.
 */
const words = css({ flex: '1', minWidth: '0', textWrap: 'balance' });
// On a phone the name takes the whole width, and the menu is below it.
const totals = css({ display: 'flex', alignItems: 'center', justifyContent: 'space-between' });

interface RosterTableRowProps {
  row: RosterRow;
  /**
   * Days as YYYY-MM-DD in ascending order. There must be at least one, because dates[0] is used as
   * the fallback start of the row's actions.
   */
  dates: readonly string[];
  variant: RosterVariant;
  /** The row's position in the whole table, from 1. */
  rowIndex: number;
}

export function RosterTableRow({ row, dates, variant, rowIndex }: RosterTableRowProps) {
  const { employee, location, shiftCount, totalMinutes } = row;
  // Without this right the header has no menu, and each cell gets an empty list of actions.
  const canEdit = useRosterRights().mayEdit(employee.id);
  // A permission flag here, not a list of people. It decides whether the menu links to the edit
  // page of the team member.
  const { employees } = usePermissions();
  const { deleteDay, deleteFromDate } = useShiftDeletions();
  const isMobile = useIsMobile();
  const today = useDayOrToday();
  // Employee and location are fixed by the row, so an action has to supply just the day.
  const dayOf = (date: string) => ({ employeeId: employee.id, locationId: location.id, date });
  // Shared by both menus: a cell passes its own date, the header passes the day from which the
  // row's actions start.
  const repeat = (date: string): RosterAction => ({
    key: 'set-repeating-shifts',
    label: __('Set repeating shifts'),
    onAction: () => openRepeatingShifts(dayOf(date)),
  });

  function actionsOn(date: string): RosterAction[] {
    // A missing entry and an empty list both count as no shifts. Closed days have no entry in
    // shiftDict, so they offer "Add shift" and no deletion.
    const hasShifts = Boolean(row.shiftDict[date]?.length);
    // A roster cell stands for a whole day and has no time of its own, so the slot is placed at
    // half the day's seconds, which is noon.
    const slot = { date, seconds: DAY_SECONDS / 2, column: { type: 'employee', id: employee.id } } as const;
    return [
      {
        key: 'edit-day',
        label: hasShifts ? __('Edit this day') : __('Add shift'),
        onAction: () => openDayShifts(dayOf(date)),
      },
      repeat(date),
      { key: 'add-time-off', label: __('Add time off'), onAction: () => openNewTimeOff(date, employee.id) },
      ...(mayBlock(employee.id)
        ? [
            {
              key: 'add-blocked-time',
              label: __('Add blocked time'),
              onAction: () => openNewBlockedTime(slot, location.id),
            },
          ]
        : []),
      ...(hasShifts
        ? [
            {
              key: 'delete-day',
              label: __('Delete this day’s shifts'),
              isDangerous: true,
              // Takes this one date, unlike the deletion in the row's menu, which takes a date to
              // start from.
              onAction: () => deleteDay(dayOf(date)),
            },
          ]
        : []),
    ];
  }

  // Shifts on the past days of this week are kept.
  const from = dates.includes(today) ? today : dates[0]!;
  const editPath = fillPattern(TEAM_PATHS.EDIT, { employeeId: employee.id });
  // These actions need one starting day for the whole row. In the week from Monday 2026-06-08,
  // with today on Wednesday, it is 2026-06-10. In a week that doesn't contain today it is the
  // first day shown.
  const rowActions: RosterAction[] = [
    repeat(from),
    ...(employees
      ? [{ key: 'edit-team-member', label: __('Edit team member'), onAction: () => navigateTo(editPath) }]
      : []),
    {
      key: 'delete-all-shifts',
      label: __('Delete all shifts'),
      isDangerous: true,
      onAction: () => deleteFromDate(dayOf(from)),
    },
  ];
  // The row is named after what differs between rows: the employees of one location, or the
  // locations of one team member.
  const name = variant === 'location' ? employee.name : location.name;
  const menuLabel = __('Actions for %{name}', { name });
  const hours = rosterHours(totalMinutes);

  // Is false without the right to edit, which React renders as nothing. The element is built once
  // and placed in one of two spots below, depending on the screen.
  const menu = canEdit && (
    <ActionMenu label={menuLabel} actions={rowActions}>
      {({ triggerRef, menuOpen, open }) => (
        <Button
          ref={triggerRef}
          variant="tertiary"
          size="s"
          icon={DotsThreeIcon}
          isLabelHidden
          aria-haspopup="menu"
          aria-expanded={menuOpen}
          onAction={open}
        >
          {menuLabel}
        </Button>
      )}
    </ActionMenu>
  );

  return (
    <tr aria-rowindex={rowIndex}>
      <th scope="row">
        <div className={head}>
          {variant === 'location' && !isMobile && (
            <EmployeeAvatar aria-hidden employeeId={employee.id} size="s" withOutline={false} />
          )}
          <div className={words}>
            <Text font={isMobile ? 'body-xs-semibold' : 'body-s-semibold'} lineLimit={isMobile ? 2 : 1}>
              {name}
            </Text>
            <div className={totals}>
              <Text font="body-xs-regular" color="neutralFaded">
                {isMobile
                  ? hours
                  : shiftCount
                    ? n__('%{hours}\u00a0· %{count} shift', '%{hours}\u00a0· %{count} shifts', shiftCount, {
                        hours,
                      })
                    : __('No shifts')}
              </Text>
              {isMobile && menu}
            </div>
          </div>
          {!isMobile && menu}
        </div>
      </th>
      {dates.map((date, dateIdx) => (
        <RosterCell
          key={date}
          row={row}
          dates={dates}
          dateIdx={dateIdx}
          actions={canEdit ? actionsOn(date) : []}
        />
      ))}
    </tr>
  );
}
