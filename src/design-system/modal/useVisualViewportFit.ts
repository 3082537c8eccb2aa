import { type RefObject, useEffect } from 'react';
import { useDSConfig } from '#src/design-system/conventions/DSConfigProvider.tsx';

interface VisualViewportFit {
  isEnabled: boolean;
  overlayRef: RefObject<HTMLElement | null>;
}

/** Keeps an element above the keyboard in a phone's browser. In the phone app, this happens automatically. */
export function useVisualViewportFit({ isEnabled, overlayRef }: VisualViewportFit) {
  const { mobile } = useDSConfig();
  const isActive = isEnabled && !mobile;

  useEffect(() => {
    const viewport = isActive ? window.visualViewport : null;
    if (!viewport) return undefined;

    const fit = () => {
      const overlay = overlayRef.current;
      if (!overlay) return;
      overlay.style.maxHeight = `${viewport.height}px`;
      overlay.style.top = `${viewport.offsetTop}px`;
      document.activeElement?.scrollIntoView({ block: 'center' });
    };
    viewport.addEventListener('resize', fit);
    viewport.addEventListener('scroll', fit);
    return () => {
      viewport.removeEventListener('resize', fit);
      viewport.removeEventListener('scroll', fit);
    };
  }, [isActive, overlayRef]);
}
