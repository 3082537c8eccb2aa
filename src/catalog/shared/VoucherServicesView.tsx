/*
 * Opens the modal of redeemable services for the voucher id in the route and narrows its offers to
 * the ids loaded for that voucher.
 */
import { useCallback, useState } from 'react';
import { readOfferCatalog } from '#src/catalog/services/readOfferCatalog.ts';
import { RedeemableServicesModal } from '#src/catalog/vouchers/RedeemableServicesModal.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { loadUserVoucherServices } from './vouchersApi.ts';

/** The services that a sold voucher pays for. */
export default function VoucherServicesView({ match, closeModal }: RoutedModalProps) {
  const voucherId = match.params.soldVoucherId!;
  const [ids, setIds] = useState<readonly string[]>([]);
  // Both reads run side by side, and the promise resolves only when the ids are stored too.
  // `useCallback` keeps the function the same until the voucher changes.
  const load = useCallback(
    () => Promise.all([loadUserVoucherServices(voucherId).then(setIds), readOfferCatalog()]),
    [voucherId],
  );
  return (
    <RedeemableServicesModal
      makeApiCalls={load}
      filters={[(offers) => offers.filter(({ id }) => ids.includes(id))]}
      onExit={() => closeModal()}
    />
  );
}
