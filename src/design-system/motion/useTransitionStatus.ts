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

/** Where something stands on its way in or out. Open from the start, it enters only if it `appears`. */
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
    // Measuring makes the browser note the look before the change: what a CSS transition starts from.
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
