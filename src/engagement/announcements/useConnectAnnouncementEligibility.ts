import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { CustomerConnect_customerConnectFeature } from './announcements.graphql.ts';

const PERMISSION = 'VIEW_CUSTOMER_CONNECT_AT_ALL_LOCATIONS';

interface Access {
  /** Returns the person's permissions for the given names. */
  useFilteredPermissions: (keys: readonly string[]) => Readonly<Record<string, boolean>>;
}

/** Returns the check. People who may not see client messages never ask whether the business has them. */
export function useConnectAnnouncementEligibility({ useFilteredPermissions }: Access) {
  return function useIsEligible() {
    const held = Object.values(useFilteredPermissions([PERMISSION]));
    const isAllowed = held.length > 0 && held.every((value) => value === true);
    const [{ data, fetching }] = useGatewayQuery({
      query: CustomerConnect_customerConnectFeature,
      variables: {},
      pause: !isAllowed,
    });
    return isAllowed && !fetching && data?.feature.isEnabled === true;
  };
}
