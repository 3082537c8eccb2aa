// On a phone or tablet, toasts appear above anything fixed to the bottom, so that they hide neither a total nor a button.
import { useSyncExternalStore } from 'react';

const heights = new Map<Element, number>();
const listeners = new Set<() => void>();
const tell = () => listeners.forEach((listener) => listener());

/** For the `ref` of an element at the bottom of the screen: toasts appear above it, at the given distance in px. */
export function keepToastsAbove(element: HTMLElement | null, distance = 0) {
  if (!element) return undefined;
  const sizes = new ResizeObserver(() => {
    heights.set(element, element.offsetHeight + distance);
    tell();
  });
  sizes.observe(element);
  return () => {
    sizes.disconnect();
    heights.delete(element);
    tell();
  };
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const useToastFloor = () => useSyncExternalStore(subscribe, () => Math.max(0, ...heights.values()));
