import type { RefObject } from 'react';
import { useModalConfig } from '#src/design-system/conventions/DSConfigProvider.tsx';
import { useLayer } from '#src/design-system/overlay/layers.tsx';

export interface ModalBehaviour {
  /** Whether pressing this element outside closes it. An element marked `data-no-close-overlay` never does. */
  shouldCloseOnInteractOutside?: (element: Element) => boolean;
  isKeyboardDismissDisabled?: boolean;
  zIndex?: number;
}

interface ModalState {
  isOpen: boolean;
  close: () => void;
}

/** A layer that follows the page's settings for modals. */
export function useDSModalOverlay(
  { shouldCloseOnInteractOutside = () => true, ...rest }: ModalBehaviour,
  { isOpen, close }: ModalState,
  panelRef: RefObject<HTMLElement | null>,
) {
  const config = useModalConfig();
  const layer = useLayer({
    ...rest,
    isOpen,
    onClose: close,
    panelRef,
    disableFocusManagement: config.disableFocusManagement,
    shouldCloseOnInteractOutside: (element) =>
      config.shouldCloseOnInteractOutside && shouldCloseOnInteractOutside(element),
  });
  return { layer, modalProps: { role: 'dialog', tabIndex: -1 }, underlayProps: { inert: !isOpen } };
}
