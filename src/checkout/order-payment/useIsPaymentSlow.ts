/*
 * Tells whether a payment has been processing for 15 seconds without a break.
 */
import { useEffect, useState } from 'react';

const SLOW_AFTER = 15_000;

export function useIsPaymentSlow(status: string | undefined): boolean {
  const isProcessing = status === 'PROCESSING';
  const [isMarked, setIsMarked] = useState(false);
  useEffect(() => {
    if (!isProcessing) return undefined;
    const timer = setTimeout(() => setIsMarked(true), SLOW_AFTER);
    return () => {
      clearTimeout(timer);
      setIsMarked(false);
    };
  }, [isProcessing]);
  // The cleanup resets the mark only after a render with the new status, so the status is checked
  // here as well.
  return isMarked && isProcessing;
}
