/*
 * Registers "Sale" for "Add" on import; it is offered to those who may check out sales and opens
 * the new sale's drawer without asking for a slot.
 */
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { addItems, openOfferedDrawer } from '#src/calendar/shared/calendarOffers.ts';
import { __ } from '#src/calendar/texts.ts';
import { CHECKOUT_PATHS } from '#src/checkout/paths.ts';
import { TagFilledIcon } from '#src/design-icons/TagFilledIcon.tsx';
import { TagIcon } from '#src/design-icons/TagIcon.tsx';

addItems.register({
  id: 'add-sale',
  order: 40,
  label: () => __('Sale'),
  icon: TagIcon,
  filledIcon: TagFilledIcon,
  isOffered: () => Boolean(getCurrentWorkspacePermissions().can_checkout_sales),
  onAction: () => openOfferedDrawer(CHECKOUT_PATHS.NEW_SALE),
});
