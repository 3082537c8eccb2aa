/*
 * Shows the timesheets of a period, with filters, sorting and a way to add one. The filters live
 * in a context around the whole page, so the toolbar, the request and the table work on the same
 * values. The date range and team member decide what is loaded, whereas the sort order is applied
 * here to what has arrived. Adding a timesheet reloads the list.
 */
import { useEffect, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { markAnnouncementAsSeen } from '#src/core/notices/markAnnouncementAsSeen.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { DateRangeFilter } from '#src/shared-ui/date-range-filter/DateRangeFilter.tsx';
import { useDateRange } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { ExportOptionsDropdown } from '#src/shared-ui/list-toolbar/ExportOptionsDropdown.tsx';
import { FILTER_LOOK } from '#src/shared-ui/list-toolbar/filterLook.ts';
import { FilterSortDropdown } from '#src/shared-ui/list-toolbar/FilterSortDropdown.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { TEAM_ANNOUNCEMENTS } from '#src/team/frame/announcements.ts';
import { __ } from '#src/team/texts.ts';
import { isOnShift } from '#src/team/timesheets/Timesheet.ts';
import { workingTimeOf } from '#src/team/timesheets/timesheetMoments.ts';
import { useTimesheetPeople } from '#src/team/timesheets/timesheetPeople.ts';
import { type TimesheetDetails, useTimesheets } from '#src/team/timesheets/timesheetRecords.ts';
import { useNow } from '#src/core/hooks/useNow.ts';
import { AddTimesheetModal } from './AddTimesheetModal.tsx';
import { sortTimesheets } from './sortTimesheets.ts';
import { NoTimesheetMembersYet, TimesheetListEmptyState } from './timesheetEmptyStates.tsx';
import {
  getSortOptions,
  TIMESHEET_PERIODS,
  TimesheetListFiltersProvider,
  useTimesheetListFilters,
} from './timesheetListFilters.tsx';
import { TimesheetTable } from './TimesheetTable.tsx';
import { useTimesheetMembers } from './useTimesheetMembers.ts';

const MINUTE = 60_000;
/**
 * Hands over the hook itself, so that the shared date and sort controls read and write this page's
 * filters.
 */
const binding = { useFiltersContext: useTimesheetListFilters };
const openSettings = () => navigateTo(SETTINGS_PATHS.TIMESHEETS);
/**
 * Takes no arguments, so nothing that a button passes to its handler ends up in the route.
 */
const add = () => AddTimesheetModal.navigateTo();

const waitingRows = css({ display: 'grid', gap: '100' });

function FilterBar() {
  const { filterValues, setFilterValue } = useTimesheetListFilters();
  // Somebody who doesn't see everybody's timesheets gets no choice of team member.
  const { seesAll } = useTimesheetMembers();
  return (
    <ListToolbar
      prefix={
        <>
          <DateRangeFilter {...binding} dateShortcuts={TIMESHEET_PERIODS} />
          {seesAll && (
            <TeamMemberSelect
              {...FILTER_LOOK}
              label={__('Team member')}
              allLabel={__('All team members')}
              value={filterValues.employeeId}
              onChange={(id) => setFilterValue('employeeId', id)}
            />
          )}
        </>
      }
      suffix={<FilterSortDropdown {...binding} filters={getSortOptions()} />}
    />
  );
}

/**
 * Turns the loaded timesheets into table rows. Name and working time are added before sorting,
 * since the list can be sorted by team member and by breaks.
 */
function Rows({ timesheets }: { timesheets: readonly TimesheetDetails[] }) {
  const { filterValues } = useTimesheetListFilters();
  const { sortBy, sortOrder } = filterValues;
  // UTC only bridges the time in which no provider is available.
  const timeZone = useSelector(providerSelectors.getProvider)?.timeZone ?? 'UTC';
  const people = useTimesheetPeople(timesheets.map(({ employeeId }) => employeeId));
  // The working time of a running shift depends on the current time, so the clock ticks every
  // minute while somebody is on shift. If all shifts have ended, no interval is given.
  const now = useNow(timesheets.some(isOnShift) ? MINUTE : null);
  // The sort field and order are dependencies of their own, so a change to another filter doesn't
  // sort the same timesheets again.
  const rows = useMemo(() => {
    const withTimes = timesheets.map((timesheet) => ({
      ...timesheet,
      name: fullNameOf(people[timesheet.employeeId]),
      time: workingTimeOf(timesheet, timeZone, now),
    }));
    return sortTimesheets(withTimes, { sortBy, sortOrder });
  }, [timesheets, people, timeZone, now, sortBy, sortOrder]);
  return <TimesheetTable rows={rows} people={people} />;
}

/** Opening the page marks it as seen, so it is no longer announced as new. */
function useSeen() {
  const isNew = useSelector(providerSelectors.getGenericFeatureAnnouncements)?.includes(
    TEAM_ANNOUNCEMENTS.TIMESHEETS,
  );
  // The announcements may arrive after the first render. The effect then runs again because isNew
  // has changed, and does nothing as long as it isn't true.
  useEffect(() => {
    if (isNew) void markAnnouncementAsSeen(TEAM_ANNOUNCEMENTS.TIMESHEETS);
  }, [isNew]);
}

function TimesheetList() {
  useSeen();
  const { manageTimesheetsSettings } = usePermissions();
  const { filterValues, hasEffectiveFilters } = useTimesheetListFilters();
  const { members } = useTimesheetMembers();
  const { dateFrom: from, dateTo: to } = useDateRange(filterValues);
  const { employeeId } = filterValues;
  // Without a start date there is no question to ask. An empty employeeId is left out rather than
  // sent, which asks for everybody's timesheets.
  const question = from ? { from, to, ...(employeeId && { employeeId }) } : undefined;
  const { data: timesheets, error, reload, retry } = useTimesheets(question);

  // The order of these checks matters. Rows come first, so a failed reload leaves the old list in
  // place with a notice above it, and an error takes over the content only if there are no rows.
  // Without an error, missing data means that it is still loading.
  function content() {
    if (timesheets?.length) return <Rows timesheets={timesheets} />;
    if (error) return <LoadFailure error={error} onRetry={retry} />;
    if (!timesheets)
      return (
        <div className={waitingRows} aria-busy>
          {Array.from({ length: 8 }, (_row, index) => (
            <Skeleton key={index} height={56} />
          ))}
        </div>
      );
    // From here on the list has loaded and is empty. Having no members is checked before the
    // filters, because other filters wouldn't help then. Only the last state is given the action
    // to add a timesheet.
    if (!members.length) return <NoTimesheetMembersYet />;
    return hasEffectiveFilters(['employeeId']) ? (
      <TimesheetListEmptyState variant="noResults" />
    ) : (
      <TimesheetListEmptyState variant="noTimesheets" onAction={add} />
    );
  }

  // The modal's route is there even if the button isn't, so the modal has its own message for a
  // team without suitable members. It starts with the person chosen in the filter.
  return (
    <PageFrame>
      <PageHead title={__('Timesheets')} titleQaType="timesheet-list-title" total={timesheets?.length}>
        {manageTimesheetsSettings && (
          <ExportOptionsDropdown
            actions={[
              {
                key: 'settings',
                qaType: 'timesheets-settings',
                label: __('Timesheets settings'),
                icon: GearIcon,
                onAction: openSettings,
              },
            ]}
          />
        )}
        {members.length > 0 && (
          <HeadButton qaType="add-timesheet" onAction={add}>
            {__('Add timesheet')}
          </HeadButton>
        )}
      </PageHead>
      <FilterBar />
      {Boolean(error && timesheets) && <ReloadFailure onRetry={reload} />}
      {content()}
      <AddTimesheetModal.Route chosenId={employeeId} onSaved={reload} />
    </PageFrame>
  );
}

/**
 * The provider has to be outside TimesheetList, which reads the filters itself, as do the toolbar,
 * the rows and the table below it.
 */
export default function TimesheetsPage() {
  return (
    <TimesheetListFiltersProvider>
      <TimesheetList />
    </TimesheetListFiltersProvider>
  );
}
