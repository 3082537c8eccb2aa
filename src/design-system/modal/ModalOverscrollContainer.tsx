import { type ReactNode, useRef } from 'react';
import { useVisualViewportFit } from './useVisualViewportFit.ts';

interface ModalOverscrollContainerProps {
  disableOverscrollPrevention?: boolean;
  disableMobileWebKeyboardFix?: boolean;
  children: ReactNode;
}

/** Stops scrolling in a dialog from moving the page, and keeps the dialog above a phone's keyboard. */
export function ModalOverscrollContainer({
  disableOverscrollPrevention = false,
  disableMobileWebKeyboardFix = false,
  children,
}: ModalOverscrollContainerProps) {
  const overlayRef = useRef<HTMLDivElement>(null);
  useVisualViewportFit({ isEnabled: !disableMobileWebKeyboardFix, overlayRef });

  if (disableOverscrollPrevention) return children;
  return (
    <div ref={overlayRef} className="mal-dia__overscroll-container">
      <div className="mal-dia__overscroll-block">{children}</div>
    </div>
  );
}
ModalOverscrollContainer.displayName = 'Quorvel.DesignSystem.ModalOverscrollContainer';
