/*
 * Shows the controls that filter the insights drawer. They keep no state of their own: values come
 * from `useInsightsFilters`, and each change goes out through `writeInsightsFilters` with just the
 * field it concerns. InsightsDashboard.tsx reads the same filters for its query, so the two
 * components need no props between them.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useProductAnalytics } from '#src/core/analytics/useProductAnalytics.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { OptionsPicker } from '#src/reports/advanced-filters/OptionsPicker.tsx';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { __ } from '#src/reports/texts.ts';
import { PERFORMANCE_PERIOD_KEYS, type PerformancePeriodKey } from '#src/reports/wire.ts';
import { PERFORMANCE_PERIOD_LABELS, useInsightsFilters, writeInsightsFilters } from './insightsFilters.ts';

const controls = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });
/**
 * Also the start of each item's `qaType`, which ends with the period's key.
 */
const PERIOD_CONTROL = 'performance-insights-drawer-period-control';

function PerformancePeriodControl() {
  const { selectedDatePeriod } = useInsightsFilters();
  const { ampli, getBaseEventProps } = useProductAnalytics();
  // The event takes `from_view` from the current render, so it names the period that was selected
  // before the change. Without `ampli` the event is skipped, but the filter is still written.
  function choose(key: PerformancePeriodKey) {
    ampli?.performanceDrawerViewChanged({
      ...getBaseEventProps(),
      from_view: selectedDatePeriod,
      to_view: key,
    });
    writeInsightsFilters({ selectedDatePeriod: key });
  }
  return (
    // Not spread evenly: a longer word, like “Aujourd’hui”, needs more room than the others.
    <SegmentedControl aria-label={__('Period')} fixedWidth="100%" qaType={PERIOD_CONTROL}>
      {PERFORMANCE_PERIOD_KEYS.map((key) => (
        <SegmentedControl.Item
          key={key}
          qaType={`${PERIOD_CONTROL}-${key}`}
          label={PERFORMANCE_PERIOD_LABELS[key]()}
          isSelected={key === selectedDatePeriod}
          onAction={() => choose(key)}
        />
      ))}
    </SegmentedControl>
  );
}

/** Chooses the days, the locations and the team members. */
export function InsightsControls() {
  const { selectedLocationIds, isUseCurrentEmployee } = useInsightsFilters();
  // With one location or none there is nothing to choose, so the picker is left out.
  const locations = useReachableLocations();
  // Without this permission the switch is not shown. Hiding it leaves the stored
  // `isUseCurrentEmployee` as it is.
  const { canSeeAllEmployeesData } = usePermissions();
  return (
    <div className={controls}>
      <PerformancePeriodControl />
      {locations.length > 1 && (
        <OptionsPicker
          label={__('Locations')}
          isLabelHidden
          placeholder={__('All locations')}
          entityType="LOCATION"
          options={locations.map((location) => ({ id: location.id, title: teamNameOf(location) }))}
          selected={selectedLocationIds}
          onChange={(ids) => writeInsightsFilters({ selectedLocationIds: ids })}
        />
      )}
      {canSeeAllEmployeesData && (
        <Switch
          label={__('Only my own data')}
          isSelected={isUseCurrentEmployee}
          onChange={({ target }) => writeInsightsFilters({ isUseCurrentEmployee: target.checked })}
        />
      )}
    </div>
  );
}
