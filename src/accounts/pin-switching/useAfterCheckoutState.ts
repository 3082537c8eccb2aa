/*
 * Remembers that a checkout has just ended, if the workspace locks after one.
 */
import { useCallback, useState } from 'react';

export function useAfterCheckoutState({
  isLockAfterCheckoutEnabled,
  isUnlocked,
}: {
  isLockAfterCheckoutEnabled: boolean;
  isUnlocked: boolean;
}) {
  const [isAfterCheckout, setIsAfterCheckout] = useState(false);
  // Set while rendering, so React renders again before it shows an outdated flag. The condition is
  // false the second time, which ends the loop.
  if (isAfterCheckout && !isUnlocked) setIsAfterCheckout(false);
  return {
    isAfterCheckout,
    setIsAfterCheckout,
    onAfterCheckout: useCallback(
      () => setIsAfterCheckout(isLockAfterCheckoutEnabled),
      [isLockAfterCheckoutEnabled],
    ),
    resetAfterCheckout: useCallback(() => setIsAfterCheckout(false), []),
  };
}
