/*
 * Draws the toolbar above the package list and the drawer with its further filters. Everything
 * works on the shared filter context from usePackageFilters: search, category and view sit in the
 * toolbar, while status, online sale, commission and price are set in the drawer.
 * PACKAGE_FILTER_KEYS is handed to both the chips and the drawer, so the two deal with the same
 * set of filters.
 */
import { __ } from '#src/catalog/texts.ts';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { useSelector } from 'react-redux';
import type { PackageCategory } from '#src/catalog/packages/packageCategories.ts';
import { MoneyField } from '#src/catalog/section-form/formParts.tsx';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { FiltersButton } from '#src/shared-ui/filters-drawer/FiltersButton.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { ActiveFilterChips } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import type { FieldName } from '#src/shared-ui/forms/fieldNames.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import {
  ALL_CATEGORIES,
  countActivePackageFilters,
  getPackageFilterChipLabel,
  PACKAGE_FILTER_KEYS,
  type PackageFilters,
  usePackageFilters,
} from './packageFilters.ts';
import { PACKAGES_VIEW_MODES } from './packageOrder.ts';

/**
 * Binds the form fields to PackageFilters, so that a misspelt field name fails type checking.
 */
const Fields = FormBinding.of<PackageFilters>();

/**
 * A group of checkboxes for one filter. The option labels come from the same function as the
 * chips, so a choice reads the same in the drawer and in the toolbar.
 */
const ChoiceFilter = ({
  name,
  label,
  values = ['enabled', 'disabled'],
}: {
  name: FieldName<PackageFilters>;
  label: string;
  /**
   * The default suits filters that are either on or off. Status passes its own pair of values
   * instead.
   */
  values?: string[];
}) => (
  <Fields.CheckboxMultipleField
    name={name}
    label={label}
    options={values.map((value) => ({ value, label: getPackageFilterChipLabel(name, value) }))}
  />
);

/**
 * Checks the price range only when both ends are filled in, so a range may stay open on either
 * side. The values are compared as numbers, because as text "100" sorts before "90". A minimum of
 * 100 with a maximum of 90 puts the error on the maximum field; equal prices pass.
 */
const validate = ({ priceMin, priceMax }: PackageFilters) =>
  priceMin && priceMax && Number(priceMin) > Number(priceMax)
    ? { priceMax: __('Can’t be below the minimum') }
    : undefined;

/**
 * The categories can be undefined while the list is loading. The default then leaves "All
 * categories" as the sole option instead of failing on the spread.
 */
export function PackagesFilterBar({ categories = [] }: { categories?: readonly PackageCategory[] }) {
  // The category and view selects write to these filters as soon as they change, without passing
  // through the drawer or its validation.
  const { filterValues, setFilters } = usePackageFilters();
  // Needed for the chip labels, where a price is shown without a field around it. The checkbox
  // labels in the drawer are made without a currency.
  const currencyCode = useSelector(providerSelectors.getCurrencyCode);
  // ALL_CATEGORIES is a real option value and not an empty selection, so choosing it stores that
  // value as the category filter. The drawer is a route of its own next to the toolbar and gets
  // its open state from the address.
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch
              useFiltersContext={usePackageFilters}
              searchKey="search"
              placeholder={__('Search by package name')}
            />
            <FiltersButton
              useFiltersContext={usePackageFilters}
              count={countActivePackageFilters(filterValues)}
            />
            <FilterSelect
              label={__('Category')}
              value={filterValues.categoryId}
              onChange={({ target }) => setFilters({ categoryId: target.value })}
            >
              {[{ id: ALL_CATEGORIES, name: __('All categories') }, ...categories].map(({ id, name }) => (
                <Select.Option key={id} value={id}>
                  {name}
                </Select.Option>
              ))}
            </FilterSelect>
          </>
        }
        suffix={
          <FilterSelect
            label={__('Show')}
            value={filterValues.view}
            onChange={({ target }) => setFilters({ view: target.value })}
          >
            <Select.Option value={PACKAGES_VIEW_MODES.CATEGORIES_AND_PACKAGES}>
              {__('Categories and packages')}
            </Select.Option>
            <Select.Option value={PACKAGES_VIEW_MODES.CATEGORIES_ONLY}>{__('Categories only')}</Select.Option>
          </FilterSelect>
        }
      >
        <ActiveFilterChips
          useFiltersContext={usePackageFilters}
          keys={PACKAGE_FILTER_KEYS}
          getLabel={(key, value) => getPackageFilterChipLabel(key, value, currencyCode)}
        />
      </ListToolbar>
      <FiltersDrawer.Route<PackageFilters>
        useFiltersContext={usePackageFilters}
        keys={PACKAGE_FILTER_KEYS}
        validate={validate}
      >
        <FiltersDrawer.Section>
          <Flex direction="vertical" gap="300">
            <ChoiceFilter name="status" label={__('Status')} values={['active', 'archived']} />
            <ChoiceFilter name="availableOnline" label={__('Online sale')} />
            <ChoiceFilter name="commissionOnSale" label={__('Commission')} />
            <FormStructure.Row splitEqually direction="row">
              <MoneyField<PackageFilters> name="priceMin" label={__('Min price')} />
              <MoneyField<PackageFilters> name="priceMax" label={__('Max price')} />
            </FormStructure.Row>
          </Flex>
        </FiltersDrawer.Section>
      </FiltersDrawer.Route>
    </>
  );
}
