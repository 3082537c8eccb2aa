/*
 * Describes the three pages of the online booking area, each with a path, a name, a view and the
 * permissions it asks for. Names are functions, so the text is looked up when a caller needs it
 * rather than when the list is built. The store page asks for a different permission than the
 * other two.
 */
import { ONLINE_BOOKING_PATHS } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import type { AreaPage } from '#src/settings/shared/AreaFrame.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

/** What stands in the navigation of "Online booking", in its order. */
export const ONLINE_BOOKING_PAGES: readonly AreaPage[] = [
  {
    path: ONLINE_BOOKING_PATHS.ROOT,
    name: () => __('Marketplace profile'),
    view: lazyPage(() => import('./MarketplaceProfileRoutes.tsx')),
    permissions: ['online_booking'],
  },
  {
    path: ONLINE_BOOKING_PATHS.STORE,
    name: () => __('Online store'),
    view: lazyPage(() => import('#src/marketing/online-store/StorePage.tsx')),
    permissions: ['pannock_store'],
  },
  {
    path: ONLINE_BOOKING_PATHS.BUTTONS_AND_LINKS,
    name: () => __('Links and QR codes'),
    view: lazyPage(() => import('#src/marketing/link-generator/ButtonsAndLinksPage.tsx')),
    permissions: ['online_booking'],
  },
];
