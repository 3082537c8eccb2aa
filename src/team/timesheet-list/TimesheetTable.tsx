/*
 * Draws the timesheets as a table, with two columns on a phone and seven elsewhere. It doesn't
 * sort anything itself: a click on a header writes the column and direction to the list's filters,
 * and the rows then come back from the parent in their new order. The header's arrow is read from
 * the same filters. Names and working times are already part of each row, while the people are
 * needed for the avatars.
 */
import { useMemo } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useTimeFormat } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { buildTimesheetDrawerPath } from '#src/team/timesheets/timesheetPath.ts';
import { __ } from '#src/team/texts.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import { isOnShift } from '#src/team/timesheets/Timesheet.ts';
import { TimesheetAvatar } from '#src/team/timesheets/TimesheetAvatar.tsx';
import type { TimesheetPerson } from '#src/team/timesheets/timesheetPeople.ts';
import {
  dayOf,
  describeClocked,
  describeDay,
  describeTime,
  TimesheetStatusBadge,
} from '#src/team/timesheets/timesheetTexts.tsx';
import type { TimesheetRow } from './sortTimesheets.ts';
import { TIMESHEET_SORT_FIELDS, useTimesheetListFilters } from './timesheetListFilters.tsx';

/**
 * Grid and flex children don't shrink below their content by default. Without the zero minimum, a
 * long name would widen the cell instead of ending in an ellipsis.
 */
const lines = css({ display: 'grid', minWidth: '0' });
const atEnd = css({ display: 'grid', justifyItems: 'end', gap: '25' });
const length = css({ whiteSpace: 'nowrap' });

/**
 * Ties a row to its timesheet rather than to its position, which changes with the sorting.
 */
const getRowId = ({ timesheetId }: TimesheetRow) => timesheetId;
type People = Readonly<Record<string, TimesheetPerson>>;
type Column = TableColumnDef<TimesheetRow>;

/**
 * Only a missing length becomes a dash. Zero is a real length and is formatted.
 */
const Length = ({ of }: { of: number | undefined }) => (
  <span className={length}>{of === undefined ? '–' : formatTimesheetDuration(of)}</span>
);

/**
 * Sortable columns take their ids from TIMESHEET_SORT_FIELDS, because the table's onSort stores
 * the id as sortBy and the sorting state reads it back. An id that isn't a sort field would break
 * that round trip.
 */
function columnsWith(people: People, timeFormat: '12h' | '24h', isMobile: boolean): Column[] {
  const clockIn = (row: TimesheetRow) =>
    describeTime({ date: row.roundedClockInDate, time: row.roundedClockInTime }, timeFormat);
  // The clock-in date goes along because a shift may end on a later day than it began.
  const clockOut = (row: TimesheetRow) =>
    describeTime(
      { date: row.roundedClockOutDate, time: row.roundedClockOutTime },
      timeFormat,
      row.roundedClockInDate,
    );
  // Shared by both layouts. Only the phone passes a description, whose lines stand below the name
  // in place of the columns that are missing there.
  const who = (description?: (row: TimesheetRow) => string[]): Column => ({
    id: TIMESHEET_SORT_FIELDS.TEAM_MEMBER,
    header: __('Team member'),
    // Both columns fit on a phone that is 360 px wide.
    size: isMobile ? 188 : 195,
    accessorFn: ({ name }) => name,
    cell: ({ row: { original } }) => (
      <Flex alignItems="center" gap={isMobile ? '75' : '150'} css={{ minWidth: '0' }}>
        <TimesheetAvatar
          employeeId={original.employeeId}
          person={people[original.employeeId]}
          size={isMobile ? 's' : 'm'}
        />
        <div className={lines}>
          <Text font="body-s-semibold" overflow="ellipsis">
            {original.name}
          </Text>
          {description?.(original).map((line) => (
            <Text key={line} font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
              {line}
            </Text>
          ))}
        </div>
      </Flex>
    ),
  });
  // The widths add up to 188 + 130 = 318 px, which leaves 42 px of a 360 px screen for everything
  // around the columns.
  if (isMobile)
    return [
      who((row) => [describeDay(dayOf(row)), describeClocked(row, timeFormat)]),
      {
        id: 'total',
        header: __('Total'),
        size: 130,
        alignment: 'end',
        // A finished shift without a payment status shows its length alone, while a running one
        // shows the badge too.
        cell: ({ row: { original } }) => (
          <div className={atEnd}>
            <Length of={original.time?.worked} />
            {/* The time already shows that the shift has ended, so there is no badge for that. */}
            {(isOnShift(original) || original.paymentStatus) && (
              <TimesheetStatusBadge {...original} size="s" />
            )}
          </div>
        ),
      },
    ];
  return [
    who(),
    {
      id: TIMESHEET_SORT_FIELDS.DATE,
      header: __('Date'),
      size: 140,
      accessorFn: dayOf,
      sortDescFirst: true,
      cell: ({ row }) => describeDay(dayOf(row.original)),
    },
    { id: 'clockIn', header: __('Clock-in'), size: 100, cell: ({ row }) => clockIn(row.original) },
    {
      id: 'clockOut',
      header: __('Clock-out'),
      size: 110,
      importance: 3,
      cell: ({ row }) => clockOut(row.original),
    },
    {
      id: TIMESHEET_SORT_FIELDS.BREAKS,
      header: __('Breaks'),
      size: 130,
      importance: 1,
      // The time is optional, so a row without it gives undefined here and a dash in the cell.
      accessorFn: ({ time }) => time?.breaks,
      sortDescFirst: true,
      cell: ({ row }) => <Length of={row.original.time?.breaks} />,
    },
    {
      id: 'status',
      header: __('Status'),
      size: 132,
      importance: 2,
      cell: ({ row }) => <TimesheetStatusBadge {...row.original} />,
    },
    {
      id: 'total',
      header: __('Total'),
      size: 125,
      alignment: 'end',
      cell: ({ row }) => (
        <strong>
          <Length of={row.original.time?.worked} />
        </strong>
      ),
    },
  ];
}

export function TimesheetTable({ rows, people }: { rows: TimesheetRow[]; people: People }) {
  const isMobile = useIsMobile();
  const timeFormat = useTimeFormat();
  const { filterValues, setFilters } = useTimesheetListFilters();
  // The columns close over the people, the time format and the layout, so they are built again
  // when one of these changes and otherwise keep their identity between renders.
  const columns = useMemo(() => columnsWith(people, timeFormat, isMobile), [people, timeFormat, isMobile]);
  // With manual sorting, the model leaves the rows in the order they were given. Sorting here as
  // well could contradict the parent's order.
  const table = useTableModel({ columns, data: rows, getRowId, manualSorting: true });
  return (
    <Table
      aria-label={__('Timesheets')}
      table={table}
      rowHeight="l"
      stickyHeader
      stickyHeaderMode="js"
      sorting={[{ id: filterValues.sortBy, desc: filterValues.sortOrder === 'desc' }]}
      onSort={(sortBy, sortOrder) => setFilters({ sortBy, sortOrder })}
      rowLink={({ original }) => buildTimesheetDrawerPath(original)}
    />
  );
}
