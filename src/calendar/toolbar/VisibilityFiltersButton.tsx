import { CALENDAR_PATHS } from '#src/core/paths/calendarPaths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { FiltersIcon } from '#src/design-icons/FiltersIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { visibilityFiltersStore } from '#src/calendar/state/visibilityFiltersStore.ts';
import { __ } from '#src/calendar/texts.ts';

const { VISIBILITY_FILTERS_DRAWER } = CALENDAR_PATHS;

export function VisibilityFiltersButton() {
  const isFiltered = visibilityFiltersStore(() => visibilityFiltersStore.getNumberOfFiltersApplied() > 0);
  const closeDrawer = visibilityFiltersStore(({ drawerOnClose }) => drawerOnClose);
  if (!moduleRegistry.hasRoute(VISIBILITY_FILTERS_DRAWER)) return null;
  return (
    <Button
      variant="tertiary"
      selectedVariant="accentFilled"
      qaType="visibility-filters-button"
      title={__('Filters')}
      icon={FiltersIcon}
      isLabelHidden
      isSelected={isFiltered}
      aria-pressed={isFiltered}
      onAction={() => (closeDrawer ? closeDrawer() : navigateTo(drawerUrl(VISIBILITY_FILTERS_DRAWER, {})))}
    >
      {__('Visibility Filters')}
    </Button>
  );
}
