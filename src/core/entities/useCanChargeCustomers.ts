/*
 * Joins two facts about the provider in the store; neither the capability nor the status is enough
 * alone.
 */
import { useSelector } from 'react-redux';
import { QUORVEL_PAY_STATUS } from './Provider.ts';
import { providerSelectors } from './providerSelectors.ts';

/** Whether the business can take cards from its clients. */
export function useCanChargeCustomers(): boolean {
  const mayCharge = useSelector(providerSelectors.getProviderCapabilitiesCanPartnersChargeCustomers);
  const status = useSelector(providerSelectors.getQuorvelPayStatus);
  // Before the provider is loaded both are undefined, which gives false.
  return mayCharge === true && status === QUORVEL_PAY_STATUS.ENABLED;
}
