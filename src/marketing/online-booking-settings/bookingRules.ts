// What the gateway keeps of online booking: whether bookings make room for others, and whether packages are offered.
import { useGatewayMutation, useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import {
  onlineBookings_dynamicReassignmentSettings,
  onlineBookings_packagesUpsellingSettings,
  onlineBookings_updatePackagesUpsellingSettings,
  onlineBookings_upsertDynamicReassignmentSettings,
} from './onlineBooking.graphql.ts';

export function useDynamicReassignmentSettings({ pause }: { pause?: boolean } = {}) {
  const [{ data, error, fetching }] = useGatewayQuery({
    query: onlineBookings_dynamicReassignmentSettings,
    variables: {},
    requestPolicy: 'cache-and-network',
    pause,
  });
  return {
    loading: fetching,
    error: (!fetching && error) || null,
    dynamicReassignmentSettings: (!fetching && !error && data?.dynamicReassignmentSettings) || null,
  };
}

export const useUpsertDynamicReassignmentSettings = () =>
  useGatewayMutation(onlineBookings_upsertDynamicReassignmentSettings)[1];

export function usePackagesUpsellingEnabled({ pause }: { pause?: boolean } = {}) {
  const [{ data, error, fetching }] = useGatewayQuery({
    query: onlineBookings_packagesUpsellingSettings,
    variables: {},
    requestPolicy: 'cache-and-network',
    pause,
  });
  return {
    loading: fetching,
    error: (!fetching && error) || null,
    packagesUpsellingEnabled:
      fetching || error ? null : (data?.packagesUpsellingSettings.packagesUpsellingEnabled ?? null),
  };
}

export function useUpdatePackagesUpsellingSettings() {
  const [, update] = useGatewayMutation(onlineBookings_updatePackagesUpsellingSettings);
  return (packagesUpsellingEnabled: boolean) => update({ input: { packagesUpsellingEnabled } });
}
