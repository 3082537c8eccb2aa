// Sales made in France in the certified fiscal mode can be refunded, but not voided.
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { nf525FiscalEntity } from './sale.graphql.ts';

type Known = string | null | undefined;

/**
 * True if the flag is on and the location's fiscal mode was activated at or before the time of the
 * sale.
 */
function useBlock(flag: string, locationId: Known, soldAt: Known): boolean {
  const isOn = useFlag(flag);
  // Paused without the flag or a location, so the empty id merely fills the variable.
  const [{ data }] = useGatewayQuery({
    query: nf525FiscalEntity,
    variables: { locationId: locationId ?? '' },
    pause: !isOn || !locationId,
    requestPolicy: 'cache-and-network',
  });
  const activatedAt = data?.nf525FiscalEntity?.activatedAt;
  // False while the data is loading. A sale made at the very moment of activation is blocked.
  return Boolean(isOn && activatedAt && soldAt && Date.parse(activatedAt) <= Date.parse(soldAt));
}

export const useNf525EditPaymentBlock = (locationId: Known, soldAt: Known) =>
  useBlock('PELKAN_NF525_BLOCK_EDIT_PAYMENT', locationId, soldAt);

export const useNf525VoidSaleBlock = (locationId: Known, soldAt: Known) =>
  useBlock('PELKAN_NF525_BLOCK_VOID_SALE', locationId, soldAt);
