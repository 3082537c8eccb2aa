import { useRef } from 'react';
import { toastService } from '#src/core/notices/toastService.ts';
import { __ } from '#src/settings/texts.ts';
import type { LocationAddress } from '#src/settings/wire.ts';
import type { PlaceAnswer } from '#src/shared-ui/address/placeSearch.ts';
import { createAddressTaxonomy } from './locations.ts';

/**
 * Splits chosen places into the parts of an address. What somebody types in the meantime wins: after `forget`, a
 * pending lookup has no effect.
 */
export function useAddressLookup(onFound: (address: LocationAddress) => void) {
  const newest = useRef<object>(undefined);

  async function lookUp(...[, suggestion, place]: PlaceAnswer) {
    const lookup = {};
    newest.current = lookup;
    const found = await createAddressTaxonomy([place], suggestion).catch(() => undefined);
    if (newest.current !== lookup) return;
    newest.current = undefined;
    if (found) onFound(found);
    else toastService.addErrorToast(__('Something went wrong, please update location address manually'));
  }

  return {
    lookUp,
    isLooking: () => newest.current !== undefined,
    forget: () => {
      newest.current = undefined;
    },
  };
}
