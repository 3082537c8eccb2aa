// The tabs of "Add to cart". A tab without an entry here is not offered.
import type { ComponentType, ReactNode } from 'react';
import { GiftCardsTab, GiftCardTiles } from '#src/checkout/prepaid-items/GiftCardsTab.tsx';
import { MembershipsTab, MembershipTileList } from '#src/checkout/prepaid-items/MembershipsTab.tsx';
import { PackagesTab, PackageTileList } from '#src/checkout/prepaid-items/PackagesTab.tsx';
import {
  useFoundGiftCards,
  useFoundMemberships,
  useFoundPackages,
} from '#src/checkout/prepaid-items/prepaidOffers.ts';
import { VouchersTab } from '#src/checkout/prepaid-items/VouchersTab.tsx';
import { useFoundQuickSaleItems } from '#src/checkout/quick-sale/quickSaleStore.ts';
import { QuickSaleTab, QuickSaleTiles } from '#src/checkout/quick-sale/QuickSaleTab.tsx';
import type { CheckoutTabId } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import { useUnsoldKind } from '#src/core/flags/useFlag.ts';
import { AppointmentsTab } from './AppointmentsTab.tsx';
import type { Found } from './Found.ts';
import { useFoundProducts } from './products.ts';
import { ProductsTab, ProductTiles } from './ProductsTab.tsx';
import type { ItemSearch } from './searchStates.tsx';
import { ServicesTab, ServiceTiles } from './ServicesTab.tsx';
import { useFoundServices } from './useFoundServices.ts';

/** The search results by kind. A kind is loaded once its tab is open or a search includes it. */
export function useFoundItems(search: ItemSearch, tab: CheckoutTabId, tabIds: readonly CheckoutTabId[]) {
  const { text } = search;
  // Without a search text only the open tab counts; with one, every offered kind does. On the
  // packages tab with an empty field, packages are needed, but memberships and gift cards are not.
  const isNeeded = (id: CheckoutTabId) => tab === id || (Boolean(text) && tabIds.includes(id));
  // Hooks can't be called conditionally, so all of them run on every render, and the last three
  // are told by a flag whether they are needed.
  return {
    search,
    tabIds,
    quickSale: useFoundQuickSaleItems(text),
    services: useFoundServices(text),
    products: useFoundProducts(text ? { search: text } : undefined),
    memberships: useFoundMemberships(text, isNeeded('memberships')),
    packages: useFoundPackages(text, isNeeded('packages')),
    giftCards: useFoundGiftCards(text, isNeeded('gift-cards')),
  };
}
/**
 * Derived from the hook, so that a kind added there is at once available to the views and results
 * below.
 */
export type FoundItems = ReturnType<typeof useFoundItems>;

/**
 * An entry without `results` takes no part in the search, and its tab disappears during one.
 */
interface ItemTab {
  /**
   * A function, so that the text is looked up when it is shown and not when the module loads.
   */
  label: () => string;
  /** The content of the tab while nothing is searched for. */
  View: ComponentType<FoundItems>;
  /** The tab's search results with their tiles: the first `most`, or all. */
  results?: (found: FoundItems, most?: number) => Found<unknown> & { tiles: ReactNode };
  /** For a tab with a search field of its own; returns the field's placeholder. */
  ownSearch?: () => string;
}

/**
 * useItemTabIds returns the ids in the order of these keys, so moving an entry moves its tab.
 */
export const ITEM_TABS: Partial<Record<CheckoutTabId, ItemTab>> = {
  'quick-sale': {
    label: () => __('Quick sale'),
    View: QuickSaleTab,
    // Takes no limit: the tab "all" leaves this kind out, and its own tab shows everything. The
    // tiles also need the services, which they get as offers.
    results: ({ quickSale, services }) => ({
      ...quickSale,
      tiles: <QuickSaleTiles items={quickSale.items} offers={services.items} />,
    }),
  },
  appointments: {
    label: () => __('Appointments'),
    View: AppointmentsTab,
    // With its own field and no `results`, this tab stays out of the shared search.
    ownSearch: () => __('Search appointments by client'),
  },
  services: {
    label: () => __('Services'),
    View: ServicesTab,
    // Only the tiles are cut; the count stays the total. With 12 services and a limit of 8 there
    // are 8 tiles and a count of 12, which is what brings up "View all". Without a limit,
    // `slice(0, undefined)` keeps them all.
    results: ({ services }, most) => ({
      ...services,
      tiles: <ServiceTiles items={services.items.slice(0, most)} />,
    }),
  },
  products: {
    label: () => __('Products'),
    View: ProductsTab,
    // A cut list gets no loadMore, because reaching its end would otherwise fetch further pages
    // that it doesn't show.
    results: ({ products }, most) => ({
      ...products,
      tiles: (
        <ProductTiles items={products.items.slice(0, most)} loadMore={most ? undefined : products.loadMore} />
      ),
    }),
  },
  memberships: {
    label: () => __('Memberships'),
    View: MembershipsTab,
    results: ({ memberships }, most) => ({
      ...memberships,
      tiles: <MembershipTileList items={memberships.items.slice(0, most)} />,
    }),
  },
  packages: {
    label: () => __('Packages'),
    View: PackagesTab,
    results: ({ packages, search }, most) => ({
      ...packages,
      tiles: <PackageTileList items={packages.items.slice(0, most)} onChosen={search.clear} />,
    }),
  },
  'gift-cards': {
    label: () => __('Gift cards'),
    View: GiftCardsTab,
    // The cut items come after the spread, so that they replace the full list in it.
    results: ({ giftCards }, most) => ({
      ...giftCards,
      tiles: <GiftCardTiles {...giftCards} items={giftCards.items.slice(0, most)} />,
    }),
  },
  vouchers: { label: () => __('Vouchers'), View: VouchersTab },
};

/** During a search, "all" comes before the tabs that have results. */
export function useItemTabIds(isSearch: boolean): CheckoutTabId[] {
  const unsold = useUnsoldKind();
  // The unsold kind is taken out before either list is built, so it is missing from the search as
  // well.
  const ids = (Object.keys(ITEM_TABS) as CheckoutTabId[]).filter((id) => id !== unsold);
  // Appointments and vouchers have no results, so a search leaves "all", quick sale, services,
  // products, memberships, packages and gift cards, less the unsold kind.
  return isSearch ? ['all', ...ids.filter((id) => ITEM_TABS[id]?.results)] : ids;
}

/**
 * Falls back to the first tab if the selected one isn't offered: with vouchers selected, a search
 * shows "all". The list must not be empty, as the assertion would then hide an undefined.
 */
export const resolveSelectedItemTab = (tabIds: readonly CheckoutTabId[], selectedTab?: CheckoutTabId) =>
  tabIds.find((id) => id === selectedTab) ?? tabIds[0]!;
