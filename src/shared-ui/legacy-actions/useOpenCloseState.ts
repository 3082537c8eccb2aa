/*
 * Steps a menu through closed, open and closing, with a timer for the last step.
 */
import { useCallback, useEffect, useState } from 'react';

const [CLOSED, OPEN, CLOSING] = [0, 1, 2];
const CLOSING_TIME = 200;

/** For a menu that remains visible for a moment while it closes. */
export function useOpenCloseState() {
  const [openState, setOpenState] = useState(CLOSED);
  useEffect(() => {
    if (openState !== CLOSING) return undefined;
    const timer = setTimeout(() => setOpenState(CLOSED), CLOSING_TIME);
    // Opening again within the 200 ms cancels the timer, which would otherwise close the reopened
    // menu.
    return () => clearTimeout(timer);
  }, [openState]);

  // `toggle` reopens a menu that is still closing.
  return {
    openState,
    isOpen: openState === OPEN,
    isClosing: openState === CLOSING,
    isClosed: openState === CLOSED,
    open: useCallback(() => setOpenState(OPEN), []),
    close: useCallback(() => setOpenState(CLOSING), []),
    toggle: useCallback(() => setOpenState((state) => (state === OPEN ? CLOSING : OPEN)), []),
  };
}
