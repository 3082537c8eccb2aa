/*
 * Mounts the routes of the tip dialogs for an order and reads the tip settings again when the
 * order's location changes. The dialogs appear only for users who may add tips, and not while
 * paying for unpaid sales.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { CustomTipModal } from './CustomTipModal.tsx';
import { EditTipsModal } from './EditTipsModal.tsx';
import { SelectTerminalForTipModal } from './SelectTerminalForTipModal.tsx';
import { useLocationTipSettings } from './useLocationTipSettings.ts';

const MODALS = [CustomTipModal, EditTipsModal, SelectTerminalForTipModal];

/** The dialogs of tipping. A sale that moves to another location asks how tips are taken there. */
export function TipRoutes({ order }: { order: CheckoutOrder }) {
  const { isPayForUnpaid } = useCheckoutOrderContext();
  const { canAddTipsAtCheckout } = usePermissions();
  const { readLocationTipSettings } = useLocationTipSettings();
  const knownLocationId = useRef(order.locationId);
  // As an effect event it sees the latest `readLocationTipSettings` without making the effect
  // depend on it, so only a new location triggers a read.
  const follow = useEffectEvent((locationId: string) => {
    // On mount both arguments are the same id. A move from A to B passes B with A as the known
    // one, and only then is B remembered, so the order of these two lines matters.
    void readLocationTipSettings(locationId, knownLocationId.current);
    knownLocationId.current = locationId;
  });
  useEffect(() => follow(order.locationId), [order.locationId]);

  // Comes after the hooks, so locations are followed even when no dialog is rendered.
  if (!canAddTipsAtCheckout || isPayForUnpaid) return null;
  return MODALS.map(({ Route, urlPartial }) => <Route key={urlPartial} order={order} />);
}
