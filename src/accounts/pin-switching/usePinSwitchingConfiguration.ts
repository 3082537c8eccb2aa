/*
 * Loads the PIN switching configuration of the workspace and of the current employee, from the
 * network instead of a cache.
 */
import { useCallback } from 'react';
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { pinAuthorization_pinSwitchingConfiguration } from './pinSwitching.graphql.ts';

/**
 * Includes undefined, because there is no configuration until the answer arrives.
 */
export type WorkspaceConfiguration = ReturnType<
  typeof usePinSwitchingConfiguration
>['workspaceConfiguration'];

export function usePinSwitchingConfiguration({ pause = false } = {}) {
  const employeeId = useSelector(employeeSelectors.getCurrentEmployee)?.id ?? '';
  // Without a current employee the query is paused, so the empty id isn't sent.
  const [{ data }, askAgain] = useGatewayQuery({
    query: pinAuthorization_pinSwitchingConfiguration,
    variables: { employeeId },
    requestPolicy: 'network-only',
    pause: pause || !employeeId,
  });
  // `refetch` changes only when `askAgain` does, so effects can depend on it.
  return {
    workspaceConfiguration: data?.pinSwitchingWorkspaceConfiguration,
    employeeConfiguration: data?.employee?.pinSwitchingConfiguration,
    refetch: useCallback(() => askAgain({ requestPolicy: 'network-only' }), [askAgain]),
  };
}
