/*
 * Registers an element with the nearest provider's observer and turns its reports into state and
 * callbacks. Without a provider the context isn't initialized, so the hook registers nothing and
 * its result stays false.
 */
import { use, useEffect, useEffectEvent, useState } from 'react';
import { VisibilityObserverContext, type WatchedElement } from './VisibilityObserverContext.ts';

export interface VisibilityOptions {
  /** Stop watching once the element has been seen. */
  once?: boolean;
  /** Both receive the function that stops watching. */
  onShow?: (stop: () => void) => void;
  /**
   * An observer also reports soon after it starts watching, so this can come before any `onShow`.
   */
  onHide?: (stop: () => void) => void;
}

/** Whether an element is in view. */
export function useIsVisible(ref: WatchedElement, { once, onShow, onHide }: VisibilityOptions = {}): boolean {
  const { initialized, register, unregister } = use(VisibilityObserverContext);
  const [isVisible, setIsVisible] = useState(false);

  // As an effect event it calls the latest callbacks without registering the element again.
  const report = useEffectEvent(({ isIntersecting }: IntersectionObserverEntry) => {
    const stop = () => unregister({ ref });
    if (isIntersecting) {
      onShow?.(stop);
      // Harmless if `onShow` has already stopped: the provider no longer knows the reference then.
      if (once) stop();
    } else onHide?.(stop);
    // Also set after stopping, so with `once` the result stays true.
    setIsVisible(isIntersecting);
  });

  useEffect(() => {
    if (!initialized) return undefined;
    register({ ref, callback: (entry) => report(entry) });
    return () => unregister({ ref });
  }, [initialized, register, unregister, ref]);

  return isVisible;
}
