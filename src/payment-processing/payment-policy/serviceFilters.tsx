/*
 * Holds the filters of the service list, the tabs that jump between its groups, and the message
 * for an empty list. The tabs keep no state: a provider above them supplies the selected key and
 * does the scrolling.
 */
import { createContext, use } from 'react';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';

/**
 * The cast is needed because a bare empty array would be typed as one that can hold nothing.
 */
export const DEFAULT_SERVICE_FILTERS = { searchTerm: '', categories: [] as string[] };
export const serviceSettingsFilters = createFiltersContext<typeof DEFAULT_SERVICE_FILTERS>();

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
  // Keys are positions among the named groups only, and the provider's tabIndex has to count the
  // same way. With groups "", "Hair" and "Nails", Hair has the key "0".
  const named = groups.filter(({ name }) => name);
  // Tabs are of no use with fewer than two groups to jump between, and they give way once
  // categories are filtered. The hooks stand above this return because React needs them called on
  // every render.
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
