/*
 * Puts the roster page together from the data of useRoster: header, toolbar, table, notices and
 * the modals that can be opened from them. The same roster object goes to the header and the
 * toolbar, so they act on the view that the table shows. The table reports whether it is scrolled,
 * and the page uses this to shorten the header's button and to hide the banner on a phone. It also
 * keeps the day current and reports the visit to analytics.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { ClosedPeriodModal } from '#src/calendar/scheduling-settings/ClosedPeriodModal.tsx';
import { linkIfPage } from '#src/calendar/shifts/shiftNotes.tsx';
import { useRosterRights } from '#src/calendar/shifts/useRosterRights.ts';
import { __, html__ } from '#src/calendar/texts.ts';
import { calendarClock, startClock } from '#src/calendar/timeline/calendarClock.ts';
import { useProductAnalytics } from '#src/core/analytics/useProductAnalytics.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { locationOpeningHoursEditPath } from '#src/settings/paths.ts';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { AssignTeamModal } from './AssignTeamModal.tsx';
import { RosterHeader } from './RosterHeader.tsx';
import { RosterTable } from './RosterTable.tsx';
import { RosterToolbar } from './RosterToolbar.tsx';
import { useRoster } from './useRoster.ts';

/**
 * As a size container, this is what the page's 980px query measures: the width the roster really
 * gets, not the window's. A minHeight of 0 lets it shrink inside a flex parent, so that it scrolls
 * instead of growing.
 */
const frame = css({
  flex: '1',
  display: 'flex',
  flexDirection: 'column',
  minHeight: '0',
  overflowY: 'auto',
  containerType: 'inline-size',
});
/**
 * With flex 1 and minHeight 0 the page is as high as the frame, and the table has to scroll inside
 * it. Flex none lets it grow to its full content, and the frame scrolls.
 */
const page = css({
  flex: '1',
  display: 'flex',
  flexDirection: 'column',
  gap: '150',
  minWidth: '0',
  minHeight: '0',
  padding: '150',
  tablet: { gap: '250', paddingBlock: '300', paddingInline: '400' },
  // Where all days fit beside each other, the page scrolls instead of the table.
  '@container (min-width: 980px)': { flex: 'none' },
});

/**
 * The other children keep the default order of 0, so this one is shown last wherever it stands in
 * the markup.
 */
const below = css({ order: 1 });

function useScheduledShiftsPageViewed() {
  const { ampli, getBaseEventProps } = useProductAnalytics();
  const { manageAllBlockedTimes, manageOwnBlockedTimes, employees } = usePermissions();
  const { level } = useRosterRights();
  const locations = useSelector(locationSelectors.getExistingLocationList);
  // An effect event sees the rights and locations of the latest render, so they needn't be
  // dependencies of the effect below.
  const report = useEffectEvent(() =>
    ampli?.scheduledShiftsPageViewed({
      ...getBaseEventProps(),
      blocked_time_permission_level: manageAllBlockedTimes
        ? 'manage_all'
        : manageOwnBlockedTimes
          ? 'manage_own'
          : 'none',
      employees_permission_level: employees ? 'manage_all' : 'none',
      locations_count: String(locations.length),
      roster_permission_level: level,
    }),
  );
  const isReady = ampli !== undefined;
  // Analytics may become available after the first render, so the report waits for it. Later
  // changes of rights or locations don't send it again.
  useEffect(() => {
    if (isReady) report();
  }, [isReady]);
}

function RosterInfoBanner({ locationId }: { locationId: string }) {
  const path = locationOpeningHoursEditPath(locationId);
  const { businessSettings } = usePermissions();
  // The link needs the right to business settings and a registered page at that path; otherwise
  // the same text is shown without the sentence about the link.
  const description =
    businessSettings && moduleRegistry.hasPage(path)
      ? html__(
          'The team roster shows your availability for bookings and is not linked to your business standard opening hours. To set your standard opening hours, <a>click here.</a>',
          {},
          linkIfPage(path),
        )
      : __(
          'The team roster shows your availability for bookings and is not linked to your business standard opening hours.',
        );
  return <Callout variant="accent" description={description} />;
}

export default function RosterPage() {
  // If left open over the weekend, the roster shows the new week on Monday.
  useEffect(startClock, []);
  // The result isn't used. The call subscribes the page to the day, so that it renders again and
  // useRoster runs anew when today changes.
  calendarClock(({ today }) => today);
  const roster = useRoster();
  // Rows and error are independent. Neither gives the skeleton, an error without rows takes the
  // place of the table, and an error with rows is shown above the rows that were loaded before.
  const { variant, dates, rows, location, error, retry } = roster;
  const { employees, closedDays } = usePermissions();
  const [isScrolled, setScrolled] = useState(false);
  const isMobile = useIsMobile();
  useScheduledShiftsPageViewed();

  // Falsy unless the person may manage employees and a location's team is shown, in which case the
  // empty state gets a button for the modal.
  const assign = employees &&
    variant === 'location' &&
    location && { text: __('Assign team members'), onAction: () => AssignTeamModal.navigateTo() };
  // The modal routes are mounted under the same rights as the buttons leading to them.
  // AssignTeamModal also needs the location, as it is passed on to the form.
  return (
    <div className={frame}>
      <div className={page}>
        <RosterHeader roster={roster} isScrolled={isScrolled} />
        <RosterToolbar roster={roster} />
        {!rows && !error && <SettingsPageSkeleton variant="list" itemsCount={6} />}
        {!rows && Boolean(error) && <LoadFailure error={error} onRetry={retry} />}
        {rows && Boolean(error) && <ReloadFailure onRetry={retry} />}
        {rows?.length === 0 && (
          <EmptyState
            about="people"
            header={__('No shifts to show')}
            description={__('Team members will appear here once they’re assigned to a location.')}
            action={assign}
          />
        )}
        {/* Tab must reach this before it scrolls the table, which would hide it on a phone. */}
        {location && !(isMobile && isScrolled) && (
          <div className={below}>
            <RosterInfoBanner locationId={location.id} />
          </div>
        )}
        {rows && rows.length > 0 && (
          <RosterTable variant={variant} dates={dates} rows={rows} onScrolled={setScrolled} />
        )}
        {employees && location && <AssignTeamModal.Route location={location} />}
        {closedDays && <ClosedPeriodModal.Route />}
      </div>
    </div>
  );
}
