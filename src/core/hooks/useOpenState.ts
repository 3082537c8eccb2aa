import { useMemo, useState } from 'react';

/** Open or closed. Both setters return a promise, so they can be used where an action is awaited. */
export function useOpenState(initiallyOpen = false) {
  const [isOpen, setIsOpen] = useState(initiallyOpen);
  return useMemo(
    () => ({
      isOpen,
      setIsOpen,
      onOpen: () => Promise.resolve(setIsOpen(true)),
      onClose: () => Promise.resolve(setIsOpen(false)),
    }),
    [isOpen],
  );
}
