/*
 * Mounts the modal routes that the cart's chips, rows and totals navigate to, so that a navigateTo
 * call there has a route to open. Except for the referrer route, they are given the current order.
 */
import { ItemEditorModal } from '#src/checkout/item-editor/ItemEditorModal.tsx';
import { RewardsModal } from '#src/checkout/rewards/RewardsModal.tsx';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { AddNoteModal } from './AddNoteModal.tsx';
import { AddServiceChargeModal } from './AddServiceChargeModal.tsx';
import { CartDiscountModal } from './CartDiscountModal.tsx';
import { useCartItemPermissions } from './cartItemPermissions.ts';
import { EditServiceChargeModal } from './EditServiceChargeModal.tsx';
import { ReferrerModal } from './ReferrerModal.tsx';
import { SalesTaxModal } from './SalesTaxModal.tsx';

/** Rendered beside the cart, because a phone hides the cart. */
export function CartModals({ order }: { order: CheckoutOrder }) {
  const { showCartActions } = useCartItemPermissions();
  // Without the permission this yields false, which React renders as nothing. The dialogs are then
  // unmounted together with the controls that lead to them.
  return (
    showCartActions && (
      <>
        <CartDiscountModal.Route order={order} />
        <ItemEditorModal.Route order={order} />
        <RewardsModal.Route order={order} />
        <AddNoteModal.Route order={order} />
        <ReferrerModal.Route />
        <SalesTaxModal.Route order={order} />
        <AddServiceChargeModal.Route order={order} />
        <EditServiceChargeModal.Route order={order} />
      </>
    )
  );
}
