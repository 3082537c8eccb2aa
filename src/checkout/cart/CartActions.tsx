/*
 * Shows the row of chips under the cart items that lead to the discount, note, service charge,
 * referrer and rewards dialogs. A chip changes nothing itself: it navigates to a modal route, and
 * CartModals renders those routes under the same showCartActions condition that Cart applies to
 * this row. Permissions, the client and the order decide which chips appear.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { hasRewards } from '#src/checkout/rewards/pointsOffers.ts';
import { RewardsModal } from '#src/checkout/rewards/RewardsModal.tsx';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { NotepadIcon } from '#src/design-icons/NotepadIcon.tsx';
import { PercentageIcon } from '#src/design-icons/PercentageIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { AddNoteModal } from './AddNoteModal.tsx';
import { AddServiceChargeModal } from './AddServiceChargeModal.tsx';
import { CartDiscountModal } from './CartDiscountModal.tsx';
import { ReferrerModal } from './ReferrerModal.tsx';

const row = css({ display: 'flex', flexWrap: 'wrap', gap: '100' });
/**
 * The const assertion keeps 's' and 'left' as literal types; as plain strings they would be too
 * wide for props that accept a fixed set of values.
 */
const CHIP = { size: 's', iconPosition: 'left' } as const;

export function CartActions({ order }: { order: CheckoutOrder }) {
  const { canDiscountOrders, customers: canChangeClients } = usePermissions();
  // The referrer chip depends on this lookup: it needs a client in the store who has no referrer
  // yet, along with the permission to change clients. A sale whose client isn't found shows no
  // such chip.
  const client = useSelector((state: StoreState) =>
    customerV2Selectors.getCustomerV2(state, order.customerId),
  );
  // The note and charge chips have no condition of their own. The note chip changes its label once
  // the order has a note, because the same dialog then edits the existing text.
  return (
    <div className={row}>
      {canDiscountOrders && (
        <Chip {...CHIP} icon={PercentageIcon} onAction={() => CartDiscountModal.navigateTo()}>
          {__('Discount')}
        </Chip>
      )}
      <Chip {...CHIP} icon={NotepadIcon} onAction={() => AddNoteModal.navigateTo()}>
        {order.note ? __('Edit note') : __('Note')}
      </Chip>
      <Chip {...CHIP} icon={PlusIcon} onAction={() => AddServiceChargeModal.navigateTo()}>
        {__('Charge')}
      </Chip>
      {client && !client.referredByCustomer && canChangeClients && (
        <Chip {...CHIP} icon={UsersIcon} onAction={() => ReferrerModal.navigateTo()}>
          {__('Referred by')}
        </Chip>
      )}
      {hasRewards(order) && (
        <Chip {...CHIP} icon={StarIcon} onAction={() => RewardsModal.navigateTo()}>
          {__('Rewards')}
        </Chip>
      )}
    </div>
  );
}
