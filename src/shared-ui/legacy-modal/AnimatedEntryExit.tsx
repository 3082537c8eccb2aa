import { createRef, type ReactNode, type RefObject, useEffect, useState } from 'react';
import { requestDoubleAnimationFrame } from '#src/design-system/foundations/requestDoubleAnimationFrame.ts';

interface AnimatedEntryExitProps<Node extends HTMLElement> {
  /** Holds the element while it leaves. */
  anchor?: HTMLElement;
  activeClassName: string;
  exitAnimationTimeout?: number;
  children: ReactNode | ((given: { animatedElementRef: RefObject<Node | null> }) => ReactNode);
}

/** Gives an element its class just after it has come, and keeps it on the screen while it goes. */
export function AnimatedEntryExit<Node extends HTMLElement = HTMLDivElement>({
  anchor = document.body,
  activeClassName,
  exitAnimationTimeout = 225,
  children,
}: AnimatedEntryExitProps<Node>) {
  const [handle] = useState(() => ({ animatedElementRef: createRef<Node>() }));

  useEffect(() => {
    const element = handle.animatedElementRef.current;
    if (!element) return undefined;
    const classes = activeClassName.split(' ').filter(Boolean);
    let isWanted = true;
    requestDoubleAnimationFrame(() => isWanted && element.classList.add(...classes));

    return () => {
      isWanted = false;
      // Still in the page, it is React's: only the effect runs again.
      if (element.isConnected) return;
      element.toggleAttribute('inert', true);
      anchor.append(element);
      requestDoubleAnimationFrame(() => element.classList.remove(...classes));
      setTimeout(() => element.remove(), exitAnimationTimeout);
    };
  }, [handle, anchor, activeClassName, exitAnimationTimeout]);

  return typeof children === 'function' ? children(handle) : children;
}
