// The tabs of "Add to cart". A tab without an entry here is not offered.
import type { ComponentType, ReactNode } from 'react';
import type { CheckoutTabId } from '#src/checkout/shared/checkoutPaths.ts';
import { __ } from '#src/checkout/texts.ts';
import { AppointmentsTab } from './AppointmentsTab.tsx';
import type { Found } from './Found.ts';
import { useFoundProducts } from './products.ts';
import { ProductsTab, ProductTiles } from './ProductsTab.tsx';
import type { ItemSearch } from './searchStates.tsx';
import { ServicesTab, ServiceTiles } from './ServicesTab.tsx';
import { useFoundServices } from './useFoundServices.ts';

/** What the search finds, by kind. */
export const useFoundItems = (text: string) => ({
  services: useFoundServices(text),
  products: useFoundProducts(text ? { search: text } : null),
});
export type FoundItems = ReturnType<typeof useFoundItems>;

interface ItemTab {
  label: () => string;
  /** The tab outside a search. */
  View: ComponentType<{ search: ItemSearch } & FoundItems>;
  /** Its part in a search: what was found, and the tiles of the first `most` or of all. */
  results?: (found: FoundItems, most?: number) => Found<unknown> & { tiles: ReactNode };
  /** The search field is its own, and says this. */
  ownSearch?: () => string;
}

export const ITEM_TABS: Partial<Record<CheckoutTabId, ItemTab>> = {
  appointments: {
    label: () => __('Appointments'),
    View: AppointmentsTab,
    ownSearch: () => __('Search appointments by client'),
  },
  services: {
    label: () => __('Services'),
    View: ServicesTab,
    results: ({ services }, most) => ({
      ...services,
      tiles: <ServiceTiles items={services.items.slice(0, most)} />,
    }),
  },
  products: {
    label: () => __('Products'),
    View: ProductsTab,
    results: ({ products }, most) => ({
      ...products,
      tiles: (
        <ProductTiles items={products.items.slice(0, most)} loadMore={most ? undefined : products.loadMore} />
      ),
    }),
  },
};

export const ITEM_TAB_IDS = Object.keys(ITEM_TABS) as CheckoutTabId[];
export const SEARCH_ITEM_TABS: CheckoutTabId[] = [
  'all',
  ...ITEM_TAB_IDS.filter((id) => ITEM_TABS[id]?.results),
];

export function resolveSelectedItemTab({
  isSearch,
  selectedTab,
}: {
  isSearch: boolean;
  selectedTab?: CheckoutTabId;
}) {
  if (isSearch) return SEARCH_ITEM_TABS.find((id) => id === selectedTab) ?? 'all';
  return (
    ITEM_TAB_IDS.find((id) => id === selectedTab) ?? (ITEM_TABS['quick-sale'] ? 'quick-sale' : 'services')
  );
}
