import { useState } from 'react';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useDelayedFlag } from '#src/core/hooks/useDelayedFlag.ts';

/** The hint on the credit's tile opens a moment after the tile, and stays until it is closed. */
export function useCreditTooltip() {
  const isOffered = useFlag('ZARVO_QUORVEL_CREDIT_TOOLTIP');
  const isDue = useDelayedFlag(200);
  const [isClosed, setIsClosed] = useState(false);
  return { isOpen: isOffered && isDue && !isClosed, closeTooltip: () => setIsClosed(true) };
}
