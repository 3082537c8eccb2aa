import { useEffect, useState } from 'react';
import { onboardingHighlightAcknowledgements, type OnboardingHighlightId } from './onboardingHighlights.ts';

export interface HighlightTiming {
  id: OnboardingHighlightId;
  /** In milliseconds; null opens it with the first render. */
  delay?: number | null;
}

/** A highlight is open until somebody closes it, and then never appears again on that device. */
export function useOnboardingHighlight({ id, delay = 0 }: HighlightTiming) {
  const isNew = () => !onboardingHighlightAcknowledgements.isAcknowledged(id);
  const [isOpen, setIsOpen] = useState(() => delay === null && isNew());
  const open = () => setIsOpen(isNew());

  useEffect(() => {
    if (delay === null) return undefined;
    const timer = setTimeout(() => setIsOpen(!onboardingHighlightAcknowledgements.isAcknowledged(id)), delay);
    return () => clearTimeout(timer);
  }, [id, delay]);

  function close() {
    onboardingHighlightAcknowledgements.acknowledge(id);
    setIsOpen(false);
  }

  return { isOpen, open, close };
}
