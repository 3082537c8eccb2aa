import { useLayoutEffect } from 'react';

/** A layout effect that stays silent where no document exists. */
export const useClientLayoutEffect: typeof useLayoutEffect =
  typeof document === 'undefined' ? () => {} : useLayoutEffect;
