// In France a location must be activated for the certified fiscal mode (NF525) by a deadline.
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { settings } from '#src/core/startup/settings.ts';
import { settings_nf525FiscalEntities } from './fiscalActivation.graphql.ts';

export function useNf525Locations({ pause = false } = {}) {
  const [{ data, fetching }] = useGatewayQuery({
    query: settings_nf525FiscalEntities,
    variables: {},
    requestPolicy: 'cache-and-network',
    pause,
  });
  const entities = data?.nf525FiscalEntities ?? [];
  return {
    activatedLocations: entities.filter(({ activatedAt }) => activatedAt),
    hasNonActivatedLocations: entities.some(({ activatedAt }) => !activatedAt),
    isLocationBlocked: (id: string) =>
      entities.some(({ locationId, activatedAt }) => locationId === id && !activatedAt),
    isLoading: fetching && !data,
  };
}

/** Without a deadline in the page's settings nothing is overdue. */
export function useNf525DeadlinePhase() {
  const today = useSelector(providerSelectors.providerMoment)().toPlainDate();
  const daysRemaining = settings.NF525_DEADLINE ? today.until(settings.NF525_DEADLINE).days : null;
  return { daysRemaining, isOverdue: daysRemaining !== null && daysRemaining < 0 };
}
