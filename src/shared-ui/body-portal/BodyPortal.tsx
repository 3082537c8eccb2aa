import type { ReactNode } from 'react';
import { createPortal } from 'react-dom';

const stopHere = (event: { stopPropagation: () => void }) => event.stopPropagation();
const stops = { onClick: stopHere, onPointerDown: stopHere, onKeyDown: stopHere };

interface BodyPortalProps {
  /** False lets what it was opened from hear of presses in it, too. */
  stopActionEvents?: boolean;
  children: ReactNode;
}

/** Draws its content at the end of the page. Layers that float take `OverlayPortal`. */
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
