import { usePreventScroll } from 'react-aria/usePreventScroll';

/** While it is mounted, the page below doesn't scroll. */
export function ScrollLock() {
  usePreventScroll();
  return null;
}
