import { useCallback, useState } from 'react';
import { readOfferCatalog } from './readOfferCatalog.ts';
import { RedeemableServicesModal } from './RedeemableServicesModal.tsx';
import { loadUserVoucherServices } from './vouchersApi.ts';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** The services that a sold voucher pays for. */
export default function VoucherServicesView({ match, closeModal }: RoutedModalProps) {
  const voucherId = match.params.soldVoucherId!;
  const [ids, setIds] = useState<readonly string[]>([]);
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
