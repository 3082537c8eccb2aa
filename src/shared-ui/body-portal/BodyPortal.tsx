import type { ReactNode } from 'react';
import { createPortal } from 'react-dom';

const stopHere = (event: { stopPropagation: () => void }) => event.stopPropagation();
const stops = { onClick: stopHere, onPointerDown: stopHere, onKeyDown: stopHere };

interface BodyPortalProps {
  /** False lets presses inside reach the component that opened it. */
  stopActionEvents?: boolean;
  children: ReactNode;
}

/** Renders its content at the end of the page. For floating layers, use `OverlayPortal`. */
export const BodyPortal = ({ stopActionEvents = true, children }: BodyPortalProps) =>
  createPortal(
    stopActionEvents ? (
      <div role="presentation" {...stops}>
        {children}
      </div>
    ) : (
      children
    ),
    document.body,
  );
