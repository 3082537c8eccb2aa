import { createContext, use, useState } from 'react';
import { ChoiceListCheckbox } from '#src/design-system/choices/ChoiceListCheckbox.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

const FIRST_CATEGORIES = 8;

export const DEFAULT_SERVICE_FILTERS = { searchTerm: '', categories: [] as string[] };
export const serviceSettingsFilters = createFiltersContext<typeof DEFAULT_SERVICE_FILTERS>();

export function ServiceCategoriesFilter({
  categories,
}: {
  categories: readonly { name: string; value: string }[];
}) {
  const { values, setFieldValue } = FormBinding.useFormContext<{ categories: string[] }>();
  const [isWhole, setWhole] = useState(false);
  const choose = (chosen: readonly string[]) => void setFieldValue('categories', chosen);
  const isAll = categories.length > 0 && values.categories.length === categories.length;
  return (
    <FiltersDrawer.Section>
      <ChoiceListCheckbox label={__('Categories')} value={values.categories} onChange={choose}>
        <Checkbox
          label={__('Select all categories')}
          isChecked={isAll}
          isIndeterminate={!isAll && values.categories.length > 0}
          onChange={() => choose(isAll ? [] : categories.map(({ value }) => value))}
        />
        {categories.slice(0, isWhole ? undefined : FIRST_CATEGORIES).map(({ name, value }) => (
          <ChoiceListCheckbox.Item key={value} value={value} label={name} />
        ))}
      </ChoiceListCheckbox>
      {categories.length > FIRST_CATEGORIES && (
        <Link
          text={isWhole ? __('Show less') : __('Show all categories')}
          onAction={() => setWhole(!isWhole)}
        />
      )}
    </FiltersDrawer.Section>
  );
}

interface TabsState {
  tabIndex: string;
  handleScroll: (key: string) => void;
}

export const TabsContext = createContext<TabsState | null>(null);

function useTabs(): TabsState {
  const tabs = use(TabsContext);
  if (!tabs) throw new Error('Components should be inside TabsContext.Provider');
  return tabs;
}

export function ServiceGroupTabs({ groups }: { groups: readonly { name: string }[] }) {
  const { tabIndex, handleScroll } = useTabs();
  const { categories } = serviceSettingsFilters.useContext().filterValues;
  const named = groups.filter(({ name }) => name);
  if (categories.length > 0 || named.length < 2) return null;
  return (
    <TabRail
      variant="pill"
      renderPanel="none"
      aria-label={__('Categories')}
      selectedKey={tabIndex}
      onSelectionChange={(key) => handleScroll(String(key))}
    >
      {named.map(({ name }, place) => (
        <TabRail.Tab key={String(place)} title={name} />
      ))}
    </TabRail>
  );
}

export const NoServicesEmptyState = () => (
  <EmptyState
    about="notFound"
    isWhole
    header={__('No services to show')}
    description={__('Try adjusting your search criteria')}
  />
);
