import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { tipSettingsSelectors } from '#src/checkout/sale-drawer/paymentSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';

/** Whether this person is asked for a tip at a location's counter, and with which choices. */
export function useTipping(locationId: string | undefined) {
  const { canAddTipsAtCheckout } = usePermissions();
  const settings = useSelector((state: StoreState) =>
    tipSettingsSelectors.getTipSettingsDataById(state, locationId ?? ''),
  );
  return {
    isOffered: canAddTipsAtCheckout && Boolean(settings?.enabledInPointOfSale),
    isOfferedOnTerminal: Boolean(settings?.enabledDuringCheckout),
    percentageValues: settings?.percentageValues ?? [],
  };
}
