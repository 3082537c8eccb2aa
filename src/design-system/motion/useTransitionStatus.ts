import { type RefObject, useEffect, useEffectEvent, useState } from 'react';

export type TransitionStatus = 'entering' | 'entered' | 'exiting' | 'exited';

export interface Transition {
  isOpen: boolean;
  enterTimeout?: number;
  exitTimeout?: number;
  handleEntered?: () => void;
  handleExited?: () => void;
  /** The element that moves. */
  nodeRef?: RefObject<Element | null>;
}

/** The phase of an element that appears or disappears. If it is open from the start, only `appears` animates it. */
export function useTransitionStatus({
  isOpen,
  enterTimeout = 0,
  exitTimeout = 0,
  handleEntered,
  handleExited,
  nodeRef,
  appears = false,
}: Transition & { appears?: boolean }): TransitionStatus {
  const [way, setWay] = useState({ isOpen, isOver: !(isOpen && appears) });
  if (way.isOpen !== isOpen) setWay({ isOpen, isOver: false });

  const arrive = useEffectEvent(() => {
    // Measuring makes the browser register the styles before the change, where the CSS transition starts.
    nodeRef?.current?.getBoundingClientRect();
    setWay({ isOpen, isOver: true });
    if (isOpen) handleEntered?.();
    else handleExited?.();
  });

  useEffect(() => {
    if (way.isOver) return undefined;
    const timer = setTimeout(() => arrive(), way.isOpen ? enterTimeout : exitTimeout);
    return () => clearTimeout(timer);
  }, [way, enterTimeout, exitTimeout]);

  if (isOpen) return way.isOver ? 'entered' : 'entering';
  return way.isOver ? 'exited' : 'exiting';
}
