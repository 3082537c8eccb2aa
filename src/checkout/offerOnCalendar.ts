/*
 * Importing this module adds a sale entry to the calendar's `addItems`, which opens the new-sale
 * drawer when chosen.
 */
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { addItems, openOfferedDrawer } from '#src/calendar/shared/calendarOffers.ts';
import { TagFilledIcon } from '#src/design-icons/TagFilledIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';
import { CHECKOUT_PATHS } from './shared/checkoutPaths.ts';
import { __ } from './texts.ts';

addItems.register({
  id: 'add-sale',
  order: 40,
  label: () => __('Sale'),
  icon: TagIcon,
  filledIcon: TagFilledIcon,
  // Read on each call, not at import, so the answer follows the current workspace.
  isOffered: () => Boolean(getCurrentWorkspacePermissions().can_checkout_sales),
  onAction: () => openOfferedDrawer(CHECKOUT_PATHS.NEW_SALE),
});
