import { useCallback, useState } from 'react';

/** Whether a modal without an address of its own is open. */
export function useModalState() {
  const [isOpen, setIsOpen] = useState(false);
  const openModal = useCallback(() => setIsOpen(true), []);
  const closeModal = useCallback(() => setIsOpen(false), []);
  return { isOpen, openModal, closeModal };
}
