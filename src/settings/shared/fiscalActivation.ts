// In France a location must be activated for the certified fiscal mode (NF525) by a deadline.
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useToday } from '#src/core/entities/today.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { settings } from '#src/core/startup/settings.ts';
import { settings_nf525FiscalEntities } from './fiscalActivation.graphql.ts';
import { getNf525Phase } from './nf525Phase.ts';

/**
 * `cache-and-network` gives a cached answer at once and still asks the server. That is why
 * `isLoading` and `error` count only while there is no data: a failed refresh leaves the earlier
 * list in place.
 */
export function useNf525Locations({ pause = false } = {}) {
  const [{ data, fetching, error }, readAgain] = useGatewayQuery({
    query: settings_nf525FiscalEntities,
    variables: {},
    requestPolicy: 'cache-and-network',
    pause,
  });
  // `network-only` passes over the cache, so a retry can't be answered with the list that is
  // already there.
  const retry = () => readAgain({ requestPolicy: 'network-only' });
  // While the query is paused, or before its first answer, this is empty and
  // `hasNonActivatedLocations` is false.
  const entities = data?.nf525FiscalEntities ?? [];
  return {
    activatedLocations: entities.filter(({ activatedAt }) => activatedAt),
    hasNonActivatedLocations: entities.some(({ activatedAt }) => !activatedAt),
    // A location that the answer doesn't mention counts as not blocked.
    isLocationBlocked: (id: string) =>
      entities.some(({ locationId, activatedAt }) => locationId === id && !activatedAt),
    isLoading: fetching && !data,
    error: data ? undefined : error,
    retry,
  };
}

/** Without a deadline in the page's settings nothing is overdue. */
export function useNf525DeadlinePhase() {
  const today = useToday();
  // A deadline ten days ahead gives 10, one that passed yesterday gives -1. Null stands for no
  // deadline, which is not the same as 0, the day itself.
  const daysRemaining = settings.NF525_DEADLINE ? today.until(settings.NF525_DEADLINE).days : null;
  const phase = getNf525Phase(daysRemaining);
  return { phase, daysRemaining, isOverdue: phase === 'overdue' };
}

export const getNf525DeadlineLabel = () =>
  settings.NF525_DEADLINE ? formatDate(settings.NF525_DEADLINE, { format: 'longDateFormat' }) : '';

/** Whether this business must be reminded, and whether this person can do something about it. */
export function useNf525CertificationEligibility() {
  const isFrench = useSelector(providerSelectors.getProviderCountryCode) === 'FR';
  const isDisplayed = useFlag('PELKAN_NF525_CERTIFICATION_DISPLAY');
  // Asked only for a French business with the flag on. For others the paused query leaves the list
  // empty, so nobody is reminded.
  const { hasNonActivatedLocations, isLoading } = useNf525Locations({ pause: !isFrench || !isDisplayed });
  const { editBillingInfo: canUpdate } = usePermissions();
  const deadline = useNf525DeadlinePhase();
  return {
    ...deadline,
    isEligible: isDisplayed && isFrench && hasNonActivatedLocations && deadline.phase !== null,
    isCertified: !hasNonActivatedLocations,
    canUpdate,
    isLoading,
  };
}
