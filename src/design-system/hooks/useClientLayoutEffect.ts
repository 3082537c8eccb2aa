import { useLayoutEffect } from 'react';

/** A layout effect that causes no warning where there is no document. */
export const useClientLayoutEffect: typeof useLayoutEffect =
  typeof document === 'undefined' ? () => {} : useLayoutEffect;
