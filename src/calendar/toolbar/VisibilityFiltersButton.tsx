/*
 * Renders the toolbar button that opens the visibility filters drawer, or closes it if it is open.
 * The button looks pressed while filters are applied, whether or not the drawer is open. To close
 * the drawer it calls `drawerOnClose`, which the drawer's form puts in the shared store for as
 * long as it is mounted.
 */
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { visibilityFiltersStore } from '#src/calendar/state/visibilityFiltersStore.ts';
import { __ } from '#src/calendar/texts.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { FiltersIcon } from '#src/design-icons/FiltersIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';

const { VISIBILITY_FILTERS_DRAWER } = CALENDAR_PATHS;

export function VisibilityFiltersButton() {
  // Reduced to a boolean, so going from two filters to three gives the same value.
  const isFiltered = visibilityFiltersStore(() => visibilityFiltersStore.getNumberOfFiltersApplied() > 0);
  const closeDrawer = visibilityFiltersStore(({ drawerOnClose }) => drawerOnClose);

  function toggle() {
    // A closing drawer stays in the page until it has slid out.
    if (closeDrawer && window.location.pathname.includes(VISIBILITY_FILTERS_DRAWER)) closeDrawer();
    else navigateTo(drawerUrl(VISIBILITY_FILTERS_DRAWER, {}));
  }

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
      onAction={toggle}
    >
      {__('Visibility Filters')}
    </Button>
  );
}
