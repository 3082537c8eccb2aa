import { useSyncExternalStore } from 'react';

const CLASSES = [
  [1440, 'desktop'],
  [1024, 'laptop'],
  [768, 'tablet'],
  [512, 'small_tablet'],
] as const;

/** The name that analytics uses for a window of this width. */
export const getDeviceClass = (width = window.innerWidth) =>
  CLASSES.find(([least]) => width >= least)?.[1] ?? 'mobile';

function onResize(listener: () => void) {
  window.addEventListener('resize', listener);
  return () => window.removeEventListener('resize', listener);
}

export const useDeviceClass = () => useSyncExternalStore(onResize, () => getDeviceClass());
