/*
 * Tells a parent when to mount animated content: opening mounts it at once, and `hasExited` keeps
 * it mounted after closing until the transition calls `handleExited`.
 */
import { useCallback, useEffect, useRef, useState } from 'react';

interface AppearOptions {
  isOpen: boolean;
  onEnter?: () => void;
  onExit?: () => void;
}

/** Whether to mount the content of an AppearTransition: true until it has finished leaving. */
export function useAppear({ isOpen, onEnter, onExit }: AppearOptions) {
  const [hasExited, setHasExited] = useState(!isOpen);
  const latest = useRef({ onEnter, onExit });
  // Refreshed after each render, so the handlers keep their identity yet call the newest
  // callbacks.
  useEffect(() => {
    latest.current = { onEnter, onExit };
  });

  const handleEntered = useCallback(() => {
    setHasExited(false);
    latest.current.onEnter?.();
  }, []);
  const handleExited = useCallback(() => {
    setHasExited(true);
    latest.current.onExit?.();
  }, []);

  return { shouldMount: isOpen || !hasExited, appearProps: { handleEntered, handleExited } };
}
