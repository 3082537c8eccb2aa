/*
 * Renders the settings page that lists closed periods and leads to adding, editing and deleting
 * them. A flag picks the source of the list: the calendar's fetch store through
 * useSettingsClosedPeriods, or the tables that readAllClosedDates fills and closedDateSelectors
 * reads. Both branches end in the same list component, which expects each period to hold its
 * locations as plain ids. That component sorts the periods, works out which of them the viewer may
 * change, and passes edits to the modal route and deletions to confirmClosedPeriodDeletion.
 */
import { useSelector } from 'react-redux';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { forgetWorkingTime } from '#src/calendar/data/workingTimeChanges.ts';
import { useDayOrToday } from '#src/calendar/shifts/dayAndTimeFields.tsx';
import { __ } from '#src/calendar/texts.ts';
import { formatDateRange } from '#src/core/dates/formatRange.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { type ClosedDate } from './ClosedDate.ts';
import { closedDateSelectors } from './closedDateSelectors.ts';
import { ClosedPeriodModal } from './ClosedPeriodModal.tsx';
import {
  confirmClosedPeriodDeletion,
  readAllClosedDates,
  useSettingsClosedPeriods,
} from './closedPeriods.ts';

export default function ClosedPeriodsSettings() {
  const { closedPeriods, loading, error, isFetcherOn } = useSettingsClosedPeriods();
  // The hook reports loading as false while its flag is off, so the flag has to be checked before
  // loading. Otherwise the page would show a list that the hook never asked for.
  if (!isFetcherOn) return <FromTables />;
  if (loading) return <SettingsPageSkeleton.Page />;
  return error ? (
    <SettingsErrorPlaceholder onRetry={forgetWorkingTime} />
  ) : (
    <ClosedPeriods periods={closedPeriods} />
  );
}

/**
 * This is a component of its own so that its load on mount runs only when the flag is off.
 */
function FromTables() {
  const { loading, error, retry } = useLoadOnMount(readAllClosedDates);
  // The selector replaces location ids with whole location records. This turns them back into ids,
  // because ClosedPeriods tests them with includes(id), which would never match a record.
  const periods = useSelector(closedDateSelectors.getClosedDateList).map((period) => ({
    ...period,
    locations: period.locations.map(({ id }) => id),
  }));
  if (loading) return <SettingsPageSkeleton.Page />;
  return error ? <SettingsErrorPlaceholder onRetry={retry} /> : <ClosedPeriods periods={periods} />;
}

function ClosedPeriods({ periods }: { periods: readonly ClosedDate[] }) {
  // Dates are compared as text. If today is 2030-05-10, a period that ended on 2030-05-09 counts
  // as 1 in the sort below and goes to the end, while one that ends today counts as 0 and stays
  // among the current ones. Within both groups the earlier start comes first.
  const today = useDayOrToday();
  const locations = useSelector(locationSelectors.getLocationList);
  // With locations A and B, a period for both can't be changed by someone who reaches only A, but
  // a period for A alone can. Deleted locations are passed over, so they don't lock a period that
  // still lists them.
  const reachable = useReachableLocations();
  /** Only those who can open all its locations change a period. */
  const isChangeable = (period: ClosedDate) =>
    locations.every(
      ({ id, deletedAt }) =>
        deletedAt ||
        (!period.allLocations && !period.locations.includes(id)) ||
        reachable.some((location) => location.id === id),
    );
  // Names follow the order of the location list, not that of the period's ids, and ids without a
  // location there are left out. If no name remains, the empty text is filtered out of the
  // description, so no stray dot appears.
  const placesOf = (period: ClosedDate) =>
    period.allLocations
      ? __('All locations')
      : locations
          .filter(({ id }) => period.locations.includes(id))
          .map(teamNameOf)
          .join(comma());
  // Past closed periods come last.
  const sorted = periods.toSorted(
    (a, b) => Number(a.end < today) - Number(b.end < today) || a.start.localeCompare(b.start),
  );
  // The modal route takes a single parameter with two uses: a day when a period is added and a
  // period's id when one is edited. Leaving onEdit and onDelete undefined is how a row is marked
  // as not changeable.
  return (
    <SettingsSubpage
      title={__('Closed periods')}
      description={__('Days when your business or some of its locations are closed')}
      actions={<SettingsSubpage.AddButton onAction={() => ClosedPeriodModal.navigateTo([today])} />}
    >
      {sorted.length ? (
        <SettingsList label={__('Closed periods')}>
          {sorted.map((period) => (
            <SettingsList.Item
              key={period.id}
              title={formatDateRange(period.start, period.end)}
              description={[period.description, placesOf(period)].filter(Boolean).join(DotCharacter)}
              onEdit={isChangeable(period) ? () => ClosedPeriodModal.navigateTo([period.id]) : undefined}
              onDelete={isChangeable(period) ? () => confirmClosedPeriodDeletion(period.id) : undefined}
            />
          ))}
        </SettingsList>
      ) : (
        <SettingsEmptyStateCard
          about="calendar"
          header={__('No closed periods')}
          description={__('Add holidays and other days when no one works.')}
          action={{ text: __('Add'), onAction: () => ClosedPeriodModal.navigateTo([today]) }}
        />
      )}
      <ClosedPeriodModal.Route />
    </SettingsSubpage>
  );
}
