/*
 * Opens and closes a gift card's drawer by changing the address; closing keeps the search part.
 */
import { GIFT_CARD_PATHS, giftCardDrawerUrl } from '#src/checkout/paths.ts';
import { DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

/**
 * Created once for the module, so the hook returns the same object on every render.
 */
const navigation = {
  navigateToGiftCardDrawer: (giftCardId: string) => navigateTo(giftCardDrawerUrl(giftCardId)),
  closeGiftCardDrawer(giftCardId: string) {
    // The added slash lets the pattern match when the drawer ends the path. Whatever follows the
    // drawer is cut off, and if nothing precedes it the page is "/".
    const { pathname, search } = currentHistory().location;
    // Also closes its tab and its modals.
    const [page] = `${pathname}/`.split(
      `${DRAWER_SEGMENT}${fillPattern(GIFT_CARD_PATHS.DRAWER, { giftCardId })}/`,
    );
    navigateBack(`${page || '/'}${search}`, { strict: true });
  },
};

export const useGiftCardDrawerNavigation = () => navigation;
