import { useMemo } from 'react';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { reports_getPermissionRoles } from './reportRoles.graphql.ts';

/** The roles that may use reports; null until they are known. They are the gateway's, also inside the reports area. */
export function useReportsAccessRoleIds(pause = false) {
  const [{ data, fetching }] = useGatewayQuery({ query: reports_getPermissionRoles, variables: {}, pause });
  const roles = data?.providerRoles;
  const roleIdsWithReportsAccess = useMemo(
    () =>
      roles
        ? new Set(
            roles
              .filter(({ permissions }) => permissions.includes('ACCESS_REPORTS'))
              .map(({ id }) => String(id)),
          )
        : null,
    [roles],
  );
  return { roleIdsWithReportsAccess, fetching };
}
