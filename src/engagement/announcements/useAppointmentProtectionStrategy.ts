/*
 * Asks the gateway for the appointment protection setting and reduces the answer to a strategy and
 * a loading flag. The error isn't passed on, so a failed request looks like a missing setting.
 */
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { appointment_appointmentProtectionStrategyQuery } from './announcements.graphql.ts';

/** How the business protects its appointments; null while that isn't known. */
export function useAppointmentProtectionStrategy() {
  const [{ data, fetching, error }] = useGatewayQuery({
    query: appointment_appointmentProtectionStrategyQuery,
    variables: {},
    requestPolicy: 'cache-and-network',
  });
  // Tested before the data, so no earlier strategy is reported during a request or beside an
  // error.
  const strategy = fetching || error ? null : (data?.appointmentProtectionSetting?.strategy ?? null);
  return { strategy, loading: fetching };
}
