import { useEffectEvent, useId, useLayoutEffect } from 'react';
import { priceModifierStore } from './priceModifierStore.ts';
import { purchaseOrderStore } from './purchaseOrderStore.ts';

function reset() {
  purchaseOrderStore.reset();
  priceModifierStore.reset();
}

/**
 * Resets the two price stores for a drawer and tells whether they belong to it. While one drawer slides out and the
 * next opens, the newer one owns them.
 */
export function usePriceStores(appointmentId: string | undefined): boolean {
  const self = `${useId()}${appointmentId}`;
  const owner = purchaseOrderStore((state) => state.owner);
  const take = useEffectEvent(() => {
    reset();
    purchaseOrderStore.setState({ owner: self });
  });
  useLayoutEffect(() => {
    take();
    return () => {
      if (purchaseOrderStore.getState().owner === self) reset();
    };
  }, [self]);
  useLayoutEffect(() => {
    if (purchaseOrderStore.getState().owner === null) take();
  }, [owner]);
  return owner === self;
}
