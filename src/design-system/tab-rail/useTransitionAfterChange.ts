import { useState } from 'react';

/** "none" until the value has changed once, so that the initial state appears without an animation. */
export function useTransitionAfterChange(value: unknown, transition: string): string {
  const [first] = useState(() => value);
  const [hasChanged, setHasChanged] = useState(false);
  if (first && !hasChanged && value !== first) setHasChanged(true);
  return hasChanged || value !== first ? transition : 'none';
}
