/*
 * Listens on the document and tells a handler about presses that land neither in the given element
 * nor in an excluded area. The hook returns a state setter for use as a `ref`, so attaching the
 * element renders again and later presses are compared with the current one. `ClickOutside` puts
 * this on a `div` and also reports when the pointer leaves it.
 */
import { type CSSProperties, type ReactNode, useEffect, useEffectEvent, useState } from 'react';

interface ClickOutsideOptions {
  enabled?: boolean;
  eventType?: 'mousedown' | 'pointerdown' | 'click';
  /** Presses inside these count as inside. */
  excludedSelectors?: readonly string[];
}

/** Notices a press outside an element before the page's own handlers do. Returns the reference for that element. */
export function useClickOutsideWithExclusions(
  handler: ((press: MouseEvent) => void) | undefined,
  { enabled = true, eventType = 'mousedown', excludedSelectors = [] }: ClickOutsideOptions = {},
) {
  const [element, setElement] = useState<Element | null>(null);
  const hear = useEffectEvent((press: MouseEvent) => {
    const { target } = press;
    // A target that is no element, such as the document itself, counts as outside. Until the
    // element is attached, only the excluded areas count as inside.
    const isInside =
      target instanceof Element &&
      (element?.contains(target) || excludedSelectors.some((selector) => target.closest(selector)));
    if (!isInside) handler?.(press);
  });
  useEffect(() => {
    if (!enabled) return undefined;
    // The effect event sees the latest handler, element and exclusions, so the listener stays in
    // place when they change.
    const listener = (press: MouseEvent) => hear(press);
    // In the capture phase, a handler further down that stops the event can't hide the press.
    // Removal needs the same `true`, or the listener would stay.
    document.addEventListener(eventType, listener, true);
    return () => document.removeEventListener(eventType, listener, true);
  }, [enabled, eventType]);
  return setElement;
}

interface ClickOutsideProps {
  children: ReactNode;
  className?: string;
  style?: CSSProperties;
  onClickOutside?: (press: MouseEvent) => void;
  onMouseOutside?: () => void;
  options?: ClickOutsideOptions;
}

export function ClickOutside({ onClickOutside, onMouseOutside, options, ...rest }: ClickOutsideProps) {
  const watch = useClickOutsideWithExclusions(onClickOutside, options);
  return <div ref={watch} onPointerLeave={onMouseOutside} {...rest} />;
}
