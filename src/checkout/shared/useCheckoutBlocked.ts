import { useFlag } from '#src/core/flags/useFlag.ts';
import { useNf525DeadlinePhase, useNf525Locations } from '#src/settings/shared/fiscalActivation.ts';

/** After the deadline, a French business sells only once all its locations are certified. */
export function useCheckoutBlocked() {
  const isEnforced = useFlag('PELKAN_NF525_BLOCK_CHECKOUT');
  const isDue = useNf525DeadlinePhase().isOverdue && isEnforced;
  const { hasNonActivatedLocations, isLoading } = useNf525Locations({ pause: !isDue });
  return { isBlocked: isDue && hasNonActivatedLocations, isLoading };
}
