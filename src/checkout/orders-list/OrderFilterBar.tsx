/*
 * Draws the toolbar of the draft sales list together with its filter drawer. The shared controls
 * are tied to the list's filters through one binding, while the sections in the drawer get the
 * current values and a setter from the drawer itself. The same option lists feed the drawer's
 * choices and the labels of the active filter chips, so both name a filter alike.
 */
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { __ } from '#src/checkout/texts.ts';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { MapPinIcon } from '#src/design-icons/MapPinIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { DateRangeFilter } from '#src/shared-ui/date-range-filter/DateRangeFilter.tsx';
import { FiltersAccordionItem } from '#src/shared-ui/filters-drawer/FiltersAccordionItem.tsx';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { ActiveFilterChips, type ChipValue } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSortDropdown } from '#src/shared-ui/list-toolbar/FilterSortDropdown.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { LocationChecklist } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { teamNameOf } from '#src/core/entities/Location.ts';
import {
  FILTER_KEYS,
  type FilterValues,
  itemTypeOptions,
  sortOptions,
  useOrderListFilters,
} from './orderListFilters.tsx';

/**
 * The hook itself is passed, not its result, so that the shared controls can be tied to this
 * list's filters.
 */
const binding = { useFiltersContext: useOrderListFilters };

interface SomeOfProps {
  label: string;
  icon: DesignIconComponent;
  options: readonly { value: string; label: string }[];
  /**
   * Holds option values, not labels. The parent owns the selection; SomeOf keeps no state.
   */
  chosen: readonly string[];
  /**
   * Receives the whole new selection, not just the option that was pressed. Its result is ignored.
   */
  onChange: (chosen: string[]) => unknown;
  isFirstElement?: boolean;
}

/**
 * Pressing an option toggles it in a new array and leaves the given one untouched: with "product"
 * and "package" chosen, pressing "package" reports just "product", and pressing "service" reports
 * all three, the new one last. Clearing reports an empty array. The props not picked out here go
 * to the accordion item unchanged.
 */
const SomeOf = ({ options, chosen, onChange, ...row }: SomeOfProps) => (
  <FiltersAccordionItem {...row} badgeContent={chosen.length} onClearAction={() => void onChange([])}>
    <Menu>
      {options.map(({ value, label }) => (
        <Menu.Item
          key={value}
          size="l"
          label={label}
          isSelected={chosen.includes(value)}
          onAction={() =>
            void onChange(chosen.includes(value) ? chosen.filter((one) => one !== value) : [...chosen, value])
          }
        />
      ))}
    </Menu>
  </FiltersAccordionItem>
);

/**
 * The locations section needs more than one reachable location, since a single one leaves nothing
 * to choose. The canceled filter is a boolean drawn as a checklist with one option: true is shown
 * as "canceled" being chosen, and a selection is stored as true when it is not empty.
 */
export function OrderFilterBar() {
  const isMobile = useIsMobile();
  const locations = useReachableLocations();
  // The keys must match the filter names, because getLabel indexes this object with the key of a
  // chip.
  const options = {
    locationId: locations.map((place) => ({ value: place.id, label: teamNameOf(place) })),
    saleItemType: itemTypeOptions(),
  };
  const withCanceled = __('Include canceled sales');

  // Gives a chip its text. A value without a matching option, such as the id of a location that is
  // not reachable, is shown as it is.
  function getLabel(key: string, value: ChipValue) {
    // The canceled switch is the one key of FILTER_KEYS without an option list. Returning here
    // also narrows the key's type, which the lookup below needs.
    if (key !== 'locationId' && key !== 'saleItemType') return withCanceled;
    return options[key].find((option) => option.value === String(value))?.label ?? String(value);
  }

  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch {...binding} searchKey="search" placeholder={__('Client, item or sale number')} />
            <DateRangeFilter {...binding} />
            <FiltersButton {...binding} keys={FILTER_KEYS} />
            {/* On a desktop the table's head sorts. */}
            {isMobile && <FilterSortDropdown {...binding} filters={sortOptions()} />}
          </>
        }
      >
        <ActiveFilterChips {...binding} keys={FILTER_KEYS} getLabel={getLabel} />
      </ListToolbar>
      <FiltersDrawer.Route<FilterValues> {...binding} keys={FILTER_KEYS}>
        {({ values, setFieldValue }) => (
          <FiltersDrawer.Section>
            <SomeOf
              isFirstElement
              label={__('Item type')}
              icon={TagIcon}
              options={options.saleItemType}
              chosen={values.saleItemType}
              onChange={(chosen) => setFieldValue('saleItemType', chosen)}
            />
            {locations.length > 1 && (
              <FiltersAccordionItem
                label={__('Locations')}
                icon={MapPinIcon}
                badgeContent={values.locationId.length}
                onClearAction={() => void setFieldValue('locationId', [])}
              >
                <LocationChecklist
                  label={__('Locations')}
                  isLabelHidden
                  locations={locations}
                  value={values.locationId}
                  onChange={(chosen) => void setFieldValue('locationId', chosen)}
                />
              </FiltersAccordionItem>
            )}
            <SomeOf
              label={__('Status')}
              icon={EyeIcon}
              options={[{ value: 'canceled', label: withCanceled }]}
              chosen={values.draftSaleDisplayCancelledStatus ? ['canceled'] : []}
              onChange={(chosen) => setFieldValue('draftSaleDisplayCancelledStatus', chosen.length > 0)}
            />
          </FiltersDrawer.Section>
        )}
      </FiltersDrawer.Route>
    </>
  );
}
