import { useEffectEvent, useId, useLayoutEffect } from 'react';
import { priceModifierStore } from './priceModifierStore.ts';
import { purchaseOrderStore } from './purchaseOrderStore.ts';

function reset() {
  purchaseOrderStore.reset();
  priceModifierStore.reset();
}

/**
 * Takes the two price stores for a drawer, emptied, and tells whether they are its own. One drawer slides out while
 * the next opens: the newer has them.
 */
export function usePriceStores(appointmentId: string | undefined, fill?: () => void): boolean {
  const self = `${useId()}${appointmentId}`;
  const owner = purchaseOrderStore((state) => state.owner);
  const take = useEffectEvent(() => {
    reset();
    purchaseOrderStore.setState({ owner: self });
    fill?.();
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
