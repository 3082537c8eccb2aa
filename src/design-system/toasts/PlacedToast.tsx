import { useEffect, useEffectEvent, useRef } from 'react';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';
import { ToastAnimation } from './ToastAnimation.tsx';
import type { ToastEntry } from './ToastContext.ts';

const EXIT_TIME = 200;

interface PlacedToastProps {
  toast: ToastEntry;
  /** The shift from the edge to its position. */
  transform: string;
  isHeld: () => boolean;
  returnFocus: () => void;
  measureToast: (id: string, size: ToastEntry['size']) => void;
  removeToast: (id: string) => void;
  clearToast: (id: string) => void;
}

/** One toast at its position in the stack, mounted until it has left. */
export function PlacedToast({
  toast: { id, state, content },
  transform,
  isHeld,
  returnFocus,
  measureToast,
  removeToast,
  clearToast,
}: PlacedToastProps) {
  const ref = useRef<HTMLDivElement>(null);

  useClientLayoutEffect(() => {
    const element = ref.current!;
    const measure = () => measureToast(id, { height: element.offsetHeight, width: element.offsetWidth });
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [id, measureToast]);

  const leave = useEffectEvent(() => {
    // If a button in the toast has the focus, it returns to where it was before.
    if (ref.current?.contains(document.activeElement)) returnFocus();
  });
  useEffect(() => {
    if (state !== 'exiting') return undefined;
    leave();
    const timer = setTimeout(() => clearToast(id), EXIT_TIME);
    return () => clearTimeout(timer);
  }, [id, state, clearToast]);

  return (
    <ToastAnimation ref={ref} state={state} style={{ transform }}>
      {content({ onClose: () => removeToast(id), isHeld })}
    </ToastAnimation>
  );
}
PlacedToast.displayName = 'Quorvel.DesignSystem.PlacedToast';
