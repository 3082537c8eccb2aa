import { useState } from 'react';

/** "none" until the value has changed once: what is shown for the first time doesn't fly in. */
export function useTransitionAfterChange(value: unknown, transition: string): string {
  const [first] = useState(() => value);
  const [hasChanged, setHasChanged] = useState(false);
  if (first && !hasChanged && value !== first) setHasChanged(true);
  return hasChanged || value !== first ? transition : 'none';
}
