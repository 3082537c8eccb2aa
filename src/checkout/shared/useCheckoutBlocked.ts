import { useFlag } from '#src/core/flags/useFlag.ts';
import { useLocationActivationStatus, useNf525Phase } from '#src/settings/shared/fiscalActivation.ts';

/** After the deadline, a French business sells only once all its locations are certified. */
export function useCheckoutBlocked() {
  const isEnforced = useFlag('PELKAN_NF525_BLOCK_CHECKOUT');
  const isDue = useNf525Phase().isOverdue && isEnforced;
  const { hasNonActivatedLocations, isLoading } = useLocationActivationStatus({ pause: !isDue });
  return { isBlocked: isDue && hasNonActivatedLocations, isLoading };
}
