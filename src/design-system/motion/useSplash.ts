import { useCallback, useEffect, useRef, useState } from 'react';

const CLOSING_DELAY = 3200;

/** Opens a splash screen and closes it a while after it has appeared. */
export function useSplash() {
  const [isOpen, setIsOpen] = useState(false);
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => () => clearTimeout(closing.current), []);

  const triggerSplash = useCallback(() => setIsOpen(true), []);
  const onEntered = useCallback(() => {
    clearTimeout(closing.current);
    closing.current = setTimeout(() => setIsOpen(false), CLOSING_DELAY);
  }, []);

  return { triggerSplash, splashProps: { isOpen, onEntered } };
}
