/*
 * Keeps the list of toasts in state and renders it through a portal into the body. A toast is
 * added as visible, measured by `PlacedToast`, placed by `computeToastStackLayout`, marked as
 * exiting and finally cleared. The operations are created once and shared by the context and the
 * placed toasts. The provider also tracks whether the stack is in use and where the focus was
 * before it entered.
 */
import {
  type Dispatch,
  type FocusEvent,
  type ReactNode,
  type SetStateAction,
  useMemo,
  useRef,
  useState,
} from 'react';
import { createPortal } from 'react-dom';
import { generateId } from '#src/core/values/generateId.ts';
import { computeToastStackLayout } from './computeToastStackLayout.ts';
import { PlacedToast } from './PlacedToast.tsx';
import { DEFAULT_TOASTS_POSITION, ToastContext, type ToastContent, type ToastEntry } from './ToastContext.ts';
import { ToastGroup } from './ToastGroup.tsx';

function createOperations(setToasts: Dispatch<SetStateAction<readonly ToastEntry[]>>) {
  // Works on the latest list, so several changes in a row don't overwrite each other. An unknown
  // id matches nothing, which makes it harmless to call a remover after its toast has gone.
  const change = (id: string, part: Partial<ToastEntry>) =>
    setToasts((toasts) => toasts.map((toast) => (toast.id === id ? { ...toast, ...part } : toast)));
  // Only marks the toast, which stays in the list for its exit animation; `PlacedToast` then calls
  // `clearToast`.
  const removeToast = (id: string) => change(id, { state: 'exiting' });
  return {
    removeToast,
    setToastState: (id: string, state: ToastEntry['state']) => change(id, { state }),
    measureToast: (id: string, size: ToastEntry['size']) => change(id, { size }),
    clearToast: (id: string) => setToasts((toasts) => toasts.filter((toast) => toast.id !== id)),
    // Takes no options: `useToast` handles `keepOnUnmount` itself by not storing the remover.
    addToast: (content: ToastContent) => {
      const id = generateId();
      setToasts((toasts) => [...toasts, { id, content, state: 'visible' }]);
      return () => removeToast(id);
    },
  };
}

/** Stores the toasts of everything inside it, and shows them. */
export function ToastProvider({ position, children }: { position?: string; children: ReactNode }) {
  const [toasts, setToasts] = useState<readonly ToastEntry[]>([]);
  const [toastsPosition, setToastsPosition] = useState(position ?? DEFAULT_TOASTS_POSITION);
  // The initialiser runs once per mount, so the operations keep their identity and don't restart
  // the effects in `PlacedToast` that depend on them.
  const [operations] = useState(() => createOperations(setToasts));
  const region = useRef<HTMLElement>(null);
  const focusedBefore = useRef<EventTarget>(null);

  const context = useMemo(
    () => ({ ...operations, toasts, toastsPosition, setToastsPosition }),
    [operations, toasts, toastsPosition],
  );
  // A toast has no size until its first measurement, so the layout counts it as 0 by 0 until then.
  const sizeOf = (id: string) => toasts.find((toast) => toast.id === id)?.size;
  const { transitionsX, transitionsY } = computeToastStackLayout(
    toasts,
    toastsPosition,
    (id) => sizeOf(id)?.height ?? 0,
    (id) => sizeOf(id)?.width ?? 0,
  );

  // Read when a timer ticks, not during rendering, so the region is mounted by then. Hover counts
  // just on devices that really have it, because touch screens can keep `:hover` after a tap.
  const isHeld = () =>
    region.current!.matches(':focus-within') ||
    (matchMedia('(hover: hover)').matches && region.current!.matches(':hover'));
  // Moves between elements inside the region are ignored; otherwise the place to return to would
  // be a button in a toast. If the focus came from nowhere, null is stored and `returnFocus` does
  // nothing.
  const rememberFocus = ({ currentTarget, relatedTarget }: FocusEvent) => {
    if (!currentTarget.contains(relatedTarget)) focusedBefore.current = relatedTarget;
  };
  const returnFocus = () => {
    if (focusedBefore.current instanceof HTMLElement) focusedBefore.current.focus();
  };

  return (
    <ToastContext value={context}>
      {children}
      {createPortal(
        <ToastGroup ref={region} position={position} onFocus={rememberFocus}>
          {toasts.map((toast, index) => (
            <PlacedToast
              key={toast.id}
              toast={toast}
              transform={`translate(${transitionsX[index]}px, ${transitionsY[index]}px)`}
              isHeld={isHeld}
              returnFocus={returnFocus}
              {...operations}
            />
          ))}
        </ToastGroup>,
        document.body,
      )}
    </ToastContext>
  );
}
ToastProvider.displayName = 'Quorvel.DesignSystem.ToastProvider';
