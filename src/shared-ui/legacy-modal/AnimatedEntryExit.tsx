import { createRef, type ReactNode, type RefObject, useEffect, useState } from 'react';
import { requestDoubleAnimationFrame } from '#src/design-system/foundations/requestDoubleAnimationFrame.ts';

interface AnimatedEntryExitProps<Node extends HTMLElement> {
  /** The parent of the element while it disappears. */
  anchor?: HTMLElement;
  activeClassName: string;
  exitAnimationTimeout?: number;
  children: ReactNode | ((given: { animatedElementRef: RefObject<Node | null> }) => ReactNode);
}

/** Gives an element its class just after it has appeared, and keeps it on the screen while it disappears. */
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
      // If it is still in the page, only the effect is running again, and React keeps the element.
      if (element.isConnected) return;
      element.toggleAttribute('inert', true);
      anchor.append(element);
      requestDoubleAnimationFrame(() => element.classList.remove(...classes));
      setTimeout(() => element.remove(), exitAnimationTimeout);
    };
  }, [handle, anchor, activeClassName, exitAnimationTimeout]);

  return typeof children === 'function' ? children(handle) : children;
}
