/*
 * Wraps a dialog's content in two boxes whose classes keep its scrolling to itself, or returns the
 * content bare on request.
 */
import type { ReactNode } from 'react';

interface ModalOverscrollContainerProps {
  /**
   * Changing this while the dialog is open adds or removes the wrappers, so React mounts the
   * content anew and its state is lost.
   */
  disableOverscrollPrevention?: boolean;
  children: ReactNode;
}

/** Stops scrolling in a dialog from moving the page. */
export const ModalOverscrollContainer = ({
  disableOverscrollPrevention = false,
  children,
}: ModalOverscrollContainerProps) =>
  disableOverscrollPrevention ? (
    children
  ) : (
    <div className="mal-dia__overscroll-container">
      <div className="mal-dia__overscroll-block">{children}</div>
    </div>
  );
ModalOverscrollContainer.displayName = 'Quorvel.DesignSystem.ModalOverscrollContainer';
