import { type RefObject, useEffect } from 'react';
import { useDSConfig } from '#src/design-system/conventions/DSConfigProvider.tsx';

interface VisualViewportFit {
  isEnabled: boolean;
  /** The element that covers the window, with the dialog inside it. */
  overlayRef: RefObject<HTMLElement | null>;
}

/** Below this height, header and footer scroll with the content, as they do at 400 % zoom. */
const LOW = 320;

/**
 * Keeps a dialog above the keyboard in the browser of a phone or a tablet. In the phone app, this happens
 * automatically.
 */
export function useVisualViewportFit({ isEnabled, overlayRef }: VisualViewportFit) {
  const { mobile } = useDSConfig();
  const isActive = isEnabled && !mobile;

  useEffect(() => {
    const viewport = isActive ? window.visualViewport : null;
    if (!viewport) return undefined;

    let latestHeight = viewport.height;
    const fit = () => {
      const overlay = overlayRef.current;
      // Somebody who has zoomed in moves around in the dialog, so it stays where it is.
      if (!overlay || viewport.scale > 1) return;
      const { height, offsetTop: above } = viewport;
      const below = Math.max(0, overlay.offsetHeight - above - height);
      // Unlike the element's own edges, its border also dims what the keyboard is about to uncover.
      overlay.style.borderBlockWidth = `${above}px ${below}px`;
      overlay.style.setProperty('--visible-height', `${height}px`);
      overlay.toggleAttribute('data-low', height < LOW);
      const field = document.activeElement;
      if (height < latestHeight && overlay.contains(field)) field?.scrollIntoView({ block: 'center' });
      latestHeight = height;
    };
    // The keyboard may have been open before the dialog.
    fit();
    viewport.addEventListener('resize', fit);
    viewport.addEventListener('scroll', fit);
    return () => {
      viewport.removeEventListener('resize', fit);
      viewport.removeEventListener('scroll', fit);
    };
  }, [isActive, overlayRef]);
}
